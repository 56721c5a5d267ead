import { zq } from '../app/zq'
import { battleTypeOf } from './FightConst'

/** The name of the mode to which a fight belongs, as players know it. */
export function modeNameOf(fightId: number, type = battleTypeOf(fightId)): string | undefined {
  const row = zq.cfg.get('Fight').get('BattleSettlementConfig').get(type)
  return row?.names?.[fightId] ?? row?.id_type
}
