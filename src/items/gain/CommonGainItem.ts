/*
 * Draws one cell of an award list: the icon, the name in its quality's colour and the marks that
 * the item's `options` ask for. `dataChanged` does the whole drawing from the item alone and
 * leaves the name, the multiplier and the job sign to helpers. Importing the module is enough to
 * register the class, which is how CommonGainWin uses it.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType, SystemType } from '../../app/items/GameEnum'
import type { ItemObject } from '../../app/items/itemKinds'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseItem, XListItem } from '../../ui'
import { Options } from './markers'

const BIG_PRIZE = 51000351

/** "common1_zh#1x5times" for one and a half times. */
const timesImage = (mult: number): string => `common1_zh#${String(mult).replace('.', 'x')}times`

/** One thing of an award with its special marks. */
export class CommonGainItem extends XListItem<ItemObject> {
  static readonly Options = Options

  override dataChanged(): void {
    const { data: item } = this
    const options = item.options ?? {}
    this.get('BaseItem', BaseItem, { canClick: true, data: item })
    this.drawName(item)
    // Marks are set to shown or hidden alike, never just switched on, so a cell that gets another
    // item doesn't keep the marks of the one before.
    this.setShown('imgFragment', !!options.transToFragment)
    this.setShown('imgWish', !!options.isTreasureZb || !!options.canbaoWish)
    // Compared by identity: the item has to carry this very marker object, and a copy with the
    // same contents wouldn't count.
    this.setShown('imgNew', options === Options.NewPartner)
    this.drawTimes(options)
    this.drawJob(item)
    if (this.setShown('nodeBig', !!options.isTBBig)?.active) {
      zq.display.addSkeleton(BIG_PRIZE, this.get('nodeBig'), { isAutoPlay: true, loop: true })
    }
  }

  private drawName({ name, cfg }: ItemObject): void {
    const label = this.updateLabel('labName', StringUtils.sub(name, 8, true))
    if (label) {
      label.colour = CfgUtils.getQualityColor(cfg?.quality ?? 0, QualityType.Drak)
    }
  }

  private drawTimes({ mult, res }: { readonly mult?: number; readonly res?: string }): void {
    // A given `res` wins over `mult`. Without it, 2 gives common1_zh#2times, while 1, 0 or no
    // multiplier gives an empty name, which hides the node.
    const image = res ?? (mult && mult !== 1 ? timesImage(mult) : '')
    this.setShown('imgTimes', image !== '')
    this.updateImg('imgTimes', image)
  }

  private drawJob({ code, cfg }: ItemObject): void {
    const isPartner = CfgUtils.getCodeType(code) === SystemType.DevelopmentPartner
    this.setShown('imgJob', isPartner)
    // The sign's name is built from the partner's `orienta`: 3 gives common1#zhiye_3i.
    this.updateImg('imgJob', isPartner ? `common1#zhiye_${cfg?.orienta}i` : '')
  }
}

register('CommonGainItem', CommonGainItem)
