import { Ask, Tell } from '../../../../proto'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { shared } from '../../../app/registry'
import { StringUtils } from '../../../app/utils/StringUtils'
import { zq } from '../../../app/zq'
import { adviceNow } from '../../../battle_view/result/advice'
import { register, stopTweens, tween } from '../../../engine'
import { BaseButton, BaseViewComp } from '../../../ui'
import { shine } from '../../../ui/display/shine'
import { COLOUR } from '../../../ui/theme'
import { isOpen } from '../../explore/openViews'
import { MainTaskModel, MainTaskVal } from './MainTaskModel'

const CLAIM = Ask.claimQuest
const CLAIMABLE = 51001026
const BETWEEN_TAPS = 300
/** distance by which the panel slides out of the screen while the award is shown */
const OUT = -420
const SLIDE = { delay: 0.1, seconds: 0.24 }
/** seconds after which an award without a window is over; another window may have opened meanwhile */
const AWARD_SECONDS = 1

/** Shows the running quest on the home page. A tap claims its award, or opens the view where it can be done. */
export class MainTaskPanel extends BaseViewComp {
  private readonly place = { x: 0 }

  override initEvents(): void {
    this.onProxyMsg(Tell.quest, this.offerGuide)
    this.onResActionSuc(CLAIM, this.slideOut)
    this.addEvent('CommonGainWinClose', this.slideIn)
    this.addEvent('ExploreGuankaUpdate', this.offerGuide)
    this.addEvent('AutoClickMainTask', () => !MainTaskModel.ins.canGetAward() && this.onTap())
    const button = this.setOnClickButton('body', this.onTap)?.addCoolTimer(BETWEEN_TAPS)
    if (button) {
      button.showQuickClick = true
    }
  }

  override initShow(): void {
    this.bindRed(MainTaskVal.MainTaskRed, undefined, 'body')
    this.registerGuide('MainTaskPanel.node', 'body')
    this.keepDrawn(this.drawQuest)
    this.offerGuide()
  }

  private offerGuide(): void {
    zq.guide.logic.checkGuide99001033()
  }

  // ---------------------------------------------------------------- the quest

  private drawQuest(): void {
    const model = MainTaskModel.ins
    const { cfg, taskInfo } = model
    const isShown = cfg !== null && !model.isAllDone() && isOpen('MainTaskPanel')
    this.setShown('body', isShown)
    if (isShown && taskInfo) {
      const isReady = model.canGetAward()
      const [code, count] = cfg.reward[0] ?? [0, 0]
      this.updateLabel('labDes', cfg.des, cfg.num)
      this.updateLabel('labDegree', {
        text: `(${taskInfo.degree}/${cfg.num})`,
        colour: isReady ? COLOUR.lightGood : COLOUR.lightBad,
      })
      this.updateImg('imgAward', code ? CfgUtils.getIconByCode(code) : null)
      this.updateLabel('labAward', count ? StringUtils.formatNum(count) : '')
      shine(this.get('award'), isReady ? CLAIMABLE : 0)
      // after the claim the same place leads to the next quest
      this.get('body', BaseButton, { taps: isReady ? 'give' : undefined })
    }
  }

  private onTap(): void {
    const { cfg } = MainTaskModel.ins
    if (MainTaskModel.ins.canGetAward()) {
      this.reqModuleAction(CLAIM, { msg: 1 })
      if (cfg?.record) {
        shared.SdkUtils?.burialPoint(cfg.record)
      }
    } else if (MainTaskModel.ins.goesOnByItself) {
      // meanwhile the player can grow stronger for the quest
      zq.module.toast('home.torchGoesOn', true)
      adviceNow()?.go()
    } else if (cfg?.guide_id) {
      zq.guide.triggerGuide(cfg.guide_id)
    }
  }

  // ---------------------------------------------------------------- hidden while the award is shown

  override lateUpdate(): void {
    const body = this.get('body')
    if (body && body.x !== this.place.x) {
      body.x = this.place.x
    }
  }

  private slide(x: number): void {
    stopTweens(this.place)
    tween(this.place).delay(SLIDE.delay).to(SLIDE.seconds, { x }, { easing: 'quadOut' }).start()
  }

  private slideOut(): void {
    this.slide(OUT)
    this.scheduleOnce(this.endWithoutWindow, AWARD_SECONDS)
  }

  private readonly endWithoutWindow = (): void => {
    if (zq.module.hasPopUp()) {
      this.scheduleOnce(this.endWithoutWindow, AWARD_SECONDS)
    } else {
      this.slideIn()
    }
  }

  private slideIn(): void {
    if (this.place.x !== 0) {
      this.slide(0)
    }
  }

  override onDispose(): void {
    stopTweens(this.place)
  }
}

register('MainTaskPanel', MainTaskPanel)
