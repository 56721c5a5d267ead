import { nextTime } from '../days'
import { Tip } from '../Player'
import { part } from '../part'

/** Commands of the developers' window: requests and free texts. */
export const gm = part({
  name: 'gm',
  commands: {
    10401(player, { items }) {
      player.award(
        0,
        items.map(({ key, value }) => [key, value] as const),
      )
    },
    10405(player, { command }) {
      const [word = '', ...words] = command.trim().split(/\s+/)
      const text = player.world.parts.map((one) => one.texts?.[word]).find(Boolean)
      if (text) {
        text(player, words)
      } else {
        player.refuse(Tip.unknownRequest)
      }
    },
  },
  texts: {
    /** "clock 19:30": the world's time goes on to that hour */
    clock(player, [time = '']) {
      const [, hours, minutes] = /^([01]?\d|2[0-3]):([0-5]\d)$/.exec(time) ?? player.refuse(Tip.unknownRequest)
      const { world } = player
      const now = world.now()
      world.clock.moveOn(nextTime(now, Number(hours), Number(minutes)) - now)
      player.push(30002, { server_time: world.now() })
    },
    /** "setmodule 1 data 1 30": value 30 under key 1 of module 1 */
    setmodule(player, [type, , key, value]) {
      player.set(Number(type), { [Number(key)]: Number(value) })
    },
  },
})
