import type { Message } from '../../proto'
import { velmora } from '../../proto'
import type { CfgTable } from '../app/cfg/CfgTable'
import type { PartnerRow, PartnerStarRow } from '../app/cfg/rows'
import { insideChanged, lookedInto } from '../app/reads'
import { models } from '../app/registry'
import { zq } from '../app/zq'
import type { BeastSoulVO } from '../equipment/BeastSoulVO'
import type { EquipVO } from '../equipment/EquipVO'
import type { LifeCaseVO } from '../equipment/LifeCaseVO'
import type { PlaidVO } from '../equipment/PlaidVO'
import type { SoulVO } from '../equipment/SoulVO'
import { type PropMeta, type PropSource, PropVO } from '../items/PropVO'
import type { RelicVO } from '../treasures/RelicVO'
import type { TreasuredVO } from '../treasures/TreasuredVO'
import type { CardSkinVO } from './CardSkinVO'
import type { CardOwner } from './owner'
import { PartnerGear, type PartnerRecord } from './PartnerGear'
import { PartnerSkins } from './PartnerSkins'
import type {
  PartnerBreakRow,
  PartnerGodRow,
  PartnerLvRow,
  PartnerRelationLvRow,
  PartnerRelationRow,
  PartnerSageRow,
} from './tables'

export interface CardTypes {
  meta: Message<'Partner'> & PropMeta
  cfg: PartnerRow
  owner: CardOwner
}

/** Gear has objects of its own, so the record has none: null never changes. */
const KEPT_APART = { sub_equipments: null, plaid: null, souls: null, monster_souls: null }

const tables = () => zq.cfg.get('Partner')

const piecesAs = <Piece>(asMap: boolean, pieces: ReadonlyMap<number, Piece> | undefined) =>
  asMap ? (pieces ?? new Map<number, Piece>()) : [...(pieces?.values() ?? [])]

/** A partner as its record tells it: growth, gear and skins, with the rows that belong to them. */
export class CardGrowthVO extends PropVO<CardTypes> {
  /** made at its first use, since most copies of partners never change their gear */
  declare private ownGear: PartnerGear | null
  /** tells of the gear until then */
  declare private firstRecord: PartnerRecord | null
  declare private ownSkins: PartnerSkins

  override init(data?: PropSource<CardTypes> | null, owner?: CardOwner | null): void {
    this.ownGear = null
    this.firstRecord = null
    this.ownSkins = new PartnerSkins(this)
    super.init(data, owner)
  }

  override getMetaTemplet(): CardTypes['meta'] {
    return { ...velmora.create('Partner'), ...super.getMetaTemplet(), ...KEPT_APART } as unknown as CardTypes['meta']
  }

  /** Takes a record or another partner. Missing fields are reset, unless `keepOthers` is set. */
  override update(data?: PropSource<CardTypes> | null, keepOthers = false): this {
    const record = (data instanceof PropVO ? data.toJSON() : (data ?? {})) as PartnerRecord
    super.update(record as PropSource<CardTypes>, keepOthers)
    if (this.ownGear || this.firstRecord) {
      const gear = this.makeGear()
      gear.update(record, keepOthers)
      insideChanged(gear)
    } else {
      this.firstRecord = record
    }
    this.ownSkins.update(record.dresses ?? [], keepOthers)
    insideChanged(this.ownSkins)
    return this
  }

  /** As the server keeps it. */
  override toJSON(): CardTypes['meta'] {
    const dresses = this.getSkins().map((skin) => ({ key: skin.code, value: skin.star }))
    return { ...super.toJSON(), dresses, ...this.getGear()?.toRecord() } as CardTypes['meta']
  }

  override getOwner(): CardOwner | null {
    return this.holder ?? (models.FormModel.getMain() as CardOwner | null)
  }

  override get quality(): number {
    return this.cfg?.quality ?? 0
  }

  get qualification(): number {
    return this.cfg?.qualification ?? 0
  }

  get star(): number {
    return this.getMeta('star')
  }

  get level(): number {
    return this.getMeta('level')
  }

  get break_level(): number {
    return this.getMeta('break_level')
  }

  /** sage stage; 0 before the first */
  get refining_level(): number {
    return this.getMeta('refining')
  }

  get god_level(): number {
    return this.getMeta('god_level')
  }

  // gear: the holder, or null if it is empty and the caller doesn't ask for empty ones

  /** Where the gear hangs; a partner that stands in for another has that one's. */
  getGear(): PartnerGear | null {
    const gear = this.makeGear()
    // another piece may hang in the same holder
    lookedInto(gear)
    return gear
  }

  /** Whether it wears no gear that could belong to another partner; answered without making the gear's objects. */
  get isBare(): boolean {
    const { artifact, relic, plaid, souls } = this.firstRecord ?? {}
    return this.firstRecord !== null && !artifact && !relic && !plaid?.length && !souls?.length
  }

  private makeGear(): PartnerGear {
    this.ownGear ??= new PartnerGear(this)
    if (this.firstRecord) {
      this.ownGear.update(this.firstRecord, false)
      this.firstRecord = null
    }
    return this.ownGear
  }

  getEquips(asMap?: false): EquipVO[]
  getEquips(asMap: true): ReadonlyMap<number, EquipVO>
  getEquips(asMap = false) {
    return piecesAs(asMap, this.getGear()?.equips)
  }

  getEquip(part: number): EquipVO | null {
    return this.getGear()?.equips.get(part) ?? null
  }

  /** @public */
  getEquipsByQuality(breakLevel: number): EquipVO[] {
    return this.getEquips().filter((piece) => piece.break_level === breakLevel)
  }

  getTreasured(withEmpty = false): TreasuredVO | null {
    return this.getGear()?.artifact.getValid(withEmpty) ?? null
  }

  getRelic(withEmpty = false): RelicVO | null {
    return this.getGear()?.relic.getValid(withEmpty) ?? null
  }

  getLifeCase(withEmpty = false): LifeCaseVO | null {
    return this.getGear()?.lifeCase.getValid(withEmpty) ?? null
  }

  getPlaids(asMap?: false): PlaidVO[]
  getPlaids(asMap: true): ReadonlyMap<number, PlaidVO>
  getPlaids(asMap = false) {
    return piecesAs(asMap, this.getGear()?.plaids)
  }

  getPlaid(slot: number, withEmpty = false): PlaidVO | null {
    return this.getGear()?.plaids.get(slot)?.getValid(withEmpty) ?? null
  }

  getSouls(asMap?: false): SoulVO[]
  getSouls(asMap: true): ReadonlyMap<number, SoulVO>
  getSouls(asMap = false) {
    return piecesAs(asMap, this.getGear()?.souls)
  }

  getSoul(index: number, withEmpty = false): SoulVO | null {
    return this.getGear()?.souls.get(index)?.getValid(withEmpty) ?? null
  }

  getBeastSouls(asMap?: false): BeastSoulVO[]
  getBeastSouls(asMap: true): ReadonlyMap<number, BeastSoulVO>
  getBeastSouls(asMap = false) {
    return piecesAs(asMap, this.getGear()?.beastSouls)
  }

  getBeastSoul(position: number, withEmpty = false): BeastSoulVO | null {
    return this.getGear()?.beastSouls.get(position)?.getValid(withEmpty) ?? null
  }

  // skins

  getWardrobe(): PartnerSkins | null {
    lookedInto(this.ownSkins)
    return this.ownSkins
  }

  /** The worn one first. */
  getSkins(asMap?: false): CardSkinVO[]
  getSkins(asMap: true): ReadonlyMap<number, CardSkinVO>
  getSkins(asMap = false): CardSkinVO[] | ReadonlyMap<number, CardSkinVO> {
    const skins = this.getWardrobe()?.all() ?? []
    return asMap ? new Map(skins.map((skin) => [skin.code, skin])) : skins
  }

  getSkin(code: number): CardSkinVO | null {
    return this.getWardrobe()?.get(code) ?? null
  }

  /** ids of the owned skins, the worn one first */
  get actSkins(): number[] {
    return this.getSkins().map(({ code }) => code)
  }

  // rows of the game tables, by offset in key order

  getStarCfg(offset = 0): PartnerStarRow | null {
    return tables().get('PartnerStar').get(this.star, offset)
  }

  getLevelCfg(offset = 0): PartnerLvRow | null {
    return tables().get('PartnerLv').get(this.level, offset)
  }

  getBreakLevelCfg(offset = 0): PartnerBreakRow | null {
    return tables().get('PartnerBreak').get(this.break_level, offset)
  }

  getRefiningCfg(offset = 0): PartnerSageRow | null {
    return tables().get('PartnerSage').get(this.refining_level, offset)
  }

  getGodCfg(offset = 0): PartnerGodRow | null {
    return tables().get('PartnerGod').get(this.god_level, offset)
  }

  /** The groups of partners with which it has a fetter. */
  getFetterCfgs(): CfgTable<PartnerRelationRow> | null {
    return tables().get('PartnerRelation').get(this.code)
  }

  getFetterCfg(group: number): PartnerRelationRow | null {
    return this.getFetterCfgs()?.get(group) ?? null
  }

  /** The level that a fetter has reached; null while it is not active. */
  getFetterLvCfg(group: number, offset = 0): PartnerRelationLvRow | null {
    const level = this.getMeta('fetter_cids').find(({ key }) => key === group)?.value ?? 0
    return level > 0 ? tables().get('PartnerRelationLv').get(level, offset) : null
  }

  // trials: the class's one object, overwritten by the next

  getTempByLevel(offset = 0): this {
    return this.getTemp().update({ level: this.getLevelCfg(offset)?.id ?? 0 }, true)
  }

  getTempByBreakLevel(offset = 0): this {
    return this.getTemp().update({ break_level: this.getBreakLevelCfg(offset)?.id ?? 0 }, true)
  }

  getTempByStar(offset = 0): this {
    return this.getTemp().update({ star: this.getStarCfg(offset)?.id ?? 0 }, true)
  }
}
