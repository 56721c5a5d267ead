/*
 * Gives sample data: the preview with its own and the general background, and one event per kind
 * of sale.
 */
import type { Samples } from '../../../samples'

export const samples: Samples = {
  SkinPriview: () => [
    { actId: 101201, fightId: 12_000_010, dec: '灯市初上，九尾摇曳生姿' },
    { actId: 203601, fightId: 12_000_012, dec: '常羊山下，干戚犹舞', changeBg: true },
  ],
  YunyingWin: () => [101201, 101801, 104101].map((actId) => ({ actId })),
}
