import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { Currency } from '../../app/items/GlobalConst'
import { models, shared } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { BaseWinComp, XToggle } from '../../ui'
import { ExploreModel, ExploreVal } from '../ExploreModel'

const CLAIM = 10601
const ASK = 10611
const STORE = 30611
const CLAIM_POINT = 304
const EFFECT = 51001005
const EFFECT_SECONDS = 0.1

/** What the idle battle has earned since the last claim, and how long it can go on earning. */
export class ExploreAwardWin extends BaseWinComp {
  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.onSecond)
    this.onProxyMsg(STORE, this.showStore)
    this.onResActionSuc(CLAIM, this.close)
    this.setOnClickButton('btnOffline', this.onClaim)
    this.setOnClickButton('btnPreview', () => this.showPreview(true))
    this.setOnClickButton('nodePreview', () => this.showPreview(false), undefined, 0, true)
    this.registerGuide('ExploreAwardWin.btnOffline', 'btnOffline')
  }

  override initView(): void {
    this.bindRed(ExploreVal.Red.award_full, undefined, 'btnOffline')
    const toggle = this.get('toggleSub', XToggle)
    if (toggle) {
      toggle.isChecked = ExploreModel.ins.getOfflineSubToggle()
      toggle.setOnClickToggle(({ isChecked }) => ExploreModel.ins.checkThenSubscribeOfflineAward(isChecked))
    }
    this.updateImg('imgEffic', CfgUtils.getIconByCode(Currency.LingQi))
    this.showStore()
    this.updateXList('listPreview', GameUtils.createProps(this.previewItems()))
    this.showPreview(false)
    this.scheduleOnce(() => {
      zq.display.addSkeleton(EFFECT, this.get('effNode'), { isAutoPlay: true, loop: true })
    }, EFFECT_SECONDS)
    this.ask()
  }

  private ask(): void {
    this.reqModuleAction(ASK, { msg: 1 })
  }

  private onSecond(): void {
    this.showTimes()
    this.ask()
  }

  private showTimes(): void {
    const left = ExploreModel.ins.getLeftOfflineTime()
    this.updateLabel('labOnline', DateUtils.getFormatBySecond1(ExploreModel.ins.getOnlineTime()))
    this.updateLabel('labOffline', left > 0 ? DateUtils.getFormatBySecond1(left) : this.localized('explore.full'))
  }

  private showStore(): void {
    this.showTimes()
    const earned = ExploreModel.ins.gjAwards.map(({ key, value }): ItemPair => [key, Number(value)])
    this.updateXList('listAward', GameUtils.createProps(earned))
  }

  /** Running events add to what idling may bring; the newest comes first. */
  private previewItems(): ItemPair[] {
    const { extra_rewrad = [], drop_rewrad = {} } = ExploreModel.ins.getCfg('Config')
    const loops = models.ActLoopModel as { getIsOpenById?(id: number): boolean }
    const events = Object.entries(drop_rewrad).filter(([id]) => loops.getIsOpenById?.(Number(id)))
    return [...events.reverse().map(([, code]): ItemPair => [code, 1]), ...extra_rewrad]
  }

  private showPreview(isShown: boolean): void {
    this.get('nodePreview', isShown)
  }

  private onClaim(): void {
    const { gap_time = 0 } = ExploreModel.ins.getCfg('Config')
    if (ExploreModel.ins.getOnlineTime() < gap_time) {
      zq.module.toast('explore.cannot_get_offline', true, [gap_time])
      return
    }
    const isOn = this.get('toggleSub', XToggle)?.isChecked ?? false
    this.reqModuleAction(CLAIM, { msg: isOn ? 1 : 0 })
    shared.SdkUtils?.burialPoint(CLAIM_POINT)
    ExploreModel.ins.checkThenSubscribeOfflineAward(isOn)
  }
}
