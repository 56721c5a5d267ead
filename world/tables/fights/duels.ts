import { Duel } from '../../../src/battle/duels'
import { battleTypeOf } from '../../../src/battle/FightConst'
import { table } from '../../table'
import { WEARING, wearingSign } from '../battle/skills'

/** All fights of people against people. */
const DUELS = {
  arenas: [Duel.arena, Duel.crossArena],
  servants: [Duel.servant, Duel.master],
  escorts: [Duel.escort],
  treasures: [12_100_001, 12_100_002, 12_100_003, 12_100_004],
  guilds: [Duel.guildWar, Duel.melee, Duel.ziroduv],
  contests: [Duel.contest],
  wars: [Duel.realms, Duel.divinity],
  matches: [19_500_001, 19_500_002, 19_500_003],
  friends: [Duel.friend, Duel.fishing],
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
