/*
 * Checks the partner model from ownership and worn gear to level plans, badges and the handbook.
 * Each test starts with a new game; helpers and the model's setters then bring in records, items
 * and the line-up the way later changes would. The answers are read from the model, or from what
 * the game recorded: faults, toasts, opened windows and lit badges. Badges have to be worked out
 * before they are read, which `lit` does.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { newPartner } from '../../world/handlers/partnerRecords'
import { dress } from '../../world/handlers/partnerShow'
import { GlobalVar } from '../app/GlobalVar'
import { SystemType } from '../app/items/GameEnum'
import { IRON, LING_QI } from '../app/items/things'
import { Reader } from '../app/reads'
import { workOutBadges } from '../app/testing'
import { zq } from '../app/zq'
import { advance } from '../engine/testing'
import { storage } from '../framework/storage'
import { BagModel } from '../items/BagModel'
import { ItemVO } from '../items/ItemVO'
import { RoleModel } from '../role/RoleModel'
import { CardModel } from './CardModel'
import { CardRed } from './CardRed'
import { CardVO } from './CardVO'
import { WornIndex } from './store/WornIndex'
import { CODE, hold, lineUp, own, partnerGame } from './testing'

/**
 * The item code of a partner's chips: partner 12013100 has chips 22013100.
 */
const chip = (code: number): number => code + 10_000_000

let game: ReturnType<typeof partnerGame>
let model: CardModel

beforeEach(() => {
  game = partnerGame()
  model = CardModel.ins
  // The hero's level caps that of the partners: the level plans below count on 60 as the end.
  RoleModel.ins.updateInfo({ info: { level: 60, break_level: 2 } })
})

/**
 * What a dressed fox wears, without its code, so that another partner can be given the same. The
 * ids start at 1 in each call, so two calls describe the same pieces, not further ones.
 */
const gear = () => {
  const record: object = newPartner(CODE.fox)
  let lastId = 0
  dress(record as never, () => ++lastId)
  const { code: _, ...worn } = record as { code: number }
  return worn
}
/**
 * Action 0 takes the partner away; action 2, used below, changes an owned one or adds a new one.
 */
const remove = (code: number) => model.setOneCard({ action: 0, partner: { ...newPartner(code) } as never })

test('a partner that changes stays the same object; one without a row is refused', () => {
  own(CODE.fox)
  const fox = model.getCard(CODE.fox)
  model.setOneCard({ action: 2, partner: { ...newPartner(CODE.fox), level: 4 } as never })
  model.setOneCard({ action: 2, partner: { ...newPartner(CODE.luan), level: 5 } as never })
  own(12999900)
  // `fox` was fetched before the update, so its level 4 shows that the object was changed in place
  // and not replaced.
  expect([model.getCard(CODE.fox), fox?.level, model.getCard(CODE.luan)?.level]).toEqual([fox, 4, 5])
  expect(game.faults).toEqual(['CardModel-Error => partner \u001b[32m12999900\u001b[0m is not exist'])
  expect(model.getAllCards()).toHaveLength(2)
})

test('worn gear is found by its wearer, in every order of the changes', () => {
  own(CODE.fox, gear())
  const worn = () => [
    model.getWearedTreasures().map(({ owner }) => owner?.code),
    model.getWearedPlaids().length,
    model.getWearedSouls().length,
    model.getWearedSpirits(SystemType.Treasured).length,
    model.getWearedBeastSouls().length,
  ]
  // the fourth hole of an artifact opens with its sixth star
  expect(worn()).toEqual([[CODE.fox], 4, 2, 3, 4])
  // The luan gets the pieces while the fox still has them, and the fox's record loses them
  // afterwards. That late removal must not take them from their new wearer.
  own(CODE.luan, gear())
  own(CODE.fox)
  expect(worn()).toEqual([[CODE.luan], 4, 2, 3, 4])
  expect(
    [model.getWearedPlaids(false, 2), model.getWearedPlaids(false, 2, CODE.luan)].map((one) => one.length),
  ).toEqual([1, 0])
  remove(CODE.luan)
  expect([worn(), model.getCard(CODE.luan)]).toEqual([[[], 0, 0, 0, 0], null])
})

// An id of 0 empties a place. Here the piece first leaves place 1 and then turns up at 2.
test('a piece that moves to another place of the same partner stays known', () => {
  const index = new WornIndex()
  const fox = new CardVO({ code: CODE.fox })
  index.put(fox, 1, 7)
  index.put(fox, 1, 0)
  index.put(fox, 2, 7)
  expect([index.wearerOf(7), index.entries()]).toEqual([[fox, 2], [[fox, 2]]])
  // Now the other order: the piece is put in place 1 before place 2 is emptied. Emptying must
  // leave the entry alone, as it already points to place 1.
  index.put(fox, 1, 7)
  index.put(fox, 2, 0)
  expect(index.wearerOf(7)).toEqual([fox, 1])
  index.put(fox, 1, 0)
  expect([index.wearerOf(7), index.has(CODE.fox)]).toEqual([null, false])
})

test('the first new skin of a record is announced, and remembered until it was looked at', () => {
  const dresses = (...skins: readonly number[]) => ({ dresses: skins.map((key) => ({ key, value: 1 })) })
  // The first record of a partner announces nothing, whatever skins it has.
  own(CODE.fox, dresses(61000500))
  expect(game.opened).toEqual([])
  own(CODE.fox, dresses(61000500, 61000501, 61000502))
  // Two skins are new, but one window is opened, for the first of them. Its stored '1' means not
  // yet looked at, '0' means seen.
  expect(game.opened).toEqual([{ skinId: 61000501 }])
  expect([model.checkSkinRdByCode(CODE.fox), storage.get('PartnerSkinRd61000501')]).toEqual([true, '1'])
  expect([...model.getCardSkins()]).toEqual([
    [61000501, 1],
    [61000502, 1],
  ])
  storage.set('PartnerSkinRd61000501', '0')
  expect(model.checkSkinRdByCode(CODE.fox)).toBe(false)
  remove(CODE.fox)
  expect(model.getCardSkins().size).toBe(0)
})

test('partners are filtered by their rows, and sorted as the line-up’s pages show them', () => {
  own(CODE.qilin, { level: 5 })
  own(CODE.turtle, { level: 9 })
  own(CODE.fox, { level: 9 })
  own(CODE.luan, { level: 1 })
  lineUp(CODE.luan)
  const codes = (cards: readonly { code: number }[]) => cards.map(({ code }) => code)
  // A 0 leaves its field out of the filter, so just `camp` decides here. The third argument below
  // turns the choice round and gives the rest.
  expect(codes(model.getCardsByMap(model.getAllCards(), { quality: 0, camp: 1 }))).toEqual([CODE.qilin, CODE.fox])
  expect(codes(model.getCardsByMap(model.getAllCards(), { camp: 1, quality: 0 }, true))).toEqual([
    CODE.turtle,
    CODE.luan,
  ])
  expect(codes(model.getCardsByRaceAndJob(0, 2))).toEqual([CODE.turtle])
  // The luan leads as a member of the line-up despite its level 1; the others follow from high to
  // low.
  expect(codes(model.getAllCards().sort(model.getSortCardsFn()))).toEqual([
    CODE.luan,
    CODE.fox,
    CODE.turtle,
    CODE.qilin,
  ])
  // A hundred chips lift the qilin from the end to the front of the partners. Of the chips without
  // a partner, the pile of 60 comes first and the pile of 39 last.
  hold(chip(CODE.qilin), 100)
  const chips = [
    [22000900, 39],
    [22001000, 60],
  ].map(([code, count]) => new ItemVO({ code, count }))
  const listed = [...chips, ...model.getAllCards()].sort(model.getSortPropsFn())
  expect(codes(listed)).toEqual([22001000, CODE.qilin, CODE.luan, CODE.fox, CODE.turtle, 22000900])
})

// levels cost 20 + 8 × level each
test.each([
  ['items for seven levels', { level: 1 }, 330, { upLevel: 5, isBreak: 0, canUp: true, upgradeRed: false }],
  ['items for ten levels', { level: 1 }, 800, { upLevel: 10, canUp: true, upgradeRed: true }],
  ['items for less than one level', { level: 1 }, 10, { upLevel: 1, isBreak: 0, canUp: false, cost: [[LING_QI, 36]] }],
  [
    'a break is due',
    { level: 20 },
    9e9,
    {
      upLevel: 0,
      isBreak: 1,
      cost: [
        [LING_QI, 1000],
        [20110002, 4],
      ],
    },
  ],
  ['as high as the hero', { level: 60, break_level: 2 }, 9e9, { isEqualLv: true, canUp: false, upgradeRed: false }],
])('the next press when there are %s', (_, growth, held, plan) => {
  // At level 1 the next level costs 36, which is 20 + 8 × 2, so the level to be reached counts.
  // Ten levels cost 36 + 44 + … + 108 = 720, and 800 covers them. An eleventh would cost 116 more.
  hold(LING_QI, held)
  own(CODE.fox, growth)
  expect(model.onGetCardCanUpLvByCode(CODE.fox)).toMatchObject(plan)
})

test('a partner that the player lacks cannot gain levels', () => {
  // The answer is an empty plan, not null, so callers can read its fields without a check.
  expect(model.onGetCardCanUpLvByCode(CODE.fox)).toEqual({ upLevel: 0, cost: [], isBreak: 0, isEqualLv: false })
})

/**
 * Four pieces differ by 10,000 in their codes. The break level is the one a piece has just before
 * its next break: level 20 gives 0 and still waits, level 21 gives 1.
 */
const pieces = (...levels: readonly number[]) => ({
  sub_equipments: levels.map((level, at) => ({
    code: 31001000 + (at + 1) * 10000,
    level,
    break_level: Math.floor((level - 1) / 20),
  })),
})

test('one key evens the pieces out, then raises all four', () => {
  hold(LING_QI, 1e9)
  hold(IRON, 1e9)
  own(CODE.fox, pieces(10, 12, 12, 15))
  const fox = model.getCard(CODE.fox) as CardVO
  const sent: unknown[] = []
  Object.assign(zq, { proxy: { partner: { reqAllEquipUpgrade: (body: unknown) => sent.push(body) } } })
  // 10 + 10, 12 + 8, 12 + 8 and 15 + 5 all end at 20, where the next break is due.
  expect(model.onOneKeyUpEquip(fox)).toEqual({ upList: [10, 8, 8, 5].map((value, at) => ({ key: at + 1, value })) })
  expect(sent).toMatchObject([{ uid: CODE.fox, break_list: [] }])
  hold(LING_QI, 0)
  expect(model.onOneKeyUpEquip(fox)).toBeUndefined()
  expect(game.toasts).toHaveLength(1)
})

test('one key counts every material, and says when one is missing', () => {
  hold(LING_QI, 1e9)
  // Thirteen are enough for four levels at three each, but not for a fifth, so each piece rises by
  // one. With two left, not even one level is possible.
  hold(IRON, 13)
  own(CODE.fox, pieces(30, 30, 30, 30))
  const fox = model.getCard(CODE.fox) as CardVO
  Object.assign(zq, { proxy: { partner: { reqAllEquipUpgrade: () => {} } } })
  // each of these levels takes three
  expect(model.onOneKeyUpEquip(fox)).toEqual({ upList: [1, 1, 1, 1].map((value, at) => ({ key: at + 1, value })) })
  hold(IRON, 2)
  expect(model.onOneKeyUpEquip(fox)).toBeUndefined()
  expect(game.toasts).toHaveLength(1)
})

test('pieces that all wait for a break are broken together', () => {
  hold(LING_QI, 1e9)
  hold(IRON, 1e9)
  // Level 20 with break level 0: no piece can rise before its break, so the result names breaks in
  // place of levels and goes out by another request.
  own(CODE.fox, pieces(20, 20, 20, 20))
  Object.assign(zq, { proxy: { partner: { Req_All_Sub_Equipment_Break: () => {} } } })
  const tupo = [1, 2, 3, 4].map((key) => ({ key, value: 1 }))
  expect(model.onOneKeyUpEquip(model.getCard(CODE.fox) as CardVO)).toEqual({ tupo })
})

/** The badge as it will be in a moment. */
const lit = (badge: number) => {
  // `game.lit` holds the results of the last run, so changes made since then have to be worked out
  // first.
  workOutBadges(model)
  return game.lit.get(badge)
}

test('stars: badges, surplus chips and the skill that rises next', () => {
  own(CODE.fox, { star: 1 })
  // At the last star no chip is of use any more, so a single one is already surplus. The fox has
  // 200, but can still use them for stars.
  own(CODE.qilin, { star: zq.cfg.get('Partner').get('PartnerStar').getLast()?.id })
  hold(chip(CODE.fox), 200)
  hold(chip(CODE.qilin), 1)
  expect(model.getAllStarUpCards().map(({ code }) => code)).toEqual([CODE.fox])
  expect([model.getFullStarResolveByCode(CODE.qilin), model.getFullStarResolveByCode(CODE.fox)]).toEqual([true, false])
  expect([model.isAllFullStarByQua(4), model.checkChipAllCard2()]).toEqual([false, true])
  expect(model.getSXSkillId(model.getCard(CODE.fox) as CardVO)).toEqual([42000502, 1])
  expect(lit(CardRed.starUp)).toBe(1)
})

test('fetters light up when everybody’s stars suffice, also through a friend', () => {
  own(CODE.fox)
  own(12013100)
  expect([...model.getFetterRed(CODE.fox)]).toEqual([0])
  expect([lit(CardRed.fetterActive), lit(CardRed.fetterUp)]).toEqual([1, 0])
  // The fetter is active at level 1 now. The fox's four stars don't raise it alone; the friend's
  // first star below lights the badge, though the fox's own record stays the same.
  own(CODE.fox, { fetter_cids: [{ key: 1, value: 1 }], star: 4 })
  expect([...model.getFetterRed(CODE.fox)]).toEqual([])
  own(12013100, { star: 1 })
  expect([lit(CardRed.fetterActive), lit(CardRed.fetterUp)]).toEqual([0, 1])
  expect([model.getFetterRaceRed(0), model.getFetterRaceRed(1), model.getFetterRaceRed(2)]).toEqual([true, true, false])
  own(CODE.fox, { fetter_cids: [{ key: 1, value: 8 }], star: 25 })
  expect(lit(CardRed.fetterUp)).toBe(0)
  remove(CODE.fox)
  expect(model.getFetterRaceRed(0)).toBe(false)
})

test('a yoke needs all of its members, and goes dark once it has risen', () => {
  const members = [12001000, 12055200, 12045100]
  own(members[0] as number, { star: 9 })
  own(members[1] as number)
  expect(lit(CardRed.yokes.Fetter)).toBe(0)
  own(members[2] as number)
  expect(lit(CardRed.yokes.Fetter)).toBe(1)
  // The stored level counts: with the yoke at 3 the same three members no longer light the badge.
  model.setYokes('Fetter', [{ key: 1002, value: 3 }])
  expect([lit(CardRed.yokes.Fetter), model.getYoke('Fetter', 1002)]).toEqual([0, 3])
})

test('the sage badge waits for the player’s sign, stars and material', () => {
  own(CODE.fox, { star: 10 })
  hold(20110011, 100)
  // Stars and material are there, but not the sign, and without it the answer is no.
  expect(model.checkHuaShengRdByCode(CODE.fox)).toBe(false)
  model.setRefineSigns([{ key: CODE.fox, value: 1 }])
  expect(lit(CardRed.sage)).toBe(1)
  own(CODE.fox, { star: 9 })
  expect(lit(CardRed.sage)).toBe(0)
  // the next stage needs more stars
  own(CODE.fox, { star: 10, refining: 6 })
  expect(model.checkHuaShengRdByCode(CODE.fox)).toBe(false)
  // Possible again at stage 12, so that the last step shows the sign alone turning the badge off
  // while stars and material stay.
  own(CODE.fox, { star: 12, refining: 12 })
  hold(20110012, 8)
  expect(model.checkHuaShengRdByCode(CODE.fox)).toBe(true)
  model.setRefineSigns([{ key: CODE.fox, value: 0 }])
  expect(lit(CardRed.sage)).toBe(0)
})

test('gear badges distinguish pieces to wear from pieces to raise, for the line-up only', () => {
  own(CODE.fox, gear())
  own(CODE.luan)
  BagModel.ins.updatePlaid({ plaid_id: 900, code: 34000100, level: 4 })
  // Mode 1 asks for a piece to wear, mode 2 for one to raise, mode 0 for either. One spare plaid
  // gives the bare luan the first and the fully equipped fox the second.
  const reds = (code: number) => [0, 1, 2].map((mode) => model.getPlaidRed(code, mode))
  expect(reds(CODE.luan)).toEqual([false, false, false])
  lineUp(CODE.fox, CODE.luan)
  expect([reds(CODE.luan), reds(CODE.fox)]).toEqual([
    [true, true, false],
    [true, false, true],
  ])
  BagModel.ins.updateBeast({ uid: 901, code: 38061200, level: 20, exp: 0, is_lock: 0, attributes: [] })
  expect([1, 2, 3].map((mode) => model.getBeastRed(CODE.fox, mode))).toEqual([false, true, true])
  // nothing is worn, and the soul has a hole of its own
  expect([1, 2].map((mode) => model.getBeastRed(CODE.luan, mode))).toEqual([true, false])
})

test('the equipment tab names the first possible step of the first member that has one', async () => {
  // Owned and bare, but not in the line-up, so it must not be the member that is found.
  own(CODE.luan)
  own(CODE.fox, gear())
  BagModel.ins.updatePlaid({ plaid_id: 900, code: 34000100, level: 4 })
  lineUp(CODE.fox)
  let tag = 0
  // Not awaited here, because game time moves just in the loop below. Each round gives a tenth of
  // a second and a turn for the promise; if two seconds aren't enough, `tag` stays 0.
  void model.getMainEquipAct(new Reader(() => {})).then((found) => {
    tag = found
  })
  for (let frame = 0; frame < 20; frame++) {
    advance(0.1)
    await Promise.resolve()
  }
  expect(tag).toBe(4)
})

test('taking back an artifact’s stars gives its copies and the items of all rows up to its star', () => {
  own(CODE.fox, { artifact: { equipment_id: 5, code: 32000500, star: 3 } })
  const worn = model.getWearedTreasures()[0] as never
  const copies = () => model.getResetMaterials(worn)?.map(({ code, count }) => [code, count])
  expect(copies()).toEqual([[32000500, 3]])
  // the highest qualities pay as the fifth does
  const rows = zq.cfg.get('Equip').get('EquipTreasure')
  // The spy still passes calls on while its return value is being built, so the spread copies the
  // real row. From then on it answers with quality 6 for any code, and must be restored before the
  // next record comes in.
  const row = vi.spyOn(rows, 'get').mockReturnValue({ ...rows.get(32000500), quality: 6 } as never)
  expect(copies()).toEqual([[32000500, 3]])
  row.mockRestore()
  own(CODE.fox, { artifact: { equipment_id: 5, code: 32000500, star: 1 } })
  // `worn` is the object from before the update and has to show the new star. At star 1 there is
  // nothing to give back, and the answer is null.
  expect(model.getResetMaterials(worn)).toBeNull()
})

test('handbook: points, levels and badges', () => {
  own(CODE.fox)
  model.setAllAtlas({ lv: 1, count: 11, list: [{ code: CODE.fox, lv: -1, max_lv: -1 }] })
  expect([lit(CardRed.atlasPartner), lit(CardRed.atlasLevel), model.getTJNowPoint()]).toEqual([1, 0, 17])
  // The entry goes from -1 to 0, which settles its own badge, and the count from 11 to 12, which
  // is enough for the next handbook level.
  model.setAtlas({ lv: 1, count: 12, entry: { code: CODE.fox, lv: 0, max_lv: 0 } })
  expect([lit(CardRed.atlasPartner), lit(CardRed.atlasLevel)]).toEqual([0, 1])
  expect([model.getTjSkillLevel(0), model.getTjSkillLevelById(0), model.getIsSKillById(3)]).toEqual([[1, 13, 25], 1, 2])
})

test('new chips announce the progress towards their partner', () => {
  own(CODE.fox)
  const told: unknown[] = []
  const listen = (name: string, data: unknown) => told.push([name, data])
  zq.gms.on('ShowBloodTip', listen, told)
  zq.gms.on('PartnerChipOffer', listen, told)
  hold(chip(CODE.fox), 4)
  // The baize isn't owned, so its sixtieth chip completes it and brings an offer besides the tip.
  // The fox is owned and gets the tip alone.
  hold(chip(CODE.baize), 60)
  // `hold` sets the count and doesn't add to it: from 60 down to 30 is a loss, and a loss is not
  // announced.
  hold(chip(CODE.baize), 30)
  expect(told).toEqual([
    ['ShowBloodTip', { code: chip(CODE.fox), cur: 4, pre: 0, max: 10 }],
    ['ShowBloodTip', { code: chip(CODE.baize), cur: 60, pre: 0, max: 60 }],
    ['PartnerChipOffer', { entry: { code: chip(CODE.baize), cur: 60, max: 60 }, kind: 1 }],
  ])
})

test('no badge lights during the login; the check afterwards covers all partners', () => {
  GlobalVar.isEnterGame = false
  own(CODE.fox)
  own(12013100)
  hold(chip(CODE.fox), 99)
  expect([...game.lit.values()].some(Boolean)).toBe(false)
  // Nothing about the partners changes after this, so both badges come from the check that makes
  // up for the time of the login.
  GlobalVar.isEnterGame = true
  workOutBadges(model)
  expect([lit(CardRed.starUp), lit(CardRed.fetterActive)]).toEqual([1, 1])
})
