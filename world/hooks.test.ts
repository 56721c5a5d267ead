/*
 * Checks how a world calls the hooks of its parts. Most tests add a small part to the real ones,
 * act as a visitor and compare what the hook noted or what was sent. The last one builds a world
 * directly and expects it to fail.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../proto'
import { JADE } from '../src/app/items/things'
import { parts } from './handlers'
import { ModuleId } from './modules'
import type { Player } from './Player'
import { part, type WorldPart } from './part'
import { memory } from './Store'
import { servers } from './servers'
import { visit } from './testing'
import { World } from './World'

const BOX = 20401001
const STAMINA = 20001006
const PARTNER = 12000500

test("a part hears of the player's requests, prices and line-ups, and takes its own kinds of things", () => {
  const heard: unknown[] = []
  const listener = part({
    name: 'listener',
    did(player, { id, body }) {
      if (id === Ask.useThing) {
        // The refusal throws before anything is pushed, so a count of '2' leaves no 'opened'
        // behind.
        heard.push(body.count === '2' ? player.refuse(900002) : 'opened')
      }
    },
    spent: (_, costs) => void heard.push(costs),
    linedUp: (_, formationId) => void heard.push(formationId),
  })
  const visitor = visit({ gm: true, parts: [...parts, listener] })
  const give = (key: number) => visitor.ask(Ask.gmThings, { items: [{ key, value: 2 }] })
  const held = visitor.player.get(ModuleId.TrialTowerModel, 2)
  give(STAMINA)
  // Stamina goes into a module's field through `gives`: the field grows by 2 and the bag holds
  // none.
  expect([visitor.player.get(ModuleId.TrialTowerModel, 2) - held, visitor.player.count(STAMINA)]).toEqual([2, 0])
  give(PARTNER)
  visitor.ask(Ask.addPartner, { formation_id: 1, index: 3, code: PARTNER })
  visitor.ask(Ask.addPartner, { formation_id: 1, index: 4, code: PARTNER })
  give(BOX)
  const before = visitor.player.count(BOX)
  visitor.ask(Ask.useThing, { code: BOX, count: '2' })
  // The refusal in `did` comes after the box was spent, so an unchanged count shows that the whole
  // request was undone.
  expect(visitor.player.count(BOX)).toBe(before)
  // Keeps just the 1 from the first line-up and drops whatever was heard since.
  heard.length = 1
  visitor.ask(Ask.useThing, { code: BOX, count: '1' })
  expect(heard).toEqual([1, [[BOX, 1]], 'opened'])
})

test('an award shows doubles apart from new partners; messages of `pushLast` come after it', () => {
  const open = (player: Player) => {
    // Called ahead of the award on purpose, to show that it still arrives after it.
    player.pushLast(Tell.thing, { code: JADE, count: '1' })
    player.award(0, [[PARTNER, 2]])
  }
  const visitor = visit({ gm: true, parts: [...parts, part({ name: 'opener', texts: { open } })] })
  const ask = () =>
    visitor.ask(Ask.gmCommand, { command: 'open' }).filter(({ id }) => id === Tell.award || id === Tell.thing)
  const [, first, after] = ask()
  // A double is shown under the partner's key plus 10,000,000, here 22,000,500.
  expect(first?.body.trans).toEqual([{ key: PARTNER + 10_000_000, value: visitor.player.count(PARTNER + 10_000_000) }])
  expect(after?.body.code).toBe(JADE)
  // The first time one of the two copies is new and one a double; the second time both are
  // doubles, hence twice the value.
  expect(ask().find(({ id }) => id === Tell.award)?.body.trans[0].value).toBe(2 * (first?.body.trans[0].value ?? 0))
})

test('`changed` runs once after a change, not every second', () => {
  let times = 0
  const follower = part({ name: 'follower', changed: () => void times++ })
  const visitor = visit({ gm: true, parts: [...parts, follower] })
  const timesIn = (seconds: number) => {
    times = 0
    for (let second = 0; second < seconds; second++) {
      visitor.wait(1)
    }
    return times
  }
  // Lets the changes made by the visit itself settle before counting.
  timesIn(3)
  expect(timesIn(5)).toBe(0)
  visitor.ask(Ask.gmThings, { items: [{ key: JADE, value: 2 }] })
  expect(timesIn(5)).toBe(1)
})

const nothing = () => {}
test.each<{ what: string; own: Partial<WorldPart>; name?: string }>([
  { what: 'the name "first"', own: {}, name: 'first' },
  { what: `request ${Ask.useThing}`, own: { requests: { [Ask.useThing]: nothing } } },
  { what: `gives[${STAMINA}]`, own: { gives: { [STAMINA]: nothing } } },
  { what: 'texts[stage]', own: { texts: { stage: nothing } } },
])('a world in which two parts have $what names both and does not start', ({ what, own, name = 'second' }) => {
  const both = [part({ name: 'first', ...own }), part({ name, ...own })]
  const start = () => new World({ parts: both, store: memory, servers })
  expect(start).toThrow(`two parts of the world have ${what}: "first" and "${name}"`)
})
