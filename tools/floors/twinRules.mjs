// Finds rules that stand in both client and world: a change of one of the two places would be half a change.
import path from 'node:path'
import { codeIn, textOf } from './sources.mjs'

/** names that only happen to have the same value, with the reason why they may change apart */
const COINCIDENCES = new Map([['SILENCE', 'a lost connection is noticed by the page, a stuck world by its process']])

/** files that client and world share */
const SHARED = /^src\/.*\/rules\.ts$/
/** code that follows the rules of others, and never makes one */
const FOLLOWERS = /\.test\.tsx?$|\/samples\.tsx?$|^src\/robot\/|\btesting\b/
/** a constant or function of a file with its further lines, or several constants that are declared together */
const DECLARED = /^(?:export )?(?:const|function) (\w+|\[[\w, ]+\])(.*(?:\n[ \t})\]].*)*)/gm
const TYPE = /^(?:: [^=]+)? = /
const IMPORTED = /\bfrom '(\.[^']+)'/g
/** functions without arguments that read a table or a model */
const READER = /^\(\) => /
/** names of several words, and values that aren't short numbers, are hardly equal by chance */
const LONG_NAME = /[A-Z]_[A-Z]|[a-z][A-Z]/
const SHORT_NUMBER = /^-?\d{1,4}$/
/** constants of several words: the name of a shared rule stands for nothing else */
const OWN_NAME = /^[A-Z\d]+_[A-Z\d_]+$/

/** @typedef {{ file: string, name: string, value: string }} Declared */

/**
 * @param {string} file
 * @returns {Declared[]}
 */
function declaredIn(file) {
  return [...textOf(file).matchAll(DECLARED)].flatMap(([, names = '', rest = '']) => {
    const value = rest
      .replace(TYPE, '')
      .replace(/(?<=\d)_(?=\d)/g, '')
      .replace(/\s+/g, ' ')
    if (!names.startsWith('[')) {
      return [{ file, name: names, value }]
    }
    const values = value.replace(/^\[|\](?: as const)?$/g, '').split(', ')
    const all = names.slice(1, -1).split(', ')
    return all.length === values.length ? all.map((name, at) => ({ file, name, value: values[at] ?? '' })) : []
  })
}

/**
 * the folders of the client from which a file imports
 * @param {string} file
 */
const foldersFor = (file) =>
  new Set([...textOf(file).matchAll(IMPORTED)].map(([, from = '']) => path.posix.join(file, '..', from, '..')))

/** @param {string} file */
const featureOf = (file) => file.split('/')[1]

/**
 * Gives a function that tells whether a file of the client can have the same rule as this one. A common word with a short
 * number is a rule only between files that belong together.
 * @param {string} file
 */
function neighboursOf(file) {
  const folders = SHARED.test(file) ? new Set([path.posix.dirname(file)]) : foldersFor(file)
  return (/** @type {Declared} */ { file: other, name, value }) =>
    other !== file &&
    (!SHARED.test(file) || featureOf(other) === featureOf(file)) &&
    (LONG_NAME.test(name) || !SHORT_NUMBER.test(value) || folders.has(path.posix.dirname(other)))
}

const HOW =
  "write it once, in the feature's rules.ts, and import it everywhere; if the two may change apart, rename one"

/**
 * Finds names that have the same value in client and world, or in the client and in rules that both share; and constants with
 * the name of a shared rule, also if their value is another one.
 */
export function twinRules() {
  const files = codeIn(['src', 'world']).filter((file) => !FOLLOWERS.test(file))
  const declared = files.flatMap(declaredIn).filter(({ name }) => OWN_NAME.test(name))
  const rules = new Map(declared.filter(({ file }) => SHARED.test(file)).map(({ file, name }) => [name, file]))
  const copies = declared.filter(({ file, name }) => (rules.get(name) ?? file) !== file)
  /** @type {Map<string, Declared[]>} */
  const known = new Map()
  for (const one of files.filter((file) => file.startsWith('src/')).flatMap(declaredIn)) {
    const key = `${one.name} ${one.value}`
    known.set(key, [...(known.get(key) ?? []), one])
  }
  const twins = files
    .filter((file) => file.startsWith('world/') || SHARED.test(file))
    .flatMap((file) => {
      const isNeighbour = neighboursOf(file)
      return declaredIn(file).flatMap(({ name, value }) => {
        const twin = known.get(`${name} ${value}`)?.find(isNeighbour)
        const isMeant = READER.test(value) || COINCIDENCES.has(name) || rules.has(name)
        return twin && !isMeant ? [`${name} has the same value in ${twin.file} and ${file}: ${HOW}`] : []
      })
    })
  return [
    ...copies.map(
      ({ file, name }) => `${file} has a ${name} of its own: import it from ${rules.get(name)}, or rename it`,
    ),
    ...twins,
  ]
}
