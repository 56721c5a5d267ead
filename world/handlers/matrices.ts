/*
 * Raises a matrix by one star for its own chips: the request finds the matrix and the next star's
 * row, pays, and only then changes the star and tells the client.
 */
import { Ask } from '../../proto'
import { SystemType } from '../../src/app/items/GameEnum'
import { CHIP } from '../../src/app/items/things'
import { cfg } from '../config'
import { Tip } from '../Player'
import { part } from '../part'
import { companionOf, tellCompanion } from './companions'

/** The growth of matrices, which have only stars. */
export const matrices = part({
  name: 'matrices',
  requests: {
    [Ask.starMatrix](player, { code }) {
      const matrix = companionOf(player, SystemType.Matrix, code)
      const { quality } = cfg.get('Matrix').get('Matrix').get(code) ?? {}
      const next = cfg.get('Matrix').get('Star').get(matrix.star, 1) ?? player.refuse(Tip.unknownRequest)
      // The matrix's quality picks the price column, so quality 2 reads fragment_cost2; without a
      // price the request is refused.
      player.pay([[code + CHIP, next[`fragment_cost${quality ?? 0}`] ?? player.refuse(Tip.unknownRequest)]])
      matrix.star = next.id
      tellCompanion(player, SystemType.Matrix, matrix)
    },
  },
})
