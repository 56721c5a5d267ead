import { getAttr } from '../../app/attributes/attrLine'
import type { GameEvents } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, type ClickRecord, XButton, XList, XListItem } from '../../ui'
import { drawPiece, drawPieceName, type LevelledPiece } from './drawPiece'

/** height of the list of attributes, which scrolls if it is longer */
const MOST = 220

type Choice = 'PlaidSelected' | 'SpiritSelected'

interface Comparison {
  readonly name: string
  readonly now: string
  readonly next: string
  /** every other row has a strip as its background */
  readonly isStriped: boolean
}

/** Raises the level of a piece with a second piece of the same kind. */
export abstract class PieceForge<Piece extends LevelledPiece> extends BaseWinComp<Piece> {
  private material: Piece | null = null

  /** event of the choice of the material */
  protected abstract readonly choice: Choice
  protected abstract readonly forged: readonly number[]
  /** the bag holds the items for the next level */
  protected abstract readonly canForge: boolean
  protected abstract openPicker(material: Piece | null): void
  protected abstract forge(material: Piece): void
  /** a piece at the highest level, for a preview without buttons */
  protected abstract best(): Piece
  /** first row that has a strip as its background */
  protected readonly firstStrip: 0 | 1 = 1

  override initEvents(): void {
    this.setOnClickButton('btnMaterial', () => this.openPicker(this.material))
    this.setOnClickButton('btnForge', this.onForge)
    this.setOnClickButton('btnPreview', () => zq.display.openTips(this.best()))
    this.addEvent(this.choice, (_, material) => this.choose(material as LevelledPiece as Piece))
    for (const request of this.forged) {
      this.onResActionSuc(request, this.startAnew)
    }
  }

  override initView(): void {
    this.keepDrawn(this.drawForge)
    this.keepDrawn(this.drawMaterial)
  }

  protected get piece(): Piece {
    return this._vdata
  }

  /** copy with the next level; null at the highest level */
  private get next(): Piece | null {
    return this.piece.getTempByLevel(1).getValid()
  }

  private drawForge(): void {
    const { piece } = this
    const isTop = this.next === null
    drawPiece(this, piece)
    drawPieceName(this, piece)
    this.updateLabel('labLevel', this.localized('common.jie', piece.level))
    this.updateLabel('labNext', this.localized('common.jie', piece.level + 1))
    for (const name of ['nextNode', 'materialNode', 'btnForge']) {
      this.setShown(name, !isTop)
    }
    this.setShown('imgTop', isTop)
    this.updateXList('listAttr', this.comparison()).setScrollMaxSize(MOST)
  }

  private comparison(): Comparison[] {
    const now = this.piece.getAttributes()
    const next = (this.next ?? this.piece).getAttributes()
    const before = new Map(now.toDescriptions().map((line) => [line.key, line]))
    const lines = next.toDescriptions().sort((a, b) => a.key - b.key)
    return lines.map(({ key, name, showValue }, at) => {
      const own = before.get(key) ?? getAttr(key, 0)
      return { name, now: own.showValue, next: showValue, isStriped: at % 2 === this.firstStrip }
    })
  }

  private choose(material: Piece): void {
    this.material = material
    this.keepDrawn(this.drawMaterial)
  }

  private drawMaterial(): void {
    const { material, canForge } = this
    drawPiece(this, material, 'itemMaterial', 'imgAddMaterial')
    drawPieceName(this, material, 'labMaterial')
    const result = material ? this.next : null
    drawPiece(this, result, 'itemResult', 'imgAddResult')
    this.setShown('imgAddResult', false)
    drawPieceName(this, result, 'labResult')
    this.get('btnForge', XButton)?.setGrayScale(material === null)
    this.showGrowth(material !== null && canForge, undefined, 'btnForge')
    this.showGrowth(material === null && canForge, undefined, 'btnMaterial')
  }

  private onForge(): void {
    if (this.material) {
      this.forge(this.material)
    } else {
      zq.module.toast('equip.cailiaobuzu', true)
    }
  }

  /** Clears the material, which is used up. */
  protected startAnew(): void {
    zq.module.toast('equip.hechengchenggong', true, [this.piece.name])
    this.material = null
    this.keepDrawn(this.drawForge)
    this.keepDrawn(this.drawMaterial)
  }
}

/** Shows an attribute before and after the forge. */
export class PieceForgeAttrItem extends XListItem<Comparison> {
  override dataChanged(): void {
    const { name, now, next, isStriped } = this.data
    const isSame = now === next
    this.updateLabel('labAttr', name)
    this.updateLabel('labNow', isSame ? '' : now)
    this.setShown('imgArrow', !isSame)
    this.updateLabel('labNext', next)
    this.setShown('imgStrip', isStriped)
  }
}

export interface PiecePick<Piece> {
  /** the piece that is forged */
  readonly cur: Piece
  readonly selected: Piece | null
}

/** Lets the player choose the piece that a forge uses up. */
export abstract class PiecePicker<Piece extends LevelledPiece & GameEvents[Choice]> extends BaseWinComp<
  PiecePick<Piece>
> {
  protected abstract readonly choice: Choice
  protected abstract likes(): readonly Piece[]
  protected abstract idOf(piece: Piece | null): number | undefined

  override initView(): void {
    const likes = this.likes()
    const chosen = this.idOf(this._vdata.selected)
    this.setShown('labHint', likes.length > 0)
    this.updateXList('listPieces', likes).selectedId = likes.findIndex((piece) => this.idOf(piece) === chosen)
    this.get('listPieces', XList)?.setClickListener(({ itemData }: ClickRecord<Piece>) => {
      zq.gms.dispatchEvent(this.choice, itemData)
      this.close()
    })
  }
}

/** Shows a piece that can be used up. */
export class PieceChoiceItem extends XListItem<LevelledPiece> {
  override dataChanged(): void {
    drawPiece(this, this.data)
    drawPieceName(this, this.data)
  }

  override onSelected(isSelected: boolean): void {
    this.setShown('imgSelect', isSelected)
  }
}

register('PieceForgeAttrItem', PieceForgeAttrItem)
register('PieceChoiceItem', PieceChoiceItem)
