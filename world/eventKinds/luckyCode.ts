/*
 * Ties each charge of the packs in all rounds to a delivery by giveCode, which gets the round and
 * the charge of that pack.
 */
import type { EventRules } from '../events'
import { CODE_PLAN, giveCode, refreshCodes } from '../luckyCodes'
import { packsOf, ROUNDS } from '../tables/events/luck/luckyCode'

/** Packs that give a lucky code. */
export const luckyCode: EventRules = {
  kind: 15,
  plans: [CODE_PLAN],
  catchUp: refreshCodes,
  sells: (player) =>
    Object.fromEntries(
      ROUNDS.flatMap((round) =>
        packsOf(round).map((charge) => [charge, { deliver: () => giveCode(player, round, charge) }]),
      ),
    ),
}
