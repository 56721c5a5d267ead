import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { Label } from '../../engine'
import { ComHolderItem, ComStars, SkeletonComponet } from '../../ui'
import { CardVO } from '../CardVO'
import { Options, type Unit } from '../cells/unitOptions'
import type { PageEntry } from './pageEntries'

/** the plate of a name is as long as most names need, and longer for those of players */
const PLATE = 118
const LETTER = 27
const ROUND = 16
/** a longer name is written closer together, so that it doesn't reach the controls below */
const LONGEST_PLATE = 170

/** Base of the page's cards. Frames and words come first, figures and effects a frame later, power at last. */
export abstract class PageCell extends ComHolderItem<PageEntry> {
  protected readonly checks = Options.Bag()

  protected abstract drawFrame(vo: Unit): void
  protected abstract drawEffects(vo: Unit): void
  protected abstract drawRest(vo: Unit): void

  override dataChanged(stage: number): void {
    const { vo } = this.data
    const draw = [undefined, this.drawFrame, this.drawEffects, this.drawRest][stage]
    if (vo) {
      draw?.call(this, vo)
    }
  }

  /** Name, race and level on the plates of the card. */
  protected drawPlates(vo: Unit, quality: number, name: string): void {
    this.updateImg('imgTips', `partner1#card_tips_${quality}`, false)
    this.updateImg('imgRect', `partner1#card_ysrect_${quality}`, false)
    this.updateImg('imgRace', vo.cfg?.camp ? `common1#zhongzu${vo.cfg.camp}` : '', false)
    const letters = [...name]
    const lineHeight = Math.min(LETTER, (LONGEST_PLATE - ROUND) / letters.length)
    this.get('labName', Label, { text: letters.join('\n'), lineHeight })
    zq.display.setNodeSize(this.get('imgTips'), { height: Math.max(PLATE, lineHeight * letters.length + ROUND) })
    this.updateLabel('labLevel', vo.level ?? '')
    const star = vo instanceof CardVO ? vo.star : 0
    this.setShown('boxStars', star > 0)
    this.updateImg('imgStard', star > 0 ? `partner1#card_stard_${quality}` : '', false)
    this.get('stars', ComStars)?.setStars(star)
    const stage = vo instanceof CardVO ? vo.getHsPath : ''
    this.setShown('imgHS', stage !== '')
    this.updateImg('imgHS', stage, false)
  }

  protected drawPower(power: string | number): void {
    this.updateLabel('labPower', this.localized('common.zhanli', MathUtls.toOneSimple(power)))
  }

  protected stopEffect(place: string): void {
    this.get(place)?.getComponent(SkeletonComponet)?.dispose()
  }
}
