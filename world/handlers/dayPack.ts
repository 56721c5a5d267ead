import type { DayPushRow } from '../../src/commerce/daily/tables'
import { cfg } from '../config'
import { deedsNow, measured } from '../measures'
import { type Player, Tip } from '../Player'
import { part } from '../part'
import { together } from '../rewards'
import { DAY_PACK_TASKS } from '../tables/commerce/vipShop'
import { Period } from './counts'

declare module '../Player' {
  interface State {
    /** what had been done when the day began */
    dayPackSince?: { [measure: string]: number }
  }
}

const PACK = 110
const BOUGHT = 1
const CLAIMED = 100
const PROGRESS = 1000

const rows = () => cfg.get('DayPush').get('DayPush').values
const needs = ({ task }: DayPushRow): number => task?.[1] ?? 0
const doneOf = (player: Player, { task }: DayPushRow): number => (task ? player.get(PACK, PROGRESS + task[0]) : 0)

function isWaiting(player: Player, row: DayPushRow): boolean {
  return player.get(PACK, CLAIMED + row.id) === 0 && doneOf(player, row) >= needs(row)
}

function follow(player: Player): void {
  const changed = DAY_PACK_TASKS.flatMap(({ id, measure, count }) => {
    const value = Math.min(count, measured(player, measure, player.state.dayPackSince))
    return value === player.get(PACK, PROGRESS + id) ? [] : [[PROGRESS + id, value] as const]
  })
  if (changed.length > 0) {
    player.set(PACK, Object.fromEntries(changed))
  }
}

/** A pack of the day whose things are handed out for what the player does. */
export const dayPack = part({
  name: 'dayPack',
  day(player) {
    const keys = rows().map(({ id }) => CLAIMED + id)
    player.state.dayPackSince = deedsNow(player)
    player.set(PACK, Object.fromEntries([BOUGHT, ...keys].map((key) => [key, 0])))
    follow(player)
  },
  did: follow,
  sells(_, { id }) {
    const isIt = id === cfg.get('DayPush').get('Config').recharge_id
    return isIt ? { counts: [[PACK, BOUGHT]], period: Period.day } : undefined
  },
  requests: {
    /** 0: all that are due */
    14202(player, { id }) {
      const due = rows().filter((row) => (id === 0 || row.id === id) && isWaiting(player, row))
      if (due.length === 0 || player.get(PACK, BOUGHT) === 0) {
        player.refuse(Tip.unknownRequest)
      }
      player.set(PACK, Object.fromEntries(due.map((row) => [CLAIMED + row.id, 1])))
      player.award(0, together(due.flatMap(({ award }) => award)))
    },
  },
})
