/*
 * Lists packs of skins with their rewards, a buy button and a figure that changes in turns. The
 * view joins the parallel lists of the config by place into one object per pack and adds the
 * model, so that an item can ask for the purchases when it draws or is tapped. Texts and buttons
 * follow all data changes, whereas the figure is rebuilt only when its skins differ, so a purchase
 * doesn't restart the fading.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { missingWearers } from '../../../app/items/skins'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { Node, register, tween } from '../../../engine'
import { XButton, XListItem } from '../../../ui'
import { YunBasePanel } from '../../YunBasePanel'
import type { SkinDirectBuyModel } from './SkinModels'

const FADE_SECONDS = 3
const FIGURE = 'modelNode'

interface SkinPack {
  readonly charge: number
  readonly model: SkinDirectBuyModel
  /** figures that are shown in turns, and their position */
  readonly move: readonly number[]
  readonly position: readonly [x: number, y: number]
}

/** Sells packs with skins in a list. */
export class SkinDirectBuyView extends YunBasePanel<SkinDirectBuyModel> {
  override initShow(): void {
    this.keepDrawn(this.drawPacks)
    this.showTimeLeft('labTime')
  }

  private drawPacks(): void {
    const { actModel: model } = this
    const { recharge_id, move, position } = model.list
    this.updateXList(
      'listView',
      recharge_id.map(
        (charge, at): SkinPack => ({ charge, model, move: move[at] ?? [], position: position[at] ?? [0, 0] }),
      ),
    )
  }
}

/** Shows a pack, with a figure that wears the skin. */
export class SkinDirectBuyItem extends XListItem<SkinPack> {
  /** number of the visible figure */
  private turn = 0
  /**
   * Ids of the drawn figures, joined to a text so that two lists are compared by content and not
   * by reference.
   */
  private figures = ''

  override initEvents(): void {
    this.setOnClickButton('btnBuy', this.onBuy)
  }

  override dataChanged(): void {
    const { charge, model, move } = this.data
    const row = models.ChargeModel.getChargeCfg(charge)
    if (!row) {
      return
    }
    const { name = '', buy_time = 0, props = [], money = 0 } = row
    const left = model.leftOf(row)
    this.updateLabel('labelTitle', `${name}${this.localized('welfare.xiangou3', [left, buy_time])}`)
    this.updateXList('listAward', GameUtils.createProps(props))
    this.get('btnBuy', XButton)?.setBtnLabel(this.localized('common.yuan1', [money]))
    const missing = missingWearers(props)
    // The hint about missing wearers matters only while the pack can still be bought, so it goes
    // together with the button.
    this.setShown('labWaits', left > 0 && missing !== '')
    this.updateLabel('labWaits', this.localized('cards.skinNoGain', [missing]))
    this.setShown('btnBuy', left > 0)
    this.setShown('icon_received6', left === 0)
    if (this.figures !== move.join()) {
      this.figures = move.join()
      this.drawFigure()
    }
  }

  private onBuy(): void {
    const { charge, model } = this.data
    // The count is read from the model at the tap, so it doesn't depend on when the item was last
    // drawn.
    const bought = model.boughtOf(charge)
    models.ChargeModel.getGiftByChargeId(charge, bought)
  }

  // ---------------------------------------------------------------- figure

  /** Shows the figures in turns. One fades out before the next appears. */
  private drawFigure(): void {
    const { move, position } = this.data
    const place = this.get('nodeFigure')
    // The former stand has to go first, because the new one gets the same name and this lookup
    // finds it by name.
    place?.getChild(FIGURE)?.destroy()
    const stand = place?.addChild(new Node(FIGURE)).setPosition(position[0], position[1])
    if (!stand) {
      return
    }
    this.turn = 0
    this.showNext(stand)
    if (move.length > 1) {
      // A round takes 3 seconds to full opacity and 3 to none, and the figure is changed at the
      // dark end. With two figures, one stays for 6 seconds and returns every 12.
      tween(stand)
        .to(FADE_SECONDS, { opacity: 255 })
        .to(FADE_SECONDS, { opacity: 0 })
        .call(() => this.showNext(stand))
        .repeatForever()
        .start()
    }
  }

  private showNext(stand: Node): void {
    const { move } = this.data
    // The remainder turns the growing counter into a place: with two figures, turns 0, 1, 2 give
    // places 0, 1, 0. For an empty list the remainder is NaN, the lookup finds nothing and 0 is
    // used as the id.
    zq.display.addSkeleton(move[this.turn % move.length] ?? 0, stand, { isAutoPlay: true, loop: true, flip: true })
    this.turn++
  }
}

register('SkinDirectBuyItem', SkinDirectBuyItem)
