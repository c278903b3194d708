export function initPush(): void {}
