import { Ask, Tell } from '../../proto'
import { ExploreVal } from '../../src/home/ExploreVal'
import { nextTime } from '../days'
import { type Player, Tip } from '../Player'
import { part } from '../part'
import { EXPLORE } from './idleIncome'

/** Commands for values that have side effects: type and key -> the command to run instead. */
const PROPERLY: { readonly [value: string]: string | undefined } = {
  [`${EXPLORE} ${ExploreVal.Keys.guanka}`]: 'stage',
}

export function obey(player: Player, [word = '', ...words]: readonly string[]): void {
  const text = player.world.parts.map((one) => one.texts?.[word]).find(Boolean)
  if (text) {
    text(player, words)
  } else {
    player.refuse(Tip.unknownRequest)
  }
}

/** Sets the world's clock forward to a time; refuses an earlier time. */
function goOnTo(player: Player, time: number): void {
  const { world } = player
  const ahead = time - world.now()
  if (!(ahead >= 0)) {
    player.refuse(ahead < 0 ? Tip.notBack : Tip.unknownRequest)
  }
  world.clock.moveOn(ahead)
  player.push(Tell.heartbeat, { server_time: world.now() })
}

/** Commands of the developers' window. */
export const gm = part({
  name: 'gm',
  commands: {
    [Ask.gmThings](player, { items }) {
      player.award(
        0,
        items.map(({ key, value }) => [key, value] as const),
      )
    },
    [Ask.gmCommand](player, { command }) {
      obey(player, command.trim().split(/\s+/))
    },
  },
  texts: {
    /** "clock 19:30": sets the clock forward to that hour */
    clock(player, [time = '']) {
      const [, hours, minutes] = /^([01]?\d|2[0-3]):([0-5]\d)$/.exec(time) ?? player.refuse(Tip.unknownRequest)
      goOnTo(player, nextTime(player.world.now(), Number(hours), Number(minutes)))
    },
    /** "setwztime 2026 01 02 03 04 05": sets the clock forward to that date */
    setwztime(player, fields) {
      const [year = Number.NaN, month = 1, day, hours, minutes, seconds] = fields.map(Number)
      goOnTo(player, new Date(year, month - 1, day ?? 1, hours ?? 0, minutes ?? 0, seconds ?? 0).getTime() / 1000)
    },
    /** "setmodule 21 data 2 5": value 5 under key 2 of module 21 */
    setmodule(player, [type, , key, value]) {
      const properly = PROPERLY[`${type} ${key}`]
      if (properly) {
        obey(player, [properly, value ?? ''])
      } else if ([type, key, value].every((one) => Number.isInteger(Number(one ?? Number.NaN)))) {
        player.set(Number(type), { [Number(key)]: Number(value) })
      } else {
        player.refuse(Tip.unknownRequest)
      }
    },
    /** The tables can't change while the world runs. */
    upcfg: (player) => player.push(Tell.tip, { tip_id: Tip.newestTables, req_id: 0, params: [] }),
  },
})
