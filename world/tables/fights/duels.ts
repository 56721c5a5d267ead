import { battleTypeOf } from '../../../src/battle/FightConst'
import { table } from '../../table'
import { WEARING, wearingSign } from '../battle/skills'

/** All fights of people against people. */
const DUELS = {
  arenas: [10_500_001, 10_600_001],
  servants: [10_800_001, 11_800_001],
  escorts: [11_000_000],
  treasures: [12_100_001, 12_100_002, 12_100_003, 12_100_004],
  guilds: [12_200_102, 12_200_103, 12_200_104],
  contests: [19_100_001],
  wars: [19_200_001, 19_400_001],
  matches: [19_500_001, 19_500_002, 19_500_003],
  friends: [43_300_001, 43_300_053],
} as const

/**
 * In duels damage grows with the rounds: the defender wins when they are over, so fights between sides that heal themselves
 * must be decided before that.
 */
const duels = Object.values(DUELS).flat()
const types = new Set(duels.map((id) => Number(battleTypeOf(id))))

export const duelTables = [
  table(
    'Fight',
    'FightConfig',
    duels.map((id) => ({ id, all_skill: [WEARING] })),
  ),
  table(
    'Fight',
    'BattleSettlementConfig',
    [...types].map((id) => ({ id, is_dead_match: 1 })),
  ),
  table('Skill', 'Config', wearingSign),
]
