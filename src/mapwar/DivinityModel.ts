import { BaseModel } from '../app/BaseModel'

export const DivinityVar = {
  Keys: { Position: 1, Left_HP: 2, Energy: 3, Energy_Times: 4, Revivie_Times: 5, Last_Awards_Time: 6 },
} as const

export class DivinityModel extends BaseModel {
  declare static readonly ins: DivinityModel

  readonly config = { wakan_limit: 0, on_hook_limit: 0 }

  checkSeasonOpen(): boolean {
    return false
  }

  /** above 0: somebody has taken the player's place */
  lossPosition = 0

  /** whom the player serves, and who guards him */
  myMaster: { readonly name: string } | null = null
  myGuard: { readonly name: string } | null = null

  checkAllRed(): void {}
}
