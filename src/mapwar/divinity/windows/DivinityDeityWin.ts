import { UIID } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { RankEnum } from '../../../ranks/RankEnum'
import { RankModelItem } from '../../../ranks/RankModelItem'
import { RoleImage } from '../../../role/widgets/RoleImage'
import { BaseWinComp } from '../../../ui'
import { DivinityModel } from '../DivinityModel'

const { Divinity } = RankEnum.Type
const dateOf = (time: number): string => DateUtils.formatTime(time * 1000, 'YYYY/MM/DD')

/** The first three of each season. */
export class DivinityDeityWin extends BaseWinComp<undefined> {
  private season = 0

  override initEvents(): void {
    this.setOnClickButton('btnPrev', () => this.show(this.season - 1))
    this.setOnClickButton('btnNext', () => this.show(this.season + 1))
  }

  override initView(): void {
    this.show(DivinityModel.ins.lastSeason)
  }

  private show(season: number): void {
    this.season = season
    this.keepDrawn(this.drawSeason)
  }

  /** Draws the buttons for other seasons; a season may end while the window is open. */
  private drawSeason(): void {
    const { season } = this
    const model = DivinityModel.ins
    const range = model.getSeasonRange(season)
    this.updateLabel(
      'labSeason',
      this.localized(season > 0 ? 'divinity.deity_season' : 'divinity.deity_no_season', [season]),
    )
    // the dates of the oldest seasons are unknown
    this.updateLabel('labTime', season > 0 && range[0] > 0 ? range.map(dateOf).join('-') : '')
    this.setShown('btnPrev', season > 1)
    this.setShown('btnNext', season < model.season)
    const cells = [...(this.get('nodeModels')?.children ?? [])].reverse()
    for (const [at, cell] of cells.entries()) {
      this.drawPlace(at, cell.getComponent(RankModelItem))
    }
  }

  private drawPlace(at: number, cell: RankModelItem | null): void {
    const entry = DivinityModel.ins.getHistoryInfos(this.season)[at]
    const { role_id = 0, name = '' } = entry?.team.lead ?? {}
    const index = entry ? at + 1 : 0
    cell?.setViewData({ type: Divinity, index, role_id, name, value: String(entry?.score ?? 0) })
    // the champion's look at that time
    cell?.get('RoleImage', RoleImage)?.setViewData(entry ? { formation: entry.team, tag: UIID.RankPage } : {})
  }
}
