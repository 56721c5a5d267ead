// Finds functions, classes and types that no code uses, so that they are removed.
import path from 'node:path'
import { expanded, LISTED } from '../globs.mjs'
import { CODE, codeIn, textOf } from './sources.mjs'

const METHOD =
  /^ {2}(?:(?:static|async|readonly|get|set) )*(\w+)(?:<[^>\n]*>)?(?: = (?:async )?)?\([^;\n]*(?:[{(]|=>.*|\})$/gm
const EXPORTED = /^export (?:async |abstract |declare )*(?:function\*?|const|class|enum|interface|type) (\w+)/gm
const NAMES = /[A-Za-z_$][\w$]*/g
const COMMENTS = /\/\*[\s\S]*?\*\/|\/\/.*/g
/** types in the comments of scripts, which have no other place for them */
const TYPES = /\{.*\}|@typedef.*/g

/** the names and the file of an import */
const FROM = /\b(?:import|export)\s+(?:type\s+)?([\w$*\s{},]+?)\s*\bfrom\s*['"](\.[^'"]*)['"]/g
/** the file of an import as a whole, or the one type that is taken from it */
const WHOLE = /\b(?:import|require)\(\s*['"](\.[^'"]*)['"]\s*\)(?:\.([A-Z]\w*))?/g
/** stands for all names of a file */
const ALL = '*'
/** stands for all values of a file: a list of files reads them, and no functions or types */
const VALUES = `* as ${LISTED}`
const VALUE = /^export const \w+(?:: [^=]+)? = (?!(?:async )?[(<])/

/** files that others load by names which they put together */
const LOADED = /\.(bench|page)\.ts$/

/** files -> their code without comments */
function allCode() {
  const files = [...codeIn(CODE), 'vite.config.ts']
  return new Map(
    files.map((file) => {
      const left = (/** @type {string} */ comment) => (file.endsWith('.mjs') ? (comment.match(TYPES) ?? []).join() : '')
      return [file, textOf(file).replace(COMMENTS, left)]
    }),
  )
}

/**
 * files -> the names that other files import from them
 * @param {ReadonlyMap<string, string>} all
 */
function importedNames(all) {
  /** @type {Map<string, Set<string>>} */
  const names = new Map()
  for (const [file, code] of all) {
    const text = code.includes('import.meta.glob(') ? expanded(path.resolve(file), textOf(file)) : code
    const parts = [...text.matchAll(FROM)].map(([, what = '', from = '']) => ({ what, from }))
    const wholes = [...text.matchAll(WHOLE)].map(([, from = '', what = ALL]) => ({ what, from }))
    for (const { what, from } of [...parts, ...wholes]) {
      const target = path.posix.join(path.posix.dirname(file), from)
      const found = [target, `${target}.ts`, `${target}.tsx`, `${target}/index.ts`].find((one) => all.has(one))
      const known = names.get(found ?? '') ?? new Set()
      const whole = what.startsWith(VALUES) ? VALUES : ALL
      const own = what.includes(ALL) ? [whole] : (what.match(NAMES) ?? [])
      own.forEach((name) => void known.add(name))
      names.set(found ?? '', known)
    }
  }
  return names
}

/** Finds functions that no code calls. Functions for outside code are marked `@public` and stay. */
export function neverCalled() {
  const all = allCode()
  const imported = importedNames(all)
  /** @type {Map<string, number>} */
  const counts = new Map()
  for (const code of all.values()) {
    for (const [name] of code.matchAll(NAMES)) {
      counts.set(name, (counts.get(name) ?? 0) + 1)
    }
  }
  return [...all].flatMap(([file, code]) => {
    const names = imported.get(file) ?? new Set()
    const isUsed = (/** @type {string} */ name, /** @type {string} */ declaration) =>
      (LOADED.test(file) && counts.get(name) !== 1) ||
      names.has(ALL) ||
      names.has(name) ||
      (names.has(VALUES) && VALUE.test(declaration)) ||
      [...code.matchAll(new RegExp(`\\b${name}\\b`, 'g'))].length > 1
    const text = textOf(file)
    // robots and their rules are found by their names
    const methods = file.startsWith('src/robot/') ? [] : [...text.matchAll(METHOD)]
    const lonely = methods.filter(([, name = '']) => counts.get(name) === 1)
    const exported = [...text.matchAll(EXPORTED)].filter(({ index, 1: name = '' }) => !isUsed(name, text.slice(index)))
    return [...lonely, ...exported]
      .filter(({ index }) => !/@public\s*(\*\/)\s*$/.test(text.slice(0, index)))
      .map(([, name]) => `${file}: no code uses ${name}: remove it, or mark it @public for outside code`)
  })
}
