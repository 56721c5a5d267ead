import { zq } from '../../app/zq'
import { type Node, register } from '../../engine'
import { BaseWinComp, BtnColorType, type ClickRecord, RichEventComp, XButton, XList, XListItem } from '../../ui'
import type { WayLink } from '../souls/tables'
import { attributeWords } from '../tips/gearTips'
import { goToFirst, wayLinks } from '../wayLinks'
import { drawPiece, type LevelledPiece } from './drawPiece'

const Tab = { free: 0, taken: 1 } as const
const FREE = 'common.notWorn'

/** The owner of the slots, and the slot that is selected first. */
export interface PlaceOf<Owner> {
  readonly vo: Owner
  readonly other: { readonly type: number }
}

export interface PieceSlot {
  readonly piece: LevelledPiece
  readonly name: string
  readonly isShut?: boolean
}

interface PieceEntry {
  /** null for the entry with the ways to get more */
  readonly piece: LevelledPiece | null
  // biome-ignore lint/suspicious/noExplicitAny: each kind of gear has a bag of its own
  readonly view: PieceBag<any, any, any>
}

/** Lets the player choose the piece for each slot. A slot takes only its own sort. */
export abstract class PieceBag<Owner, Piece extends LevelledPiece, Data = PlaceOf<Owner>> extends BaseWinComp<Data> {
  static readonly links = ['onClickWay']
  protected slot = 0
  private tab: number = Tab.free

  protected abstract readonly ways: readonly WayLink[] | undefined
  /** text about the ways to get pieces */
  protected abstract readonly hint: string
  protected abstract slots(): readonly PieceSlot[]
  protected abstract free(): readonly Piece[]
  /** pieces that are in slots */
  protected abstract taken(): readonly Piece[]
  /** piece in the selected slot; an empty slot has a piece without a level */
  abstract readonly inside: Piece
  abstract isInside(piece: Piece): boolean
  abstract takeOut(): void
  abstract putIn(piece: Piece): void
  /** moves the piece from another slot */
  abstract move(piece: Piece): void

  /** Hook: the slot that is selected first. */
  protected get firstSlot(): number {
    return (this._vdata as PlaceOf<Owner>).other.type
  }

  /** Hook: draws the part below the slots. */
  protected drawMore(): void {}

  /** Hook: tells whether a slot can be selected. A closed slot shows its condition. */
  protected canChoose(_slot: number): boolean {
    return true
  }

  override initEvents(): void {
    this.get('richWay', RichEventComp)?.setReceiver(this)
    this.get('listSlots', XList)?.setClickListener(({ index }: ClickRecord) => this.choose(index + 1))
    this.get('listTabs', XList)?.setSelectHandler((_: Node | null, tab: number) => {
      this.tab = tab
      this.keepDrawn(this.drawBag)
    })
  }

  override initView(): void {
    this.slot = this.firstSlot
    this.updateRichText('richWay', this.localized(this.hint, [wayLinks(this.ways)]))
    this.updateXList('listTabs', [{ text: this.localized(FREE) }, { text: this.localized('equip.yzp') }]).selectedId =
      Tab.free
  }

  private choose(slot: number): void {
    if (this.canChoose(slot)) {
      this.slot = slot
      this.keepDrawn(this.drawBag)
    }
  }

  private drawBag(): void {
    const { inside, slot, tab } = this
    this.updateXList(
      'listSlots',
      this.slots().map((place, at) => ({ ...place, isChosen: at + 1 === slot })),
    )
    const own = inside.getValid() ? [inside] : []
    const pieces = tab === Tab.free ? [...own, ...this.free()] : this.taken()
    const entries: PieceEntry[] = pieces.map((piece) => ({ piece, view: this }))
    this.updateXList('listPieces', pieces.length > 0 ? [...entries, { piece: null, view: this }] : [])
    this.setShown('emptyNode', pieces.length === 0)
    this.drawMore()
  }

  use(piece: Piece): void {
    if (this.isInside(piece)) {
      this.takeOut()
    } else if (piece.owner) {
      this.move(piece)
    } else {
      this.putIn(piece)
    }
  }

  goToMore(): void {
    goToFirst(this.ways)
  }

  onClickWay(_event: unknown, module: string): void {
    zq.module.openModule(module)
  }
}

/** Shows one of the slots with its piece. */
export class PieceSlotItem extends XListItem<PieceSlot & { readonly isChosen: boolean }> {
  override dataChanged(): void {
    const { piece, name, isChosen, isShut = false } = this.data
    drawPiece(this, piece)
    this.setShown('imgAdd', !isShut && !piece.getValid())
    this.setShown('imgLock', isShut)
    this.updateLabel('labName', { text: name, colour: isShut ? SHUT : OPEN })
    this.setShown('imgSelect', isChosen)
  }
}

const [OPEN, SHUT] = ['#441b0a', '#cc332f']

/** Gives the attributes as text, two in a line. */
function attributesOf(piece: LevelledPiece | null): string {
  const lines = piece?.getAttributes().toDescriptions() ?? []
  return lines
    .map((line, at) => attributeWords(line) + (at % 2 === 0 ? '     ' : '\n'))
    .join('')
    .slice(0, -1)
}

/** Shows a piece with a button that puts it on or takes it off. */
export class PieceBagItem extends XListItem<PieceEntry> {
  override initEvents(): void {
    const openMore = () => this.data.view.goToMore()
    this.setOnClickButton('btnMore', openMore)
    this.setOnClickButton('btnIcon', () =>
      this.data.piece ? zq.display.openTips(this.data.piece.clone().carry({ btnVisible: false })) : openMore(),
    )
    this.setOnClickButton('btnWear', () => this.data.piece && this.data.view.use(this.data.piece))
  }

  override dataChanged(): void {
    const { piece, view } = this.data
    drawPiece(this, piece)
    this.updateLabel('labName', piece?.name ?? '')
    this.updateLabel('labAttr', attributesOf(piece))
    this.setShown('btnMore', piece === null)
    this.setShown('btnWear', piece !== null)
    const isInside = piece !== null && view.isInside(piece)
    const words = view.inside.isReal ? (isInside ? 'role.xx' : 'role.cd') : 'equip.zp'
    this.get('btnWear', XButton)
      ?.setBtnLabel(this.localized(words))
      .setDefaultBgByType(isInside ? BtnColorType.Small_Green : BtnColorType.Small_Yellow)
  }
}

register('PieceSlotItem', PieceSlotItem)
register('PieceBagItem', PieceBagItem)
