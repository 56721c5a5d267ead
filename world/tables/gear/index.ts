import { table } from '../../table'
import { LEVELS } from '../plan'
import { FIRST_NOBLE } from '../souls/kinds'
import { beastTables } from './beasts'
import { equipmentTables } from './equipment'
import { essenceRules, essenceTables } from './essences'
import { lifeCaseTables } from './lifeCases'
import { plaidTables } from './plaids'
import { gearSkillRows } from './skills'
import { spiritRules, spiritTables } from './spirits'
import { treasureTipTables } from './tips'
import { treasureRules, treasureTables } from './treasures'

/** one for each break, and the first levels */
const stretches = equipmentTables.find(({ subTable }) => subTable === 'EquipBreak')?.rows as readonly unknown[]

/** Everything that partners wear. */
export const gearTables = [
  ...equipmentTables,
  ...lifeCaseTables,
  ...plaidTables,
  ...treasureTables,
  ...essenceTables,
  ...spiritTables,
  ...treasureTipTables,
  ...beastTables,
  table('Skill', 'PassivityAtt', gearSkillRows),
  table('Equip', 'Config', {
    // equipment is there on the second day
    quench_unlock: 30,
    upgrade_number: [1, 5, 10],
    equip_limit: stretches.map((_, step) => (step + 1) * LEVELS.perBreak),
    soul_slot: 2,
    soul_compose_max: 6,
    soul_wash_min: FIRST_NOBLE + 1,
    flame_limit: FIRST_NOBLE + 1,
    ...treasureRules,
    ...essenceRules,
    ...spiritRules,
  }),
]
