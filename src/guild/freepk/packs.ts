/*
 * Joins the packs of the mall with their charges and the number already bought, for the list and
 * for its hint of a free pack.
 */
import type { ChargeConfigRow } from '../../app/cfg/rows'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { isFree, isSoldOut, type Pack } from '../../commerce/PackCell'
import './tables'

/** Packs of the free fights: those that can be bought come first. */
export function packsOnSale(): Pack[] {
  const charges = zq.cfg.get('Charge').get('ChargeConfig')
  // Sorting works in place, so the rows are copied first to keep the table's own order.
  const all = [...zq.cfg.get('Melee').get('LimitedMall').values]
    .sort((a, b) => a.order - b.order)
    .flatMap(({ id, tag }): Pack[] => {
      const cfg: ChargeConfigRow | null = charges.get(id)
      // A row without a charge is left out.
      return cfg ? [{ cfg, tag, bought: models.GuildFreepk3Model.get(id) ?? 0 }] : []
    })
  return [...all.filter((pack) => !isSoldOut(pack)), ...all.filter(isSoldOut)]
}

export const hasFreePack = (): boolean => packsOnSale().some((pack) => isFree(pack.cfg) && !isSoldOut(pack))
