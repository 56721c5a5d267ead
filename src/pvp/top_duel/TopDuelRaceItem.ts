import { register } from '../../engine'
import { BracketItem } from '../BracketItem'
import { TopDuelModel } from './TopDuelModel'
import { TopDuelUtils } from './TopDuelUtils'

/** A place in a group, or among the last four. */
export class TopDuelRaceItem extends BracketItem {
  protected plateOf(group: number): string {
    return `topDuel2#img_mingci_${group}`
  }

  protected watch(report: string): void {
    TopDuelUtils.onPlay(report)
  }

  protected reportOf(roleId: number, group: number): string | undefined {
    return TopDuelModel.ins.getReportByRoleIdGroup(roleId, group)
  }

  protected serverText(server: number): string {
    return this.localized('topDuel.qufu', [server])
  }

  /** Reports arrive with the fights, but the next round only after them. */
  protected isDecided(): boolean {
    return TopDuelModel.ins.getRace(this.group / 2) !== null
  }

  protected override redraw(): void {
    super.redraw()
    this.setShown('imgPlate', !!this.racer)
    this.updateLabel('labGroup', this.racer ? '' : this.group)
  }
}

register('TopDuelRaceItem', TopDuelRaceItem)
