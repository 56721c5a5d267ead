/*
 * A horizontal strip of war zones and the items in it. `show` makes one entry per configured zone,
 * and its closures link the item back to the strip: the item asks whether it is chosen and reports
 * taps. A tap on another zone moves the mark and then calls the callback given to `show`.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { Handler } from '../../app/Handler'
import { QualityType } from '../../app/items/GameEnum'
import { Label, register } from '../../engine'
import { BaseViewComp, XList, XListItem } from '../../ui'
import { DivinityModel } from './DivinityModel'
import type { WarZoneRow } from './tables'

/** number of zones that are visible without scrolling */
const FIT = 3

/** Lets the player choose one of the war's zones; with a single zone it is hidden. */
export class ZoneStrip extends BaseViewComp {
  chosen = 0
  private onChoose: (zone: number) => void = () => undefined

  override initEvents(): void {
    const list = this.get('listView', XList)
    list?.setScollHandler(Handler.create(this, this.updateArrows))
    this.setOnClickButton('btnPrev', () => list?.scrollTo(0, 0.3))
    this.setOnClickButton('btnNext', () => list?.scrollTo(list.data.length - 1, 0.3))
  }

  /** Draws the zones; false when there is only one. */
  show(zone: number, onChoose: (zone: number) => void): boolean {
    const rows = DivinityModel.ins.getWarZoneCfgs().values
    const hasMany = rows.length > 1
    this.onChoose = onChoose
    this.chosen = zone
    this.node.active = hasMany
    const entries = rows.map((row): Zone => {
      // a `cid` of 0 counts as zone 1
      const own = row.cid || 1
      // `isChosen` compares at the time of the call, so a new choice needs only a redraw of the
      // items, not new entries.
      return { row, isChosen: () => this.chosen === own, tap: () => this.tap(own) }
    })
    this.updateXList('listView', hasMany ? entries : [])
    this.choose(zone)
    // the strip gets its width in the next frame
    this.scheduleOnce(this.updateArrows)
    return hasMany
  }

  /**
   * Moves the mark without calling `onChoose`, so callers can set a zone without being notified in
   * turn.
   */
  choose(zone: number): void {
    this.chosen = zone
    const list = this.get('listView', XList)
    const at = DivinityModel.ins.getWarZoneCfgs().keys.indexOf(String(zone))
    list?.updateAll()
    // An unknown zone has index -1 and scrolls to the start.
    list?.scrollTo(Math.max(0, at))
  }

  private tap(zone: number): void {
    if (zone !== this.chosen) {
      this.choose(zone)
      this.onChoose(zone)
    }
  }

  /** Arrows at the ends, which show that the list goes on. */
  private updateArrows(): void {
    const list = this.get('listView', XList)
    const hasMore = (list?.data.length ?? 0) > FIT
    // Up to `FIT` zones give [0, 0], which hides both arrows. The margin of 4 absorbs small
    // offsets: with a maximum of 200, `btnNext` disappears from 196 on.
    const [at, most] = hasMore && list ? [list.getScrollNowVal().x, list.getScrollMaxVal().x] : [0, 0]
    this.setShown('btnPrev', at > 4)
    this.setShown('btnNext', at < most - 4)
  }
}

interface Zone {
  readonly row: WarZoneRow
  readonly isChosen: () => boolean
  readonly tap: () => void
}

export class ZoneItem extends XListItem<Zone> {
  override initEvents(): void {
    // reads `data` when tapped, so the handler follows the item's current entry
    this.setOnClickButton(this.node, () => this.data.tap())
  }

  override dataChanged(): void {
    const { name, war_zone_lv: level } = this.data.row
    this.updateImg('imgZone', `divinity1#btn_chongtian_${level}`, false)
    const outline = CfgUtils.getQualityColor(level, QualityType.Divinity_War_Zone_Outline)
    this.get('labZone', Label, { text: name, outline })
    this.setShown('imgChosen', this.data.isChosen())
  }
}

register('ZoneStrip', ZoneStrip)
register('ZoneItem', ZoneItem)
