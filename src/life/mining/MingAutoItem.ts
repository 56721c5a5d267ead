/*
 * Draws a target of the automatic miner and lets a tap tick or untick it.
 */
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { XListItem } from '../../ui'

export interface AutoTarget {
  readonly id: number
  readonly name: string
  readonly url: string
  /** whether the box is ticked */
  stage: boolean
}

/** Shows a target of the automatic miner. */
export class MingAutoItem extends XListItem<AutoTarget> {
  override initEvents(): void {
    this.setOnClickButton(this.node, this.onClick)
  }

  override dataChanged(): void {
    const { name, url, stage } = this.data
    this.updateLabel('itemName', name)
    this.updateImg('itemIcon', `gui/mining/img/mining#${url}`)
    this.setShown('received', stage)
  }

  private onClick(): void {
    // The tick must change before the event goes out, because MiningAutoWin then reads stage from
    // its targets to save them.
    this.data.stage = !this.data.stage
    this.setShown('received', this.data.stage)
    zq.gms.dispatchEvent('MiningAutoSelect')
  }
}

register('MingAutoItem', MingAutoItem)
