import { Ask } from '../../proto'
import { BOUGHT, claimedKey, progressKey } from '../../src/commerce/daily/rules'
import type { DayPushRow } from '../../src/commerce/daily/tables'
import { cfg } from '../config'
import { deedsNow, measured } from '../measures'
import { ModuleId } from '../modules'
import { type Player, Tip } from '../Player'
import { part } from '../part'
import { together } from '../rewards'
import { DAY_PACK_TASKS } from '../tables/commerce/vipShop'
import { conclude, nameOfCharge } from './dues'

declare module '../Player' {
  interface State {
    /** the player's measures at the beginning of the day */
    dayPackSince?: { [measure: string]: number }
  }
}

const PACK = ModuleId.SixGiftModel

const rows = () => cfg.get('DayPush').get('DayPush').values
const needs = ({ task }: DayPushRow): number => task?.[1] ?? 0
const doneOf = (player: Player, { task }: DayPushRow): number => (task ? player.get(PACK, progressKey(task[0])) : 0)

function isWaiting(player: Player, row: DayPushRow): boolean {
  return player.get(PACK, claimedKey(row.id)) === 0 && doneOf(player, row) >= needs(row)
}

function follow(player: Player): void {
  const changed = DAY_PACK_TASKS.flatMap(({ id, measure, count }) => {
    const value = Math.min(count, measured(player, measure, player.facts.dayPackSince))
    return value === player.get(PACK, progressKey(id)) ? [] : [[progressKey(id), value] as const]
  })
  if (changed.length > 0) {
    player.set(PACK, Object.fromEntries(changed))
  }
}

/** Claims a step of the pack, or all steps that are reached if `id` is 0. */
function claim(player: Player, id: number): void {
  const due = rows().filter((row) => (id === 0 || row.id === id) && isWaiting(player, row))
  if (due.length === 0 || player.get(PACK, BOUGHT) === 0) {
    player.refuse(Tip.unknownRequest)
  }
  player.set(PACK, Object.fromEntries(due.map((row) => [claimedKey(row.id), 1])))
  player.award(0, together(due.flatMap(({ award }) => award)))
}

/** A pack whose contents the player claims step by step, for tasks of the day. */
export const dayPack = part({
  name: 'dayPack',
  day(player) {
    conclude(player, [PACK])
    player.state.dayPackSince = deedsNow(player)
    follow(player)
  },
  did: follow,
  owes(player, module) {
    const { recharge_id } = cfg.get('DayPush').get('Config')
    return module === PACK && player.get(PACK, BOUGHT)
      ? { name: nameOfCharge(recharge_id), claims: [() => claim(player, 0)] }
      : undefined
  },
  sells(player, { id }) {
    const isIt = id === cfg.get('DayPush').get('Config').recharge_id
    // the purchase ends with the pack's claims, not with the counts of the day
    return isIt ? { deliver: () => player.set(PACK, { [BOUGHT]: 1 }) } : undefined
  },
  requests: {
    [Ask.claimDayPack]: (player, { id }) => claim(player, id),
  },
})
