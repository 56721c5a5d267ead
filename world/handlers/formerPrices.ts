// Prices rose once. Who had taken steps before keeps them, and a reset gives back what he has paid for them.
import type { ItemPair } from '../../src/app/cfg/rows'
import { neverPaid } from '../../src/app/items/unpaid'
import { cfg } from '../config'
import { formerly } from '../formerPrices'
import type { Player } from '../Player'
import { part } from '../part'
import { together } from '../rewards'

type Items = readonly ItemPair[] | undefined

/** How much less was paid for something than it costs now. */
function missing(now: Items, paid: readonly ItemPair[]): { key: number; value: number }[] {
  // The payment is wrapped as an unpaid record, so that neverPaid can turn it into entries that
  // together merges with today's costs.
  const payment = paid.map(([key, value]) => ({ key, value }))
  return together([...(now ?? []), ...neverPaid({ unpaid: payment })]).map(([key, value]) => ({ key, value }))
}

/**
 * Writes the difference onto each partner and each of its pieces. Only the row of the reached
 * level is read, with no sum over lower levels, so a row has to cover the whole way up to it.
 */
function rememberPartners({ state }: Player): void {
  const [levels, breaks, pieces] = [
    cfg.get('Partner').get('PartnerLv'),
    cfg.get('Partner').get('PartnerBreak'),
    cfg.get('Equip').get('EquipUpgrade'),
  ]
  for (const partner of Object.values(state.partners)) {
    const { level, break_level } = partner
    const now = [
      ...(levels.get(level)?.reborn_upgrade_cost ?? []),
      ...(breaks.get(break_level)?.reborn_break_cost ?? []),
    ]
    partner.unpaid = missing(now, [...formerly.partnerLevels(level), ...formerly.partnerBreaks(break_level)])
    for (const piece of partner.sub_equipments ?? []) {
      // A piece without a level counts as level 1, both for today's cost and for the former one.
      const reached = piece.level ?? 1
      piece.unpaid = missing(pieces.get(reached)?.reborn_upgrade_cost, formerly.gearLevels(reached))
    }
  }
}

function rememberCompanions({ state }: Player): void {
  for (const power of Object.values(state.companions[121])) {
    // The quality picks the cost column: 3 reads reborn_upgrade_cost3. An unknown code gives
    // quality 0.
    const quality = cfg.get('Beauty').get('Beauty').get(power.code)?.quality ?? 0
    const now = [
      ...(cfg.get('Beauty').get('BeautyLv').get(power.level_id)?.[`reborn_upgrade_cost${quality}`] ?? []),
      ...(cfg.get('Beauty').get('LawLv').get(power.rule_level)?.[`reborn_upgrade_cost${quality}`] ?? []),
    ]
    power.unpaid = missing(now, [
      ...formerly.companionLevels(quality, power.level_id),
      ...formerly.laws(quality, power.rule_level),
    ])
  }
  for (const fairy of Object.values(state.companions[122])) {
    const quality = cfg.get('Fairy').get('Fairy').get(fairy.code)?.quality ?? 0
    const now = cfg.get('Fairy').get('Lv').get(fairy.level)?.[`reborn_upgrade_cost${quality}`]
    // Fairies share the former level prices of the companions above, but have no laws to add.
    fairy.unpaid = missing(now, formerly.companionLevels(quality, fairy.level))
  }
}

export const formerPrices = part({
  name: 'formerPrices',
  // Overwrites unpaid from the levels reached now, so it has to run before any step at today's
  // prices; a later run would count such steps at former prices.
  begin(player) {
    rememberPartners(player)
    rememberCompanions(player)
  },
})
