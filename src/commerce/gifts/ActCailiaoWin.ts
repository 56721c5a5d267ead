/*
 * Lists packs whose contents are partly fixed and partly picked by the player. The window sorts
 * the rows and gives them to the list; a cell turns its row into a Pack, draws the fixed items and
 * fills two slots with the picks. A tap on a slot comes back to the cell through a callback,
 * because the slot knows nothing of the pack. The picks live in the model and are read afresh for
 * a draw, a tap or a purchase, so the cell holds no copy that could go stale.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { Layout, register } from '../../engine'
import { BaseItem, BaseViewComp, BaseWinComp } from '../../ui'
import { isSoldOut, type Pack, PackCell, saleGroup } from '../PackCell'
import type { MaterialRow } from '../tables'
import { tellOrderedChoice } from './orderedChoice'

const Colour = { words: 'f6ce99', time: '85f38b' } as const
/** width of an item in a row */
const THING = 90
const PLACES = [0, 1] as const

const model = () => models.ActCailiaoModel
/**
 * A charge without a row becomes a bare id, so buy_time and the other optional fields are
 * undefined and readers need defaults.
 */
const packOf = ({ recharge_id, tag }: MaterialRow): Pack => ({
  cfg: models.ChargeModel.getChargeCfg(recharge_id) ?? { id: recharge_id },
  bought: model().getBuyCount(recharge_id),
  tag,
})

/** Shows the weekly packs. The player chooses some of their items. */
export class ActCailiaoWin extends BaseWinComp {
  override initView(): void {
    this.keepDrawn(this.drawPacks)
    this.tellTimeLeft('labTime', () => model().getLeftTime(), {
      words: 'welfare.huodongshengyushijian',
      colours: [Colour.words, Colour.time],
      ended: this.close,
    })
  }

  private drawPacks(): void {
    const packs = zq.cfg.get('ActiPush').get('Materials').values
    this.updateXList(
      'listPack',
      [...packs].sort((a, b) => saleGroup(packOf(a)) - saleGroup(packOf(b))),
    )
  }
}

export class ActCailiaoItem extends PackCell<MaterialRow> {
  protected packOf = packOf

  protected override limitWords({ cfg: { buy_time = 0 }, bought }: Pack): string {
    // With buy_time 3 and one purchase the words get 2 and 3. The lower bound keeps the first
    // number at 0 if more were bought than the limit says.
    return this.localized('welfare.huodongxianghouy', [Math.max(0, buy_time - bought), buy_time])
  }

  protected override drawPack(pack: Pack): void {
    super.drawPack(pack)
    const { props = [], material = [] } = this.data
    this.updateXList('listAward', GameUtils.createProps(props))
    this.setShown('listAward', props.length > 0)
    // The width follows the number of items: three items take 3 * 90 = 270.
    this.get('listAward', Layout, { width: THING * props.length })
    this.setShown('imgPlus', props.length > 0 && material.length > 0)
    for (const place of PLACES) {
      const chosen = this.chosen(place)
      this.setShown(`slot${place}`, place < material.length || chosen !== undefined)
      this.get(`slot${place}`, CailiaoSlot)?.fill({
        thing: chosen,
        isFixed: isSoldOut(pack),
        onTap: () => this.onClickSlot(place),
      })
    }
  }

  private chosen(place: number): ItemPair | undefined {
    const { id, material } = this.data
    // The model holds an index into the list of this place. An index outside that list gives
    // undefined, which callers read as "nothing chosen yet".
    return material?.[place]?.[model().getItemIndex(id, place)]
  }

  private onClickSlot(place: number): void {
    const chosen = this.chosen(place)
    if (!isSoldOut(packOf(this.data))) {
      zq.module.open(UIID.ActCaiLiaoChooseWin, { cfg: this.data, caoweiIdx: place })
      tellOrderedChoice(this.data.recharge_id)
    } else if (chosen) {
      zq.display.openTips(GameUtils.createProps([chosen])[0])
    }
  }

  protected buy({ cfg, bought }: Pack): void {
    // Each list of materials needs a pick before the purchase goes on. A pack without materials
    // passes at once.
    if (this.data.material?.some((_, place) => this.chosen(place) === undefined)) {
      zq.module.toast('bag.xuanzedaoju', true)
    } else {
      models.ChargeModel.getGiftByChargeId(cfg.id, bought)
    }
  }
}

interface Filling {
  /** the item that the player has chosen */
  readonly thing: ItemPair | undefined
  /** the choice can't be changed */
  readonly isFixed: boolean
  readonly onTap: () => void
}

/** Shows a place for an item that the player chooses. */
export class CailiaoSlot extends BaseViewComp {
  private filling: Filling | undefined

  override initEvents(): void {
    // Reads the filling at the time of the tap, so one handler serves whatever fill() stored last.
    this.setOnClickButton('btnSlot', () => this.filling?.onTap())
  }

  override initShow(): void {
    // Draws what fill() may have stored before the slot was shown; without a filling the slot
    // looks empty.
    this.drawFilling()
  }

  fill(filling: Filling): void {
    this.filling = filling
    this.drawFilling()
  }

  private drawFilling(): void {
    const { thing, isFixed } = this.filling ?? {}
    this.setShown('BaseItem', thing !== undefined)
    this.setShown('imgAdd', thing === undefined)
    this.setShown('imgChange', thing !== undefined && !isFixed)
    if (thing) {
      this.get('BaseItem', BaseItem, { data: GameUtils.createProps([thing])[0] })
    }
  }
}

register('ActCailiaoItem', ActCailiaoItem)
register('CailiaoSlot', CailiaoSlot)
