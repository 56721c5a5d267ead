import { afterAll, beforeAll, expect, test } from 'vitest'
import { useTables } from '../../app/cfg/testing'
import { ACT_TYPE } from '../../battle/FightConst'
import { testFights } from '../../battle/testing/playback'
import '../../features'
import { game, Node } from '../../engine'
import { log } from '../../framework/log'
import { PartnerUnitVO } from '../PartnerUnitVO'
import { playTables } from '../testing/playTables'
import { PartnerUnit } from './PartnerUnit'

const HIDES = 71
const TRANSFORMS = 72

beforeAll(() => {
  log.enabled = false
})

afterAll(() => {
  log.enabled = true
})

/** A unit in the middle of its skill; its figure never comes, so nothing ends by itself. */
function actingUnit() {
  testFights()
  const StatusConfig = [
    { id: HIDES, hide_model: 1 },
    { id: TRANSFORMS, change_model: 5 },
  ]
  useTables({ ...playTables, Skill: { ...playTables.Skill, StatusConfig } } as never)
  const unit = game.root.addChild(new Node('unit')).addComponent(PartnerUnit)
  unit.initNode()
  unit.initVo(new PartnerUnitVO({ idx: 1, hp: 10 }))
  const [struck, ended] = [{ value: false }, { value: false }]
  unit.onDateAction(ACT_TYPE.SKILL, false, true, struck, ended)
  expect([struck.value, ended.value]).toEqual([false, false])
  return { unit, struck, ended }
}

const FATES: { readonly [fate: string]: (unit: PartnerUnit) => void } = {
  'another page covers the scene': (unit) => unit.setOverState(true),
  'a status hides it': (unit) => unit.addBuff({ id: HIDES, unique_id: 1 }),
  'a status transforms it': (unit) => unit.addBuff({ id: TRANSFORMS, unique_id: 1 }),
  'its other figure comes late': (unit) => {
    if (unit.bodyMc) {
      unit.bodyMc.loadFile = (_path, loaded) => loaded?.runWith([])
    }
    unit.updateFileName('role/2/2')
  },
  'it is struck': (unit) => unit.onDateAction(ACT_TYPE.HURT, false, true),
  'it has fallen': (unit) => unit.onDead(),
  'it leaves the scene': (unit) => unit.destroySelf(),
}

test.each(Object.entries(FATES))('nobody waits for the end of its skill when %s', (_fate, befall) => {
  const { unit, struck, ended } = actingUnit()
  befall(unit)
  expect([struck.value, ended.value]).toEqual([true, true])
})
