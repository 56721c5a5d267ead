/*
 * Lists the player's boats and lets him change partner and bait for each. FishingBaitView sorts
 * the slots and gives one to each FishingBaitItem, which draws the boat, copies its bait order
 * from the model and fills a list of FishingLureItem cells. A tap on a bait comes back through the
 * entry's onTap to the boat, which changes its own copy first and then asks the server. Slot and
 * place are different numbers: the slot is the index of a boat in the player's record, the place
 * is the position where it lies.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { Known } from '../../app/reads'
import { models } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseItem, BaseViewComp, XListItem } from '../../ui'
import { contestOf } from './FishItem'
import type { FishingModel } from './FishingModel'
import { FishingPanel } from './FishingPanel'
import { FishingVar, SLOTS, SUPREME } from './FishingVar'
import { widePicture } from './pictures'

const { Keys, View } = FishingVar

/** Shows the player's boats and the baits on their hooks. */
export class FishingBaitView extends FishingPanel {
  /** slots in the order of the list; equal ones keep their order */
  private readonly order: number[] = [...SLOTS]

  override initEvents(): void {
    // Several contests may be open with different skins, so only the event that carries this
    // contest's skin closes the view.
    this.addEvent('FishingCloseView', (_, skin) => skin === this.actModel.skin && this.closeWin())
  }

  override initShow(): void {
    this.updateLabel('tipsTxt', this.actModel.Config.hint_dec_2 ?? '')
    this.keepDrawn(this.drawBoats)
  }

  private cellOf(slot: number): FishingBaitItem | null {
    // Cells are named from 1 by their position in the order, not by slot. With the order [2, 3,
    // 1], slot 2 is drawn in FishingBaitItem1.
    return this.get(`FishingBaitItem${this.order.indexOf(slot) + 1}`, FishingBaitItem)
  }

  private drawBoats(): void {
    const model = this.actModel
    // Higher places come first, and slots without a boat, whose place is 0, go to the end. Places
    // 0, 21 and 12 for slots 1, 2 and 3 give the order [2, 3, 1].
    this.order.sort((a, b) => model.placeIn(b) - model.placeIn(a))
    for (const slot of this.order) {
      this.cellOf(slot)?.setData(this.actId, slot)
    }
  }
}

/**
 * What a bait cell needs to draw itself. It carries its tap handler, so the cell needs no
 * reference to the boat it belongs to.
 */
export interface BaitEntry {
  readonly item: number
  readonly place: number
  readonly model: FishingModel
  readonly onTap: () => void
}

/** Shows a boat. */
export class FishingBaitItem extends BaseViewComp {
  private actId = 0
  private slot = 0
  /** numbers of the baits, the first one to be used first; null without a boat */
  private readonly baits = new Known<readonly number[] | null>(null)

  override initEvents(): void {
    this.setOnClickButton('partnerBtn', this.openDispatch)
    this.setOnClickButton('cancleBtn', () => this.model.reqCanclePosByKey(this.place))
    this.setOnClickButton('addbg', this.add)
  }

  override initShow(): void {
    this.begin()
  }

  /**
   * May be called before the cell is shown. The values are then only stored, and initShow starts
   * the drawing.
   */
  setData(actId: number, slot: number): void {
    Object.assign(this, { actId, slot })
    if (this.isShow) {
      this.begin()
    }
  }

  private begin(): void {
    // An actId of 0 means that setData has not been called yet, so there is no model to read.
    if (this.actId) {
      // takeBaits must come before drawBaits, which reads the order that it stores and draws
      // nothing while that is null.
      for (const draw of [this.drawBoat, this.takeBaits, this.drawBaits]) {
        this.keepDrawn(draw)
      }
    }
  }

  private get model(): FishingModel {
    return contestOf(this.actId)
  }

  /**
   * Gives 0 when the slot has no boat.
   */
  private get place(): number {
    return this.model.placeIn(this.slot)
  }

  // ---------------------------------------------------------------- drawing

  private drawBoat(): void {
    const { model, slot } = this
    const partner = model.partnerIn(slot)
    this.setShown('erSpr', partner !== null)
    this.setShown('emptySpr', partner === null)
    // An empty slot gets the plain background and an empty level. drawBaits stops by itself then,
    // because takeBaits stores null without a partner.
    if (!partner) {
      this.updateImg('listBack', 'common1#bg_g9', false)
      this.updateLabel('titleTxt', model.text('pqys'))
      this.updateLabel('lvTxt', '')
      return
    }
    const isSupreme = model.get(Keys.GroundArea + slot) === SUPREME
    this.updateLabel('titleTxt', model.text(isSupreme ? 'zzyc' : 'ptyc'))
    this.updateImg('listBack', widePicture(model, isSupreme ? 'img_zhizundi' : 'img_putongdi'), false)
    this.get('partner', BaseItem, { data: partner })
    const name = this.updateLabel('labName', partner.name)
    if (name) {
      name.colour = CfgUtils.getQualityColor(partner.quality)
    }
  }

  /** Takes the baits that the server knows; the player may then choose others. */
  private takeBaits(): void {
    const { model, slot } = this
    this.baits.value = model.partnerIn(slot) ? model.getBaitsInfo(slot) : null
  }

  private drawBaits(): void {
    const { model, place } = this
    if (!this.baits.value) {
      return
    }
    // The entries follow the order of the bait table, not the order of use, so a bait keeps its
    // position in the list after a tap.
    const entries = model.lureKeys.map((item): BaitEntry => ({ item, place, model, onTap: () => this.choose(item) }))
    this.updateXList('listBait', entries)
    this.drawLevel()
  }

  private drawLevel(): void {
    const { model, slot } = this
    // Bait and partner both add levels. With level 12, 2 from the bait and 3 from the partner, the
    // text ends in 12（+5）; without a bonus the brackets are left out.
    const bonus = model.getBaitAddLv(this.baitInUse) + model.getPartnerAddLvByIdx(slot)
    const level = `${this.localized('tips.dengji')}${model.lv}`
    this.updateLabel('lvTxt', bonus > 0 ? `${level}（+${bonus}）` : level)
  }

  /** bait in use by the order that the player sees, which may not be saved yet */
  private get baitInUse(): number {
    const { lureKeys, defaultBait } = this.model
    // Bait numbers count from 1 and the keys from 0, so bait 3 is lureKeys[2]. A number without a
    // bait is dropped.
    const items = (this.baits.value ?? []).flatMap((bait) => lureKeys[bait - 1] ?? [])
    // The first bait in the order that is in stock wins. The default bait counts as in stock
    // whatever the bag holds, and is also the result when no other fits.
    return items.find((item) => item === defaultBait || models.BagModel.getItemCount(item) > 0) ?? defaultBait
  }

  // ---------------------------------------------------------------- taps

  /** Puts a bait first. The others keep their order. */
  private choose(item: number): void {
    const { model, slot } = this
    const baits = this.baits.value
    // An item that is not in the table gives 0, which the check of the order below turns away.
    const bait = model.lureKeys.indexOf(item) + 1
    // The default bait can be chosen without owning one; for the others one piece must be in the
    // bag.
    if (!baits || (item !== model.defaultBait && !GameUtils.isEnoughItem([[item, 1]], true))) {
      return
    }
    if (baits[0] !== bait && baits.includes(bait)) {
      // Choosing 3 in the order [1, 2, 3] gives [3, 1, 2], which is sent as 312. The digits have
      // no separator, so the format relies on bait numbers below 10.
      const order = [bait, ...baits.filter((one) => one !== bait)]
      this.baits.value = order
      // The new order is already stored at this point. If the request does not end as done, the
      // order known to the model is taken again. The request names the slot, unlike the one for
      // recalling a boat, which names the place.
      this.whenAnswered(
        () => model.reqUseBaitOrder(slot, order.join('')),
        (state) => state !== 'done' && this.keepDrawn(this.takeBaits),
      )
    }
  }

  private openDispatch(): void {
    this.model.openView(View.DispatchView, this.place)
  }

  private add(): void {
    const { model, slot } = this
    if (slot <= 0 || !this.actId) {
      return
    }
    // A boat leads to the choice of its partner. Without one, a player who already uses two boats
    // and has no pass is led to the pass, and others get the list of grounds.
    if (this.place > 0) {
      this.openDispatch()
    } else if (model.used >= 2 && !model.hasPass) {
      zq.module.open(model.Config.token_id)
    } else {
      model.reqGroundBaseInfo()
    }
    // Reached after each of the three ways, so the bait view makes room for what was opened or
    // asked for.
    this.dispatchEvent('FishingCloseView', model.skin)
  }
}

/** Shows a bait that can be used. */
export class FishingLureItem extends XListItem<BaitEntry> {
  override initEvents(): void {
    this.setOnClickButton('listBg', () => this.data.onTap())
  }

  override dataChanged(): void {
    const { item, place, model } = this.data
    const [level, exp] = [model.getBaitAddLv(item), model.getBaitAddExp(item)]
    // The tick follows the order stored in the model, not the copy that the boat changes on a tap.
    this.setShown('Checkmark', model.getUsingBaitByGId(place) === item)
    const lines = [
      exp > 0 ? `${model.text('jy')}${exp}` : '',
      level > 0 ? `${this.localized('tips.dengji')}+${level}` : '',
    ]
    this.updateLabel('expTxt', lines.filter(Boolean).join('\n'))
    const thing = GameUtils.createOneProp([item, 0])
    this.get('BaseItem', BaseItem, { data: thing })
    const name = this.updateLabel('baitName', thing?.name ?? '')
    if (name) {
      name.colour = CfgUtils.getQualityColorByCode(item)
    }
    const count = () => MathUtls.toOneSimple(models.BagModel.getItemCount(item))
    // The default bait shows a fixed text in place of a number, in line with its use without
    // regard to the bag.
    this.updateLabel('baitNum', item === model.defaultBait ? model.text('wx') : count())
  }
}

register('FishingBaitItem', FishingBaitItem)
register('FishingLureItem', FishingLureItem)
