/*
 * Works out from the tables, the bag and the hero's level which held partners can grow, and turns
 * that into badges. Checks by code answer for one partner, and `lightAny` runs them over all held
 * partners to set a shared badge. A level plan is built from either a due break or a batch of
 * levels, never both. The answers are computed anew at each call, but the shared badges change
 * only when the matching check over all partners is called. State of its own is small: the signs
 * for sage stages, and marks in storage for skins not yet looked at.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { KnownSet } from '../../app/reads'
import { models, UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { storage } from '../../framework/storage'
import { BAG_TYPE } from '../../items/BagEnum'
import { BagVal } from '../../items/BagVal'
import type { ItemVO } from '../../items/ItemVO'
import { levelBatch } from '../../items/levelBatch'
import { CardRed } from '../CardRed'
import type { CardVO } from '../CardVO'
import { Bonds } from './Bonds'

/** The effect of the next press of a partner's level button. */
export interface LevelPlan {
  /**
   * 0 when a break is due, since the press then pays for the break and adds no level.
   */
  upLevel: number
  /** empty at the top */
  cost: readonly ItemPair[]
  /** 1: a break is due */
  isBreak: number
  /** it stands as high as the hero */
  isEqualLv: boolean
  /**
   * Stricter than `canUp`: the button may work while the badge stays dark. Both are left out for a
   * partner who isn't held.
   */
  upgradeRed?: boolean
  canUp?: boolean
}

const tables = () => zq.cfg.get('Partner')
const held = (code: number): number => models.BagModel.getItemCount(code)
/**
 * One storage entry per skin. Its value '1' means still unseen, as `markSkin` and `isSkinUnseen`
 * use it.
 */
const seenKey = (skin: number): string => `${StorageKey.PartnerSkinRd}${skin}`

/** How partners grow: levels, stars, skins and sage stages, and the badges that tell of them. */
export abstract class Growth extends Bonds {
  /** partners about whose next sage stage the player wants to be told */
  private readonly refineSigns = new KnownSet<number>()
  huaShengCheck = true

  /**
   * Stops at the first partner that qualifies, so the badge carries 1 or 0 and not a count.
   */
  private lightAny(badge: number, isLit: (code: number) => boolean): void {
    zq.rd.setRdTimes(badge, [...this.cards.keys()].some(isLit) ? 1 : 0)
  }

  // levels

  onGetCardCanUpLvByCode(code: number): LevelPlan {
    const card = this.getCard(code)
    if (!card) {
      return { upLevel: 0, cost: [], isBreak: 0, isEqualLv: false }
    }
    const hero = models.RoleModel.vo
    // Both must have caught up: a partner at the hero's level but with a lower break level can
    // still go on to its break.
    const isEqualLv = card.level >= hero.level && card.break_level >= hero.break_level
    const dueBreak = this.dueBreak(card)
    // A due break comes first and replaces the batch of levels, cost included.
    const { upLevel, cost } = dueBreak ? { upLevel: 0, cost: dueBreak.break_cost ?? [] } : this.nextLevels(card)
    const canUp = !isEqualLv && GameUtils.isEnoughItem(cost)
    // An affordable break is always worth a badge; levels must reach the configured minimum. If
    // that were 5, an affordable batch of 3 would give `canUp` true and `upgradeRed` false.
    const isWorthIt = !!dueBreak || upLevel >= tables().get('Config').red_dot_limit
    return { upLevel, cost, isBreak: dueBreak ? 1 : 0, isEqualLv, upgradeRed: canUp && isWorthIt, canUp }
  }

  /** The break that must come before the next level, or the last one at the top level. */
  private dueBreak(card: CardVO) {
    const breaks = tables().get('PartnerBreak')
    const next = card.getLevelCfg(1)
    if (!next) {
      const last = breaks.getLast()
      // At the top level there is no next row to ask for a break, so the last row of breaks
      // decides. Once its id is reached, no break is due.
      return last && card.break_level < last.id ? last : null
    }
    const needed = next.break_limit ?? 0
    // If the next level needs break 3 and the partner has 2, row 3 is due; with 3 already reached,
    // none is. A needed break without a row still blocks the levels, with an empty cost.
    return needed > card.break_level ? (breaks.get(needed) ?? { break_cost: [] }) : null
  }

  private nextLevels(card: CardVO) {
    return levelBatch({
      rows: tables().get('PartnerLv'),
      level: card.level,
      last: models.RoleModel.vo.level,
      batches: tables().get('Config').upgrade_number,
      costOf: ({ upgrade_cost = [] }) => upgrade_cost,
      // The same comparison as in `dueBreak`; it marks the rows that the partner's present break
      // doesn't admit yet.
      isShut: ({ break_limit = 0 }) => break_limit > card.break_level,
      firstIsFree: true,
    })
  }

  /**
   * Levels earn a badge only in the main line-up, whereas the star check below covers any held
   * partner.
   */
  checkUpLvRdByCode(code: number): boolean {
    return this.checkIsTeamByCode(code) && !!this.onGetCardCanUpLvByCode(code).upgradeRed
  }

  checkUpLvAllCard(): void {
    this.lightAny(CardRed.levelUp, (code) => this.checkUpLvRdByCode(code))
  }

  // stars and chips

  checkUpStarRdByCode(code: number): boolean {
    const card = this.getCard(code)
    const price = card?.getStarCfg(1)?.fragment_cost ?? 0
    // A price of 0 stands for no next star or one without a price. It must be ruled out, because
    // any number of chips, even none, would cover it.
    return !!card && price > 0 && held(card.chip) >= price
  }

  checkUpStarAllCard(): void {
    this.lightAny(CardRed.starUp, (code) => this.checkUpStarRdByCode(code))
  }

  checkStarRedByCards(partners: readonly CardVO[]): boolean {
    return partners.some(({ code }) => this.checkUpStarRdByCode(code))
  }

  /** The flag asks only whether there are any. */
  getAllStarUpCards(onlyAny = false): CardVO[] {
    const ready = this.getAllCards().filter(({ code }) => this.checkUpStarRdByCode(code))
    // The result stays a list either way: with the flag it has at most one partner, so callers
    // test its length.
    return onlyAny ? ready.slice(0, 1) : ready
  }

  /** Whether no partner of this quality needs chips any more. */
  isAllFullStarByQua(quality: number): boolean {
    const partners = tables()
      .get('Partner')
      .values.filter((row) => row.quality === quality)
    // Goes over the rows of the table, not the held partners: one that the player lacks isn't full
    // and makes this false. A quality without rows gives true.
    return partners.every(({ id }) => isFullStar(this.getCard(id)))
  }

  private hasSurplus(code: number): boolean {
    const card = this.getCard(code)
    return !!card && isFullStar(card) && held(card.chip) > 0
  }

  /** Its surplus chips can be exchanged for others. */
  getFullStarResolveByCode(code: number): boolean {
    // Surplus alone isn't enough; some partner of the same quality must still lack stars or be
    // missing altogether.
    return this.hasSurplus(code) && !this.isAllFullStarByQua(this.getCard(code)?.quality ?? 0)
  }

  checkChipAllCard(): void {
    this.lightAny(BagVal.Red.CardChip, (code) => this.getFullStarResolveByCode(code))
    this.checkCardComposeRed()
  }

  /** Whether there are surplus chips without a partner for whom they could be exchanged. */
  checkChipAllCard2(): boolean {
    return [...this.cards.keys()].some((code) => this.hasSurplus(code))
  }

  private checkCardComposeRed(): void {
    const chips = models.BagModel.getItemByMark(BAG_TYPE.PARTNER)
    zq.rd.setRdTimes(CardRed.compose, chips.some((chip) => this.canCompose(chip)) ? 1 : 0)
  }

  private canCompose({ code, count, cfg }: ItemVO): boolean {
    // The list starts at quality 3, so quality 5 reads index 2. A quality outside it needs
    // infinitely many chips and can never be combined.
    const need = tables().get('Config').combine_debris[(cfg?.quality ?? 0) - 3] ?? Number.POSITIVE_INFINITY
    return count >= need && !this.getCard(CfgUtils.transformPropIdToPartnerId(code))
  }

  /** The first skill that the next star improves, with its level now. @public */
  getSXSkillId(partner: CardVO): [skill: number, level: number] | undefined {
    const skills = partner.cfg?.skill ?? []
    const now = partner.getStarCfg()?.skill_level ?? []
    // Looks for the first place whose level rises with the next star. With skills [101, 102],
    // levels now [2, 1] and next [2, 2], place 1 is found if skill 102 has an effect row for level
    // 2. Without a find the index is -1, which reads no skill and gives undefined.
    const place = (partner.getStarCfg(1)?.skill_level ?? []).findIndex((level, at) => {
      const skill = skills[at] ?? 0
      // A level of 0 or none counts as 1, so the effect row looked for is then that of level 2.
      const own = now[skills.indexOf(skill)] || 1
      return level > (now[at] ?? 0) && skill > 0 && !!CfgUtils.getSkillEffByCode(skill, own + 1)
    })
    const skill = skills[place]
    return skill === undefined ? undefined : [skill, partner.getCommonSkills()[place]?.[1] ?? 0]
  }

  // skins

  checkSkinActById(skin: number): boolean {
    const partner = tables().get('PartnerSkin').get(skin)?.code ?? 0
    return !!this.getCard(partner)?.getSkin(skin)
  }

  /** A new skin to look at, or one that can gain a star. */
  checkSkinRdByCode(code: number): boolean {
    return (
      this.hasUnseenSkin(code) ||
      (this.getCard(code)
        ?.getSkins()
        .some((skin) => skin.canUpStar()) ??
        false)
    )
  }

  private hasUnseenSkin(code: number): boolean {
    return this.getCard(code)?.actSkins.some((skin) => this.isSkinUnseen(skin)) ?? false
  }

  /**
   * Marks the skin as new, not as looked at.
   */
  protected markSkin(skin: number): void {
    storage.set(seenKey(skin), '1')
  }

  isSkinUnseen(skin: number): boolean {
    return storage.get(seenKey(skin)) === '1'
  }

  /**
   * Narrower than `checkSkinRdByCode`: a skin that could merely gain a star doesn't light the
   * shared badge.
   */
  checkSkinRd(): void {
    this.lightAny(CardRed.skin, (code) => this.hasUnseenSkin(code))
  }

  /** Skills of its skins that the player could choose. */
  getAcSkillLst(partner: CardVO): number[] {
    return partner.getSkins().flatMap((skin) => skin.cfg?.skill ?? [])
  }

  checkSkillSkinRd(partner: CardVO): boolean {
    // Once a skin skill is chosen the badge is gone, even if further skills become available.
    return !partner.skinSkill && this.getAcSkillLst(partner).length > 0
  }

  // sage and god stages

  setRefineSigns(signs: readonly { readonly key: number; readonly value: number }[]): void {
    for (const { key, value } of signs) {
      // Only the listed partners change: a positive value sets the sign, 0 removes it, and the
      // others keep theirs.
      this.refineSigns[value > 0 ? 'add' : 'delete'](key)
    }
  }

  checkRefineHasSign(code: number): boolean {
    return this.refineSigns.has(code)
  }

  checkOpenGodByCode(code: number): boolean {
    const limit = tables().get('Config').open_god_limit
    // Without a configured limit the god stage is closed to everybody; a partner not held counts
    // as stage 0.
    return limit !== undefined && (this.getCard(code)?.refining_level ?? 0) >= limit
  }

  checkHuaShengRdByCode(code: number): boolean {
    const card = this.getCard(code)
    // The player's sign is needed for both kinds of stage. As long as a next sage row exists the
    // sage rules apply; the god stage is considered only after the last one.
    return (
      !!card && this.checkRefineHasSign(code) && (card.getRefiningCfg(1) ? this.canRefine(card) : this.canAscend(card))
    )
  }

  private canRefine(card: CardVO): boolean {
    const [quality, star] = tables().get('Config').sage_quality
    const { cost = [], star_limit = 0 } = card.getRefiningCfg(1) ?? {}
    const [material] = cost
    // Both star floors must be met: with 5 from the config and 7 from the row, 7 stars are needed.
    // Only the first material of the cost is compared with the bag, and a row without materials
    // passes.
    return (
      card.quality >= quality &&
      card.star >= Math.max(star, star_limit) &&
      GameUtils.checkOpenLimit(`${UIID.PartnerPage}#5`, false) &&
      (!material || held(material[0]) >= material[1])
    )
  }

  private canAscend(card: CardVO): boolean {
    const next = card.getGodCfg(1)
    // Some partners pay from a column of their own, named by the config; the rest use `cost`.
    const column = tables().get('Config').god_cost_group?.[card.code] ?? 'cost'
    return !!next && this.checkOpenGodByCode(card.code) && GameUtils.isEnoughItem(next[column] ?? [])
  }

  checkHSAllCard(): void {
    this.lightAny(CardRed.sage, (code) => this.checkHuaShengRdByCode(code))
  }
}

/**
 * Full means that the next star has no row or no chip price. `checkUpStarRdByCode` reads the same
 * price, so a partner can't be ready for a star and have surplus chips at once. A partner not held
 * isn't full.
 */
const isFullStar = (card: CardVO | null): boolean => !!card && !card.getStarCfg(1)?.fragment_cost
