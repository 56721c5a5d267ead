import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { ClimbModel } from '../climb/ClimbModel'
import { tower } from '../climb/climbs'
import { SOONER } from '../climb/stamina'
import { TrialTowerVal } from './TrialTowerVal'

const { Keys } = TrialTowerVal

/** The trial tower. Many features open with its floors. */
export class TrialTowerModel extends ClimbModel {
  declare static readonly ins: TrialTowerModel

  protected readonly climb = tower

  protected override get sooner(): number {
    return models.RoleModel.vo.getPrivilege(SOONER)
  }

  override onSetMetaData(key: number, previous?: number | string): void {
    super.onSetMetaData(key, previous)
    if (key === Keys.level && this.get(key) !== previous) {
      zq.gms.dispatchEvent('ExploreActChange')
    }
  }

  /** Stamina is of no use at the top: there must also be a next floor. */
  protected override isRested(): boolean {
    return this.climb.floors().has(this.getLevel(), 1) && super.isRested()
  }
}
