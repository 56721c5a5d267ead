/*
 * Plays the life of an essence through requests: unlocking, levels, breaks, skills and replacement
 * for an artifact, and the use of copies for a relic. `owner` gives a player one treasure with
 * stars and three copies, and returns helpers that read the state anew at each call. The steps
 * within a test build on each other, so the expected levels and numbers of copies depend on their
 * order.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { LING_QI, SAND } from '../../src/app/items/things'
import { cfg } from '../config'
import { visit } from '../testing'
import type { Gear } from './gear'

const [ZHONG, RELIC] = [32000500, 36000300]
const REFUSED = Tell.tip

/** A player with a treasure of this star, and three copies of it. */
function owner<Kind extends 320 | 360>(kind: Kind, star: number) {
  // The code plus the number of stars is the item for a treasure with those stars; the bare code
  // gives a copy.
  const code = kind === 320 ? ZHONG : RELIC
  const visitor = visit({ gm: true })
  const give = (...items: (readonly [number, number])[]) =>
    visitor.ask(Ask.gmThings, { items: items.map(([key, value]) => ({ key, value })) })
  give([LING_QI, 1_000_000], [SAND, 100], [code + star, 1], [code, 3])
  const all = () => Object.values(visitor.state.gear[kind]) as (Gear<320> & Gear<360>)[]
  // Artifacts and relics keep their id in different fields.
  const idOf = (treasure: Gear<320> & Gear<360>) => treasure.equipment_id ?? treasure.relic_id ?? 0
  // Integer keys are listed in ascending order, so this is the treasure with the lowest id; it has
  // to be the one with stars, which is given before the copies.
  const uid = idOf(all()[0] as Gear<320> & Gear<360>)
  return {
    visitor,
    give,
    uid,
    all,
    // Looked up each time, since the handlers put a new object in place of the treasure.
    essence: () => all().find((one) => idOf(one) === uid)?.essence,
    copies: () => all().filter((one) => idOf(one) !== uid),
    isRefused: (...request: Parameters<typeof visitor.ask>) => visitor.ask(...request).some(({ id }) => id === REFUSED),
  }
}

test('an essence is unlocked, levelled, broken through, and its skills are chosen', () => {
  const { visitor, uid, essence, copies, isRefused } = owner(320, 3)
  // the treasure has no essence yet, and there is no such kind
  expect(isRefused(Ask.raiseArtifactEssence, { uid, count: 1 })).toBe(true)
  // This kind isn't in the table.
  expect(isRefused(Ask.unlockArtifactEssence, { uid, essence_id: 9 })).toBe(true)
  expect(isRefused(Ask.unlockArtifactEssence, { uid, essence_id: 2 })).toBe(false)
  const slots = (...values: number[]) => values.map((value, at) => ({ key: at + 1, value }))
  expect(essence()).toEqual({ essence_id: 2, level: 0, break_level: 0, skills: slots(0, 0, 0) })
  // The unlock has used one of the three copies.
  expect(copies()).toHaveLength(2)
  expect(isRefused(Ask.unlockArtifactEssence, { uid, essence_id: 1 })).toBe(true)

  // the break is possible at level 10, and not before
  expect(isRefused(Ask.breakArtifactEssence, { uid })).toBe(true)
  // From level 0, 11 levels would pass the break at 10. The whole request is refused, so the level
  // stays 0.
  expect(isRefused(Ask.raiseArtifactEssence, { uid, count: 11 })).toBe(true)
  expect(essence()?.level).toBe(0)
  const had = visitor.player.count(LING_QI)
  expect(isRefused(Ask.raiseArtifactEssence, { uid, count: 10 })).toBe(false)
  const levels = cfg.get('Equip').get('EquipEssenceUp')
  // The row of a level holds the price for reaching it, so levels 1 to 10 are summed.
  const prices = Array.from({ length: 10 }, (_, at) => levels.get(at + 1)?.upgrade_cost?.[0]?.[1] ?? 0)
  expect(had - visitor.player.count(LING_QI)).toBe(prices.reduce((sum, price) => sum + price))
  expect(isRefused(Ask.raiseArtifactEssence, { uid, count: 1 })).toBe(true)
  expect(isRefused(Ask.breakArtifactEssence, { uid })).toBe(false)
  // The break leaves the level as it is and uses a second copy.
  expect([essence()?.level, essence()?.break_level, copies().length]).toEqual([10, 1, 1])
  expect(isRefused(Ask.raiseArtifactEssence, { uid, count: 1 })).toBe(false)

  // the third star opens the first two slots
  expect(isRefused(Ask.chooseArtifactSkill, { uid, pos: 1, index: 2 })).toBe(false)
  // The slot is open, but it has no fourth skill to choose.
  expect(isRefused(Ask.chooseArtifactSkill, { uid, pos: 1, index: 4 })).toBe(true)
  expect(isRefused(Ask.chooseArtifactSkill, { uid, pos: 3, index: 1 })).toBe(true)
  expect(essence()?.skills).toEqual(slots(2, 0, 0))

  const before = visitor.state.items[LING_QI] ?? 0
  expect(isRefused(Ask.replaceArtifactEssence, { uid, essence_id: 2 })).toBe(true)
  expect(isRefused(Ask.replaceArtifactEssence, { uid, essence_id: 3 })).toBe(false)
  // Level 11 is the ten levels before the break and the one after it.
  expect(essence()).toMatchObject({ essence_id: 3, level: 11, break_level: 1, skills: slots(2, 0, 0) })
  expect(visitor.state.items[LING_QI]).toBeLessThan(before)
})

test('an essence needs stars and copies', () => {
  const low = owner(320, 1)
  expect(low.isRefused(Ask.unlockArtifactEssence, { uid: low.uid, essence_id: 1 })).toBe(true)
  const poor = owner(320, 2)
  // Removes the copies from the state directly, so the stars are no longer in question and just
  // the copies are missing.
  for (const { equipment_id = 0 } of poor.copies()) {
    delete poor.visitor.state.gear[320][equipment_id]
  }
  expect(poor.isRefused(Ask.unlockArtifactEssence, { uid: poor.uid, essence_id: 1 })).toBe(true)
  // The handler pays the item before it uses copies, so this checks that a refusal at the copies
  // leaves the sand untouched.
  expect(poor.visitor.state.items[SAND]).toBe(100)
})

test('plain copies are used first; the growth of other copies is refunded', () => {
  const { visitor, give, uid, essence, copies, isRefused } = owner(360, 4)
  const [filled] = copies()
  give([37000102, 1])
  const [spirit] = Object.keys(visitor.state.gear[370])
  // Gives one copy growth of its own, which sets it apart from the plain ones.
  expect(isRefused(Ask.setRelicSpirit, { uid: filled?.relic_id, pos: 1, spirit_id: Number(spirit) })).toBe(false)
  expect(isRefused(Ask.unlockRelicEssence, { uid, essence_id: 1, cost_list: [] })).toBe(false)
  expect(copies().map(({ relic_id }) => relic_id)).toContain(filled?.relic_id)
  const plain = copies().find(({ relic_id }) => relic_id !== filled?.relic_id)
  // One copy went into the unlock. Without this second plain one, the break has to use the filled
  // copy.
  delete visitor.state.gear[360][plain?.relic_id ?? 0]
  expect(isRefused(Ask.raiseRelicEssence, { uid, count: 10 })).toBe(false)
  // While the spirit sits in the relic, it isn't in the player's own list.
  expect(Object.keys(visitor.state.gear[370])).toEqual([])
  expect(isRefused(Ask.breakRelicEssence, { uid, cost_list: [] })).toBe(false)
  expect([essence()?.break_level, copies()]).toEqual([1, []])
  // The spirit comes back with the same id when its relic is used up.
  expect(Object.keys(visitor.state.gear[370])).toEqual([spirit])
})
