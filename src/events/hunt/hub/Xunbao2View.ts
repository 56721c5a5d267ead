/*
 * Runs the artifact tab, where the two buttons stand for two types of draw with their own costs,
 * not for two amounts. A press picks the type and its item, asks for a number if several are held,
 * and ends in `hunt`, which notes the type for a repeat and hands the request to the vessel. The
 * score runs beside this: draws are shown in the ring, a tap cashes the score in, and the server's
 * success sets off the flying award.
 */
import { Ask } from '../../../../proto'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { AdType } from '../../../app/items/AdVal'
import { ShopEnum } from '../../../app/items/ShopEnum'
import { GameEvent, UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BagModel } from '../../../items/BagModel'
import { lastDraw } from '../../../items/gain/lastDraw'
import type { RingFace } from '../../../pvp/arena/TaskRing'
import { huntConfig, tokenOf } from '../kinds'
import { VESSELS } from '../VesselPanel'
import { Xunbao2Model, Xunbao2Var } from '../Xunbao2Model'
import { HuntPanel } from './HuntPanel'

const { Keys, Red } = Xunbao2Var
const DRAW = Ask.seekTreasure
const CASH_IN = Ask.cashInTreasure
const [NORMAL, ADVANCED] = [1, 2]
/** seconds until the window of the award is gone */
const SOON = 0.1

/** Shows the hunt for artifacts: a normal and an advanced draw, and a score that can be exchanged. */
export class Xunbao2View extends HuntPanel {
  protected readonly vessel = VESSELS.treasure
  protected readonly skipKey = StorageKey.Xunbao2Jump
  protected readonly look = {
    one: { name: 'btnChou1', red: Red.low },
    many: { name: 'btnChou2', red: Red.high },
    goal: { name: 'btnScore', red: Red.score },
    packs: { tab: 0, red: Red.shop },
    ad: AdType.TanBao,
    shop: ShopEnum.ID.Shenqi,
    help: `${UIID.Xunbao2Win}#1`,
    guide: 'Xunbao2Win.btnChou1',
  }
  /** type of the last draw */
  private lastType: number = NORMAL

  override initEvents(): void {
    super.initEvents()
    // Tied to the server's success, not to the tap, so a refused exchange makes no award fly.
    this.onResActionSuc(CASH_IN, this.dropPrize)
  }

  protected get freeIn(): number {
    return Xunbao2Model.ins.getXunbaoFreeTime()
  }

  protected get reached(): number {
    return Xunbao2Model.ins.score
  }

  // ---------------------------------------------------------------- drawing

  protected drawCosts(): void {
    const { low_cost, high_cost } = huntConfig()
    this.price(this.look.one, low_cost, this.localized('act.puotng1'), this.freeIn === 0)
    this.price(this.look.many, high_cost, this.localized('act.puotng2'))
    this.drawCurrency()
  }

  protected drawState(): void {
    const { guaran_limit_low = 10, guaran_limit_high = 70 } = huntConfig()
    // Counts down to the next multiple of the limit and never reaches 0: with a limit of 10, 3
    // draws leave 7, and 10 draws start again at 10. A missing counter is taken as 0.
    const left = (key: number, every: number) => String(every - ((Xunbao2Model.ins.get(key) ?? 0) % every))
    this.updateLabel('labSure1', left(Keys.low_num, guaran_limit_low))
    this.updateLabel('labSure2', left(Keys.high_num, guaran_limit_high))
  }

  protected get ring(): RingFace {
    const { transition_cost, cost_id } = huntConfig()
    // The ring shows the score already seen, while `onGoal` checks the model's, so the two may
    // differ for a while.
    const score = this.seen.value
    return {
      ...this.progress(score, transition_cost),
      icon: CfgUtils.getIconByCode(cost_id),
      isReady: score >= transition_cost,
    }
  }

  // ---------------------------------------------------------------- draws

  private itemOf(type: number): number {
    const { low_cost, high_cost } = huntConfig()
    // Any type other than the advanced one falls back to the normal cost. The first pair of the
    // cost names the item.
    return tokenOf(type === ADVANCED ? high_cost : low_cost)
  }

  protected press(isMany: boolean): void {
    if (this.isAsking) {
      return
    }
    const type = isMany ? ADVANCED : NORMAL
    const itemId = this.itemOf(type)
    const held = BagModel.ins.getItemCount(itemId)
    lastDraw().againItemId = itemId
    // A free normal draw takes one without asking, however many items are held. Otherwise one item
    // is spent at once, two or more open a window for the number, and none leads to `lacks`.
    if ((type === NORMAL && this.freeIn === 0) || held === 1) {
      this.hunt(type, 1)
    } else if (held > 1) {
      zq.module.open(UIID.Xunbao2AlertWin, { itemId, callBack: (count: number) => this.hunt(type, count) })
    } else {
      this.lacks(itemId)
    }
  }

  private hunt(type: number, cnt: number): void {
    // The number window calls back later and `drawAgain` skips `press`, so a pending request has
    // to be ruled out here too. A count of 0 sends nothing.
    if (this.isAsking || cnt < 1) {
      return
    }
    this.lastType = type
    this.openVessel(this.itemOf(type), cnt, () => this.reqModuleAction(DRAW, { type, cnt }))
  }

  protected drawAgain(count: number): void {
    this.hunt(this.lastType, count)
  }

  protected keepSingle(): void {
    // The type is reset along with the kept item; otherwise a repeat after an advanced draw would
    // still ask for the advanced type.
    this.lastType = NORMAL
    lastDraw().keep(this.itemOf(NORMAL), 1)
  }

  protected openPool(): void {
    zq.module.open(UIID.Xunbao2AwardWin)
  }

  /** Reports the item of the advanced draw if the player has run out of it, since the server may offer a gift then. */
  protected override onAwardSeen(): void {
    super.onAwardSeen()
    this.scheduleOnce(() => {
      const item = this.itemOf(ADVANCED)
      // Tested after the delay, since by then the tab may be hidden or the item may have been
      // gained again.
      if (this.node.activeInHierarchy && !this.has(item)) {
        zq.proxy.activity.reqNoItem(item)
      }
    }, SOON)
  }

  // ---------------------------------------------------------------- the score

  protected onGoal(): void {
    // A score equal to the cost is enough.
    if (Xunbao2Model.ins.score < huntConfig().transition_cost) {
      zq.module.toast('hunt.fewPoints', true)
    } else {
      this.reqModuleAction(CASH_IN, { msg: 0 })
    }
  }

  /** Lets the award of the score fly to its place. */
  private dropPrize(): void {
    this.markSeen()
    const targetNode = this.ringView?.get('imgItem')
    if (targetNode) {
      this.dispatchEvent(GameEvent.showXunbao2Drop, { targetNode })
    }
  }
}

register('Xunbao2View', Xunbao2View)
