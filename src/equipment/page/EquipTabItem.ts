import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { CardModel } from '../../partners/CardModel'
import { CardVO } from '../../partners/CardVO'
import { openLineUp } from '../../partners/page/openUnit'
import { drawTag } from '../../partners/widgets/tagEffect'
import { SkeletonComponet, XListItem } from '../../ui'
import { gearTag } from './partnerState'

const CHOSEN = 51000908
/** the plate behind a name: as long as its letters, and never shorter than this */
const Plate = { least: 85, letter: 18, ends: 35 } as const

/** sizes of its parts, and where its badge hangs */
const CHOSEN_LOOK = { model: 0.9, race: 1, shadow: 1, badge: [2, 32] } as const
const OTHER_LOOK = { model: 0.8, race: 0.84, shadow: 0.9, badge: [8, 36] } as const

/** A member of the main line-up whose gear can be looked at; without a code a free place. */
export class EquipTabItem extends XListItem<CardVO> {
  private shownModel = 0

  override initEvents(): void {
    this.setOnClickButton('boxEmpty', openLineUp, undefined, undefined, true)
  }

  override dataChanged(): void {
    const card = this.data
    const isHere = card instanceof CardVO && card.code > 0
    this.get('boxEmpty', !isHere)
    this.get('boxPartner', isHere)
    this.drawModel(isHere ? card : null)
    if (isHere) {
      this.drawPlate(card)
      this.updateImg('imgShadow', `common1#buzhend_${card.quality}`, false)
      this.updateImg('imgRace', `common1#zhongzu${card.cfg?.camp}`, false)
    }
    drawTag(this, 'boxTag', isHere ? gearTag(card) : 0)
    this.drawState()
  }

  private drawPlate(card: CardVO): void {
    const letters = [...card.name]
    this.updateLabel('labName', letters.join('\n'))
    this.updateImg('imgName', `partner1#card_tips_${card.quality}`, false)
    const height = Math.max(Plate.least, Plate.letter * letters.length + Plate.ends)
    zq.display.setNodeSize(this.get('boxName'), { height })
  }

  private drawModel(card: CardVO | null): void {
    const skeleton = card?.skeletonId ?? 0
    if (skeleton === this.shownModel) {
      return
    }
    this.shownModel = skeleton
    const place = this.get('nodeModel')
    if (!card) {
      place?.getComponent(SkeletonComponet)?.dispose()
      return
    }
    zq.display.addSkeleton(skeleton, place, {
      actName: 'stand2',
      loop: true,
      isAutoPlay: true,
      tag: UIID.PartnerPage,
      suffix: card.getSkinSuffix(),
    })
  }

  override onSelected(isSelected: boolean, byTouch?: boolean): void {
    super.onSelected(isSelected, byTouch)
    this.drawState()
  }

  /** The chosen one stands in front, in full light. */
  private drawState(): void {
    const { selected, node } = this
    const look = selected ? CHOSEN_LOOK : OTHER_LOOK
    this.get('nodeModel')?.setScale(look.model)
    this.get('nodeModel', SkeletonComponet, { grayScale: !selected })
    this.get('imgRace')?.setScale(look.race)
    this.get('imgShadow')?.setScale(look.shadow)
    this.get('nodeSelect', selected)
    const { code = 0 } = this.data ?? {}
    if (selected && code > 0) {
      zq.display.addSkeleton(CHOSEN, this.get('nodeSelect'), { isAutoPlay: true, loop: true })
      node.siblingIndex = -1
    }
    this.showRed(code > 0 && CardModel.ins.checkEquipRdByCode(code), look.badge)
  }
}

register('EquipTabItem', EquipTabItem)
