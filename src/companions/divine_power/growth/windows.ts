import { zq } from '../../../app/zq'
import type { BeautyVO } from '../../BeautyVO'
import { CompanionResetWin } from '../../growth/CompanionResetWin'
import { CompanionStarNews } from '../../growth/CompanionStarNews'
import { CompanionUnlockNews } from '../../growth/CompanionUnlockNews'
import { CompanionUpStarWin } from '../../growth/CompanionUpStarWin'
import { POWER } from '../screens'
import { drawSkill, OnGlass } from '../skill'

/** The next star of a divine power. */
export class GodtonUpStarWin extends CompanionUpStarWin<BeautyVO> {
  protected override readonly screens = POWER
}

/** A divine power has won a star. */
export class GodtonUpStarSucWin extends CompanionStarNews<BeautyVO> {
  protected override readonly screens = POWER
}

/** A divine power has joined the player. */
export class GodtonUnLockSucWin extends CompanionUnlockNews<BeautyVO> {
  protected override readonly screens = POWER

  protected override drawSkills(vo: BeautyVO): void {
    drawSkill(this, vo, OnGlass)
  }
}

/** Takes back the growth of a divine power. */
export class GodtonResetWin extends CompanionResetWin<BeautyVO> {
  protected override ask({ code }: BeautyVO): void {
    zq.proxy.beauty.Req_Couple_Reborn(code)
  }
}
