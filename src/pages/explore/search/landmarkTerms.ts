import type { Suggestion } from '@/api/records/landmark'

function read(text: string): Suggestion[] {
  try {
    const terms: unknown = JSON.parse(text || '[]')
    return Array.isArray(terms) ? terms.filter((term) => term?.value) : []
  } catch {
    return []
  }
}

/** How the phone stores the landmarks that the user has searched for. */
export const landmarkTerms = {
  key: 'mapHistorySearchTerms' as const,
  read,
  write: (terms: Suggestion[]) => JSON.stringify(terms),
  isSame: (one: Suggestion, other: Suggestion) => one.value === other.value,
}
