/*
 * Checks partners and the objects built around them against the real tables: copies, updates,
 * gear, HP, fetters, skills, shells, exchanged partners, vibes members and skins. Each test starts
 * with a fresh game, whose reported errors gather in `faults`. Partners come either straight from
 * a record, with `dressed` supplying one in full gear, or through `own`, which gives them to the
 * player so that the model finds them.
 */
import { beforeEach, expect, test } from 'vitest'
import { newPartner } from '../../world/handlers/partnerRecords'
import { dress } from '../../world/handlers/partnerShow'
import { Attr, ExtraAttr } from '../app/attributes/AttrEnum'
import { zq } from '../app/zq'
import { CardEnum } from './CardEnum'
import { CardExchangeVO } from './CardExchangeVO'
import { CardModel } from './CardModel'
import { CardShellVO } from './CardShellVO'
import { CardVibeVO } from './CardVibeVO'
import { CardVO } from './CardVO'
import { CODE, own, partnerGame } from './testing'

/**
 * Replaced before each test, so that an error reported in one can't fail the next.
 */
let faults: string[] = []
/**
 * Takes out the terminal codes for green and for reset, which the messages put around codes.
 */
const plain = (text: string) => text.replaceAll('\u001b[32m', '').replaceAll('\u001b[0m', '')

beforeEach(() => {
  faults = partnerGame().faults
})

/**
 * A fox with gear that belongs to no player. Fields in `growth` replace those of the new record
 * before the gear is put on, and the ids of the gear start again at 1 with each call.
 */
function dressed(growth: object = {}): CardVO {
  let lastId = 0
  const record = { ...newPartner(CODE.fox), ...growth }
  dress(record, () => ++lastId)
  return new CardVO(record as object)
}

test('a copy made from the record is the same partner, gear and worn skin included', () => {
  const card = dressed({ dresses: [61000502, 61000500].map((key) => ({ key, value: 1 })), level: 33, star: 7 })
  const copy = new CardVO(card.toJSON())
  expect(copy.toJSON()).toEqual(card.toJSON())
  // Equal power shows that the copy also works out the same attributes, not just that it holds the
  // same record.
  expect([copy.actSkins, copy.power]).toEqual([[61000502, 61000500], card.power])
  expect(card.getSouls().map((soul) => [soul.owner?.code, soul.index])).toEqual([
    [CODE.fox, 1],
    [CODE.fox, 2],
  ])
})

test('an update empties what the record leaves out, but the equipment stays on', () => {
  const card = dressed()
  const pieces = card.getEquips()
  // With `true` the fields left out keep their values, so the gear survives a change of level.
  card.update({ level: 5 }, true)
  expect([card.level, card.getTreasured()?.code, card.getPlaids().filter((one) => one.getValid()).length]).toEqual([
    5, 32000500, 4,
  ])
  // Without `true` a missing field means empty: artifact, relic, inner gear, plaids, souls and
  // skins go, and the skeleton falls back to the partner's code.
  card.update({ code: CODE.fox, level: 2 })
  expect([card.getTreasured(), card.getRelic(), card.getLifeCase(), card.getPlaid(1), card.getSoul(1)]).toEqual(
    Array(5).fill(null),
  )
  // Asked with `true`, an empty plaid slot still answers with an object that knows its slot.
  expect([card.getSkins(), card.skeletonId, card.getPlaid(1, true)?.slot]).toEqual([[], CODE.fox, 1])
  expect(card.getEquips()).toEqual(pieces)
  expect(faults).toEqual([])
})

test('gear that does not exist or belongs elsewhere is reported and left out', () => {
  const card = new CardVO({
    code: CODE.fox,
    sub_equipments: [{ code: 1, level: 9 }],
    plaid: [
      { pos: 2, plaid: { code: 34000100, level: 1 } },
      { pos: 3, plaid: { code: 34999900, level: 1 } },
    ],
    souls: [{ index: 9, soul: { code: 35000100, star: 0 } }],
    monster_souls: [{ pos: 1, monster_soul: { code: 0 } }],
    dresses: [{ key: 7, value: 0 }],
  } as object)
  // gear is made from the record when it is first read
  expect([card.getPlaid(1), card.getPlaid(2), card.getSkins()]).toEqual([null, null, []])
  // Messages come in the order in which the gear is made, not in that of the reads above. The
  // beast soul with code 0 stands for an empty place and causes no message.
  expect(faults.map(plain)).toEqual([
    'CardVO-Error => skin 7 is not exist',
    'CardVO-Error => equip 1 is not exist',
    'CardVO-Error => plaid 34000100#1 set into wrong slot 2',
    'CardVO-Error => plaid 34999900#1 is not exist',
    'CardVO-Error => soul 35000100 set into wrong index 9',
  ])
})

test.each([
  ['', 1, 1],
  ['5000', 0.5, 0.5],
  ['0', 0, 0],
])('HP left "%s" of the maximum', (remaining_hp, rate, share) => {
  // The record holds HP in ten-thousandths of the maximum, so "5000" is one half. An empty text
  // means full HP, whereas "0" really means none.
  const card = new CardVO({ code: CODE.qilin, level: 1, remaining_hp })
  const most = Number(card.getAttributes().getBasicValue(Attr.A1001))
  expect(card.getHpRate()).toBe(rate)
  expect(Number(card.getAttributes().getInsertValue(ExtraAttr.A1000))).toBeCloseTo(most * share)
})

test('given attributes count unless their HP are 0', () => {
  const card = new CardVO({ code: CODE.qilin, level: 1 })
  const ownHp = card.getAttributes().getValue(Attr.A1001)
  // 1001 is the maximum and 1000 what is left of it, so 20 of 50 gives a rate of 0.4.
  card.setExtraInfo({ attributes: { 1001: '50', 1000: '20' }, power: '777' })
  expect([card.getAttributes().getValue(Attr.A1001), card.power, card.getHpRate()]).toEqual(['50', '777', 0.4])
  // A given maximum of 0 makes the partner work out its own attributes again. The power of 777
  // goes too, because the second call doesn't keep the first one's figures.
  card.setExtraInfo({ attributes: { 1001: '0' } })
  expect([card.getAttributes().getValue(Attr.A1001), card.power === '777']).toEqual([ownHp, false])
})

test('levels count from the second one, and the second fetter grows with its level', () => {
  const at = (level: number) => Number(new CardVO({ code: CODE.fox, level }).getOwnAttributes().getValue(Attr.A1002))
  // Equal steps between levels 1, 2 and 3 show that growth is linear; level 0 is treated as level
  // 1.
  expect(at(3) - at(2)).toBeCloseTo(at(2) - at(1))
  expect(at(0)).toBe(at(1))
  const card = new CardVO({ code: CODE.qilin, fetter_cids: [{ key: 2, value: 3 }] })
  const row = card.getFetterCfg(2)?.attribute as { 1001: number }
  // At level 3 the second fetter gives one and a half times its table value. The first, which the
  // record doesn't list, gives nothing.
  expect(Number(card.getFettersAttributes(2).getValue(Attr.A1001))).toBe(row[1001] * 1.5)
  expect(card.getFettersAttributes(1).toJSON()).toEqual({})
})

test('skills open with breaks, rise with stars, and an artifact made for another teaches nothing', () => {
  const levels = (growth: object) =>
    new CardVO({ code: CODE.fox, ...growth }).getCommonSkills().map(([, level]) => level)
  // Without a break only the first skill is open; the others stay in the list with level 0.
  expect(levels({ break_level: 0 })).toEqual([1, 0, 0])
  expect(levels({ break_level: 2, star: 9 })).toEqual([3, 3, 3])
  const card = dressed()
  const skill = card.getTreasured()?.getSkills(false, true)[0]?.[0] as number
  expect(card.getSkills(true).has(skill)).toBe(true)
  // Shadows `cfg` on this one artifact with a changed copy, so the shared table row stays as it is
  // for other tests.
  Object.defineProperty(card.getTreasured(), 'cfg', { value: { ...card.getTreasured()?.cfg, partner_id: CODE.qilin } })
  // A soul or the relic may teach the same skill, so the artifact's loss shows only if none of
  // them does.
  const others = new Set(
    [...card.getSoulsSkills(), ...(card.getRelic()?.getSkills(false, true) ?? [])].map(([id]) => id),
  )
  expect(card.getSkills(true).has(skill)).toBe(others.has(skill))
})

test('three beast souls of one suit reach the step of two at the quality that two of them have', () => {
  // Quality and place are digits of the code: quality 5 at place 1 gives 38051100.
  const soul = (pos: number, quality: number) => ({
    pos,
    monster_soul: { uid: pos, code: 38001000 + quality * 10000 + pos * 100 },
  })
  const card = new CardVO({ code: CODE.fox, monster_souls: [soul(1, 5), soul(2, 4), soul(3, 3)] } as object)
  // Qualities 5, 4 and 3 make three pieces, but only two reach quality 4, so the step of two
  // counts at 4.
  expect(
    card.getBeastSuitCfgs().map(({ cfgs, cnt, belong }) => [cfgs.map(({ cfg, qua }) => [cfg.cid, qua]), cnt, belong]),
  ).toEqual([[[[2, 4]], 3, 1]])
})

test('positions are in front or behind', () => {
  expect([0, 1, 2, 3, 5, 6].map(CardEnum.getStance)).toEqual([-1, 1, 1, 2, 2, -1])
  expect([CardEnum.getAllRaces(), CardEnum.getAllJobs()]).toEqual([
    [1, 2, 3, 4, 5],
    [1, 2, 3, 4, 5],
  ])
})

test('a shell shows the living partner, also one that comes back', () => {
  // Made before the player owns the partner, the shell is empty at first and fills without being
  // made again.
  const shell = new CardShellVO(CODE.qilin)
  expect([shell.getValid(), shell.getSkins(), shell.getEquip(1)]).toEqual([null, [], null])
  own(CODE.qilin, { level: 8 })
  expect([shell.getValid()?.level, shell.getEquip(1)?.level]).toEqual([8, 1])
  // A trial copy is a plain partner that may change, while the shell refuses updates and reports
  // them.
  const trial = shell.getTempByLevel(1)
  expect([trial.level, shell.level, trial.constructor]).toEqual([9, 8, CardVO])
  shell.update({ level: 50 } as object)
  expect([shell.level, faults]).toEqual([8, ['CardShellVO-Error => this vo cannot be updated']])
})

test('exchanged partners keep their code and stars; sage stages pass only to partners who could reach them', () => {
  own(CODE.fox, { star: 12, level: 40, refining: 3 })
  own(CODE.qilin, { star: 2, level: 7 })
  own(CODE.baize, { star: 11, level: 9 })
  const [fox, qilin, baize] = [CODE.fox, CODE.qilin, CODE.baize].map((code) => CardModel.ins.getCard(code))
  // The host keeps its place and takes over the growth of the source.
  const pair = (host: typeof fox, source: typeof fox) => new CardExchangeVO(host).updateSource(source as CardVO)
  const facts = ({ code, star, level, refining_level }: CardVO) => [code, star, level, refining_level]
  // The qilin with 2 stars gets level 40 but no sage stage; the baize with 11 stars gets stage 3
  // as well.
  expect(facts(pair(qilin, fox))).toEqual([CODE.qilin, 2, 40, 0])
  expect(facts(pair(baize, fox))).toEqual([CODE.baize, 11, 40, 3])
  expect(pair(qilin, fox).toJSON()).toMatchObject({ code: CODE.qilin, star: 2, level: 40 })
  // Copies must keep the mixture and not fall back to the record of either partner.
  expect(facts(pair(qilin, fox).clone())).toEqual([CODE.qilin, 2, 40, 0])
  expect(facts(pair(qilin, fox).getTemp())).toEqual([CODE.qilin, 2, 40, 0])
  expect(facts(pair(qilin, fox).joined().update({ level: 41 }, true))).toEqual([CODE.qilin, 2, 41, 0])
})

test('a vibes member fights with the growth of its partner and the gear of the line-up', () => {
  own(CODE.fox, { level: 40 })
  own(CODE.qilin, { level: 7 })
  // The first code says who the member is, the second whose growth it uses: a qilin at level 40,
  // with no artifact until the line-up gives one.
  const member = new CardVibeVO([CODE.qilin, CODE.fox])
  expect([member.code, member.level, member.getTreasured()]).toEqual([CODE.qilin, 40, null])
  const artifact = dressed().getTreasured()
  const [first, second] = dressed().getPlaids()
  member
    .updateTreasure(artifact)
    .updatePlaids([first as never])
    .updatePlaids([second as never])
  // A second list of plaids replaces the first, so slot 1 is empty again.
  expect([member.getTreasured(), member.getPlaid(1), member.getPlaid(2)]).toEqual([artifact, null, second])
  expect(member.clone().toJSON()).toEqual(member.toJSON())
  expect(member.updateVibes(0, 0).getValid()).toBeNull()
})

test('a skin grows with its stars', () => {
  const skin = new CardVO({ code: CODE.fox, dresses: [{ key: 61000501, value: 2 }] }).getSkin(61000501)
  const worth = zq.cfg.get('Partner').get('PartnerSkin').get(61000501)?.attribute as { 1002: number }
  expect(skin?.getUpgradeCost(1)).toEqual([[21000501, 3]])
  expect(Number(skin?.getAttributes().getValue(Attr.A1002))).toBeCloseTo(worth[1002] * 1.4)
  // Nine stars further there is no row, hence the -1.
  expect([skin?.weight, skin?.getTempByStar(9).star, skin?.canUpStar()]).toEqual([700, -1, false])
})
