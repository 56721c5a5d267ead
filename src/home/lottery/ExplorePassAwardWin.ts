import { Ask } from '../../../proto'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, XList } from '../../ui'
import { ExploreModel, StageAward } from '../ExploreModel'
import type { PassAwardRow } from '../tables'
import './ExplorePassAwardItem'

const CLAIM = Ask.claimStageAward
const FIRST_BUTTON = 'ExplorePassAwardWin.btnGet'
/** the list reaches up to the second great award ahead of the player */
const GREAT_AHEAD = 2

/** The rows up to that award; all rows when fewer great awards are ahead. */
export function shownRows(rows: readonly PassAwardRow[], passed: number): readonly PassAwardRow[] {
  const great = rows.filter(({ big, explore }) => big && explore >= passed)
  const last = great[GREAT_AHEAD - 1]
  return last ? rows.slice(0, rows.indexOf(last) + 1) : rows
}

/** Lists the awards for passed stages; each can be claimed once. */
export class ExplorePassAwardWin extends BaseWinComp {
  override initEvents(): void {
    this.onResActionSuc(CLAIM, this.scrollToNext)
    this.addEvent('GuideTrigger', this.holdList)
  }

  override initView(): void {
    this.registerGuide('ExplorePassAwardWin.btnClose', 'btnClose')
    this.keepDrawn(this.drawRows)
    this.scrollToNext()
    this.holdList()
  }

  private get rows(): readonly PassAwardRow[] {
    return shownRows(ExploreModel.ins.getCfg('Reward').values, ExploreModel.ins.passed)
  }

  private drawRows(): void {
    this.updateXList('listView', this.rows)
  }

  private scrollToNext(): void {
    const { rows } = this
    const states = ExploreModel.ins.passAward
    const first = (state: StageAward) => rows.findIndex(({ id }) => states[id - 1] === state)
    const at = [first(StageAward.ready), first(StageAward.locked), rows.length - 1].find((place) => place >= 0)
    this.get('listView', XList)?.scrollTo(at ?? 0)
  }

  /** Stops the list while the tutorial points at its first button. */
  private holdList(): void {
    this.get('listView', XList, { unTouch: zq.guide.isEqualCurGuide(FIRST_BUTTON) })
  }

  override onDispose(): void {
    zq.guide.logic.trigger91002015()
  }
}

register('ExplorePassAwardWin', ExplorePassAwardWin)
