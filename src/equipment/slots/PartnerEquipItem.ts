/*
 * Draws one gear slot and answers its tap, whatever class of gear it holds. `setData` stores the
 * gear and draws at once only if the slot is shown; otherwise `initShow` draws it later. What
 * depends on the kind, such as the cover or the window to open, is asked of `slotKindOf`, while
 * the options travel on the gear itself.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseItem, BaseViewComp } from '../../ui'
import { PlaidVO } from '../PlaidVO'
import { type Gear, type SlotOptions, slotKindOf } from './slotKinds'

const SHINE = 51000907
const BADGE = [-5, -5] as const

/** Shows a slot for gear of any kind, with its piece or with a plus. */
export class PartnerEquipItem extends BaseViewComp {
  static override readonly saved: readonly string[] = ['isNamed']
  /** shows the name of the piece; small slots don't */
  isNamed = true
  private gear: Gear | null = null

  override initEvents(): void {
    this.makeButton(this.node, this.onTap)
  }

  override initShow(): void {
    this.drawSlot()
  }

  setData(gear: Gear | null | undefined): void {
    this.gear = gear ?? null
    if (this.isShow) {
      this.drawSlot()
    }
  }

  private get slotOptions(): SlotOptions {
    return (this.gear?.options ?? {}) as SlotOptions
  }

  private drawSlot(): void {
    const { gear, slotOptions: options } = this
    if (!gear) {
      return
    }
    const kind = slotKindOf(gear)
    const isFilled = kind.isFilled(gear)
    // Only an empty slot can invite. `invites` is optional, and the comparison with `true` makes a
    // kind without it count as no.
    this.drawIcon(gear, isFilled, !isFilled && kind.invites?.(options) === true)
    const cover = kind.cover(gear, options)
    this.setShown('imgLock', cover !== '')
    this.updateImg('imgLock', cover)
    this.drawShine(kind.canShine === true && gear.cfg?.uncommon === 1)
    // The growth mark is for stones only, and only where the options ask for it.
    if (options.redVisible && gear instanceof PlaidVO) {
      this.showGrowth(models.BagModel.checkPlaidRed(gear), BADGE)
    }
  }

  private drawIcon(gear: Gear, isFilled: boolean, invites: boolean): void {
    const { cfg } = gear
    if (this.isNamed) {
      const label = this.updateLabel('labName', cfg ? gear.name : '')
      if (label && cfg?.quality) {
        label.colour = CfgUtils.getQualityColor(cfg.quality)
      }
    }
    const isEmptyPlaid = gear instanceof PlaidVO && gear.level === 0
    // A stone of level 0 stands for an empty slot, so it gives no icon even if its row has a
    // quality. Otherwise a clone carries `canClick: false`, which leaves the tap to the slot and
    // the options of `gear` untouched.
    const shown = cfg?.quality && !isEmptyPlaid ? gear.clone().carry({ canClick: false }) : null
    const item = this.get('BaseItem', BaseItem, { data: shown })
    item?.showPlaidLevel(isFilled)
    if (invites) {
      item?.updateIcon('common1#btn_add1')
    }
  }

  private drawShine(isRare: boolean): void {
    const node = this.setShown('nodeShine', isRare)
    if (isRare) {
      zq.display.addSkeleton(SHINE, node, { isAutoPlay: true, loop: true })
    }
  }

  private onTap(): void {
    const { gear, slotOptions: options } = this
    if (gear) {
      // The kind is looked up at each tap, so a slot that was given other gear acts for the new
      // one.
      const kind = slotKindOf(gear)
      if (kind.isFilled(gear)) {
        kind.open(gear, options)
      } else {
        kind.fill(gear, options)
      }
    }
  }
}

register('PartnerEquipItem', PartnerEquipItem)
