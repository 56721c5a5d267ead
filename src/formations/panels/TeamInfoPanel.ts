/*
 * Places the figures of a team at the positions that CfgUtils gives for its side. updateTeam()
 * keeps the side and the offset, and updateView() reads them for each figure. Both are stored
 * before the refresh, because it may draw at once.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { register, type Vec2 } from '../../engine'
import { PartnerFormatImage, Side } from '../cells/PartnerFormatImage'
import type { DisplaySource } from '../FormationDisplayVO'
import { TeamPanel } from './TeamPanel'

/** Shows a team as figures on the ground. */
export class TeamInfoPanel extends TeamPanel {
  /** layout of the places; enemies (2) look in the other direction */
  private _currentType: Side = Side.own
  private _shadow = '0'
  private _offset: Vec2 = { x: 0, y: 0 }

  /**
   * Arguments that are left out reset side and offset to their defaults, so a caller repeats them
   * with each update.
   */
  override updateTeam(team: DisplaySource, type: Side = Side.own, offset: Vec2 = { x: 0, y: 0 }): this {
    this._currentType = type
    this._offset = offset
    return super.updateTeam(team)
  }

  showTitle(isShown = true): this {
    this.setShown('titleNode', isShown)
    return this
  }

  /** Sets the look of empty places. */
  setShadow(shadow: string): this {
    this._shadow = shadow
    return this.refresh()
  }

  override updateView(): void {
    const { _currentType: type, _shadow, _offset, _teamVO } = this
    const points = CfgUtils.getTeamPos(type)
    for (const [at, place] of this.placesOf('teamNode').entries()) {
      // The points count from 1, so the first node takes points[1]. A place without a point lands
      // on the offset itself.
      const [x, y] = points[at + 1] ?? [0, 0]
      place.setPosition(x + _offset.x, y + _offset.y)
      place.getComponent(PartnerFormatImage)?.updateImage(_teamVO.getMemberOrRole(at + 1), type, _shadow)
    }
  }
}

register('TeamInfoPanel', TeamInfoPanel)
