import { SystemType } from '../../src/app/items/GameEnum'
import { cfg } from '../config'
import type { Player } from '../Player'

/** Fetters of which the player owns all fairies. A fetter's level is the lowest star of its fairies. */
export function fairyFetters({
  facts,
}: Pick<Player, 'facts'>): { key: number; value: number; of: readonly number[] }[] {
  const own = facts.companions[SystemType.Fairy]
  return cfg
    .get('Fairy')
    .get('Fetter')
    .values.flatMap(({ id, fetter_id = [] }) => {
      const stars = fetter_id.map((one) => own[one]?.star ?? -1)
      return fetter_id.length === 0 || stars.includes(-1) ? [] : [{ key: id, value: Math.min(...stars), of: fetter_id }]
    })
}

/** The player's fetters to which a fairy belongs. */
export const fettersWith = (player: Player, code: number): { key: number; value: number }[] =>
  fairyFetters(player)
    .filter(({ of }) => of.includes(code))
    .map(({ key, value }) => ({ key, value }))
