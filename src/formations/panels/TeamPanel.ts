import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import type { Node } from '../../engine'
import { BaseViewComp, XListItem } from '../../ui'
import { type DisplaySource, FormationDisplayVO } from '../FormationDisplayVO'
import type { FormationVO } from '../FormationVO'

/** Base of small views that show a team in other windows. They take all kinds of team records. */
export abstract class TeamPanel extends BaseViewComp {
  protected readonly _teamVO = FormationDisplayVO.create({})

  abstract updateView(): void

  override initShow(): void {
    this.keepDrawn(this.updateView)
  }

  /** Draws the panel if it is visible. Otherwise the data are drawn when it appears. */
  protected refresh(): this {
    if (this.isShow) {
      this.keepDrawn(this.updateView)
    }
    return this
  }

  updateTeam(team: DisplaySource): this {
    this._teamVO.update(team)
    return this.refresh()
  }

  override onDispose(): void {
    this._teamVO.recover()
  }

  protected placesOf(area: string): readonly Node[] {
    return this.get(area)?.children ?? []
  }

  /**
   * Gives the id of another player, whose server has more data on his partners than the line-up; undefined for robots and the
   * player himself.
   */
  protected get owner(): number | string | undefined {
    const owner = this._teamVO.getRole().getMeta('role_id')
    const isOther = !GameUtils.isRobot(owner) && String(owner) !== String(models.RoleModel.role_id)
    return isOther ? owner : undefined
  }

  /** Fills each cell with the unit at its place. A tap explains the unit as it is in this team. */
  protected fillCells(area: string, team: FormationVO | null, other?: object): void {
    for (const [at, cell] of this.placesOf(area).entries()) {
      const item = cell.getComponent(XListItem)
      if (item) {
        item.data = { vo: team?.getMemberOrRole(at + 1) ?? null, other: { lvVisible: true, showTip: true, ...other } }
      }
    }
  }
}
