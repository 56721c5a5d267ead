import { GameEvent } from '../app/registry'
import { zq } from '../app/zq'
import { BadgeChecks } from '../ui/red/BadgeChecks'
import { BeautyModel } from './BeautyModel'
import { FairyModel } from './FairyModel'
import { MatrixModel } from './MatrixModel'

/** the main line-up */
const PASS = 1

/**
 * Free places of the main line-up call for those who stand nowhere. They change with the line-up, which comes late at a
 * login, and with the hero, whose level opens them.
 */
export function watchVacancies(): void {
  const all = [BeautyModel, FairyModel, MatrixModel]
  // a login tells of the hero a hundred times
  const checks = new BadgeChecks((at) => all[at]?.ins.updateBattleRd())
  const look = () => checks.add(...all.keys())
  zq.gms.on(GameEvent.PartnerFormationUpdate, (_, { formation_id }) => formation_id === PASS && look())
  zq.gms.on(GameEvent.RoleInfoChange, look)
}
