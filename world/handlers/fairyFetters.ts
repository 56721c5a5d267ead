import { cfg } from '../config'
import type { Player } from '../Player'

/** Fetters of fairies whom the player has all: as high as the lowest star. */
export function fairyFetters({
  facts,
}: Pick<Player, 'facts'>): { key: number; value: number; of: readonly number[] }[] {
  const own = facts.companions[122]
  return cfg
    .get('Fairy')
    .get('Fetter')
    .values.flatMap(({ id, fetter_id = [] }) => {
      const stars = fetter_id.map((one) => own[one]?.star ?? -1)
      return fetter_id.length === 0 || stars.includes(-1) ? [] : [{ key: id, value: Math.min(...stars), of: fetter_id }]
    })
}

/** Those in which a fairy has a part. */
export const fettersWith = (player: Player, code: number): { key: number; value: number }[] =>
  fairyFetters(player)
    .filter(({ of }) => of.includes(code))
    .map(({ key, value }) => ({ key, value }))
