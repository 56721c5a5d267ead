/*
 * Draws the prizes, the texts and the lord's figure from the model. `shownLord` keeps the code of
 * the figure on show, so drawing the prizes again after each change doesn't make the same lord
 * fall once more.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { zq } from '../../../app/zq'
import { stopTweens, tween } from '../../../engine'
import { CardVO } from '../../../partners/CardVO'
import { BaseItem } from '../../../ui'
import { WishedDrawPanel } from '../../draws/cards/WishedDrawPanel'
import { PrizeClass } from '../../draws/tables'
import type { LordFallConfig, LordFallModel } from './LordFallModel'

const FALL = { from: 420, seconds: 0.6 } as const
const SIZE = 1.8

/** Shows the wished lord among the other prizes. */
export class LordFallView extends WishedDrawPanel<LordFallModel> {
  private shownLord = 0

  protected override showPrizes(): void {
    const { actModel: model } = this
    // The biggest prize is left out because the figure stands for it. Indexes are counted after
    // the filter, so the boxes fill from `prize0` without a gap.
    const usual = model.cards.filter(({ radio }) => radio !== PrizeClass.biggest)
    for (const [at, { award = 0, award_num = 1 }] of usual.entries()) {
      this.get(`prize${at}`, BaseItem, { data: GameUtils.createOneProp([award, award_num]) })
    }
    const { [model.award_type]: kind = '' } = this.config as LordFallConfig
    this.updateLabel('labKind', kind)
    this.updateLabel('labGain', this.localized('luck.lordCame', [model.gainCount]))
    this.showLord(model.bigAward ?? 0)
  }

  /** Shows the figure of the lord. A new one comes down from the sky. */
  private showLord(code: number): void {
    if (code === this.shownLord) {
      return
    }
    this.shownLord = code
    const place = this.setShown('nodeLord', code > 0)
    if (place && code > 0) {
      const { skeletonId } = new CardVO({ code })
      zq.display.addSkeleton(skeletonId, place, { actName: 'stand2', loop: true, isAutoPlay: true, scale: SIZE })
      // A lord changed within 0.6 seconds would still be moved by the former tween, so that is
      // stopped before the fall starts again from 420.
      stopTweens(place)
      const { x } = place
      place.setPosition(x, FALL.from)
      tween(place).to(FALL.seconds, { y: 0 }, { easing: 'quadIn' }).start()
    }
  }
}
