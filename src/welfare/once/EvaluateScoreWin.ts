/*
 * Lets the player choose one to five stars and asks for the award on submit. `rate` stores the
 * choice and redraws the stars, and `onSubmit` reads it. The award does not depend on the number
 * of stars; a high rating only opens the store page in addition.
 */
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { shared } from '../../app/registry'
import { zq } from '../../app/zq'
import { STORE_PAGE } from '../../net/settings'
import { BaseWinComp, XButton } from '../../ui'
import { OnceAward, OnceAwardModel } from './OnceAwardModel'

const STARS = [0, 1, 2, 3, 4] as const
/** after so many stars the game's page in the store opens, too */
const GOOD = 4

/** Asks the player to rate the game, for an award that is given once. */
export class EvaluateScoreWin extends BaseWinComp<undefined> {
  private rating = 0

  override initEvents(): void {
    for (const star of STARS) {
      // Buttons count from 0 and ratings from 1, so `btnStar2` gives a rating of 3 and leaves
      // stars 3 and 4 grey.
      this.setOnClickButton(`btnStar${star}`, () => this.rate(star + 1))
    }
    this.setOnClickButton('btnSubmit', this.onSubmit)
  }

  override initView(): void {
    const { award = [] } = zq.cfg.get('Share').get('Config').get(OnceAward.rating) ?? {}
    this.updateXList('listAward', GameUtils.createProps(award))
    this.get('btnSubmit', XButton)?.setBtnLabel(this.localized('oversea.tijiao'))
    this.rate(0)
  }

  private rate(rating: number): void {
    this.rating = rating
    for (const star of STARS) {
      this.get(`btnStar${star}`, XButton)?.setGrayScale(star >= rating)
    }
  }

  private onSubmit(): void {
    const model = OnceAwardModel.ins
    // Zero means that no star was tapped yet, so the window stays open.
    if (this.rating === 0) {
      return
    }
    if (this.rating >= GOOD) {
      shared.SdkUtils?.openURL(STORE_PAGE)
    }
    if (!model.isGetAward(OnceAward.rating)) {
      this.reqModuleAction(Ask.claimOnceTask, { id: OnceAward.rating })
      model.setTaskDone(OnceAward.rating)
    }
    this.close()
  }
}
