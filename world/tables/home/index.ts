import { table } from '../../table'

export const homeTables = [table('Amass', 'Config', { free_time: 3 })]
