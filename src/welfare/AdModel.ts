import { Ask } from '../../proto'
import { BaseModel } from '../app/BaseModel'
import { GlobalVar } from '../app/GlobalVar'
import { AdType, AdUploadSrc, AdVal, lastWatchKey, MORE_IDLE_ADS, RESET_KEY } from '../app/items/AdVal'
import { models, shared } from '../app/registry'
import { sendSurely } from '../app/surely'
import { Tip } from '../app/tips'
import { DateUtils } from '../app/utils/DateUtils'
import { zq } from '../app/zq'
import type { AdRow } from './tables'
import { AD_FREE_CARD, AdGift, WelfareVal } from './WelfareVal'

export { AdType, AdVal } from '../app/items/AdVal'

const WATCHED = Ask.noteWatchedAd

export interface AdInfo {
  readonly type: number
  readonly totalTimes: number
  readonly leftTimes: number
  /** seconds until the player can watch the next ad; 0 or less means now */
  readonly countDownTime: number
  readonly cd: number | undefined
  readonly redId: number | undefined
  readonly canWatch: boolean
}

/** Counts for each place with ads how many the player has watched today, and tells when the next ad is allowed. */
export class AdModel extends BaseModel {
  declare static readonly ins: AdModel

  getWatchTimes(type: number): number {
    return this.get(type) ?? 0
  }

  /** Returns the server's time in seconds. */
  getLastWatchTime(type: number): number {
    return this.get(lastWatchKey(type)) ?? 0
  }

  getNextWatchTimeLeft(type: number): number {
    const cd = this.getRow(type)?.cd
    return cd ? this.getLastWatchTime(type) + cd - zq.timer.getServerTime() : 0
  }

  /** Whether the card of the month spares its owner the ads, as the highest lifelong card does. */
  get isMonthAdFree(): boolean {
    return isOffered() && !GlobalVar.discountFlag
  }

  /** Whether the player gets the rewards of ads without watching any. */
  canSkipAdWatch(): boolean {
    const welfare = models.WelfareModel
    const hasMonth = !GlobalVar.discountFlag && !!welfare.getPrivilegeData(WelfareVal.ActId.yuecard)
    return hasMonth || welfare.lifeCardCode === AD_FREE_CARD
  }

  getAdInfo(type: number): AdInfo {
    const { times = 0, cd, red_id: redId } = this.getRow(type) ?? {}
    const totalTimes = times + (type === AdType.Explore ? models.RoleModel.vo.getPrivilege(MORE_IDLE_ADS) : 0)
    const countDownTime = this.getNextWatchTimeLeft(type)
    const info = { type, totalTimes, countDownTime, cd, redId }
    if (!isOffered()) {
      return { ...info, leftTimes: 0, canWatch: false }
    }
    const leftTimes = totalTimes - this.getWatchTimes(type)
    return { ...info, leftTimes, canWatch: leftTimes > 0 && (!cd || countDownTime <= 0) }
  }

  getAdRed(type: number): number {
    return this.getRow(type)?.red_id ?? 0
  }

  /** Reports to the operators' statistics that the player was offered an ad. */
  tellShown(type: number): void {
    if (this.getAdInfo(type).canWatch) {
      shared.SdkUtils?.uploadAdAction(type, AdUploadSrc.Show)
    }
  }

  /**
   * Tells the player why no ad is available now. `wait`: a tip, or words with a place for the time until the next ad.
   */
  sayWhyNot(type: number, wait: number | string = 'common.ad_cool_time'): void {
    const { leftTimes, countDownTime } = this.getAdInfo(type)
    if (leftTimes <= 0) {
      zq.module.toast(Tip.noAdsLeft)
    } else {
      zq.module.toast(wait, typeof wait === 'string', [DateUtils.getFormatBySecond11(countDownTime)])
    }
  }

  /** Shows the ad of a place, and then tells the server that the player has watched it. `claim` requests the reward. */
  watch(type: number, claim?: () => void): void {
    this.show(type, () => this.reqAdWatchSuc(type, [], claim))
  }

  /** Shows an ad for one of the day's gifts; afterwards the gift is requested. */
  watchForGift(id: number): void {
    const taken = () => models.WelfareModel.getAdGiftBuyTime(id)
    this.show(AdType.AdGift, () => {
      const before = taken()
      sendSurely(
        () => zq.proxy.activity.reqAdvertBuy(AdGift.watched, id),
        () => taken() > before,
      )
    })
  }

  private show(type: number, onOver: () => void): void {
    const sdk = shared.SdkUtils
    sdk?.uploadAdAction(type, AdUploadSrc.Click)
    sdk?.watchAd(() => {
      sdk.uploadAdAction(type, AdUploadSrc.Over)
      onOver()
    })
  }

  /**
   * Tells the server that the player has watched an ad. The request is repeated if it gets lost, because phones put the
   * game into the background during an ad. `params`: the purpose of the ad, which some places need.
   */
  reqAdWatchSuc(type: number, params: { key: number; value: number }[] = [], claim?: () => void): void {
    const last = this.getLastWatchTime(type)
    const send = () => {
      zq.proxy.module.sendMsg(WATCHED, { type, params })
      claim?.()
    }
    sendSurely(send, () => this.getLastWatchTime(type) > last)
  }

  override onSetMetaData(key: number, previous?: number | string): void {
    if (key === RESET_KEY && previous && previous !== this.get(RESET_KEY)) {
      for (const other of this.getKeys()) {
        if (other !== RESET_KEY) {
          this.setData(other, 0)
        }
      }
    }
  }

  /** Lights badges only for players who needn't watch the ads. */
  protected override checkRed(): void {
    if (!isOffered()) {
      const isFree = models.WelfareModel.lifeCardCode === AD_FREE_CARD
      zq.rd.setRdTimes(AdVal.Red.NoAdMoie, isFree && hasGift() ? 1 : 0)
    } else if (this.canSkipAdWatch()) {
      for (const { id, red_id } of rows().values) {
        const isReady = id === AdType.AdGift ? hasGift() : this.getAdInfo(id).canWatch
        if (red_id) {
          zq.rd.setRdTimes(red_id, isReady ? 1 : 0)
        }
      }
    }
  }

  private getRow(type: number): AdRow | null {
    return rows().get(type)
  }
}

const rows = () => zq.cfg.get('Video').get('Advertisement')

const isOffered = (): boolean => shared.SdkUtils?.adEnable() ?? false

/** Whether the player can claim a chest for watched ads, or one of today's gifts. */
function hasGift(): boolean {
  const welfare = models.WelfareModel
  const watched = welfare.advertData?.watch_count ?? 0
  const video = zq.cfg.get('Video')
  const chests = Object.keys(video.get('Config').target_award ?? {}).map(Number)
  return (
    (watched > 0 && chests.some((count) => watched >= count && welfare.getAdvertAwardState(count) === 0)) ||
    video.get('Gift').values.some(({ id }) => welfare.getAdGiftBuyTime(id) < 1)
  )
}
