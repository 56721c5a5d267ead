/*
 * Plays a step's dialogue as a growing chat whose rows come from a plot table. Setting the data
 * shows the first row, taps lengthen the visible slice of the same rows, and a tap after the last
 * row moves the guide on. The list cells draw the layout that the row's side asks for.
 */
import type { CfgTable } from '../../../app/cfg/CfgTable'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register, tween } from '../../../engine'
import { log } from '../../../framework'
import { RoleIcon } from '../../../role/widgets/RoleIcon'
import { BaseViewComp, XListItem } from '../../../ui'
import { type GuidePlotRow, PlotSide } from '../tables'

const BETWEEN_TAPS = 200
const FADE_SECONDS = 0.4
const SCROLL_SECONDS = 0.3

/** A line of the chat: a speaker on the left or on the right, or the narration. */
export class GuideChat3Item extends XListItem<GuidePlotRow> {
  override dataChanged(): void {
    const { head_pos, plot } = this.data
    for (const [side, name] of SIDES) {
      this.setShown(name, side === head_pos)
      // Cells are pooled, so the sides not in use are hidden and emptied to drop an earlier row's
      // text.
      this.updateRichText(`${name}Words`, side === head_pos ? plot : '')
    }
    this.drawHead()
  }

  private drawHead(): void {
    const { head_pos, head_id } = this.data
    const head = this.get(head_pos === PlotSide.left ? 'leftHead' : 'rightHead', RoleIcon)
    if (head_pos !== PlotSide.narration) {
      // A row without a head_id shows the player's own head; a head_id of 3 gives
      // picture@guide/head_3.
      head?.setHead(head_id === undefined ? models.RoleModel.vo : { icon: `picture@guide/head_${head_id}` })
    }
  }

  override doItemShowAnim(): boolean {
    const isFirst = super.doItemShowAnim()
    const head = this.get(this.data.head_pos === PlotSide.left ? 'leftHead' : 'rightHead')
    if (isFirst && head) {
      head.opacity = 0
      tween(head).to(FADE_SECONDS, { opacity: 255 }).start()
    }
    return isFirst
  }

  override putPoolFunc(): void {
    // Without this reset a reused cell would count its animation as played, and its next head
    // wouldn't fade in.
    this.setPlayedItemShowAnim(false)
  }
}

const SIDES = [
  [PlotSide.left, 'left'],
  [PlotSide.right, 'right'],
  [PlotSide.narration, 'between'],
] as const

/** A conversation that grows with each tap, like a chat. */
export class GuideChat3 extends BaseViewComp {
  private rows: readonly GuidePlotRow[] = []
  private shown = 0

  override initEvents(): void {
    this.setOnClickButton('area', this.onTap)?.clearBtnAnim().addCoolTimer(BETWEEN_TAPS)
  }

  setData(): void {
    const step = zq.guide.currGuideId
    const plots = zq.cfg.get('Guide').get('GuiePlot') as CfgTable<CfgTable<GuidePlotRow>> | null
    this.rows = plots?.get(`plot_${step}`)?.values ?? []
    if (this.rows.length === 0) {
      log.business.warn(`引导${step}没有对白`)
      zq.guide.triggerNext()
      return
    }
    this.show(1)
  }

  /** Narration is shown together with the line before it. */
  private onTap(): void {
    if (this.shown >= this.rows.length) {
      zq.guide.triggerNext()
      return
    }
    // Looks one row past the one about to appear: with 1 shown, rows[2] is checked, and if it is
    // narration the count jumps to 3. Past the end it is undefined and the count grows by 1.
    const next = this.rows[this.shown + 1]
    this.show(this.shown + (next?.head_pos === PlotSide.narration ? 2 : 1))
  }

  private show(count: number): void {
    this.shown = count
    this.updateXList('listView', this.rows.slice(0, count)).scrollToBottom(SCROLL_SECONDS)
  }

  hide(): void {
    this.rows = []
    this.updateXList('listView', [])
  }
}

register('GuideChat3Item', GuideChat3Item)
register('GuideChat3', GuideChat3)
