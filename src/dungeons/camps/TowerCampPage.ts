/*
 * Shows one camp's ladder at a time and turns clicks into fights or sweep requests. Each item
 * offers a fight for the next barrier and otherwise a sweep. A fight passes through the line-up
 * editor to `enter`, which checks the day once more, starts the battle and notes the camp in a
 * module variable. That variable outlives the page, so a page opened on return from the fight can
 * show the same camp. Single sweeps and the sweep of all camps both take their costs from the
 * model's list of remaining prices.
 */
import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { combineItems } from '../../app/items/props'
import { models, UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { RankComp } from '../../ranks/RankComp'
import { RankEnum } from '../../ranks/RankEnum'
import { ComBuyButton, coloured } from '../../ui'
import { LadderItem, type Offer } from '../ladder/LadderItem'
import { LadderPage, type LadderTabData } from '../ladder/LadderPage'
import { isFree } from '../sweeps'
import { checkDay, daysTip, fightBarrier } from './campFight'
import { lineUpOfCamp } from './rules'
import { CAMPS, TowerCampModel } from './TowerCampModel'
import { TowerCampVar } from './TowerCampVar'
import type { BarrierRow } from './tables'

const SWEEP = Ask.sweepCamp
/**
 * Sent as `one_key` when all camps are swept together; a single sweep sends `camp` instead.
 */
const Way = { free: 1, paid: 2 } as const
const { Red } = TowerCampVar

/** camp of the last fight that this page has started */
let fought = 0

/** The page of four towers, each for the partners of one camp. */
export class TowerCampPage extends LadderPage<BarrierRow> {
  readonly model = TowerCampModel.ins
  protected readonly payKey = StorageKey.TowerCampCostSweep

  override initEvents(): void {
    super.initEvents()
    // `ladder` is 0 while no camp is open, and the button then does nothing.
    this.setOnClickButton('btnDays', () => this.ladder && zq.module.open(UIID.TowerCampWin, { race: this.ladder }))
  }

  override initView(): void {
    const { fromFight, fightResult } = this._vdata ?? {}
    this.unlocks = !!fightResult
    // `fought` is 0 until a fight has been started here, and its camp may have closed during the
    // battle; in both cases the default camp is the fallback.
    this.show(fromFight && this.model.checkOpen(fought) ? fought : this.defaultLadder())
  }

  protected override defaultLadder(): number {
    // The first open camp in the order of `CAMPS`; 0 stands for none, which `showHead` and the
    // days button test for.
    return CAMPS.find((camp) => this.model.checkOpen(camp)) ?? 0
  }

  protected override tabs(): LadderTabData[] {
    return CAMPS.map((camp) => ({ ladder: camp, img: `camp${camp}`, red: Red.camp + camp }))
  }

  protected override sayClosed(camp: number): void {
    zq.module.toast(daysTip(camp))
  }

  protected override showHead(): void {
    const { ladder } = this
    this.updateLabel('labTime', zq.cfg.get('Tips').get('Tips').get(daysTip(ladder))?.dec ?? '')
    if (ladder) {
      // The rank type is an offset plus the camp, the same sum under which the feature registers
      // the rank texts.
      this.get('rankComp', RankComp)?.setViewData({ ranks: [RankEnum.Type.TowerCamp_All + ladder] })
    }
  }

  /** After midnight the tower may be closed while its page is still open. */
  enter(row: BarrierRow): void {
    if (!checkDay(row.camp)) {
      // `checkDay` has already shown the toast, so only the page itself has to follow the change
      // of day.
      this.onDay()
      return
    }
    fightBarrier(row)
    // Noted only after the day check, so a refused fight neither changes the camp to return to nor
    // clears the badge of a first attempt.
    fought = row.camp
    this.model.setTried(row.camp)
  }

  // ---------------------------------------------------------------- all at once

  /** The total cost of all remaining sweeps, whether one of them is free, and their number. */
  private bill(): readonly [total: readonly ItemPair[], hasFree: boolean, count: number] {
    // One flat list with an entry for each remaining sweep, so its length is the count: camps with
    // 2 and 1 sweeps left give 3.
    const prices = CAMPS.filter((camp) => this.model.checkOpenAndPassOne(camp)).flatMap((camp) =>
      this.model.pricesOf(camp),
    )
    // With no sweep left, the same item codes with amount 0 take the place of the prices, so the
    // bill still names its items.
    const nothing = this.model.config.mop_cost.map(([code]) => [code, 0] as const)
    return [combineItems(prices.length > 0 ? prices : nothing), prices.some(isFree), prices.length]
  }

  protected override drawSweeps(): void {
    const [total, hasFree, count] = this.bill()
    const { pays } = this
    // The cost matters only in paying mode. Without it the button stays clickable while just paid
    // sweeps remain, and the click then explains itself with a toast.
    const canSweep = count > 0 && (!pays || GameUtils.isEnoughItem(total))
    this.get('btnSweep', ComBuyButton)
      ?.setCost(pays ? total : null)
      .setClickEnable(canSweep, true)
      .showRed(hasFree)
  }

  protected override onSweepAll(): void {
    const [total, hasFree, count] = this.bill()
    if (!this.pays) {
      if (hasFree) {
        this.reqModuleAction(SWEEP, { one_key: Way.free })
      } else {
        zq.module.toast('copy.mfsdcsxz', true)
      }
    } else if (count === 0) {
      // Tested before the cost, because a bill of zero amounts doesn't tell whether any sweep is
      // left.
      zq.module.toast(Tip.nothingToSweep)
    } else if (GameUtils.isEnoughItem(total, true)) {
      this.reqModuleAction(SWEEP, { one_key: Way.paid })
    }
  }
}

/** A barrier. */
export class TowerCampItem extends LadderItem<BarrierRow> {
  private get model(): TowerCampModel {
    return TowerCampModel.ins
  }

  protected override showAwards(isPassed: boolean): void {
    const { award, award_saodang } = this.data.row
    this.updateLabel('labAward', this.localized(isPassed ? 'copy.tiaozhanjiangli' : 'copy.shoutongjiangli'))
    // A passed barrier shows what a sweep brings, any other one the award for winning it.
    this.showThings(isPassed ? award_saodang : award)
  }

  private get left(): number {
    return this.model.pricesOf(this.data.row.camp).length
  }

  /**
   * Tells the remaining sweeps on the passed barrier that offers them: 2 left of 3 gives "2/3",
   * while "0/3" gets a colour of its own.
   */
  protected override note(isPassed: boolean, isOffered: boolean): string {
    if (!isPassed || !isOffered) {
      return ''
    }
    const { left } = this
    const text = `${left}/${this.model.config.mop_num}`
    return this.localized('copy.leftTimes2', [left > 0 ? text : coloured(text, 'C1281F')])
  }

  protected override offer(isNext: boolean): Offer {
    const { camp } = this.data.row
    if (isNext) {
      return { words: this.localized('copy.tz'), isFight: true, isRed: !this.model.wasTried(camp) }
    }
    // The first remaining price belongs to the next sweep. A free one lists no costs; with none
    // left `price` is undefined, so the costs stay empty and the offer is off.
    const [price] = this.model.pricesOf(camp)
    const isPaid = !!price && !isFree(price)
    return {
      words: this.localized(price && !isPaid ? 'copy.mfsd' : 'copy.sd'),
      costs: isPaid ? [price] : [],
      isRed: this.model.getSweep(camp) < this.model.config.saodang_free,
      isOff: !price,
    }
  }

  protected override fight(): void {
    const { row, page } = this.data
    models.FormModel.startFormat(lineUpOfCamp(row.camp), {
      sureText: this.localized('copy.tz'),
      enemies: CfgUtils.getTeamInFightCfg(row.fight_id),
      // Goes through the page rather than straight to the fight, because the editor may stay open
      // past midnight and `enter` checks the day again.
      succession: () => (page as TowerCampPage).enter(row),
    })
  }

  protected override sweep(): void {
    const { camp } = this.data.row
    // Read again at the click, since an earlier sweep may have used up the price that was drawn.
    const [price] = this.model.pricesOf(camp)
    if (!price) {
      zq.module.toast('copy.sdcsxz', true)
    } else if (GameUtils.isEnoughItem([price], true, null, true)) {
      this.reqModuleAction(SWEEP, { camp })
    }
  }
}

// The page's prefab names its floor cell by this string, so both must change together.
register('TowerCampItem', TowerCampItem)
