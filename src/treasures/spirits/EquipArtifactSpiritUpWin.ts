/*
 * Raises a spirit by one level at the price of free spirits like it. drawSpirit reads the bag and
 * fills likes, choose keeps the picks, the mark in the list and the counter in step, and onUp
 * plays an effect and sends the ids of the picks. When the server reports success, startAnew drops
 * the picks, fetches the spirit again and redraws.
 */
import { Ask } from '../../../proto'
import { models } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { drawPiece, drawPieceName } from '../../equipment/pieces/drawPiece'
import { BaseItem, BaseWinComp, playFirst, playOnce, XList, XListItem } from '../../ui'
import type { SpiritVO } from '../SpiritVO'

const FORGED = Ask.raiseSpirit
const EFFECT = 51000918
const EFFECT_PLACE = { x: -52, y: -3 } as const
const [ENOUGH, MISSING] = ['#188d1c', '#ff0000']

/** A spirit gains a level by many of its like. */
export class EquipArtifactSpiritUpWin extends BaseWinComp<SpiritVO> {
  private likes: readonly SpiritVO[] = []
  private chosen: readonly SpiritVO[] = []

  override initEvents(): void {
    this.setOnClickButton('btnPut', this.onPut)
    this.setOnClickButton('btnUp', this.onUp)
    // A click switches between none and all. With 7 likes and a cost of 3 the counter reads 7/3,
    // and onUp still sends only the first 3.
    this.get('listView', XList)?.setClickListener(() => this.choose(this.chosen.length > 0 ? [] : this.likes))
    this.onResActionSuc(FORGED, this.startAnew)
  }

  override initView(): void {
    this.keepDrawn(this.drawSpirit)
  }

  /** so many of its like the next level takes; none at the end */
  private get cost(): number {
    const next = this._vdata.getLevelCfg(1)
    // A cost of 0 in the row counts as 1, because 0 is kept for the last level: it hides the cost,
    // the likes and the button, and makes onUp return.
    return next ? next.upgrade_cost || 1 : 0
  }

  private drawSpirit(): void {
    const { _vdata: spirit, cost } = this
    const bag = models.BagModel
    const next = spirit.getLevelCfg(1)
    this.likes = next ? bag.getSimilarSpiritsInBag(spirit, true) : []
    drawPiece(this, spirit)
    drawPieceName(this, spirit)
    this.updateLabel('labelLv', next ? this.localized('role.levelshow', next.cid) : this.localized('equip.plaidTop'))
    this.updateImg('imgCost', spirit.icon)
    this.updateXList('listView', bag.foldSpirits(this.likes))
    this.setShown('lbNone', this.likes.length === 0)
    for (const name of ['costNode', 'likesNode', 'btnNode']) {
      this.setShown(name, cost > 0)
    }
    // Picks that are no longer among the likes fall away. The comparison is by identity, so a pick
    // lasts only while the bag gives out the same object.
    this.choose(this.chosen.filter((one) => this.likes.includes(one)))
  }

  private choose(chosen: readonly SpiritVO[]): void {
    const { cost } = this
    this.chosen = chosen
    const list = this.get('listView', XList)
    if (list) {
      // All picks are shown as one mark on the first stack; -1 clears it.
      list.selectedId = chosen.length > 0 ? 0 : -1
    }
    const isEnough = chosen.length >= cost
    this.updateLabel('labelCost', { text: `${chosen.length}/${cost}`, colour: isEnough ? ENOUGH : MISSING })
  }

  private onPut(): void {
    if (this.chosen.length < this.cost) {
      // With too few likes this takes what there is, and the counter stays red.
      this.choose(this.likes.slice(0, this.cost))
    }
  }

  private onUp(): void {
    const { cost, chosen } = this
    if (cost === 0) {
      return
    }
    if (chosen.length < cost) {
      zq.module.toast(Tip.lacksThings)
      return
    }
    // The ids are fixed before the effect starts, so a change of the choice while it plays doesn't
    // alter the request. The keys count from 0.
    const cost_list = chosen.slice(0, cost).map(({ spirit_id }, key) => ({ key, value: spirit_id }))
    playFirst(this, {
      play: (over) => playOnce(EFFECT, this.get('img_sdbanner'), over, EFFECT_PLACE),
      ask: () => zq.proxy.partner.reqSpiritUpgrade({ uid: this._vdata.spirit_id, cost_list }),
    })
  }

  /** Clears the choice, since its spirits are used up. */
  private startAnew(): void {
    this.chosen = []
    // If the bag doesn't find the spirit, the old data stays, so the window still has something to
    // draw.
    this.setViewData(models.BagModel.getSpirit(this._vdata.spirit_id) ?? this._vdata)
    zq.module.toast('equip.hechengchenggong', true, [this._vdata.name])
    this.keepDrawn(this.drawSpirit)
  }
}

/** All free spirits of a kind and level. */
export class SpiritStackItem extends XListItem<SpiritVO> {
  override dataChanged(): void {
    // The clone carries the settings for this cell, so the spirit in the bag stays as it is.
    this.get('BaseItem', BaseItem, { data: this.data.clone().carry({ canClick: false, isShowNum: true }) })
  }

  override onSelected(isSelected: boolean): void {
    this.setShown('imgSelect', isSelected)
  }
}

register('SpiritStackItem', SpiritStackItem)
