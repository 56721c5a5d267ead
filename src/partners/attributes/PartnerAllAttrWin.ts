/*
 * Shows the attributes of a unit under two titles, basic and special, and opens a panel with the
 * sources of the one tapped. drawLines takes an attribute set with its report switched on and
 * keeps it out of recovery, because showSources asks that same set for its report later. forget
 * gives the set back before a redraw and on disposal. Touches pass the window's handlers first,
 * which close an open panel, and then the tapped cell, which may open it again.
 */
import { AttrEnum } from '../../app/attributes/AttrEnum'
import { AttributesVO } from '../../app/attributes/AttributesVO'
import type { AttrLine } from '../../app/attributes/attrLine'
import type { ReportLine } from '../../app/attributes/report'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { Handler } from '../../app/Handler'
import { Layout, type Node, register, ScrollView, TouchEventName } from '../../engine'
import { BaseWinComp, type ComHolderItem, ComScrollAdapter, TouchMode, WrapMode, XListItem } from '../../ui'

/** A unit with attributes: a partner or the hero. */
interface Fighter {
  getAttributes(): AttributesVO
}
/**
 * Either a title, whose tag is an index into TITLES, or one attribute line; isLine tells them
 * apart by the presence of desc.
 */
type Entry = { readonly tag: 0 | 1 } | { readonly desc: AttrLine }

const isLine = (entry: Entry): entry is { readonly desc: AttrLine } => 'desc' in entry
const TITLES = ['common.attrs_basic', 'common.attrs_special'] as const

/** Every attribute of a unit; a tap on one shows its sources. */
export class PartnerAllAttrWin extends BaseWinComp<Fighter> {
  private attributes: AttributesVO | null = null
  /** this touch has moved the list of sources */
  private hasMoved = false

  override initEvents(): void {
    // The number is the index of a cell in the prefab's list: 0 is the title, 1 the attribute.
    // Changing the order there breaks the drawing here.
    this.grid
      ?.setTempletSelector(this, (entry: Entry) => (isLine(entry) ? 1 : 0))
      .setElementIniter(this, (entry: Entry) => {
        // A title forces a wrap on both sides and so has a row of its own, while attributes flow
        // next to each other.
        const mode = isLine(entry) ? WrapMode.Auto : WrapMode.Wrap
        return { wrapBeforeMode: mode, wrapAfterMode: mode }
      })
      .setHolderHandlers({
        init: Handler.create(this, this.onEntryInit),
        render: Handler.create(this, this.drawEntry),
      })
    // The last argument makes the window listen in the capture phase, ahead of the End listener
    // that onEntryInit puts on each cell.
    this.node.on(TouchEventName.Start, this.onTouch, this, true)
    this.node.on(TouchEventName.End, this.onRelease, this, true)
    this.get('nodeSource')?.on(TouchEventName.Move, this.onMoveSources, this)
  }

  override initView(): void {
    this.keepDrawn(this.drawLines)
  }

  private drawLines(): void {
    // The set of an earlier draw is returned first; once the field is overwritten, nothing here
    // could recover it.
    this.forget()
    // The switch is static and shared by all attribute sets, so it is on only while this unit's
    // set is fetched.
    AttributesVO.openReport(true)
    this.attributes = this._vdata.getAttributes().setRecoverable(false)
    AttributesVO.openReport(false)
    const lines = this.attributes?.toDescriptions(AttrEnum.DescType.Filt, true).sort(CfgUtils.sortAttrs) ?? []
    const entries = (isBasic: boolean) =>
      lines.filter(({ key }) => AttrEnum.checkIsBasic(key) === isBasic).map((desc) => ({ desc }))
    // Filtering keeps the sorted order within each section. Both titles are listed even over an
    // empty section: 3 basic and 2 special attributes make 7 entries.
    this.grid?.replaceAll([{ tag: 0 }, ...entries(true), { tag: 1 }, ...entries(false)])
    this.setShown('nodeSource', false)
  }

  override onDispose(): void {
    this.forget()
  }

  private forget(): void {
    // Recovery was switched off in drawLines and must be allowed again before recover() is called.
    this.attributes?.setRecoverable(true).recover()
    this.attributes = null
  }

  private get grid(): ComScrollAdapter<Entry> | null {
    return this.get('listView', ComScrollAdapter) as ComScrollAdapter<Entry> | null
  }

  private onEntryInit(cell: ComHolderItem<Entry>): void {
    // Reads cell.data at the time of the tap, so a cell that has since been given another entry
    // shows the right sources. Titles do nothing.
    cell.node.on(TouchEventName.End, () => isLine(cell.data) && this.showSources(cell.data.desc, cell.node), this)
  }

  private drawEntry(cell: ComHolderItem<Entry>): void {
    const { data: entry } = cell
    if (isLine(entry)) {
      cell.updateImg('imgAttr', `common1_attr#stat_${entry.desc.key}`)
      cell.updateLabel('labName', entry.desc.name)
      cell.updateLabel('labValue', entry.desc.showValue)
    } else {
      cell.updateLabel('labTitle', this.localized(TITLES[entry.tag]))
    }
  }

  // ---------------------------------------------------------------- where a value comes from

  private showSources({ key, desc }: AttrLine, cell: Node): void {
    const panel = this.setShown('nodeSource', true)
    const sources = this.attributes?.toReport(key) ?? []
    this.updateLabel('labDesc', desc)
    this.updateXList('listSource', sources)
    this.setShown('labEmpty', sources.length === 0)
    if (panel) {
      this.placeBeside(panel, cell)
    }
    if (this.grid) {
      // The list stays still while the panel lies beside one of its cells; onRelease turns touch
      // on again.
      this.grid.touchMode = TouchMode.Disabled
    }
  }

  /** Along the edge of the attribute, on the side where there is room. */
  private placeBeside(panel: Node, cell: Node): void {
    const area = this.node.worldBox()
    const box = cell.worldBox()
    // Compares centres. In an area from 0 to 600, a cell at 320 with width 252 has its centre at
    // 446, beyond 300, and the panel is pinned 28 from the right.
    const isRight = box.x + box.width / 2 > area.x + area.width / 2
    const side = isRight ? { right: area.x + area.width - box.x - box.width } : { left: box.x - area.x }
    // The panel starts at the lower edge of the cell, but stays 20 above the bottom. With an area
    // 1000 high and a panel of 300 the limit is 680: a cell at y 700 gives 300, one at y 100 gives
    // 680 instead of 900.
    const top = Math.min(area.y + area.height - box.y, area.height - panel.height - 20)
    this.get(panel, Layout, { pin: { ...side, top } })
  }

  private onTouch(): void {
    this.hasMoved = false
  }

  private onMoveSources(): void {
    this.hasMoved = true
  }

  /** The window hears of a tap before the attribute does: a tap on another one shows that one. */
  private onRelease(): void {
    // Scrolling the sources also ends in a release, and hasMoved keeps the panel open then.
    const panel = this.get('nodeSource')
    if (!panel?.active || this.hasMoved) {
      return
    }
    panel.active = false
    this.updateXList('listSource', [])
    // The next attribute starts at its first source, not where this list was left.
    this.get('listSource', ScrollView)?.scrollTo({ y: 0 }, 0)
    if (this.grid) {
      this.grid.touchMode = TouchMode.Auto
    }
  }
}

/** The contribution of one source: the plain value, and the share of it. */
export class PartnerAttrSourceItem extends XListItem<ReportLine> {
  override dataChanged(): void {
    const { cfg, attrs } = this.data
    // Values are text, so a zero is recognised as '0' and left out; a source may add several parts
    // to one label.
    const parts = Object.keys(attrs)
      .sort((a, b) => Number(a) - Number(b))
      .filter((key) => attrs[key] !== '0')
      .map((key) => `+${CfgUtils.getAttr(key, attrs[key]).showValue}`)
    this.updateLabel('labName', cfg.source_name ?? '')
    this.updateLabel('labValue', parts.join('     '))
  }
}

register('PartnerAttrSourceItem', PartnerAttrSourceItem)
