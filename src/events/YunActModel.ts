import { BaseModel } from '../app/BaseModel'
import type { CfgTable } from '../app/cfg/CfgTable'
import { YunUtils } from '../app/events/YunUtils'
import type { EntryInfo } from '../app/homeEntries'
import { models } from '../app/registry'
import { zq } from '../app/zq'

/** numbers above are those of effects */
const ICONS = 10_000_000
/** The tree of badges knows where so many of an event hang. */
const LAST_OWN = 9

/** Base of all events' models; `type` is the id of the activity. */
export class YunActModel extends BaseModel {
  /** true hides the event's icon on the home page */
  get isSkip(): boolean {
    return false
  }

  /** Hook: what stands on the home page in place of the event's own picture: an effect, or another icon. */
  get effId(): number | undefined {
    return undefined
  }

  /** Hook: how the icon on the home page differs from others; null keeps it away. */
  get portIcon(): Partial<EntryInfo> | null {
    const { effId } = this
    return effId ? { [effId > ICONS ? 'eff' : 'extraIcon']: effId } : {}
  }

  /** What the icon of its hub does in place of opening the hub, for now; null for most events. */
  get onHub(): (() => void) | null {
    return null
  }

  /** Hook: the round that the server has told of is over, and what belongs to it goes. */
  endRound(): void {}

  getRedID(place: number): number {
    return YunUtils.getChildRedId(this.type, place)
  }

  /** What is left of an event that is over lights nothing. */
  protected showRed(place: number, isLit: boolean): void {
    if (place > LAST_OWN) {
      this.hangRed(place)
    }
    zq.rd.setRdTimes(this.getRedID(place), isLit && models.YunModel.checkOpen(this.type) ? 1 : 0)
  }

  /** With two digits for its place the tree would take the badge for one of another hub. */
  private hangRed(place: number): void {
    zq.rd.getNode(this.getRedID(1))
    zq.rd.insertRedId(this.getRedID(place), [YunUtils.getRedId(this.type)])
  }

  /** Hook: whether its tab may be chosen; `isTapped` when the player wants it. */
  checkOpenTab(_isTapped?: boolean): boolean {
    return true
  }

  /** The tables of the event, or of another one. */
  // biome-ignore lint/suspicious/noExplicitAny: each kind of event has tables of its own
  getCfg(activityId: number = this.type): CfgTable<any> | null {
    return zq.cfg.getAct(activityId) as CfgTable | null
  }
}
