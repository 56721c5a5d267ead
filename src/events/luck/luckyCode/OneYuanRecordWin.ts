/*
 * Shows one round at a time, with its winners, its prize and the player's own codes. A single
 * index chooses the round: opening sets it from the requested round number, the arrow buttons move
 * it, and both ways lead to the same redraw. The rounds are read from the event model at each use,
 * so the index is the only state kept here. The two row classes fill their cells from the data of
 * the lists.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { YunActId } from '../../../app/events/YunyingConst'
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { RoleIcon } from '../../../role/widgets/RoleIcon'
import { BaseWinComp, XList, XListItem } from '../../../ui'
import type { CodeRound, CodeWinner, OneYuanGiftModel } from './OneYuanGiftModel'

const SHORT_DATE = 2
/** number of winners that fit into the list, and distance from its end at which the hint disappears */
const [FITS, NEAR] = [6, 10] as const

export interface CodeRecordData {
  /** round that is shown first; the last one when absent */
  readonly lun?: number
}

/** Shows the winners of each round, and the player's own codes. */
export class OneYuanRecordWin extends BaseWinComp<CodeRecordData | undefined> {
  /**
   * Index into `rounds`, counted from 0; the label shows it plus 1.
   */
  private at = 0

  private get model(): OneYuanGiftModel {
    return models.YunModel.getModel<OneYuanGiftModel>(YunActId.OneYUanGift)
  }

  override initEvents(): void {
    this.setOnClickButton('btnLeft', () => this.step(-1))
    this.setOnClickButton('btnRight', () => this.step(1))
    this.setOnClickButton('imgIcon', () => this.openPrize())
    this.get('listView', XList)?.node.on('scrolling', this.showHint, this)
  }

  override initView(): void {
    const { rounds } = this
    // The round number is read from the first winner, so a round whose winner list is empty can't
    // be found this way.
    const asked = rounds.findIndex(({ winners: [first] }) => first && first.round === this._vdata?.lun)
    // Without rounds the length minus 1 would be -1, so it is raised to 0.
    this.at = asked >= 0 ? asked : Math.max(0, rounds.length - 1)
    this.keepDrawn(this.showRound)
  }

  private get rounds(): readonly CodeRound[] {
    return this.model.getAllLst()
  }

  private step(by: number): void {
    // Keeps the index inside the list: with three rounds, a step right from index 2 gives min(2,
    // 3) = 2.
    this.at = Math.min(this.rounds.length - 1, Math.max(0, this.at + by))
    this.showRound()
  }

  private openPrize(): void {
    // Takes the first prize, the same one whose icon `showRound` draws.
    const [prize] = this.rounds[this.at]?.prize ?? []
    const vo = prize && GameUtils.createOneProp(prize)
    if (vo) {
      zq.display.openTips(vo)
    }
  }

  private showRound(): void {
    const { at, rounds } = this
    // An index without a round gives empty lists, so the window is still drawn, with its hint for
    // no codes.
    const { winners = [], codes = [], prize = [] } = rounds[at] ?? {}
    this.setShown('btnLeft', at > 0)
    this.setShown('btnRight', at < rounds.length - 1)
    this.updateImg('imgIcon', prize[0] ? CfgUtils.getIconByCode(prize[0][0]) : '')
    const list = this.updateXList('listView', winners)
    // calls the scroll handler after the layout, since it decides about the hint
    list.setContentPosition(list.getScrollNowVal())
    this.updateXList('listCode', codes)
    this.setShown('lbNoBuy', codes.length === 0)
    const date = winners[0] ? DateUtils.getFormatBySecond8(winners[0].time, SHORT_DATE) : ''
    // The total counts the model's windows, not the rounds listed: index 1 with five windows reads
    // 2/5.
    this.updateLabel('lbLun', this.localized('yunying.oneYuanLun', [date, `${at + 1}/${this.model.windows.length}`]))
  }

  private showHint(): void {
    const list = this.get('listView', XList)
    const left = list ? list.getScrollMaxVal().y - list.getScrollNowVal().y : 0
    // Eight winners with 40 left to scroll show the arrow; at a distance of 10, or with six
    // winners, it is hidden.
    this.setShown('imgTip', (this.rounds[this.at]?.winners.length ?? 0) > FITS && left > NEAR)
  }
}

export class OneYuanRecordItem extends XListItem<CodeWinner> {
  override dataChanged(): void {
    const { type, server, name, head, frame, code } = this.data
    // The two nodes overlap in the layout, so exactly one of them is shown.
    const isOpen = type === 1
    this.setShown('nodeOpen', isOpen)
    this.setShown('nodeWait', !isOpen)
    if (isOpen) {
      this.updateLabel('lbArea', this.localized('common.server_name', [server]))
      this.updateLabel('lbName', name)
      this.get('RoleIcon', RoleIcon)?.setHead({ head: Number(head), head_frame: Number(frame) })
      this.updateLabel('lbCode', code)
    }
  }
}

export class OneYuanCodeItem extends XListItem<string> {
  override dataChanged(): void {
    this.updateLabel('lbCode', this.data)
  }
}

register('OneYuanRecordItem', OneYuanRecordItem)
register('OneYuanCodeItem', OneYuanCodeItem)
