/*
 * Keeps a treasure's record together with live objects for its spirits, one for each hole, and for
 * its essence. A full record enters through update, which passes the nested parts on to those
 * objects, and toJSON gathers them again. Stars drive the rest: the star row gives skill levels
 * and growth, and the two awakening stars decide when the form, and with it the code, changes. A
 * subclass supplies only the kind, with its tables, id field and essence.
 */
import type { Message } from '../../proto'
import { AttributesVO } from '../app/attributes/AttributesVO'
import type { CfgTable } from '../app/cfg/CfgTable'
import type { EquipTreasureRow } from '../app/cfg/rows'
import { Quality } from '../app/items/GameEnum'
import { lookedInto } from '../app/reads'
import { zq } from '../app/zq'
import { EquipEnum } from '../equipment/EquipEnum'
import type { EquipConfig } from '../equipment/tables'
import { log } from '../framework/log'
import { COPY_STAR, copiesColumn } from '../items/gear/copies'
import { type PropMeta, type PropSource, PropVO } from '../items/PropVO'
import { BASE_STEP, green, traceStep } from '../items/trace'
import type { Wearer } from '../items/Wearer'
import type { EssenceVO } from './EssenceVO'
import { formAt } from './forms'
import { lastStarOf } from './rules'
import { SpiritVO } from './SpiritVO'
import type { TreasureStarRow } from './tables'

export interface TreasureMeta extends PropMeta {
  star: number
  spirits: Message<'Spirit_Hole'>[]
  essence: Message<'Essence'>
}
export interface TreasureTypes {
  meta: TreasureMeta
  cfg: EquipTreasureRow
  owner: Wearer
}

/** The differences between artifacts and relics. */
export interface TreasureKind {
  /** field of the record that holds the piece's own id */
  uidField: string
  rows(): CfgTable<EquipTreasureRow>
  stars(): CfgTable<TreasureStarRow>
  /**
   * The two stars at which an awakening takes place, in rising order.
   */
  awakeAt(config: EquipConfig): readonly [first: number, second: number]
  makeEssence(owner: TreasureVO): EssenceVO
  word: string
}

/** An artifact or relic with its spirits and its essence. */
export abstract class TreasureVO<T extends TreasureTypes = TreasureTypes> extends PropVO<T> {
  /** the star of the copies that a star-up takes */
  static readonly costStar = COPY_STAR
  /** the number of the star row's cost column */
  static readonly getCostByQuality = copiesColumn

  abstract get kind(): TreasureKind
  /**
   * Both are filled in init. A real field here would be set to undefined after the base
   * constructor, losing whatever that had already filled.
   */
  declare private spirits: ReadonlyMap<number, SpiritVO>
  declare private essence: EssenceVO

  /** the window that explains its skills */
  get skillWindow(): string {
    return 'EquipArtifactSkill'
  }

  override init(data?: PropSource<T> | null, owner?: T['owner'] | null): void {
    // Holes and essence must exist before the base class gets the data, because update writes into
    // both. The map keeps the order of getAllHoles, and getSpirits returns them in that order.
    this.spirits = new Map(
      EquipEnum.getAllHoles().map((hole) => [hole, new SpiritVO({}, this as unknown as TreasureVO)]),
    )
    this.essence = this.kind.makeEssence(this as unknown as TreasureVO)
    super.init(data, owner)
  }

  override update(data?: PropSource<T> | null, keepOthers = false): this {
    // Another treasure is first turned into its plain record, so its spirits and essence are
    // copied as values and the two don't share objects.
    const record = (data instanceof PropVO ? data.toJSON() : data) as Partial<TreasureMeta> | null | undefined
    super.update(record as PropSource<T>, keepOthers)
    this.updateSpirits(record?.spirits ?? [], keepOthers)
    this.essence.update(record?.essence, keepOthers)
    return this
  }

  private updateSpirits(entries: readonly Message<'Spirit_Hole'>[], keepOthers: boolean): void {
    const set = new Set<number>()
    for (const { pos, spirit } of entries) {
      const hole = this.holeFor(spirit, pos)
      if (hole) {
        // The spirit object stays and only its values change, so a reference to a hole remains
        // good after an update. If two entries name the same hole, the later one wins.
        this.spirits.get(hole)?.update(spirit, keepOthers)
        set.add(hole)
      }
    }
    for (const [hole, spirit] of this.spirits) {
      // Holes without an accepted entry get an empty record, so a spirit that was taken out
      // doesn't linger after a full update. A rejected entry counts as missing too.
      if (!set.has(hole)) {
        spirit.update({}, keepOthers)
      }
    }
  }

  private holeFor({ code, level }: Message<'Spirit'>, pos: number): number {
    // The spirit's own row decides where it belongs, and pos has to agree. A spirit of hole type 3
    // that is sent for position 2 is logged and gives 0, which the caller skips. An unknown code
    // or level ends the same way.
    const hole = zq.cfg.get('Equip').get('EquipSpirit').get(code)?.get(level)?.hole_type ?? 0
    const who = `${this.constructor.name}-Error => spirit ${green(`${code}#${level}`)}`
    if (!this.spirits.has(hole)) {
      log.model.error(`${who} is not exist`)
      return 0
    }
    if (hole !== pos) {
      log.model.error(`${who} set into wrong hole ${pos}`)
      return 0
    }
    return hole
  }

  /** As a partner's record carries it. */
  override toJSON(): T['meta'] {
    // Empty holes are left out, since holeFor would report them as errors when the record is read
    // back. The hole of a filled one comes from its row, so it passes the check of pos.
    const spirits = this.getSpirits(false, false).map((spirit) => ({ pos: spirit.hole, spirit: spirit.toJSON() }))
    return { ...super.toJSON(), spirits, essence: (this.getEssence(true) as EssenceVO).toJSON() }
  }

  /** the id that tells this copy from all others; 0 for none */
  get uid(): number {
    return (this.getMeta(this.kind.uidField as keyof T['meta']) as unknown as number) ?? 0
  }

  get star(): number {
    // Without a star in the record, the last two digits of the code count: 120305 gives 5.
    // getStarCfg doesn't use this fallback and looks up the record's own value.
    return this.getMeta('star') || this.code % 100
  }

  override get quality(): number {
    return this.cfg?.quality ?? 0
  }

  get maxStar(): number {
    return this.quality < Quality.Red ? this.awakeLimit[1] - 1 : (this.kind.stars().getLast()?.id ?? 0)
  }

  /** The highest star that it can ever have, in any form. */
  get lastStar(): number {
    return this.quality < Quality.Red ? this.awakeLimit[0] - 1 : (this.kind.stars().getLast()?.id ?? 0)
  }

  /** It ends one star before an awakening that its quality doesn't reach. */
  get isFullStar(): boolean {
    // Without a row for its code only the second test counts, which asks whether the star table
    // goes on.
    const isLast = !!this.cfg && this.star >= lastStarOf(this.quality, this.awakeLimit)
    return isLast || !this.getStarCfg(1)
  }

  get canUpStar(): boolean {
    return this.getStarCfg() !== null
  }

  /** Its stars can be taken back. */
  get canCast(): boolean {
    return this.canUpStar && this.star > 0
  }

  /** The next star gives it another form, unless its family is known to have none. */
  get awake(): boolean {
    const next = this.getStarCfg(1)?.id ?? 0
    // With awakenings at 5 and 10, star 4 qualifies because the next is 5. A public treasure must
    // also get a different code there. After the last star next is 0.
    return this.awakeLimit.includes(next) && (!this.cfg?.public || this.formAt(next) !== this.code)
  }

  private formAt(star: number): number {
    return formAt(this.kind.rows(), this.awakeLimit, this, star)
  }

  get spiritTotalLv(): number {
    return this.getSpirits().reduce((sum, { level }) => sum + level, 0)
  }

  /** It is the plain material of its quality. */
  get isCost(): boolean {
    return zq.cfg.get('Equip').get('Config').dog_food[this.quality] === this.code
  }

  private get awakeLimit(): readonly [first: number, second: number] {
    return this.kind.awakeAt(zq.cfg.get('Equip').get('Config'))
  }

  getStarCfg(offset = 0): TreasureStarRow | null {
    return this.kind.stars().get(this.getMeta('star'), offset)
  }

  getTempByStar(offset = 0): this {
    const star = this.getStarCfg(offset)?.id ?? 0
    // Star and code change together, because the new star may belong to another form; the other
    // values stay. Beyond the last row the star becomes 0.
    return this.getTemp().update({ code: this.formAt(star), star } as unknown as PropSource<T>, true)
  }

  getSpirit(hole: number, withEmpty = false): SpiritVO | null {
    // another one may lie in the same hole
    lookedInto(this)
    return this.spirits.get(hole)?.getValid(withEmpty) ?? null
  }

  /**
   * Empty holes are included unless withEmpty is false, while getSpirit and getEssence leave them
   * out by default.
   */
  getSpirits(asMap: true, withEmpty?: boolean): Map<number, SpiritVO>
  getSpirits(asMap?: false, withEmpty?: boolean): SpiritVO[]
  getSpirits(asMap = false, withEmpty = true): Map<number, SpiritVO> | SpiritVO[] {
    lookedInto(this)
    const entries = [...this.spirits].filter(([, spirit]) => spirit.getValid(withEmpty))
    return asMap ? new Map(entries) : entries.map(([, spirit]) => spirit)
  }

  getEssence(withEmpty = false): EssenceVO | null {
    lookedInto(this)
    return this.essence.getValid(withEmpty)
  }

  /** The skills that its star has reached; `all` adds those to come, with level 0. */
  getSkills(all = false, withEssence = false): [skill: number, level: number, slot?: number][] {
    const levels = this.getStarCfg()?.skill_level ?? []
    // Skills and levels are matched by position. Skills 11, 12 and 0 with levels 2 and 0 give only
    // 11 at level 2; with all, 12 is added at level 0, and the unused third place is dropped.
    const own = (this.cfg?.skill_id ?? []).map((skill, at): [number, number] => [skill, levels[at] ?? 0])
    return [
      ...own.filter(([skill, level]) => (all ? skill !== 0 : level > 0)),
      ...(withEssence ? this.essence.getSkills() : []),
    ]
  }

  /** Its attributes; with `extras` also those of spirits and essence, as for the wearer. */
  getAttributes(extras = false, debug = false): AttributesVO {
    const { cfg, kind } = this
    const attributes = AttributesVO.create().openDebug(debug, this.constructor.name)
    traceStep(debug, cfg ? `**** ${kind.word} ${cfg.name}#${cfg.id}#${this.uid}` : `**** ${kind.word} 未穿戴！`)
    if (!cfg) {
      return attributes
    }
    const growth = this.getStarCfg()
    traceStep(debug, BASE_STEP)
    // The form's own values and the growth of its star are added up; without a star row only the
    // former count.
    attributes.merge(cfg.attribute_1, growth?.attribute_1)
    traceStep(debug, `--- ${kind.word}特殊属性`)
    attributes.merge(cfg.attribute_2, growth?.attribute_2)
    if (extras) {
      traceStep(debug, '##### 器灵')
      attributes.merge(this.getSpiritsAttributes(debug))
      traceStep(debug, `##### ${kind.word}专精`)
      // While no essence is chosen getEssence gives null, and nothing is added.
      attributes.merge(this.getEssence()?.getAttributes(debug))
    }
    return attributes
  }

  getSpiritsAttributes(debug = false): AttributesVO {
    const sum = AttributesVO.create()
    // Only filled holes are asked, so the trace isn't cluttered by empty ones.
    for (const spirit of this.getSpirits(false, false)) {
      sum.merge(spirit.getAttributes(debug))
    }
    return sum
  }
}
