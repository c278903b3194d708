export async function openMessageDatabase(): Promise<void> {}
