import type { EquipSoulRow } from '../../../app/cfg/rows'
import { zq } from '../../../app/zq'
import type { SoulVO } from '../../SoulVO'
import '../tables'

export const Tab = { wash: 0, forge: 1, flame: 2 } as const

export interface ForgePageData {
  readonly vo?: SoulVO | null
  readonly other?: { readonly tabIdx?: number }
}

/** The player's choice on the tabs of the page. */
export interface Choice {
  tabIdx: number
  wash: SoulVO | null
  flame: SoulVO | null
  /** main soul of the forge, followed by the souls that are used up */
  materials: SoulVO[]
  /** soul that stays selected when the tab changes */
  remembered: SoulVO | null
}

const equip = () => zq.cfg.get('Equip')
export const soulConfig = () => equip().get('Config')

/** Gives the result of forging the soul. */
export function resultOf(soul: SoulVO | null | undefined): EquipSoulRow | null {
  const compose = soul?.cfg?.compose ?? 0
  return (
    equip()
      .get('EquipSoul')
      .get(compose - (compose % 100))
      ?.get(compose % 100) ?? null
  )
}

/** Gives the soul, or null if it was used up or its slot is empty. */
export const still = (soul: SoulVO | null): SoulVO | null => (soul?.getValid() && soul.isReal ? soul : null)

export function firstChoice({ vo = null, other }: ForgePageData): Choice {
  const canForge = resultOf(vo) !== null
  const tabIdx = other?.tabIdx ?? (canForge ? Tab.forge : Tab.wash)
  const quality = vo?.quality ?? 0
  return {
    tabIdx,
    wash: tabIdx === Tab.wash && quality >= soulConfig().soul_wash_min ? vo : null,
    flame: tabIdx === Tab.flame && quality >= soulConfig().flame_limit ? vo : null,
    materials: tabIdx === Tab.forge && canForge && vo ? [vo] : [],
    remembered: vo,
  }
}
