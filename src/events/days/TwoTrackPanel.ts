import type { ItemPair } from '../../app/cfg/rows'
import { Claim } from '../../app/claims'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { markedAward, markOf } from '../../items/marked'
import { XButton, XList, XListItem } from '../../ui'
import type { YunActModel } from '../YunActModel'
import { YunBasePanel } from '../YunBasePanel'
import { reachable } from './reachable'

const CLAIM = 1
interface Day {
  /** number of the day */
  readonly id: number
  readonly award: readonly ItemPair[]
  readonly award_g?: readonly ItemPair[]
}

/** Days with a free award, and a second one for buyers of the paid track. */
export interface TwoTracks {
  readonly rows: readonly Day[]
  /** day that the player has reached */
  readonly day: number
  /** charge that opens the paid track */
  readonly chargeId: number
  readonly isBuy: boolean
  stateOf(day: number, isPaid: boolean): Claim
}

export abstract class TwoTrackPanel<Model extends YunActModel> extends YunBasePanel<Model> {
  /** day to which the list was last scrolled */
  private broughtTo = -1

  protected abstract get tracks(): TwoTracks

  override initEvents(): void {
    this.setOnClickButton('btnBuy', () => models.ChargeModel.getGiftByChargeId(this.tracks.chargeId, 0))
    this.setOnClickButton('btnGet', this.claim)
  }

  override initShow(): void {
    this.showTimeLeft('labTime')
  }

  /** Place of the first day with a claimable award; -1 for none. */
  private get firstReady(): number {
    const { rows, stateOf } = this.tracks
    return rows.findIndex(({ id }) => [false, true].some((isPaid) => stateOf(id, isPaid) === Claim.ready))
  }

  protected drawDays(): void {
    const { rows, day, chargeId, isBuy } = this.tracks
    const { money = 0 } = models.ChargeModel.getChargeCfg(chargeId) ?? {}
    this.setShown('btnBuy', !isBuy)
    this.get('btnBuy', XButton)?.setBtnLabel(this.localized('welfare.yuan', [money]))
    this.setShown('btnGet', isBuy)
    const paid = GameUtils.combineItems(...reachable(rows, day, this.actId).map(({ award_g }) => award_g))
    this.updateXList('listAward', GameUtils.createProps(GameUtils.sortItemsByQuality(paid)))
    this.drawList()
    // the list only scrolls for another claimable day, since the player may look at later days
    if (this.firstReady !== this.broughtTo && this.firstReady >= 0) {
      this.showDue()
    }
  }

  private drawList(): void {
    const { rows, day, stateOf } = this.tracks
    const claim = () => this.claim()
    const shown = rows.map(
      (row, at): ShownDay => ({
        ...row,
        isReached: row.id <= day,
        isLast: at === rows.length - 1,
        states: [stateOf(row.id, false), stateOf(row.id, true)],
        claim,
      }),
    )
    this.updateXList('listView', shown)
  }

  /** Scrolls to the first claimable award, or to the end. */
  protected showDue(): void {
    const { firstReady, tracks } = this
    this.broughtTo = firstReady
    const at = firstReady < 0 ? tracks.rows.length - 1 : firstReady
    this.get('listView', XList)?.scrollTo(at)
  }

  protected claim(): void {
    if (this.firstReady >= 0) {
      this.askForAwards()
    } else {
      zq.module.toast('yunying.kelinqui', true)
    }
  }

  /** Hook: sends the request that claims the awards. */
  protected askForAwards(): void {
    zq.proxy.yunProxy.reqAction({ id: this.actId, action: CLAIM })
  }
}

interface ShownDay extends Day {
  readonly isReached: boolean
  readonly isLast: boolean
  readonly states: readonly [free: Claim, paid: Claim]
  readonly claim: () => void
}

export class TwoTrackItem extends XListItem<ShownDay> {
  override dataChanged(): void {
    const { id, award, award_g = [], isReached, isLast, states, claim } = this.data
    const marked = (things: readonly ItemPair[], state: Claim) =>
      markedAward(things, markOf(state === Claim.ready, state === Claim.claimed), claim)
    this.setShown('imgUnlock', !isReached)
    this.updateLabel('labelNum', this.localized('common.days', [id]))
    this.updateXList('listReward1', marked(award, states[0]))
    this.updateXList('listReward2', marked(award_g, states[1]))
    this.setShown('imgLineBg', !isLast)
    this.setShown('imgLine', !isLast && isReached)
  }
}

register('TwoTrackItem', TwoTrackItem)
