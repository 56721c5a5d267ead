// Passes whose levels have free awards, and more awards for players who have bought the pass.
import { type Player, type Reward, Tip } from '../Player'
import { together } from '../rewards'

interface PassLevel {
  readonly id: number
  readonly free_award?: readonly Reward[]
  readonly pay_award?: readonly Reward[]
}

export interface Pass<Level> {
  readonly module: number
  readonly isBought: boolean
  /** the levels that the player has reached, lowest first */
  readonly reached: readonly Level[]
  isClaimed(level: Level, isPaid: boolean): boolean
  /** Returns what the module keeps of a claim: its key and its value. */
  noteOf(level: Level, isPaid: boolean): readonly [key: number, value: number]
  /** the refusal if no award is left; otherwise the usual one */
  readonly refusal?: number
}

/**
 * Claims the awards of all levels that the player has reached, and the paid ones only with the pass. The caller gives the
 * returned things to the player.
 */
export function claimReached<Level extends PassLevel>(player: Player, pass: Pass<Level>): readonly Reward[] {
  const { module, isBought, reached, refusal = Tip.unknownRequest } = pass
  const due = (isBought ? [false, true] : [false]).flatMap((isPaid) =>
    reached.filter((level) => !pass.isClaimed(level, isPaid)).map((level) => ({ level, isPaid })),
  )
  const things = due.flatMap(({ level, isPaid }) => (isPaid ? level.pay_award : level.free_award) ?? [])
  if (things.length === 0) {
    player.refuse(refusal)
  }
  player.set(module, Object.fromEntries(due.map(({ level, isPaid }) => pass.noteOf(level, isPaid))))
  return together(things)
}

export interface RisingPass<Level> {
  readonly module: number
  /** keys of the purchase and of the highest claimed level on each track */
  readonly keys: { readonly bought: number; readonly free: number; readonly pay: number }
  readonly levels: readonly Level[]
  /** the points that count for the levels */
  readonly score: number
}

/** The same for a pass that keeps only the highest claimed level of each track. */
export function claimLevels<Level extends PassLevel & { readonly exp: number }>(
  player: Player,
  { module, keys, levels, score }: RisingPass<Level>,
): readonly Reward[] {
  const keyOf = (isPaid: boolean) => (isPaid ? keys.pay : keys.free)
  return claimReached(player, {
    module,
    isBought: player.get(module, keys.bought) > 0,
    reached: levels.filter(({ exp }) => exp <= score),
    isClaimed: ({ id }, isPaid) => id <= player.get(module, keyOf(isPaid)),
    noteOf: ({ id }, isPaid) => [keyOf(isPaid), id],
  })
}
