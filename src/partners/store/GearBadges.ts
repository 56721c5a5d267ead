/*
 * Decides which gear slots deserve a badge, by asking the bag model whether a piece can be filled,
 * raised or replaced. The checks for slotted gear hand their questions to `anySlot`, while
 * artifacts and relics go through parallel chains of small checks. They are limited to partners of
 * the main line-up, except a few low-level ones, such as those for tempering and the inner core,
 * which judge just what they are given. `checkEquipAllRed` joins most of the answers into one per
 * partner, stores it in `equipRdMap` and lights the common badge. `checkEquipRdByCode` merely
 * reads that map, so its answer is as old as the last full pass.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { SystemType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import type { ItemObject } from '../../app/items/itemKinds'
import { KnownMap } from '../../app/reads'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import type { EquipVO } from '../../equipment/EquipVO'
import { LifeCaseVO } from '../../equipment/LifeCaseVO'
import type { RelicVO } from '../../treasures/RelicVO'
import type { TreasuredVO } from '../../treasures/TreasuredVO'
import type { TreasureVO } from '../../treasures/TreasureVO'
import { CardRed } from '../CardRed'
import type { CardVO } from '../CardVO'
import { EquipPlans } from './EquipPlans'
import { resetMaterials } from './resetMaterials'

type Partner = CardVO | null | undefined
type Check<Piece> = (piece: Piece) => boolean

/** The reasons for badges on slots; beast souls have modes of their own. */
const Mode = { any: 0, wear: 1, raise: 2 } as const
/**
 * These numbers don't match those of `Mode`: "any" is 3 here and 0 there. Passing `Mode.any` to
 * `getBeastRed` would match no branch and give false.
 */
const BeastMode = { fill: 1, change: 2, any: 3 } as const

/**
 * The questions `anySlot` puts to a piece. `canFill` is asked only of empty pieces and `hasBetter`
 * only of filled ones, but `canRaise` can be handed an empty piece when the mode is raise.
 */
interface SlotChecks<Piece> {
  isEmpty: Check<Piece>
  canFill: Check<Piece>
  canRaise: Check<Piece>
  hasBetter: Check<Piece>
}

/** The player has reached the view, whether or not it is on the screen. */
export const isOpen = (uiid: number): boolean => GameUtils.checkOpenLimit(uiid, false)
/**
 * Looked up at each call, so the registry needn't be filled yet when this module loads.
 */
const bag = () => models.BagModel
const isEmpty = (piece: { getValid(): unknown }): boolean => !piece.getValid()

type TreasureKind = typeof SystemType.Treasured | typeof SystemType.Relic
/** Plain material can't be worn. */
const wearable = <Kind extends TreasureKind>(kind: Kind) =>
  bag()
    .getSortsInBag(kind)
    .filter(({ isCost }) => !isCost)

/**
 * True as soon as one piece has an improvement that the mode covers. With mode 0 an empty slot
 * asks `canFill`, a filled one `canRaise` and then `hasBetter`. With mode 1 raising is left out.
 * With mode 2 only `canRaise` is asked, and of empty slots too. No pieces give false.
 */
function anySlot<Piece>(
  pieces: readonly Piece[],
  mode: number,
  { isEmpty, canFill, canRaise, hasBetter }: SlotChecks<Piece>,
) {
  // Filling and replacing both count as wearing, so one flag switches both off in raise mode.
  const canWear = mode !== Mode.raise
  return pieces.some((piece) =>
    canWear && isEmpty(piece)
      ? canFill(piece)
      : (mode !== Mode.wear && canRaise(piece)) || (canWear && hasBetter(piece)),
  )
}

/** The possible improvements of the gear of the main line-up's partners. */
export abstract class GearBadges extends EquipPlans {
  /** the faces on the page of gear follow it */
  protected readonly equipRdMap = new KnownMap<number, boolean>()
  /** soul -> how often its kind was washed */
  protected readonly washes = new KnownMap<number, number>()
  /** the tempering window warns before it rolls a good line anew; it tempers by itself */
  cuiLianCheck = true
  cuiLianAuto = false
  private equipTabIdx = 0

  getEquipTab(): number {
    return this.equipTabIdx
  }

  setEquipTab(index: number): void {
    this.equipTabIdx = index
  }

  /**
   * A soul without an entry counts as never washed.
   */
  getSoulWashTimes(soul: number): number {
    return this.washes.get(soul) ?? 0
  }

  getResetMaterials(artifact: TreasuredVO): ItemObject[] | null {
    return resetMaterials(artifact)
  }

  getRelicResetMaterials(relic: RelicVO): ItemObject[] | null {
    return resetMaterials(relic)
  }

  /**
   * Accepts a partner or its code, and gives null for one outside the main line-up. The slot
   * checks turn that null into an empty list, which yields no badge.
   */
  private memberOf(partner: CardVO | number): CardVO | null {
    const card = this.cardOf(partner)
    return card && this.checkIsTeamByCode(card.code) ? card : null
  }

  // plaids, souls, spirits, beast souls

  getPlaidRed(partner: CardVO | number, mode: number = Mode.any): boolean {
    // Null here becomes an empty list of plaids below, so a partner outside the line-up needs no
    // early return.
    const card = this.memberOf(partner)
    return (
      isOpen(UIID.PlaidWin) &&
      anySlot(card?.getPlaids() ?? [], mode, {
        isEmpty,
        canFill: ({ slot }) => bag().checkHasPlaidInBag(slot),
        canRaise: (plaid) => bag().checkPlaidCanUp(plaid),
        hasBetter: (plaid) => bag().checkHasHigherPlaidInBag(plaid),
      })
    )
  }

  getSoulRed(partner: CardVO | number, mode: number = Mode.any): boolean {
    const card = this.memberOf(partner)
    return (
      isOpen(UIID.SoulWin) &&
      anySlot(card?.getSouls() ?? [], mode, {
        isEmpty,
        // Unlike plaids, souls aren't tied to a slot: any soul the bag reports will do for an
        // empty place.
        canFill: () => bag().checkHasSoulInBag(),
        canRaise: (soul) => bag().checkSoulCanUp(soul),
        hasBetter: (soul) => bag().checkHasHigherSoulInBag(soul),
      })
    )
  }

  /**
   * A number is looked up in the bag model first; null passes through and ends as false, since it
   * has no owner.
   */
  getSpiritRed(artifact: TreasuredVO | number | null, mode: number = Mode.any): boolean {
    return this.hasSpiritBadge(typeof artifact === 'number' ? bag().getTreasure(artifact) : artifact, mode)
  }

  getRelicSpiritRed(relic: RelicVO | number | null, mode: number = Mode.any): boolean {
    return this.hasSpiritBadge(typeof relic === 'number' ? bag().getRelic(relic) : relic, mode)
  }

  /**
   * Shared by artifacts and relics. The line-up check goes by the owner of the treasure, so one
   * that nobody wears never shows a badge here.
   */
  private hasSpiritBadge(treasure: TreasureVO | null, mode: number): boolean {
    return (
      !!treasure?.owner &&
      this.checkIsTeamByCode(treasure.owner.code) &&
      isOpen(UIID.EquipArtifactSpiritView) &&
      anySlot(treasure.getSpirits(), mode, {
        isEmpty,
        // Having a fitting spirit isn't enough: the hole itself must be open on this treasure.
        canFill: ({ hole }) => bag().checkHasSpiritInBag(hole) && bag().checkSpiritOpen(treasure, hole),
        // The validity test matters in raise mode, where `anySlot` doesn't sort out empty holes
        // before asking this.
        canRaise: (spirit) => !!spirit.getValid() && bag().checkSpiritCanUp(spirit),
        hasBetter: (spirit) => bag().checkHasHigherSpiritInBag(spirit),
      })
    )
  }

  /**
   * The default applies only when the mode is left out. An explicit null matches neither branch
   * below, so it gives false.
   */
  getBeastRed(code: number, mode: number | null = BeastMode.any): boolean {
    const card = this.memberOf(code)
    if (!card || !isOpen(UIID.BeastSoulUpWin)) {
      return false
    }
    // A group of 0 means that no suit is complete and becomes undefined, so the bag is then asked
    // for a better soul without a group to keep to.
    const belong = this.checkBeastSoulsIsSuit(card, true) || undefined
    return [...card.getBeastSouls(true)].some(([hole, soul]) => {
      if (!soul.isReal) {
        const canFill = mode === BeastMode.fill || mode === BeastMode.any
        // The number of the hole doubles as the beast to search for. The 1 is passed on as a
        // second argument, and one hit is enough here.
        return canFill && bag().getBeastSoulsInBagByBeast({ beast: hole }, 1).length > 0
      }
      return (mode === BeastMode.change || mode === BeastMode.any) && bag().checkHasHigherBeastInBag(soul, belong)
    })
  }

  /** The group of the worn beast souls when they all belong to one suit and complete a step of it; 0 otherwise. */
  checkBeastSoulsIsSuit(partner: CardVO, wantsGroup: true): number
  checkBeastSoulsIsSuit(partner: CardVO, wantsGroup?: false): boolean
  checkBeastSoulsIsSuit(partner: CardVO, wantsGroup = false): number | boolean {
    // Empty holes add nothing to the set, and equal groups collapse. Souls of groups 2, 2 and an
    // empty hole leave {2}, which can count as a suit; groups 2 and 3 leave two entries and give
    // 0, as does wearing nothing.
    const groups = new Set(partner.getBeastSouls().flatMap((soul) => (soul.isReal ? soul.belong : [])))
    const [suit] = partner.getBeastSuitCfgs()
    const group = groups.size === 1 && suit ? suit.belong : 0
    return wantsGroup ? group : group > 0
  }

  /** The worn soul to forge next: the weakest, those of the main line-up first. */
  getSoulWichLowAndCanUp() {
    // With nothing ready, the minimum below is Infinity, no soul matches it, and the result is
    // null.
    const ready = this.getWearedSouls().filter((soul) => bag().checkSoulCanUp(soul))
    const own = ready.filter(({ owner }) => !!owner && this.checkIsTeamByCode(owner.code))
    // Line-up souls win even over weaker ones elsewhere: with ready qualities 5 and 4 in the
    // line-up and 2 outside it, the soul of quality 4 is returned. Others are considered only when
    // the line-up has none ready. Among equals the first in the list is taken.
    const group = own.length > 0 ? own : ready
    const lowest = Math.min(...group.map(({ quality }) => quality))
    return group.find(({ quality }) => quality === lowest) ?? null
  }

  // artifacts

  artifaceIsUnLock(_partner?: Partner, toast = false): boolean {
    return GameUtils.checkOpenLimit(UIID.PartnerFbSelectedWin, toast)
  }

  /**
   * The worn artifact once the feature is unlocked and the partner is in the line-up, otherwise
   * null. Checks that start from it need no further gate.
   */
  private artifactOf(partner: Partner): TreasuredVO | null {
    return (partner && this.artifaceIsUnLock(partner) && this.memberOf(partner)?.getTreasured()) || null
  }

  checkTreasureEmptyRed(partner: Partner): boolean {
    return this.canFill(partner, this.artifaceIsUnLock(partner), partner?.getTreasured(), SystemType.Treasured)
  }

  /**
   * Common test of an empty place for artifacts and relics. A missing partner also arrives with
   * nothing worn, so the partner must be tested itself, not just `worn`.
   */
  private canFill(
    partner: Partner,
    isUnlocked: boolean,
    worn: TreasureVO | null | undefined,
    kind: TreasureKind,
  ): boolean {
    return !!partner && isUnlocked && !worn && this.checkIsTeamByCode(partner.code) && wearable(kind).length > 0
  }

  checkTreasureWearRd(partner: Partner): boolean {
    // `chcekHighQuaTreasure` tests neither the unlocking nor the line-up, so `artifactOf` has to
    // come before it.
    return this.checkTreasureEmptyRed(partner) || (!!this.artifactOf(partner) && this.chcekHighQuaTreasure(partner))
  }

  /** The bag holds a better artifact than the worn one. */
  chcekHighQuaTreasure(partner: Partner): boolean {
    const worn = partner?.getTreasured()
    // An artifact whose row names this partner counts as the best there is, whatever the quality
    // of those in the bag.
    if (!partner || !worn || worn.cfg?.partner_id === partner.code) {
      return false
    }
    const list = wearable(SystemType.Treasured)
    const isOwn = ({ cfg }: TreasuredVO) => cfg?.partner_id === partner.code
    // The partner's own artifact wins regardless of quality. Otherwise it must be strictly better:
    // worn 4 against 3 and 5 in the bag gives true, against 4 alone false. The 0 covers an empty
    // bag, where the maximum would be -Infinity.
    return list.some(isOwn) || Math.max(0, ...list.map(({ quality }) => quality)) > worn.quality
  }

  checkTreasureUpStarRed(partner: Partner): boolean {
    const worn = this.artifactOf(partner)
    return !!worn && bag().checkTreasureCanUpStar(worn)
  }

  /** Levels of artifacts can only be taken back. */
  checkTreasureUpLvRed(_partner: Partner): boolean {
    return false
  }

  checkTreasureFullRed(partner: Partner): boolean {
    return this.checkTreasureUpStarRed(partner) || this.checkTreasureUpLvRed(partner)
  }

  checkTreasureRed(partner: Partner): boolean {
    return this.checkTreasureWearRd(partner) || this.checkTreasureFullRed(partner)
  }

  checkEssenceRed(artifact: TreasuredVO | null, _mode?: number): boolean {
    // The cast holds because `isShown` is true only for a treasure that exists, and the right side
    // runs only then.
    return this.isShown(artifact) && bag().checkEssenceRed(artifact as TreasuredVO)
  }

  /** Whether a unit of the main line-up wears it. */
  private isShown(treasure: TreasureVO | null): boolean {
    return !!treasure?.owner && this.checkIsTeamByCode(treasure.owner.code)
  }

  // relics

  relicIsUnLock(_partner?: Partner, toast = false): boolean {
    return GameUtils.checkOpenLimit(UIID.EquipRelicSelectedWin, toast)
  }

  private relicOf(partner: Partner): RelicVO | null {
    return (partner && this.relicIsUnLock(partner) && this.memberOf(partner)?.getRelic()) || null
  }

  checkRelicEmptyRed(partner: Partner): boolean {
    return this.canFill(partner, this.relicIsUnLock(partner), partner?.getRelic(), SystemType.Relic)
  }

  checkRelicWearRd(partner: Partner): boolean {
    const worn = this.relicOf(partner)
    const best = Math.max(
      0,
      ...bag()
        .getSortsInBag(SystemType.Relic)
        .map(({ quality }) => quality),
    )
    // Empty and worn exclude each other, so at most one side can be true. Equal quality doesn't
    // light the badge.
    return this.checkRelicEmptyRed(partner) || (!!worn && best > worn.quality)
  }

  checkRelicUpStarRed(partner: Partner): boolean {
    const worn = this.relicOf(partner)
    return !!worn && bag().checkRelicCanUpStar(worn)
  }

  checkRelicFullRed(partner: Partner): boolean {
    return this.checkRelicUpStarRed(partner)
  }

  checkRelicRed(partner: Partner): boolean {
    return this.checkRelicWearRd(partner) || this.checkRelicFullRed(partner)
  }

  checkRelicEssenceRed(relic: RelicVO | null, _mode?: number): boolean {
    return this.isShown(relic) && bag().checkRelicEssenceRed(relic as RelicVO)
  }

  // inner core, tempering

  checkLifeCaseLv(subject: CardVO | LifeCaseVO | null): boolean {
    // Takes the core itself or the partner carrying it; a partner without a core, or null, ends as
    // false.
    const core = subject instanceof LifeCaseVO ? subject : (subject?.getLifeCase() ?? null)
    const next = core?.getNextLvCfg()
    return !!next && GameUtils.isEnoughItem(next.upgrade_cost ?? [])
  }

  /** Another line of the piece can be opened by tempering it. */
  checkOneCuiLianByVo(piece: EquipVO): boolean {
    const { quench_unlock, quench_limit = [], quench_unlock_cost = [], quench_cost = [] } = equipConfig()
    const count = piece.getMeta('quench_count')
    // The first tempering has a price of its own; from the second on the regular one applies.
    const cost = count > 0 ? quench_cost : quench_unlock_cost
    // The last entry of `quench_limit` is the overall cap: if it is 4, a piece tempered 3 times
    // may go on and one tempered 4 times may not. An empty list gives a cap of 0 and so no badge.
    return piece.level >= quench_unlock && count < (quench_limit.at(-1) ?? 0) && GameUtils.isEnoughItem(cost)
  }

  checkCuiLianRdByVo(partner: CardVO): boolean {
    return partner.getEquips().some((piece) => this.checkOneCuiLianByVo(piece))
  }

  // all of it

  /** A stored answer: see `checkEquipAllRed`. */
  checkEquipRdByCode(code: number): boolean {
    return this.equipRdMap.get(code) ?? false
  }

  /**
   * Stops at the first improvement found. Only the first piece of `sortedEquips` is tried for
   * levels; without a piece the level count is 0 and the other checks decide. Spirits are asked in
   * wear mode, so one that could merely be raised doesn't light the partner.
   */
  private canGrowGear(card: CardVO): boolean {
    const [piece] = this.sortedEquips(card)
    const [levels, cost, ready] = piece ? this.getEquipCanUpLvByCode(piece.levelId, card, piece) : [0, [] as ItemPair[]]
    return (
      (levels > 0 && !!ready && GameUtils.isEnoughItem(cost)) ||
      this.getSoulRed(card) ||
      this.checkTreasureRed(card) ||
      this.getPlaidRed(card) ||
      this.checkCuiLianRdByVo(card) ||
      this.checkRelicRed(card) ||
      this.checkEssenceRed(card.getTreasured()) ||
      this.getSpiritRed(card.getTreasured(), Mode.wear)
    )
  }

  checkEquipAllRed(): boolean {
    const isShown = isOpen(UIID.EquipPage)
    for (const card of this.getAllCards()) {
      // False is stored too, which clears a partner that left the line-up or has nothing more to
      // improve. While the page is closed all held partners get false.
      this.equipRdMap.set(card.code, isShown && this.checkIsTeamByCode(card.code) && this.canGrowGear(card))
    }
    // Reads the answers just stored, so this must follow the loop. The badge gets 1 or 0, not the
    // number of partners.
    const isLit = this.getAllCards().some(({ code }) => this.checkEquipRdByCode(code))
    zq.rd.setRdTimes(CardRed.equip, Number(isLit))
    return isLit
  }

  /** A stage has opened something, or the bag has changed: all slots anew. @public */
  refreshPlaidsRed(): void {
    this.checkEquipAllRed()
  }
}

const equipConfig = () => zq.cfg.get('Equip').get('Config')
