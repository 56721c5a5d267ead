/*
 * Builds the fights of a climb and tells the battle code how to treat them. floorCommands()
 * describes the request, awards and result window of a floor, and fightFloor() starts the battle
 * with them. The next floor comes from the model's level, both for going on after a victory and
 * for a retry after a defeat.
 */
import type { FightMode, NextFight } from '../../app/fightModes'
import { FormConst } from '../../app/items/teams/FormConst'
import { localized } from '../../app/items/texts'
import { zq } from '../../app/zq'
import { BattleCmdType, type CommandTable } from '../../battle/fightCommands'
import { setStyleTexts } from '../../ui/display/richText'
import { uiidOf } from '../../ui/names'
import { type Climb, floorAfter } from './climbs'
import { staminaLine } from './staminaLine'
import type { FloorRow } from './tables'

const { EndReq, BattleAward, SettPage, ExtData } = BattleCmdType

export function floorCommands(climb: Climb, cfg: FloorRow): CommandTable {
  const seconds = climb.skipAfter?.()
  // Without `skipAfter` the fight gets no skip settings at all. 0 seconds passes the time but
  // leaves the box unchecked; 5 seconds checks it.
  const skip = seconds === undefined ? {} : { autoJumpTime: seconds, autoJumpIsChecked: seconds > 0 }
  return {
    [EndReq]: { pbId: climb.requests.fight, res: {} },
    [BattleAward]: { res: { awards: cfg.award } },
    [SettPage]: { res: { winUIID: uiidOf(`${climb.name}SuccWin`), viewData: { cfg } } },
    [ExtData]: { res: { id: cfg.id, ...skip } },
  }
}

/** Starts the fight for a floor with the main line-up. */
export function fightFloor(climb: Climb, floor: FloorRow, commands = floorCommands(climb, floor)): void {
  zq.battleMgr.battlePve(floor.fight_id, FormConst.PASS, false, commands)
}

/** The fight for the next floor, ready to start; nothing at the top. */
export function nextFloorFight(climb: Climb): NextFight {
  // The floor is fixed now, not when the fight starts, so a later change of level doesn't alter a
  // prepared fight.
  const floor = floorAfter(climb, climb.model().getLevel())
  return floor && (() => fightFloor(climb, floor))
}

function tryAgain(climb: Climb): NextFight {
  // A defeat leaves the level as it is, so the next floor is the one just lost. Without stamina a
  // toast explains why no fight comes back.
  if (climb.model().getCurrentPower() <= 0) {
    zq.module.toast(...climb.tired)
    return null
  }
  return nextFloorFight(climb)
}

/**
 * The functions read the model when they are called, so progress and stamina are current on each
 * screen that asks.
 */
export const climbMode = (climb: Climb): FightMode => ({
  skipLimits: () => climb.config().skip,
  place: ({ cfg }: { cfg?: FloorRow }) => cfg?.name ?? '',
  progress: () => localized('copy.zaitongguan', [climb.model().getNextAwardOffset()]),
  stamina: () => setStyleTexts(staminaLine(climb)),
  retry: () => tryAgain(climb),
})
