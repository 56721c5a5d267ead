/*
 * Opens eggs for random contents and adds points to a score, which unlocks a series of awards in
 * fixed order. `incubate` raises the score, and `takeIncubated` compares it with the next award
 * without spending it.
 */
import { Ask } from '../../proto'
import { IncubateVal } from '../../src/life/incubate/IncubateVal'
import { cfg } from '../config'
import { achieve } from '../measures'
import { ModuleId } from '../modules'
import { vipOf } from '../openings'
import { type Player, Tip, wholeCount } from '../Player'
import { part } from '../part'
import { together } from '../rewards'
import { contents } from '../tables/life/eggs'
import { byTime } from './items'

const MODULE = ModuleId.IncubateModel
const AWARD = 11
const { Keys } = IncubateVal

/** The highest number of eggs in one request. */
function mostAtOnce(player: Player): number {
  const { unpack, skip_hatch } = cfg.get('HatchEgg').get('Config')
  // From the VIP level in `skip_hatch[0]` on, the second number applies if it is higher than the
  // usual limit.
  return vipOf(player) >= skip_hatch[0] ? Math.max(unpack[1], skip_hatch[1]) : unpack[1]
}

/** Blood eggs of five kinds, with awards for the score. */
export const incubation = part({
  name: 'incubation',
  requests: {
    [Ask.incubate](player, { type, cnt }) {
      const { expend, hatch_points } = cfg.get('HatchEgg').get('Config')
      const [egg = 0] = expend[type] ?? player.refuse(Tip.unknownRequest)
      const count = wholeCount(player, cnt)
      const inside = (contents[type] ?? []).map((one) => byTime(player, one))
      if (count > mostAtOnce(player)) {
        player.refuse(Tip.unknownRequest)
      }
      player.pay([[egg, count]])
      achieve(player, 'eggs', count)
      // Each egg adds the points of its type: 3 eggs at 10 points add 30. A type without points
      // adds 0.
      player.set(MODULE, { [Keys.sorce]: player.get(MODULE, Keys.sorce) + (hatch_points[type] ?? 0) * count })
      // Draws once per egg, with repeats possible. An empty list yields undefined, which is
      // filtered out below.
      const found = Array.from({ length: count }, () => inside[Math.floor(player.world.random() * inside.length)])
      player.award(AWARD, together(found.filter((one) => one !== undefined)), { params: [String(type)] })
    },
    [Ask.takeIncubated](player) {
      // The stored value is the number of the last award taken, so awards can't be skipped.
      const round = player.get(MODULE, Keys.round) + 1
      const { points, reward } = cfg.get('HatchEgg').get('Points').get(round) ?? player.refuse(Tip.unknownRequest)
      if (player.get(MODULE, Keys.sorce) < points) {
        player.refuse(Tip.unknownRequest)
      }
      player.set(MODULE, { [Keys.round]: round })
      player.award(0, [[reward, 1]])
    },
  },
})
