/*
 * Names a fight for its result: `extName` comes first, then the mode's name with its place, and
 * without a place the mode's name or the localized fallback.
 */
import { fightModeOf } from '../../app/fightModes'
import { GameUtils } from '../../app/items/GameUtils'
import type { FightDataVO } from '../../battle/FightDataVO'
import { modeNameOf } from '../../battle/modeName'
import type { ResultData } from './BaseWinOrLoseWin'

/** The name of the fight for the result's title. */
export function titleOf(fight: FightDataVO, { viewData }: ResultData, unknown: string): string {
  const mode = modeNameOf(fight.fightId, fight.fightType)
  const place = fightModeOf(fight.fightType).place?.(viewData ?? {})
  if (fight.extName || place === undefined) {
    return fight.extName || (mode ?? GameUtils.localized(unknown))
  }
  // For a mode without a name, `trim` removes the space before the place.
  return `${mode ?? ''} ${place}`.trim()
}
