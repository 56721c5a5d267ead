import { BaseModel } from '../app/BaseModel'
import type { CfgTable } from '../app/cfg/CfgTable'
import { YunUtils } from '../app/events/YunUtils'
import type { EntryInfo } from '../app/homeEntries'
import { models } from '../app/registry'
import { zq } from '../app/zq'

/** higher numbers are ids of effects */
const ICONS = 10_000_000
/** the tree of badges already contains this number of badges for each event */
const LAST_OWN = 9

/** Base of all events' models. `type` is the id of the activity. */
export class YunActModel extends BaseModel {
  /** true hides the event's icon on the home page */
  get isSkip(): boolean {
    return false
  }

  /** Hook: effect or icon on the home page, in place of the event's own picture. */
  get effId(): number | undefined {
    return undefined
  }

  /** Hook: data of the icon on the home page that differ from those of other icons; null for no icon. */
  get portIcon(): Partial<EntryInfo> | null {
    const { effId } = this
    return effId ? { [effId > ICONS ? 'eff' : 'extraIcon']: effId } : {}
  }

  /** Action of the hub's icon in place of opening the hub; null for most events. */
  get onHub(): (() => void) | null {
    return null
  }

  /** Hook: called when a round is over, to delete its data. */
  endRound(): void {}

  getRedID(place: number): number {
    return YunUtils.getChildRedId(this.type, place)
  }

  /** Sets a badge of the event. An event that is over has none. */
  protected showRed(place: number, isLit: boolean): void {
    if (place > LAST_OWN) {
      this.hangRed(place)
    }
    zq.rd.setRdTimes(this.getRedID(place), isLit && models.YunModel.checkOpen(this.type) ? 1 : 0)
  }

  /** Adds a badge to the tree under its event, since the tree would assign an id with two more digits to another hub. */
  private hangRed(place: number): void {
    zq.rd.getNode(this.getRedID(1))
    zq.rd.insertRedId(this.getRedID(place), [YunUtils.getRedId(this.type)])
  }

  /** Hook: tells whether the tab can be selected; `isTapped` is set after a tap. */
  checkOpenTab(_isTapped?: boolean): boolean {
    return true
  }

  /** The tables of this event, or of another one. */
  // biome-ignore lint/suspicious/noExplicitAny: each kind of event has tables of its own
  getCfg(activityId: number = this.type): CfgTable<any> | null {
    return zq.cfg.getAct(activityId) as CfgTable | null
  }
}
