/*
 * Draws a dungeon as a card in one of two sizes and opens it on a tap. `setConfig` stores the row,
 * and `updateView` draws it in full, then runs again as a tick that refreshes only what may have
 * changed. A locked card shows its condition, while an open one takes its line, badge and tag from
 * `mode`. The page reads `isDueToday` and `place` to sort the cards, then calls `setWide`.
 */
import { getOpenLimit, opensBehind } from '../../app/items/openLimit'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { RoleModel } from '../../role/RoleModel'
import { RoleImage } from '../../role/widgets/RoleImage'
import { rich, SkeletonComponet } from '../../ui'
import { resize } from '../../ui/display/nodes'
import { CopyCell } from './CopyCell'
import { isCrossArena } from './modes'
import type { CopyRow } from './tables'

const OPEN = { colour: '#ebe1b0', outline: '#3E3237', outlineWidth: 2 }
const LOCKED = { colour: '#c4c2c2', outline: '#55453a', outlineWidth: 2 }
const LOCK_TEXT = '#c4c2c2'
const TAG_EFFECT = 50000016
interface Sizes {
  readonly card: readonly [width: number, height: number]
  /** size of the dungeon's picture */
  readonly place: readonly [width: number, height: number]
}
/**
 * The full width is that of two small cards and the gap of 10 between them: 2 × 333 + 10 = 676.
 */
const WIDE: Sizes = { card: [676, 156], place: [406, 146] }
/**
 * These sizes repeat those of the prefab and have to change together with them.
 */
const SMALL: Sizes = { card: [333, 122], place: [311, 112] }
/** size of the player's figure */
const FIGURE = 0.7
/** separates the two conditions of a lock, which stand on two lines */
const AND = 'copy.and'

/** A mode on the dungeons' page. */
export class CopyPageItem extends CopyCell {
  setConfig(row: CopyRow): void {
    this.keep(row)
    // A row that arrives before the cell is shown is only stored; `initShow` draws it later.
    if (this.isShow) {
      this.keepDrawn(this.updateView)
    }
  }

  override initEvents(): void {
    this.listenTo(this.node)
  }

  override initShow(): void {
    if (this._data) {
      this.setShown('imgPress', false)
      this.keepDrawn(this.updateView)
    }
  }

  override checkLimit(_row: CopyRow): boolean {
    // `every` stops at the first refusal, so the page's condition is not asked after the general
    // one has refused. A missing check counts as passed.
    const { mayEnter, mayEnterPage } = this.mode
    return [mayEnter, mayEnterPage].every((check) => check?.(() => this.onClickBtn()) ?? true)
  }

  protected override enter({ deputy_jump }: CopyRow, jump: string): void {
    zq.module.openModule(jump, { ids: deputy_jump })
  }

  /** Whether the player has something to do there today. */
  get isDueToday(): boolean {
    const { jump } = this._data ?? {}
    const { red = [], tag } = this.mode
    const isOpen = !!jump && getOpenLimit(jump)[0] && !this.isBanned
    // `flat` treats a single id and a list alike: 700502 becomes [700502]. One lit badge is
    // enough, and so is a tag with text.
    return isOpen && ([red].flat().some((id) => zq.rd.checkRedTimes(id) > 0) || !!tag?.())
  }

  /** Sorts the cells: open dungeons first, then the others in the order in which they open. */
  get place(): number {
    const { jump = '' } = this._data ?? {}
    return getOpenLimit(jump)[0] ? 0 : opensBehind(jump)
  }

  /** Cells with something to do today have the full width. */
  setWide(isWide: boolean): void {
    const { card, place } = isWide ? WIDE : SMALL
    resize(this.node, ...card)
    resize(this.get('imgInfo'), ...place)
  }

  // ---------------------------------------------------------------- drawing

  private get isBanned(): boolean {
    return models.CommonModel.isBeingBan(this._data?.jump ?? '')
  }

  override updateView(isTick = false): void {
    const { jump, name } = this._data ?? {}
    const [isOpen, tip] = jump ? getOpenLimit(jump) : [false, '']
    const isLocked = !isOpen || this.isBanned
    this.setShown('imgLock', isLocked)
    if (!isTick) {
      this.updateLabel('labName', { text: name ?? '', ...(isLocked ? LOCKED : OPEN) })
      zq.display.setNodeGray(this.get('imgInfo'), isLocked)
      this.showMark(!isLocked)
      this.point(this.node)
    }
    if (!isLocked) {
      this.updateInfo(isTick)
    } else if (!isTick) {
      // For a banned dungeon the tip is empty, which hides `infoBox` and leaves just the lock.
      this.showLock(this.isBanned ? '' : tip)
    }
  }

  /** Only some cells have this mark. */
  private showMark(isShown: boolean): void {
    const mark = this.node.children.find(({ name }) => name === 'imgCeshi')
    if (mark) {
      mark.active = isShown
    }
  }

  private showLock(tip: string): void {
    this.setTagEffect('')
    this.setShown('compRole', false)
    this.setShown('infoBox', tip !== '')
    // The break goes before the first joining word: "通关9关且达到50级" becomes "通关9关", then "且达到50级" on
    // the next line. A tip without that word stays whole.
    this.updateRichText('labInfo', [
      { text: rich(tip.replace(this.localized(AND), `<br/>${this.localized(AND)}`)), textColor: LOCK_TEXT },
    ])
  }

  /** Draws the player's progress and the badges. */
  updateInfo(isTick: boolean): void {
    const { line, ticks, red, tag } = this.mode
    if (!isTick || ticks) {
      const words = line?.(' ') ?? []
      this.setShown('infoBox', words.length > 0)
      this.updateRichText('labInfo', words)
    }
    if (!isTick) {
      this.setRedId(red ?? 0)
      this.showFigure()
    }
    // The tag is renewed on ticks even for modes without `ticks`, because a contest can change its
    // state while the page is open.
    this.setTagEffect(tag?.() ?? '')
  }

  /** Cells of features with several servers show the player's figure. */
  private showFigure(): void {
    const isShown = isCrossArena(this._data?.jump)
    this.setShown('compRole', isShown)?.setScale(FIGURE)
    if (isShown) {
      this.get('compRole', RoleImage)?.setViewData({
        role_id: RoleModel.ins.role_id,
        formation: models.FormModel.getMain(),
        tag: UIID.CopyPage,
      })
    }
  }

  setTagEffect(text: string): void {
    const tag = this.setShown('imgTag', text !== '')
    this.updateLabel('labTag', text)
    // This runs every second while the card is open, so the effect is added only when the tag has
    // none yet; otherwise effects would pile up.
    const shine = tag?.getComponent(SkeletonComponet)
    if (text === '') {
      shine?.dispose(true)
    } else if (tag && !shine) {
      zq.display.addSkeleton(TAG_EFFECT, tag, { isAutoPlay: true, loop: true })
    }
  }
}

register('CopyPageItem', CopyPageItem)
