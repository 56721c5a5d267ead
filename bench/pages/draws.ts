import { sampleAward } from '../../src/events/draws/results/samples'
import type { Plenty } from '.'

const TREE = 301001
/** a hundred prizes at once, with a few big ones */
const msg = sampleAward(TREE, 100, { 7: 1, 31: 2, 64: 1 })

export const plenty: Plenty = {
  pages: [{ name: 'draws.gain', view: 'PrayTreeGainWin', data: { msg, btnText: 'act.prayBtn', shieldBtnNode: true } }],
}
