// Players and servers keep their records for years, under the names and numbers that `stored.txt` lists.
import { readFileSync } from 'node:fs'
import path from 'node:path'
import { expect, test } from 'vitest'
import { Ask } from '../proto'
import { mtMap } from '../src/app/registry'
import { HOUR } from '../src/app/spans'
import { codeIn, textOf } from '../tools/floors/sources.mjs'
import { cfg } from './config'
import { parts } from './handlers'
import { achieve, DEEDS } from './measures'
import type { Player } from './Player'
import { collector } from './testing'

const LIST = path.join(import.meta.dirname, 'stored.txt')
const GONE = `these are stored: only add to them. Records still have them, so their values would be lost, or read as others.
Take the old name or number again. Or write a file in world/handlers/releases/ that brings the records over, and remove
these lines from world/stored.txt by hand. (Records don't mind if only the word before a "=" is new, or if just the player of
this test no longer comes by a value: then change the list.)`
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

/** Returns the names on the way to each value of a record. Numbers are ids of players, days or rows: "#" stands for them. */
const pathsIn = (path: string, value: unknown): string[] =>
  typeof value === 'object' && value !== null
    ? Object.entries(value).flatMap(([key, one]) => pathsIn(`${path}.${/^-?\d+$/.test(key) ? '#' : key}`, one))
    : [path]

/** Lets a player who has some of everything buy all that is sold for money, play on for an hour, and do all deeds. */
function richPlayer(): Player {
  const { visitor } = collector({ hasAllEvents: true })
  for (const { id } of cfg.get('Charge').get('ChargeConfig').values) {
    visitor.ask(Ask.gmCharge, { id })
  }
  visitor.wait(HOUR)
  const { player } = visitor
  player.attempt(() => DEEDS.forEach((deed) => void achieve(player, deed)))
  return player
}

/** Returns the names and numbers that records really have, also those that no type and no list of keys declares. */
function pathsInRecords(): string[] {
  const player = richPlayer()
  const { modules, ...fields } = player.copyState()
  // a value's own number has one or two digits; longer ones are ids of levels or goods, counted from their first digit
  const values = Object.entries(modules).flatMap(([module, own]) =>
    Object.keys(own).map((key) => `value ${module}.${key.length < 3 ? key : key.replace(/(?!^)\d/g, 'x')}`),
  )
  const commons = [...player.world.shelf('commons')].flatMap(([name, text]) =>
    pathsIn(`in ${name.replace(/-\d+$/, '')}`, JSON.parse(text)),
  )
  return [...values, ...commons, ...pathsIn('in player', fields)]
}

const namesNow = (): string[] => [
  ...fieldsOf('Commons', 'common record'),
  // a part with a new name would begin again for each player, and overwrite his values
  ...parts.filter(({ begin }) => begin).map(({ name }) => `part that has begun: ${name}`),
  ...Object.entries(mtMap).map(([id, model]) => `model ${model().name} = ${id}`),
  ...fieldsOf('State', 'field'),
  ...keysOfModels(),
  ...pathsInRecords(),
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
