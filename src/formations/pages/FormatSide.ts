/*
 * Draws the panel of one team and reports presses on its buttons, together with that team, to a
 * single handler. The data can arrive before or after the component is shown: show stores it and
 * draws at once only if the component is visible, and otherwise initShow draws what was stored.
 */
import { GameUtils } from '../../app/items/GameUtils'
import type { ViewName } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { register } from '../../engine'
import { hasView } from '../../items/otherViews'
import { type HeadData, RoleIcon } from '../../role/widgets/RoleIcon'
import { BaseViewComp, uiidOf } from '../../ui'
import { showAureole } from '../bonuses/lines'
import { PartnerHalo } from '../bonuses/PartnerHalo'
import type { FormationVO } from '../FormationVO'

/** button -> page that must be open, and window that the button opens */
export const COMPANION_BUTTONS: { readonly [button: string]: readonly [page: ViewName, window: ViewName] } = {
  btnGodton: ['GodtonInfoPage', 'BeautyBattleWin'],
  btnFairy: ['FairyInfoPage', 'FairyBattleWin'],
  btnMatrix: ['MatrixInfoPage', 'MatrixBattleWin'],
}

export interface SideData {
  readonly team: FormationVO
  readonly power: string | number
  readonly name?: string
  readonly head?: HeadData
}

type Tap = (button: string, team: FormationVO) => void

/** Shows the owner, power and bonuses of a team on a line-up page, with buttons for its companions. */
export class FormatSide extends BaseViewComp {
  static override readonly saved = ['hasHead', 'hasCompanions']
  hasHead = false
  hasCompanions = false
  private shown: SideData | null = null
  private onTap: Tap | null = null

  override initEvents(): void {
    // Without hasCompanions the companion buttons are neither shown or hidden here nor given a
    // click handler.
    const companions = this.hasCompanions ? Object.entries(COMPANION_BUTTONS) : []
    for (const [button, [page, window]] of companions) {
      // A companion button needs both its window to exist and its page to be open for the player.
      this.setShown(button, hasView(uiidOf(window)) && GameUtils.checkOpenLimit(uiidOf(page), false))
    }
    for (const button of ['compHalo', 'btnAureole', ...companions.map(([name]) => name)]) {
      // Team and handler are looked up at the press, so later calls of show and setTapHandler take
      // effect, and a press before either does nothing.
      this.setOnClickButton(button, () => this.shown && this.onTap?.(button, this.shown.team))
    }
  }

  override initShow(): void {
    this.redraw()
  }

  setTapHandler(onTap: Tap): this {
    this.onTap = onTap
    return this
  }

  show(data: SideData): this {
    this.shown = data
    if (this.isShow) {
      this.redraw()
    }
    return this
  }

  private redraw(): void {
    // The component can be shown before it has any data, and then the drawing waits for show.
    if (!this.shown) {
      return
    }
    const { team, power, name = '', head } = this.shown
    if (this.hasHead) {
      this.updateLabel('labName', name)
      this.get('RoleIcon', RoleIcon)?.setHead(head)
    }
    this.updateLabel('labPower', MathUtls.toOneSimple(power))
    this.get('compHalo', PartnerHalo)?.updateHalos(team, true)
    showAureole(this, 'btnAureole', team)
  }
}

register('FormatSide', FormatSide)
