import type { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import type { Reader } from '../../app/reads'
import { type Node, NodeEvent, type Rect, register, Sprite, type SpriteFrame, tween } from '../../engine'
import { BaseViewComp } from '../views/BaseViewComp'
import { BaseButton } from '../widgets/BaseButton'
import type { XList } from './XList'

/** how a cell shows that it is selected: not at all, by a mark, by another picture of the mark */
export const SelectedMode = { NONE: 0, TOGGLE: 1, SWITCH: 2 } as const
export type SelectedMode = (typeof SelectedMode)[keyof typeof SelectedMode]

/** a handler run with (cell node, list id, entry) */
type CellHandler = Handler | null

/** ways out: x and y in sizes of the cell */
const EXITS: readonly (readonly [number, number])[] = [
  [0, 2],
  [2, 0],
  [0, -2],
  [-2, 0],
]

/** two rectangles that every test of every cell uses again */
const scratch = { cell: newRect(), view: newRect() }

function newRect(): Rect {
  return { x: 0, y: 0, width: 0, height: 0 }
}

/** the node's box around its place on the screen, without its scale */
function plainBox(node: Node, box: Rect): Rect {
  const { x, y } = node.worldPosition
  box.width = node.width
  box.height = node.height
  box.x = x - node.anchorX * node.width
  box.y = y - node.anchorY * node.height
  return box
}

/** Base of the cells of an `XList`, and of item cells that stand alone. */
// biome-ignore lint/suspicious/noExplicitAny: cells that don't say what they show take anything
export class XListItem<T = any> extends BaseViewComp {
  static override readonly order = -5001
  static override readonly saved: readonly string[] = [
    'selectedMode',
    'selectedFlag',
    'selectedSpriteFrame',
    'adaptiveSize',
    'isCheckInViewPort',
    'viewport',
  ]

  selectedMode: SelectedMode = SelectedMode.NONE
  /** marks the selected cell */
  selectedFlag: Node | null = null
  selectedSpriteFrame: SpriteFrame | null = null
  /** tells the list when its size changes */
  adaptiveSize = false
  /** draws only while it lies inside the viewport */
  isCheckInViewPort = false

  /** none for a cell outside a list */
  list: XList | null = null
  listId: number | undefined
  /** the function with which the list draws the cell; a cell outside of a list draws itself */
  drawing: Reader | undefined
  _initHandler: CellHandler = null
  _renderHandler: CellHandler = null
  _clearHandler: CellHandler = null

  protected _data: T | null | undefined
  protected _selected = false
  protected _rendered = false
  private _viewport: Node | null = null
  private _unselectedSpriteFrame: SpriteFrame | null | undefined
  private _selectedHandler: Handler | null = null
  private _changingCb: ((data: T) => unknown) | null = null
  private _eventReg = false
  private _isTouchClick = false
  private _playedItemShowAnim = false

  // ---------------------------------------------------------------- data

  get data(): T {
    return this._data as T
  }

  set data(data: T | null | undefined) {
    this._data = data
    this.drawAgain()
  }

  private drawAgain(): void {
    this._rendered = false
    if (this.isShow && !this.isInViewportMode) {
      this.doDataChanged()
    }
  }

  /** draws the data */
  dataChanged(): void {}
  /** hook: the cell leaves the viewport */
  dataCleared(): void {}
  /** the list keeps the cell for later */
  putPoolFunc(): void {}

  override start(): void {
    super.start()
    this._initHandler?.runWith(this.node)
    if (this._data !== undefined) {
      this.drawAgain()
    }
  }

  protected doDataChanged(): void {
    this.node.opacity = 255
    if (this._rendered && this.isCheckInViewPort) {
      return
    }
    this._rendered = true
    if (this.drawing) {
      this.drawing.goOn(() => this.drawData())
    } else {
      this.keepDrawn(this.drawData)
    }
  }

  private drawData(): void {
    this.dataChanged()
    this.doItemShowAnim()
    this._renderHandler?.runWith([this.node, this.listId, this._data])
  }

  protected doDataCleared(): void {
    this.node.opacity = 0
    if (this._rendered && this.isCheckInViewPort && this.checkCanDoClear()) {
      this._rendered = false
      this.dataCleared()
      this._clearHandler?.runWith([this.node, this.listId, this._data])
    }
  }

  checkCanDoClear(): boolean {
    return this._clearHandler !== null || this.dataCleared !== XListItem.prototype.dataCleared
  }

  /** true the first time: the cell may play how it comes in */
  doItemShowAnim(): boolean {
    const isFirst = !this._playedItemShowAnim
    this._playedItemShowAnim = true
    return isFirst
  }

  setPlayedItemShowAnim(played: boolean): void {
    this._playedItemShowAnim = played
  }

  // ---------------------------------------------------------------- in the viewport

  get viewport(): Node | null {
    return this._viewport ?? this.list?.node ?? null
  }

  set viewport(viewport: Node | null) {
    this._viewport = viewport
    this.isCheckInViewPort = viewport?.isValid === true
  }

  private get isInViewportMode(): boolean {
    return this.isCheckInViewPort && this._viewport?.isValid === true
  }

  override lateUpdate(_dt: number): void {
    if (this.isShow && this.isInViewportMode) {
      if (this.checkInViewport()) {
        this.doDataChanged()
      } else {
        this.doDataCleared()
      }
    }
  }

  checkInViewport(): boolean {
    const { viewport } = this
    if (viewport === null) {
      return true
    }
    const view = plainBox(viewport, scratch.view)
    const cell = plainBox(this.node, scratch.cell)
    return (
      cell.x <= view.x + view.width &&
      cell.x + cell.width >= view.x &&
      cell.y <= view.y + view.height &&
      cell.y + cell.height >= view.y
    )
  }

  // ---------------------------------------------------------------- selection

  get selected(): boolean {
    return this._selected
  }

  set selected(selected: boolean) {
    this._selected = selected
    const byTouch = this._isTouchClick
    this._isTouchClick = false
    this.onSelected(selected, byTouch)
    this.showFlag()
    this.selectChange()
  }

  /** the selection may be another now */
  selectChange(): void {}

  private showFlag(): void {
    const { selectedFlag, selectedMode, _selected: selected } = this
    if (selectedFlag === null || selectedMode === SelectedMode.NONE) {
      return
    }
    if (selectedMode === SelectedMode.TOGGLE) {
      selectedFlag.active = selected
      return
    }
    const sprite = selectedFlag.getComponent(Sprite)
    if (sprite !== null) {
      this._unselectedSpriteFrame ??= sprite.frame
      sprite.frame = selected ? this.selectedSpriteFrame : this._unselectedSpriteFrame
    }
  }

  /** `byTouch` tells a tap from a selection made by code */
  onSelected(_selected: boolean, _byTouch = false): void {
    this._selectedHandler?.run()
  }

  /** @public */
  get selectedHandler(): Handler | null {
    return this._selectedHandler
  }

  setSelectedHandler(handler: Handler | null, runNow = false): this {
    this._selectedHandler = handler
    if (runNow) {
      handler?.run()
    }
    return this
  }

  /** a guard that refuses a tap by an answer of false, 0 or nothing */
  setChanging(guard: ((data: T) => unknown) | null): this {
    this._changingCb = guard
    return this
  }

  /** false refuses to be selected by a tap */
  clickOpen(): boolean {
    return true
  }

  /** whether taps are for the list */
  protected get isPickable(): boolean {
    return this.selectedMode !== SelectedMode.NONE || this.list?.wantsTaps === true
  }

  get btnCom(): BaseButton | null {
    if (!this.isPickable) {
      return null
    }
    const known = this.node.getComponent(BaseButton)
    return known ?? this.node.addComponent(BaseButton).clearBtnAnim()
  }

  onClickThis(): void {
    const openId = (this._data as { openId?: number | string } | null | undefined)?.openId
    if (openId && !GameUtils.checkOpenLimit(openId, true)) {
      return
    }
    if ((this._changingCb !== null && !this._changingCb(this.data)) || !this.clickOpen()) {
      return
    }
    if (this.list !== null && this.listId !== undefined) {
      this._isTouchClick = true
      this.list.pick(this.listId)
      this._isTouchClick = false
      this.list?.bringOut(this.listId)
    }
  }

  /** by the list, once it knows whether it wants taps */
  _registerEvent(): void {
    if (this.adaptiveSize && !this._eventReg) {
      this.node.on(NodeEvent.Size, this._onSizeChange, this)
    }
    this._eventReg = true
    const { btnCom } = this
    if (btnCom !== null && !btnCom.onClick.has('click', this.onClickThis, this)) {
      btnCom.onClick.on('click', this.onClickThis, this)
    }
  }

  protected _onSizeChange(): void {
    const { list, listId } = this
    if (list !== null && listId !== undefined) {
      delete list._customSize[listId]
      list._onItemAdaptive(this.node)
    }
  }

  // ---------------------------------------------------------------- the way out

  /** `remove` takes the entry out of the list at the end */
  showAni(kind: number, done?: (() => void) | null, remove = false): void {
    const { node } = this
    const way = EXITS[kind]
    const movement = tween(node)
    if (way === undefined) {
      movement.to(0.3, { scale: 0.1 })
    } else {
      const [x, y] = [node.x + way[0] * node.width, node.y + way[1] * node.height]
      movement.to(0.2, { scale: 0.7 }).to(0.3, { x, y })
    }
    if (done || remove) {
      movement.call(() => {
        if (remove) {
          this.list?._delSingleItem(node)
        }
        done?.()
      })
    }
    movement.start()
  }

  override onDestroy(): void {
    super.onDestroy()
    this.node.off(NodeEvent.Size, this._onSizeChange, this)
  }
}

register('XListItem', XListItem)
