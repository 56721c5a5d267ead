/*
 * Draws one entry in numbered stages and turns touches into requests for selection. Events from
 * the bound holder lead to the hooks and the adapter's handlers, provided that the state in the
 * model fits them. Events that come before start are kept as marks and replayed there. Stage 0 is
 * drawn at once; lateUpdate counts frames towards the later ones after the frames manager has let
 * the cell go on. Clearing resets marks and counters, so the next entry begins at stage 0.
 */
import { Reader } from '../../../app/reads'
import { register, TouchEventName } from '../../../engine'
import { log } from '../../../framework/log'
import { BaseViewComp } from '../../views/BaseViewComp'
import type { ComHolder } from './ComHolder'
import { AdapterEnum, type AlignType, HolderEnum, type ItemSelectType, type ItemState } from './enums'

const { EventType } = HolderEnum
const { Item_Select_Type } = AdapterEnum

/**
 * The content of a cell of a `ComScrollAdapter`. Subclasses draw in `dataChanged`; without a subclass the adapter's handlers
 * "init", "render", "clear" and "select" draw. A heavy cell draws in stages, some frames apart.
 */
// biome-ignore lint/suspicious/noExplicitAny: each list has entries of its own
export class ComHolderItem<T = any> extends BaseViewComp {
  static override readonly saved: readonly string[] = [
    'selectedType',
    'marginTop',
    'marginBottom',
    'marginLeft',
    'marginRight',
    'align',
    'alignOffset',
    'extraFrames',
    'framesGap',
  ]
  /** stage that was drawn last */
  frameIndex = 0
  private holder: ComHolder | null = null
  private isStarted = false
  /** shows its entry, from the first stage on */
  private isDrawn = false
  private hasAll = false
  /** events that came before the start */
  private readonly marks = { change: false, again: false, clear: false, select: false }
  private isTouched = false
  private frames = 0
  /**
   * The callback looks up again when it is called, so it may stand above that field. The redraw is
   * scheduled and checks the state when it runs, since the cell may be cleared by then.
   */
  private readonly drawing = new Reader(() => this.scheduleOnce(this.again))
  /** A cell that is touched, or plays an animation, isn't reset. */
  private readonly again = () => {
    if (this.state === HolderEnum.ItemState.RENDER) {
      this.holder?.onVisible()
    }
  }
  private readonly margin = { top: 0, bottom: 0, left: 0, right: 0 }
  private _selectedType: ItemSelectType = Item_Select_Type.NONE
  private _alignOffset = 0
  private _extraFrames = 0
  private _framesGap = 1
  /**
   * A change sends no event, unlike one of alignOffset; the shell reads it when it next aligns
   * itself, such as on DATA_CHANGED.
   */
  align: AlignType = HolderEnum.AlignType.NONE

  // ---------------------------------------------------------------- hooks

  dataChanged(_stage: number): void {}
  dataCleared(): void {}
  onSelectedChanged(): void {}

  // ---------------------------------------------------------------- data

  get data(): T {
    return this.holder?.data as T
  }

  get oldData(): T {
    return this.holder?.oldData as T
  }

  get index(): number {
    return this.holder?.index ?? -1
  }

  get selected(): boolean {
    return this.holder?.selected ?? false
  }

  get state(): ItemState | undefined {
    return this.holder?.model?.state
  }

  /**
   * The cell has reached its last stage. When it is drawn again, its old content stays until each stage replaces it, so
   * nothing blinks.
   */
  get isWhole(): boolean {
    return this.hasAll
  }

  /** clears the cell and draws it again */
  applyChanged(): void {
    this.holder?.emit(EventType.CHANGE_BY_SELF)
  }

  internal_bind_holder(holder: ComHolder): void {
    this.holder = holder
    holder.on(EventType.DATA_CHANGED, this.doDataChanged, this)
    holder.on(EventType.DATA_CLEARED, this.doDataCleared, this)
    holder.on(EventType.SELECTED_CHANGED, this.doSelectedChanged, this)
  }

  // ---------------------------------------------------------------- drawing

  override start(): void {
    super.start()
    this.isStarted = true
    this.listenToTaps()
    this.runHandler('init', [this])
    // A copy is taken because the calls below change the marks. change and clear are not both set,
    // since each event resets the mark of the other.
    const { change, clear, select } = { ...this.marks }
    if (change) {
      this.doDataChanged()
    }
    if (clear) {
      this.doDataCleared()
    }
    if (select) {
      this.doSelectedChanged()
    }
    this.holder?.emit(EventType.MARGIN_CHANGED)
  }

  private doDataChanged(again?: boolean, all?: unknown): void {
    const { marks } = this
    if (this.state !== HolderEnum.ItemState.RENDER) {
      return
    }
    // The mark of the earlier call is read here, before it is overwritten. Calls from lateUpdate
    // leave again undefined and so keep the mark, while false from onVisible starts over at stage
    // 0.
    const goesOn = this.isDrawn && marks.again && (again ?? marks.again)
    marks.change = true
    marks.again = again ?? marks.again
    marks.clear = false
    if (this.isStarted) {
      this.drawStage(goesOn ? this.frameIndex + 1 : 0)
      // With extraFrames 2 and all set to true, stages 1 and 2 follow stage 0 in the same call.
      while (all === true && this.frameIndex < this._extraFrames) {
        this.drawStage(this.frameIndex + 1)
      }
    }
  }

  private drawStage(stage: number): void {
    // Set before drawing, so a stage that fails isn't tried again and the next one follows it.
    this.frameIndex = stage
    this.isDrawn = true
    const draw = () => {
      // The hook and the handler have guards of their own, so the handler still runs when the hook
      // fails.
      this.guarded(() => this.dataChanged(stage))
      this.runHandler('render', [this, stage])
    }
    if (stage === 0) {
      this.drawing.run(draw)
    } else {
      this.drawing.goOn(draw)
    }
    // Stays true while a whole cell is drawn again from stage 0, until the cell is cleared.
    this.hasAll ||= stage >= this._extraFrames
  }

  override lateUpdate(_dt: number): void {
    // The counter moves only while stages are left. With a gap of 1 it goes to 1, then to 2, and 2
    // > 1 draws: one frame passes between two stages.
    if (this.marks.again && this.frameIndex < this._extraFrames && ++this.frames > this._framesGap) {
      this.frames = 0
      this.doDataChanged()
    }
  }

  override onDestroy(): void {
    this.drawing.end()
    super.onDestroy()
  }

  private doDataCleared(): void {
    if (this.state !== HolderEnum.ItemState.CLEAR) {
      return
    }
    this.drawing.end()
    // The marks are reset even before start; the hook and the handler then wait until start
    // replays the clear mark.
    Object.assign(this.marks, { change: false, again: false, clear: true, select: false })
    this.frameIndex = 0
    this.frames = 0
    this.isDrawn = false
    this.hasAll = false
    if (this.isStarted) {
      this.guarded(() => this.dataCleared())
      this.runHandler('clear', [this])
    }
  }

  private doSelectedChanged(): void {
    if (this.state === HolderEnum.ItemState.RENDER) {
      this.marks.select = true
      if (this.isStarted) {
        this.guarded(() => this.onSelectedChanged())
        this.runHandler('select', [this])
      }
    }
  }

  private runHandler(name: string, args: readonly unknown[]): void {
    // The handlers are those that initElement copied to the element, and a name without one is
    // skipped.
    this.guarded(() => this.holder?.element?.handlers[name]?.runWith(args))
  }

  /** a cell that fails leaves the others alone */
  private guarded(step: () => unknown): void {
    try {
      step()
    } catch (error) {
      log.business.error(`${this.constructor.name} cannot draw its entry`, error)
    }
  }

  // ---------------------------------------------------------------- taps

  override onEnable(): void {
    if (this.isStarted) {
      this.listenToTaps()
    }
  }

  override onDisable(): void {
    this.ignoreTaps()
  }

  private listenToTaps(): void {
    // Old listeners go first, so repeated calls don't add a second set, and a change to NONE
    // leaves none.
    this.ignoreTaps()
    if (this._selectedType !== Item_Select_Type.NONE) {
      this.node.on(TouchEventName.Start, this.onTouchStart, this)
      this.node.on(TouchEventName.End, this.onTouchEnd, this)
      this.node.on(TouchEventName.Cancel, this.onTouchCancel, this)
    }
  }

  private ignoreTaps(): void {
    this.node.off(TouchEventName.Start, this.onTouchStart, this)
    this.node.off(TouchEventName.End, this.onTouchEnd, this)
    this.node.off(TouchEventName.Cancel, this.onTouchCancel, this)
    // A touch that began before this no longer counts, so its end selects nothing.
    this.isTouched = false
  }

  private onTouchStart(): void {
    this.isTouched = true
  }

  private onTouchCancel(): void {
    this.isTouched = false
  }

  private onTouchEnd(): void {
    if (this.isTouched) {
      this.isTouched = false
      this.holder?.emit(EventType.ITEM_DO_SELECTED)
    }
  }

  // ---------------------------------------------------------------- settings

  get selectedType(): ItemSelectType {
    return this._selectedType
  }

  set selectedType(type: ItemSelectType) {
    this._selectedType = type
    // Before start, or while the cell is off, nothing is added here; start and onEnable listen
    // with the new type.
    if (this.isStarted && this.enabledInHierarchy) {
      this.listenToTaps()
      this.doSelectedChanged()
    }
  }

  internal_get_margin(): Readonly<{ top: number; bottom: number; left: number; right: number }> {
    return this.margin
  }

  private setMargin(side: keyof typeof this.margin, margin: number | null | undefined): void {
    // null and undefined count as 0, so the shell can add the margins up.
    this.margin[side] = margin ?? 0
    this.holder?.emit(EventType.MARGIN_CHANGED)
  }

  get marginTop(): number {
    return this.margin.top
  }

  set marginTop(margin: number) {
    this.setMargin('top', margin)
  }

  get marginBottom(): number {
    return this.margin.bottom
  }

  set marginBottom(margin: number) {
    this.setMargin('bottom', margin)
  }

  get marginLeft(): number {
    return this.margin.left
  }

  set marginLeft(margin: number) {
    this.setMargin('left', margin)
  }

  get marginRight(): number {
    return this.margin.right
  }

  set marginRight(margin: number) {
    this.setMargin('right', margin)
  }

  get alignOffset(): number {
    return this._alignOffset
  }

  set alignOffset(offset: number) {
    this._alignOffset = offset
    this.holder?.emit(EventType.ALIGN_CHANGED)
  }

  /** stages drawn after the first */
  get extraFrames(): number {
    return this._extraFrames
  }

  set extraFrames(count: number) {
    // undefined, null and NaN become 0, and stage 0 is then the whole drawing.
    this._extraFrames = count || 0
  }

  /** frames between two stages */
  get framesGap(): number {
    return this._framesGap
  }

  set framesGap(count: number) {
    // 0 and NaN become 1, and -3 is raised to 1.
    this._framesGap = Math.max(1, count || 1)
  }
}

register('ComHolderItem', ComHolderItem as new () => ComHolderItem)
