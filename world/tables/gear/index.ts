import { table } from '../../table'
import { beastTables } from './beasts'
import { equipmentTables } from './equipment'
import { LING_QI, SAND } from './growth'
import { lifeCaseTables } from './lifeCases'
import { plaidTables } from './plaids'
import { gearSkillRows } from './skills'
import { materials, treasureTables } from './treasures'

const LAST_BREAK = 9

/** Everything that partners wear. */
export const gearTables = [
  ...equipmentTables,
  ...lifeCaseTables,
  ...plaidTables,
  ...treasureTables,
  ...beastTables,
  table('Skill', 'PassivityAtt', gearSkillRows),
  table('Equip', 'Config', {
    quench_unlock: 60,
    upgrade_number: [1, 5, 10],
    equip_limit: Array.from({ length: LAST_BREAK + 1 }, (_, step) => (step + 1) * 20),
    soul_slot: 2,
    soul_compose_max: 6,
    soul_wash_min: 4,
    flame_limit: 4,
    awake_limit: [6, 11],
    relic_awake_limit: [6, 11],
    lv_limit: Array.from({ length: 16 }, (_, star) => 10 + star * 5),
    dog_food: materials,
    open_essence: 4,
    relic_open_essence: 4,
    unlock_essence: [2, 3, 5, 8],
    relic_unlock_essence: [2, 3, 5, 8],
    essence_unlock_cost: [0, 1, [SAND, 5]],
    relic_essence_unlock_cost: [0, 1, [SAND, 5]],
    essence_replace_cost: [[LING_QI, 20000]],
    unlock_spirit: { 1: 1, 2: 2, 3: 4, 4: 6 },
    relic_unlock_spirit: { 1: 1, 2: 2, 3: 4, 4: 6 },
  }),
]
