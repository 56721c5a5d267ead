/*
 * Checks the rules of both gods, first as plain functions over three goals and then in a running
 * game. The tests in the game press buttons and look at what comes out: the arguments of a stubbed
 * battlePve, the toasts and the messages sent. No battle is played there, so its outcome is
 * written by hand into the models or the fight cache. Those models are reached through the same
 * shared ins that the panels use, which is why a changed value shows at the next press.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { Ask } from '../../../proto'
import { CrossModel } from '../../app/CrossModel'
import { fightModeOf } from '../../app/fightModes'
import { UIID } from '../../app/registry'
import { workOutBadges } from '../../app/testing'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { FightCache } from '../../battle/FightCache'
import { BattleType } from '../../battle/FightConst'
import { type Node, RichText } from '../../engine'
import { named, tap } from '../../engine/testing'
import { inFront, open, type Playing, pass, play, sent } from '../../playing'
import { awardsAt } from '../../ranks/placeAwards'
import { AncientGodModel } from './AncientGodModel'
import { AncientGodVal, AncientGodYJVal } from './AncientGodVal'
import { AncientGodYJModel } from './AncientGodYJModel'
import { chainOf, firstShown, gainsOf } from './chain'
import { godOfSeason, MOST_BOUGHT } from './rules'

/**
 * Goal n gives one piece of item n, so an award tells which goal it came from: [[2, 1]] belongs to
 * 200.
 */
const goals = [100, 200, 500].map((hit, at) => ({ hit, state: 0, awards: [[at + 1, 1]] as const }))

describe('damage targets', () => {
  test("each target's bar covers half of the way to its neighbours", () => {
    const shares = (damage: number) => chainOf(goals, damage).map(({ leftPb, rightPb }) => [leftPb, rightPb])
    // The right bar of the first goal spans the 50 from 100 to 150, half of the way to 200. Damage
    // 0 gives (0 - 100) / 50 = -2, so values below zero are not cut off.
    expect(shares(0)[0]).toEqual([0, -2])
    expect(shares(100)[0]).toEqual([1, 0])
    // The first right bar would stand at 75 / 50 and is capped at 1. The goal of 200 has covered
    // 25 of the 50 on its left, which begin at 150, and is 25 short of the 150 on its right, which
    // end at 350.
    expect(shares(175)).toEqual([
      [1, 1],
      [0.5, -25 / 150],
      [expect.any(Number), expect.any(Number)],
    ])
    expect(shares(500)[2]).toEqual([1, 1])
    // 250 has passed two goals and gives index 1, the latest of them. 600 is beyond all three and
    // gives 0 again.
    expect([0, 100, 250, 600].map((damage) => firstShown(goals, damage))).toEqual([0, 0, 1, 0])
  })

  // A goal is passed by more damage than it names: 100 against 100 brings nothing, and a record of
  // exactly 200 leaves that chest for the fight with 300. Once nothing is left to pass, the goal
  // stays at the last one, 500.
  test.each([
    ['nothing passed', 100, 0, { goal: 100, boxes: 0, awards: [] }],
    [
      'two at once',
      300,
      0,
      {
        goal: 500,
        boxes: 2,
        awards: [
          [1, 1],
          [2, 1],
        ],
      },
    ],
    ['a record that stood right on one', 300, 200, { goal: 500, boxes: 1, awards: [[2, 1]] }],
    ['all passed before', 900, 600, { goal: 500, boxes: 0, awards: [] }],
  ])('a fight brings what it passes for the first time: %s', (_, damage, record, gains) => {
    expect(gainsOf(goals, damage, record)).toEqual(gains)
  })

  test('places and seasons', () => {
    const rows = [[1], [2], [3], [4, 10], [11, 50]].map((rank, at) => ({
      id: 1,
      cid: at,
      rank,
      rank_award: [[at, 1]] as const,
    }))
    // Place 0 comes before the first row and 51 after the last, so neither has awards. 4 and 11
    // open the ranges of rows 3 and 4.
    expect([0, 1, 4, 11, 51].map((place) => awardsAt(rows, place)[0]?.[0])).toEqual([undefined, 0, 3, 4, undefined])
    // Bosses count from 1, so a remainder of 0 stands for the last one: seasons 0 and 4 both give
    // 4.
    expect([0, 1, 4, 5].map((season) => godOfSeason(season, 4))).toEqual([4, 1, 4, 1])
  })
})

describe('in the game', () => {
  const fight = vi.fn()
  const toasts: unknown[][] = []
  let player: Playing
  beforeEach(async () => {
    player = await play()
    fight.mockClear()
    toasts.length = 0
    zq.battleMgr = { ...zq.battleMgr, battlePve: fight } as never
    zq.module.toast = (...words: unknown[]) => void toasts.push(words)
  })
  // Prefers the node in front, so that a button of an open window wins over one of the same name
  // behind it. The half second lets the effects of the tap happen before the test looks at them.
  const press = async (name: string): Promise<void> => {
    tap((inFront(name) ?? named(name)) as Node)
    await pass(0.5)
  }

  test('the god of the day can be fought until its time is over', async () => {
    await open('AncientGodPage')
    await press('btnFight')
    expect(fight.mock.calls[0]?.[3]).toMatchObject({
      2: { pbId: Ask.fightAncientGod, res: { hard: 1 } },
      95: { res: { perSetUUID: UIID.AncientGodNewWin, compareValue: 0 } },
      96: { res: { winUIID: UIID.AncientGodSucWin } },
    })
    expect(sent(Ask.ancientGod)).toEqual([{ msg: 1 }])
    // With no time left the second press ends in a toast, and the number of fights stays at 1.
    AncientGodModel.ins.left_time = 0
    await press('btnFight')
    expect([fight.mock.calls.length, toasts, player.faults]).toEqual([1, [[901116]], []])
  })

  // Only the highest new goal pays: from 0 to 900 that is the third alone. A last damage equal to
  // a goal counts as having had it, so from 200 to 500 nothing is due. gainsOf treats a record
  // that stands right on a goal the other way.
  test.each([
    ['one was reached', 100, 300, [[2, 1]]],
    ['a goal was only just met, or had been before', 200, 500, undefined],
    ['several were passed', 0, 900, [[3, 1]]],
  ])('his fight brings what belongs to the highest new goal: %s', async (_, lastDamage, hurtAll, awards) => {
    vi.spyOn(FightCache.ins, 'getFightCache').mockReturnValue({ hurtData: [{ hurtAll }] } as never)
    const damageAwards = goals.map((goal) => [goal.hit, goal.awards])
    const more = { perSetUUID: UIID.AncientGodRankWin, viewData: { type: 1 } }
    // Hides the imported open within this test. The window is expected in all three cases, with or
    // without awards.
    const open = vi.spyOn(zq.module, 'open').mockReturnValue(undefined as never)
    expect(fightModeOf(BattleType.GUSHEN).settle?.(true, { lastDamage, damageAwards, ...more })).toEqual(awards)
    expect(open.mock.calls).toEqual([[more.perSetUUID, more.viewData]])
    vi.restoreAllMocks()
  })

  test('the god has a badge until the player has fought it', () => {
    const light = vi.spyOn(zq.rd, 'setRdTimes')
    const lit = () => {
      workOutBadges(AncientGodModel.ins)
      // Takes the latest call for this badge, as the spy also keeps the earlier ones and those for
      // other badges.
      return light.mock.calls.filter(([id]) => id === AncientGodVal.Red.first).at(-1)?.[1]
    }
    expect(lit()).toBe(1)
    AncientGodModel.ins.my_hurt = 1
    expect(lit()).toBe(0)
  })

  test('the god of the season: tries are counted, and bought one at a time', async () => {
    const { Keys } = AncientGodYJVal
    const { ins } = AncientGodYJModel
    await open('AncientGodPage', { tabIdx: 1 })
    await press('btnFight')
    expect([fight.mock.calls.length, fight.mock.calls[0]?.[0]]).toEqual([1, 12_400_000 + ins.id])
    // The key holds the tries used, while ins.challengeTime holds the tries left: 2 used leave 0.
    ins.setDatas({ [Keys.challengeTime]: 2 }, true, 0)
    expect([ins.freeTime, ins.challengeTime]).toEqual([0, 0])
    await press('btnFight')
    expect(inFront('labContent2')?.getComponent(RichText)?.text).toContain('才有所得')
    await press('btnSure')
    // The bought try counts in challengeTime but not in freeTime. Buying starts no fight either,
    // so the stub still has its single call.
    expect([sent(Ask.buySeasonGodTries), ins.challengeTime, ins.freeTime]).toEqual([[{ num: 1 }], 1, 0])
    expect([fight.mock.calls.length, player.faults]).toEqual([1, []])
    // The 2 free tries and the 5 bought ones are used up, 7 in all, so the press brings neither a
    // fight nor another offer.
    ins.setDatas({ [Keys.challengeTime]: 2 + MOST_BOUGHT, [Keys.buyTime]: MOST_BOUGHT }, true, 0)
    await press('btnFight')
    expect([toasts, inFront('btnSure')]).toEqual([[[Tip.noFightsLeft]], null])
  })

  test('a new reset time clears old values, and keeps those of the same message', () => {
    const { Keys } = AncientGodYJVal
    const { ins } = AncientGodYJModel
    ins.setDatas({ [Keys.hurt]: 500, [Keys.guildRank]: 3 }, true, 0)
    // The hurt of 70 arrives together with the new reset time and stays, while the rank from the
    // message before is gone.
    ins.setDatas({ [Keys.hurt]: 70, [Keys.reset_time]: 99 }, true, 0)
    expect([ins.hurt, ins.getRank(2), ins.fights]).toEqual([70, 0, 0])
    const season = CrossModel.ins.crossData
    // 500 seconds before the end lie within the 600 of REST, so no time is left for the god.
    CrossModel.ins.crossData = { ...season, season_end: zq.timer.getServerTime() + 500 } as never
    expect(ins.getLastTime()).toBe(0)
  })
})

test('beside the god of the season people and guilds are ranked, each with their own sign', async () => {
  await play()
  await open('AncientGodPage', { tabIdx: 1 })
  await pass(1)
  // Looks up the list anew at each call, so the second result comes from what is in front after
  // the tap.
  const signs = () => ['iconRole', 'compGuild'].map((sign) => !!named(sign, inFront('listView') as Node))
  const ofPeople = signs()
  tap(inFront('btnTabGuild') as Node)
  await pass(0.5)
  expect([ofPeople, signs()]).toEqual([
    [true, false],
    [false, true],
  ])
})
