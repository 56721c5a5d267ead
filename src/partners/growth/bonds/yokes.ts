/*
 * Builds the views of yokes, groups of partners or skins whose levels open by the sum of their
 * members' stars. Each yoke is a table of its own with one row per level, and a row's cid is both
 * its key and the number of stars it takes. yokeView joins that table with the level stored in
 * CardModel and the owned members; allYokes does so for a whole sheet and sorts the result. Views
 * are snapshots, so after a change in the model they have to be built again.
 */
import { AttributesVO } from '../../../app/attributes/AttributesVO'
import type { CfgTable } from '../../../app/cfg/CfgTable'
import { showActEnum } from '../../../app/events/showTime'
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { log } from '../../../framework/log'
import { highestFirst } from '../../../items/gear/orders'
import { CardEnum, type YokeSheet } from '../../CardEnum'
import { CardModel } from '../../CardModel'
import { CardSkinVO } from '../../CardSkinVO'
import { CardVO } from '../../CardVO'
import type { YokeRow } from '../../tables'
import { changesOf } from '../changes'
import { type BondView, changeWords, Stars, tinted, valueWords } from './bondWords'

const { FETTER } = CardEnum
export type YokeMember = CardVO | CardSkinVO
type Levels = CfgTable<YokeRow>
const tables = () => zq.cfg.get('Partner')
/**
 * For skins too this is asked with the code of the partner, not of the skin.
 */
const isReleased = (code: number): boolean => models.YunModel.isShowByTypeAndId(showActEnum.tujian, code)

/** A yoke as its cell shows it. */
export interface YokeView extends BondView {
  readonly cfg: YokeRow
  readonly cCfg: YokeRow | null
  readonly relations: readonly YokeMember[]
}

/**
 * At the highest level `diff` is false, so enough stars alone don't make a yoke ready.
 */
export const canRise = ({ isRelative, diff, stars, star_num }: YokeView): boolean =>
  isRelative && diff && stars >= star_num

/** Those that can rise stand first. */
export const yokeOrder = highestFirst<YokeView>(
  ({ isRelative }) => Number(isRelative),
  ({ diff }) => Number(diff),
  (yoke) => Number(canRise(yoke)),
  ({ cfg }) => -cfg.id,
)

/**
 * Asks the model again by code, since a member in a view may be a clone or made from config and
 * doesn't show whether the player has it.
 */
export const ownedMember = (member: YokeMember): YokeMember | null =>
  member instanceof CardVO ? CardModel.ins.getCard(member.code) : ownedSkin(member.code)

function ownedSkin(skin: number): CardSkinVO | null {
  // Skins are kept on the partner's card, so the partner is looked up first; a skin without a
  // config row falls back to partner 0.
  const partner = tables().get('PartnerSkin').get(skin)?.code ?? 0
  return CardModel.ins.getCard(partner)?.getSkin(skin) ?? null
}

/** A partner as it was born, without skins. */
function cardMember(code: number): CardVO | null {
  const card = CardModel.ins.getCard(code) ?? new CardVO({ code })
  // The clone takes the update, so the player's own card keeps its dresses.
  return card
    .clone()
    .update({ ...card.toJSON(), dresses: [] })
    .getValid()
}

function membersOf(sheet: YokeSheet, { relation }: YokeRow): YokeMember[] {
  const isCards = sheet === FETTER.Card
  return relation.flatMap((code) => {
    const partner = isCards ? code : tables().get('PartnerSkin').get(code)?.code
    // Members of unreleased partners are left out of the view and of its star sum. A skin without
    // a config row has no partner to ask about and goes on, so that the check below can log it if
    // it proves invalid.
    if (partner !== undefined && !isReleased(partner)) {
      return []
    }
    const member = isCards ? cardMember(code) : (ownedSkin(code) ?? new CardSkinVO({ code })).getValid()
    if (!member) {
      log.view.error(`PartnerYokePage-Error => ${code} is not exist in ${sheet} cfgs`)
    }
    return member ?? []
  })
}

/** All members are there, or the rules don't ask. */
function isWhole(sheet: YokeSheet, { relation = [] }: YokeRow): boolean {
  const owned = (code: number) => (sheet === FETTER.Card ? CardModel.ins.getCard(code) : ownedSkin(code))
  // A set fetter_lack waives the need for members altogether. The length test matters because
  // `every` is true for an empty list, which would make a yoke without members count as whole.
  return !!tables().get('Config').fetter_lack || (relation.length > 0 && relation.every((code) => owned(code) !== null))
}

export function yokeView(sheet: YokeSheet, levels: Levels): YokeView | null {
  const first = levels.getFirst()
  if (!first) {
    return null
  }
  const reached = CardModel.ins.getYoke(sheet, first.id)
  // `reached` is the key of a level row; undefined means that the yoke has not been raised yet.
  const current = reached === undefined ? null : levels.get(reached)
  const next = current ? levels.get(current.cid, 1) : first
  // The row that the cell speaks of: the next level, or at the top the current one. There both
  // sides of the comparison are the same row, so nothing counts as more and `diff` turns false.
  const target = next ?? current ?? first
  const relations = membersOf(sheet, first)
  const stars = relations.reduce((sum, member) => sum + (ownedMember(member)?.star ?? 0), 0)
  // Levels have no number of their own, so the place among the keys serves as one: with keys 3, 6
  // and 9, the row with cid 6 is level 2. Null gives 0. Keys are turned into numbers because
  // indexOf compares strictly.
  const placeOf = (row: YokeRow | null) => (row ? levels.keys.map(Number).indexOf(row.cid) + 1 : 0)
  const linesOf = (row: YokeRow | null) => AttributesVO.create(row?.attribute).toDescriptions()
  const changes = changesOf(linesOf(current), linesOf(target))
  const diff = changes.some(({ isMore }) => isMore)
  // With a target cid of 6, a sum of 5 is coloured as missing and 6 as enough.
  const isEnough = stars >= target.cid
  const sum = tinted(stars, isEnough ? Stars.paper.enough : Stars.paper.missing)
  return {
    cfg: first,
    cCfg: current,
    relations,
    stars,
    star_num: target.cid,
    diff,
    isRelative: isWhole(sheet, first),
    starText: GameUtils.localized('cards.fetter_stars2', [sum, target.cid]),
    texts: diff
      ? [
          GameUtils.localized('cards.fetter_level2', [placeOf(current), placeOf(target)]),
          ...changeWords(changes, '', ['cards.fetter_attr1', 'cards.fetter_attr2']),
        ]
      : [
          GameUtils.localized('cards.fetter_level1', [placeOf(target)]),
          ...valueWords(changes, '', 'cards.fetter_attr1'),
        ],
  }
}

/**
 * Yokes whose table is empty give null and drop out here. The sort works on the new array from
 * flatMap, so the config's own order is untouched.
 */
export const allYokes = (sheet: YokeSheet): YokeView[] =>
  tables()
    .get(sheet)
    .values.flatMap((levels) => yokeView(sheet, levels) ?? [])
    .sort(yokeOrder)

/** Place of the last one that can rise; -1 for none. */
export const lastRising = (yokes: readonly YokeView[]): number => yokes.map(canRise).lastIndexOf(true)
