/*
 * Checks that refused work leaves no trace and that accepted work reaches the disk. The chest part
 * changes common records and all players before it refuses, so that the undoing is seen through
 * whole requests. Other tests drive `Attempts` with `Kept` and `KeptFields` directly, where
 * accepted changes hand over a text to be stored. The last ones open `FileStore` on a temporary
 * folder, with prepared files standing for power cuts, other worlds and damaged records.
 */
import fs, { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { syncBuiltinESMExports } from 'node:module'
import { tmpdir } from 'node:os'
import path from 'node:path'
import { expect, onTestFinished, test, vi } from 'vitest'
import { Ask, Tell } from '../proto'
import { JADE } from '../src/app/items/things'
import { dice } from '../src/engine/testing'
import { Attempts, Kept, KeptFields } from './attempts'
import { part } from './part'
import { FileStore } from './Store'
import { newest } from './servers'
import { visit } from './testing'
import { World } from './World'

declare module './Commons' {
  interface Commons {
    /** for tests: things that players have given away */
    testChest: { given: number[] }
  }
}

/** puts a thing into the chest and takes it from all players; no count may fall below zero */
const chest = part({
  name: 'chest',
  commons: { testChest: () => ({ given: [] }) },
  begin: (player) => {
    // Enough for two requests: the third one takes the count to -1 and is refused.
    player.state.items[JADE] = 2
  },
  requests: {
    [Ask.sellThing](player, { code }) {
      // Changes and messages for all players come before the check of the count, so a refusal has
      // all of them to undo.
      player.common('testChest').given.push(code)
      for (const other of player.world.players.values()) {
        other.push(Tell.thing, { code, count: '0' })
        other.state.items[JADE] = other.count(JADE) - 1
      }
      if (player.count(JADE) < 0) {
        player.refuse(900001)
      }
    },
    // an attempt within the request that fails is undone alone
    [Ask.useThings](player) {
      player.common('testChest').given.push(1)
      // The error is caught here, so the request itself succeeds: the 1 stays in the chest, while
      // the 2 and the 77 jade are undone.
      expect(() =>
        player.attempt(() => {
          player.common('testChest').given.push(2)
          player.state.items[JADE] = 77
          player.refuse(900001)
        }),
      ).toThrow()
    },
  },
})

test('a refused request changes neither other players nor common records', () => {
  const player = visit({ parts: [chest] })
  const other = visit({ world: player.world, uid: 'other' })
  const give = () => player.ask(Ask.sellThing, { code: 5, count: '1' }).at(-1)?.id
  const facts = () => [player.world.common('testChest', newest.id).given, other.player.count(JADE)]
  expect([give(), give()]).toEqual([Tell.batchEnds, Tell.batchEnds])
  expect(other.take()).toMatchObject([{}, { id: Tell.thing }, {}, {}, { id: Tell.thing }, {}])
  expect(give()).toBe(Tell.tip)
  expect(facts()).toEqual([[5, 5], 0])
  expect(other.take()).toEqual([])
  player.ask(Ask.useThings, { use_list: [] })
  expect(facts()).toEqual([[5, 5, 1], 0])
  expect(player.player.count(JADE)).toBe(0)
  // Without a server's id the record is another one, which the requests haven't touched.
  expect(player.world.common('testChest').given).toEqual([])
})

test('only fields that code has read for writing are written out, and a failed attempt restores each of them', () => {
  const stored: string[] = []
  const attempts = new Attempts()
  const begin: { [name: string]: unknown } = { bag: { jade: 1 }, looks: [1], gone: 3 }
  const kept = new KeptFields(attempts, begin, (write) => stored.push(write()))
  const { bag } = kept.value as { bag: { jade: number } }
  attempts.run(() => {
    expect(kept.value.gone).toBe(3)
    // the text can be read in between, and the part may still change after that
    expect(kept.text).toContain('"jade":1')
    bag.jade = 2
  })
  const { mark } = kept
  expect(() =>
    attempts.run(() => {
      ;(kept.value.bag as typeof bag).jade = 7
      delete kept.value.gone
      kept.value.fresh = 'new'
      // JSON leaves out undefined fields, so the text lacks `looks` as well as the deleted `gone`,
      // but after the failure both must be back.
      kept.value.looks = undefined
      expect(JSON.parse(kept.text)).toEqual({ bag: { jade: 7 }, fresh: 'new' })
      throw new Error('too bad')
    }),
  ).toThrow('too bad')
  expect({ ...kept.value }).toEqual({ bag: { jade: 2 }, looks: [1], gone: 3 })
  attempts.run(() => void kept.value.looks)
  expect(kept.mark, 'nothing has changed').toBe(mark)
  // Only the first attempt has stored something: neither the failed one nor mere reading writes.
  expect(stored.map((text) => JSON.parse(text))).toEqual([{ bag: { jade: 2 }, looks: [1], gone: 3 }])
  attempts.run(() => void Object.assign(kept.value, { gone: 4 }))
  expect(kept.mark).not.toBe(mark)
})

test('code that holds a part which a failed attempt has replaced gets an error, so that no change is lost', () => {
  const attempts = new Attempts()
  const fields = new KeptFields(attempts, { hero: { level: 1 } }, () => {})
  const whole = new Kept(attempts, { given: [1] }, () => {})
  attempts.run(() => {
    const [{ hero }, { given }] = [fields.value, whole.value]
    expect(() =>
      attempts.run(() => {
        hero.level = 5
        whole.value.given.push(2)
        throw new Error('refused')
      }),
    ).toThrow('refused')
    expect(() => (hero.level = 9)).toThrow(TypeError)
    expect(() => given.push(3)).toThrow(TypeError)
    fields.value.hero.level = 9
  })
  expect([fields.value.hero.level, whole.value.given]).toEqual([9, [1]])
})

test('whichever parts are changed, the text is that of the present record, and after a failure that of the old one', () => {
  const random = dice(7)
  const pick = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)] as T
  type Node = { [name: string]: unknown }
  const isNode = (value: unknown): value is Node => typeof value === 'object' && value !== null
  // Keys like 1 come first in JavaScript's objects whatever the order of writing, so a comparison
  // of texts could fail where the parsed values agree.
  const grow = (depth: number): unknown =>
    depth > 0 && random() < 0.7 ? { a: grow(depth - 1), b: [grow(depth - 1)], 1: random() } : pick([0, 'x', null, {}])
  const attempts = new Attempts()
  const begin: Node = { a: grow(3), b: grow(3), c: grow(3) }
  // If the first attempts are refused, nothing has been stored yet, so this has to start as the
  // text of the first record.
  let stored = JSON.stringify(begin)
  const kept = new KeptFields(attempts, begin, (write) => {
    stored = write()
  })
  const change = (node: Node): void => {
    // A list made by `grow` has one element, at 0. It is replaced but never deleted, since a hole
    // would become null in the text.
    const name = Array.isArray(node) ? '0' : pick(['a', 'b', 'c'])
    const inner = node[name]
    if (isNode(inner) && random() < 0.6) {
      change(inner)
    } else if (random() < 0.2 && !Array.isArray(node)) {
      delete node[name]
    } else {
      node[name] = grow(2)
    }
  }
  const attempt = (depth: number): void => {
    const before = JSON.parse(JSON.stringify(kept.facts))
    const isRefused = random() < 0.4
    try {
      attempts.run(() => {
        for (let step = 0; step < 3; step++) {
          // A refused inner attempt is caught within its own call, so the outer one goes on from
          // the state before it.
          depth > 0 && random() < 0.4 ? attempt(depth - 1) : change(kept.value)
          expect(JSON.parse(kept.text)).toEqual(JSON.parse(JSON.stringify(kept.facts)))
        }
        if (isRefused) {
          throw null
        }
      })
    } catch (error) {
      // Refusals throw null, so an expectation that fails inside the attempt shows up here as
      // another error instead of passing for a refusal.
      expect([error, kept.facts]).toEqual([null, before])
    }
  }
  for (let turn = 0; turn < 300; turn++) {
    attempt(2)
    expect(JSON.parse(stored)).toEqual(kept.facts)
  }
})

test('two parts can’t keep the same thing', () => {
  expect(() => visit({ parts: [chest, { ...chest, name: 'thief', requests: {} }] })).toThrow('thief')
})

test('all changed players are saved, also those who are away, and so are common records', () => {
  const folder = mkdtempSync(path.join(tmpdir(), 'world-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  // Opening the folder a second time stands for a restart of the world: what it knows then comes
  // from the files.
  const open = () => {
    const store = new FileStore(folder)
    return { store, world: new World({ parts: [chest], servers: [newest], store }) }
  }
  const { store, world } = open()
  const other = visit({ world, uid: 'other' })
  other.close()
  visit({ world }).ask(Ask.sellThing, { code: 5, count: '1' })
  store.write()
  // a power cut came between journal and files
  writeFileSync(path.join(folder, 'journal'), JSON.stringify([['commons/testChest-1.json', '{"given":[9]}']]))
  const again = open().world
  expect(again.roleOf('other', newest.id)?.count(JADE)).toBe(1)
  expect(again.common('testChest', newest.id).given).toEqual([5])
  expect(again.common('testChest', 1).given).toEqual([9])
  expect(readdirSync(folder).sort()).toEqual(['battles', 'commons', 'lock', 'players'])
})

test("a folder belongs to one world; a file that can't be written now is written later", () => {
  const folder = mkdtempSync(path.join(tmpdir(), 'world-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  const own = String(process.pid)
  const lock = path.join(folder, 'lock')
  // The parent process is alive, so its lock holds and stays as it was. No process has the other
  // number, so that lock is taken over.
  for (const [holder, isFree] of [
    [String(process.ppid), false],
    ['999999999', true],
  ] as const) {
    writeFileSync(lock, holder)
    const open = () => new FileStore(folder)
    isFree ? open() : expect(open).toThrow(holder)
    expect(readFileSync(lock, 'utf8')).toBe(isFree ? own : holder)
  }
  const store = new FileStore(folder)
  const told = vi.spyOn(console, 'error').mockReturnValue()
  onTestFinished(() => told.mockRestore())
  // a folder stands where the journal is written
  const place = path.join(folder, 'journal.new')
  // A file can't be written where a folder has its name. The store reports that once without
  // throwing and keeps the text, so the second `write` needs no new `save`.
  mkdirSync(place)
  store.save('players', '1', () => '{"a":1}')
  store.write()
  expect([told.mock.calls.length, store.load('players').size]).toEqual([1, 0])
  rmSync(place, { recursive: true })
  store.write()
  expect([...store.load('players')]).toEqual([['1', '{"a":1}']])
  // this world slept, and another one has opened the folder
  writeFileSync(lock, String(process.ppid))
  // Really ending the process would end the test run too; the error stops `write` at the same
  // place.
  const end = vi.spyOn(process, 'exit').mockImplementation(() => {
    throw new Error('over')
  })
  onTestFinished(() => end.mockRestore())
  store.save('players', '1', () => '{"a":0}')
  expect(() => store.write()).toThrow('over')
  expect([...store.load('players')]).toEqual([['1', '{"a":1}']])
})

test("a player whose file is held by another program isn't broken, and keeps his id", () => {
  const folder = mkdtempSync(path.join(tmpdir(), 'world-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  const told = vi.spyOn(console, 'error').mockReturnValue()
  const store = new FileStore(folder)
  const shelf = path.join(folder, 'players')
  writeFileSync(path.join(shelf, '1.json'), '{"a":1}')
  writeFileSync(path.join(shelf, '2.json'), '{"a":')
  const reading = vi.spyOn(fs, 'readFileSync')
  // Named imports of a built-in module see a replaced function only after the sync, so it is
  // needed once the spy is set and again after it is removed.
  onTestFinished(() => {
    vi.restoreAllMocks()
    syncBuiltinESMExports()
  })
  const refuse = (code: string) => () => {
    throw Object.assign(new Error(code), { code })
  }
  // Only the next read fails, so a second try succeeds. The half-written file of player 2 is
  // reported once and renamed.
  reading.mockImplementationOnce(refuse('EBUSY'))
  syncBuiltinESMExports()
  expect([...store.load('players')]).toEqual([['1', '{"a":1}']])
  expect(told).toHaveBeenCalledOnce()
  reading.mockImplementationOnce(refuse('EIO'))
  // With this error loading fails as a whole instead of leaving the player out, and his file keeps
  // its name.
  expect(() => store.load('players')).toThrow('EIO')
  expect(readdirSync(shelf).sort()).toEqual(['1.json', '2.json.broken'])
})
