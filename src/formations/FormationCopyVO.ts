import type { Draft, Message } from '../../proto'
import { SystemType } from '../app/items/GameEnum'
import { models } from '../app/registry'
import { CardExchangeVO } from '../partners/CardExchangeVO'
import { CardVO } from '../partners/CardVO'
import type { NativeRecord } from './FormationNativeVO'
import { FormationSnapshotVO } from './FormationSnapshotVO'

const { DevelopmentPartner: Partner } = SystemType

export type CopyRecord = Draft<Message<'Res_Formation_Copy_Info'>>

/** The line-up of a mode that fights with copies. Partners outside the line-up are its reserve. */
export class FormationCopyVO extends FormationSnapshotVO {
  private readonly others = new Map<number, CardVO>()
  /** code -> partner that has exchanged his growth with another one */
  private readonly exchanges = new Map<number, CardExchangeVO>()
  private handbookLevel = 0

  override update(record: CopyRecord | null): this {
    super.update(record)
    this.handbookLevel = record?.atlas_level ?? 0
    if (record?.others) {
      this.others.clear()
      for (const one of record.others) {
        this.others.set(one.code ?? 0, new CardVO(one as Message<'Partner'>, this))
      }
    }
    return this
  }

  override toJSON(): Message<'Res_Formation_Copy_Info'> {
    const others = [...this.others.values()].map((unit) => unit.toJSON())
    return { ...super.toJSON(), others, atlas_level: 0 }
  }

  override getTemp(): this {
    const temp = super.getTemp()
    temp.handbookLevel = this.handbookLevel
    return temp
  }

  override getHandbookLevel(): number {
    return this.isUnlock ? super.getHandbookLevel() : this.handbookLevel
  }

  /** Empties the line-up. Exchanged growth returns to its partners. */
  override clear(): void {
    if (this.isUnlock) {
      for (const pair of this.exchanges.values()) {
        pair.updateSource(pair.getHost())
      }
    }
    super.clear()
  }

  setNew(template?: NativeRecord | null): this {
    this.clear()
    return this.begin(template)
  }

  override getOptionalCards(race?: number, job?: number): CardVO[] {
    const cards = models.CardModel
    const placed = this.ownSlots(Partner)
    const own = this.isUnlock
      ? cards.getCardsByRaceAndJob(race, job).map((card) => this.exchanges.get(card.code) ?? card)
      : cards.getCardsByMap(this.others, { camp: race, orienta: job })
    return [...this.getMembersByType(race, job), ...own.filter(({ code }) => !placed.has(code))]
  }

  override getOptionalCard(code: number): CardVO | null {
    return super.getOptionalCard(code) ?? (this.isLock ? (this.others.get(code) ?? null) : null)
  }

  joinMember(code: number, position: number): boolean {
    const own = models.CardModel.getCard(code)
    // a view of the partner in this line-up, since his attributes differ from those in the main one
    const unit = this.isUnlock ? own && this.pairOf(own) : this.others.get(code)
    if (!unit || !this.isFree(position) || this.ownSlots(Partner).has(code) || !(unit.getHpRate() > 0)) {
      return false
    }
    this.others.delete(code)
    this.ownSlots(Partner).put(position, unit)
    return true
  }

  /** Removes a member, unless it is the last one. */
  removeMember(position: number): boolean {
    const members = this.ownSlots(Partner)
    const unit = members.size > 1 ? members.take(position) : null
    if (unit && this.isLock) {
      this.others.set(unit.code, unit)
    }
    return unit !== null
  }

  private pairOf(card: CardVO): CardExchangeVO {
    const pair = this.exchanges.get(card.code) ?? new CardExchangeVO(card, this)
    this.exchanges.set(card.code, pair)
    return pair
  }

  /** Exchanges the growth of two partners. */
  exchangeCards(one: CardVO, other: CardVO): boolean {
    if (one.code === other.code || one.getMeta('is_cheer') > 0 || other.getMeta('is_cheer') > 0) {
      return false
    }
    const pairs = [this.pairOf(one), this.pairOf(other)] as const
    const [first, second] = pairs.map((pair) => pair.getSource()) as [CardVO | null, CardVO | null]
    pairs[0].updateSource(second)
    pairs[1].updateSource(first)
    const members = this.ownSlots(Partner)
    for (const pair of pairs.filter(({ code }) => members.has(code))) {
      members.put(members.positionOf(pair.code), pair)
    }
    return true
  }

  /** Replaces a member. The new one gets the growth of the old one. */
  exchangeMembers(position: number, code: number): boolean {
    const member = this.getMember(position)
    const newcomer = this.getMemberByCode(code) ?? models.CardModel.getCard(code)
    if (this.isLock || !member || !newcomer?.getValid() || member.code === code) {
      return false
    }
    const members = this.ownSlots(Partner)
    if (members.has(code)) {
      return this.exchangeCards(member, newcomer) && this.switchMembersOrRole(position, this.getMemberIndex(code))
    }
    if (!(newcomer.getHpRate() > 0) || !this.exchangeCards(member, newcomer)) {
      return false
    }
    // without the check for the last member, since the position is filled at once
    members.take(position)
    return this.joinMember(code, position)
  }

  /** Gives the body of the request that saves the line-up. */
  getBrief(): Message<'Req_Formation_Copy'> {
    return { ...this.listPlaces(), operation: this.listExchanges() }
  }

  /** Lists the exchanges of growth, each pair once. */
  private listExchanges(): Message<'Int_Int'>[] {
    const told: Message<'Int_Int'>[] = []
    for (const { code: key } of this.getMembers(true)) {
      const value = this.exchanges.get(key)?.getSource()?.code ?? 0
      const isKnown = told.some((one) => one.key === value && one.value === key)
      if (value > 0 && value !== key && !isKnown) {
        told.push({ key, value })
      }
    }
    return told
  }
}
