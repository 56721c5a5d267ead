/*
 * Offers sample data for RolePanelsWin, one entry for each name in PANELS.
 */
import type { Samples } from '../../samples'
import { PANELS } from './names'

export const samples: Samples = {
  RolePanelsWin: () => PANELS.map((panel) => ({ panel })),
}
