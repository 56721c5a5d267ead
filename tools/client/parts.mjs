// Lists the files of the client by following their imports: tools and consoles can get each of them, so the compiler needs
// their names beforehand.
import { readFileSync } from 'node:fs'
import path from 'node:path'
import { filesIn, nameOf } from '../files.mjs'
import { expanded } from '../globs.mjs'

/** without imports of types, which disappear when a file is compiled */
const IMPORTS = [
  /^(?:import|export)\s+(?!type\b)[\w$,\s*{}]*?\bfrom\s*["'](\.[^"']+)["']/gm,
  /(?:^|;\s*)import\s*["'](\.[^"']+)["']/gm,
  /(?<!\btypeof )\bimport\(\s*["'](\.[^"']+)["']\s*\)(?!\.[A-Z])/g,
  /(?:^|;\s*)import \* as \w+ from ["'](\.[^"']+)["']/g,
]

/** @param {string} file */
function importsOf(file) {
  const source = readFileSync(file, 'utf8')
  const text = source.includes('import.meta.glob(') ? expanded(path.resolve(file), source) : source
  return IMPORTS.flatMap((kind) => [...text.matchAll(kind)].map(([, name = '']) => name))
}

/**
 * Gives the main file of a program, such as "src/main.ts", and all files of these folders that it imports.
 * @param {string} entry
 * @param {readonly string[]} folders
 */
export function partsOf(entry, folders) {
  const all = new Set(folders.flatMap((folder) => filesIn(folder).map((file) => `${folder}/${file}`)))
  const parts = new Set([entry])
  for (const part of parts) {
    for (const name of importsOf(part)) {
      const target = nameOf(path.resolve(path.dirname(part), name))
      const found = [target, `${target}.ts`, `${target}.tsx`, `${target}/index.ts`].find(
        (file) => /\.(tsx?|mjs)$/.test(file) && all.has(file),
      )
      if (found) {
        parts.add(found)
      }
    }
  }
  return [...parts]
}
