import { CfgUtils } from '../../app/cfg/CfgUtils'
import { Handler } from '../../app/Handler'
import { QualityType } from '../../app/items/GameEnum'
import { Label, register } from '../../engine'
import { BaseViewComp, XList, XListItem } from '../../ui'
import { DivinityModel } from './DivinityModel'
import type { WarZoneRow } from './tables'

/** so many lie side by side without being moved */
const FIT = 3

/** The zones of the war, side by side; a single one needs no choice. */
export class ZoneStrip extends BaseViewComp {
  chosen = 0
  private onChoose: (zone: number) => void = () => undefined

  override initEvents(): void {
    const list = this.get('listView', XList)
    list?.setScollHandler(Handler.create(this, this.updateArrows))
    this.setOnClickButton('btnPrev', () => list?.scrollTo(0, 0.3))
    this.setOnClickButton('btnNext', () => list?.scrollTo(list.data.length - 1, 0.3))
  }

  /** False when there is nothing to choose. */
  show(zone: number, onChoose: (zone: number) => void): boolean {
    const rows = DivinityModel.ins.getWarZoneCfgs().values
    const hasMany = rows.length > 1
    this.onChoose = onChoose
    this.chosen = zone
    this.node.active = hasMany
    const entries = rows.map((row): Zone => {
      const own = row.cid || 1
      return { row, isChosen: () => this.chosen === own, tap: () => this.tap(own) }
    })
    this.updateXList('listView', hasMany ? entries : [])
    this.choose(zone)
    // the strip is as wide as it is from the next frame on
    this.scheduleOnce(this.updateArrows)
    return hasMany
  }

  choose(zone: number): void {
    this.chosen = zone
    const list = this.get('listView', XList)
    const at = DivinityModel.ins.getWarZoneCfgs().keys.indexOf(String(zone))
    list?.updateAll()
    list?.scrollTo(Math.max(0, at))
  }

  private tap(zone: number): void {
    if (zone !== this.chosen) {
      this.choose(zone)
      this.onChoose(zone)
    }
  }

  /** They only tell that there are more. */
  private updateArrows(): void {
    const list = this.get('listView', XList)
    const hasMore = (list?.data.length ?? 0) > FIT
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
