/*
 * Derives the state of each invitation award from two stored numbers, the invited players and the
 * highest award taken. The list is built anew at each call, and the red dot is computed from the
 * same list, so both follow the same rule.
 */
import { BaseModel } from '../../app/BaseModel'
import { GameUtils } from '../../app/items/GameUtils'
import type { ItemObject } from '../../app/items/itemKinds'
import { zq } from '../../app/zq'

export const InviteVal = {
  Keys: { My_Code: 1, Invite_Num: 2, Get_Prob: 3, Be_Invited: 4 },
  _default: {},
  Red: { award: 703201 },
} as const

const { Keys, Red } = InviteVal
const DUE_EFFECT = 50000011

export interface InviteAward {
  /** number of invited players that the award needs */
  readonly id: number
  readonly isCan: boolean
  readonly isGet: boolean
  readonly item: ItemObject | null
}

/** The number of players whom this player has invited, and the awards for them. */
export class InviteModel extends BaseModel {
  declare static readonly ins: InviteModel

  getInvNum(): number {
    return Number(this.get(Keys.Invite_Num) ?? 0)
  }

  getProb(): number {
    return Number(this.get(Keys.Get_Prob) ?? 0)
  }

  getAwardList(): InviteAward[] {
    return zq.cfg
      .get('Friend')
      .get('Invite')
      .values.map(({ id, award }) => {
        // With 3 players invited and 1 stored as taken, award 1 is taken, award 3 is due and award
        // 5 is out of reach. This relies on awards being taken in rising order.
        const [isCan, isGet] = [id <= this.getInvNum(), id <= this.getProb()]
        // Spreading false adds nothing, so the effect is set for due awards alone.
        const options = { getImgVisible: isGet, ...(isCan && !isGet && { effectId: DUE_EFFECT }) }
        return { id, isCan, isGet, item: GameUtils.createOneProp(award[0], 0, options) }
      })
  }

  protected override checkRed(): void {
    const waits = this.getAwardList().some(({ isCan, isGet }) => isCan && !isGet)
    // The dot gets 1 or 0, not the number of due awards.
    zq.rd.setRdTimes(Red.award, Number(waits))
  }
}
