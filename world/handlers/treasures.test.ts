import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { JADE } from '../../src/app/items/things'
import { copiesColumn } from '../../src/items/gear/copies'
import { cfg } from '../config'
import { standingOf } from '../measures'
import { isRefused, visit } from '../testing'
import type { Treasure } from '../treasures'
import { goTo } from './explore'

const AWARD = Tell.award
const [BELL, AWAKENED_BELL, RULER, SPIRIT, SAND] = [32000500, 32000900, 32000300, 37000101, 20110005]
/** plain pieces, the first of the same quality as the ruler */
const [PLAIN, BLANK] = [32009400, 32009300]

function player() {
  const visitor = visit({ gm: true })
  visitor.ask(Ask.gmCommand, { command: 'stage 20' })
  const own = (kind: 320 | 360 | 370) => Object.values(visitor.state.gear[kind]) as Treasure[]
  const give = (...codes: readonly (readonly [code: number, count: number])[]) =>
    visitor.ask(Ask.gmThings, { items: codes.map(([key, value]) => ({ key, value })) })
  /** the last piece that the player got, with changes */
  const last = (kind: 320 | 360, changes: object = {}): Treasure => Object.assign(own(kind).at(-1) as Treasure, changes)
  const awards = (answer: ReturnType<typeof visitor.ask>) =>
    answer.flatMap(({ id, body }) =>
      id === AWARD ? [body as { type: number; data: { key: number; value: string }[] }] : [],
    )
  return { visitor, own, give, last, awards }
}
const star = (uid: number, ...lists: readonly (readonly number[])[]) => {
  const [cost_first = [], cost_second = [], cost_third = []] = lists.map((list) =>
    list.map((value, key) => ({ key, value })),
  )
  return { uid, cost_first, cost_second, cost_third }
}
const idOf = ({ equipment_id, relic_id }: Treasure): number => equipment_id ?? relic_id ?? 0

test('a star uses copies, plain ones first; their spirits go into the bag, and the growth of their essence is refunded', () => {
  const { visitor, own, give, last, awards } = player()
  give([BELL, 1])
  const bell = last(320)
  expect(isRefused(visitor.ask(Ask.starArtifact, star(idOf(bell))))).toBe(true)
  give([BELL, 1])
  const rich = last(320, {
    spirits: [{ pos: 1, spirit: { spirit_id: 900, code: 37000100, level: 3 } }],
    essence: { essence_id: 1, level: 2, break_level: 0, skills: [] },
  })
  give([BELL, 1])
  const plain = last(320)
  visitor.ask(Ask.starArtifact, star(idOf(bell)))
  expect(own(320).map(idOf)).not.toContain(idOf(plain))
  const [award] = awards(visitor.ask(Ask.starArtifact, star(idOf(bell))))
  expect(own(320).map(({ star: stars }) => stars)).toEqual([3, 1])
  expect([own(320).map(idOf).includes(idOf(rich)), own(370).map(({ code }) => code)]).toEqual([false, [37000100]])
  expect([award?.type, award?.data[0]]).toEqual([6, { key: BELL, value: '1' }])
})

test('an awakening leads to the next form, and a reset to the first one, with a full refund', () => {
  const { visitor, own, give, last, awards } = player()
  give([BELL, 3], [SAND, 10], [SPIRIT, 1])
  const bell = last(320, { star: 5, spirits: [{ pos: 1, spirit: { spirit_id: 900, code: 37000100, level: 1 } }] })
  visitor.ask(Ask.starArtifact, star(idOf(bell)))
  expect(own(320).map(({ code, star: stars }) => [code, stars])).toEqual([[AWAKENED_BELL, 6]])
  expect(visitor.player.count(SAND)).toBe(8)
  const stars = cfg.get('Equip').get('EquipTreasureStar')
  const column = `star_cost_${copiesColumn(5)}` as const
  const paid = stars.values.filter(({ id }) => id <= 6).reduce((sum, row) => sum + (row[column] ?? 0), 0)
  const [award] = awards(visitor.ask(Ask.resetArtifact, { uid: idOf(bell) }))
  expect(award?.type).toBe(18)
  expect(award?.data).toEqual([
    { key: BELL, value: String(paid - 1) },
    { key: SAND, value: '2' },
  ])
  expect(own(320).every(({ code, star: own }) => code === BELL && own === 1)).toBe(true)
  expect([own(320).length, own(370).length]).toEqual([paid, 2])
})

test.each(['hero', 'partner'])(
  'the request for all keeps copies of treasures that the %s wears, and raises only the best one of a kind',
  (who) => {
    const { visitor, own, give, last } = player()
    const [partner] = Object.values(visitor.state.partners)
    const wearer = who === 'hero' ? visitor.state.hero : partner
    give([AWAKENED_BELL, 1])
    last(320, { star: 6 })
    goTo(visitor.player, 600)
    visitor.ask(Ask.wearArtifact, { code: wearer?.code ?? 0, cid: idOf(last(320)) })
    expect([wearer?.artifact?.code, standingOf(visitor.player, 'artifactStar')]).toEqual([AWAKENED_BELL, 6])
    give([BELL, 3], [RULER, 1])
    last(320, { star: 5 })
    give([RULER, 3])
    visitor.ask(Ask.starAllArtifacts, { msg: 1 })
    expect(own(320).map(({ code, star: stars }) => [code, stars ?? 1])).toEqual([
      ...Array(3).fill([BELL, 1]),
      [RULER, 5],
      ...Array(3).fill([RULER, 1]),
    ])
  },
)

test('the request for all keeps the copies that an awakened treasure of the bag waits for', () => {
  const { visitor, own, give, last } = player()
  give([AWAKENED_BELL, 1])
  last(320, { star: 6 })
  give([BELL, 3])
  expect(isRefused(visitor.ask(Ask.starAllArtifacts, { msg: 1 }))).toBe(true)
  expect(own(320)).toHaveLength(4)
})

test('each slot takes only fitting pieces, each piece once, and no locked ones', () => {
  const { visitor, own, give, last } = player()
  give([RULER, 3], [PLAIN, 1], [BLANK, 1])
  const [ruler, copy, locked, plain, other] = own(320).map(idOf) as [number, number, number, number, number]
  ;(own(320)[0] as Treasure).star = 3
  ;(own(320)[2] as Treasure).is_lock = 1
  const wrong = [
    [[copy]],
    [[copy, copy]],
    [[locked, plain]],
    [[ruler, plain]],
    // of another quality
    [[copy, other]],
    [[copy, plain], [other]],
  ]
  expect(wrong.map((lists) => isRefused(visitor.ask(Ask.starArtifact, star(ruler, ...lists))))).toEqual(
    wrong.map(() => true),
  )
  expect(own(320)).toHaveLength(5)
  visitor.ask(Ask.starArtifact, star(ruler, [copy, plain]))
  expect(own(320).map((one) => [idOf(one), one.star])).toEqual([
    [ruler, 4],
    [locked, 1],
    [other, 1],
  ])
  expect(last(320).code).toBe(BLANK)
})

test('a reset refunds the pieces that were chosen by hand, together with copies and items', () => {
  const { visitor, own, give, last, awards } = player()
  const refund = (uid: number) =>
    Object.fromEntries(
      awards(visitor.ask(Ask.resetArtifact, { uid })).flatMap(({ data }) =>
        data.map(({ key, value }) => [key, Number(value)]),
      ),
    )
  give([RULER, 1])
  const ruler = idOf(last(320))
  give([PLAIN, 1], [RULER, 1])
  visitor.ask(Ask.starArtifact, star(ruler, [idOf(own(320)[1] as Treasure)]))
  visitor.ask(Ask.starArtifact, star(ruler))
  expect(refund(ruler)).toEqual({ [PLAIN]: 1, [RULER]: 1 })
  // a second reset refunds nothing more
  visitor.ask(Ask.starArtifact, star(ruler))
  expect(refund(ruler)).toEqual({ [RULER]: 1 })

  // after an awakening all good pieces are possible, and no sand is needed
  const [LYRE, BETTER] = [32000700, 32009500]
  give([BELL, 1])
  const bell = idOf(last(320, { code: AWAKENED_BELL, star: 6 }))
  const paid = 8
  give([BETTER, 1], [LYRE, 1], [BELL, 1], [PLAIN, 1])
  const laid = own(320).slice(-4).map(idOf)
  visitor.ask(Ask.starArtifact, star(bell, laid.slice(0, 3), laid.slice(3)))
  expect(last(320).star).toBe(7)
  expect(refund(bell)).toEqual({ [BELL]: paid + 1, [SAND]: 2, [BETTER]: 1, [LYRE]: 1, [PLAIN]: 1 })
})

test('several artifacts rise at once, by the requested numbers of stars', () => {
  const { visitor, own, give } = player()
  give([RULER, 2], [PLAIN, 1])
  const [ruler, ...pieces] = own(320).map(idOf) as [number, ...number[]]
  const request = (steps: number) => ({
    uids: [{ key: 0, value: ruler }],
    cost_first: pieces.map((key) => ({ key, value: 0 })),
    cost_second: [],
    cost_third: [],
    target_star: [{ key: ruler, value: steps }],
  })
  expect([1, 3, 0].map((steps) => isRefused(visitor.ask(Ask.starArtifacts, request(steps))))).toEqual([
    true,
    true,
    true,
  ])
  visitor.ask(Ask.starArtifacts, request(2))
  expect(own(320).map((one) => [idOf(one), one.star])).toEqual([[ruler, 3]])
})

test('the player chooses the copies for a relic; a relic with stars can be reset for jade', () => {
  const { visitor, own, give, last, awards } = player()
  give([36000300, 2])
  const [first, second] = own(360).map(idOf) as [number, number]
  const raise = (uids: readonly number[]) =>
    visitor.ask(Ask.starRelic, { uid: first, cost_list: uids.map((value, key) => ({ key, value })) })
  expect([isRefused(raise([])), isRefused(visitor.ask(Ask.resetRelic, { uid: first }))]).toEqual([true, true])
  raise([second])
  expect(last(360).star).toBe(2)
  const jade = visitor.player.count(JADE)
  give([JADE, 49 - jade])
  expect(isRefused(visitor.ask(Ask.resetRelic, { uid: first }))).toBe(true)
  give([JADE, 1])
  expect(awards(visitor.ask(Ask.resetRelic, { uid: first })).map(({ type }) => type)).toEqual([19])
  expect([own(360).length, visitor.player.count(JADE)]).toEqual([2, 0])
})

test("levels are refunded in iron, and plain material can't be worn", () => {
  const { visitor, own, give, last, awards } = player()
  give([RULER, 1])
  const ruler = last(320, { level: 9 })
  expect(awards(visitor.ask(Ask.resetArtifactLevel, { uid: idOf(ruler) }))[0]?.data[0]?.key).toBe(20110004)
  expect([own(320)[0]?.level, isRefused(visitor.ask(Ask.resetArtifactLevel, { uid: idOf(ruler) }))]).toEqual([1, true])
  give([BLANK, 1])
  const [partner] = Object.values(visitor.state.partners)
  const wear = (cid: number) => isRefused(visitor.ask(Ask.wearArtifact, { code: partner?.code ?? 0, cid, pos: 0 }))
  expect([wear(idOf(last(320))), wear(idOf(ruler))]).toEqual([true, false])
})
