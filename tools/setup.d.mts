export const ROOT: string
export function ensurePackages(): void
/** takes away a link, and nothing of what lies behind it */
export function dropLink(folder: string): void
/** the browser's path, if there is one */
export function findChromium(): string | undefined
export function ensureChromium(): string
