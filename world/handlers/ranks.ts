/*
 * Supplies the values for the rankings by stage, power and tempered equipment, and answers four
 * kinds of ranking requests with the same function. For equipment, the value and the extra details
 * both come from `bestTempered`, so they describe the same partner.
 */
import { Ask } from '../../proto'
import { Quality } from '../../src/app/items/GameEnum'
import { RankEnum } from '../../src/ranks/RankEnum'
import { HUNDREDTHS, PARTNER } from '../../src/ranks/rules'
import { stageOf } from '../openings'
import type { Player } from '../Player'
import { part } from '../part'
import { tellRanking } from '../ranks'

const { Type } = RankEnum

/**
 * The partner with the best tempered equipment: the sum of its lines in percent, and the number of lines of the best quality.
 */
function bestTempered({ state: { partners = {} } }: Player) {
  const all = Object.entries(partners).map(([code, { sub_equipments = [] }]) => {
    const lines = sub_equipments.flatMap(({ attribute_list = [] }) => attribute_list)
    // Line values are fractions: 0.12 and 0.05 add up to 17 percent.
    return {
      code: Number(code),
      percent: lines.reduce((sum, { value }) => sum + 100 * Number(value), 0),
      red: lines.filter(({ quality = 0 }) => quality >= Quality.Red).length,
    }
  })
  // A player without partners gets zeros, and on a tie the partner that was listed first stays in
  // front.
  return all.sort((a, b) => b.percent - a.percent)[0] ?? { code: 0, percent: 0, red: 0 }
}

const ask = (player: Player, { type }: { type: number }): void => tellRanking(player, type)

/** General rankings; other features add their own. */
export const ranks = part({
  name: 'ranks',
  ranks: {
    [Type.Explore]: { value: stageOf },
    [Type.Combat]: { value: ({ state }) => Number(state.power ?? 0) },
    [Type.Cuilian]: {
      // Scaled before rounding, so that the fraction of a percent still counts in the order.
      value: (role) => Math.round(bestTempered(role).percent * HUNDREDTHS),
      more(role) {
        const { code, red } = bestTempered(role)
        return { second_value: red, params: [{ key: PARTNER, value: code }] }
      },
    },
  },
  requests: {
    [Ask.ranking]: ask,
    [Ask.guildRanking]: ask,
    [Ask.eventRanking]: ask,
    [Ask.ownRank]: ask,
  },
})
