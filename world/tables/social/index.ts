import { table } from '../../table'

export const socialTables = [table('Friend', 'Friend', { staff_quantity: 4 })]
