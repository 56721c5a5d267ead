import { zq } from '../../app/zq'
import type { CardVO } from '../CardVO'

/** Chooses a sentence for a partner, never the same one twice in a row. */
export class Speaker {
  private last = ''

  speak(card: CardVO): void {
    const voice = zq.cfg.get('Partner').get('PartnerSkin').get(card.skeletonId)?.h_voice ?? card.cfg?.voice ?? ''
    if (voice && voice !== this.last) {
      this.last = voice
      zq.sound.playEffect(voice)
    }
  }
}
