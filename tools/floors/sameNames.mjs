// Finds exported enumerations of one name with different numbers: an import from the wrong file would compile.
import { codeIn, textOf } from './sources.mjs'

const TABLE = /^export (?:const|enum) (\w+)(?: =)? \{([^{}]*)\}/gm
const ENTRY = /(\w+)(?::| =) (-?[\d_]+)\b/g

export function sameNames() {
  /** @type {Map<string, { file: string, numbers: string }[]>} */
  const known = new Map()
  for (const file of codeIn(['src', 'world'])) {
    for (const [, name = '', body = ''] of textOf(file).matchAll(TABLE)) {
      const numbers = [...body.matchAll(ENTRY)].map(([, key, number]) => `${key} ${number}`).join()
      if (numbers) {
        known.set(name, [...(known.get(name) ?? []), { file, numbers }])
      }
    }
  }
  return [...known]
    .filter(([, tables]) => new Set(tables.map(({ numbers }) => numbers)).size > 1)
    .map(([name, tables]) => {
      const files = tables.map(({ file }) => file).join(' and ')
      return `${name} has different numbers in ${files}: give each a name of its own`
    })
}
