import type { Message } from '../../proto'
import { KnownMap } from '../app/reads'
import { zq } from '../app/zq'
import type { LifeCardRow } from './tables'
import { CardState } from './WelfareVal'

export type PrivilegeCard = Message<'Res_Privilege_Card'>

const lifeCards = () => zq.cfg.get('Privilege')?.get('lifelong')

/** The cards with privileges that a player has bought. Of the lifelong cards only the highest counts. */
export class PrivilegeCards {
  /** undefined for a card whose time is over */
  private readonly cards = new KnownMap<number, PrivilegeCard | undefined>()

  get(id: number): PrivilegeCard | undefined {
    return this.cards.get(id)
  }

  set(card: PrivilegeCard): void {
    if (card.state === CardState.ended) {
      this.cards.set(card.id, undefined)
      return
    }
    if (isLifeCard(card.id)) {
      for (const id of [...this.cards.keys()].filter(isLifeCard)) {
        this.cards.delete(id)
      }
    }
    this.cards.set(card.id, card)
  }

  clear(): void {
    this.cards.clear()
  }

  isAwardWaiting(id: number): boolean {
    return this.cards.get(id)?.state === CardState.waits
  }

  /** the player's lifelong card; without one, the first card that is sold */
  get lifeCardCode(): number {
    const own = [...this.cards.keys()].filter(isLifeCard)
    return own.length > 0 ? Math.min(...own) : (lifeCards()?.values[0]?.id ?? 0)
  }

  /** the next higher lifelong card */
  get nextLifeCard(): LifeCardRow | undefined {
    return lifeCards()?.values.find(({ unlock_up }) => unlock_up === this.lifeCardCode)
  }

  get isLifeCardCharge(): boolean {
    return [...this.cards].some(([id, card]) => card && isLifeCard(id))
  }
}

export const isLifeCard = (id: number): boolean => !!lifeCards()?.get(id)
