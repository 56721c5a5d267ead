import type { AttributesVO } from '../app/attributes/AttributesVO'
import type { AttrLine } from '../app/attributes/attrLine'
import { BaseModel } from '../app/BaseModel'
import type { CfgTable } from '../app/cfg/CfgTable'
import type { CodeRow } from '../app/cfg/rows'
import { GameUtils } from '../app/items/GameUtils'
import { KnownMap } from '../app/reads'
import { models } from '../app/registry'
import { zq } from '../app/zq'
import { log } from '../framework/log'
import { lowestFirst } from '../items/gear/orders'
import type { ItemVO } from '../items/ItemVO'
import { green } from '../items/trace'
import type { CompanionTeam, CompanionVO } from './CompanionVO'
import { shownAttributes } from './shownAttributes'

export interface CompanionReds {
  /** one more can be unlocked */
  readonly unlock: number
  /** one can gain a star */
  readonly upstar: number
  /** a free slot of the main line-up can be filled */
  readonly vacancy: number
}

/** Describes a kind of companion: its tables, badges and places in a line-up. */
export interface CompanionKind<T> {
  /** in the log */
  readonly word: string
  readonly reds: CompanionReds
  /** of the feature's main view */
  readonly uiid: number
  /** drawer of the bag with the chips */
  readonly mark: number
  rows(): CfgTable<CodeRow>
  make(code: number): T
  /** position in a line-up; -1 outside */
  indexIn(team: CompanionTeam, code: number): number
  /** free slot for the companion, or any free slot without `vo`; -1 for none */
  freeSlot(team: CompanionTeam, vo?: T): number
  /** slots of a line-up */
  readonly slots: number
}

/** How a building or button of the home screen hints at a companion's state. */
export const Tag = { none: 0, vacancy: 1, upStar: 2, unlock: 6 } as const

type Comparator<T> = (a: T, b: T) => number

/** The player's companions of one kind, and the badges that all kinds have. */
export abstract class CompanionModel<T extends CompanionVO> extends BaseModel {
  protected abstract get kind(): CompanionKind<T>

  protected readonly owned = new KnownMap<number, T>()

  protected get isOpen(): boolean {
    return GameUtils.checkOpenLimit(this.kind.uiid, false)
  }

  protected get mainTeam(): CompanionTeam | null {
    return models.FormModel.getMain() as CompanionTeam | null
  }

  getVoByCode(code: number): T | null {
    return this.owned.get(code) ?? null
  }

  /** Gives the player's own companion of the same code, or `vo` if the player lacks it. */
  asOwned(vo: T): T {
    return this.owned.get(vo.code) ?? vo
  }

  protected get all(): T[] {
    return [...this.owned.values()].sort((a, b) => a.code - b.code)
  }

  /** All that there are, also those that the player lacks. */
  getRoster(): T[] {
    return this.kind.rows().values.map(({ id }) => this.owned.get(id) ?? this.kind.make(id))
  }

  /** Takes a record of the server: the object stays the same for good. */
  protected take(record: { readonly code: number }): T | null {
    const { code } = record
    if (!this.kind.rows().get(code)) {
      log.model.error(`${this.constructor.name}-Error => ${this.kind.word} ${green(code)} is not exist`)
      return null
    }
    const vo = this.owned.get(code) ?? this.kind.make(code)
    vo.update(record)
    this.owned.set(code, vo)
    models.CombatModel.checkStrength()
    return vo
  }

  get ownCodes(): number[] {
    return [...this.owned.keys()]
  }

  /** Deletes a companion that the server no longer has. */
  forget(code: number): void {
    this.owned.delete(code)
    models.CombatModel.checkStrength()
  }

  /** The base attributes that screens show. */
  getShowAttr(attributes: AttributesVO): AttrLine[] {
    return shownAttributes(attributes)
  }

  // the main line-up

  /** Sums up the attributes that the companions of the main line-up add to it. */
  abstract getBattleAttr(): AttributesVO

  getBattleByCode(code: number): number {
    return this.mainTeam ? this.kind.indexIn(this.mainTeam, code) : -1
  }

  /** @public */
  getBattlePosIdx(): number {
    return this.mainTeam ? this.kind.freeSlot(this.mainTeam) : -1
  }

  // badges

  override get badgeChecks(): readonly (() => void)[] {
    return [this.checkComposeRed, this.checkUpStarAllVO, this.updateBattleRd]
  }

  protected light(badge: number, isLit: boolean): void {
    if (this.isOpen) {
      zq.rd.setRdTimes(badge, Number(isLit))
    }
  }

  /** Lights the badge while a companion could take a free slot of the main line-up. */
  private updateBattleRd(): void {
    const { mainTeam, kind } = this
    const finds = (vo: T) => !!mainTeam && kind.indexIn(mainTeam, vo.code) < 0 && kind.freeSlot(mainTeam, vo) >= 0
    this.light(kind.reds.vacancy, this.all.some(finds))
  }

  /** The bag's chips unlock one that the player lacks. */
  private checkComposeRed(): void {
    const { kind, owned } = this
    const unlocks = ({ count, cfg }: ItemVO) => {
      const code = cfg?.image ?? 0
      return !owned.has(code) && !!kind.rows().get(code) && count >= kind.make(code).getUnLockChips()
    }
    this.light(kind.reds.unlock, models.BagModel.getItemByMark(kind.mark).some(unlocks))
  }

  private checkUpStarAllVO(): void {
    this.light(
      this.kind.reds.upstar,
      this.all.some((vo) => this.canUpStar(vo)),
    )
  }

  /** highest star on this server */
  get maxStar(): number | undefined {
    return Number.POSITIVE_INFINITY
  }

  hasNextStar(vo: T): boolean {
    return (this.maxStar ?? 0) > vo.star && vo.getStarPrice().length > 0
  }

  /** Tells whether the player can pay for the next star. */
  canUpStar(vo: T): boolean {
    return this.hasNextStar(vo) && GameUtils.isEnoughItem(vo.getStarPrice())
  }

  getStarRdByCode(code: number): boolean {
    const vo = this.owned.get(code)
    return !!vo && this.canUpStar(vo)
  }

  /** Tells whether the player can do anything for a companion of the line-up. */
  getRedByCode(code: number): boolean {
    return this.getStarRdByCode(code)
  }

  /** Tells whether the companion has a badge: for any growth if it is in the line-up, otherwise only for a star. */
  isCalled(code: number): boolean {
    return this.getBattleByCode(code) > -1 ? this.getRedByCode(code) : this.getStarRdByCode(code)
  }

  protected get tag(): number {
    const { unlock, upstar, vacancy } = this.kind.reds
    const isLit = (id: number) => (zq.rd.checkRedTimes(id) ?? 0) > 0
    return isLit(unlock) ? Tag.unlock : isLit(upstar) ? Tag.upStar : isLit(vacancy) ? Tag.vacancy : Tag.none
  }

  // lists

  /**
   * Gives the order of lists: companions to unlock or to raise first, then those of the line-up, then the player's others,
   * then the best.
   */
  getSortFn(team = this.mainTeam, startKey = 0): Comparator<T> {
    const { kind } = this
    const first = (flag: boolean) => (flag ? -1 : 1)
    const keys: readonly ((vo: T) => number)[] = [
      (vo) => first(!this.owned.has(vo.code) && vo.getChipsNum() >= vo.getUnLockChips()),
      (vo) => first(this.getStarRdByCode(vo.code)),
      (vo) => {
        const index = team ? kind.indexIn(team, vo.code) : -1
        return index > 0 ? index - kind.slots - 1 : 1
      },
      (vo) => first(this.owned.has(vo.code)),
      (vo) => -vo.quality,
      (vo) => -vo.star,
      (vo) => -vo.code,
    ]
    return lowestFirst(...keys.slice(startKey))
  }
}
