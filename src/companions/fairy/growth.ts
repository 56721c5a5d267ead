// Windows for the growth of a fairy. Only breaks differ from other companions.
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import type { FairyVO } from '../FairyVO'
import { CompanionResetWin } from '../growth/CompanionResetWin'
import { CompanionStarNews } from '../growth/CompanionStarNews'
import { CompanionUnlockNews } from '../growth/CompanionUnlockNews'
import { CompanionUpStarWin } from '../growth/CompanionUpStarWin'
import { growsTwice } from '../rules'
import { drawSupportSkills } from '../skills'
import { FAIRY } from './screens'

/**
 * The base class does the work and learns from FAIRY which model, views and requests to use.
 */
export class FairyUpStarWin extends CompanionUpStarWin<FairyVO> {
  protected override readonly screens = FAIRY
}

/**
 * Shown by the view FairyStarBreakWin, whose loader asks for this class by name.
 */
export class FairyUpStarSucWin extends CompanionStarNews<FairyVO> {
  protected override readonly screens = FAIRY
}

export class FairyUnLockSucWin extends CompanionUnlockNews<FairyVO> {
  protected override readonly screens = FAIRY

  protected override drawSkills(fairy: FairyVO): void {
    drawSupportSkills(this, fairy)
  }
}

export class FairyResetWin extends CompanionResetWin<FairyVO> {
  /**
   * Called just before the base class closes the window, so nothing here may rely on the window
   * staying open.
   */
  protected override ask({ code }: FairyVO): void {
    zq.proxy.fairy.reqFairyReborn(code)
  }

  protected override explain({ quality }: FairyVO): string {
    // The text that also speaks of talents is used only if the quality allows them and their
    // function is open to the player. In all other cases the common text for companions is shown.
    const hasTalents = growsTwice(quality) && GameUtils.checkOpenLimit(UIID.FairyTalenPanel, false)
    return this.localized(hasTalents ? 'fairy.fanhuan' : 'beauty.fanhuan')
  }
}
