// The first charge in the game tables, and the state of its icon. The progress is in two models.
import type { ItemPair } from '../../app/cfg/rows'
import { zq } from '../../app/zq'
import { firstDayKey, purchasesKey } from './rules'

export interface FirstDay {
  readonly id: number
  readonly award: readonly ItemPair[]
}
export interface ValuePack {
  /** charge */
  readonly id: number
  readonly order?: number
  readonly tag?: number
}
export interface FirstShow {
  readonly showBtn: boolean
  readonly tipImg: string | null
  readonly eff: number
}

const Effect = { first: 51000340, later: 51000341 } as const

const tables = () => zq.cfg.get('FirstRecharge')

export const firstCharge = (): number => tables()?.get('Config')?.first_charge ?? 0
export const firstDays = (): readonly FirstDay[] => tables()?.get('FirstRecharge')?.values ?? []
/** Packs that follow the first charge. */
export const valuePacks = (): readonly ValuePack[] => tables()?.get('Overflow')?.values ?? []
/** Gives the key that marks the award of a day as claimed. */
export const firstAwardKey = (day: number): number => firstDayKey(firstCharge(), day)

interface Counts {
  get(key: number): number | undefined
}

/** Whether the player has bought the first charge or one of the smallest packs of jade. Eggs hatch better from then on. */
export const hasBoughtFirst = (counts: Counts): boolean =>
  counts.get(firstCharge()) === 1 || firstDays().some(({ id }) => !!counts.get(purchasesKey(id)))

interface Known extends Counts {
  getFirstChargeIsAll(): boolean
  isBuyChaoZhiAll(): boolean
}

export function firstShow(model: Known): FirstShow {
  const showBtn = valuePacks().length > 0 && !(model.isBuyChaoZhiAll() && model.getFirstChargeIsAll())
  const eff = model.get(firstCharge()) ? Effect.later : Effect.first
  return { showBtn, tipImg: showBtn ? 'common1#img_sqtds' : null, eff }
}
