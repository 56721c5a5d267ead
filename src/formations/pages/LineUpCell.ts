/*
 * Draws one row of a list of line-ups and passes each press to the functions of its entry. The
 * handlers are set once and read the entry only when they run, so they follow the row when it gets
 * other data. A change of data redraws the whole row: name, power, bonuses, members, companions
 * and the controls for order and hiding.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { register } from '../../engine'
import { hasView } from '../../items/otherViews'
import { BaseItem, type ItemVo, uiidOf, XListItem, XToggle } from '../../ui'
import { qualityOf } from '../../ui/widgets/item/BaseItem'
import { showAureole } from '../bonuses/lines'
import { PartnerHalo } from '../bonuses/PartnerHalo'
import type { FormationWonderVO } from '../FormationWonderVO'
import { teamPower } from '../teamPower'
import { COMPANION_BUTTONS } from './FormatSide'

/** One of several line-ups, with the functions for its controls. */
export interface LineUpEntry {
  readonly team: FormationWonderVO
  /** counts from 1 */
  readonly number: number
  readonly canChange: boolean
  /** other line-ups of the list have buttons to change places, so this row leaves room for them */
  readonly hasChanges?: boolean
  readonly canHide: boolean
  readonly isHidden: boolean
  onButton(button: string): void
  onEmpty(): void
  onChange(): void
  onHide(): void
}

/** button -> first companion of the kind */
const FIRST: { readonly [button: string]: (team: FormationWonderVO) => ItemVo | undefined } = {
  // A line-up without such a companion gives undefined, and the row then shows a plus sign.
  btnGodton: (team) => team.getBeauties(true)[0],
  btnFairy: (team) => team.getFairies(true)[0],
  btnMatrix: (team) => team.getMatrixes(true)[0],
}

/** Shows one of several line-ups that fight one after the other. */
export class LineUpCell extends XListItem<LineUpEntry> {
  override initEvents(): void {
    for (const button of ['compHalo', 'btnAureole', ...Object.keys(COMPANION_BUTTONS)]) {
      this.setOnClickButton(button, () => this.data.onButton(button))
    }
    this.setOnClickButton('btnChange', () => this.data.onChange())
    this.get('hideNode', XToggle)?.setOnClickToggle(() => {
      this.data.onHide()
      // the box is ticked only after the server's answer
      this.get('hideNode', XToggle, { isChecked: this.data.isHidden })
    })
  }

  override dataChanged(): void {
    // A row with canChange false and hasChanges true shows the box without its button, which keeps
    // the rows aligned. Without hasChanges the box follows canChange.
    const { team, number, canChange, hasChanges = canChange, canHide, isHidden } = this.data
    this.updateLabel('labName', `${this.localized('common.formation')}${number}`)
    const members = team.getMembers(true)
    this.updateLabel('labPower', this.localized('common.zhanli', MathUtls.toOneSimple(teamPower(team))))
    this.get('compHalo', PartnerHalo)?.updateHalos(team, true)
    showAureole(this, 'btnAureole', team)
    // The places decide how many units are drawn: with 5 places and 3 members, the last two get
    // undefined and are drawn as empty.
    for (const [at, place] of (this.get('listMembers')?.children ?? []).entries()) {
      this.drawMember(place, members[at])
    }
    for (const [button, [page, window]] of Object.entries(COMPANION_BUTTONS)) {
      const companion = FIRST[button]?.(team)
      this.setShown(button, hasView(uiidOf(window)) && GameUtils.checkOpenLimit(uiidOf(page), false))
      this.updateImg(`${button}.frame`, companion ? `common1#itembox_zz${qualityOf(companion)}` : '', false)
      this.updateImg(`${button}.xbg`, companion?.icon ?? 'skin#plus', false)
    }
    this.setShown('boxChange', hasChanges)
    this.setShown('btnChange', canChange)
    this.setShown('hideNode', canHide)
    // The tick comes from the entry and not from the last press, so it shows the state that is in
    // force.
    this.get('hideNode', XToggle, { isChecked: isHidden })?.setLabel(this.localized('common.hideTeam', number))
  }

  /**
   * The first child of a place holds the item and the second the mark for an empty place; either
   * may be absent.
   */
  private drawMember(place: Node, unit: ItemVo | undefined): void {
    const item = place.children[0]?.getComponent(BaseItem)
    if (item) {
      item.data = { vo: unit, other: { showTip: true, lvVisible: true } }
      // The handler keeps the unit of this drawing, so it has to be set again each time. A filled
      // place opens the tips of its unit, an empty one calls onEmpty.
      item.setClick(() => (unit ? zq.display.openTips(unit, false, { showTip: true }) : this.data.onEmpty()), this)
    }
    const mark = place.children[1]
    if (mark) {
      mark.active = !unit
    }
  }
}

register('LineUpCell', LineUpCell)
