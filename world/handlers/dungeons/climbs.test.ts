/*
 * Drives the requests of both climbs through a test visitor and checks the stored level and
 * stamina, the replies and the refusals. The first group runs the same tests once for the tower
 * and once for the tree, from a table with their request ids and fight numbers; the later tests
 * concern only the tree. A fight is first computed with the world's own replay and then sent as
 * the client's report, so the two agree unless a test changes the report. Time passes only through
 * `wait`, which makes growth and limits exact.
 */
import { describe, expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { BREAK_PILL, PILL } from '../../../src/app/items/things'
import { Tip } from '../../../src/app/tips'
import { RankEnum } from '../../../src/ranks/RankEnum'
import { fightAgain } from '../../battles'
import { rankingOf } from '../../ranks'
import { isRefused, tipOf, type Visitor, visit } from '../../testing'

/**
 * Modules and keys are plain numbers here, so the tests also fail if the numbers that the world
 * stores under change.
 */
const TOWER = 7
const TREE = 114
const Keys = { level: 1, power: 2, recovery_time: 3, awardState: 5, start_time: 6 } as const

/**
 * A visitor strong enough to win the first floors: the stage and the partners come first, at
 * places 2 to 5 of formation 1. `command` then sets the starting floor, as "tower 10" does.
 */
function climber(command: string): Visitor {
  const player = visit({ gm: true })
  player.ask(Ask.gmCommand, { command: 'stage 30' })
  player.ask(Ask.gmCommand, { command: 'partner_show' })
  for (const [at, code] of [12000500, 12013100, 12000600, 12035200].entries()) {
    player.ask(Ask.addPartner, { formation_id: 1, index: at + 2, code })
  }
  player.ask(Ask.gmCommand, { command })
  return player
}

/** The client's report of this fight. */
function ending({ player }: Visitor, fightId: number, seed = 7) {
  // The replay uses the player as he is now, so floor and partners must be set before this call.
  // Without an outcome the report has zeros.
  const outcome = fightAgain(player, { fightId, seed })
  return { result: outcome?.result ?? 0, begin_seed: seed, last_seed: outcome?.endSeed ?? 0 }
}

/**
 * `fight` is the number before the first floor's fight: floor n has `fight + n`, so floor 1 of the
 * tower is 10,201,001.
 */
const CLIMBS = [
  {
    name: 'tower',
    module: TOWER,
    ranking: RankEnum.Type.TrialTower,
    fight: 10_201_000,
    ids: { end: Ask.endTowerFight, box: Ask.openTowerBox, buy: Ask.buyTowerStamina, records: Ask.towerRecords },
  },
  {
    name: 'tree',
    module: TREE,
    ranking: RankEnum.Type.FusangTree,
    fight: 12_500_000,
    ids: { end: Ask.endTreeFight, box: Ask.openTreeBox, buy: Ask.buyTreeStamina, records: Ask.treeRecords },
  },
] as const

describe.each(CLIMBS)('$name', ({ name, module, ranking, fight, ids }) => {
  test('a won floor counts if the client and the world agree, and costs a point, as a lost one does', () => {
    const player = climber(`${name} 0`)
    const state = () => [player.player.get(module, Keys.level), player.player.get(module, Keys.power)]
    const verify_data = ending(player, fight + 1)
    expect(verify_data.result).toBe(1)
    const award = player.ask(ids.end, { verify_data }).find(({ id }) => id === Tell.award)
    expect(award?.body).toMatchObject({ type: 999, params: [String(fight + 1)] })
    // One floor is won, and one point of the full stamina is spent.
    expect(state()).toEqual([1, 19])
    const next = ending(player, fight + 2)
    // A wrong last seed contradicts the world's replay. The refusal must cost neither a floor nor
    // a point.
    expect(isRefused(player.ask(ids.end, { verify_data: { ...next, last_seed: 1 } }))).toBe(true)
    expect(state()).toEqual([1, 19])
    // a new player loses there
    const weak = visit({ gm: true, world: player.world, uid: 'weak' })
    // This visitor has no partners and stands before floor 30, so the fight is lost: the level
    // stays 29, but the point is gone.
    for (const command of ['stage 30', `${name} 29`]) {
      weak.ask(Ask.gmCommand, { command })
    }
    weak.ask(ids.end, { verify_data: ending(weak, fight + 30) })
    expect([Keys.level, Keys.power].map((key) => weak.player.get(module, key))).toEqual([29, 19])
    expect([player, weak].map(({ state }) => state.deeds?.dungeons)).toEqual([1, undefined])
    expect(isRefused(player.ask(ids.end, { msg: 1 }))).toBe(true)
  })

  test('a layer ends with a box that must be opened', () => {
    const player = climber(`${name} 10`)
    const next = { verify_data: ending(player, fight + 11) }
    expect(isRefused(player.ask(ids.end, next))).toBe(true)
    // The first request opens the box of floor 10. The second finds none waiting.
    expect([1, 2].map(() => isRefused(player.ask(ids.box, { msg: 1 })))).toEqual([false, true])
    // The report that was refused before is good now, since the waiting box was the only obstacle.
    expect([isRefused(player.ask(ids.end, next)), player.player.get(module, Keys.level)]).toEqual([false, 11])
  })

  test('stamina grows with time, can be bought, and is needed', () => {
    const player = climber(`${name} 0`)
    player.player.set(module, { [Keys.power]: 0, [Keys.recovery_time]: player.world.now() })
    const verify_data = ending(player, fight + 1)
    expect(isRefused(player.ask(ids.end, { verify_data }))).toBe(true)
    player.wait(1500)
    player.ask(ids.buy, { num: 3 })
    // two points have grown, and half of the third
    expect(player.player.get(module, Keys.power)).toBe(5)
    // A point takes 600 seconds here: 1500 seconds give two points and leave 300 towards the
    // third. Buying three makes five and must not lose those 300 seconds.
    expect(player.player.get(module, Keys.recovery_time)).toBe(player.world.now() - 300)
    expect([-1, 0, 99_999_999].map((num) => isRefused(player.ask(ids.buy, { num })))).toEqual(Array(3).fill(true))
    // A number far beyond the table leaves the player with no next floor, so stamina would be of
    // no use to him.
    player.ask(Ask.gmCommand, { command: `${name} 99999` })
    expect(tipOf(player.ask(ids.buy, { num: 1 }))).toBe(Tip.noFloorAbove)
  })

  test('roles of the cast have records on the first floors, with battles that can be replayed', () => {
    const player = climber(`${name} 0`)
    const reportOf = (id: number) => {
      // The reply with the records has the number of the end request plus 20,000, for both climbs.
      const told = player.ask(ids.records, { id }).find((one) => one.id === ids.end + 20_000)
      return (told?.body as { report: { uid: string; rank: number; name: string }[] } | undefined)?.report ?? []
    }
    const report = reportOf(1)
    expect(report.map(({ rank }) => rank)).toEqual([1, 2, 3])
    expect(report.every(({ uid }) => player.world.battleLogs.get(uid)?.result === 1)).toBe(true)
    // Asking again must give the same records and not new battles. Floor 60 has none.
    expect([reportOf(1), reportOf(60)]).toEqual([report, []])
    player.ask(ids.end, { verify_data: ending(player, fight + 1) })
    expect(reportOf(1).at(-1)?.name).toBe('云游客')
  })

  test('a role above the player in the ranking has won the next floor, also on a weak server', () => {
    const player = climber(`${name} 0`)
    // The value in this ranking is a floor, so it can be sent as the floor whose records are
    // wanted.
    const [best] = rankingOf(player.world, player.state.nid, ranking)
    const told = player.ask(ids.records, { id: best?.value ?? 0 }).find((one) => one.id === ids.end + 20_000)
    expect(told?.body).toHaveProperty('report.0.role_id', best?.role.state.role_id)
  })
})

test('awards gather on the tree from its first floor on', () => {
  const player = climber('tree 0')
  player.wait(3600)
  // An hour at level 0 gathers nothing, because the clock starts with the first won floor.
  expect(isRefused(player.ask(Ask.takeTreeGathered, { msg: 0 }))).toBe(true)
  player.ask(Ask.endTreeFight, { verify_data: ending(player, 12_500_001) })
  player.wait(60)
  // A minute at level 1 already gives 6 of the thing that grows by 360 an hour, so it is the
  // minimum time that refuses this claim.
  expect(isRefused(player.ask(Ask.takeTreeGathered, { msg: 0 }))).toBe(true)
  player.wait(9 * 3600)
  const told = player.ask(Ask.treeGathered, {}).find(({ id }) => id === Tell.treeGathered)?.body as {
    reward: { key: number; value: number }[]
  }
  // More than nine hours have passed, but only eight count. Level 1 gives 300 + 60 = 360 an hour.
  expect(told.reward).toContainEqual({ key: 20001003, value: 8 * 360 })
  expect([1, 2].map(() => isRefused(player.ask(Ask.takeTreeGathered, { msg: 0 })))).toEqual([false, true])
})

test('claims every half hour give as much as a single one', () => {
  const [often, once] = [0.5, 8].map((hours) => {
    const player = climber('tree 5')
    const before = [PILL, BREAK_PILL].map((code) => player.player.count(code))
    for (let passed = 0; passed < 8; passed += hours) {
      player.wait(hours * 3600)
      player.ask(Ask.takeTreeGathered, { msg: 0 })
    }
    return [PILL, BREAK_PILL].map((code, at) => player.player.count(code) - (before[at] ?? 0))
  })
  // At level 5 eight hours give 1.625 × 8 = 13 and 0.75 × 8 = 6. A half hour gives only 0.8125 and
  // 0.375 of them, so the 16 short claims reach the same sums only if fractions are carried over.
  expect(once).toEqual([13, 6])
  expect(often).toEqual(once)
})

test('the card of the tree has one award a day', () => {
  const player = climber('tree 1')
  expect(isRefused(player.ask(Ask.claimPrivilegeCard, { id: 210106 }))).toBe(true)
  player.ask(Ask.gmCharge, { id: 210106 })
  expect([1, 2].map(() => isRefused(player.ask(Ask.claimPrivilegeCard, { id: 210106 })))).toEqual([false, true])
  player.wait(86_400)
  expect([1, 2].map(() => isRefused(player.ask(Ask.claimPrivilegeCard, { id: 210106 })))).toEqual([false, true])
  // With the day before, 32 days have passed since the charge, and the card gives nothing more.
  player.wait(31 * 86_400)
  expect(isRefused(player.ask(Ask.claimPrivilegeCard, { id: 210106 }))).toBe(true)
})
