/*
 * Draws a buff as a card, with a variant that is larger while it is selected. The row decides the
 * frame and the race, while name, icon and text come from the effect of its skill. Null data
 * empties the card, so the same node can be filled and cleared again.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import { register } from '../../engine'
import { CardEnum } from '../../partners/CardEnum'
import { rich, XListItem } from '../../ui'
import type { BuffRow } from './tables'

const { Heaven, Ocean, Hakkou, Hell } = CardEnum.RACE
const RACES: readonly number[] = [Heaven, Ocean, Hakkou, Hell]
const [CHOSEN, OTHER] = [0.9, 0.75]

/** A buff as a card. */
export class RuinsBuffItem extends XListItem<BuffRow | null> {
  override dataChanged(): void {
    // Without a row all three are 0; then no effect is looked up, and the images and texts below
    // become empty.
    const { rare = 0, skill = 0, camp = 0 } = this.data ?? {}
    const effect = skill ? CfgUtils.getSkillEffByCode(skill, 1) : null
    this.updateImg('imgBg', this.data ? `ruins2#img_card${rare}` : '', false)
    // The four listed races have icons with their number; any other camp gets `btn_`.
    this.updateImg('imgRace', this.data ? `common1#${RACES.includes(camp) ? `zhongzu${camp}` : 'btn_'}` : '', false)
    this.updateImg('imgIcon', effect ? CfgUtils.getIconByCode(effect.id) : '', false)
    this.updateLabel('labName', effect?.name ?? '')
    const textColor = CfgUtils.getQualityColor(rare, QualityType.Ruins)
    this.updateRichText('labDesc', [{ text: rich(effect?.dec ?? ''), textColor }])
  }
}

/** One of the buffs to choose from. */
export class RuinsBuffTabItem extends RuinsBuffItem {
  override dataChanged(): void {
    super.dataChanged()
    // New data doesn't change the selection by itself, so the scale is set here as well.
    this.selectChange()
  }

  override selectChange(): void {
    this.get('body')?.setScale(this.selected ? CHOSEN : OTHER)
  }
}

register('RuinsBuffItem', RuinsBuffItem)
register('RuinsBuffTabItem', RuinsBuffTabItem)
