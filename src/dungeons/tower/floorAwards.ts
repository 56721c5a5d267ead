// Awards for floors of the tower, which the player buys in several tracks.
import type { BaseModel } from '../../app/BaseModel'
import { Privilege2Model } from '../../commerce/Privilege2Model'

interface Tracks extends BaseModel {
  /** whether a track has an award that wasn't claimed */
  getPrivilegeOpen(track: number): boolean
  /** offers a track when the player has come far enough */
  checkPushPop(): void
}

/** What is not there yet is left out. */
export const floorAwards = () => Privilege2Model.ins as unknown as Partial<Tracks>
