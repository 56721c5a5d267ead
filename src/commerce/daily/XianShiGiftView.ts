/*
 * Lists the gifts of a server's first days and lets the player buy them or take the free ones. The
 * view joins each table row with its charge config and its purchase count; the items draw and act
 * on that joined data alone. The count is therefore a snapshot that lasts until drawGifts runs
 * again.
 */
import type { ChargeConfigRow } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models, shared } from '../../app/registry'
import { DAY } from '../../app/spans'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BasePanelComp, BtnColorType, stampGone, XButton, XListItem } from '../../ui'
import { XianShiGiftModel } from './XianShiGiftModel'

const ACT = 1
const BY_DAY = 1
const BADGE = [-5, -5] as const
/**
 * Indexed by a gift's tag: 1 gives bimai, 2 gives chaozhi, and 0 or an unlisted tag gives no mark.
 */
const MARKS: readonly (string | undefined)[] = [undefined, 'bimai', 'chaozhi']

interface Gift {
  readonly id: number
  readonly cid: number
  readonly recharge_id: number
  readonly tag?: number
  readonly count: number
  readonly cfg: ChargeConfigRow
}

/**
 * Without a buy_time the limit is 0, so such a gift counts as gone from the start.
 */
const isLeft = ({ count, cfg }: Gift): boolean => count < (cfg.buy_time ?? 0)

/** Gifts of a server's first days. */
export class XianShiGiftView extends BasePanelComp {
  override initShow(): void {
    this.keepDrawn(this.drawGifts)
    const [, last = 0] = zq.cfg.get('Rankingact').get('GiftConfig').get(ACT)?.open_time ?? []
    const days = () => last - models.ServerModel.open_days
    // With last day 7 on day 3, four whole days are added to the rest of today. On day 7 only the
    // rest of today counts, and from day 8 on it is 0.
    this.tellTimeLeft('labTime', () => (days() < 0 ? 0 : days() * DAY + zq.timer.getTodayLeftTime()), {
      words: 'copy.fight_last_time1',
      spell: DateUtils.getFormatBySecond3,
      over: 'copy.isend',
    })
  }

  private drawGifts(): void {
    const rows = zq.cfg.get('Rankingact').get('GiftAct').get(ACT)?.values ?? []
    const gifts = rows.flatMap((row): Gift[] => {
      const cfg = models.ChargeModel.getChargeCfg(row.recharge_id)
      // Purchases limited by the day are counted in another model than the rest.
      const counts = cfg?.recharge_limit_type === BY_DAY ? models.DayChargeModel : XianShiGiftModel.ins
      // A row without a charge config is left out, as it has neither price nor limit.
      return cfg ? [{ ...row, count: counts.getChargeData(cfg.id), cfg }] : []
    })
    // Two filters keep the table's order within both groups, with the used-up gifts at the end.
    this.updateXList('listView', [...gifts.filter(isLeft), ...gifts.filter((gift) => !isLeft(gift))])
  }
}

export class XianShiGiftItem extends XListItem<Gift> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', this.onTap)
  }

  override dataChanged(): void {
    const { cfg, count, tag = 0 } = this.data
    const { name = '', props, money = 0, buy_time = 0, discount = 0, recharge_limit_type = 0 } = cfg
    const hasSome = isLeft(this.data)
    this.updateLabel('labDec', name)
    this.updateXList('listAward', GameUtils.createProps(props))
    // The limit type picks the text; with buy_time 3 and one purchase it gets 2 and 3.
    this.updateLabel('labLimit', this.localized(`welfare.xiangou_${recharge_limit_type}`, [buy_time - count, buy_time]))
    this.setShown('btnGet', hasSome)
    stampGone(this, 'imgGot', !hasSome, cfg)
    this.get('btnGet', XButton)
      ?.setBtnLabel(money > 0 ? this.localized('common.yuan1', [money]) : this.localized('hatch.free'))
      .setDefaultBgByType(BtnColorType.Small_Yellow)
      .showRed(hasSome && money === 0, BADGE)
    this.setShown('boxDiscount', hasSome && money > 0 && discount > 0)
    this.updateLabel('labDiscount', `${discount}%`)
    const mark = hasSome ? MARKS[tag] : undefined
    this.setShown('imgMark', !!mark)
    this.updateImg('imgMark', mark && `common1_zh#img_${mark}`)
  }

  private onTap(): void {
    const { id, cid, cfg, count } = this.data
    if (!isLeft(this.data)) {
      return
    }
    // A price above 0 goes to the platform's payment, and nothing happens if SdkUtils is absent. A
    // free gift is asked for directly, by id and cid.
    if ((cfg.money ?? 0) > 0) {
      shared.SdkUtils?.pay(cfg.id, undefined, count)
    } else {
      zq.proxy.activity.reqXiangouFreeGet(id, cid)
    }
  }
}

register('XianShiGiftView', XianShiGiftView)
register('XianShiGiftItem', XianShiGiftItem)
