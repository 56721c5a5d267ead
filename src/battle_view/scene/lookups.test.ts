import { beforeEach, expect, test } from 'vitest'
import { useTables } from '../../app/cfg/testing'
import { testFacade } from '../../app/testing'
import { ISkillHurtType } from '../../battle/FightConst'
import type { FightBoutVO } from '../../battle/report/FightBoutVO'
import type { SkillEffectClientRow } from '../../battle/tables'
import { game, Node } from '../../engine'
import { advance, testGame } from '../../engine/testing'
import { log } from '../../framework/log'
import { type BattleScene, SceneKind } from './BattleScene'
import { showBlackView } from './drawOrder'
import { isNeedBack, selMoveIndex } from './moveTargets'
import { getIdxPos, getIdxsMiddle } from './positions'
import { openFightShake } from './shake'
import { getSkillEffectByCid } from './skillLooks'

const CENTRE = 500
const logged: string[] = []

beforeEach(() => {
  testGame()
  testFacade()
  logged.length = 0
  const { sink } = log
  log.sink = (level, _, parts) => void logged.push(`${level} ${parts.join('')}`)
  useTables({
    Fight: {
      FightPosConfig: {
        our_pos: { 1: [-100, 80], 2: [-90, -80], 3: [-200, 100] },
        enemy_pos: { 102: [90, -80], 105: [200, -100] },
        screen_center: CENTRE,
        idle_screen_center: CENTRE + 100,
        screen_shock: { 3: [[3, 0, 50]], 5: [[5, 0, 50]] },
      },
    },
  } as never)
  return () => {
    log.sink = sink
  }
})

test('slots stand where the table says, above the lower edge of any phone', () => {
  const ground = CENTRE - game.view.height / 2
  expect([getIdxPos(0), getIdxPos(undefined)]).toEqual([
    [0, 0],
    [0, 0],
  ])
  expect(getIdxPos(105)).toEqual([200, ground - 100])
  expect(getIdxPos('102', true)).toEqual([90, ground + 100 - 80])
  expect(getIdxsMiddle(false)).toEqual([-150, ground])
  // a window that is turned or resized
  game.resize(game.view.width, game.view.height + 200, { safe: { top: 0, bottom: 0 } } as never)
  expect(getIdxPos(105)).toEqual([200, ground - 200])
})

/** A scene with a node for every unit; the mask is a node as well. */
function scene() {
  const layer = new Node('layer')
  const slots = [31, 131, 6, 106, 3, 1, 4, 2, 5, 103, 101, 104, 102, 105]
  layer.addChild(new Node('bottom'))
  const units = new Map(slots.map((slot) => [slot, { node: layer.addChild(new Node(String(slot))) }]))
  const mask = layer.addChild(new Node('mask'))
  const shown = { updateBlackView: () => mask, getUnitByIdx: (slot: number) => units.get(slot) ?? null }
  const order = () => layer.children.slice(1).map(({ name }) => name)
  return { scene: shown as unknown as BattleScene, order }
}

const bout = (idx: number, targets: readonly number[], row: Partial<SkillEffectClientRow> = {}) =>
  ({
    actData: { idx, datas: targets.map((one) => ({ idx: one })) },
    skillCfg: { id: 1, ...row },
  }) as unknown as FightBoutVO

test('units that take part in a skill stand in front of the mask, or next to their target', () => {
  const { scene: one, order } = scene()
  showBlackView(one, 1, bout(1, [101, 103]))
  expect(order().join()).toBe('31,131,6,106,3,4,2,5,104,102,105,mask,103,101,1')
  showBlackView(one, 0, bout(1, [101]))
  expect(order().indexOf('1')).toBe(order().indexOf('104') + 1)
  showBlackView(one, 0, bout(3, [101], { move_top: 1 }))
  expect(order().pop()).toBe('3')
  showBlackView(one)
  expect(order().join()).toBe('31,131,mask,6,106,3,1,4,2,5,103,101,104,102,105')
})

test('an effect of a lower skill level serves the higher ones', () => {
  const row = { id: 7, attack_effect: { 145: 1, '145_buff': 2 }, smitten_effect: { 120: 3 } } as SkillEffectClientRow
  const { Heal, Buff } = ISkillHurtType
  expect(getSkillEffectByCid(row, 345)).toBe(1)
  expect(getSkillEffectByCid(row, 245, true, Buff)).toBe(2)
  expect(getSkillEffectByCid(row, 120, false)).toBe(3)
  expect(getSkillEffectByCid(row, 345, true, Heal)).toBeUndefined()
  expect(getSkillEffectByCid(undefined, 345)).toBeUndefined()
  expect(logged).toEqual(['warn skillId: 7 , cid: 345 ，技能特效配置字段attack_effect缺失:345_heal'])
})

test('a skill that is used again shakes the screen in its next way', () => {
  const ground = new Node('GShake')
  game.root.addChild(ground)
  const shaken = (id: number, types: number[]) => {
    const one = { get: () => ground, senceType: SceneKind.FIGHT } as unknown as BattleScene
    openFightShake(one, bout(1, [101], { id, shake_type: types }))
    advance(0.06)
    return ground.x
  }
  expect([shaken(1, [3, 5]), shaken(1, [3, 5]), shaken(1, [3, 5]), shaken(2, [5]), shaken(1, [3, 5])]).toEqual([
    3, 5, 3, 5, 3,
  ])
  expect(shaken(3, [5, 9])).toBe(5)
  expect(shaken(3, [5, 9])).toBe(5)
  expect(logged).toEqual(['error cls: FightUtil(fightShake) => 9类型在震屏配置没有'])
})

test('the target that an acting unit walks to', () => {
  const front = { id: 1, act_trigger: 1 } as SkillEffectClientRow
  const action = (idx: number, targets: readonly (number | [number, number])[]) => ({
    idx,
    datas: targets.map((one) => ({
      idx: Array.isArray(one) ? one[0] : one,
      hurt: Array.isArray(one) ? [{ hurtSign: one[1] }] : [],
    })),
  })
  const COVERS = 5
  const cases: readonly (readonly [number | undefined, ReturnType<typeof action>, SkillEffectClientRow | undefined])[] =
    [
      [101, action(1, [103, 101, 2]), front],
      [2, action(1, [4, 2]), front],
      [103, action(1, [4, 103, 101]), undefined],
      [2, action(1, [4, 2]), undefined],
      [102, action(1, [[101, COVERS], 102]), front],
      [1, action(1, [1]), front],
      [undefined, action(1, []), front],
    ]
  for (const [slot, one, row] of cases) {
    expect(selMoveIndex(one as never, row)).toBe(slot)
  }
  expect([isNeedBack(2, 4, 1), isNeedBack(2, 102, 1), isNeedBack(2, 2, 1)]).toEqual([true, false, false])
})
