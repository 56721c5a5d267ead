import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { PAID_WITH_THINGS, type Pack, PackCell } from '../../../commerce/PackCell'
import { register } from '../../../engine'
import type { Award } from '../../../items/gain/award'
import { showAward } from '../../../items/gain/awardQueue'
import { priceText } from '../../../net/host/prices'
import { ComBuyButton } from '../../../ui'
import { shine } from '../../../ui/display/shine'
import { DrawPanel } from '../../draws/DrawPanel'
import type { VoucherConfig, VoucherRow, Yunying45Model } from './Yunying45Model'

const SPIN = 51061101
const RESTING = 'w'
/** [reel from the left, seconds until it stops]; the last reel stops first */
const REELS = [
  [1, 3.5],
  [2, 3],
  [3, 2.5],
] as const

interface Voucher {
  readonly row: VoucherRow
  /** number of its picture, from 1 */
  readonly number: number
  readonly model: Yunying45Model
}

/** Sells packs whose value is drawn, and shows the value on reels. */
export class YunYing45View extends DrawPanel<Yunying45Model, VoucherConfig> {
  /** number of purchases of each pack at the last update */
  private known: readonly number[] = []
  private bought: VoucherRow | null = null
  /** number of the current animation, so that timers of an earlier one do nothing */
  private play = 0

  override initEvents(): void {
    this.onModelEvent(this.actId, this.spinForBought)
    this.addEvent('Yunying45Award', (_, award) => this.holdAward(award))
    this.setOnClickButton('btnRank', () => zq.module.open(this.config.skip_1 ?? 0))
  }

  override initShow(): void {
    this.setShown('btnRank', !!this.config.skip_1)
    for (const [reel] of REELS) {
      this.updateLabel(`labReel${reel}`, RESTING)
    }
    this.known = this.counts
    this.keepDrawn(this.drawPacks)
    this.showTimeLeft('labTime')
  }

  private get counts(): readonly number[] {
    const { actModel: model } = this
    return model.packs.map((row) => model.boughtOf(row))
  }

  private drawPacks(): void {
    const { actModel: model } = this
    const packs = model.packs.map((row, at): Voucher => ({ row, number: at + 1, model }))
    this.updateXList('listView', packs)
  }

  /** Finds the pack that was just bought by its number of purchases, and starts the reels. */
  private spinForBought(): void {
    const { known, counts } = this
    this.known = counts
    const bought = this.actModel.packs.find((_, at) => (counts[at] ?? 0) > (known[at] ?? 0))
    if (bought && this.node.activeInHierarchy) {
      // the award of an earlier purchase is shown first
      this.endPlay()
      this.bought = bought
      this.spin()
    }
  }

  // ---------------------------------------------------------------- the reels

  private spin(): void {
    const play = ++this.play
    this.beginPlay(() => this.stopAll())
    for (const [reel, seconds] of REELS) {
      this.updateLabel(`labReel${reel}`, '')
      shine(this.get(`nodeReel${reel}`), SPIN)
      this.scheduleOnce(() => play === this.play && this.stop(reel), seconds)
    }
  }

  private stop(reel: number): void {
    this.showReel(reel)
    if (reel === 1) {
      this.endPlay()
    }
  }

  private stopAll(): void {
    this.play++
    for (const [reel] of REELS) {
      this.showReel(reel)
    }
  }

  /** Shows the digit of the value on a reel. A short value has no digits for the last ones. */
  private showReel(reel: number): void {
    const value = String(this.actModel.get(this.bought?.id ?? 0) ?? '')
    shine(this.get(`nodeReel${reel}`), 0)
    this.updateLabel(`labReel${reel}`, value[reel - 1] ?? '')
  }

  protected override openAward(award: Award): void {
    showAward(award)
  }
}

export class Yunying45Item extends PackCell<Voucher> {
  protected packOf({ row, model }: Voucher): Pack | null {
    const cfg = models.ChargeModel.getChargeCfg(row.charge_id)
    return cfg && { cfg: { ...cfg, buy_time: cfg.buy_time ?? 0 }, bought: model.boughtOf(row) }
  }

  protected override drawPack(pack: Pack): void {
    super.drawPack(pack)
    const { row, number } = this.data
    const { cfg } = pack
    this.updateImg('imgIcon', `yunying45_1#img_pack_${number}`)
    this.updateLabel('labRate', this.localized('yunying.percent45', [Math.max(...row.times)]))
    if (!cfg.currency && cfg.money) {
      this.get('btnBuy', ComBuyButton)?.setAutoChkDscView(false).setActionText(priceText(cfg))
    }
  }

  protected override limitWords(pack: Pack): string {
    return pack.cfg.buy_time ? super.limitWords(pack) : ''
  }

  protected buy({ cfg: { id, type, currency }, bought }: Pack): void {
    if (type === PAID_WITH_THINGS && currency) {
      zq.module.open(UIID.LimitedCoinBuyWin, { id, actId: this.data.model.type })
    } else {
      models.ChargeModel.getGiftByChargeId(id, bought)
    }
  }
}

register('Yunying45Item', Yunying45Item)
