import { SystemType } from '../app/items/GameEnum'
import { CardExchangeVO } from '../partners/CardExchangeVO'
import { CardVO } from '../partners/CardVO'
import { FormationNativeVO } from './FormationNativeVO'
import type { UnitKind } from './FormationSlots'

const { DevelopmentPartner: Partner } = SystemType

/** A partner, or at least his code. */
export type Candidate = CardVO | { readonly code: number }

/** A native line-up for trials in the client. Nothing is sent to the server. */
export class FormationNativeCopyVO extends FormationNativeVO {
  /** Puts a partner at a position, as a pair: the partner himself, and the partner whose growth he has. */
  protected override host(kind: UnitKind, position: number, code: number): void {
    if (kind === Partner) {
      this.setPair(position, this.getOptionalCard(code), code)
    } else {
      super.host(kind, position, code)
    }
  }

  protected override empty(kind: UnitKind, unit: object): void {
    if (kind === Partner) {
      ;(unit as CardExchangeVO).updateHost(null).updateSource(null)
    } else {
      super.empty(kind, unit)
    }
  }

  private pairAt(position: number): CardExchangeVO {
    const known = this.ownSlots(Partner).objectAt(position)
    return (known as CardExchangeVO | null) ?? new CardExchangeVO(null, this)
  }

  private setPair(position: number, partner: CardVO | null, code = partner?.code ?? 0): void {
    const pair = this.pairAt(position).updateHost(partner).updateSource(partner)
    this.ownSlots(Partner).put(position, pair, code)
  }

  private cardOf(partner: Candidate): CardVO {
    return partner instanceof CardVO ? partner : new CardVO(partner, this)
  }

  /** Replaces a member. The new one gets the growth of the old one. */
  exchangeMembers(position: number, partner: Candidate): boolean {
    const members = this.ownSlots(Partner)
    const card = this.cardOf(partner)
    if (!this.getMember(position) || !card.getValid() || members.has(card.code)) {
      return false
    }
    members.vacate(position)
    members.put(position, this.pairAt(position).updateHost(card), card.code)
    return true
  }

  joinMember(position: number, partner: Candidate): boolean {
    const card = this.cardOf(partner)
    if (!this.isFree(position) || this.ownSlots(Partner).has(card.code) || !(card.getHpRate() > 0)) {
      return false
    }
    this.setPair(position, card)
    return true
  }
}
