import { beforeEach, expect, test } from 'vitest'
import type { Handler } from '../app/Handler'
import { zq } from '../app/zq'
import { BlackBoardEnum as Key } from './blackboard'
import type { PartnerUnitVO } from './PartnerUnitVO'
import '../features'
import { Node } from '../engine'
import { advance } from '../engine/testing'
import { EGuaJiSign } from './FightConst'
import { FightCtr } from './FightCtr'
import type { FightDataVO } from './FightDataVO'
import type { EffectOptions, Hit, IdleStage, SceneUnit } from './stage'
import { stages } from './stage'
import { type FightTest, fightReport, testFights } from './testing/playback'

const IDLE = 10100101

let game: FightTest
let ctr: FightCtr
let fight: FightDataVO
let drops: number

class Unit implements SceneUnit {
  readonly node = new Node()
  isDie = false
  action = 'stand'
  isActAction = false
  readonly bodyMc = { frameEventCall: null as Handler | null }

  constructor(readonly vo: PartnerUnitVO) {}

  getSand(): string {
    return 'stand'
  }

  updateAction(): void {}

  /** the swing lands at once */
  onDateAction(action: string): void {
    this.action = action
    this.bodyMc.frameEventCall?.run()
  }

  updateHp(hit: Hit): number {
    return this.vo.updateHp(hit)
  }

  removeAllBuffEffect(): void {}
}

/** Effects arrive at once. */
const effects = {
  setFireNum() {},
  playEffect() {},
  playFiredEffect: (_: unknown, _effect: number, { callBack }: EffectOptions) => callBack?.(),
}

beforeEach(() => {
  game = testFights({
    effects,
    positions: { getIdxPos: () => [0, 0], getIdxsMiddle: () => [0, 0] },
  })
  ctr = FightCtr.ins
  drops = 0
  zq.gms.on('ShowExploreDrop', () => drops++, game)
  ctr.setPbCmd(IDLE, {})
  begin(EGuaJiSign.StartAction)
})

function begin(sign: number): void {
  const { playerinfos, wave_infos } = fightReport(IDLE, 7, { result: 2 })
  const wave_info = sign === EGuaJiSign.NoTeamAction ? [] : wave_infos.slice(0, 2)
  ctr.onStepData({ playerinfos, wave_info, sign, fightId: IDLE, batch: 0, curSeed: 5 })
  fight = zq.fightCache.getFightCache('101') as FightDataVO
  const units = new Map<number, Unit>()
  const hero = { idx: 6 } as PartnerUnitVO
  stages.idle = {
    node: new Node('GuaJiBattleView'),
    isHasTeam: true,
    get: () => new Node(),
    getUnitByIdx(slot) {
      const vo = slot === 6 ? hero : (fight.unitsInfo[slot] as PartnerUnitVO | undefined)
      if (vo && !units.has(slot)) {
        units.set(slot, new Unit(vo))
      }
      return units.get(slot)
    },
    updatePlayerHp() {},
    setOverStateView() {},
    setPlayerStandName() {},
  } satisfies IdleStage as IdleStage
  for (const key of [Key.IshandClick, Key.AutoIsClick]) {
    ctr.writeIdle(key, true)
  }
  ctr.writeIdle(Key.ActIdxs, {})
  ctr.writeIdle(Key.FireDieEmyIdxs, [])
}

const rivals = () => Object.values(fight.unitsInfo).filter(({ idx }) => idx > 100)
const leave = (...slots: number[]) => {
  for (const unit of rivals()) {
    unit.hp = slots.includes(unit.idx) ? 5000 : 0
  }
}
const tapOnce = () => ctr.onClickGJSence({ x: 1, y: 2 })

test.each([
  [1, 250],
  [2, 333],
  [3, 1000],
  [0, 0],
])('torch %i strikes every %i ms', (torch, gap) => {
  ctr.setFireId(torch)
  expect(ctr.fireTime).toBe(gap)
})

test('a tap becomes a hit on the scene, in the fight and in the simulation', () => {
  leave(103)
  expect(tapOnce()).toBe(true)
  advance(0.05)
  expect(fight.unitsInfo[103]?.hp).toBe(4000)
  expect(game.battles).toEqual([[103, 1000]])
  expect([ctr.fireActNum, fight.maxHurtName, fight.playerHps[1]?.cHp]).toEqual([1, '点击伤害', 4000])
})

test('two taps are half a second apart, and a new bout drops those that wait', () => {
  leave(103)
  tapOnce()
  tapOnce()
  advance(0.45)
  expect(ctr.fireActNum).toBe(1)
  advance(0.1)
  expect(ctr.fireActNum).toBe(2)
  tapOnce()
  ctr.onPrepareFight('101')
  advance(1)
  expect(ctr.fireActNum).toBe(2)
})

test('a torch strikes by itself and takes no taps', () => {
  leave(103)
  ctr.setFireId(1)
  expect(tapOnce()).toBe(false)
  advance(0.9)
  expect(ctr.fireActNum).toBe(4)
  ctr.writeIdle(Key.IsPushed, true)
  advance(1)
  expect(ctr.fireActNum).toBe(4)
})

test('enemies that are still to act are aimed at last', () => {
  leave(101, 102, 103)
  ctr.writeIdle(Key.ActIdxs, { 101: 1 })
  ctr.writeIdle(Key.HurtIdxs, [102])
  const aims = [103, 102, 101].map((expected) => {
    const target = ctr.randomEmyUnit('101', true)
    leave(...rivals().flatMap(({ idx, hp }) => (hp > 0 && idx !== expected ? [idx] : [])))
    return target
  })
  expect(aims).toEqual([103, 102, 101])
})

test('taps without a target go to the last one, five times in a row', () => {
  leave(104)
  ctr.randomEmyUnit('101', true)
  leave()
  expect(Array.from({ length: 6 }, () => ctr.randomEmyUnit('101', true))).toEqual([104, 104, 104, 104, 104, undefined])
  expect(ctr.randomEmyUnit('101', false)).toBeUndefined()
})

test('the last enemy: only a fight without an own team ends with it', () => {
  const ends: unknown[] = []
  zq.gms.on('GuaJiLose', (_, ended) => ends.push(ended?.result), game)
  leave(103)
  const unit = fight.unitsInfo[103]
  if (unit) {
    unit.hp = 10
  }
  tapOnce()
  advance(2)
  expect([drops, ends]).toEqual([1, []])

  begin(EGuaJiSign.NoTeamAction)
  leave(103)
  const last = fight.unitsInfo[103]
  if (last) {
    last.hp = 10
  }
  tapOnce()
  advance(0.1)
  expect(ends).toEqual([])
  advance(1.5)
  expect(ends).toEqual([true])

  begin(EGuaJiSign.NoTeamAction)
  leave()
  ctr.isGuaJISend = false
  tapOnce()
  advance(0.1)
  begin(EGuaJiSign.NoTeamAction)
  advance(1.5)
  expect(ends, 'the wave that began anew goes on').toEqual([true])
})
