import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ChargeConfigRow } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models, shared } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { BtnColorType, stampGone, XButton, type XList, XListItem } from '../../ui'
import type { GiftEntry, GiftOrWay } from './gifts'
import { closedReason, wayOf } from './places'

const NAME = '4B3734'
const LOCKED = 'ff0000'
/** more things than have room */
const SCROLLS_FROM = 5
const GREAT_VALUE = 1

/** Why the gift is locked, as its title says it. */
function lockWords(
  { system_id, vip_limit = 0 }: ChargeConfigRow,
  say: (key: string, value: unknown) => string,
): string {
  const row = system_id ? zq.cfg.get('Systemopen').get('SystemOpen').get(String(system_id)) : null
  const stage = row?.open_explore ?? 0
  if (stage > models.ExploreModel.passed) {
    return say('welfare.guankaxiangou', stage)
  }
  return vip_limit > models.RoleModel.vip ? say('common.vip_level', vip_limit) : ''
}

/** A gift that holds the item, or a way to it that stands among the gifts. */
export abstract class GiftCell extends XListItem<GiftOrWay> {
  protected abstract readonly buyButton: string
  /** the fewest things with which the row's inner list can be dragged */
  protected readonly dragsFrom: number = SCROLLS_FROM
  private countdown = ''

  /** the effect of the jump button */
  protected abstract leave(way: NonNullable<ReturnType<typeof wayOf>>): void

  override initEvents(): void {
    this.setOnClickButton(this.buyButton, this.onClickBuy)
    this.setOnClickButton('btnJump', this.onClickJump)
  }

  override dataChanged(): void {
    const { data } = this
    this.removeSchedule(this.countdown)
    this.updateLabel('labCond', '')
    this.setShown('giftNode', typeof data !== 'number')
    this.setShown('wayNode', typeof data === 'number')
    if (typeof data === 'number') {
      this.drawWay(data)
    } else {
      this.drawGift(data)
    }
  }

  // ---------------------------------------------------------------- a way

  private drawWay(id: number): void {
    const way = wayOf(id)
    const reason = closedReason(way ?? {})
    this.updateLabel('labWay', way?.name ?? '')
    this.setShown('labCond', !!reason)
    this.updateLabel('labCond', reason)
    this.setShown('btnJump', !!way?.module && !reason)
  }

  private onClickJump(): void {
    const way = typeof this.data === 'number' ? wayOf(this.data) : null
    if (way) {
      this.leave(way)
    }
  }

  // ---------------------------------------------------------------- a gift

  private drawGift([charge, left, limit, seconds]: GiftEntry): void {
    const row = CfgUtils.getRechageCfg(charge)
    if (!row) {
      return
    }
    this.drawTitle(
      row.name ?? '',
      lockWords(row, (key, value) => this.localized(key, value)),
    )
    this.drawButton(row, left)
    this.updateLabel('labLimit', this.localized(`welfare.xiangou_${row.recharge_limit_type ?? 0}`, [left, limit]))
    const things = GameUtils.createProps(row.props)
    const list: XList = this.updateXList('listItem', things)
    list.unTouch = things.length < this.dragsFrom
    list.scrollView.horizontal = things.length >= SCROLLS_FROM
    const tag = CfgUtils.getActCfgByRecharge(charge)?.tag
    this.updateImg('imgTag', tag ? `welfare11#${tag === GREAT_VALUE ? 'img_bm' : 'img_cz'}` : '')
    if (seconds) {
      this.countDown(row.name ?? '', seconds)
    }
  }

  private drawTitle(name: string, more: string, textColor = LOCKED): void {
    this.updateRichText('labName', [
      { text: name, textColor: NAME },
      { text: more && `  ${more}`, textColor },
    ])
  }

  private drawButton(charge: ChargeConfigRow, left: number): void {
    const { id, money = 0 } = charge
    const isLocked = !!GameUtils.checkOpenGiftOpenWithTips(id)
    const button = this.get(this.buyButton, XButton)
    this.setShown(this.buyButton, left > 0)
    stampGone(this, 'imgGet', left <= 0, charge)
    this.setShown('icon_unlock', isLocked)
    button?.setDefaultBgByType(isLocked ? BtnColorType.Small_Green_Grey : BtnColorType.Small_Green)
    button?.setBtnLabel(this.localized('common.yuan1', money))
  }

  private countDown(name: string, left: number): void {
    const ends = zq.timer.getServerTime() + left
    const tick = () => {
      const seconds = ends - zq.timer.getServerTime()
      this.drawTitle(name, seconds > 0 ? `(${DateUtils.getFormatBySecond3(seconds)})` : '', NAME)
    }
    tick()
    this.countdown = this.setSchedule(tick, 1)
  }

  private onClickBuy(): void {
    if (typeof this.data === 'number') {
      return
    }
    const [charge] = this.data
    const reason = GameUtils.checkOpenGiftOpenWithTips(charge)
    if (reason) {
      zq.module.toast(reason)
    } else {
      shared.SdkUtils?.pay(charge)
    }
  }
}
