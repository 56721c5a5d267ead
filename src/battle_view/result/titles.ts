import { GameUtils } from '../../app/items/GameUtils'
import { BattleType } from '../../battle/FightConst'
import type { FightDataVO } from '../../battle/FightDataVO'
import type { ResultData } from './BaseWinOrLoseWin'

const CLIMBS: readonly string[] = [BattleType.PATA, BattleType.FUSANGTREE]

/** What was fought, as the result's title says it. */
export function titleOf(fight: FightDataVO, { viewData }: ResultData, unknown: string): string {
  const mode = fight.fightTypeConfig?.id_type
  if (CLIMBS.includes(fight.fightType)) {
    return `${mode ?? ''}${viewData?.cfg?.name ?? ''}`
  }
  if (fight.fightType === BattleType.NINESKY) {
    return `${mode ?? ''}${viewData?.chaperId ?? ''}-${viewData?.cid ?? ''}`
  }
  return mode ?? GameUtils.localized(unknown)
}
