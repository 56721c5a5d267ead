import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { CardRow } from '../../welfare/tables'
import { WelfareVal } from '../../welfare/WelfareVal'

const { zhoucard, yuecard } = WelfareVal.ActId

export interface IncomeBonus {
  /** the bonus's row in the panel */
  readonly row: number
  /** added to the idle income */
  readonly percent: number
  readonly isActive: boolean
}

const percentOf = (card: CardRow | null | undefined): number => card?.earnings?.[0]?.[1] ?? 0

/** The bonuses that cards and the VIP level add to the idle income, or would add. */
export function incomeBonuses(): IncomeBonus[] {
  const welfare = models.WelfareModel
  const { lifeCardCode } = welfare
  const { vip } = models.RoleModel
  const isHeld = (card: number) => !!welfare.getPrivilegeData(card)
  const share = zq.cfg.get('Vip').get('Vip').get(Math.max(1, vip))?.explore ?? 0
  return [
    { row: 0, percent: percentOf(welfare.getPrivilegeLifeLongCfg(lifeCardCode)), isActive: isHeld(lifeCardCode) },
    { row: 1, percent: percentOf(welfare.getPrivilegeCfg(zhoucard)), isActive: isHeld(zhoucard) },
    // not 100 * share: 100 * 0.29 is a little less than 29
    { row: 2, percent: Math.round(1000 * share) / 10, isActive: vip > 0 },
    { row: 4, percent: percentOf(welfare.getPrivilegeCfg(yuecard)), isActive: isHeld(yuecard) },
  ]
}

export function totalBonus(bonuses: readonly IncomeBonus[]): number {
  return Math.floor(bonuses.reduce((sum, { percent, isActive }) => sum + (isActive ? percent : 0), 0))
}

/** In the letters of the digit font: j25b is "+25%". */
export const bonusDigits = (percent: number): string => (percent === 0 ? '' : `${percent > 0 ? 'j' : 's'}${percent}b`)
