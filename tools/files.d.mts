/** any path as the project writes it */
export function named(file: string): string
/** a file's name from the project's folder on: "src/bag/BagWin.ts" */
export function nameOf(file: string): string
/** all that lies below a folder, other folders too, from there on: "bag/BagWin.ts"; in the same order on every system */
export function filesIn(folder: string): string[]
/** does it once no other program holds the file, or throws after some seconds */
export function whenFree<T>(act: () => T): T
export function moveFile(from: string, to: string): void
/** whole or not at all: others may read it at the same time */
export function writeWhole(file: string, content: string | Uint8Array): void
