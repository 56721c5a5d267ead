import { GameUtils } from '../../../app/items/GameUtils'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseWinComp, XList, XListItem } from '../../../ui'
import { COLOUR } from '../../../ui/theme'
import { RealmsModel } from '../RealmsModel'
import type { RealmsVO } from '../RealmsVO'
import { holderOf } from '../texts'

interface Entry {
  readonly building: RealmsVO
  readonly go: () => void
}

/** All buildings, the own guild's first; the map goes where the player wants. */
export class RealmsBuildingsWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.addEvent('GlobalPerSecond', () => this.get('listView', XList)?.updateAll())
  }

  override initView(): void {
    const buildings = RealmsModel.ins
      .getBuildings()
      .sort((a, b) => Number(b.isMine) - Number(a.isMine) || b.code - a.code)
    this.updateXList(
      'listView',
      buildings.map((building): Entry => ({ building, go: () => this.locate(building.code) })),
    )
  }

  private locate(code: number): void {
    this.dispatchEvent('RealmsBuildingLocate', { code })
    this.close()
  }
}

export class RealmsBuildingItem extends XListItem<Entry> {
  private shown: RealmsVO | null = null

  override initEvents(): void {
    this.setOnClickButton('btnGo', () => this.data.go())
  }

  override dataChanged(): void {
    const { building } = this.data
    const left = building.getOpenTime() - zq.timer.getServerTime()
    const time = DateUtils.getFormatBySecond3_2(left)
    this.updateImg('imgIcon', `${building.icon}_l`, false)
    this.updateLabel('labName', building.name)
    this.updateLabel('labTime', left > 0 ? this.localized('copy.realms_buildings_timer', [time]) : '')
    this.drawHolder()
    // the rest is the same every second
    if (this.shown !== building) {
      this.shown = building
      const score = [RealmsModel.ins.config.honor_icon, building.cfg?.integral_award ?? 0] as const
      this.updateXList('listView', GameUtils.createProps([score, ...building.getAwards()], 0))
    }
  }

  private drawHolder(): void {
    const { building } = this.data
    const holder = holderOf(this, building, () => this.drawHolder())
    this.updateLabel('labGuild', {
      text: holder || this.localized('copy.realms_buildings_prompt2'),
      colour: holder ? (building.isMine ? COLOUR.good : COLOUR.ink) : '#8a8378',
    })
  }
}

register('RealmsBuildingItem', RealmsBuildingItem)
