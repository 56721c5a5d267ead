import { table } from '../../table'
import { beastTables } from './beasts'
import { equipmentTables } from './equipment'
import { essenceRules, essenceTables } from './essences'
import { lifeCaseTables } from './lifeCases'
import { plaidTables } from './plaids'
import { gearSkillRows } from './skills'
import { spiritRules, spiritTables } from './spirits'
import { treasureTipTables } from './tips'
import { treasureRules, treasureTables } from './treasures'

const LAST_BREAK = 9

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
    equip_limit: Array.from({ length: LAST_BREAK + 1 }, (_, step) => (step + 1) * 20),
    soul_slot: 2,
    soul_compose_max: 6,
    soul_wash_min: 4,
    flame_limit: 4,
    ...treasureRules,
    ...essenceRules,
    ...spiritRules,
  }),
]
