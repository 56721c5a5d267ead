import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { ItemPair } from '../../../app/cfg/rows'
import { GlobalVar } from '../../../app/GlobalVar'
import { QualityType } from '../../../app/items/GameEnum'
import { GameUtils } from '../../../app/items/GameUtils'
import type { ItemObject } from '../../../app/items/itemKinds'
import { isEvent, isOver } from '../../../app/items/seasons'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { type Node, register, stopTweens, TouchEventName, tween } from '../../../engine'
import type { Award } from '../../../items/gain/award'
import { playHeadline } from '../../../items/gain/headline'
import { lastDraw } from '../../../items/gain/lastDraw'
import { chipsIn, partsOf } from '../../../items/gain/transferGainList'
import { BaseItem, BaseWinComp, ComBuyButton, XList, XListItem } from '../../../ui'
import { PrizeClass } from '../tables'

const TITLES = { usual: 50000100, egg: 50000121 } as const
/** effects around big prizes, and around the biggest ones */
export const GLOW = 51000023
export const GRAND = 'effect2'
const MOST_HEIGHT = 385
const MOST_WIDTH = 700
const POP = { after: 0.15, each: 0.05, seconds: 0.16 } as const

export interface DrawGain {
  readonly msg: Award
  /** text key of "draw again"; the parameter is the number of draws */
  readonly btnText?: string
  /** number of draws that the event offers at once */
  readonly multMark?: number
  /** price of one draw; 1 when absent */
  readonly itemNumOne?: number
  /** no further draw is offered */
  readonly shieldBtnNode?: boolean
  readonly imgDecStr?: string
}

/**
 * Groups the prizes of a draw by class, in the order of the draw. Items that the player already has are shown as the chips
 * that he got for them.
 */
export function prizesOf(award: Award): Map<number, ItemObject[]> {
  const classes = new Map<number, ItemObject[]>()
  const chips = chipsIn(award)
  award.data.forEach((entry, at) => {
    const kind = Number(award.params[at] ?? PrizeClass.usual)
    const came = partsOf(entry, chips, true).map(([{ key, value }]): ItemPair => [Number(key), Number(value)])
    classes.set(kind, [...(classes.get(kind) ?? []), ...GameUtils.createProps(came)])
  })
  return classes
}

/** Shows the prizes of a draw, the big ones separately, with a button to draw again. */
export class PrayTreeGainWin extends BaseWinComp<DrawGain> {
  override _darkAlpha = 0.8
  /** a tap shows all usual prizes at once */
  protected readonly canHurry: boolean = true
  private revealed = 0
  private hasBegun = false
  /** the draw belongs to a limited-time event */
  private isOfEvent = false

  override playOpenSound(): void {
    zq.sound.playEffect('ui_currency_award')
  }

  override initEvents(): void {
    this.get('listItems', XList)?.setRenderHandler((node: Node, id: number) => {
      stopTweens(node)
      node.setScale(this.hasBegun && id >= this.revealed ? 0 : 1)
    })
    if (this.canHurry) {
      this.get('listItems')?.on(TouchEventName.Start, this.showAll, this)
    }
    this.setOnClickButton('btnSure', this.onAgain)
    this.setOnClickButton('btnCancle', this.close)
    this.get('nodeBlank')?.on(TouchEventName.End, this.onClickClose, this)
  }

  override initView(): void {
    const { msg, imgDecStr } = this._vdata
    playHeadline(this.get('effNode'), GlobalVar.notUseEgg ? TITLES.usual : TITLES.egg)
    const prizes = prizesOf(msg)
    const usual = prizes.get(PrizeClass.usual) ?? []
    const hasBig = this.showBig(prizes.get(PrizeClass.big) ?? [], prizes.get(PrizeClass.biggest) ?? [])
    this.showUsual(usual)
    this.setShown('nodeLow', !hasBig || usual.length === 0)
    this.setShown('imgDec', !!imgDecStr)
    this.updateLabel('labDec', imgDecStr)
    this.offerAgain()
  }

  // ---------------------------------------------------------------- prizes

  /** Hook: shows the big prizes; returns whether there are any. */
  protected showBig(big: readonly ItemObject[], biggest: readonly ItemObject[]): boolean {
    const all = [
      ...big.map((vo): BigPrize => ({ vo, isGrand: false })),
      ...biggest.map((vo): BigPrize => ({ vo, isGrand: true })),
    ]
    this.setShown('nodeBig', all.length > 0)
    this.updateXList('listAward', all)?.setScrollMaxSize(MOST_WIDTH)
    return all.length > 0
  }

  private showUsual(prizes: readonly ItemObject[]): void {
    this.setShown('nodeItems', prizes.length > 0)
    this.hasBegun = true
    this.updateXList('listItems', prizes)?.setScrollMaxSize(MOST_HEIGHT)
    this.scheduleOnce(() => this.reveal(), POP.after)
  }

  /** Shows the usual prizes one after the other, as far as they are in sight. */
  private reveal(): void {
    const cell = this.hasBegun ? this.get('listItems', XList)?.getItemByListId(this.revealed) : null
    if (!cell) {
      this.showAll()
      return
    }
    this.revealed++
    tween(cell).to(POP.seconds, { scaleX: 1, scaleY: 1 }, { easing: 'quintOut' }).start()
    this.scheduleOnce(() => this.reveal(), POP.each)
  }

  private showAll(): void {
    if (this.hasBegun) {
      this.hasBegun = false
      const cells = this.get('listItems', XList)?.displayData ?? []
      for (const { item } of cells.filter(({ id }) => id >= this.revealed)) {
        item.setScale(1)
      }
    }
  }

  // ---------------------------------------------------------------- draw again

  /** Hook: number of draws for the button; undefined for no button. */
  protected againCount(): number | undefined {
    const { msg, multMark, shieldBtnNode } = this._vdata
    // awards without a further draw can have a type that isn't the id of an event
    const model = !shieldBtnNode && isEvent(msg.type) ? models.YunModel.getModel(msg.type) : undefined
    return lastDraw().againNum === 1 ? 1 : (multMark ?? (model as { readonly multMark?: number } | undefined)?.multMark)
  }

  private offerAgain(): void {
    const { btnText = '', itemNumOne = 1, shieldBtnNode } = this._vdata
    const count = this.againCount()
    const held = models.BagModel.getItemCount(lastDraw().againItemId)
    const isOffered = !shieldBtnNode && !!count && held >= count * itemNumOne
    this.isOfEvent = !isOver(this._vdata.msg.type)
    this.setShown('btnNode', isOffered)
    this.setShown('btnBlank', !isOffered)
    lastDraw().againNum = count ?? lastDraw().againNum
    if (isOffered) {
      this.get('btnSure', ComBuyButton)
        ?.setCostColor('FFFFFF')
        .setCostColor1('ff8c8c')
        .setCost([[lastDraw().againItemId, count * itemNumOne]])
        .setActionText(this.localized(btnText, [count]))
    }
  }

  private onAgain(): void {
    // the event may have ended while the window was open
    if (this.isOfEvent && isOver(this._vdata.msg.type)) {
      zq.module.toast('act.timetip3', true)
      this.close()
    } else if (!lastDraw().rests) {
      this.close()
      this.dispatchEvent('ChouAgain', { type: this._vdata.msg.type })
    }
  }

  override onDispose(): void {
    this.dispatchEvent('PrayTreeGainWinClose', { type: this._vdata.msg.type })
  }
}

interface BigPrize {
  readonly vo: ItemObject
  readonly isGrand: boolean
}

/** Shows a prize with its name, above a light. */
export class PrizeItem<Data = ItemObject> extends XListItem<Data> {
  protected showPrize(vo: ItemObject): void {
    this.get('BaseItem', BaseItem, { data: vo })
    const label = this.updateLabel('labName', vo.name ?? '')
    if (label) {
      label.colour = CfgUtils.getQualityColorByCode(vo.code, QualityType.Drak)
    }
  }

  override dataChanged(): void {
    this.showPrize(this.data as ItemObject)
  }
}

export class BigPrizeItem extends PrizeItem<BigPrize> {
  override dataChanged(): void {
    const { vo, isGrand } = this.data
    this.showPrize(vo)
    const actName = isGrand ? GRAND : 'effect'
    zq.display.addSkeleton(GLOW, this.get('nodeEff'), { isAutoPlay: true, loop: true, actName, x: -90 })
  }
}

register('PrizeItem', PrizeItem)
register('BigPrizeItem', BigPrizeItem)
