/*
 * Holds the rules for fetters and turns them into what a cell shows. A fetter belongs to the
 * partner whose code is its id, and its level is read from that partner's card, while the stars of
 * all members together decide whether the next level is open. Gains are not read from a table but
 * found by giving a trial card each level and comparing its attributes. canRise, chooseFetter and
 * fetterView all build on that, and nothing here changes the player's cards.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { zq } from '../../../app/zq'
import { log } from '../../../framework/log'
import { CardModel } from '../../CardModel'
import { CardVO } from '../../CardVO'
import type { PartnerRelationLvRow, PartnerRelationRow } from '../../tables'
import { type Change, changesOf } from '../changes'
import { type BondView, changeWords, Stars, tinted, valueWords } from './bondWords'

/** The possible action with a fetter. */
export const FetterStatus = { activate: 0, upgrade: 1, nothing: 2 } as const
/**
 * The union 0, 1 or 2, taken from the object above so that type and values can't drift apart.
 */
export type FetterStatus = (typeof FetterStatus)[keyof typeof FetterStatus]

export interface FetterEntry {
  /** the fetter that is shown */
  cfg: PartnerRelationRow
  /** the partner's other fetters stand beside it */
  readonly one: boolean
  /**
   * Cached result of chooseFetter; it has to be set back to `nothing` before choosing again.
   */
  status: FetterStatus
}

/**
 * Null stands for a fetter that has no level yet.
 */
type Level = PartnerRelationLvRow | null
const levels = () => zq.cfg.get('Partner').get('PartnerRelationLv')

export const ownerOf = ({ id }: PartnerRelationRow): CardVO | null => CardModel.ins.getCard(id)
/**
 * Null both when the player lacks the owner and when the owner's card has no level for this
 * fetter.
 */
export const reachedLevel = (fetter: PartnerRelationRow): Level => ownerOf(fetter)?.getFetterLvCfg(fetter.cid) ?? null
/** The one after it; at the top itself. */
const nextLevel = (reached: Level): Level => (reached ? (levels().get(reached.id, 1) ?? reached) : levels().getFirst())

/** The attributes of the fetter at one level and at another. */
export function fetterChanges({ id, cid }: PartnerRelationRow, from: Level, to: Level): Change[] {
  const linesAt = (level: Level) => {
    // Null gives the trial card no fetter at all, so a comparison from null yields everything that
    // the level gives, not just a step.
    const fetter_cids = level ? [{ key: cid, value: level.id }] : []
    const trial = CardVO.getTemp<CardVO>().update({ code: id, fetter_cids })
    return trial.getFettersAttributes(cid).toDescriptions()
  }
  return changesOf(linesAt(from), linesAt(to))
}

/** The members, the owner first; partners that the player lacks are shown as they would be. */
export function membersOf({ id, relation }: PartnerRelationRow, view: string): CardVO[] {
  return [id, ...relation].flatMap((code) => {
    // The player's own card wins, with its real stars; otherwise a card is made from the code
    // alone. A code that yields no valid card is logged and dropped.
    const member = CardModel.ins.getCard(code) ?? new CardVO({ code }).getValid()
    if (!member) {
      log.view.error(`${view}-Error => ${code} is not exist in partner cfgs`)
    }
    return member ?? []
  })
}

const isOwned = (code: number): boolean => CardModel.ins.getCard(code) !== null
const isWhole = ({ id, relation }: PartnerRelationRow): boolean => [id, ...relation].every(isOwned)
/**
 * Members that the player lacks add 0: cards with 3 and 5 stars and one missing make 8.
 */
export const starsOf = ({ id, relation }: PartnerRelationRow): number =>
  [id, ...relation].reduce((sum, code) => sum + (CardModel.ins.getCard(code)?.star ?? 0), 0)

/** Whether the player owns all members with enough stars, and the next level gives more. */
export function canRise(fetter: PartnerRelationRow): boolean {
  const reached = reachedLevel(fetter)
  const next = nextLevel(reached)
  // At the top nextLevel returns the reached row itself, so `next !== reached` rules that out.
  // These cheap tests come first, and the trial cards of fetterChanges are needed only if they
  // pass.
  const isReady = next !== null && next !== reached && isWhole(fetter) && starsOf(fetter) >= next.star_num
  return isReady && fetterChanges(fetter, reached, next).some(({ isMore }) => isMore)
}

/** The fetter that can rise now shows first. */
export function chooseFetter(entry: FetterEntry): void {
  // Takes the first of the owner's fetters that can rise, which may be another than the entry
  // holds. If there is none, or the player lacks the owner, the entry keeps both its fetter and
  // its status.
  const rising = ownerOf(entry.cfg)?.getFetterCfgs()?.values.find(canRise)
  if (rising) {
    entry.cfg = rising
    entry.status = reachedLevel(rising) ? FetterStatus.upgrade : FetterStatus.activate
  }
}

/** The skill that its owner learns by it. */
export function skillWords({ skill = 0 }: PartnerRelationRow): string[] {
  // Code 0, also the default for a missing field, means that no skill is taught and gives no line.
  const taught = skill ? CfgUtils.getSkillEffByCode(skill, 1) : null
  return taught ? [GameUtils.localized('cards.fetter_skill', [taught.name, taught.dec, taught.dec_tips])] : []
}

/** All that a cell shows of a fetter. */
export interface FetterView extends BondView {
  /**
   * The level reached so far, or null; the row of the fetter itself is not part of the view.
   */
  readonly cCfg: Level
  readonly vo: CardVO
  readonly tabs: readonly PartnerRelationRow[]
  readonly relations: readonly CardVO[]
  readonly isActive: boolean
}

export function fetterView({ cfg, one }: Pick<FetterEntry, 'cfg' | 'one'>): FetterView {
  const reached = reachedLevel(cfg)
  const next = nextLevel(reached)
  const [vo = new CardVO({ code: cfg.id }), ...relations] = membersOf(cfg, 'PartnerFetterItem')
  const changes = fetterChanges(cfg, reached, next)
  const diff = changes.some(({ isMore }) => isMore)
  const stars = starsOf(cfg)
  // `next` is null only if nothing is reached and the level table is empty; the cell then asks for
  // 0 stars.
  const star_num = next?.star_num ?? 0
  const who = tinted(vo.name, CfgUtils.getQualityColor2(vo.quality))
  const isRelative = isWhole(cfg)
  return {
    cCfg: reached,
    vo,
    tabs: one ? [cfg] : (vo.getFetterCfgs()?.values ?? [cfg]),
    relations,
    stars,
    star_num,
    diff,
    isRelative,
    isActive: isRelative && reached !== null,
    texts:
      reached && diff
        ? [
            GameUtils.localized('cards.fetter_level2', [reached.id, next?.id]),
            ...changeWords(changes, who, ['cards.fetter_attr1', 'cards.fetter_attr2']),
            ...skillWords(cfg),
          ]
        : [
            GameUtils.localized('cards.fetter_level1', [next?.id]),
            ...valueWords(fetterChanges(cfg, null, next), who, 'cards.fetter_attr1'),
            ...skillWords(cfg),
          ],
    starText: starWords(reached, diff, stars, star_num, isRelative),
  }
}

function starWords(reached: Level, diff: boolean, stars: number, needed: number, isWhole: boolean): string {
  if (reached) {
    // Without a further gain there is nothing left to pay for, so the sum takes the "enough"
    // colour whatever the number.
    const isEnough = !diff || stars >= needed
    const sum = tinted(stars, isEnough ? Stars.paper.enough : Stars.paper.missing)
    return GameUtils.localized('cards.fetter_stars2', [sum, needed])
  }
  // Before activation the text names the stars needed, say 4; if the first level needs none, it
  // tells whether the members are complete.
  return needed > 0
    ? GameUtils.localized('cards.fetter_stars1', [needed])
    : GameUtils.localized(isWhole ? 'cards.fetter_whole' : 'cards.fetter_lack')
}
