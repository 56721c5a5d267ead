// The project's files by their names. Windows writes "\" between folders; here it is "/" on every system, so that names can
// be compared, split, kept in lists and shown.
import { readdirSync } from 'node:fs'
import path from 'node:path'

/** any path as the project writes it */
export const named = (file) => file.replaceAll('\\', '/')

/** a file's name from the project's folder on: "src/bag/BagWin.ts" */
export const nameOf = (file) => named(path.relative(process.cwd(), file))

/** all that lies below a folder, other folders too, from there on: "bag/BagWin.ts"; in the same order on every system */
export const filesIn = (folder) => readdirSync(folder, { recursive: true }).map(named).sort()
