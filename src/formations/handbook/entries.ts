import { showActEnum } from '../../app/events/showTime'
import { Race } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { models, type ViewName } from '../../app/registry'
import { zq } from '../../app/zq'
import { CardModel } from '../../partners/CardModel'
import { CardRed } from '../../partners/CardRed'
import type { AtlasRow } from '../../partners/tables'
import { GameResPath, uiidOf } from '../../ui'

export type { AtlasRow }

/** Fields of the collected partner's or item's own row that the handbook reads. */
interface ThingRow {
  readonly quality?: number
  readonly rank?: number
  readonly camp?: number
  readonly qualification?: number
  /** of divine powers: 1 active, 2 passive */
  readonly skill_type?: number
}

export const Type = { artifact: 7, beauty: 8, fairy: 11, relic: 13, matrix: 14 } as const
const RACES = [1, 2, 3, 4, 5] as const
/** types of partners; entries of the last one have no stars */
const PARTNERS: readonly number[] = [...RACES, 10]

export const isPartner = ({ type }: AtlasRow): boolean => PARTNERS.includes(type)

interface Kind {
  record(code: number): ThingRow | null
  picture(code: number): string
  /** lowest level of an entry that isn't activated */
  readonly floor: -1 | 0
}

const thing = (record: Kind['record'], picture: Kind['picture'], floor: -1 | 0 = -1): Kind => ({
  record,
  picture,
  floor,
})

const PARTNER = thing(
  (code) => zq.cfg.get('Partner').get('Partner').get(code),
  (code) => `picture@card/${GameResPath.skeIdExchange(code)}_c`,
)
const treasurePicture = (code: number) => `picture@treasure/${code}`
const ARTIFACT = thing((code) => zq.cfg.get('Equip').get('EquipTreasure').get(code), treasurePicture, 0)
const RELIC = thing((code) => zq.cfg.get('Equip').get('EquipRelic').get(code), treasurePicture, 0)

const KINDS: { readonly [type: number]: Kind | undefined } = {
  7: ARTIFACT,
  9: ARTIFACT,
  12: RELIC,
  13: RELIC,
  8: thing(
    (code) => zq.cfg.get('Beauty').get('Beauty').get(code),
    (code) => `picture@beauty/${code}_c`,
  ),
  11: thing(
    (code) => zq.cfg.get('Fairy').get('Fairy').get(code),
    (code) => `picture@fairy/${code}_c`,
  ),
  14: thing(
    (code) => zq.cfg.get('Matrix').get('Matrix').get(code),
    (code) => `picture@matrix/${code}_c`,
  ),
}
export const kindOf = ({ type }: AtlasRow): Kind => KINDS[type] ?? PARTNER

/** Gives the present quality. Stars raise the quality of divine powers and fairies; other entries have a fixed one. */
export function qualityNow({ type }: AtlasRow, code: number): number | undefined {
  const { BeautyModel, FairyModel } = models
  const model = type === Type.beauty ? BeautyModel : type === Type.fairy ? FairyModel : null
  return model?.getVoByCode(code)?.newQuality
}

// ---------------------------------------------------------------- state of an entry

export const State = { none: 0, activate: 1, rise: 2, awaken: 3 } as const
export type State = (typeof State)[keyof typeof State]

export function stateOf(row: AtlasRow): State {
  const entry = CardModel.ins.getOneTjData(CardModel.ins.handTrueCode(row.id))
  if (!entry) {
    return State.none
  }
  if (entry.lv <= kindOf(row).floor) {
    return State.activate
  }
  if (CardModel.ins.handCanUpQuality(row.id)) {
    return State.awaken
  }
  return entry.lv < entry.max_lv ? State.rise : State.none
}

// ---------------------------------------------------------------- tabs

export interface Chapter {
  readonly word: string
  readonly index: number
  readonly red: number
  /** page that opens the chapter */
  readonly page?: ViewName
  /** text key of the count */
  readonly count: string
  owned?(): number
}

const PARTNER_COUNT = 'handbook.yssj'

const CHAPTERS: readonly Chapter[] = [
  { word: 'handbook.yishou', index: 0, red: CardRed.atlasPartner, count: PARTNER_COUNT },
  {
    word: 'handbook.sq',
    index: Type.artifact,
    red: CardRed.atlasArtifact,
    page: 'PartnerFbSelectedWin',
    count: 'handbook.sqsj',
  },
  {
    word: 'handbook.shq',
    index: Type.relic,
    red: CardRed.atlasRelic,
    page: 'EquipRelicSelectedWin',
    count: 'handbook.shqsj',
  },
  {
    word: 'handbook.st',
    index: Type.beauty,
    red: CardRed.atlasBeauty,
    page: 'GodtonInfoPage',
    count: 'handbook.stsj',
    owned: () => models.BeautyModel.getAllBeauty().length,
  },
  {
    word: 'handbook.xl',
    index: Type.fairy,
    red: CardRed.atlasFairy,
    page: 'FairyInfoPage',
    count: 'handbook.xlsj',
    owned: () => models.FairyModel.getAllFairies().length,
  },
  {
    word: 'handbook.fz',
    index: Type.matrix,
    red: CardRed.atlasMatrix,
    page: 'MatrixInfoPage',
    count: 'handbook.fzsj',
    owned: () => models.MatrixModel.getAllMatrixes().length,
  },
]

/** Lists the chapters that are open. Their badges use the same test. */
export const openChapters = (): Chapter[] =>
  CHAPTERS.filter(({ page }) => !page || GameUtils.checkOpenLimit(uiidOf(page), false))

// ---------------------------------------------------------------- lists

const rowsOf = (...types: readonly number[]): AtlasRow[] =>
  types.flatMap((type) => zq.cfg.get('Atlas').get('Atlas').getByMap({ type }))

/** Entries of a list, with the player's number of them. */
export interface Listing {
  readonly rows: readonly AtlasRow[]
  readonly owned: number
  readonly all: number
  readonly count: string
}

const isKnown = (row: AtlasRow): boolean => kindOf(row).record(row.id) !== null

export function listChapter(index: number): Listing {
  const chapter = CHAPTERS.find((one) => one.index === index)
  const isRace = index < Type.artifact
  const rows = (index === 0 ? rowsOf(...RACES) : rowsOf(index)).filter((row) => isRace || isKnown(row))
  const owned = isRace ? CardModel.ins.getCardsByRaceAndJob(index).length : (chapter?.owned?.() ?? countTreasures(rows))
  return { rows, owned, all: rows.length, count: chapter?.count ?? PARTNER_COUNT }
}

/** Counts the artifacts that the player has. Each form counts once, in the bag or worn. */
const countTreasures = (rows: readonly AtlasRow[]): number =>
  rows.filter(({ id }) => CardModel.ins.getOneTjData(CardModel.ins.handTrueCode(id)) !== null).length

/** Lists divine powers: active (1), passive (2), or all of them (0). */
export function listPowers(skillType: number): Listing {
  const rows = listChapter(Type.beauty).rows.filter(
    (row) => skillType === 0 || kindOf(row).record(row.id)?.skill_type === skillType,
  )
  const owned = rows.filter(({ id }) => models.BeautyModel.getVoByCode(id)).length
  return { rows, owned, all: rows.length, count: 'handbook.stsj' }
}

/** Order of entries: those with something to claim, then those that can rise, then activated ones, and the rest by quality. */
const Rank = { waiting: 99_999, growing: 9999, active: 1000 } as const

function worth(row: AtlasRow, record: ThingRow | null): number {
  const { quality = 0, rank = 0, camp, qualification } = record ?? {}
  if (isPartner(row)) {
    return (qualification || quality) + (camp === Race.Creation ? 10 : 0)
  }
  return kindOf(row).floor === 0 ? quality - rank / 100 : quality + row.id / 100
}

function weight(row: AtlasRow): number {
  const code = CardModel.ins.handTrueCode(row.id)
  const record = kindOf(row).record(kindOf(row).floor === 0 ? code : row.id)
  const { skill_type = 0 } = record ?? {}
  const bonus = skill_type === 1 ? 100 : skill_type > 0 ? 50 : 0
  const entry = CardModel.ins.getOneTjData(code)
  const base = worth(row, record) + bonus
  if (!entry) {
    return base
  }
  if (entry.lv === -1 || CardModel.ins.handCanUpQuality(row.id)) {
    return base + Rank.waiting
  }
  return base + (entry.max_lv > entry.lv ? Rank.growing : entry.lv > -1 ? Rank.active : 0)
}

export function sorted(rows: readonly AtlasRow[]): AtlasRow[] {
  const weights = new Map(rows.map((row) => [row, weight(row)]))
  return [...rows].sort((a, b) => (weights.get(b) ?? 0) - (weights.get(a) ?? 0))
}

/** Leaves out entries that an event still hides. */
export const released = (rows: readonly AtlasRow[]): AtlasRow[] =>
  rows.filter(({ id }) => models.YunModel.isShowByTypeAndId(showActEnum.tujian, id))

/** Tells whether a race has a badge. */
export const isRaceLit = (race: number): boolean => CardModel.ins.isShowTjRdBycfgs(rowsOf(race))
export { RACES }
