import { Ask } from '../../proto'
import { cfg } from '../config'
import { Tip } from '../Player'
import { part } from '../part'
import { companionOf, tellCompanion } from './companions'

const MATRIX = 123
const CHIP = 10_000_000

/** How matrices grow: by stars alone. */
export const matrices = part({
  name: 'matrices',
  requests: {
    [Ask.starMatrix](player, { code }) {
      const matrix = companionOf(player, MATRIX, code)
      const { quality } = cfg.get('Matrix').get('Matrix').get(code) ?? {}
      const next = cfg.get('Matrix').get('Star').get(matrix.star, 1) ?? player.refuse(Tip.unknownRequest)
      player.pay([[code + CHIP, next[`fragment_cost${quality ?? 0}`] ?? player.refuse(Tip.unknownRequest)]])
      matrix.star = next.id
      tellCompanion(player, MATRIX, matrix)
    },
  },
})
