/*
 * Lets the player look through the collected heads, frames and titles, try one on and ask the
 * server to wear it. Choosing a tab sets `tabIdx` and starts `redraw`, which fills either the grid
 * or the title list. A head or frame on trial sits in `tried` and gives way to the worn one when
 * absent; the selected title sits in `title`. `onWear` reads whichever belongs to the open tab.
 * The list handlers have to be set before `initView` selects the first tab.
 */
import { Ask } from '../../../../proto'
import type { ImageRow } from '../../../app/cfg/rows'
import { UIID, type Words } from '../../../app/registry'
import { zq } from '../../../app/zq'
import type { Node } from '../../../engine'
import { BaseWinComp, XList } from '../../../ui'
import type { Collected } from '../../LookShelf'
import { RoleModel } from '../../RoleModel'
import { RoleIcon } from '../../widgets/RoleIcon'
import { FRAMES, HEADS, type Shelf, TITLES } from '../shelves'
import type { HeadRow } from './cells'
import './cells'

const WEAR = Ask.changeAppearance
/**
 * Goes out as `type` for heads, frames and titles alike; just `param` differs.
 */
const WORN_LOOK = 2
/**
 * Stands both for no tab opened yet and for no row selected in a list.
 */
const NONE = -1
const TABS: readonly (readonly [shelf: Shelf, text: keyof Words])[] = [
  [HEADS, 'setting.head'],
  [FRAMES, 'setting.frame'],
  [TITLES, 'setting.title'],
]
/**
 * Has to stay the index of `TITLES` in `TABS`, as it decides which page shows and which code is
 * worn.
 */
const TITLE_TAB = 2

const rowOf = ({ table }: Shelf, code: number): ImageRow | null => zq.cfg.get('Image').get(table).get(code)
const collected = ({ kind }: Shelf): Collected[] =>
  RoleModel.ins.getCollections(kind).filter(({ uid }) => RoleModel.ins.isImgResCanShowOnGame(uid))

/** Heads, frames and titles in a window of their own. */
export class ModifyHeadWin extends BaseWinComp {
  private tabIdx = NONE
  /** a head or a frame is tried on alone */
  private tried = new Map<Shelf, number>()
  private title = 0
  /**
   * Filled once on opening, so pieces keep their places in the grid; `drawHeads` makes copies with
   * fresh flags.
   */
  private readonly rows = new Map<Shelf, HeadRow[]>()

  override initEvents(): void {
    this.get('listTab', XList)?.setSelectHandler((_: Node | null, at: number) => this.turnTo(at))
    this.get('listHead', XList)?.setSelectHandler(
      (_: Node | null, _at: number, row?: HeadRow) => row && this.tryOn(row),
    )
    this.get('listTitle', XList)?.setSelectHandler(
      (_: Node | null, _at: number, title?: ImageRow) => title && this.tryTitle(title),
    )
    this.setOnClickButton('btnWear', this.onWear)
    this.setOnClickButton('btnDetails', () => {
      const shelf = this.tabIdx === 0 ? HEADS : FRAMES
      zq.module.open(UIID.ModHeadDetailsWin, this.shown(shelf))
    })
  }

  override initView(): void {
    for (const shelf of [HEADS, FRAMES]) {
      const rows = collected(shelf).map((info) => ({ shelf, info, selected: false, use: false }))
      this.rows.set(shelf, rows)
    }
    // Selecting the first entry goes through the handler to `turnTo`, which draws the first tab.
    this.updateXList(
      'listTab',
      TABS.map(([{ red }, text]) => ({ text: this.localized(text), redID: red })),
    ).selectedId = 0
  }

  /**
   * Passes the kind without a code, for the shelf open at closing. If no tab was ever opened,
   * nothing is marked.
   */
  override onDispose(): void {
    if (this.tabIdx !== NONE) {
      RoleModel.ins.setHeadAllRead(this.shelf.kind)
    }
  }

  private get shelf(): Shelf {
    return TABS[this.tabIdx]?.[0] ?? HEADS
  }

  /**
   * With a frame on trial, the shelf of heads has no entry in `tried` and so yields the worn head.
   */
  private shown(shelf: Shelf): number {
    return this.tried.get(shelf) ?? shelf.worn()
  }

  /**
   * `tabIdx` is stored before the drawing starts, because `redraw` and `shelf` read it.
   */
  private turnTo(at: number): void {
    if (at >= 0 && at !== this.tabIdx) {
      this.tabIdx = at
      this.setShown('pageHead', at !== TITLE_TAB)
      this.setShown('pageTitle', at === TITLE_TAB)
      this.keepDrawn(this.redraw)
    }
  }

  private redraw(): void {
    if (this.tabIdx === TITLE_TAB) {
      this.drawTitles()
    } else {
      this.drawHeads()
    }
  }

  // ---------------------------------------------------------------- heads and frames

  private drawHeads(): void {
    const { shelf } = this
    const [shown, worn] = [this.shown(shelf), shelf.worn()]
    // With 5 on trial and 3 worn, row 5 gets `selected` and row 3 gets `use`; with no trial both
    // flags fall on row 3.
    this.updateXList(
      'listHead',
      this.rows.get(shelf)?.map((row) => ({ ...row, selected: row.info.uid === shown, use: row.info.uid === worn })),
    )
    this.get('RoleIcon', RoleIcon)?.setHead({
      head: this.shown(HEADS),
      head_frame: this.shown(FRAMES),
      title: RoleModel.ins.title,
    })
    this.updateLabel('labName', rowOf(shelf, shown)?.name ?? '')
  }

  /**
   * A fresh map drops the trial on the other shelf: after head 1 and then frame 2, the preview
   * shows frame 2 around the worn head.
   */
  private tryOn({ shelf, info: { uid } }: HeadRow): void {
    this.tried = new Map([[shelf, uid]])
    RoleModel.ins.setHeadAllRead(shelf.kind, uid)
    this.keepDrawn(this.redraw)
  }

  // ---------------------------------------------------------------- titles

  private drawTitles(): void {
    const list = this.get('listTitle', XList)
    const worn = TITLES.worn()
    const others = collected(TITLES).filter(({ uid }) => uid !== worn)
    // The worn title leads and is left out of the rest, so it appears once; a code without a row
    // yields an empty array and disappears.
    const rows = [worn, ...others.map(({ uid }) => uid)].flatMap((code) => rowOf(TITLES, code) ?? [])
    // Remembers the place, not the title, and turns an unselected list into place 0. Going through
    // `NONE` makes the old place a new selection, so `tryTitle` runs for whatever title now stands
    // there.
    const place = Math.max(list?.selectedId ?? 0, 0)
    this.updateXList('listTitle', rows)
    if (list) {
      list.selectedId = NONE
      list.selectedId = place
    }
  }

  private tryTitle({ id, name = '', is_kong }: ImageRow): void {
    this.title = id
    if (is_kong) {
      this.setShown('titleNode', false)
    } else {
      this.setShown('titleNode', true)
      zq.display.addSkeleton(id, this.get('titleNode'), { isAutoPlay: true, loop: true })
    }
    this.updateLabel('labTitleName', name)
    RoleModel.ins.setHeadAllRead(TITLES.kind, id)
    // The cells read the read mark themselves, so they are drawn again after it has changed.
    this.get('listTitle', XList)?.updateAll()
  }

  // ---------------------------------------------------------------- wearing

  private onWear(): void {
    const code = this.tabIdx === TITLE_TAB ? this.title : this.shown(this.shelf)
    // A time of 0 means the piece is not owned: no request goes out, and the text on how to get it
    // is shown instead.
    if (RoleModel.ins.getCollectionTime(code) !== 0) {
      this.reqModuleAction(WEAR, { type: WORN_LOOK, param: String(code) })
    } else {
      zq.module.toast(rowOf(this.shelf, code)?.dec ?? '')
    }
  }
}
