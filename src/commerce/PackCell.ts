import type { ChargeConfigRow } from '../app/cfg/rows'
import { GameUtils } from '../app/items/GameUtils'
import { models } from '../app/registry'
import { zq } from '../app/zq'
import { Label } from '../engine'
import { ComBuyButton, stampGone, XListItem } from '../ui'
import { COLOUR } from '../ui/theme'

const NAME = '5F311A'
/** brown text can't be read on the shade of a locked pack */
const LIGHT = { look: 'lightSmall', props: { outlineColor: COLOUR.outline, outlineSize: 2 } } as const
const SHADED = '979797'
const BADGE = [-7, -2] as const
/** type of charges that are paid with items of the bag */
export const PAID_WITH_THINGS = 1
/** tag of a pack -> label of its mark ("a must", "good value") */
const MARKS: { readonly [tag: number]: string } = { 1: '50000013', 2: '50000014' }

/** Data of a pack for its cell. */
export interface Pack {
  readonly cfg: ChargeConfigRow
  readonly bought: number
  readonly tag?: number
  readonly isNew?: boolean
  /** the pack needs a higher VIP level */
  readonly isLocked?: boolean
}

/** Tells whether the pack has reached its limit of purchases. A pack without a limit never does. */
export const isSoldOut = ({ cfg: { buy_time }, bought }: Pick<Pack, 'cfg' | 'bought'>): boolean =>
  buy_time !== undefined && bought >= buy_time

export const isFree = ({ money = 0, currency }: ChargeConfigRow): boolean => money === 0 && !currency

export const needsVip = ({ vip_limit = 0 }: ChargeConfigRow): boolean => vip_limit > models.RoleModel.vip

/** Gives the order of a pack in lists: packs for sale first, then packs that need a higher VIP level, then sold-out packs. */
export function saleGroup({ cfg, bought }: Pick<Pack, 'cfg' | 'bought'>): number {
  return bought >= (cfg.buy_time ?? 0) ? 2 : Number(needsVip(cfg))
}

/** "VIP3", and "SVIP12" from where the great ones begin. */
export const vipName = (level: number): string => `${models.RoleModel.isSVIP(level) ? 'SVIP' : 'VIP'}${level}`

/** Draws a `PackRow`. Each kind of offer defines how its packs are bought. */
export abstract class PackCell<Data> extends XListItem<Data> {
  /** null if the tables lack the pack */
  protected abstract packOf(data: Data): Pack | null
  protected abstract buy(pack: Pack): void

  get pack(): Pack | null {
    return this.data ? this.packOf(this.data) : null
  }

  override initEvents(): void {
    this.setOnClickButton('btnBuy', this.onBuy)
  }

  private onBuy(): void {
    const { pack } = this
    if (pack) {
      this.buy(pack)
    }
  }

  override dataChanged(): void {
    this.keepDrawn(this.follow)
  }

  private follow(): void {
    const { pack } = this
    if (pack) {
      this.drawPack(pack)
    }
  }

  protected drawPack(pack: Pack): void {
    const { cfg, isNew = false, isLocked = false } = pack
    const isOver = isSoldOut(pack)
    this.updateXList('listAward', GameUtils.createProps(cfg.props ?? []))
    this.updateRichText('labDec', [
      isLocked
        ? {
            text: this.localized('shop.packOpensAt', [cfg.name, vipName(cfg.vip_limit ?? 0)]),
            textColor: COLOUR.light,
            props: LIGHT.props,
          }
        : { text: cfg.name ?? '', textColor: NAME },
    ])
    this.updateLabel('labLimit', this.limitWords(pack))
    this.get('labLimit', Label, { look: isLocked ? LIGHT.look : 'small' })
    this.setColorFilter(this.node, isLocked ? SHADED : null)
    this.setShown('icon_unlock', isLocked)
    stampGone(this, 'imgGot', isOver, cfg)
    this.setShown('imgNewRed', isNew)
    this.setShown('btnBuy', !isOver)
    this.drawPrice(cfg, isOver, isLocked)
    this.drawMark(isOver ? undefined : pack.tag)
  }

  protected limitWords({ cfg: { buy_time, recharge_limit_type = 0 }, bought }: Pack): string {
    const left = Math.max(0, (buy_time ?? 0) - bought)
    return buy_time === undefined
      ? this.localized('act.noLimit')
      : this.localized(`welfare.xiangou_${recharge_limit_type}`, [left, buy_time])
  }

  private drawPrice(cfg: ChargeConfigRow, isOver: boolean, isLocked: boolean): void {
    const { currency, money = 0, discount } = cfg
    const button = this.get('btnBuy', ComBuyButton, { autoHideCosts: true })
    button?.setCost(currency ? [currency] : null)
    button?.setActionText(
      currency
        ? this.localized('welfare.buy')
        : money > 0
          ? this.localized('common.yuan1', [money])
          : this.localized('welfare.free'),
    )
    button?.setGray(isLocked).showRed(isFree(cfg) && !isOver && !isLocked, BADGE)
    this.setShown('nodeBubble', discount !== undefined && !currency && money > 0 && !isOver)
    this.updateLabel('labZhe', `${discount ?? 0}b`)
  }

  private drawMark(tag = 0): void {
    const effect = MARKS[tag]
    zq.display.playOnly(effect, Object.values(MARKS), this.setShown('imgMark', !!effect))
  }
}
