import { zq } from '../../app/zq'
import { watchFrom } from '../replays'
import { Gain } from './TopDuelVal'

export const TopDuelUtils = {
  /** Shows a stored battle; who watches gets points for his guesses. */
  onPlay(report: string | null | undefined): void {
    if (report) {
      zq.proxy.topDuel.reqGainGuess(Gain.replay)
      watchFrom('TopDuelPage', report)
    }
  },
}
