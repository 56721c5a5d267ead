/*
 * Shows the first gift row of the coming merge as a letter and asks for the waiting awards without
 * a tap. Drawing and claiming both read ServerMergerModel; the window keeps no state of its own.
 */
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { heed } from '../../app/reads'
import { BaseWinComp } from '../../ui'
import { mergeTime } from './ServerMergerMainWin'
import { ServerMergerModel } from './ServerMergerModel'

const CLAIM = Ask.claimMergeAward
const MOST_WIDTH = 450

/** The letter about the merge; opening it collects its awards one after the other. */
export class ServerMergerMailWin extends BaseWinComp {
  override initEvents(): void {
    this.addEvent('GlobalPerSecond', () => ServerMergerModel.ins.showMerger || this.close())
  }

  override initView(): void {
    this.keepDrawn(this.drawLetter)
    this.keepAsked(this.claimNext)
  }

  private drawLetter(): void {
    const { rows, awardId } = ServerMergerModel.ins
    const [first] = rows
    this.updateRichText('labContent', { text: first?.tes ?? '', colour: '#91541e' })
    // awardId looks through all rows, so getImgVisible turns true only when no row has an award
    // left, although the list shows just the first row's.
    const awards = GameUtils.createProps(first?.award ?? [], 0, { getImgVisible: awardId === undefined })
    this.updateXList('listAward', awards).setScrollMaxSize(MOST_WIDTH)
    this.updateLabel('labSender', this.localized('mail.fajianren', [this.localized('yunying.wawazhushou')]))
    this.updateLabel('labTime', mergeTime())
  }

  private claimNext(): void {
    // A recorded gain moves awardId on to the next unclaimed row, and undefined ends the chain.
    const awardId = heed(() => ServerMergerModel.ins.awardId)
    if (awardId !== undefined) {
      this.reqModuleAction(CLAIM, { cid: awardId })
    }
  }
}
