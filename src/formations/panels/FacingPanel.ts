/*
 * Draws the two sides of a comparison, where side 0 is the player and side 1 the opponent. The
 * side number ends the names of the nodes, such as labName1. setData() stores the data before it
 * refreshes, and subclasses then draw both sides in updateView() with the helpers here.
 */
import { models } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { type HeadData, RoleIcon } from '../../role/widgets/RoleIcon'
import type { FormationVO } from '../FormationVO'
import { TeamPanel } from './TeamPanel'

export interface Fighter {
  readonly head: HeadData
  readonly name: string
  readonly power: string | number
}

/** Base of panels with the player's team and an enemy team. Empty places are hidden. */
export abstract class FacingPanel<Data = unknown> extends TeamPanel {
  data: Data | null = null

  setData(data: Data): this {
    this.data = data
    return this.refresh()
  }

  protected showFighter(side: 0 | 1, { head, name, power }: Fighter): void {
    this.get(`iconHead${side}`, RoleIcon)?.setHead(head)
    this.updateLabel(`labName${side}`, name)
    this.updateLabel(`labPower${side}`, this.localized('common.zhanli1', MathUtls.toOneSimple(power)))
  }

  protected showSelf(): void {
    const { role_name: name, head, head_frame, power } = models.RoleModel
    this.showFighter(0, { head: { head, head_frame }, name, power })
    this.fillTeam('teamNode0', models.FormModel.getMain())
  }

  protected fillTeam(area: string, team: FormationVO | null): void {
    // The owner belongs to the panel's own record, so his id isn't passed for another team, such
    // as the player's main line-up.
    this.fillCells(area, team, team === this._teamVO ? { role_id: this.owner } : undefined)
    // Cells count from 0 and places from 1, so the first cell is hidden if place 1 is empty.
    for (const [at, cell] of this.placesOf(area).entries()) {
      cell.active = !!team?.getMemberOrRole(at + 1)
    }
  }
}
