/*
 * Drives the tempering requests through a test visitor and compares a weapon before and after
 * them. Each test starts from `smith`, which sets up a new player with the equipment show and
 * returns helpers bound to one member's weapon. Its number picks the stage of growth: 0 has three
 * lines with the first one locked, 1 is untempered at level 20, and 4 is fully grown. Some
 * expected values come from the config and others are fixed numbers, so a change of the tables can
 * break a test.
 */
import { expect, test } from 'vitest'
import type { Message } from '../../proto'
import { Ask, Tell } from '../../proto'
import { LING_QI } from '../../src/app/items/things'
import { cfg } from '../config'
import { CHARM, SEAL, STONE } from '../tables/equipment/tempering'
import { visit } from '../testing'

type Piece = Message<'Equipment_Data'>
const [UNLOCK, TEMPER, AUTO, FAST, LOCK, DEFINE, RESET] = [
  Ask.unlockTemper,
  Ask.temper,
  Ask.temperByItself,
  Ask.temperQuickly,
  Ask.lockTemper,
  Ask.defineTemper,
  Ask.resetGear,
]
const WEAPON = 1

/** The weapon of a member of the line-up, which has equipment of all stages of growth. */
function smith(member: number) {
  const visitor = visit({ gm: true })
  visitor.ask(Ask.gmCommand, { command: 'stage 30' })
  visitor.ask(Ask.gmCommand, { command: 'gear_show' })
  // The materials of `showEquipment` are stones and seals; these two have to be given separately.
  visitor.ask(Ask.gmThings, { items: [LING_QI, CHARM].map((key) => ({ key, value: 1_000_000 })) })
  const team = [...(visitor.state.formations[1]?.formation_data ?? [])].sort((a, b) => a.key - b.key)
  const uid = team[member]?.value ?? 0
  // A copy, because handlers change lines in place; without it `before` would change along with
  // the piece.
  const piece = () => structuredClone(visitor.state.partners[uid]?.sub_equipments?.[0]) as Piece
  // A request counts as refused when a tip is among its answers. The casts let one helper send
  // requests with different bodies.
  const isRefused = (id: number, body: object = {}) =>
    visitor.ask(id as typeof Ask.temper, { uid, index: WEAPON, ...body } as never).some((told) => told.id === Tell.tip)
  const held = () => [STONE, SEAL, CHARM].map((code) => visitor.player.count(code))
  return { visitor, piece, isRefused, held }
}
const keys = ({ attribute_list }: Piece) => attribute_list.map(({ key }) => key)

test('a temper rolls the open lines without equal attributes, and raises the bonus', () => {
  const { piece, isRefused, held } = smith(0)
  const before = piece()
  const [stones = 0, seals = 0] = held()
  for (let count = 0; count < 20; count++) {
    expect(isRefused(TEMPER, { count: 1 })).toBe(false)
    expect(new Set(keys(piece())).size).toBe(3)
  }
  const after = piece()
  expect(after.attribute_list[0]).toEqual(before.attribute_list[0])
  expect(after.attribute_list.slice(1)).not.toEqual(before.attribute_list.slice(1))
  const { quench_extra_att = {} } = cfg.get('Equip').get('Config')
  const gained = Number(after.permanent_attribute[0]?.value) - Number(before.permanent_attribute[0]?.value)
  expect(gained).toBe(20 * (quench_extra_att[WEAPON] ?? 0))
  // With one line locked a temper takes 5 stones and 1 seal, so 20 of them take 100 and 20.
  expect(held().slice(0, 2)).toEqual([stones - 100, seals - 20])
})

test('several tempers at once must lead to the next line; with all lines locked a single one is refused', () => {
  const { piece, isRefused } = smith(0)
  const limits = cfg.get('Equip').get('Config').quench_limit ?? []
  // Tempers that are still needed to open the fourth line, whose limit has index 3.
  const missing = (limits[3] ?? 0) - piece().quench_count
  const before = piece()
  // One temper too few misses the limit, and the unlock fails because the piece has been tempered
  // before.
  expect([isRefused(TEMPER, { count: missing - 1 }), isRefused(UNLOCK)]).toEqual([true, true])
  expect(piece()).toEqual(before)
  for (const pos of [2, 3]) {
    isRefused(LOCK, { pos, is_lock: 1 })
  }
  expect(isRefused(TEMPER, { count: 1 })).toBe(true)
  expect(isRefused(TEMPER, { count: missing })).toBe(false)
  expect(keys(piece()).slice(0, 3)).toEqual(keys(before))
  expect(piece().attribute_list).toHaveLength(4)
})

test('the automatic run locks the wanted lines only in its mode for this', () => {
  const { piece, isRefused } = smith(0)
  const all = cfg.get('Equip').get('EquipQuench').values
  const attributes = all.map(({ id }) => ({ key: id, value: id }))
  const locked = () => piece().attribute_list.map(({ is_lock }) => is_lock)
  // All attributes are wanted from quality 0 on, so each line qualifies and the mode alone decides
  // about the locks.
  expect(isRefused(AUTO, { count: 1, attributes, mode: 2, quality: 0 })).toBe(false)
  expect(locked()).toEqual([1, 0, 0])
  expect(isRefused(AUTO, { count: 1, attributes, mode: 1, quality: 0 })).toBe(false)
  expect(locked()).toEqual([1, 1, 1])
})

test("a chosen attribute gets its highest value, and can't be in two lines", () => {
  const { piece, isRefused, held } = smith(0)
  const [first = 0, second = 0] = keys(piece())
  const free = cfg
    .get('Equip')
    .get('EquipQuench')
    .values.find(({ id }) => !keys(piece()).includes(id))
  const charms = held()[2] ?? 0
  expect(isRefused(DEFINE, { attributes: [{ key: 2, value: first }] })).toBe(true)
  expect(isRefused(DEFINE, { attributes: [{ key: 2, value: free?.id }] })).toBe(false)
  expect(piece().attribute_list[1]).toMatchObject({ key: free?.id, quality: 5 })
  expect(Number(piece().attribute_list[1]?.value) * 10_000).toBeCloseTo(free?.attribute_5?.[1] ?? 0)
  // the attribute has the highest value already
  expect(isRefused(DEFINE, { attributes: [{ key: 2, value: free?.id }] })).toBe(true)
  expect([held()[2], keys(piece()).includes(second)]).toEqual([charms - 1, false])
})

test('equipment needs a level to be tempered; the bonus has a limit; a reset keeps it', () => {
  expect(smith(1).isRefused(UNLOCK)).toBe(true)
  // The bonus of this member is full, so not even one step is left.
  expect(smith(4).isRefused(FAST, { count: 1 })).toBe(true)
  const { piece, isRefused } = smith(0)
  const before = piece()
  expect(isRefused(RESET)).toBe(false)
  expect(piece()).toEqual({ ...before, code: piece().code, level: 1, break_level: 0 })
  // The tempers are kept, but level 1 is too low to add another.
  expect(isRefused(TEMPER, { count: 1 })).toBe(true)
})
