/*
 * Runs the window in which a returning player spends the hours of absence on hunts. The server's
 * preview in _vdata and the chosen steps give the options; a tap on one ends in a request, an ad
 * or a payment, and the result comes back as a message to onHunted. Each result is added to the
 * collected bosses and awards, and the bosses then parade along the road. When the parade ends and
 * no hunt is possible any more, the page of options gives way to the page of awards. Leaving early
 * shows the awards first, too, so closing can take two attempts.
 */
import type { Message } from '../../../proto'
import { Ask, Tell } from '../../../proto'
import type { ItemPair } from '../../app/cfg/rows'
import { Handler } from '../../app/Handler'
import { AdType } from '../../app/items/AdVal'
import { GameUtils } from '../../app/items/GameUtils'
import { ZhekouQuan } from '../../app/items/GlobalConst'
import { ModuleId, models, shared, UIID } from '../../app/registry'
import { HOUR } from '../../app/spans'
import { zq } from '../../app/zq'
import { game } from '../../engine'
import { RoleImage } from '../../role/widgets/RoleImage'
import { BaseWinComp } from '../../ui'
import { ExploreModel } from '../ExploreModel'
import { ALL_HUNTS, ExploreVal, HuntKind } from '../ExploreVal'
import { ExploreHookChange, HUNT_MARKS, orderChange } from './ExploreHookChange'
import type { HuntOption } from './ExploreHookOption'
import './ExploreHookOption'
import { ExploreHookRoad } from './ExploreHookRoad'

type Hunt = Message<'Res_Explore_Hunt'>
type Result = Message<'Res_Explore_Offline_Ret'>
type Progress = Pick<Result, 'before' | 'after' | 'before_order' | 'after_order'>

const USUAL_STEPS = 10
const AWARD_EFFECT = 50000139
/** milliseconds after which a tap is meant for the page of awards */
const SETTLED = 100
/** award lists begin with the items that have most stars */
const BY_STARS = 105
const TWO_ROWS = 200

const { Keys } = ExploreVal
/**
 * The two pages of the window; showAwards swaps them, and nothing here swaps them back.
 */
const OPTIONS = 'body.1'
const AWARDS = 'body.2'

/**
 * Rounds down, so 7200 seconds are 2 hours and a begun hour isn't shown.
 */
const hoursOf = (seconds: number): number => Math.floor(seconds / HOUR)
const entryOf = <T>(list: readonly { key: number; value: T }[], key: number): T | undefined =>
  list.find((one) => one.key === key)?.value

/**
 * Lets the player hunt through the hours of absence: for free, for an ad or for money. At the end it shows the awards of all
 * hunts.
 */
export class ExploreHook2Win extends BaseWinComp<Hunt> {
  /** figures of all hunts since the window was opened */
  private boss: number[] = []
  /**
   * The hunt type chosen for each option: a HuntKind, plus ALL_HUNTS if all hunts are to be done
   * at once. onToggle changes an entry by its index.
   */
  private steps: number[] = []
  /**
   * The starting point for the summary: level, rank and total_time keep their values from the
   * opening, while time grows by the hours hunted.
   */
  private prev = { time: 0, level: 0, rank: 0, total_time: 0 }
  /**
   * The latest standing. The summary compares its after and after_order with prev, the arrows
   * compare it with its own before values.
   */
  private result: Progress = { before: 0, after: 0, before_order: 0, after_order: 0 }
  /** stays on the screen after the last hunt, until its bosses have passed */
  private offered: readonly HuntOption[] = []
  /** the number of today's hunts */
  private hunted = 0
  /**
   * True from the start of a parade to its end, so that a result arriving meanwhile doesn't start
   * a second one.
   */
  private is_on_ani = false
  private close_time: number | undefined
  private awards: ItemPair[] = []
  /**
   * Set only when the player really leaves; onBeforeRemove reads it to decide whether the offer is
   * kept.
   */
  private isLeft = false

  override initEvents(): void {
    this.onProxyMsg(Tell.hunts, this.onPreview)
    this.onProxyMsg(Tell.huntResult, this.onHunted)
    this.onModelEvent(ModuleId.ExploreModel, this.closeOrAskAgain)
    this.setOnClickButton('body', this.onTapBody, undefined, 0, true)?.clearBtnAnim()
  }

  override initView(): void {
    const { guanka } = ExploreModel.ins
    const { rank = 0 } = this._vdata
    const hasAds = !!shared.SdkUtils?.adEnable()
    // Starts with all hunts if the coupons suffice, otherwise with a single one for money; the
    // player can switch either way.
    const paid = HuntKind.paid + (this.canPayAll ? ALL_HUNTS : 0)
    this.steps = [ALL_HUNTS + HuntKind.free, ...(hasAds ? [HuntKind.ad] : []), paid]
    models.AdModel.tellShown(AdType.Hook)
    this.prev = { time: 0, level: guanka, rank, total_time: this.timeLeft }
    this.result = { before: guanka, after: guanka, before_order: rank, after_order: rank }
    // Needed before the first model event, as closeOrAskAgain finds a new day by comparing with
    // this count.
    this.hunted = ExploreModel.ins.get(Keys.hook_found_times) ?? 0
    this.setShown(AWARDS, false)
    this.road?.get('hero', RoleImage)?.setViewData({ role_id: models.RoleModel.role_id, tag: this._uiid })
    this.keepDrawn(this.drawCounts)
    this.show()
  }

  /** Nothing else leads to the hunts: they are offered again if the player hasn't closed the window himself. */
  override onBeforeRemove(): void {
    ExploreModel.ins.setOfflineGk2(this.isLeft ? null : this._vdata)
  }

  /** All hunts together are paid with coupons, a single hunt with money. The button needs enough coupons. */
  private get canPayAll(): boolean {
    const hunts = entryOf(this._vdata.nums, ALL_HUNTS + HuntKind.paid) ?? 0
    return models.BagModel.getItemCount(ZhekouQuan) >= ExploreModel.ins.getOfflineGk2PlayTotal(hunts)
  }

  private get road(): ExploreHookRoad | null {
    return this.get('road', ExploreHookRoad)
  }

  private get timeLeft(): number {
    return ExploreModel.ins.get(Keys.hook_find_time) ?? 0
  }

  private get hasOptions(): boolean {
    return ExploreModel.ins.checkHasOfflineGk2(this._vdata)
  }

  // ---------------------------------------------------------------- hunts that are left

  private drawCounts(): void {
    const { offline_time_limit = 0 } = ExploreModel.ins.getCfg('Config')
    // The limit is for a day: with a limit of 4 and one hunt done, the label shows 3/4.
    const left = offline_time_limit - (ExploreModel.ins.get(Keys.hook_found_times) ?? 0)
    this.updateLabel(
      'labFind',
      `${hoursOf(this.timeLeft)}/${hoursOf(this.prev.total_time)}${this.localized('time.hh')}`,
    )
    this.updateLabel('labTimes', `${left}/${offline_time_limit}`)
  }

  private show(): void {
    this.drawProgress()
    const isOver = !this.hasOptions
    // When no hunt is possible the former options are kept and marked as over, so the list doesn't
    // empty while the last bosses pass.
    this.offered = isOver ? this.offered.map((option) => ({ ...option, isOver })) : this.options()
    this.updateXList('listOption', this.offered)
  }

  private drawProgress(): void {
    const { before, after, before_order, after_order } = this.result
    const order = after_order ? this.localized('friend.ming', [after_order]) : this.localized('common.wsb')
    this.updateLabel('labRank', this.localized('explore.hook_prompt6', [order]))
    this.updateLabel('labStage', this.localized('explore.hook_prompt7', [after]))
    this.get('rankChange', ExploreHookChange)?.show(orderChange(before_order, after_order), HUNT_MARKS)
    this.get('stageChange', ExploreHookChange)?.show(after - before, HUNT_MARKS)
  }

  private options(): HuntOption[] {
    const { type_awards, step, nums } = this._vdata
    return this.steps.flatMap((type, at) => {
      const awards = entryOf(type_awards, type)
      // Without an entry the number of hunts counts as unlimited.
      const num = entryOf(nums, type) ?? Number.POSITIVE_INFINITY
      const option = {
        type,
        num,
        step: entryOf(step, type) ?? 0,
        // The index is that of steps, not of the shown list, so a toggle hits the right entry even
        // if an option before it was left out.
        onToggle: (isOn: boolean) => this.onToggle(at, isOn),
        onTake: () => this.onTake(type, num),
      }
      // A type for which the preview has no awards isn't offered.
      return awards ? { ...option, awards: awards.map(({ key, value }): ItemPair => [key, Number(value)]) } : []
    })
  }

  private onToggle(at: number, isOn: boolean): void {
    // The remainder strips an earlier ALL_HUNTS, so repeated calls with the same state don't add
    // it twice.
    this.steps[at] = ((this.steps[at] ?? 0) % ALL_HUNTS) + (isOn ? ALL_HUNTS : 0)
    this.show()
  }

  // ---------------------------------------------------------------- hunting

  private onTake(type: number, num: number): void {
    const { offline_time_limit = 0 } = ExploreModel.ins.getCfg('Config')
    const isAll = type > ALL_HUNTS
    // The daily limit and the hours left are checked before the kind of hunt, because the buttons
    // can still be tapped after the last hunt. No ad is started and no money asked for then.
    if (offline_time_limit <= (ExploreModel.ins.get(Keys.hook_found_times) ?? 0)) {
      zq.module.toast('explore.hook_prompt8', true)
    } else if (!this.hasOptions) {
      zq.module.toast('explore.hook_none', true)
    } else if (type % ALL_HUNTS === HuntKind.ad) {
      this.watchAd()
    } else if (type % ALL_HUNTS === HuntKind.free) {
      // Quick set to 1 claims all free hunts in one request, 0 a single one.
      this.reqModuleAction(Ask.claimHunt, { quick: isAll ? 1 : 0 })
    } else if (isAll) {
      this.payWithCoupons(ExploreModel.ins.getOfflineGk2PlayTotal(num))
    } else {
      shared.SdkUtils?.pay(ExploreModel.ins.getOfflineGk2Pay().id)
    }
  }

  private watchAd(): void {
    if (models.AdModel.getAdInfo(AdType.Hook).leftTimes > 0) {
      models.AdModel.watch(AdType.Hook)
    } else {
      zq.module.toast('explore.ad_out', true)
    }
  }

  private payWithCoupons(cost: number): void {
    if (GameUtils.isEnoughItem(ZhekouQuan, cost, true)) {
      const [vo] = GameUtils.createProps([[ZhekouQuan, cost]])
      // The request is sent from the handler given to the question, not when the window opens, so
      // nothing is paid before the player agrees.
      const payHandler = Handler.create(this, () => this.reqModuleAction(Ask.payHuntWithCoupons, {}), null, true)
      zq.module.open(UIID.PayAlertWin, { vo, payHandler })
    } else {
      zq.module.open(UIID.WelfarePage, { onlyRecharge: true, tabIdx2: 1 })
    }
  }

  // ---------------------------------------------------------------- messages of the server

  private onPreview(_: string, hunt: Hunt): void {
    this._vdata = hunt
    // Marks the current stage as known, so closeOrAskAgain doesn't ask again for the same
    // progress.
    this.result.after = ExploreModel.ins.guanka
    this.show()
  }

  private onHunted(_: string, result: Result): void {
    this.result = { ...result }
    this.prev.time += result.offline_time
    this.boss.push(...result.boss)
    // The awards must be stored before the parade starts: with no bosses it ends at once, and
    // endParade looks at this list to decide on the awards page.
    this.awards.push(...result.awards.map(({ key, value }): ItemPair => [key, Number(value)]))
    this.road?.run()
    // A running parade reads the length of boss at each step and so takes in the new ones by
    // itself.
    if (!this.is_on_ani) {
      this.parade(0)
    }
    this.show()
  }

  /** From a certain stage on there are no hunts. */
  private get isTooFar(): boolean {
    const { offline_explore_max = Number.POSITIVE_INFINITY } = ExploreModel.ins.getCfg('Config')
    return ExploreModel.ins.guanka >= offline_explore_max
  }

  private closeOrAskAgain(): void {
    // Once the awards are shown, changes in the model no longer matter to this window.
    if (this.hasAwards) {
      return
    }
    const hunted = ExploreModel.ins.get(Keys.hook_found_times) ?? 0
    // The count only falls when a day begins, for example from 3 to 0.
    const isNewDay = hunted < this.hunted
    this.hunted = hunted
    if (this.isTooFar) {
      // Goes through the overridden close, so awards already won are shown before the window
      // leaves.
      this.close()
    } else if (isNewDay || ExploreModel.ins.guanka > this.result.after) {
      // other hunts are possible now, at another price
      this.reqModuleAction(Ask.hunts, {})
    }
  }

  // ---------------------------------------------------------------- the parade of bosses

  private parade(at: number): void {
    const id = this.boss[at] ?? 0
    const { road } = this
    this.is_on_ani = true
    // An empty list gives the id 0 and ends the parade here, which still lets the awards appear.
    if (id <= 0 || !road) {
      this.endParade()
      return
    }
    road.meet(id, {
      onLoaded: () => {
        // The last boss ends the parade as soon as it has loaded; false tells the road that it
        // isn't followed by another.
        const isLast = at === this.boss.length - 1
        if (isLast) {
          this.endParade()
        }
        return !isLast
      },
      onGone: () => this.goOn(at),
    })
  }

  private goOn(at: number): void {
    const { offline_monster = USUAL_STEPS } = ExploreModel.ins.getCfg('Config')
    const last = this.boss.length - 1
    // The stride keeps long parades short: 26 bosses at 10 steps give 3, so the indexes are 0, 3,
    // 6 and so on. A step past the end is cut back to the last boss, while one that lands exactly
    // on it ends the parade.
    const next = at + Math.ceil(this.boss.length / offline_monster)
    if (next === last) {
      this.endParade()
    } else {
      this.parade(Math.min(next, last))
    }
  }

  private endParade(): void {
    this.is_on_ani = false
    this.road?.rest()
    // If hunts are still possible the options stay, and the awards wait for the last hunt or for
    // the first attempt to close.
    if (!this.hasOptions && this.awards.length > 0) {
      this.showAwards()
    }
  }

  // ---------------------------------------------------------------- awards of all hunts

  private get hasAwards(): boolean {
    return !!this.get(AWARDS)?.active
  }

  /** The first attempt to close the window shows the awards. */
  override close(): void {
    if (this.awards.length > 0 && !this.hasAwards) {
      this.showAwards()
    } else {
      if (this.isTooFar) {
        zq.module.toast('explore.hook_over', true, [ExploreModel.ins.getCfg('Config').offline_explore_max])
      } else if (this.hasOptions) {
        zq.module.toast('explore.hook_later', true)
      }
      // Has to be set before super.close(), since the removal reads it to give up the offer.
      this.isLeft = true
      super.close()
    }
  }

  private showAwards(): void {
    // A tap meant for the options may land just as the pages change; for 100 milliseconds
    // onTapBody ignores it.
    this.close_time = game.clock.now() + SETTLED
    this.setShown(OPTIONS, false)
    this.setShown(AWARDS, true)
    const loop = () => this.playAwardEffect('idle')
    // The opening effect plays once, and its end starts the idle one, which loops because it gets
    // no handler.
    this.playAwardEffect('award', Handler.create(this, loop, null, true))
    this.updateSimpleList('listRow', this.rows(), ({ node, data: [label, value] }) => {
      this.updateLabel(node.getChild('labName'), label)
      this.updateLabel(node.getChild('labValue'), value)
    })
    const things = GameUtils.createProps(GameUtils.combineItems(this.awards))
    things.sort(models.CardModel.getSortPropsFn(BY_STARS))
    this.updateXList('listAward', things).setScrollMaxSize(TWO_ROWS)
  }

  private playAwardEffect(actName: string, playCompeletCall?: Handler): void {
    zq.display.addSkeleton(AWARD_EFFECT, this.get('nodeTitle'), {
      actName,
      isAutoPlay: true,
      loop: !playCompeletCall,
      ...(playCompeletCall && { playCompeletCall }),
    })
  }

  /** [label, value] */
  private rows(): [string, string][] {
    const { time, level, rank } = this.prev
    const { after, after_order } = this.result
    // Places count downwards, so 61 to 48 is a rise of 13. Without a place before or after, or
    // after a fall, the row is left out.
    const risen = rank > 0 && after_order > 0 ? rank - after_order : 0
    return [
      [this.localized('explore.hook_prompt9'), `${hoursOf(time)}${this.localized('time.hh')}`],
      [this.localized('explore.hook_prompt10'), this.localized('friend.jiesuoguanqia', [after - level])],
      ...(risen > 0
        ? [[this.localized('explore.hook_prompt11'), this.localized('friend.ming', [risen])] as [string, string]]
        : []),
    ]
  }

  /** Only the button gives up the hunts that are left: a tap too many on the window before lands here. */
  override onDarkClose(): void {
    this.onTapBody()
  }

  private onTapBody(): void {
    // On the page of options a stray tap brings only a hint; closing by tap works on the page of
    // awards.
    if (!this.hasAwards) {
      zq.module.toast('explore.hook_prompt12', true)
    } else if (game.clock.now() > (this.close_time ?? 0)) {
      this.close()
    }
  }
}
