import { BattleType } from '../../battle/FightConst'
import { type Climb, tower, tree } from '../../dungeons/climb/climbs'

/** A fight that is ready to start, or nothing when the mode has none. */
export type FollowOn = (() => void) | null

export const climbOf = (fightType: string): Climb => (fightType === BattleType.PATA ? tower : tree)
