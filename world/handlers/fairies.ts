/*
 * Lets a player's fairies grow: levels, breaks, stars, resets, the order of skills, and talents.
 * Most requests go through `grown`, which finds the fairy, lets a function change it in place and
 * sends it to the client; the skill order and the single talent have other messages and do these
 * steps themselves. Prices come from the config tables and are paid before the fairy is changed.
 * The code relies on `player.refuse` not returning, so a refused step never reaches the lines
 * after it.
 */
import type { Message } from '../../proto'
import { Ask } from '../../proto'
import type { ItemPair } from '../../src/app/cfg/rows'
import { SystemType } from '../../src/app/items/GameEnum'
import { CHIP } from '../../src/app/items/things'
import { refundOfFairy, refundOfTalents, starCap, starPrice } from '../../src/companions/rules'
import type { FairyTalentRow } from '../../src/companions/tables'
import { cfg } from '../config'
import { isOpen, mergesOf } from '../openings'
import { type Player, Tip, wholeCount } from '../Player'
import { part } from '../part'
import { together } from '../rewards'
import { uiidOf } from '../views'
import { companionOf, tellCompanion } from './companions'

type Fairy = Message<'Fairy'>

const tables = () => cfg.get('Fairy')
/**
 * Quality selects the cost columns and the level limit; a code without a row counts as quality 0.
 */
const qualityOf = ({ code }: Fairy): number => tables().get('Fairy').get(code)?.quality ?? 0

/** Makes a request handler that changes a fairy of the player and sends it to the client. */
const grown = (change: (player: Player, fairy: Fairy, count: number) => void) => {
  // The fairy is sent after the change, so a refusal sends nothing from here. A request without a
  // count means 1.
  return (player: Player, { code, count = 1 }: { code: number; count?: number }) => {
    const fairy = companionOf(player, SystemType.Fairy, code)
    change(player, fairy, count)
    tellFairy(player, fairy)
  }
}

const tellFairy = (player: Player, fairy: Fairy): void => tellCompanion(player, SystemType.Fairy, fairy)

// ---------------------------------------------------------------- levels, breaks, stars

const levelAfter = ({ level }: Fairy) =>
  tables()
    .get('Lv')
    .get(level + 1)

function levelUp(player: Player, fairy: Fairy): void {
  const quality = qualityOf(fairy)
  const next = levelAfter(fairy)
  const cost = next?.[`upgrade_cost${quality}`]
  // The next level must be within the limit of this quality and belong to the current break stage.
  // Without a next row `lv_id` is undefined and the comparison fails, so the highest level is
  // refused too.
  const isAllowed =
    (next?.id ?? 0) <= (tables().get('Config').max_lv[quality] ?? 0) && next?.lv_id === fairy.break_level
  player.pay((isAllowed && cost) || player.refuse(Tip.unknownRequest))
  fairy.level++
}

function levelsUp(player: Player, fairy: Fairy, count: number): void {
  // The largest configured step limits one request; a greater count is refused, not cut down.
  const most = Math.max(...tables().get('Config').upgrade_number)
  for (let left = wholeCount(player, count) > most ? player.refuse(Tip.unknownRequest) : count; left > 0; left--) {
    // Price and break stage are looked up again for every level, since both can change on the way.
    levelUp(player, fairy)
  }
}

/** Breaks a fairy through; refuses if its next level doesn't need a break. */
function breakThrough(player: Player, fairy: Fairy): void {
  // With `break_level` 1 and a next level whose `lv_id` is 2, stage 2 is paid and set. If that
  // `lv_id` is 1, or there is no next level, the row is missing and the request is refused.
  const stage = levelAfter(fairy)?.lv_id ?? 0
  const row = stage > fairy.break_level ? tables().get('BreakLv').get(stage) : null
  player.pay(row?.break_cost ?? player.refuse(Tip.unknownRequest))
  fairy.break_level = stage
}

function starUp(player: Player, fairy: Fairy): void {
  const quality = qualityOf(fairy)
  const next = tables().get('Star').get(fairy.star, 1)
  const highest = starCap(tables().get('Config').restrict, mergesOf(player))
  // Refuses at the end of the table, for a quality without a price, and above the cap that depends
  // on the player's merges.
  if (!next?.[`fragment_cost${quality}`] || next.id > highest) {
    player.refuse(Tip.unknownRequest)
  }
  player.pay(starPrice(next, quality, fairy.code + CHIP))
  fairy.star = next.id
}

/** Resets a fairy's levels, breaks and talents. Its stars and its order of skills stay. */
function rebirth(player: Player, fairy: Fairy): void {
  // The refund is worked out from the current levels and talents, so it must come before they are
  // reset.
  const refund = [
    ...refundOfFairy(tables(), { ...fairy, quality: qualityOf(fairy) }),
    ...refundOfTalents(tables(), fairy.talents),
  ]
  // A fairy of level 0 can still be reset if its talents give something back.
  if (fairy.level === 0 && refund.length === 0) {
    player.refuse(Tip.fairyNotGrown)
  }
  Object.assign(fairy, { level: 0, break_level: 0, talents: [] })
  player.award(0, together(refund))
}

// ---------------------------------------------------------------- skills and talents

function swapSkills(player: Player, { code, first_index: a, second_index: b }: Message<'Req_Fairy_Skill_Order'>): void {
  const fairy = companionOf(player, SystemType.Fairy, code)
  const places = fairy.skills.map(({ key }) => key)
  // A place that the fairy doesn't have would move a skill out of its places.
  if (a === b || !places.includes(a) || !places.includes(b)) {
    player.refuse(Tip.unknownRequest)
  }
  // Swapping 1 and 3 gives the skill at 1 the key 3 and the other way round, while 2 stays. The
  // sort then restores the order by key.
  const other = (place: number) => (place === a ? b : place === b ? a : place)
  fairy.skills = fairy.skills
    .map(({ key, value }) => ({ key: other(key), value }))
    .sort((one, two) => one.key - two.key)
  tellFairy(player, fairy)
}

/**
 * A talent that hasn't been learned has no entry and counts as level 0.
 */
const talentLevel = ({ talents }: Fairy, id: number): number => talents.find(({ key }) => key === id)?.value ?? 0

/** The price of a talent's next level; undefined if the talent can't rise. */
function priceOf(fairy: Fairy, { id, father_id = [], talent_node = 0, ...row }: FairyTalentRow) {
  // Every father talent must have reached `talent_node`; a talent without fathers passes. This
  // local `isOpen` hides the imported function of that name.
  const isOpen =
    fairy.star >= (row.talent_skill_star ?? 0) && father_id.every((one) => talentLevel(fairy, one) >= talent_node)
  const next = talentLevel(fairy, id) + 1
  // A level exists if it has an attribute. An empty price means that it is free, which callers
  // must not confuse with undefined.
  return isOpen && row.attribute?.[next] ? (row.talent_cost?.[next] ?? []) : undefined
}

function learn(player: Player, fairy: Fairy, { id }: FairyTalentRow, price: readonly ItemPair[]): void {
  player.pay(price)
  const value = talentLevel(fairy, id) + 1
  // The old entry is removed first, so a talent has one entry with its newest level.
  fairy.talents = [...fairy.talents.filter(({ key }) => key !== id), { key: id, value }]
}

function checkTalents(player: Player): void {
  if (!isOpen(player, uiidOf('FairyTalenPanel'))) {
    player.refuse(Tip.notOpen)
  }
}

function learnOne(player: Player, { talent_id }: Message<'Req_Fairy_Talent'>): void {
  checkTalents(player)
  const row = tables().get('Talent').get(talent_id) ?? player.refuse(Tip.unknownRequest)
  // The request names just the talent; the row's `same_id` tells which fairy it belongs to.
  const fairy = companionOf(player, SystemType.Fairy, row.same_id)
  learn(player, fairy, row, priceOf(fairy, row) ?? player.refuse(Tip.unknownRequest))
  tellFairy(player, fairy)
}

/** The lowest talent that can rise and that the player can pay for. */
function nextTalent(player: Player, fairy: Fairy) {
  const canPay = (price: readonly ItemPair[]) => price.every(([code, count]) => player.count(code) >= count)
  const [next] = tables()
    .get('Talent')
    .getByMap({ same_id: fairy.code })
    .map((row) => ({ row, price: priceOf(fairy, row), level: talentLevel(fairy, row.id) }))
    .filter(({ price }) => price && canPay(price))
    .sort((a, b) => a.level - b.level)
  // Among levels 2, 0 and 1 the talent at 0 comes first; equal levels keep the order of the table.
  // The result is undefined if nothing can be paid for.
  return next
}

type Next = NonNullable<ReturnType<typeof nextTalent>>

function learnAll(player: Player, fairy: Fairy): void {
  checkTalents(player)
  // Refuses if not even one talent can rise; running out later just ends the loop.
  let next: Next | undefined = nextTalent(player, fairy) ?? player.refuse(Tip.noTalentCanRise)
  // The choice is made anew after every payment, because items, levels and open talents have
  // changed.
  for (; next; next = nextTalent(player, fairy)) {
    learn(player, fairy, next.row, next.price ?? [])
  }
}

/** The growth of fairies. */
export const fairies = part({
  name: 'fairies',
  requests: {
    [Ask.levelFairy]: grown(levelsUp),
    [Ask.breakFairy]: grown(breakThrough),
    [Ask.starFairy]: grown(starUp),
    [Ask.resetFairy]: grown(rebirth),
    [Ask.orderFairySkills]: swapSkills,
    [Ask.raiseFairyTalent]: learnOne,
    [Ask.raiseFairyTalents]: grown(learnAll),
  },
})
