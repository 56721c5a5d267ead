interface Note {
  readonly key: string
  /** files that were made, among all that are held against their last state */
  readonly made: readonly string[]
}

export function keptNote(place: string, key: string): Note | undefined
export function keepNote(place: string, note: Note, files: readonly string[], since: number): void
