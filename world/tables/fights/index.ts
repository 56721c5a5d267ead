/*
 * Gathers the tables about fights from the modules beside it and adds two of fixed settings.
 */
import { table } from '../../table'

export { duelTables } from './duels'
export { foeSkillTables } from './lords'

export const fightTables = [
  table('Record', 'Common', { good_limit: 10, share_cd: 30, share_limit: 20, tabs: [99, 1, 2, 3] }),
  table('Explore', 'Config', { tap: 0.7, tap_default: 1 }),
]
