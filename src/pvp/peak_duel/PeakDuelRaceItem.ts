/*
 * Fills in what the general bracket item leaves open for this contest: the plate image, the
 * server's text, and the fight report, which comes from PeakDuelModel and is replayed with a
 * return to 'PeakDuelPage'.
 */
import { register } from '../../engine'
import { BracketItem } from '../BracketItem'
import { watchFrom } from '../replays'
import { PeakDuelModel } from './PeakDuelModel'

/** A place in the bracket of 64. */
export class PeakDuelRaceItem extends BracketItem {
  protected plateOf(group: number): string {
    return `peakDuel1#img_mingci_${group}`
  }

  protected watch(report: string): void {
    watchFrom('PeakDuelPage', report)
  }

  protected reportOf(roleId: number, group: number): string | undefined {
    return PeakDuelModel.ins.getReportByRoleIdGroup(roleId, group)
  }

  protected serverText(server: number): string {
    return `${this.localized('peakDuel.qufu')}${server}`
  }

  /** The server sends rounds only after their fights. */
  protected isDecided(): boolean {
    return true
  }
}

register('PeakDuelRaceItem', PeakDuelRaceItem)
