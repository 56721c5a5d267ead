import type { Message } from '../../proto'
import { SystemType } from '../app/items/GameEnum'
import { models } from '../app/registry'
import { CardVO } from '../partners/CardVO'
import type { CompanionType } from './companionKinds'
import type { NativeRecord } from './FormationNativeVO'
import { FormationSnapshotVO, type GroupRecord } from './FormationSnapshotVO'

const { DevelopmentPartner: Partner } = SystemType

/** One of a group of line-ups. Each partner can be in only one of them. */
export class FormationMutexVO extends FormationSnapshotVO {
  /** partners of the other line-ups */
  private readonly exclusive = new Set<number>()

  override update(record: GroupRecord | null): this {
    this.exclusive.clear()
    return super.update(record)
  }

  override clear(): void {
    if (this.isUnlock) {
      this.exclusive.clear()
    }
    super.clear()
  }

  setNew(group: readonly FormationMutexVO[] = [], template?: NativeRecord | null): this {
    this.clear()
    for (const other of group.filter(({ code }) => code !== this.code)) {
      for (const { code } of other.getMembers(true)) {
        this.exclusive.add(code)
      }
    }
    return this.begin(template)
  }

  override getOptionalCards(race?: number, job?: number): CardVO[] {
    const members = this.getMembersByType(race, job)
    if (this.isLock) {
      return members
    }
    const isTaken = ({ code }: CardVO) => this.exclusive.has(code) || this.ownSlots(Partner).has(code)
    return [...members, ...models.CardModel.getCardsByRaceAndJob(race, job).filter((card) => !isTaken(card))]
  }

  /** Puts a copy of the player's partner at a free position. */
  joinMember(code: number, position: number): boolean {
    const members = this.ownSlots(Partner)
    const card = models.CardModel.getCard(code)
    const isFree = this.isUnlock && this.isFree(position) && !members.has(code) && !this.exclusive.has(code)
    if (!isFree || !card || !(card.getHpRate() > 0)) {
      return false
    }
    members.put(position, members.objectAt(position)?.update(card) ?? new CardVO(card, this))
    return true
  }

  /** Removes a member, unless it is the last one. */
  removeMember(position: number): boolean {
    const members = this.ownSlots(Partner)
    return this.isUnlock && members.size > 1 && members.take(position) !== null
  }

  protected override joinCompanion(kind: CompanionType, code: number, position: number): boolean {
    return this.isUnlock && super.joinCompanion(kind, code, position)
  }

  protected override removeCompanion(kind: CompanionType, position: number): boolean {
    return this.isUnlock && super.removeCompanion(kind, position)
  }

  /** Gives the body of the request that saves the line-up. These line-ups have no matrices. */
  getBrief(): Message<'Req_Formation_Group'> {
    return { ...this.listPlaces(), matrixs_data: [] }
  }
}
