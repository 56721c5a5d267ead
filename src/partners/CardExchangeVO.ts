/*
 * Presents two partners as one: the host gives the identity, the source the growth, through the
 * two getters that override the base class's. Both are kept as references, and replacing one
 * leaves the other as it is.
 */
import type { CardVO } from './CardVO'
import type { CardOwner } from './owner'
import { PairedCardVO } from './PairedCardVO'

/** A partner of a line-up in which partners may swap their growth. */
export class CardExchangeVO extends PairedCardVO {
  declare private host: CardVO | null
  declare private source: CardVO | null

  constructor(partner?: CardVO | object | null, owner?: CardOwner | null) {
    super({}, owner)
    const card = isCard(partner) ? partner : null
    // Without a swap a partner grows by itself, so both start as the same one.
    this.host = card
    this.source = card
  }

  protected override get identity(): CardVO | null {
    return this.host
  }

  protected override get growth(): CardVO | null {
    return this.source
  }

  getHost(): CardVO | null {
    return this.host
  }

  getSource(): CardVO | null {
    return this.source
  }

  updateHost(partner: CardVO | null): this {
    this.host = partner
    return this
  }

  updateSource(partner: CardVO | null): this {
    this.source = partner
    return this
  }

  override getTemp(owner: CardOwner | null = this.getOwner()): this {
    const temp = CardExchangeVO.getTemp<CardExchangeVO>()
    // The trial object is shared, so holder, host and source are all overwritten.
    temp.holder = owner
    return temp.updateHost(this.host).updateSource(this.source) as this
  }

  override clone(owner: CardOwner | null = this.getOwner()): this {
    // The constructor sets the source to the host; the real one must follow.
    return new CardExchangeVO(this.host, owner).updateSource(this.source) as this
  }
}

/** The class's own trial object is made from an empty record. */
const isCard = (partner?: CardVO | object | null): partner is CardVO => !!partner && 'getGear' in partner
