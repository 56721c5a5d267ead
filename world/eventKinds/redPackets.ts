/*
 * Gives out red packets in two ways: during set hours of the day, and in a rain that must be
 * active. Both events go through the same opening step, which checks a daily limit, counts the
 * packet, then draws and awards a prize. They differ in the counter they hand to it and in the
 * check made before it. The daily step puts that counter back to 0.
 */
import type { PacketConfig } from '../../src/events/themed/redPackets/RedPacketModel'
import { RedPackRainVal } from '../../src/events/themed/redPackets/RedPackRainModel'
import { GRACE, RedPaperVal } from '../../src/events/themed/redPackets/RedPaperModel'
import { midnightOf } from '../days'
import { drawOne, rewardOf } from '../draws'
import { awardOf, type EventRules, eventTable } from '../events'
import { type Player, Tip } from '../Player'
import { DAY_PACKETS, NIGHT_PACKETS, PacketTip, RAIN } from '../tables/events/redPackets'
import type { World } from '../World'

const Paper = RedPaperVal.Keys
const Rain = RedPackRainVal.Keys
const [OPEN, END] = [1, 2]

const configOf = (id: number): PacketConfig => eventTable(id, 'Config')

/** Whether packets fall now, or have fallen within the last `grace` seconds. */
export function isPacketHour(world: World, id: number, grace = 0): boolean {
  const time = world.now() - midnightOf(world.today())
  const [from, to] = configOf(id).open_time
  // The start is included and the end is not; `grace` moves only the end. With hours from 100 to
  // 200 and a grace of 10, second 209 passes and 210 doesn't.
  return from <= time && time < to + grace
}

export const hasPackets = (player: Player, id: number, count: number): boolean =>
  player.get(id, count) < configOf(id).smoke

/** Opens a packet. `count`: the key that counts the packets of the day. */
function openPacket(player: Player, id: number, count: number): void {
  if (!hasPackets(player, id, count)) {
    player.refuse(PacketTip.spent)
  }
  // Counted before the award, from the value just checked: with a limit of 3, the counts 0, 1 and
  // 2 pass.
  player.set(id, { [count]: player.get(id, count) + 1 })
  awardOf(player, id, [rewardOf(drawOne(player.world, eventTable(id, 'Packet').values))])
}

export const redPackets: EventRules = {
  kind: 9,
  plans: [
    { id: DAY_PACKETS, days: 7, since: 1 },
    { id: NIGHT_PACKETS, days: 7, since: 3 },
  ],
  day(player, id) {
    // the client remembers by this time that it has shown the event, so each event needs another time
    const reset = midnightOf(player.world.today()) + (id % 100)
    player.set(id, { [Paper.reset_time]: reset, [Paper.use_count]: 0 })
  },
  act(player, id) {
    if (!isPacketHour(player.world, id, GRACE)) {
      player.refuse(Tip.notOpen)
    }
    openPacket(player, id, Paper.use_count)
  },
}

export const redPacketRain: EventRules = {
  kind: 25,
  plans: [{ id: RAIN, days: 7, since: 1 }],
  day(player, id) {
    player.set(id, { [Rain.clickNum]: 0, [Rain.active]: 0 })
  },
  act(player, id, { action }) {
    if (action === END) {
      player.set(id, { [Rain.active]: 0 })
    } else if (action !== OPEN) {
      player.refuse(Tip.unknownRequest)
    } else if (player.get(id, Rain.active) === 0) {
      player.refuse(PacketTip.over)
    } else {
      openPacket(player, id, Rain.clickNum)
      // `day` leaves this total alone, so it goes on growing while `clickNum` starts again.
      player.set(id, { [Rain.clickTotalNum]: player.get(id, Rain.clickTotalNum) + 1 })
    }
  },
}
