import { YunUtils } from '../../../app/events/YunUtils'
import { GlobalVar } from '../../../app/GlobalVar'
import { SysTipsLayerType, SysTipsType } from '../../../app/items/GameEnum'
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { log } from '../../../framework'
import { fetchParts } from '../../../ui/prefabs'
import { RedPacketModel } from './RedPacketModel'

export const RedPackRainVal = { Keys: { clickNum: 2, clickTotalNum: 3, active: 4 } } as const

const { Keys } = RedPackRainVal
const _default = { [Keys.clickNum]: 0, [Keys.clickTotalNum]: 0, [Keys.active]: 0 }
const Action = { open: 1, end: 2 } as const
const LATE = 2
/** number of the further view with its notice */
const NOTICE = 1

/** Holds a rain of red packets, which a greeting to other servers starts. */
export class RedPackRainModel extends RedPacketModel {
  /** the hours have begun, and the player must still be told */
  private isArmed = false
  /** whether the event was open a second ago */
  private wasOpen = false

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(_default, notify)
    zq.gms.on('GlobalPerSecond', this.onSecond, this)
  }

  override getCount(): number {
    return this.get(Keys.clickNum) ?? 0
  }

  get isActive(): boolean {
    return !!this.get(Keys.active)
  }

  override get isRaining(): boolean {
    return this.isActive
  }

  override openPacket(): void {
    zq.proxy.yunProxy.reqAction({ id: this.type, action: Action.open })
  }

  /** Ends the rain. After the end of the event no request is needed. */
  override endRain(): void {
    if (models.YunModel.checkOpen(this.type)) {
      zq.proxy.yunProxy.reqAction({ id: this.type, action: Action.end })
    }
  }

  /** Opens the rain when it begins, and closes the chat in which the greeting was sent. */
  override onSetMetaData(key: number): void {
    if (key === Keys.active && this.isActive && GlobalVar.isEnterGame && !zq.module.has(UIID.RedPaperWin)) {
      zq.module.openModule(UIID.RedPaperWin, { actId: this.type })
      zq.module.remove(UIID.ChatWin)
    }
  }

  // ---------------------------------------------------------------- the hours

  isOpen(isTold = false): boolean {
    return this.say(
      this.whyShut(this.type, (time, from) => time < from),
      this.type,
      isTold,
    )
  }

  /** Tells whether the hours have just begun, with some seconds of tolerance for slow phones. */
  isOpenTime(): boolean {
    return zq.timer.getTodayPassTime() - this.getConfig().open_time[0] < LATE
  }

  private onSecond(): void {
    const isOpen = this.isOpen() && models.YunModel.hasCome(this.type)
    this.isArmed ||= isOpen && !this.wasOpen && this.isOpenTime()
    this.wasOpen = isOpen
    this.checkOpenAct()
  }

  /** Opens the event for a player at the idle battle, and shows a notice to others. It waits for the end of a fight. */
  checkOpenAct(): void {
    if (!this.isArmed || !GlobalVar.isEnterGame || !this.isOpen() || zq.layerMgr.has(UIID.FightSence)) {
      return
    }
    this.isArmed = false
    if (zq.guide.logic.isInGuajiView()) {
      zq.module.open(this.type)
    } else {
      this.tell().catch((error) => log.view.warn('the notice of red packets did not come', error))
    }
  }

  private async tell(): Promise<void> {
    const load = YunUtils.getExtraCls(this.type, NOTICE)
    const cls = load && (await fetchParts(load))
    zq.sysTipsMgr.addTips({
      data: { id: this.type },
      prefab: YunUtils.getPrefab(this.type, undefined, NOTICE),
      type: SysTipsType.stayType,
      layerType: SysTipsLayerType.stayLayer,
      cls,
    })
  }
}
