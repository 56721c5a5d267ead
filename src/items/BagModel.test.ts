import { expect, test } from 'vitest'
import { SystemType } from '../app/items/GameEnum'
import { MsgAction } from '../app/items/GlobalConst'
import { LING_QI } from '../app/items/things'
import { workOutBadges } from '../app/testing'
import { BAG_TYPE } from './BagEnum'
import { BagModel, BagVal } from './BagModel'
import { enterGame, type Stage } from './testing'

const { Treasured, Relic, Spirit, Soul } = SystemType
const BOX = 20501001
const LOOK = 20701001

const items = [
  { id: LING_QI, name: '灵气', mark: BAG_TYPE.COIN },
  { id: BOX, name: '匣', mark: BAG_TYPE.GIFT, use_type: 1, use_number: 2 },
  { id: LOOK, name: '羽衣', mark: BAG_TYPE.SURFACE, image: 60110010 },
]
const star = { attribute_1: 0, star_cost_4: 2 }
const gear = {
  EquipTreasure: [{ id: 32000100, name: '钟', quality: 4, public: 32000100 }],
  EquipRelic: [{ id: 36000100, name: '鼎', quality: 4, public: 36000100 }],
  EquipTreasureStar: [0, 1, 2, 3, 4, 5].map((id) => ({ id, ...star, ...(id > 2 && { extra_cost: [[LING_QI, 10]] }) })),
  EquipRelicStar: [0, 1, 2].map((id) => ({ id, ...star })),
  EquipEssence: [],
  EquipRelicEssence: [],
  EquipSpirit: [
    { id: 37000100, cid: 1, hole_type: 1, upgrade_cost: 1, quality: 2 },
    { id: 37000100, cid: 2, hole_type: 1, upgrade_cost: 1, quality: 2 },
  ],
  EquipSoul: [0, 1].map((cid) => ({ id: 35000100, cid, quality: 3, compose_num: 2, compose: 35000101, is_one_key: 1 })),
  Config: { awake_limit: [6, 11], relic_awake_limit: [6, 11], soul_compose_max: 5, soul_wash_min: 3, dog_food: [] },
}
const tables = { Prop: { Prop: items, Drop: [{ id: BOX, drop_rule: 1 }] }, Equip: gear }

const artifact = (equipment_id: number, stars: number, more: object = {}) =>
  ({ equipment_id, code: 32000100, star: stars, level: 1, spirits: [], ...more }) as never
const spirit = (spirit_id: number, level = 1) => ({ spirit_id, code: 37000100, level })
const soul = (soul_id: number, stars = 0) =>
  ({ soul_id, code: 35000100, star: stars, skills: [], skills_wash: [] }) as never

let stage: Stage
const push = (code: number, count: number) => BagModel.ins.updateItem({ code, count: String(count) })
const told = (name: string) => stage.events.filter(([event]) => event === name).map(([, data]) => data)

test('an item lives in one object, which tells its changes until it is used up', () => {
  stage = enterGame(tables)
  const bag = BagModel.ins
  push(BOX, 3)
  const box = bag.getItemInfo(BOX)
  push(BOX, 5)
  expect([bag.getItemInfo(BOX) === box, box?.count, box?.getMeta('_isBag')]).toEqual([true, 5, true])
  bag.setReduceFake(BOX, 7)
  expect([bag.getItemCount(BOX), bag.getPropsCount(BOX)]).toEqual([5, 0])
  push(BOX, 0)
  expect([bag.getItemInfo(BOX), bag.getItemCount(BOX)]).toEqual([null, 0])
  expect([box?.code, box?.count, box?.getMeta('_isBag')]).toEqual([BOX, 0, false])
  expect(told('BagItemUpdate')).toEqual([box, box, box])
  push(LING_QI, 9)
  expect(told('BagMaterialUpdate')).toEqual([{ code: LING_QI, count: '9' }])
  push(29999999, 1)
  expect(stage.lines).toEqual(['没有找到id为29999999的配置'])
})

test('a look shows itself when it is new and the player is in the game', () => {
  const shown: number[] = []
  const vo = { getSkin: () => owned }
  let owned: object | null = null
  const role = { vo, loginSuccess: false, showNewWin: (code: number) => shown.push(code) }
  stage = enterGame(tables, { RoleModel: role })
  push(LOOK, 1)
  role.loginSuccess = true
  stage = enterGame(tables, { RoleModel: role })
  push(LOOK, 1)
  push(LOOK, 2)
  expect(shown).toEqual([60110010])
  push(LOOK, 0)
  owned = {}
  push(LOOK, 1)
  expect(shown).toEqual([60110010])
})

test('an artifact moves to the code of its star, and deleted ones leave nothing', () => {
  enterGame(tables)
  const bag = BagModel.ins
  bag.updateTreasured(artifact(7, 2))
  bag.updateTreasured(artifact(8, 2))
  bag.updateTreasured(artifact(7, 3))
  expect([...bag.getPropsMap(Treasured)]).toEqual([
    [32000102, new Set([8])],
    [32000103, new Set([7])],
  ])
  expect([bag.getPropsCount(Treasured), bag.getPropsCount(32000102), bag.getPropsCount(32000100, true)]).toEqual([
    2, 1, 2,
  ])
  expect([
    bag.checkTreasureMaxStar({ code: 32000100, star: 2 }),
    bag.checkTreasureMaxStar({ code: 32000100, star: 3 }),
  ]).toEqual([false, true])
  bag.updateTreasured(artifact(7, 0, { code: 0, action: MsgAction.Del }))
  expect([...bag.getPropsMap(Treasured).keys()]).toEqual([32000102])
  expect(bag.checkTreasureMaxStar({ code: 32000100, star: 2 })).toBe(true)
})

test('an artifact keeps its code when an update has the code of another kind', () => {
  const { lines } = enterGame(tables)
  const bag = BagModel.ins
  bag.updateTreasured(artifact(7, 2, { spirits: [{ pos: 1, spirit: spirit(50) }] }))
  for (const code of [LING_QI, 32999900, 5]) {
    bag.updateTreasured(artifact(7, 2, { code }))
  }
  expect([...bag.getPropsMap(Treasured)]).toEqual([[32000102, new Set([7])]])
  expect([bag.getTreasure(7)?.code, bag.getMountedSpirits(Treasured).length]).toEqual([32000100, 1])
  expect(lines.filter((line) => line.includes('物品配置丢失'))).toHaveLength(3)
})

test('a star-up counts the copies beside the artifact, and names the missing material', () => {
  stage = enterGame(tables)
  const bag = BagModel.ins
  for (const id of [1, 2]) {
    bag.updateTreasured(artifact(id, 1))
  }
  const [loose] = bag.getPropsInBag(Treasured)
  // two copies are needed, and it is one of the two itself
  expect(loose && bag.checkTreasureCanUpStar(loose)).toBe(false)
  expect(loose && bag.checkTreasureCanUpStarWithCost(loose)?.code).toBe(32000100)
  bag.updateTreasured(artifact(3, 1))
  expect(loose && bag.checkTreasureCanUpStar(loose)).toBe(true)
  expect(bag.getTreasureCost(loose).map(({ uid }) => uid)).toEqual([2, 3])
  // its badge follows each piece that comes or goes
  workOutBadges(bag)
  expect(stage.badges.get(BagVal.Red.treasureUpStar)?.count).toBe(1)
  bag.updateTreasured(artifact(3, 0, { code: 0, action: MsgAction.Del }))
  workOutBadges(bag)
  expect(stage.badges.get(BagVal.Red.treasureUpStar)?.count).toBe(0)
  bag.updateTreasured(artifact(4, 2))
  const higher = bag.getTreasure(4)
  expect(higher && bag.checkTreasureCanUpStarWithCost(higher)?.code).toBe(LING_QI)
})

test('a spirit lies in one hole only', () => {
  enterGame(tables)
  const bag = BagModel.ins
  const holds = (id: number) => ({ spirits: [{ pos: 1, spirit: spirit(id) }] })
  const lying = () => bag.getMountedSpirits(Treasured).map((one) => [one.spirit_id, one.owner?.uid])
  bag.updateTreasured(artifact(1, 1, holds(50)))
  bag.updateTreasured(artifact(2, 1))
  expect(lying()).toEqual([[50, 1]])
  bag.updateTreasured(artifact(2, 1, holds(50)))
  expect(lying()).toEqual([[50, 2]])
  bag.updateTreasured(artifact(1, 1))
  expect(lying()).toEqual([[50, 2]])
  bag.updateTreasured(artifact(2, 1, holds(51)))
  expect(lying()).toEqual([[51, 2]])
  bag.updateTreasured(artifact(2, 1, { action: MsgAction.Del }))
  expect(lying()).toEqual([])
})

test('equal artifacts and relics fold, those with something in them stand alone', () => {
  enterGame(tables)
  const bag = BagModel.ins
  const relic = (relic_id: number, spirits: unknown[] = []) => ({ relic_id, code: 36000100, star: 1, spirits }) as never
  bag.updateRelic(relic(1))
  bag.updateRelic(relic(2))
  bag.updateRelic(relic(3, [{ pos: 1, spirit: spirit(60) }]))
  expect(bag.getAllRelicInBagWithFold().map(({ count, uid }) => [uid, count])).toEqual([
    [3, 1],
    [1, 2],
  ])
  expect(bag.getPropsCount(Relic)).toBe(3)
  bag.updateTreasured(artifact(1, 1))
  bag.updateTreasured(artifact(2, 1))
  bag.updateTreasured(artifact(3, 1, { spirits: [{ pos: 1, spirit: spirit(61) }] }))
  expect(bag.getBagTreasure().map(({ count, uid }) => [uid, count])).toEqual([
    [3, 1],
    [1, 2],
  ])
})

test('a hole calls for the spirit that one key would set in: the best one, if its level is higher', () => {
  const better = { id: 37000500, cid: 1, hole_type: 1, upgrade_cost: 1, quality: 3 }
  stage = enterGame({ ...tables, Equip: { ...gear, EquipSpirit: [...gear.EquipSpirit, better] } })
  const bag = BagModel.ins
  bag.updateSpirit(spirit(1) as never)
  const [worn] = bag.getPropsInBag(Spirit)
  const calls = () => worn && bag.checkHasHigherSpiritInBag(worn as never)
  bag.updateSpirit(spirit(2, 2) as never)
  expect(calls()).toBe(true)
  bag.updateSpirit({ ...spirit(3), code: better.id } as never)
  expect(calls()).toBe(false)
})

test('spirits and souls are raised with their like', () => {
  enterGame(tables)
  const bag = BagModel.ins
  bag.updateSpirit(spirit(1) as never)
  const [first] = bag.getPropsInBag(Spirit)
  expect(first && [bag.checkSpiritCanUp(first), bag.checkSpiritsOneKey()]).toEqual([false, false])
  bag.updateSpirit(spirit(2) as never)
  expect(first && bag.getSimilarSpiritsInBag(first).map(({ spirit_id }) => spirit_id)).toEqual([2])
  expect(bag.checkSpiritsOneKey()).toBe(true)

  bag.updateSoul(soul(1))
  expect(bag.checkSoulsUp(1)).toBe(false)
  bag.updateSoul(soul(2))
  bag.updateSoul(soul(3, 1))
  expect([bag.getSoulsUpTypes(1), bag.checkSoulsUp(1), bag.checkSoulsUp()]).toEqual([[35000100], true, false])
  expect(bag.getSoulsWichLowAndCanUp().map(({ soul_id }) => soul_id)).toEqual([2, 1])
  expect(bag.getAllSouls().map(({ soul_id }) => soul_id)).toEqual([3, 2, 1])
  expect(bag.getPropsCount(Soul)).toBe(3)
})
