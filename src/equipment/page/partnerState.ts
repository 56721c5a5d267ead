/*
 * Turns a partner's gear into values that a page can show directly. One path sorts the equipment
 * pieces, keeps the first as the reference and derives yes-or-no flags from levels and breaks. The
 * other runs red-dot checks in a fixed order of urgency and returns a single tag kind. Both
 * compute from the card and the models on each call and keep no state here.
 */
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { BagVal } from '../../items/BagVal'
import type { CardVO } from '../../partners/CardVO'
import { TagKind } from '../../partners/widgets/tagEffect'
import type { EquipVO } from '../EquipVO'

/**
 * A function, so that the configuration is read when a state is computed and not while the module
 * loads.
 */
const temperLevel = (): number => zq.cfg.get('Equip').get('Config').quench_unlock

/** Sorts the pieces: the one to strengthen next is the first. */
const inOrder = (card: CardVO): EquipVO[] =>
  card.getEquips().sort((a, b) => models.CardModel.equipSort(a) - models.CardModel.equipSort(b))

/** Gives the state of a partner's equipment, for the buttons of the page. */
export function partnerState(card: CardVO) {
  const pieces = inOrder(card)
  const [lowest] = pieces
  // A piece without a configuration for the next level is at its top and has no say in the break
  // state.
  const growing = pieces.filter((piece) => piece.getLvCfg(1))
  // With the lowest piece at break 2, a piece goes on if it is at break 2 too and its next level
  // has break_limit 2. If that limit is 3, it waits for a break.
  const goesOn = (piece: EquipVO) =>
    piece.break_level === lowest?.break_level && piece.getLvCfg(1)?.break_limit === piece.break_level
  return {
    lowest,
    canReset: pieces.some(({ levelId }) => levelId !== 1),
    canTemper: pieces.some(({ level }) => level >= temperLevel()),
    hasLines: pieces.some((piece) => piece.getMeta('attribute_list').length > 0),
    /** all pieces that can still rise need a break */
    isAllBreak: growing.length > 0 && !growing.some(goesOn),
  }
}

/** Gives the most useful action for a partner's gear. */
export function gearTag(card: CardVO): number {
  const { CardModel: cards } = models
  const [artifact, relic] = [card.getTreasured(), card.getRelic()]
  const rules: readonly (readonly [kind: number, ...checks: (() => boolean)[]])[] = [
    [
      TagKind.wear,
      () => cards.checkTreasureWearRd(card) || cards.checkRelicWearRd(card),
      () => cards.getSoulRed(card, 1) || cards.getPlaidRed(card, 1),
      () => cards.getSpiritRed(artifact, 1) || cards.getRelicSpiritRed(relic, 1),
      () => cards.getBeastRed(card.code),
    ],
    [TagKind.star, () => cards.checkTreasureUpStarRed(card) || cards.checkRelicUpStarRed(card)],
    [TagKind.soul, () => cards.getSoulRed(card, 2)],
    [TagKind.plaid, () => cards.getPlaidRed(card, 0)],
    [TagKind.essence, () => cards.checkEssenceRed(artifact, 2) || cards.checkRelicEssenceRed(relic, 2)],
    [TagKind.beastSoul, () => (zq.rd.checkRedTimes(BagVal.Red.beastSoulUp) ?? 0) > 0],
  ]
  // The order of the rules is their priority, and later checks don't run once one is true. If both
  // wear and star apply, the result is wear.
  return rules.find(([, ...checks]) => checks.some((check) => check()))?.[0] ?? TagKind.none
}
