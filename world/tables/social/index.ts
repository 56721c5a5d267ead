import { table } from '../../table'

export const socialTables = [
  table('Friend', 'Friend', { staff_quantity: 4 }),
  table('Friend', 'common', { player_fight: 43300001 }),
]
