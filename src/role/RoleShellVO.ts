/*
 * Lets a line-up read the hero in models.RoleModel.vo without owning a copy: wardrobe and artifact
 * come from the host at the time of the call.
 */
import type { LineUp } from '../app/items/teams/lineUp'
import { models } from '../app/registry'
import { shellOf } from '../items/shell'
import type { TreasuredVO } from '../treasures/TreasuredVO'
import { RoleVO } from './RoleVO'
import type { Wardrobe } from './Wardrobe'

/** The player's living hero, as a line-up sees it. */
export class RoleShellVO extends shellOf(RoleVO, () => models.RoleModel.vo) {
  constructor(owner: LineUp | null) {
    super(0, owner)
  }

  override getWardrobe(): Wardrobe {
    return this.getHost()?.getWardrobe() ?? super.getWardrobe()
  }

  override getTreasured(): TreasuredVO | null {
    return this.getHost()?.getTreasured() ?? null
  }

  /**
   * Just the owner is passed on, since the data stays with the host.
   */
  override clone(owner: LineUp | null = this.getOwner()): this {
    return new RoleShellVO(owner) as this
  }
}
