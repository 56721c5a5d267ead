import { Ask, Tell } from '../../proto'
import { Claim } from '../../src/app/claims'
import { AdType } from '../../src/app/items/AdVal'
import { CENTS } from '../../src/app/items/things'
import { FuYuanVal } from '../../src/events/welfare/FuYuanModel'
import { ENOUGH } from '../../src/events/welfare/rules'
import { Deal, WelfareVal } from '../../src/welfare/WelfareVal'
import { cfg } from '../config'
import { midnightOf } from '../days'
import { ModuleId } from '../modules'
import { openDaysOf } from '../openings'
import { type Player, type Reward, Tip } from '../Player'
import { part } from '../part'
import { together } from '../rewards'
import { weekId } from '../tables/welfare/offers'
import { claimFree } from './charges'
import { boughtThen, Period, purchasesOf } from './counts'
import { conclude, keepOwed } from './dues'

declare module '../Player' {
  interface State {
    /** the calendar: days that can be signed, days that are signed, whether the award of the latest can be taken again */
    calendar?: { max_date: number; date: number; again_state: number }
    /** number of the span of recharge days to which the player's awards belong */
    rechargeSpan?: number
    /** days on which the player has recharged enough */
    fuyuanDays?: number
  }
}

const WELFARE = ModuleId.WelfareModel
const WEEKS = 55
const FUYUAN = ModuleId.FuYuanModel
const { accRechargeDay, accRechargeState, accRechargeType, accRechargeTime } = WelfareVal.Keys
const { today_money } = FuYuanVal.Keys

const isWeekPack = (id: number): boolean => id >= weekId(0) && cfg.get('Welfare').get('Weeks').has(id)

// ---------------------------------------------------------------- the calendar

const tellSigns = (player: Player): void => player.push(Tell.signs, player.state.calendar ?? {})

/**
 * Opens the next day of the calendar, which begins anew after its last one. An award that the player could take again after an ad is
 * sent by mail, and so are the awards that he hasn't taken when the calendar ends.
 */
function nextDay(player: Player): void {
  const { max_date, date } = player.state.calendar ?? { max_date: 0, date: 0 }
  const isFull = max_date >= cfg.get('Welfare').get('Attendance').values.length
  if (isFull || date >= max_date) {
    // the last one is refused if no ad was watched
    const claims = Array.from({ length: max_date - date + 1 }, () => () => sign(player))
    keepOwed(player, { name: '每日签到', claims })
  }
  player.state.calendar = { max_date: isFull ? 1 : max_date + 1, date: isFull ? 0 : date, again_state: Claim.pending }
  tellSigns(player)
}

const isAllSigned = ({ date, max_date }: NonNullable<Player['state']['calendar']>): boolean => date >= max_date

function sign(player: Player): void {
  const signs = player.state.calendar ?? player.refuse(Tip.unknownRequest)
  const isAgain = isAllSigned(signs)
  if (isAgain && signs.again_state !== Claim.ready) {
    player.refuse(Tip.unknownRequest)
  }
  player.state.calendar = isAgain ? { ...signs, again_state: Claim.claimed } : { ...signs, date: signs.date + 1 }
  const day = isAgain ? signs.max_date : signs.date + 1
  player.award(0, cfg.get('Welfare').get('Attendance').get(day)?.reward ?? [])
  tellSigns(player)
}

// ---------------------------------------------------------------- daily deals

const boughtOf = (player: Player, id: number): number => player.get(...purchasesOf(id))
const hasSingle = (player: Player): boolean => Deal.single.some((id) => boughtOf(player, id) > 0)

/** Sends the state of the deals. The pack of all deals comes first, because the client keeps the last message. */
function tellDeals(player: Player): void {
  const hasAll = boughtOf(player, Deal.all) > 0
  player.push(Tell.deal, { id: Deal.all, state: Number(hasAll || hasSingle(player)) })
  for (const id of Deal.single) {
    player.push(Tell.deal, { id, state: Number(hasAll || boughtOf(player, id) > 0) })
  }
  player.push(Tell.deal, { id: Deal.free, state: Number(boughtOf(player, Deal.free) > 0) })
}

// ---------------------------------------------------------------- recharge days

const FIRST_WEEK = 7
const LOOP = 15

/** The present span of recharge days: the server's first week, then spans of equal length. */
function span(player: Player): { readonly number: number; readonly end: number } {
  const days = openDaysOf(player)
  const number = days <= FIRST_WEEK ? 0 : 1 + Math.floor((days - FIRST_WEEK - 1) / LOOP)
  const last = FIRST_WEEK + number * LOOP
  return { number, end: midnightOf(player.world.today() + last - days + 1) }
}

function beginSpan(player: Player): void {
  const { number, end } = span(player)
  const group = number === 0 ? 1 : 2
  if (player.state.rechargeSpan !== number) {
    player.state.rechargeSpan = number
    conclude(player, [WELFARE])
  }
  player.set(WELFARE, { [accRechargeType]: group, [accRechargeTime]: end, [accRechargeState]: 0 })
}

const fuyuanRows = () => cfg.get('Welfare').get('FuyuanCounty').values

/** Makes the award of each day of fortune claimable, also of days that had no award in the tables when they came. */
function lightFuyuan(player: Player): void {
  const { fuyuanDays = 0 } = player.facts
  const lit = fuyuanRows().filter(({ id }) => id <= fuyuanDays && player.get(FUYUAN, id) === Claim.pending)
  if (lit.length > 0) {
    player.set(FUYUAN, Object.fromEntries(lit.map(({ id }) => [id, Claim.ready])))
  }
}

/** Opens the next award of the span with the first recharge of a day. */
function countRecharge(player: Player, yuan: number, isToday: boolean): void {
  if (!isToday || !player.get(WELFARE, accRechargeState)) {
    const day = player.get(WELFARE, accRechargeDay) + 1
    const rows = cfg.get('Welfare').get('Continuous').get(player.get(WELFARE, accRechargeType))
    player.set(WELFARE, {
      [accRechargeState]: isToday ? 1 : player.get(WELFARE, accRechargeState),
      [accRechargeDay]: day,
      ...(rows?.get(day) && { [day]: Claim.ready }),
    })
  }
  const before = isToday ? player.get(FUYUAN, today_money) : 0
  const now = before + yuan * CENTS
  if (isToday) {
    player.set(FUYUAN, { [today_money]: now })
  }
  if (before < ENOUGH && now >= ENOUGH) {
    player.state.fuyuanDays = (player.state.fuyuanDays ?? 0) + 1
    lightFuyuan(player)
  }
}

function claimDay(player: Player, day: number): void {
  const row = cfg.get('Welfare').get('Continuous').get(player.get(WELFARE, accRechargeType))?.get(day)
  if (!row || player.get(WELFARE, day) !== Claim.ready) {
    player.refuse(Tip.unknownRequest)
  }
  player.set(WELFARE, { [day]: Claim.claimed })
  player.award(0, row.reward)
}

function claimFuyuan(player: Player): void {
  const ready = fuyuanRows().filter(({ id }) => player.get(FUYUAN, id) === Claim.ready)
  if (ready.length === 0) {
    player.refuse(Tip.unknownRequest)
  }
  player.set(FUYUAN, Object.fromEntries(ready.map(({ id }) => [id, Claim.claimed])))
  player.award(0, together(ready.flatMap(({ reward }): readonly Reward[] => reward)))
}

/** Daily and weekly offers of the welfare page. */
export const dailyOffers = part({
  name: 'dailyOffers',
  isOnlyShown: true,
  day(player) {
    nextDay(player)
    beginSpan(player)
    player.set(FUYUAN, { [today_money]: 0 })
    tellDeals(player)
  },
  login(player) {
    tellSigns(player)
    tellDeals(player)
    lightFuyuan(player)
  },
  owes(player, module) {
    const days = module === WELFARE ? Object.keys(player.state.modules[WELFARE] ?? {}).map(Number) : []
    return { name: '连日充值', claims: days.map((day) => () => claimDay(player, day)) }
  },
  sells(player, { id }, ordered) {
    const isSingle = Deal.single.includes(id)
    if (id === Deal.free || id === Deal.all || isSingle) {
      const others = isSingle ? [Deal.all] : id === Deal.all ? Deal.single : []
      // a late payment is for the deals of its day
      const isGone = others.some((one) => boughtThen(player, one, Period.day, ordered) > 0)
      return isGone ? undefined : { deliver: () => tellDeals(player) }
    }
    return isWeekPack(id) ? { counts: [[WEEKS, id]], period: Period.week } : undefined
  },
  charged: countRecharge,
  did(player, { id, body }) {
    const { calendar } = player.state
    if (id === Ask.noteWatchedAd && body.type === AdType.SignAgain && calendar?.again_state === Claim.pending) {
      player.state.calendar = { ...calendar, again_state: Claim.ready }
      tellSigns(player)
    }
  },
  requests: {
    [Ask.signIn]: sign,
    [Ask.claimChargeDay]: (player, { day }) => claimDay(player, day),
    [Ask.claimDeal]: (player, { id }) => claimFree(player, id, [Deal.free, ...Deal.single, Deal.all].includes(id)),
    [Ask.claimWeekPack]: (player, { id }) => claimFree(player, id, isWeekPack(id)),
    [Ask.claimBlessing]: claimFuyuan,
  },
})
