/** any path as the project writes it */
export function named(file: string): string
/** a file's name from the project's folder on: "src/bag/BagWin.ts" */
export function nameOf(file: string): string
/** all that lies below a folder, other folders too, from there on: "bag/BagWin.ts"; in the same order on every system */
export function filesIn(folder: string): string[]
