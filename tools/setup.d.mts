export const ROOT: string
export function ensurePackages(): void
/** the browser's path, if there is one */
export function findChromium(): string | undefined
export function ensureChromium(): string
