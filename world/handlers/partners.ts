import { Ask, Tell } from '../../proto'
import type { ItemPair } from '../../src/app/cfg/rows'
import { SystemType } from '../../src/app/items/GameEnum'
import { BREAK_PILL, CHIP, PILL } from '../../src/app/items/things'
import { refundOfGod, refundOfLevels, refundOfSage } from '../../src/partners/rules'
import { cfg } from '../config'
import { achieve, achieveSteps } from '../measures'
import { type Player, Tip, wholeCount } from '../Player'
import { part } from '../part'
import { together } from '../rewards'
import { SKIN_SILK } from '../tables/partners/skins'
import { SILK } from '../tables/welfare/things'
import { resetEquipment } from './equipPieces'
import { rankPartners, sendOtherPartner } from './partnerRanks'
import {
  chipsFor,
  givePartner,
  isFullStar,
  newPartner,
  type PartnerState,
  partnerOf,
  partnerRow,
  payFor,
  pushPartner,
} from './partnerRecords'
import { showPartners } from './partnerShow'

type Levels = { [id: number]: number }

declare module '../Player' {
  interface State {
    yokes: { Fetter: Levels; PartnerSkinFetter: Levels }
    /** partners for whose next sage stage the player wants a reminder */
    signs: number[]
    /** partners that have got the skin of the last sage stage */
    sageSkins?: number[]
  }
}

const SHEETS = { Fetter: Tell.yokes, PartnerSkinFetter: Tell.skinYokes } as const
type Sheet = keyof typeof SHEETS

const RESET_AWARD = 0
const MOST_LEVELS = 10

const tables = () => cfg.get('Partner')
const pairs = (levels: Levels) => Object.entries(levels).map(([key, value]) => ({ key: Number(key), value }))

// growth

function breakThrough(player: Player, partner: PartnerState): void {
  const { hero } = player.state
  if (partner.level >= (hero.level ?? 1) && partner.break_level >= (hero.break_level ?? 0)) {
    player.refuse(Tip.heroIsLow)
  }
  const next = tables()
    .get('PartnerLv')
    .get(partner.level + 1)
  const row = tables()
    .get('PartnerBreak')
    .get(partner.break_level + 1)
  if (!row || (next && (next.break_limit ?? 0) <= partner.break_level)) {
    player.refuse(Tip.unknownRequest)
  }
  payFor(player, row.break_cost)
  partner.break_level++
  achieveSteps(player, 'breaks', partner, 'break_level', partner.break_level - 1)
}

function levelUp(player: Player, partner: PartnerState, count: number): void {
  if (count > MOST_LEVELS) {
    player.refuse(Tip.unknownRequest)
  }
  const before = partner.level
  for (let more = 0; more < count; more++) {
    const next = tables()
      .get('PartnerLv')
      .get(partner.level + 1)
    if (!next || next.id > (player.state.hero.level ?? 1)) {
      player.refuse(Tip.heroIsLow)
    }
    if ((next.break_limit ?? 0) > partner.break_level) {
      player.refuse(Tip.unknownRequest)
    }
    payFor(player, next.upgrade_cost)
    partner.level++
  }
  achieveSteps(player, 'partnerLevels', partner, 'level', before)
}

function starUp(player: Player, partner: PartnerState): void {
  const price = tables()
    .get('PartnerStar')
    .get(partner.star + 1)?.fragment_cost
  const chip = partner.code + CHIP
  if (!price || player.count(chip) < price) {
    player.refuse(Tip.fewChips)
  }
  player.pay([[chip, price]])
  partner.star++
  achieve(player, 'starUps')
}

/** Raises a partner by a sage stage; the last stage can give a skin. */
function refine(player: Player, partner: PartnerState): void {
  const [quality] = tables().get('Config').sage_quality
  const next = tables()
    .get('PartnerSage')
    .get(partner.refining + 1)
  const row = partnerRow(partner.code)
  if (!next || (row?.quality ?? 0) < quality) {
    player.refuse(Tip.unknownRequest)
  }
  if (partner.star < (next.star_limit ?? 0)) {
    player.refuse(Tip.starIsLow, next.star_limit ?? 0)
  }
  payFor(player, next.cost)
  partner.refining++
  const skin = sageSkinOf(partner)
  if (skin) {
    bringSkin(player, partner, skin)
  }
}

/** The skin of a partner's last sage stage; undefined before that stage. */
const sageSkinOf = ({ code, refining }: Pick<PartnerState, 'code' | 'refining'>): number | undefined =>
  tables().get('PartnerSage').get(refining, 1) ? undefined : partnerRow(code)?.sage_skin

/** Gives the skin of the last sage stage once. If the player has bought it before, its item is given for the skin's stars. */
function bringSkin(player: Player, partner: PartnerState, skin: number): void {
  const { sageSkins = [] } = player.state
  const item = tables().get('PartnerSkin').get(skin)?.unlock
  const isOwn = partner.dresses.some(({ key }) => key === skin)
  if (!isOwn) {
    addSkin(partner, skin)
  } else if (item && !sageSkins.includes(partner.code)) {
    player.award(0, [[item, 1]])
  }
  player.state.sageSkins = [...new Set([...sageSkins, partner.code])]
}

/** Gives the skin to partners that have got the last sage stage from another partner. */
function bringMissingSkins(player: Player): void {
  for (const known of Object.values(player.facts.partners)) {
    const skin = sageSkinOf(known)
    if (skin && !known.dresses.some(({ key }) => key === skin)) {
      const partner = partnerOf(player, known.code)
      bringSkin(player, partner, skin)
      player.push(Tell.partnerSkin, { skin_id: skin })
      pushPartner(player, partner)
    }
  }
}

function ascend(player: Player, partner: PartnerState): void {
  const { open_god_limit = Number.POSITIVE_INFINITY, god_cost_group } = tables().get('Config')
  const next = tables()
    .get('PartnerGod')
    .get(partner.god_level + 1)
  if (!next || partner.refining < open_god_limit) {
    player.refuse(Tip.starIsLow, open_god_limit)
  }
  payFor(player, next[god_cost_group?.[partner.code] ?? 'cost'])
  partner.god_level++
}

const stageRefund = ({ code, refining, god_level }: PartnerState): ItemPair[] => [
  ...refundOfSage(tables(), refining),
  ...refundOfGod(tables(), code, god_level),
]

function resetStages(player: Player, partner: PartnerState): void {
  if (partner.refining === 0) {
    player.refuse(Tip.notGrown)
  }
  player.award(RESET_AWARD, stageRefund(partner))
  partner.refining = 0
  partner.god_level = 0
}

/** Resets a partner and refunds its growth, except for stars, skins and fetters. */
export function rebornPartner(player: Player, code: number): void {
  const partner = partnerOf(player, code)
  const refund = [...refundOfLevels(tables(), partner), ...stageRefund(partner), ...resetEquipment(partner)]
  if (refund.length === 0) {
    player.refuse(Tip.notGrown)
  }
  const { level, break_level, refining, god_level } = newPartner(code)
  Object.assign(partner, { level, break_level, refining, god_level })
  player.award(RESET_AWARD, together(refund))
  pushPartner(player, partner)
}

// skins

function addSkin(partner: PartnerState, skin: number): void {
  if (!partner.dresses.some(({ key }) => key === skin)) {
    partner.dresses.push({ key: skin, value: 0 })
  }
}

/** Turns a skin's item into the skin, if the player doesn't have it. Further items raise its stars. */
function useSkinItems(player: Player): void {
  for (const { id, code, unlock } of tables().get('PartnerSkin').values) {
    const dresses = player.facts.partners[code]?.dresses
    const isOpened = unlock && player.count(unlock) > 0 && dresses && !dresses.some(({ key }) => key === id)
    if (isOpened) {
      const partner = player.state.partners[code] as PartnerState
      addSkin(partner, id)
      player.pay([[unlock, 1]])
      player.push(Tell.partnerSkin, { skin_id: id })
      pushPartner(player, partner)
    }
  }
}

/** The price of a skin's next star in items; undefined after the last one. */
const skinPrice = ({ key, value }: { readonly key: number; readonly value: number }): number | undefined => {
  const quality = tables().get('PartnerSkin').get(key)?.quality ?? 0
  return tables()
    .get('PartnerSkinStarUp')
    .get(value + 1)?.[`fragment_cost${quality}`]
}

/** Trades items of skins with all stars for silk. */
function tradeSkinItems(player: Player): void {
  for (const { id, code, unlock = 0, quality = 0 } of tables().get('PartnerSkin').values) {
    const spare = unlock ? player.count(unlock) : 0
    const own = spare > 0 && player.facts.partners[code]?.dresses.find(({ key }) => key === id)
    if (own && !skinPrice(own)) {
      player.give([[unlock, -spare]])
      player.award(0, [[SILK, (SKIN_SILK[quality] ?? 0) * spare]])
    }
  }
}

function wearSkin(player: Player, partner: PartnerState, skin: number): void {
  const worn = partner.dresses.find(({ key }) => key === skin) ?? player.refuse(Tip.unknownRequest)
  partner.dresses = [worn, ...partner.dresses.filter((one) => one !== worn)]
}

function starSkin(player: Player, partner: PartnerState, skin: number): void {
  const own = partner.dresses.find(({ key }) => key === skin) ?? player.refuse(Tip.unknownRequest)
  const { unlock } = tables().get('PartnerSkin').get(skin) ?? player.refuse(Tip.unknownRequest)
  const price = skinPrice(own)
  if (!unlock || !price) {
    player.refuse(Tip.unknownRequest)
  }
  player.pay([[unlock, price]])
  own.value++
}

function chooseSkinSkill(player: Player, partner: PartnerState, skill: number): void {
  const known = partner.dresses.map(({ key }) => tables().get('PartnerSkin').get(key)?.skill)
  if (skill !== 0 && !known.includes(skill)) {
    player.refuse(Tip.unknownRequest)
  }
  partner.skin_skill = skill
}

// fetters and yokes

function raiseFetter(player: Player, partner: PartnerState, group: number): void {
  const row = tables().get('PartnerRelation').get(partner.code)?.get(group) ?? player.refuse(Tip.unknownRequest)
  const own = partner.fetter_cids.find(({ key }) => key === group)
  const levels = tables().get('PartnerRelationLv')
  const next = own ? levels.get(own.value, 1) : levels.getFirst()
  const stars = [partner.code, ...row.relation].reduce((sum, code) => sum + partnerOf(player, code).star, 0)
  if (!next || stars < next.star_num) {
    player.refuse(Tip.fewStars)
  }
  partner.fetter_cids = [
    ...partner.fetter_cids.filter(({ key }) => key !== group),
    { key: group, value: next.id },
  ].sort((a, b) => a.key - b.key)
}

function starsOf(player: Player, sheet: Sheet, member: number): number | undefined {
  if (sheet === 'Fetter') {
    return player.state.partners[member]?.star
  }
  const partner = player.state.partners[tables().get('PartnerSkin').get(member)?.code ?? 0]
  return partner?.dresses.find(({ key }) => key === member)?.value
}

/** The next level of a yoke, if the stars of its members are enough. */
function nextYokeLevel(player: Player, sheet: Sheet, yoke: number): number | undefined {
  const levels = tables().get(sheet).get(yoke)
  const reached = player.state.yokes[sheet][yoke]
  const next = reached === undefined ? levels?.getFirst() : levels?.get(reached, 1)
  const stars = (levels?.getFirst()?.relation ?? []).map((member) => starsOf(player, sheet, member))
  const isWhole = !stars.includes(undefined) || !!tables().get('Config').fetter_lack
  return next && isWhole && stars.reduce<number>((sum, star) => sum + (star ?? 0), 0) >= next.cid ? next.cid : undefined
}

function raiseYoke(player: Player, sheet: Sheet, yoke: number): void {
  const value = nextYokeLevel(player, sheet, yoke) ?? player.refuse(Tip.fewStars)
  player.state.yokes[sheet][yoke] = value
  player.push(SHEETS[sheet], { list: [{ key: yoke, value }] })
}

/** Raises all yokes as far as possible. */
function raiseAllYokes(player: Player): void {
  let raised = 0
  for (const sheet of Object.keys(SHEETS) as Sheet[]) {
    for (const yoke of tables().get(sheet).keys.map(Number)) {
      for (; nextYokeLevel(player, sheet, yoke) !== undefined; raised++) {
        raiseYoke(player, sheet, yoke)
      }
    }
  }
  if (raised === 0) {
    player.refuse(Tip.fewStars)
  }
}

/** Trades the chips of partners with all stars for general chips of the same quality. */
function exchangeSurplus(player: Player): void {
  const given: ItemPair[] = []
  for (const partner of Object.values(player.state.partners)) {
    const chip = partner.code + CHIP
    const count = player.count(chip)
    const wild = cfg.get('Prop').get('Prop').get(chip)?.use_id?.[0]
    if (count > 0 && wild && isFullStar(partner)) {
      player.pay([[chip, count]])
      given.push([wild, count])
    }
  }
  if (given.length === 0) {
    player.refuse(Tip.lacksItem, '')
  }
  player.award(0, together(given))
}

/** Makes a request handler that changes a partner and sends it to the client. */
const grow =
  <Body extends { code: number }>(change: (player: Player, partner: PartnerState, body: Body) => void) =>
  (player: Player, body: Body): void => {
    const partner = partnerOf(player, body.code)
    change(player, partner, body)
    pushPartner(player, partner)
  }

/** The player's partners with their growth, fetters and yokes. */
export const partners = part({
  name: 'partners',
  begin(player) {
    player.state.partners = {}
    player.state.yokes = { Fetter: {}, PartnerSkinFetter: {} }
    player.state.signs = []
    player.give([
      // other partners join on the road
      [12000100, 1],
      [22000200, 30],
      [PILL, 100],
      [BREAK_PILL, 20],
    ])
  },
  login(player) {
    const { state } = player
    for (const partner of Object.values(state.partners)) {
      pushPartner(player, partner)
    }
    for (const sheet of Object.keys(SHEETS) as Sheet[]) {
      player.push(SHEETS[sheet], { list: pairs(state.yokes[sheet]) })
    }
    player.push(Tell.sageSigns, { list: state.signs.map((key) => ({ key, value: 1 })) })
  },
  changed(player) {
    bringMissingSkins(player)
    useSkinItems(player)
    tradeSkinItems(player)
  },
  gives: { [SystemType.DevelopmentPartner]: givePartner },
  chips: { [SystemType.DevelopmentPartner]: (code) => chipsFor(partnerRow(code)?.quality ?? 0) },
  requests: {
    [Ask.breakPartner]: grow((player, partner) => breakThrough(player, partner)),
    [Ask.levelPartner]: grow((player, partner, { count }) => levelUp(player, partner, wholeCount(player, count))),
    [Ask.starPartner]: grow((player, partner) => starUp(player, partner)),
    [Ask.resetPartner]: (player, { code }) => rebornPartner(player, code),
    [Ask.raisePartnerFetter]: grow((player, partner, { cid }) => raiseFetter(player, partner, cid)),
    [Ask.raiseYoke]: (player, { fetter_id }) => raiseYoke(player, 'Fetter', fetter_id),
    [Ask.showSageSign](player, { flag, code }) {
      partnerOf(player, code)
      player.state.signs = [...player.state.signs.filter((one) => one !== code), ...(flag ? [code] : [])]
      player.push(Tell.sageSigns, { list: [{ key: code, value: flag ? 1 : 0 }] })
    },
    [Ask.raiseSage]: grow((player, partner) => refine(player, partner)),
    [Ask.resetSage]: grow((player, partner) => resetStages(player, partner)),
    [Ask.starPartners](player, { list }) {
      for (const code of new Set(list)) {
        const partner = partnerOf(player, code)
        starUp(player, partner)
        pushPartner(player, partner)
      }
    },
    [Ask.wearPartnerSkin]: grow((player, partner, { skin_id }) => wearSkin(player, partner, skin_id)),
    [Ask.starPartnerSkin]: grow((player, partner, { skin_id }) => starSkin(player, partner, skin_id)),
    [Ask.chooseSkinSkill]: grow((player, partner, { skill_id }) => chooseSkinSkill(player, partner, skill_id)),
    [Ask.raiseSkinYoke]: (player, { fetter_id }) => raiseYoke(player, 'PartnerSkinFetter', fetter_id),
    [Ask.othersPartner]: (player, { role_id, partner }) =>
      sendOtherPartner(player, role_id, partner, Tell.othersPartner),
    [Ask.raiseGodhood]: grow((player, partner) => ascend(player, partner)),
    [Ask.raiseYokes]: (player) => raiseAllYokes(player),
    [Ask.exchangeSpareChips]: (player) => exchangeSurplus(player),
    [Ask.rankedPartners]: (player, { code }) => rankPartners(player, code),
    [Ask.rankedPartner]: (player, { role_id, code }) =>
      sendOtherPartner(player, role_id, code, Tell.rankedPartnerDetails),
  },
  texts: {
    /** gives all partners, for pictures and tests */
    partner_show: (player) => showPartners(player, tables().get('Partner').keys.map(Number)),
    /** "partner_develop 12010100 level 60", or star, break_level, refining, god_level */
    partner_develop(player, [code, field = '', value]) {
      const partner = partnerOf(player, Number(code))
      const most: { readonly [field: string]: number | undefined } = {
        level: tables().get('PartnerLv').getLast()?.id,
        break_level: tables().get('PartnerBreak').getLast()?.id,
        star: tables().get('PartnerStar').getLast()?.id,
        refining: tables().get('PartnerSage').getLast()?.id,
        god_level: tables().get('PartnerGod').getLast()?.id,
      }
      const limit = most[field] ?? player.refuse(Tip.unknownRequest)
      Object.assign(partner, { [field]: Math.max(0, Math.min(Math.floor(Number(value)) || 0, limit)) })
      pushPartner(player, partner)
    },
  },
})
