import { zq } from '../../app/zq'
import { watchFrom } from '../replays'
import { Gain } from './TopDuelVal'

export const TopDuelUtils = {
  /** Plays a stored battle; the player gets points for watching it. */
  onPlay(report: string | null | undefined): void {
    if (report) {
      zq.proxy.topDuel.reqGainGuess(Gain.replay)
      watchFrom('TopDuelPage', report)
    }
  },
}
