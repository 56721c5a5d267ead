import { table } from '../../table'

const JADE = 20001002

export const fightTables = [
  table('Record', 'Common', { good_limit: 10, share_cd: 30, share_limit: 20, tabs: [99, 1, 2, 3] }),
  table('Explore', 'Config', { tap: 0.7, tap_default: 1 }),
  table('Peak', 'Config', { local_battle_reward: [JADE, 50], local_lost_reward: [JADE, 10] }),
]
