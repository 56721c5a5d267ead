/*
 * Lists the buildings with holder, income and the time until they open. The window sorts them once
 * and gives each row just a code and an action; the row looks its building up in RealmsModel
 * whenever it draws. A refresh each second keeps countdowns, holders and income current, while the
 * order stays as it was on opening. Tapping a row's button announces the building by an event and
 * closes the window.
 */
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
  readonly code: number
  readonly go: () => void
}

/** Lists all buildings, those of the player's guild first; a tap moves the map there. */
export class RealmsBuildingsWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    // Draws the rows again through their `dataChanged`, which moves the countdowns on.
    this.addEvent('GlobalPerSecond', () => this.get('listView', XList)?.updateAll())
  }

  override initView(): void {
    // Own buildings first, then higher codes before lower ones: if 3 is the guild's own, then 3, 9
    // and 13 are listed as 3, 13, 9.
    const buildings = RealmsModel.ins
      .getBuildings()
      .sort((a, b) => Number(b.isMine) - Number(a.isMine) || b.code - a.code)
    this.updateXList(
      'listView',
      buildings.map(({ code }): Entry => ({ code, go: () => this.locate(code) })),
    )
  }

  private locate(code: number): void {
    this.dispatchEvent('RealmsBuildingLocate', { code })
    this.close()
  }
}

export class RealmsBuildingItem extends XListItem<Entry> {
  /**
   * The income drawn last, as text, for comparison in `dataChanged`.
   */
  private income = ''

  override initEvents(): void {
    this.setOnClickButton('btnGo', () => this.data.go())
  }

  /** Is looked up each time, because a new season has new records. */
  private get building(): RealmsVO {
    return RealmsModel.ins.getBuilding(this.data.code) as RealmsVO
  }

  override dataChanged(): void {
    const { building } = this
    const left = building.getOpenTime() - zq.timer.getServerTime()
    const time = DateUtils.getFormatBySecond3_2(left)
    this.updateImg('imgIcon', `${building.icon}_l`, false)
    this.updateLabel('labName', building.name)
    this.updateLabel('labTime', left > 0 ? this.localized('copy.realms_buildings_timer', [time]) : '')
    this.drawHolder()
    const score = [RealmsModel.ins.config.honor_icon, building.cfg?.integral_award ?? 0] as const
    const income = [score, ...building.getAwards()]
    // the income rarely changes from one second to the next
    if (String(income) !== this.income) {
      this.income = String(income)
      this.updateXList('listView', GameUtils.createProps(income, 0))
    }
  }

  private drawHolder(): void {
    const { building } = this
    // Called again by itself once the server's name is known; the other parts of the row needn't
    // be drawn for that.
    const holder = holderOf(this, building, () => this.drawHolder())
    this.updateLabel('labGuild', {
      text: holder || this.localized('copy.realms_buildings_prompt2'),
      colour: holder ? (building.isMine ? COLOUR.good : COLOUR.ink) : '#8a8378',
    })
  }
}

register('RealmsBuildingItem', RealmsBuildingItem)
