/*
 * Lists the awards of one sheet, with the player's own place and awards in a separate row. A tab
 * picks the sheet, and `ArenaModel` supplies rows, bands and awards for the arena given in
 * `_vdata`. The countdown follows the sheet too: end of the day or end of the season.
 */
import { DateUtils } from '../../app/utils/DateUtils'
import { BaseWinComp, TabBarCom, XList } from '../../ui'
import type { AreanType } from './AreanType'
import { ArenaAwardItem, type AwardBand } from './ArenaAwardItem'
import { ArenaModel } from './ArenaModel'

export interface ArenaKind {
  readonly type: AreanType
}

const DAILY = 1

/** Shows the awards for places, each day and at the end of the season. */
export class ArenaAwardWin extends BaseWinComp<ArenaKind> {
  /**
   * 0 is the number of no tab (they count from 1), so the first call of `show` gets past its test
   * for a repeated sheet.
   */
  private sheet = 0

  override initView(): void {
    const tabs = ['copy.mrjs', 'copy.mzjs'].map((key) => ({ text: this.localized(key) }))
    this.get('tabBarCom', TabBarCom)
      ?.setClick(({ index }: { index: number }) => this.show(index + 1))
      .setTabData(tabs)
  }

  private show(sheet: number): void {
    if (sheet === this.sheet) {
      return
    }
    this.sheet = sheet
    const { type } = this._vdata
    const model = ArenaModel.ins
    const rows = model.getRankConfig(sheet, type)
    const bands = model.getRankArea(rows)
    // Bands and rows share their index, since `getRankArea` returns one band for each row.
    const entries = rows.map((row, at): AwardBand => ({ rank: bands[at] ?? [], rank_award: model.awardOf(row, type) }))
    this.updateXList('rankList', entries)
    this.get('rankList', XList)?.scrollTo(0)
    const rank = model.getRank(type)
    this.get('ArenaAwardItem', ArenaAwardItem, { data: { rank: [rank], rank_award: model.getRankAwards(sheet, type) } })
    const isDaily = this.sheet === DAILY
    const left = () => (isDaily ? DateUtils.getDayLastTime() : ArenaModel.ins.getLeftTime(this._vdata.type))
    this.tellTimeLeft('labEndTime', left, { words: isDaily ? 'copy.mrdjs' : 'copy.sjdjs' })
  }
}
