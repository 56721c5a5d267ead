import { register } from '../../engine'
import { CardModel } from '../../partners/CardModel'
import { CardVO } from '../../partners/CardVO'
import { openLineUp } from '../../partners/page/openUnit'
import { drawTag } from '../../partners/widgets/tagEffect'
import { BaseItem, XListItem } from '../../ui'
import { COLOUR } from '../../ui/theme'
import { gearTag } from './partnerState'

/** scale of the portraits that aren't selected */
const ASIDE = 0.92
/** the portrait has no stars or effects */
const FACE_ONLY = { starVisible: false, showCreateEffect: false, hasFlag: true } as const

/** Shows a partner of the main line-up, or an empty place if the data have no code. */
export class EquipTabItem extends XListItem<CardVO> {
  override initEvents(): void {
    this.makeButton('boxEmpty', openLineUp)
  }

  override dataChanged(): void {
    const card = this.data
    const isHere = card instanceof CardVO && card.code > 0
    this.setShown('boxEmpty', !isHere)
    this.setShown('boxPartner', isHere)
    if (isHere) {
      this.get('BaseItem', BaseItem, { data: card.clone().carry(FACE_ONLY) })
      this.updateLabel('labName', card.name)
      this.updateImg('imgRace', `common1#zhongzu${card.cfg?.camp}`, false)
    }
    drawTag(this, 'boxTag', isHere ? gearTag(card) : 0)
    this.showGrowth(isHere && CardModel.ins.checkEquipRdByCode(card.code), undefined, 'boxFace')
    this.drawState()
  }

  override onSelected(isSelected: boolean, byTouch?: boolean): void {
    super.onSelected(isSelected, byTouch)
    this.drawState()
  }

  private drawState(): void {
    const { selected } = this
    this.get('boxFace')?.setScale(selected ? 1 : ASIDE)
    this.get('BaseItem', BaseItem)?.get('imgSelect', selected)
    this.updateLabel('labName', { colour: selected ? COLOUR.golden : COLOUR.light })
  }
}

register('EquipTabItem', EquipTabItem)
