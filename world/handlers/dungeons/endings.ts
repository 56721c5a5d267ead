import type { Message } from '../../../proto'
import type { FightOrder } from '../../battles'
import { type Player, Tip } from '../../Player'
import { type Settled, settleFight } from '../battle'

type Ending = Message<'Verify_Data'>
const WON = 1

/** Whether the client has seen the battle end so, too. */
export const agrees = ({ result, endSeed }: Pick<Settled, 'result' | 'endSeed'>, told: Ending): boolean =>
  result === told.result && endSeed === told.last_seed

/**
 * Ends a battle that the client has fought by itself: it is fought again, and a victory counts when both sides have
 * come to the same end.
 */
export function endFight(
  player: Player,
  order: Omit<FightOrder, 'seed'>,
  told: Ending | undefined,
): { readonly fight: Settled; readonly isWon: boolean } {
  const ending = told ?? player.refuse(Tip.unknownRequest)
  const fight = settleFight(player, { ...order, seed: ending.begin_seed }) ?? player.refuse(Tip.unknownRequest)
  const isWon = fight.result === WON && agrees(fight, ending)
  if (!isWon && ending.result === WON) {
    console.warn(`fight ${order.fightId} could not be confirmed:`, JSON.stringify(ending))
  }
  return { fight, isWon }
}
