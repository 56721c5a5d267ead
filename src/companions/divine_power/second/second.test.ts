import { afterEach, beforeAll, expect, test } from 'vitest'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { game, Label, type Node } from '../../../engine'
import { named, tap } from '../../../engine/testing'
import { FormModel } from '../../../formations/FormModel'
import { resources } from '../../../framework/resources'
import { type Playing, pass, play } from '../../../playing'
import { type BaseViewComp, XList } from '../../../ui'
import { BeautyModel } from '../../BeautyModel'
import type { BeautyVO } from '../../BeautyVO'
import { BeautyBattleComp } from './BeautyBattleComp'
import { SecondBeautyBattleWin } from './SecondBeautyBattleWin'
import {
  SecondBeautyAttrWin,
  SecondBeautyResetWin,
  SecondBeautySkillTipsWin,
  SecondBeautyStarBreakWin,
  SecondBeautyTipsWin,
} from './windows'

let player: Playing
let shown: Node

beforeAll(async () => {
  player = await play()
})

afterEach(() => {
  shown.destroy()
  expect(player.faults).toEqual([])
})

/** Shows a view without an id: its class on the given layout. */
async function show<T extends BaseViewComp>(layout: string, type: new () => T, data?: unknown): Promise<T> {
  shown = await new Promise<Node>((resolve) => resources.loadPrefabNode(`gui/${layout}`, resolve))
  const view = shown.getComponent<T>(type) ?? shown.addComponent(type)
  view.setViewData(data)
  game.root.addChild(shown)
  await pass(1)
  return view
}
const power = (): BeautyVO => BeautyModel.ins.getAllBeauty().find(({ level_id }) => level_id > 0) as BeautyVO
const words = (name: string) => named(name, shown)?.getComponent(Label)?.text
const count = (name: string) => named(name, shown)?.getComponent(XList)?.data.length

test('the line-up shows the round of each divine power, and lists both kinds', async () => {
  await show('godton/second/PowerLineUp', SecondBeautyBattleWin)
  expect([words('labRound'), count('listBeauty')]).toEqual(['第一回合', BeautyModel.ins.getRoster().length])
})

test('a strip of the line-up leads to its window', async () => {
  await show('godton/second/PowerStrip', BeautyBattleComp, FormModel.ins.getMain())
  tap(shown)
  await pass(1)
  expect(zq.module.has(UIID.BeautyBattleWin)).toBe(true)
  zq.module.clear(true)
})

test('the other windows show the same as those with an id', async () => {
  const vo = power()
  await show('godton/BeautyResetWin', SecondBeautyResetWin, vo)
  // stars don't come back here
  expect(count('listAward')).toBeLessThanOrEqual(vo.getRebornCost().length)
  shown.destroy()
  await show('godton/second/PowerTips', SecondBeautyTipsWin, { vo: vo.clone().carry({ btnReplaceVisible: true }) })
  expect([words('labelName'), named('btnPY', shown), named('btnChange', shown)?.active]).toEqual([vo.name, null, true])
  shown.destroy()
  await show('godton/BeautyStarBreakWin', SecondBeautyStarBreakWin, vo)
  shown.destroy()
  await show('godton/second/PowerGains', SecondBeautyAttrWin)
  expect(count('listAttr')).toBeGreaterThan(2)
  expect(count('listFetter')).toBe(0)
  shown.destroy()
  await show('common/SkillInfoSpecWin', SecondBeautySkillTipsWin, { cfg: vo.getSkillEffCfg(), owner: vo })
  expect(named('skillStarList', shown)?.children).toHaveLength(4)
})
