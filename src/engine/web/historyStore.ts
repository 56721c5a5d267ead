// Small texts of a tab that outlive a new page even where browsers forbid all stores, as in frames of private windows.
const texts = (): { readonly [key: string]: string | undefined } => history.state ?? {}

export const historyStore = {
  getItem: (key: string): string | null => texts()[key] ?? null,
  setItem: (key: string, text: string): void => history.replaceState({ ...texts(), [key]: text }, ''),
}
