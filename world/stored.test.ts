// Players and servers keep their records for years, under the names and numbers that `stored.txt` lists.
import { readFileSync } from 'node:fs'
import path from 'node:path'
import { expect, test } from 'vitest'
import { mtMap } from '../src/app/registry'
import { codeIn, textOf } from '../tools/floors/sources.mjs'
import { parts } from './handlers'

const LIST = path.join(import.meta.dirname, 'stored.txt')
const GONE = `these are stored: only add to them. Records still have them, so their values would be lost, or read as others.
Take the old name or number again. Or write a file in world/handlers/releases/ that brings the records over, and remove
these lines from world/stored.txt by hand. (If only the word before a "=" is new, records don't mind: change the list.)`
const NEW = 'world/stored.txt lacks new names: "npx vitest run world/stored.test.ts -u" adds them'

const sources = (folder: string): string[] => codeIn([folder]).filter((file) => !/\.test\.tsx?$/.test(file))

/**
 * Returns the fields of an interface, each after `word`. Many files declare some of them, and types are gone at run time.
 */
function fieldsOf(name: 'State' | 'Commons', word: string): string[] {
  const declared = sources('world').flatMap((file) => [
    ...textOf(file).matchAll(new RegExp(`^( *)(?:export )?interface ${name} \\{\n(.*?)^\\1\\}`, 'gms')),
  ])
  return declared.flatMap(([, indent = '', body = '']) => {
    const field = new RegExp(`^${indent}  (?:readonly )?(\\w+)\\??:`, 'gm')
    return [...body.matchAll(field)].map(([, found]) => `${word} ${found}`)
  })
}

/** Returns the entries of each `Keys`, and of constants such as `PassKeys`: models keep their values under these numbers. */
function keysOfModels(): string[] {
  return sources('src').flatMap((file) => {
    const constants = textOf(file).split(/^(?:export )?const /m)
    return constants.flatMap((text) => {
      const [, entries = ''] = /^(?:\w*Keys = |.*?\bKeys: )\{([^}]*)\}/s.exec(text) ?? []
      const owner = `${path.basename(path.dirname(file))} ${/^\w+/.exec(text)?.[0]}`
      return [...entries.matchAll(/(\w+): ([\w.]+)(?=,| \}|\s*$)/g)].map(
        ([, key, value = '']) => `key ${owner}.${key} = ${value.replaceAll('_', '')}`,
      )
    })
  })
}

const namesNow = (): string[] => [
  ...fieldsOf('Commons', 'common record'),
  // a part with a new name would begin again for each player, and overwrite his values
  ...parts.filter(({ begin }) => begin).map(({ name }) => `part that has begun: ${name}`),
  ...Object.entries(mtMap).map(([id, model]) => `model ${model().name} = ${id}`),
  ...fieldsOf('State', 'field'),
  ...keysOfModels(),
]

test('all names and numbers of stored records are still there, and new ones are listed', async () => {
  const now = namesNow()
  const listed = readFileSync(LIST, 'utf8').match(/.+/g) ?? []
  expect(
    listed.filter((line) => !now.includes(line)),
    GONE,
  ).toEqual([])
  const all = [...new Set([...listed, ...now])].sort()
  await expect(`${all.join('\n')}\n`, NEW).toMatchFileSnapshot(LIST)
})
