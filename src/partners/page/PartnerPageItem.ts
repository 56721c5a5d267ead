/*
 * Draws a card below the header in one of two forms, told apart by whether the unit is a `CardVO`:
 * a partner with plates, stars and power, or chips with a bar of how many are there. `drawFrame`
 * chooses the form, then `drawEffects` and `drawRest` add the shine, the power and the tags in
 * later stages. A cell can change from one form to the other, so each form also puts away what the
 * other one shows.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType, Race } from '../../app/items/GameEnum'
import { zq } from '../../app/zq'
import { Layout, ProgressBar, register } from '../../engine'
import { CardModel } from '../CardModel'
import { CardVO } from '../CardVO'
import { chipNeed, type Unit } from '../cells/unitOptions'
import { drawTag, TagKind } from '../widgets/tagEffect'
import { openUnit } from './openUnit'
import { PageCell } from './PageCell'

/**
 * The same skeleton as `Effect.creation` on the cards of the line-up.
 */
const SHINE = 51005218
/** a partner stands on the card's lower edge, chips float above its middle */
const Place = {
  partner: { width: 144, height: 180, pin: { centreX: 0, bottom: 8 } },
  chip: { width: 104, height: 104, pin: { centreX: 0, centreY: 16 } },
} as const
const LIFT = 4

/** A partner that doesn't fight now, or the chips of one that is still to be won. */
export class PartnerPageItem extends PageCell {
  override initEvents(): void {
    // Reads the data at the tap, so a cell that was given another unit opens the one it shows now.
    this.makeButton(this.node, () => this.data.vo && openUnit(this.data.vo))
  }

  protected override drawFrame(vo: Unit): void {
    const quality = vo.cfg?.quality ?? 0
    this.updateImg('imgCard', `partner1#card_ysx_${quality}`, false)
    if (vo instanceof CardVO) {
      this.drawPartner(vo)
    } else {
      this.drawChips(vo, quality)
    }
  }

  private drawPartner(vo: CardVO): void {
    // Set each time, because the icon may still have the size and place for chips.
    this.get('imgIcon', Layout, Place.partner)
    this.updateImg('imgIcon', `${vo.icon}_c`, false)
    this.drawPlates(vo as Unit, vo.quality, vo.name)
    this.setShown('boxPlates', true)
    this.setShown('boxChip', false)
    this.showGrowth(CardModel.ins.getPlaidRed(vo) || this.checks.checkSkinUpRed(vo as Unit), [-6, -6])
  }

  private drawChips(vo: Unit, quality: number): void {
    // With a need of 50, 30 chips give a bar of 0.6 and "30/50"; 80 chips give a full bar, while
    // the text still says "80/50".
    const need = chipNeed(quality)
    this.get('imgIcon', Layout, Place.chip)
    this.updateImg('imgIcon', vo.icon, false)
    this.setShown('boxPlates', false)
    // Stars and `imgHS` lie outside `boxPlates`, so hiding that box doesn't hide them.
    this.setShown('boxStars', false)
    this.setShown('imgHS', false)
    this.setShown('boxChip', true)
    const label = this.updateLabel('labChipName', vo.name)
    if (label) {
      label.colour = CfgUtils.getQualityColor(quality, QualityType.Drak)
    }
    this.get('barChip', ProgressBar, { progress: Math.min(vo.count / need, 1) })
    this.updateLabel('labChip', `${vo.count}/${need}`)
    this.showGrowth(this.checks.checkRed(vo), [-6, -6])
  }

  protected override drawEffects(vo: Unit): void {
    // Chips of this race get neither the second frame nor the shine.
    const isCreation = vo instanceof CardVO && vo.cfg?.camp === Race.Creation
    this.updateImg('imgCard2', isCreation ? 'partner1#card_ysx_55' : '', false)
    if (isCreation) {
      zq.display.addSkeleton(SHINE, this.get('nodeCreation'), {
        actName: 'effect2',
        y: LIFT,
        loop: true,
        isAutoPlay: false,
      })
    } else {
      this.stopEffect('nodeCreation')
    }
    if (vo instanceof CardVO) {
      this.drawPower(vo.power)
    } else {
      // The power of an earlier partner would otherwise stay where the chips' box stands.
      this.updateLabel('labPower', '')
    }
  }

  protected override drawRest(vo: Unit): void {
    const isPartner = vo instanceof CardVO
    const isRed = this.checks.checkRed(vo)
    const hasStar = isPartner && (isRed || this.checks.checkSkinUpRed(vo))
    drawTag(this, 'effect1', hasStar ? TagKind.star : TagKind.none)
    // The two tags exclude each other: the first needs a partner, the second needs chips.
    drawTag(this, 'effect2', isRed && !isPartner ? TagKind.compose : TagKind.none)
  }

  /**
   * Takes back what the three stages drew; an image or effect that is added to them belongs here
   * as well.
   */
  override dataCleared(): void {
    for (const image of ['imgCard', 'imgCard2', 'imgIcon', 'imgTips', 'imgRect', 'imgRace', 'imgStard', 'imgHS']) {
      this.updateImg(image, '')
    }
    for (const label of ['labName', 'labLevel', 'labPower', 'labChipName', 'labChip']) {
      this.updateLabel(label, '')
    }
    this.get('barChip', ProgressBar, { progress: 0 })
    this.setShown('boxChip', false)
    this.stopEffect('nodeCreation')
    drawTag(this, 'effect1', TagKind.none)
    drawTag(this, 'effect2', TagKind.none)
  }
}

// PartnerPage.ts imports this module just for its effect, which is this registration.
register('PartnerPageItem', PartnerPageItem)
