/*
 * Shows one kind of soul with a tick box, and saves the choice when the box is tapped.
 * SoulForgeTab supplies the kind and its tick; the cell keeps no list of its own.
 */
import { Ask } from '../../../../proto'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { register } from '../../../engine'
import { BaseItem, XListItem, XToggle } from '../../../ui'

interface Kind {
  readonly kind: number
  readonly isTicked: boolean
}

const SAVE_KINDS = Ask.saveSoulKinds

/** Shows a kind of soul that the automatic forge may use. */
export class SoulKindItem extends XListItem<Kind> {
  override initEvents(): void {
    this.get('toggle', XToggle)?.setOnClickToggle(this.onTick.bind(this))
  }

  override dataChanged(): void {
    const { kind, isTicked } = this.data
    const soul = GameUtils.createOneProp([kind, 1], 0, { canClick: false })
    this.get('BaseItem', BaseItem, { data: soul })
    const label = this.updateLabel('labName', CfgUtils.getCfgByCode(kind)?.name ?? '')
    if (label) {
      label.colour = CfgUtils.getQualityColorByCode(kind)
    }
    const toggle = this.get('toggle', XToggle)
    if (toggle) {
      toggle.isChecked = isTicked
    }
  }

  private onTick({ isChecked }: { readonly isChecked: boolean }): void {
    const { kind } = this.data
    // The request carries the full list, not the change. Taking the kind out first prevents
    // duplicates: with 1 and 2 saved, ticking 2 sends 1 and 2, and unticking it sends 1.
    const others = models.BagModel.getSoulsUpTypes().filter((one) => one !== kind)
    this.reqModuleAction(SAVE_KINDS, { list: isChecked ? [...others, kind] : others })
  }
}

register('SoulKindItem', SoulKindItem)
