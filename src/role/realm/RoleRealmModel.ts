/*
 * Tells which realm awards can be taken and sets two red marks, one for the awards and one for the
 * hero's next step or break. Taken awards are this model's own values, while the hero's progress
 * is read from RoleModel.
 */
import { BaseModel } from '../../app/BaseModel'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { RoleVal } from '../RoleVal'
import type { RewardsRow } from '../tables'

const { Red } = RoleVal
const TAKEN = 1

/** Values by group of realms: 1 when its award was taken. */
export class RoleRealmModel extends BaseModel {
  declare static readonly ins: RoleRealmModel

  /** attributes that the realm gives -> their words */
  readonly attTitle = {
    1001: 'role.quanduishengming',
    1002: 'role.quanduigongji',
    2001: 'role.zhujiaoshengming',
    2002: 'role.zhujiaogongji',
  } as const

  isTaken({ id }: Pick<RewardsRow, 'id'>): boolean {
    return this.get(id) === TAKEN
  }

  /**
   * The realm's own id is enough: break level 12 reaches rows with realm_id 12 and below.
   */
  isReached({ realm_id }: Pick<RewardsRow, 'realm_id'>): boolean {
    return models.RoleModel.vo.refining_break_level >= realm_id
  }

  canTake(row: Pick<RewardsRow, 'id' | 'realm_id' | 'rewards'>): boolean {
    return !!row.rewards && this.isReached(row) && !this.isTaken(row)
  }

  protected override checkRed(): void {
    this.checkRedRealmAward()
    this.checkRedRealmUpdate()
  }

  checkRedRealmAward(): void {
    const rows = zq.cfg.get('Role').get('Rewards')?.values ?? []
    // One award that can be taken lights the mark, however many there are; with no rows it is set
    // to 0.
    zq.rd.setRdTimes(Red.realm_award, Number(rows.some((row) => this.canTake(row))))
  }

  /** The next step or break can be paid. */
  private checkRedRealmUpdate(): void {
    const { upLevel, isBreak, cost } = models.RoleModel.onGetRoleRefinCanUpLv()
    // Being able to pay is not enough: with neither a step nor a break ahead the mark goes out.
    const isAhead = upLevel > 0 || isBreak > 0
    zq.rd.setRdTimes(Red.realm_update, Number(isAhead && GameUtils.isEnoughItem(cost, false)))
  }
}
