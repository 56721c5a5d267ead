import { GameEvent } from '../app/registry'
import { zq } from '../app/zq'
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
  const look = () => {
    for (const model of [BeautyModel.ins, FairyModel.ins, MatrixModel.ins]) {
      model.updateBattleRd()
    }
  }
  zq.gms.on(GameEvent.PartnerFormationUpdate, (_, { formation_id }) => formation_id === PASS && look())
  zq.gms.on(GameEvent.RoleInfoChange, look)
}
