// Finds the action of the player's team at a building, or the reason against it.
import { TdhwBuildType } from '../../land'
import { type TdhwBuildInfo, TdhwMathStage, type TdhwPlayerInfo, TdhwTeamState } from '../../state'
import { ZiroDuvMeetModel } from '../../ZiroDuvMeetModel'
import { isOwnGuild, warConfig } from '../look'

const { BaoMing, BattleBef, SafeBattle, EndMath } = TdhwMathStage
const { Buzhen, XingJun, Battle, Defend, View } = TdhwTeamState

export const Face = { none: 0, march: 1, marching: 2, guard: 3 } as const
export type Face = (typeof Face)[keyof typeof Face]

export interface Offer {
  readonly face: Face
  /** the reason against the action; the button is grey then */
  readonly tip?: number
  /** the button is hidden */
  readonly isHidden?: boolean
}

const war = () => ZiroDuvMeetModel.ins
const playersOf = (list: readonly string[] = []): TdhwPlayerInfo[] =>
  list.flatMap((id) => war().getPlayerInfoById(id) ?? [])

/** Whether players have to be beaten before the guard. */
function isCovered({ defendList, actList, battleList, guild_id }: TdhwBuildInfo): boolean {
  const stateOf = (player: TdhwPlayerInfo) => player.teamState?.state
  return (
    playersOf(defendList).some((one) => stateOf(one) === Defend || stateOf(one) === Battle) ||
    playersOf(actList).some(
      (one) => !isOwnGuild(one.guild_id) && stateOf(one) !== undefined && stateOf(one) !== XingJun,
    ) ||
    (!!guild_id && playersOf(battleList).some((one) => String(one.guild_id) === String(guild_id)))
  )
}

/** The offer for a team that stands at the building. */
export function offerGuard(building: TdhwBuildInfo, own: TdhwPlayerInfo): Offer {
  const { tips_1, tips_6, tips_16, tips_17, monster_vit = 1 } = warConfig()
  const face = Face.guard
  if (war().matchState.stage === EndMath) {
    return { face, tip: tips_17 }
  }
  if (isOwnGuild(building.guild_id)) {
    return { face, tip: tips_6, isHidden: true }
  }
  const isFighting = own.teamState?.state === Battle
  // a team that fights at an enemy's building isn't told about defenders before the guard
  if (!(isFighting && building.guild_id) && isCovered(building)) {
    return { face, tip: tips_16 }
  }
  if (isFighting) {
    return { face, tip: tips_6 }
  }
  return (own.vit ?? 0) < monster_vit ? { face, tip: tips_1 } : { face }
}

/** The offer for a team that stands at another building. */
export function offerMarch(building: TdhwBuildInfo, own: TdhwPlayerInfo, isBlocked: boolean): Offer {
  const { tips_2, tips_4, tips_7, tips_10, tips_13, tips_17 } = warConfig()
  const { stage } = war().matchState
  const state = own.teamState?.state
  const face = Face.march
  if (stage === BaoMing || stage === BattleBef || stage === EndMath) {
    return { face, tip: tips_17 }
  }
  if (!isBlocked && state === Defend) {
    const isShielded = stage === SafeBattle && building.typeId === TdhwBuildType.Guild && !isOwnGuild(building.guild_id)
    return isShielded ? { face, tip: tips_13 } : { face }
  }
  const tip = state === Buzhen ? tips_10 : state === View ? tips_2 : isBlocked ? tips_7 : tips_4
  return { face, tip }
}
