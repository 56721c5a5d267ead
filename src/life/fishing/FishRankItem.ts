/*
 * Adds a button to a row of the ranking that opens the catches of the player in that row. The
 * inherited methods run first and the button is handled after them.
 */
import { models } from '../../app/registry'
import { register } from '../../engine'
import { RaceItem } from '../../events/ranks/RaceItem'
import { contestOf } from './FishItem'
import { FishingVar } from './FishingVar'

/** Shows a player's place in the fishing ranking and opens his catches. */
export class FishRankItem extends RaceItem {
  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('findSpr', this.showPackage)
  }

  override dataChanged(): void {
    super.dataChanged()
    const { role_id } = this.data ?? {}
    // Hidden in the player's own row and in rows without a player. The ids are compared as
    // strings, so a number and its text form count as equal.
    this.setShown('findSpr', !!role_id && String(role_id) !== String(models.RoleModel.role_id))
  }

  private showPackage(): void {
    // The row's type serves as the event id that finds the contest.
    const { type = 0, role_id: roleId = 0, server_nid: nid = 0, name: roleName = '' } = this.data ?? {}
    contestOf(type).openView(FishingVar.View.PackageView, { roleId, nid, roleName })
  }
}

register('FishRankItem', FishRankItem)
