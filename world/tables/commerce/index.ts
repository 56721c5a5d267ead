import { table } from '../../table'

/** the first charge, and the packs that follow it */
export const commerceTables = [
  table('FirstRecharge', 'Config', { first_charge: 220001 }),
  table('FirstRecharge', 'FirstRecharge', [{ id: 1 }, { id: 2 }, { id: 3 }]),
  table('FirstRecharge', 'Overflow', [{ id: 220011 }, { id: 220012 }, { id: 220013 }]),
]
