/*
 * Lists the gifts of the coming merge and offers a box that opens the letter window. The rows and
 * the waiting award come from ServerMergerModel, the time from ServerModel. While showMerger
 * holds, the window is drawn again each second; after that it closes itself.
 */
import { UIID } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, XListItem } from '../../ui'
import { ServerModel } from '../server/ServerModel'
import { ServerMergerModel, ServerMergerVal } from './ServerMergerModel'

/** glow of a box that holds something */
const WAITING = 51050502

type Row = ServerMergerModel['rows'][number]

/** nothing while no merge is announced */
export function mergeTime(): string {
  const { nextCombineTime } = ServerModel.ins
  return nextCombineTime > 0 ? DateUtils.getFormatBySecond8(nextCombineTime) : ''
}

/** Tells about the coming merge of the server. */
export class ServerMergerMainWin extends BaseWinComp {
  private isGlowing = false

  override initEvents(): void {
    this.setOnClickButton('btnBox', () => zq.module.open(UIID.ServerMergerMailWin))
    this.addEvent('GlobalPerSecond', this.onSecond)
  }

  override initView(): void {
    this.bindRed(ServerMergerVal.Red.gain, undefined, 'btnBox')
    this.keepDrawn(this.drawMerge)
  }

  private onSecond(): void {
    if (ServerMergerModel.ins.showMerger) {
      this.drawMerge()
    } else {
      this.close()
    }
  }

  private drawMerge(): void {
    const { rows, awardId } = ServerMergerModel.ins
    // Rows with conceal 1 are left out of the list only. awardId still counts them, so the box can
    // glow for an award whose row isn't shown.
    this.updateXList(
      'listView',
      rows.filter(({ conceal }) => conceal !== 1),
    )
    this.showBox(awardId !== undefined)
  }

  private showBox(isWaiting: boolean): void {
    const glow = this.setShown('nodeGlow', isWaiting)
    this.setShown('imgBox', !isWaiting)
    // Drawing repeats each second, so the flag keeps a second skeleton from being added to the
    // same node. Later changes only show or hide that node.
    if (isWaiting && glow && !this.isGlowing) {
      this.isGlowing = true
      zq.display.addSkeleton(WAITING, glow, { isAutoPlay: true, loop: true })
    }
  }
}

export class ServerMergerItem extends XListItem<Row> {
  override initEvents(): void {
    this.makeButton(this.node, this.onClick)
  }

  override dataChanged(): void {
    const { cid, type } = this.data
    this.updateImg('imgPicture', `picture@chat/yugao_${cid}`)
    // A type of 0 or none hides the tag; 1 shows img_qxnr, and any other value img_hfhd.
    this.setShown('imgTag', !!type)
    if (type) {
      this.updateImg('imgTag', `serverMerger2#${type === 1 ? 'img_qxnr' : 'img_hfhd'}`)
    }
    this.updateLabel('labTime', this.localized('common.kaiqishijian', [mergeTime()]))
  }

  /**
   * A row without a module is only news, and a tap on it does nothing.
   */
  private onClick(): void {
    if (this.data.module) {
      zq.module.openModule(this.data.module)
    }
  }
}
register('ServerMergerItem', ServerMergerItem)
