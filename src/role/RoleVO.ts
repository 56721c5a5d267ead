/*
 * Models a hero from his Role record and works out what he wears, which skills he has and what his
 * attributes sum to. update spreads the record over the base class's meta, a Wardrobe of looks and
 * an artifact object, and replaces the extra info in the same call. The row getters turn the
 * levels in meta into table rows, on which skills and attributes are built. getAttributes adds up
 * the partial sums, unless extra info brought final attributes. Looks are read through
 * getWardrobe, so a subclass can redirect them by overriding it.
 */
import type { Message } from '../../proto'
import { velmora } from '../../proto'
import { AttrEnum } from '../app/attributes/AttrEnum'
import { AttributesVO } from '../app/attributes/AttributesVO'
import { CfgUtils } from '../app/cfg/CfgUtils'
import { figureOfWings } from '../app/cfg/pictures'
import type { OccupationRow, SkillPair } from '../app/cfg/rows'
import { SystemType } from '../app/items/GameEnum'
import { itemKind } from '../app/items/itemKinds'
import type { LineUp } from '../app/items/teams/lineUp'
import { lookedInto } from '../app/reads'
import { models } from '../app/registry'
import { zq } from '../app/zq'
import { type ExtraInfo, extraAttributes, hpRate, noExtraInfo, takeExtraInfo } from '../items/extraInfo'
import { type PropMeta, type PropSource, PropVO } from '../items/PropVO'
import { traceStep } from '../items/trace'
import type { Wearer } from '../items/Wearer'
import type { TreasuredVO } from '../treasures/TreasuredVO'
import type { LookVO } from './LookVO'
import type {
  JobRow,
  PracticeBreakRow,
  PracticeRow,
  PrivilegeRow,
  RefiningBreakRow,
  RefiningRow,
  VipRow,
} from './tables'
import { Wardrobe } from './Wardrobe'
import type { WingVO } from './WingVO'

type RoleRecord = { [Field in keyof Message<'Role'>]-?: NonNullable<Message<'Role'>[Field]> }

export interface RoleTypes {
  meta: RoleRecord & PropMeta
  cfg: OccupationRow
  owner: LineUp
}

/** Every field with a value of its type: a field without one could never be set. */
const EMPTY: Partial<RoleRecord> = {
  role_id: 0,
  name: '',
  sex: 0,
  head: 0,
  head_frame: 0,
  title: 0,
  level: 0,
  break_level: 0,
  refining_level: 0,
  refining_break_level: 0,
  job: 0,
  click_hurt: '0',
  explore_bg: 0,
  farm_bg: 0,
  calling_card: 0,
  max_hp: '',
  remaining_hp: '',
  artifact: {} as RoleRecord['artifact'],
}

/** The hero: the player's own, or another player's. */
export class RoleVO extends PropVO<RoleTypes> {
  /**
   * `declare` leaves out the field initialisers: the inherited constructor has filled these
   * through init by the time this class's fields would be set, and plain fields could reset them
   * to undefined.
   */
  declare private wardrobe: Wardrobe
  declare protected extraInfo: ExtraInfo
  declare private artifact: TreasuredVO | null

  /** the window that explains his skills */
  get skillWindow(): string {
    return 'SkillInfoWin'
  }

  override init(data?: PropSource<RoleTypes> | null, owner?: LineUp | null): void {
    // The wardrobe has to exist before data arrives, because update writes to it. Another init
    // starts with no looks and no artifact.
    this.wardrobe = new Wardrobe(this)
    this.extraInfo = noExtraInfo()
    this.artifact = null
    super.init(data, owner)
  }

  getWardrobe(): Wardrobe {
    lookedInto(this)
    return this.wardrobe
  }

  /**
   * Later spreads win: EMPTY replaces what the message creates, and the base class's fields
   * replace both. The copy is shallow, so the `artifact` object in EMPTY is shared between
   * templates and must not be written to.
   */
  override getMetaTemplet(): RoleTypes['meta'] {
    return { ...velmora.create('Role'), ...EMPTY, ...super.getMetaTemplet() } as RoleTypes['meta']
  }

  /**
   * A full record replaces, a partial one adds: without `partial`, missing lists empty the
   * wardrobe. Extra info is replaced in both cases, so setExtraInfo has to follow update, not
   * precede it.
   */
  override update(data?: PropSource<RoleTypes> | null, partial = false): this {
    const record = (data instanceof RoleVO ? data.toJSON() : data) as Partial<RoleRecord> | null | undefined
    super.update(record as PropSource<RoleTypes>, partial)
    this.getWardrobe().update(record, partial)
    this.updateArtifact(record?.artifact, partial)
    // Another hero's extra info is taken from the object itself; a plain record clears what was
    // set before.
    this.setExtraInfo(data instanceof RoleVO ? data.extraInfo : {})
    return this
  }

  private updateArtifact(record: Partial<Message<'Artifact'>> | undefined, partial: boolean): void {
    if (record?.code) {
      // Made through itemKind from an entry with code 0, then cloned to give it this hero as its
      // wearer; without a registered kind the artifact stays null.
      const make = () => itemKind(SystemType.Treasured)?.make({ code: 0, count: 1 }) as TreasuredVO | undefined
      this.artifact ??= make()?.clone(this as unknown as Wearer) ?? null
    }
    // A partial record without an artifact leaves it alone; a full one without it writes an empty
    // record into the existing object, which is kept rather than set to null.
    if (record || !partial) {
      this.artifact?.update((record ?? {}) as Message<'Artifact'>)
    }
  }

  /** The artifact that he wears. */
  getTreasured(): TreasuredVO | null {
    lookedInto(this)
    return this.artifact?.getValid() ?? null
  }

  /** One field, or the whole record. */
  override getMeta(): RoleTypes['meta']
  override getMeta<Key extends keyof RoleTypes['meta']>(key: Key): RoleTypes['meta'][Key]
  /**
   * Without a key the caller gets the record itself, not a copy: writing to it would pass by the
   * wardrobe and the artifact.
   */
  override getMeta(key?: keyof RoleTypes['meta']): unknown {
    lookedInto(this)
    return key === undefined ? this.meta : super.getMeta(key)
  }

  /** Values that count in place of those that the hero would work out. */
  setExtraInfo(info?: object | null): this {
    // Starts from blank info each time, so nothing of an earlier call remains: `{}` brings back
    // the computed attributes.
    this.extraInfo = takeExtraInfo(noExtraInfo(), info, 'RoleVO')
    return this
  }

  override getOwner(): LineUp | null {
    return this.holder ?? models.FormModel.getMain()
  }

  override get tag(): number {
    return SystemType.Role
  }

  override get name(): string {
    return this.getMeta('name')
  }

  /** his head, since occupations have no pictures */
  override get icon(): string {
    const head = this.getMeta('head')
    return head ? CfgUtils.getIconByCode(head) : 'common1#player1'
  }

  get level(): number {
    return this.getMeta('level')
  }

  get break_level(): number {
    return this.getMeta('break_level')
  }

  get refining_level(): number {
    return this.getMeta('refining_level')
  }

  /** The stage to which his realm level belongs. */
  get refining_break_level(): number {
    // The row for the realm level decides; the record's own field counts just when that row is
    // missing or names no stage.
    return this.getRefiningCfg()?.breakthrough ?? this.getMeta('refining_break_level')
  }

  get click_hurt(): string {
    return this.getMeta('click_hurt')
  }

  /**
   * Calls getAttributes on each read, so keep the value when it is needed more than once.
   */
  get power(): string {
    return this.getAttributes().getPower(0)
  }

  /** The share of his HP that is left; 0 when he can't fight. */
  getHpRate(): number {
    return hpRate(this.extraInfo, this.getMeta('remaining_hp'))
  }

  // rows of the game tables, by offset in key order

  getLevelCfg(offset = 0): PracticeRow | null {
    return zq.cfg.get('Role').get('Practice').get(this.level, offset)
  }

  getBreakLevelCfg(offset = 0): PracticeBreakRow | null {
    return zq.cfg.get('Role').get('PracticeBreak').get(this.break_level, offset)
  }

  getRefiningCfg(offset = 0): RefiningRow | null {
    return zq.cfg.get('Role').get('Refining').get(this.refining_level, offset)
  }

  /**
   * The offset counts stages, not realm levels: if the row for the current level names stage 3,
   * offset 1 gives the row after 3.
   */
  getRefiningBreakCfg(offset = 0): RefiningBreakRow | null {
    return zq.cfg.get('Role').get('RefiningBreak').get(this.refining_break_level, offset)
  }

  getRefiningName(offset = 0): string {
    return this.getRefiningCfg(offset)?.name ?? ''
  }

  /** That of the stage, without its layer. */
  getRefiningNameNoLevel(offset = 0): string {
    const stage = this.getRefiningCfg(offset)?.breakthrough ?? 0
    return zq.cfg.get('Role').get('RefiningBreak').get(stage)?.name ?? ''
  }

  /** The aptitude that his realm gives him. */
  get qualification(): number {
    return this.getRefiningBreakCfg()?.aptitude ?? 0
  }

  getJobCfg(offset = 0): JobRow | null {
    return zq.cfg.get('Role').get('Job').get(this.getMeta('job'), offset)
  }

  /** Of the player: units of others come with final values. */
  getVipCfg(): VipRow | null {
    return zq.cfg.get('Vip')?.get('Vip')?.get(models.RoleModel.vip) ?? null
  }

  // trials: the class's one object, overwritten by the next

  getTempByBreakLevel(steps: number): this {
    // Steps count from this hero: at break level 3, one step tries 4. The partial update leaves
    // the other fields alone and clears extra info, so the trial's attributes come from the
    // tables.
    return this.getTemp().update({ break_level: this.break_level + steps }, true)
  }

  getTempByRefine(steps: number): this {
    // The stage needs no setting: refining_break_level follows the new level's row if that names
    // one.
    return this.getTemp().update({ refining_level: this.refining_level + steps }, true)
  }

  getTempByJob(steps: number): this {
    return this.getTemp().update({ job: this.getMeta('job') + steps }, true)
  }

  /** The value of a privilege of his office. */
  getPrivilege(id: number): number {
    return this.getJobCfg()?.privilege?.[id] ?? 0
  }

  getPrivileges(offset = 0): [privilege: PrivilegeRow, value: number][] {
    const rows = zq.cfg.get('Role').get('Privilege')
    return Object.entries(this.getJobCfg(offset)?.privilege ?? {}).flatMap(([id, value]) => {
      const privilege = rows.get(id)
      return privilege ? [[privilege, value]] : []
    })
  }

  // looks

  getSkin(code: number): LookVO | null {
    return this.getWardrobe().get(SystemType.Image, code)
  }

  getRider(code: number): LookVO | null {
    return this.getWardrobe().get(SystemType.Rider, code)
  }

  getWing(code: number): WingVO | null {
    // The cast holds because Wardrobe builds this kind with WingVO.
    return this.getWardrobe().get(SystemType.BackDecoration, code) as WingVO | null
  }

  /**
   * As a map, the wardrobe's own comes back and changes with later updates; the array is a new one
   * with the same look objects.
   */
  getSkins(): LookVO[]
  getSkins(asMap: true): ReadonlyMap<number, LookVO>
  getSkins(asMap = false): ReadonlyMap<number, LookVO> | LookVO[] {
    return looksAs(asMap, this.getWardrobe().all(SystemType.Image))
  }

  getRiders(): LookVO[]
  getRiders(asMap: true): ReadonlyMap<number, LookVO>
  getRiders(asMap = false): ReadonlyMap<number, LookVO> | LookVO[] {
    return looksAs(asMap, this.getWardrobe().all(SystemType.Rider))
  }

  getWings(): LookVO[]
  getWings(asMap: true): ReadonlyMap<number, LookVO>
  getWings(asMap = false): ReadonlyMap<number, LookVO> | LookVO[] {
    return looksAs(asMap, this.getWardrobe().all(SystemType.BackDecoration))
  }

  /**
   * The first code of the last full list, 0 for none. It may have no table row, and then getSkin
   * finds nothing for it.
   */
  get curDresses(): number {
    return this.getWardrobe().wornOf(SystemType.Image)
  }

  get curHorses(): number {
    return this.getWardrobe().wornOf(SystemType.Rider)
  }

  get curWings(): number {
    return this.getWardrobe().wornOf(SystemType.BackDecoration)
  }

  get riderId(): number {
    return this.curHorses
  }

  get curExploreBg(): number {
    return this.getMeta('explore_bg')
  }

  get curFarmBg(): number {
    return this.getMeta('farm_bg')
  }

  get curCallingCard(): number {
    return this.getMeta('calling_card')
  }

  get skeletonId(): number {
    return this.getSkinSpineId()
  }

  /** Each skin has a figure for each sex. */
  getSkinSpineId(skin = this.curDresses, sex = this.getMeta('sex')): number {
    // No skin falls back to the table's first, and sex 0 counts as 1: skin 60110010 gives 60110011
    // for sex 0 or 1 and 60110012 for 2.
    const code = skin || (zq.cfg.get('Image').get('RoleSkin').getFirst()?.id ?? 0)
    return code + (sex || 1)
  }

  /** Figures for windows ("ui") and portraits ("sp") have files of their own. */
  getSkinSuffix(variant = ''): string {
    return variant
  }

  getRiderSpineId(code = this.curHorses): number {
    return code
  }

  getWingSpineId(code = this.curWings): number {
    return figureOfWings(code)
  }

  /** The empty title draws nothing. */
  getTitleSpineId(code = this.getMeta('title')): number {
    return zq.cfg.get('Image').get('Title').get(code)?.is_kong ? 0 : code
  }

  // skills

  /** `all` tells the levels of skills that the hero's break hasn't reached yet, too. */
  getCommonSkills(occupation?: number, all = false): [skill: number, level: number, slot: number][] {
    const role = zq.cfg.get('Role')
    // Another occupation changes the skills alone; their levels and locks still come from this
    // hero.
    const skills = (occupation ? role.get('Occupation').get(occupation) : this.cfg)?.skill ?? []
    const breaks = role.get('Config').skill_unlock
    const levels = this.getRefiningBreakCfg()?.skill_level
    return skills.map((skill, slot) => {
      // A locked skill stays in the list at level 0, so that slots match positions. With
      // skill_unlock [0, 2] and levels [3, 4], break 0 gives 3 and 0, break 2 gives 3 and 4.
      const isOpen = all || this.break_level >= (breaks[slot] ?? 0)
      return [skill, isOpen ? (levels?.[slot] ?? 0) : 0, slot]
    })
  }

  /** The skills that may fill a slot of an occupation. */
  getSkillsByPlot(slot: number, occupation?: number): [skill: number, level: number, slot: number][] {
    return this.getCommonSkills(occupation).filter(([, , own]) => own === slot)
  }

  getSkills(asMap: true, kind?: boolean | number): Map<number, number>
  getSkills(asMap?: false, kind?: boolean | number): SkillPair[]
  getSkills(asMap = false, kind?: boolean | number): Map<number, number> | SkillPair[] {
    // Skills from extra info join the hero's own, unlike given attributes, which replace his.
    // Level 0 drops out here, so locked skills aren't passed on.
    const known: SkillPair[] = [...this.getCommonSkills(), ...this.extraInfo.skills].filter(([, level]) => level > 0)
    const skills = CfgUtils.filtSimilarSkills([[this.cfg?.normal_attack ?? 0, 1], ...known], kind)
    return asMap ? new Map(skills.map(([skill, level]) => [skill, level])) : skills
  }

  // attributes

  getAttributes(_options?: unknown, debug = false): AttributesVO {
    // Given attributes end the call: no row, look or artifact is added to them.
    const given = extraAttributes(this.extraInfo)
    if (given) {
      return given
    }
    const { cfg } = this
    const attributes = AttributesVO.create().openDebug(debug, 'Role')
    if (!cfg) {
      return attributes
    }
    // Built just for tracing, so a plain call doesn't ask for the owner.
    const who = debug ? `主角 ${cfg.name}#${cfg.id} => 归属队伍 ${this.getOwner()?.code ?? 0}` : ''
    traceStep(debug, `====== 开始属性计算 ${who}`)
    attributes.commit(this.getOwnAttributes(debug))
    traceStep(debug, '--- 主角仙职加成')
    attributes.commit(AttributesVO.create(this.getJobCfg()?.attribute).setTag(AttrEnum.Source.RoleJob))
    traceStep(debug, '##### 主角仙装加成')
    attributes.commit(this.getSkinsAttributes(debug))
    traceStep(debug, '##### 主角称号加成')
    attributes.commit(this.getTitlesAttributes(debug))
    traceStep(debug, '##### 主角坐骑加成')
    attributes.commit(this.getRidersAttributes(debug))
    traceStep(debug, '##### 主角背饰加成')
    attributes.commit(this.getWingsAttributes(debug))
    traceStep(debug, '##### 主角神器加成')
    attributes.commit(this.getArtifactAttributes(debug))
    traceStep(debug, `====== 完成属性计算 ${who}`)
    return attributes
  }

  /**
   * Adds the rows of level, break and realm stage. Realm levels within one stage give the same, as
   * the stage's row is read.
   */
  getOwnAttributes(debug = false): AttributesVO {
    const own = AttributesVO.create().openDebug(debug, 'Role.Own').setTag(AttrEnum.Source.RoleOwn)
    traceStep(debug, '--- 主角等级加成')
    own.commit(this.getLevelCfg()?.attribute)
    traceStep(debug, '--- 主角突破加成')
    own.commit(this.getBreakLevelCfg()?.upgrade_attribute)
    traceStep(debug, '--- 主角境界加成')
    return own.commit(this.getRefiningBreakCfg()?.basic_attribute)
  }

  /**
   * The attributes of his artifact. He doesn't fight, so of its skills only those count that raise attributes, unless they
   * work for one partner alone.
   */
  getArtifactAttributes(debug = false): AttributesVO {
    const artifact = this.getTreasured()
    // partner_id shuts out the skills alone; the artifact's attributes are merged either way.
    const skills = artifact && !artifact.cfg?.partner_id ? artifact.getSkills(false, true) : []
    const sum = AttributesVO.create().openDebug(debug, 'Role.Artifact').setTag(AttrEnum.Source.RoleTreasured)
    return sum.merge(artifact?.getAttributes(true, debug)).merge(CfgUtils.getPassiveSkillsAttributes(skills, debug))
  }

  /**
   * Sums all skins owned, worn or not.
   */
  getSkinsAttributes(debug = false): AttributesVO {
    return this.getWardrobe().getAttributes(SystemType.Image, AttrEnum.Source.RoleSkins, debug)
  }

  getRidersAttributes(debug = false): AttributesVO {
    return this.getWardrobe().getAttributes(SystemType.Rider, AttrEnum.Source.RoleRiders, debug)
  }

  getWingsAttributes(debug = false): AttributesVO {
    return this.getWardrobe().getAttributes(SystemType.BackDecoration, AttrEnum.Source.RoleWings, debug)
  }

  /** Only the player's own titles are known; others come with final values. */
  getTitlesAttributes(_debug = false): AttributesVO {
    const sum = AttributesVO.create().setTag(AttrEnum.Source.RoleTitles)
    const hero = models.RoleModel
    // Compared as strings, since an id may come as a number or a string: 5 and '5' have to match.
    if (String(this.getMeta('role_id')) === String(hero.role_id)) {
      for (const title of hero.getOwnedTitles()) {
        sum.merge(title.attribute)
      }
    }
    return sum
  }
}

const looksAs = (asMap: boolean, looks: ReadonlyMap<number, LookVO>) => (asMap ? looks : [...looks.values()])
