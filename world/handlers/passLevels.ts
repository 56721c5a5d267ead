// Passes with two tracks of awards; one needs a purchase.
import { type Player, type Reward, Tip } from '../Player'
import { together } from '../rewards'

interface PassLevel {
  readonly id: number
  readonly exp: number
  readonly free_award?: readonly Reward[]
  readonly pay_award?: readonly Reward[]
}

export interface TwoTracks {
  readonly module: number
  /** keys of the purchase and of the highest claimed level on each track */
  readonly keys: { readonly bought: number; readonly free: number; readonly pay: number }
  readonly levels: readonly PassLevel[]
  /** the points that count for the levels */
  readonly score: number
}

/** Claims all reached levels on both tracks and gives their awards; refuses if there are none. */
export function claimLevels(player: Player, { module, keys, levels, score }: TwoTracks): readonly Reward[] {
  const reached = levels.filter(({ exp }) => exp <= score)
  const due = (claimed: number) => reached.filter(({ id }) => id > player.get(module, claimed))
  const isBought = player.get(module, keys.bought) > 0
  const things = [
    ...due(keys.free).flatMap(({ free_award = [] }) => free_award),
    ...(isBought ? due(keys.pay).flatMap(({ pay_award = [] }) => pay_award) : []),
  ]
  if (things.length === 0) {
    player.refuse(Tip.unknownRequest)
  }
  const last = reached.at(-1)?.id ?? 0
  player.set(module, { [keys.free]: last, ...(isBought && { [keys.pay]: last }) })
  return together(things)
}
