/*
 * Shows what the next hatchery level brings and how far the player is from it, and sends the
 * upgrade request. initView notes whether the first charge has been made and then hands four draw
 * methods to keepDrawn. drawExp and upgrade apply the same conditions, one to style the button and
 * the other to explain a refusal. When the player returns from another view and the charge state
 * has changed, the whole view is set up again.
 */
import { Ask } from '../../../proto'
import { models, UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { ProgressBar } from '../../engine'
import { storage } from '../../framework'
import { isOnReviewMode } from '../../net/host/review'
import { BaseWinComp, uiidOf, XButton } from '../../ui'
import { shine } from '../../ui/display/shine'
import { HatchModel, levelNumber } from './HatchModel'
import { partnerRows } from './partnerRows'
import { privilegeRows } from './privileges'
import { rateRows } from './rates'
import './HatchUpgradeItem'

const UPGRADE = Ask.upgradeHatchery
const FIRST_CHARGE_EFFECT = 51000333

/** Shows the benefits of the hatchery's next level and the progress towards it. */
export class HatchUpgradeWin extends BaseWinComp {
  /**
   * The charge state at the last initView; onResume compares it to notice a purchase made
   * meanwhile.
   */
  private hadCharged = false
  /** the rates rise in an animation, which plays only once */
  private isRising = false

  private get config() {
    return zq.cfg.get('Hatch').get('Config')
  }

  override initEvents(): void {
    this.setOnClickButton('btnUpgrade', this.upgrade)
    this.setOnClickButton('btnSC', () => zq.module.open(uiidOf('FirstRechargePage')))
    this.setOnClickButton('btnInfo', () => zq.module.open(UIID.HatchUpgradeInfoWin))
    this.registerGuide('HatchUpgradeWin.btnUpgrade', 'btnUpgrade')
    // The window closes when the upgrade succeeds, not when it is requested, so a refused request
    // leaves it open.
    this.onResActionSuc(UPGRADE, this.close)
  }

  override initView(): void {
    this.hadCharged = models.ChargeModel.isBuyFirstRecharge()
    // Must follow the line above, because takeRise reads hadCharged.
    this.isRising = this.takeRise()
    for (const draw of [this.drawLevel, this.drawExp, this.drawNextPartner, this.drawPrivileges]) {
      this.keepDrawn(draw)
    }
    // Cleared after the first drawing, so that later redraws of the rates do not play the effect
    // again.
    this.isRising = false
  }

  override onResume(): void {
    super.onResume()
    if (models.ChargeModel.isBuyFirstRecharge() !== this.hadCharged) {
      this.initView()
    }
  }

  /** Tells whether the window announces the better rates after the first charge. That happens once. */
  private takeRise(): boolean {
    const { level_refresh = 0 } = this.config
    const isNews =
      this.hadCharged && HatchModel.ins.level < level_refresh && !storage.getBoolean(StorageKey.FirstChargeHatchAnim)
    if (isNews) {
      storage.set(StorageKey.FirstChargeHatchAnim, true)
      zq.module.toast(Tip.ratesHaveRisen)
    }
    return isNews
  }

  private drawPrivileges(): void {
    this.updateXList('listPrivileges', privilegeRows())
  }

  private drawLevel(): void {
    const model = HatchModel.ins
    const [now, next] = [model.getLevelCfg(), model.getNextLevelCfg()]
    const { hadCharged: isBuyFirst, isRising: isAnim } = this
    const { level_unlock = 0 } = this.config
    const offersCharge = !isBuyFirst && model.level < level_unlock && !isOnReviewMode(false)
    const number = levelNumber(now?.id ?? 0)
    this.updateLabel('expLv', number)
    this.updateLabel('labLevel1', this.localized('hatch.cur_level', number))
    this.updateLabel('labLevel2', this.localized('hatch.next_level', levelNumber(next?.id ?? 0)))
    // Where the model gives the same row for both, there is no further level to show, and the
    // parts for the next one are hidden.
    this.setShown('imgNext', next !== now)
    this.setShown('labLevel2', next !== now)
    this.setShown('boxSC', offersCharge)
    this.setShown('btnSC', offersCharge)
    shine(this.get('skeSC'), offersCharge ? FIRST_CHARGE_EFFECT : 0)
    // The offer is marked on the last visible row: a show_num of 6 gives index 5. Without a
    // show_num the index is -1, which matches no row.
    const last = (now?.show_num ?? 0) - 1
    this.updateXList(
      'listRates',
      rateRows(now, next, isBuyFirst, (at, curValue) => ({ isAnim, curValue, showSC: offersCharge && at === last })),
    )
  }

  private drawExp(): void {
    const model = HatchModel.ins
    const { exp, exp_max, can_upgrade, full } = model.getUpgradeExp()
    const days = model.getNextLevelOpenLeftDays()
    const { level_open_explore = 0, level_open_num = 0 } = this.config
    const button = this.get('btnUpgrade', XButton)
    // A maximum of 0 gives a full bar instead of a division by zero.
    this.get('expMask', ProgressBar, { progress: exp_max ? Math.min(1, exp / exp_max) : 1 })
    this.updateLabel('labExp', full ? exp : `${exp}/${exp_max}`)
    button?.setBtnLabel(this.localized(full || days > 0 ? 'hatch.full' : 'hatch.upgrade'))
    // A player who is too early or too new can still click, although the button is grey, and
    // upgrade then names the missing condition. A full hatchery or remaining days disable the
    // click itself.
    button?.setClickEnable(!full && days === 0)
    // The stage must be passed, not just reached: with a limit of 20, stage 20 is still too early
    // and 21 is enough.
    const isTooEarly = models.ExploreModel.guanka <= level_open_explore
    const isNew = model.totalTimes < level_open_num
    const isReady = can_upgrade && days === 0 && !isTooEarly && !isNew
    button?.setGrayScale(!isReady).showRed(isReady)
    this.updateLabel('labTips', this.tip(days, isTooEarly, isNew))
  }

  /**
   * Names one obstacle at a time, with waiting days before stage progress and that before the
   * number of hatchings. When none applies, the level's own tip is used, or else a general one.
   */
  private tip(days: number, isTooEarly: boolean, isNew: boolean): string {
    const { level_open_explore = 0, level_open_num = 0 } = this.config
    if (days > 0) {
      return this.localized('hatch.open_level', days)
    }
    if (isTooEarly) {
      return this.localized('hatch.hatch_up_tip', models.ExploreModel.getGkName(level_open_explore))
    }
    if (isNew) {
      return this.localized('hatch.hatch_open2', level_open_num)
    }
    return HatchModel.ins.getLevelCfg()?.tips ?? this.localized('hatch.hatch_tips_xd')
  }

  private drawNextPartner(): void {
    const { arry, lockLv, isNext } = HatchModel.ins.getNextUnLockLevel()
    // A lockLv of 0 means that no further partner is to come, so a note takes the place of the
    // title and list.
    this.setShown('nextTitle', lockLv > 0)
    this.setShown('listPartner', lockLv > 0)
    this.setShown('labNoPartner', lockLv === 0)
    this.updateLabel('nextTitle', this.localized(isNext ? 'hatch.unlock_lv_partner' : 'hatch.next_partner', lockLv))
    this.updateXList('listPartner', partnerRows(arry))
  }

  /**
   * Checks the stage, the number of hatchings and the experience in turn, and toasts the first
   * that falls short. Remaining days are not tested here, since drawExp disables the button while
   * there are any.
   */
  private upgrade(): void {
    const model = HatchModel.ins
    const { level_open_explore = 0, level_open_num = 0 } = this.config
    if (models.ExploreModel.guanka <= level_open_explore) {
      zq.module.toast('hatch.open_hatch_up', true, [level_open_explore])
    } else if (model.totalTimes < level_open_num) {
      zq.module.toast('hatch.hatch_open', true, [level_open_num])
    } else if (model.getUpgradeExp().can_upgrade) {
      this.reqModuleAction(UPGRADE, { msg: 1 })
    } else {
      zq.module.toast('hatch.no_hatch_exp', true)
    }
  }
}
