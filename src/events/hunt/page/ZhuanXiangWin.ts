import { GameUtils } from '../../../app/items/GameUtils'
import { GameEvent, ModuleId, models, shared } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { Layout } from '../../../engine'
import { BaseWinComp, XButton } from '../../../ui'

const SHINE = 51000320
/** base of the keys for the number of purchases of each pack */
const PACKS_FROM = 200_000
const [CELL, GAP] = [102.6, 20]

const packs = (): number[] => zq.cfg.get('Treasure').get('EquipGift').keys.map(Number)
const isBought = (charge: number): boolean => !!models.ChargeModel.getChargeData(charge)

/** Tells whether an exclusive pack is still for sale. */
export const hasPack = (): boolean => packs().some((charge) => !isBought(charge))

/** Sells packs for artifacts one at a time. */
export class ZhuanXiangWin extends BaseWinComp<undefined> {
  private chargeId = 0
  /** purchases of all packs when the window was opened */
  private before = ''

  override initEvents(): void {
    this.setOnClickButton('buyBtn', this.onBuy)
    this.onModelEvent(ModuleId.ChargeModel, this.closeWhenBought)
  }

  override initView(): void {
    zq.display.addSkeleton(SHINE, this.get('effNode'), { isAutoPlay: true, loop: true })
    this.before = this.bought
    this.drawPack()
  }

  private drawPack(): void {
    const all = packs()
    this.chargeId = all.find((charge) => !isBought(charge)) ?? all.at(-1) ?? 0
    const { discount = 0, props = [], money = 0 } = models.ChargeModel.getChargeCfg(this.chargeId) ?? {}
    this.updateLabel('labTitle', `x${discount}b`)
    this.updateXList('itemList', GameUtils.createProps(props))
    this.get('itemList', Layout, { width: CELL * props.length + GAP * (props.length - 1) + GAP })
    this.get('buyBtn', XButton)
      ?.setBtnLabel(this.localized('welfare.yuan', [money]))
      .setGrayScale(isBought(this.chargeId))
  }

  private onBuy(): void {
    if (this.chargeId && !isBought(this.chargeId)) {
      shared.SdkUtils?.pay(this.chargeId)
    }
  }

  private get bought(): string {
    const model = models.ChargeModel
    const counts = model.getKeys().filter((key) => key > PACKS_FROM)
    return counts.map((key) => `${key}:${model.get(key)}`).join()
  }

  /** Closes the window after the purchase of any pack. */
  private closeWhenBought(): void {
    if (this.bought !== this.before) {
      this.close()
      zq.gms.dispatchEvent(GameEvent.TreasureZX)
    }
  }
}
