/*
 * Supplies sample data for opening the soul views, one list entry per example, after preparing
 * whatever state the view reads.
 */
import { fought } from '../../battle_view/samples'
import type { Samples } from '../../samples'
import { BeastSoulCopyModel } from './BeastSoulCopyModel'
import { BeastSoulCopyVar } from './BeastSoulCopyVar'

const { Keys } = BeastSoulCopyVar
const SOULS = '131'

export const samples: Samples = {
  BeastSoulCopyPage() {
    const { ins } = BeastSoulCopyModel
    // Ladder 2 gets key 10 + 2 = 12 with the value 20004.
    ins.setDatas(Object.fromEntries(ins.types.map((type) => [Keys.Progress + type, type * 10_000 + 4])), true, 0)
    return [undefined]
  },
  BeastSoulCopySweepWin: () => [2],
  BeastSoulCopySweepAwardWin: () => BeastSoulCopyModel.ins.floorsOf(2).slice(0, 1),
  BeastSoulCopySuccWin() {
    fought(1, SOULS)
    return [{ fightType: SOULS, fightId: '13102003', awards: [[20001002, 10]] }]
  },
}
