/** the entry and all that it needs of these folders, now or later */
export function partsOf(entry: string, folders: readonly string[]): string[]
