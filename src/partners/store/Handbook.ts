import type { Message } from '../../../proto'
import { SystemType } from '../../app/items/GameEnum'
import { Known, KnownMap } from '../../app/reads'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { CardEnum } from '../CardEnum'
import { CardRed } from '../CardRed'
import type { AtlasRow } from '../tables'
import { GearBadges, isOpen } from './GearBadges'

/** `lv` -1: collected, not activated yet; `max_lv`: how far it can rise now. */
export interface AtlasEntry {
  lv: number
  max_lv: number
}

interface Chapter {
  readonly kind: number
  readonly types: readonly number[]
  /** those that light the chapter's badge, when not all do */
  readonly shown?: readonly number[]
  readonly red: number
  isOpen(): boolean
  isOwned(code: number): boolean
  /** awakened forms share an entry until they are reached */
  readonly isFolded?: boolean
}

const { TUJIAN } = CardEnum
const always = (): boolean => true
/** content stages of entries count from here */
const STAGE_BASE = 10_000

const CHAPTERS: readonly Chapter[] = [
  {
    kind: TUJIAN.Partner,
    types: [1, 2, 3, 4, 5, 10],
    red: CardRed.atlasPartner,
    isOpen: always,
    isOwned: (code) => models.CardModel.getCard(code) !== null,
  },
  {
    kind: TUJIAN.Artifacts,
    types: [7, 9],
    red: CardRed.atlasArtifact,
    isOpen: () => isOpen(UIID.PartnerFbSelectedWin),
    isOwned: always,
    isFolded: true,
  },
  {
    kind: TUJIAN.Beauty,
    types: [8],
    red: CardRed.atlasBeauty,
    isOpen: () => isOpen(UIID.GodtonInfoPage),
    isOwned: (code) => !!models.BeautyModel.getVoByCode(code),
  },
  {
    kind: TUJIAN.Fairy,
    types: [11],
    red: CardRed.atlasFairy,
    isOpen: () => isOpen(UIID.FairyInfoPage),
    isOwned: (code) => !!models.FairyModel.getVoByCode(code),
  },
  {
    kind: TUJIAN.Relic,
    types: [12, 13],
    shown: [13],
    red: CardRed.atlasRelic,
    isOpen: () => isOpen(UIID.EquipRelicSelectedWin),
    isOwned: always,
    isFolded: true,
  },
  {
    kind: TUJIAN.Matrix,
    types: [14],
    red: CardRed.atlasMatrix,
    isOpen: () => isOpen(UIID.MatrixInfoPage),
    isOwned: (code) => !!models.MatrixModel.getVoByCode(code),
  },
]

const atlas = () => zq.cfg.get('Atlas')
const rowOf = (code: number): AtlasRow | null => atlas().get('Atlas').get(code)
const isRelic = (code: number): boolean => String(code).startsWith(String(SystemType.Relic))
/** how many awakenings lie behind a form */
const formOf = (code: number): number => {
  const original = rowOf(code)?.original
  return original ? formOf(original) + 1 : 0
}

/** The handbook: the collected things, the levels of its entries, and its open awards. */
export abstract class Handbook extends GearBadges {
  private readonly tjData = new Known({ lv: 0, count: 0 })
  private readonly tjDataMap = new KnownMap<number, AtlasEntry>()
  private tjList: readonly AtlasRow[] = []
  /** place of a handbook skill -> handbook levels at which it rises */
  private skillSteps: readonly (readonly number[])[] | null = null

  setAllAtlas({ lv, count, list }: Message<'Res_All_Atlas'>): void {
    this.tjData.value = { lv, count }
    this.tjDataMap.clear()
    for (const entry of list) {
      this.tjDataMap.set(entry.code, { lv: entry.lv, max_lv: entry.max_lv })
    }
  }

  setAtlas({ lv, count, entry }: Message<'Res_Atlas'>): void {
    this.tjData.value = { lv, count }
    this.tjDataMap.set(entry.code, { lv: entry.lv, max_lv: entry.max_lv })
  }

  getTjData(): { readonly lv: number; readonly count: number } {
    return this.tjData.value
  }

  getAtlasLevel(): number {
    return this.tjData.value.lv
  }

  /** All points: those of the reached level and those beyond it. */
  getTJNowPoint(): number {
    const { lv, count } = this.tjData.value
    return count + (atlas().get('AtlasAward').get(lv)?.dot ?? 0)
  }

  getOneTjData(code: number): AtlasEntry | null {
    return this.tjDataMap.get(code) ?? null
  }

  setTJList(rows: readonly AtlasRow[]): void {
    this.tjList = rows
  }

  getAtlasLst(): readonly AtlasRow[] {
    return this.tjList
  }

  /** Rows that the server's content stage has released. */
  filterList(rows: readonly AtlasRow[]): AtlasRow[] {
    const stage = models.ServerModel.getDlc() + STAGE_BASE
    return rows.filter(({ dlc }) => dlc !== undefined && dlc <= stage)
  }

  // awakened forms

  /** The form from which this one awakens, as long as that has not happened. */
  getTrueCode(code: number, form = 0): number | undefined {
    const original = rowOf(code)?.original
    if (!original) {
      return undefined
    }
    const config = zq.cfg.get('Equip').get('Config')
    const limits: readonly number[] = isRelic(code) ? config.relic_awake_limit : config.awake_limit
    const reached = this.getOneTjData(original)?.lv ?? -1
    return !this.getOneTjData(code) || reached < (limits[form] ?? 0) - 1 ? original : undefined
  }

  /** The code of the form whose entry counts for the row. */
  handTrueCode(code: number): number {
    const earlier = this.getTrueCode(code, formOf(code) - 1)
    return earlier ? this.handTrueCode(earlier) : code
  }

  /** The first form. */
  getTJSmallCode(code: number): number {
    const original = rowOf(code)?.original
    return original ? this.getTJSmallCode(original) : code
  }

  private nextForm(code: number): AtlasRow | undefined {
    return atlas().get('Atlas').getByMap({ original: code })[0]
  }

  /** The last form that the player holds. */
  getHaveMaxCode(code: number): number {
    const held = this.heldTreasures(code)
    let best = this.getTJSmallCode(code)
    for (let next = this.nextForm(best); next; next = this.nextForm(next.id)) {
      best = held.has(next.id) ? next.id : best
    }
    return best
  }

  private heldTreasures(code: number): ReadonlySet<number> {
    const bag = models.BagModel
    const loose = isRelic(code) ? bag.getBagRelic() : bag.getPropsInBag(SystemType.Treasured)
    const worn = isRelic(code) ? this.getWearedRelics() : this.getWearedTreasures()
    return new Set([...loose, ...worn].map((treasure) => treasure.code))
  }

  /** The entry has risen as far as its form goes, and the player holds the next one. */
  handCanUpQuality(code: number): boolean {
    const own = this.handTrueCode(code)
    const next = this.nextForm(own)
    if (!next || this.getOneTjData(next.id)) {
      return false
    }
    const config = zq.cfg.get('Equip').get('Config')
    const limits: readonly number[] = isRelic(own) ? config.relic_awake_limit : config.awake_limit
    const isTop = (this.getOneTjData(own)?.lv ?? -1) >= (limits[formOf(own)] ?? Number.POSITIVE_INFINITY) - 1
    return isTop && formOf(this.getHaveMaxCode(own)) > formOf(own)
  }

  // badges

  private canRise({ isFolded }: Chapter, code: number): boolean {
    const entry = this.getOneTjData(isFolded ? this.handTrueCode(code) : code)
    const canRise = !!entry && entry.max_lv > entry.lv
    return canRise || (isFolded ? this.handCanUpQuality(code) : entry?.lv === -1)
  }

  /** undefined while it isn't known: the page is closed, or the thing doesn't exist. */
  private checkEntry(kind: number, code: number): boolean | undefined {
    const chapter = CHAPTERS.find((one) => one.kind === kind) as Chapter
    if (!chapter.isOpen() || !chapter.isOwned(code)) {
      return undefined
    }
    return this.canRise(chapter, code)
  }

  /** @public */
  checkLookhandCardByCode = (code: number) => this.checkEntry(TUJIAN.Partner, code)
  /** @public */
  checkLookhandTreasureByCode = (code: number) => this.checkEntry(TUJIAN.Artifacts, code)
  /** @public */
  checkLookhandBeautyByCode = (code: number) => this.checkEntry(TUJIAN.Beauty, code)
  /** @public */
  checkLookhandFairyByCode = (code: number) => this.checkEntry(TUJIAN.Fairy, code)
  /** @public */
  checkLookhandRelicByCode = (code: number) => this.checkEntry(TUJIAN.Relic, code)
  /** @public */
  checkLookhandMatrixByCode = (code: number) => this.checkEntry(TUJIAN.Matrix, code)

  isShowTjRdBycfgs(rows: readonly AtlasRow[]): boolean {
    return rows.some(({ id, type }) => {
      const chapter = CHAPTERS.find(({ types }) => types.includes(type))
      return !!chapter && chapter.isOpen() && chapter.isOwned(id) && this.canRise(chapter, id)
    })
  }

  private canChapterRise({ kind, types, shown = types }: Chapter): boolean {
    return shown.some((type) => {
      const rows = atlas().get('Atlas').getByMap({ type })
      return this.isShowTjRdBycfgs(kind === TUJIAN.Partner ? this.filterList(rows) : rows)
    })
  }

  /** Some entry waits for a tap, whether or not badges may tell of it yet. */
  canAnyEntryRise(): boolean {
    return CHAPTERS.some((chapter) => this.canChapterRise(chapter))
  }

  updateTJAllRd(): void {
    const lit = CHAPTERS.filter((chapter) => this.canChapterRise(chapter))
    for (const chapter of CHAPTERS) {
      zq.rd.setRdTimes(chapter.red, lit.includes(chapter) ? 1 : 0)
    }
    zq.rd.setRdTimes(CardRed.atlasAll, lit.length > 0 ? 1 : 0)
    this.checkLevelRd()
  }

  /** Points may come from things that the player no longer has. */
  private checkLevelRd(): void {
    const next = atlas()
      .get('AtlasAward')
      .get(this.tjData.value.lv + 1)
    zq.rd.setRdTimes(CardRed.atlasLevel, next && next.dot <= this.getTJNowPoint() ? 1 : 0)
  }

  /** @public */
  checkLookhandRd(): void {
    this.updateTJAllRd()
  }

  // skills of the handbook, by their place

  initSkillTJLevel(): void {
    const levels = atlas().get('Stats').values
    this.skillSteps = atlas()
      .get('Skill')
      .values.map((_, place) => {
        const levelAt = (row: number) => levels[row]?.skill_level?.[place] ?? 0
        return levels.flatMap(({ id }, row) => Array<number>(Math.max(levelAt(row) - levelAt(row - 1), 0)).fill(id))
      })
  }

  /** Handbook levels at which the skill reaches level 1, 2, 3 … */
  getTjSkillLevel(place: number): readonly number[] {
    if (!this.skillSteps) {
      this.initSkillTJLevel()
    }
    return this.skillSteps?.[place] ?? []
  }

  getTjSkillLevelById(place: number): number {
    return this.getTjSkillLevel(place).filter((level) => level <= this.tjData.value.lv).length
  }

  /** The skill that this handbook level unlocks or raises. */
  getIsSKillById(level: number): number | undefined {
    const skills = atlas().get('Skill').values
    return skills.find((_, place) => this.getTjSkillLevel(place).includes(level))?.id
  }
}
