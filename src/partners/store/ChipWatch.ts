/*
 * Remembers the last count of each partner chip and turns an increase into events: one for the
 * progress, and a second once the count covers the need. The need is the cost of the next star if
 * the player has the partner, else that of combining it.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GlobalVar } from '../../app/GlobalVar'
import { GameEvent } from '../../app/registry'
import { zq } from '../../app/zq'
import { BAG_TYPE } from '../../items/BagEnum'
import type { CardVO } from '../CardVO'

/** How far the player's chips have come. */
export interface ChipProgress {
  /** the chip */
  code: number
  cur: number
  max: number
}

interface Chip {
  readonly code: number
  readonly count: number
  readonly cfg: { readonly mark?: number; readonly quality?: number } | null
}

/** Tells the player about new chips, and when they are enough for a partner or a star. */
export class ChipWatch {
  private readonly counts = new Map<number, number>()

  constructor(private readonly find: (partner: number) => CardVO | null) {}

  follow({ code, count: cur, cfg }: Chip): void {
    if (cfg?.mark !== BAG_TYPE.PARTNER) {
      return
    }
    const pre = this.counts.get(code) ?? 0
    // Stored before the checks below, so counts that arrive before the game is entered become the
    // base and aren't announced later.
    this.counts.set(code, cur)
    const card = this.find(CfgUtils.transformPropIdToPartnerId(code))
    // `combine_debris` begins with quality 3, so quality 4 reads index 1; a lower quality finds no
    // need and ends in silence.
    const max = card
      ? card.getStarCfg(1)?.fragment_cost
      : zq.cfg.get('Partner').get('Config').combine_debris[(cfg.quality ?? 0) - 3]
    if (!GlobalVar.isEnterGame || !max || cur <= pre) {
      return
    }
    zq.gms.dispatchEvent(GameEvent.ShowBloodTip, { code, cur, pre, max })
    if (cur >= max) {
      zq.gms.dispatchEvent(GameEvent.PartnerChipOffer, { entry: { code, cur, max }, kind: card ? 2 : 1 })
    }
  }
}
