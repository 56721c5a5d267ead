/*
 * Shows the awards of the realms as a list below a picture of the hero's present realm. initView()
 * turns the rows from realms() into cells and lets placeToShow() choose the one to select and
 * scroll to. Each cell works out its state from RoleModel and RoleRealmModel when its data
 * arrives, and a tap on it either claims the award or shows what it is.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { zq } from '../../../app/zq'
import { Layout, ProgressBar, register } from '../../../engine'
import { BaseItem, BaseWinComp, XListItem } from '../../../ui'
import { standHero } from '../../hero/figure'
import { RoleModel } from '../../RoleModel'
import type { RewardsRow } from '../../tables'
import { drawRealmArt } from '../art'
import { RoleRealmModel } from '../RoleRealmModel'
import { realms } from '../steps'

export interface RealmAward extends RewardsRow {
  /** the last one */
  readonly end: boolean
}

/** Where an award waits; otherwise the realm that was reached last. -1 before the first one. */
export function placeToShow(rows: readonly RewardsRow[], model = RoleRealmModel.ins): number {
  // Rows without rewards have nothing to claim and are passed over. With awards 1 to 3 reached and
  // 1 taken the answer is 2; with all three taken it is 3.
  const reached = rows.filter((row) => row.id > 0 && !!row.rewards && model.isReached(row))
  const waiting = reached.find((row) => !model.isTaken(row))
  return (waiting ?? reached[reached.length - 1])?.id ?? -1
}

/** The awards of each realm. */
export class RoleRealmAwardWin extends BaseWinComp {
  override initEvents(): void {}

  override initView(): void {
    const { vo } = RoleModel.ins
    drawRealmArt(this, vo)
    this.updateLabel('labRealm', vo.getRefiningName())
    standHero(this.get('nodeModel'), vo)
    const rows = realms()
    const list = this.updateXList(
      'listAward',
      rows.map((row, at): RealmAward => ({ ...row, end: at === rows.length - 1 })),
    )
    const place = placeToShow(rows)
    // The row's id serves as its place in the list, so the two have to agree. The list scrolls to
    // the cell before the chosen one; at -1 it is left as it is.
    if (place >= 0) {
      list.selectedId = place
      list.scrollTo(Math.max(place - 1, 0))
    }
  }
}

/** the hero's own group reaches over this many stages */
const STAGES = 3
const Length = { last: 60, other: 150 } as const
const Colour = { reached: '#fff6c4', ahead: '#9fb4b0' } as const

/** A realm on the way, with its award. */
export class RolePrevItem extends XListItem<RealmAward> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', this.onClaim)
  }

  override dataChanged(): void {
    const { data: row } = this
    const { realm_id, name, end, rewards } = row
    const stage = RoleModel.ins.vo.refining_break_level
    const isReached = stage >= realm_id
    const label = this.updateLabel('labName', name)
    if (label) {
      label.colour = isReached ? Colour.reached : Colour.ahead
    }
    this.updateImg('imgPoint', `role5#icon_pot_${isReached ? 1 : 3}`, false)
    this.get('barRoad', Layout, { width: end ? Length.last : Length.other })
    // At stage 5, a realm that begins at 1 has a full road, one that begins at 5 has 0.9 and one
    // that begins at 9 has none.
    this.get('barRoad', ProgressBar, { progress: stage > realm_id ? 1 : isReached ? 0.9 : 0 })
    // With realm_id 4 the frame is shown for the stages 4 to 7.
    this.setShown('imgSelect', isReached && stage <= realm_id + STAGES)
    this.get('BaseItem', BaseItem, { data: rewards ? GameUtils.createProps(rewards)[0] : null })
    this.setShown('BaseItem', !!rewards)
    this.drawClaim()
  }

  private drawClaim(): void {
    const { data: row } = this
    if (!row) {
      return
    }
    const { ins } = RoleRealmModel
    const canTake = ins.canTake(row)
    const isReached = ins.isReached(row)
    this.setShown('btnGet', !!row.rewards)
    this.showRed(canTake, [-6, -6], 'btnGet')
    // This mark and the lock lie inside btnGet in the prefab, so a row without rewards shows
    // neither.
    this.setShown('imgState', isReached && !canTake)
    // in the corner, so that the awards ahead can be seen
    this.setShown('imgLock', !isReached)
  }

  private onClaim(): void {
    const { data: row } = this
    // One button has two uses: what cannot be taken now, because it lies ahead or is taken
    // already, opens the tips of its first prop instead.
    if (RoleRealmModel.ins.canTake(row)) {
      zq.proxy.role.reqLeadRefiningAward(row.id)
    } else {
      zq.display.openTips(GameUtils.createProps(row.rewards)[0])
    }
  }
}

register('RolePrevItem', RolePrevItem)
