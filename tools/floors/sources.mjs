// Reads the project's sources for the checks of the floors.
import { readFileSync } from 'node:fs'
import path from 'node:path'
import { filesIn } from '../files.mjs'

const ROOT = path.resolve(import.meta.dirname, '../..')
/** all folders with code */
export const CODE = ['src', 'world', 'art', 'proto', 'bench', 'e2e', 'tools']

/**
 * the text of a file of the project
 * @param {string} file
 */
export const textOf = (file) => readFileSync(path.join(ROOT, file), 'utf8')

/**
 * the files with code in these folders, counted from the project's folder
 * @param {readonly string[]} folders
 */
export const codeIn = (folders) =>
  folders.flatMap((folder) =>
    filesIn(path.join(ROOT, folder))
      .filter((file) => /\.(tsx?|mjs)$/.test(file))
      .map((file) => `${folder}/${file}`),
  )
