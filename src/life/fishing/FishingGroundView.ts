/*
 * Lists the areas of a contest as rows and unfolds the grounds of one selected area inside its
 * row. The view owns the selection and a single GroundCells object; each row reads its area from
 * the shared model, asks the view whether it is selected and, if so, hands its box and grounds
 * back through unfold. A tap on a row goes to select, which redraws all rows, while the scroll to
 * the new row waits for the callback given to GroundCells.
 */
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { Layout, register } from '../../engine'
import { XList, XListItem } from '../../ui'
import type { FishingModel } from './FishingModel'
import { FishingPanel } from './FishingPanel'
import { FishingAction, FishingVar, groundOf, SEATS, SLOTS, SUPREME } from './FishingVar'
import { GroundCells, type Grounds, LINE } from './GroundCells'
import { occupancy } from './occupancy'
import { showPartnerHead } from './partnerHead'
import { widePicture } from './pictures'

const { Keys, View } = FishingVar
const [ROW, TALLEST] = [200, 860] as const
const ICONS = [1, 2, 3] as const
const NONE = -1

export interface AreaRow {
  readonly area: number
  readonly view: FishingGroundView
}

/**
 * Grounds stand two to a line, and an odd one takes a line of its own: 5 grounds give 3 lines.
 */
const linesOf = (grounds: readonly unknown[]): number => Math.ceil(grounds.length / 2)

/** Shows all grounds by area, with one area unfolded. */
export class FishingGroundView extends FishingPanel {
  protected override readonly closeButton = 'clickSpr'
  private orderId = 5305401
  private selected = 0
  /**
   * Row to scroll to once GroundCells calls back, or NONE if the list should stay where it is.
   */
  private pendingScroll = NONE
  private cells!: GroundCells

  override initEvents(): void {
    this.setOnClickButton('tipsTxt', () => {
      this.closeWin()
      zq.module.open(this.orderId)
    })
    this.addEvent('YunAction', (_, { id, action }) => {
      if (id === this.actId && action === FishingAction.ground) {
        this.closeWin()
      }
    })
  }

  override initShow(): void {
    const model = this.actModel
    // The cells must exist before the list is filled below, because the selected row reaches them
    // through unfold while it is drawn.
    this.cells = new GroundCells(this, `gui/yunying/Yunying${model.skin}_${View.GroundView}_Item`, () => this.scroll())
    this.orderId = model.Config.token_id
    this.selected = this.firstRow()
    this.setShown('tipsTxt', !model.hasPass)
    this.updateLabel('addTxt', `${model.text('kpqys')}${Math.min(model.used, model.most)}/${model.most}`)
    const rows = model.groundsInfoList.map((area): AreaRow => ({ area, view: this }))
    const open = linesOf(model.getGroundInfo(model.groundsInfoList[this.selected] ?? 0) ?? [])
    // The list is as high as its content up to the cap: four closed rows take 800, so just 60 more
    // are left for unfolded lines before the list has to scroll.
    this.get('listView', Layout, { height: Math.min(TALLEST, rows.length * ROW + open * LINE) })
    // Starts one row above the selected one, so that its predecessor stays in sight: row 3 scrolls
    // to 2, row 0 stays at 0.
    this.updateXList('listView', rows).scrollTo(Math.max(0, this.selected - 1))
  }

  override onDispose(): void {
    // The cells are missing if the view goes away before initShow. Clearing the list also lets the
    // next answer of the server open this window again.
    this.cells?.dispose()
    this.actModel.clearGroundsInfo()
  }

  /** Gives the row of the first area that has a boat of the player. */
  private firstRow(): number {
    const model = this.actModel
    const areas = model.groundsInfoList
    // Goes through the occupied slots in order. The area stored for a slot decides if it is above
    // 0; otherwise the area is found by looking for the slot's ground in each list. A miss gives
    // -1 and is passed over, and without any hit row 0 is unfolded.
    const rows = SLOTS.filter((slot) => model.placeIn(slot) > 0).map((slot) => {
      const area = model.get(Keys.GroundArea + slot) ?? 0
      const ground = groundOf(model.placeIn(slot))
      const hasGround = (one: number) => model.getGroundInfo(one)?.some(({ key }) => key === ground)
      return area > 0 ? areas.indexOf(area) : areas.findIndex(hasGround)
    })
    return rows.find((row) => row >= 0) ?? 0
  }

  isSelected(area: number): boolean {
    return this.actModel.groundsInfoList[this.selected] === area
  }

  unfold(grounds: Grounds): void {
    this.cells.fill(grounds)
  }

  select(area: number): void {
    const row = this.actModel.groundsInfoList.indexOf(area)
    // A tap on the unfolded area changes nothing, so one area stays selected.
    if (row === this.selected) {
      return
    }
    // Only a move down the list scrolls: from row 1 to row 3 the target is row 2, while from 3 to
    // 1 the list stays put.
    this.pendingScroll = row > this.selected ? Math.max(0, row - 1) : NONE
    this.selected = row
    // Redrawing makes the newly selected row fill the same cells, so work for the former row is
    // stopped first.
    this.cells.stop()
    this.get('listView', XList)?.updateAll()
  }

  private scroll(): void {
    if (this.pendingScroll !== NONE) {
      this.get('listView', XList)?.scrollTo(this.pendingScroll, 0.2)
      // Forgotten after use, so a later callback doesn't pull the list back.
      this.pendingScroll = NONE
    }
  }
}

/** Shows how full an area is and which of the player's partners fish there. */
export class FishingAreaItem extends XListItem<AreaRow> {
  override initEvents(): void {
    this.setOnClickButton('contentNode', () => this.data.view.select(this.data.area))
  }

  private get model(): FishingModel {
    return this.data.view.actModel
  }

  override dataChanged(): void {
    const { model } = this
    const { area, view } = this.data
    const names = model.Config.fish_area_name
    // An area without a name of its own takes the last name in the table, or an empty text if
    // there are none.
    const name = names[area] ?? Object.values(names).at(-1) ?? ''
    const isSupreme = area === SUPREME
    const grounds = model.getGroundInfo(area) ?? []
    this.updateLabel('areaTitle', name)
    this.updateLabel('numTitle', StringUtils.translateNumber(area))
    this.updateImg('contentNode.xbg', widePicture(model, isSupreme ? 'img_1zhizun' : 'img_1putong'), false)
    this.drawCount(isSupreme, grounds)
    this.drawOwn(name, grounds)
    // A selected area without grounds stays folded, as there is nothing to put in its box.
    const isOpen = view.isSelected(area) && grounds.length > 0
    const box = this.setShown('itemSpr', isOpen)
    // Uses the same sum as the list height in initShow; the two must change together or the list
    // no longer fits its rows.
    this.get(this.node, Layout, { height: ROW + (isOpen ? linesOf(grounds) * LINE : 0) })
    if (isOpen && box) {
      view.unfold({ actId: view.actId, area, list: grounds, box })
    }
  }

  private drawCount(isSupreme: boolean, grounds: readonly { readonly value: number }[]): void {
    const taken = grounds.reduce((sum, { value }) => sum + value, 0)
    const word = this.model.text(isSupreme ? 'zzyw' : 'ptyw')
    const text = grounds.length > 0 ? occupancy(`${word}：`, taken, SEATS.length * grounds.length) : ''
    this.updateRichText('posTxt', text)
  }

  private drawOwn(name: string, grounds: readonly { readonly key: number }[]): void {
    // Own slots are packed to the left: if just the second ground has a partner, that partner gets
    // the first icon, and the other two icons are drawn for slot 0.
    const slots = grounds.map(({ key }) => this.model.getGroundIdx(key)).filter((slot) => slot > 0)
    for (const [at, icon] of ICONS.entries()) {
      const partner = this.model.partnerIn(slots[at] ?? 0)
      showPartnerHead(this, `RoleIcon${icon}`, partner)
      this.updateLabel(`roleIconTxt${icon}`, partner ? name : '')
    }
  }
}

register('FishingAreaItem', FishingAreaItem)
