import type { Message } from '../../proto'
import { velmora } from '../../proto'
import { AttributesVO } from '../app/attributes/AttributesVO'
import { BaseVO } from '../app/BaseVO'
import type { CfgTable } from '../app/cfg/CfgTable'
import type { CodeRow } from '../app/cfg/rows'
import { log } from '../framework/log'
import { traceStep, traceThing } from '../items/trace'
import type { TreasureVO } from './TreasureVO'
import type { EssenceBreakRow, EssenceRow, EssenceUpRow } from './tables'

type EssenceMeta = Message<'Essence'>
type EssenceSource = { readonly [Key in keyof EssenceMeta]?: EssenceMeta[Key] | null } | EssenceVO

/** The tables of an essence, and its name in traces. */
export interface EssenceKind {
  kinds(): CfgTable<EssenceRow>
  levels(): CfgTable<EssenceUpRow>
  breaks(): CfgTable<EssenceBreakRow>
  tag: string
  word: string
}

/** The specialisation of an artifact or relic: a kind, with a level and skills of its own. */
export abstract class EssenceVO extends BaseVO {
  /** the window that explains its skills */
  readonly skillWindow = 'EquipArtifactEssenceSkill'
  protected abstract get kind(): EssenceKind
  private meta: EssenceMeta = velmora.create('Essence')
  private row: EssenceRow | null = null

  constructor(
    data?: EssenceSource | null,
    private holder: TreasureVO | null = null,
  ) {
    super()
    this.update(data)
  }

  getMetaTemplet(): EssenceMeta {
    return velmora.create('Essence')
  }

  /** Replaces all values by those of the record, or with `partial` only those that the record has. */
  update(data?: EssenceSource | null, partial = false): this {
    const source = data instanceof EssenceVO ? data.toJSON() : (data ?? {})
    const meta = (partial ? this.meta : this.getMetaTemplet()) as { [key: string]: unknown }
    this.meta = meta as EssenceMeta
    for (const [key, value] of Object.entries(source)) {
      if (key in meta) {
        meta[key] = value ?? meta[key]
      } else {
        log.model.warn(`${key} 不存在于 ${this.constructor.name} 元数据中`)
      }
    }
    return this
  }

  getMeta<Key extends keyof EssenceMeta>(key: Key): EssenceMeta[Key] {
    return this.meta[key]
  }

  getOwner(): TreasureVO | null {
    return this.holder
  }

  /** Itself once the treasure has an essence, or when forced. */
  getValid(force = false): this | null {
    return force || this.cfg ? this : null
  }

  toJSON(): EssenceMeta {
    return { ...this.meta }
  }

  getTemp(owner = this.holder): this {
    const temp = (this.constructor as unknown as { getTemp(): EssenceVO }).getTemp()
    temp.holder = owner
    return temp.update(this) as this
  }

  override clone(owner = this.holder): this {
    return new (this.constructor as new (data: EssenceSource, owner: TreasureVO | null) => this)(this, owner)
  }

  get code(): number {
    return this.meta.essence_id
  }

  get cfg(): EssenceRow | null {
    const { code } = this
    if (this.row?.id !== code) {
      this.row = code > 0 ? this.kind.kinds().get(code) : null
    }
    return this.row
  }

  /** The kinds that the player can choose. */
  get kinds(): readonly EssenceRow[] {
    return this.kind.kinds().values
  }

  get name(): string {
    return this.cfg?.name ?? ''
  }

  get owner(): TreasureVO | null {
    return this.holder
  }

  get level(): number {
    return this.meta.level
  }

  get break_level(): number {
    return this.meta.break_level
  }

  /** The next break is due before the next level. */
  get canBreak(): boolean {
    return this.getBreakLevelCfg(1)?.lv === this.level
  }

  /** It also ends before a break that asks for more stars than its treasure can have. */
  get isFull(): boolean {
    const next = this.getBreakLevelCfg(1)
    const isOutOfReach = this.canBreak && (next?.star_limit ?? 0) > (this.holder?.lastStar ?? Number.POSITIVE_INFINITY)
    return isOutOfReach || (!next && !this.getLevelCfg(1))
  }

  getLevelCfg(offset = 0): EssenceUpRow | null {
    return this.kind.levels().get(this.level, offset)
  }

  getTempByLevel(offset = 0): this {
    return this.getTemp().update({ level: this.getLevelCfg(offset)?.id ?? 0 }, true)
  }

  getBreakLevelCfg(offset = 0): EssenceBreakRow | null {
    return this.kind.breaks().get(this.break_level, offset)
  }

  getTempByBreakLevel(offset = 0): this {
    return this.getTemp().update({ break_level: this.getBreakLevelCfg(offset)?.id ?? 0 }, true)
  }

  /** The essence level at which a break raises the slot's skill that far. */
  levelFor(slot: number, skillLevel: number): number | undefined {
    return this.kind.breaks().values.find(({ skill_lv }) => (skill_lv?.[slot - 1] ?? 0) >= skillLevel)?.lv
  }

  /** The chosen skill of each slot; code 0 where none is chosen, level 0 while the slot is shut. */
  getSkills(): [skill: number, level: number, slot: number][] {
    const levels = this.getBreakLevelCfg()?.skill_lv
    return this.meta.skills.map(({ key: slot, value: place }) => [
      this.cfg?.[`skill_id_${slot}`]?.[place - 1] ?? 0,
      levels?.[slot - 1] ?? 0,
      slot,
    ])
  }

  getAttributes(debug = false): AttributesVO {
    const { cfg } = this
    const attributes = AttributesVO.create().openDebug(debug, this.kind.tag)
    traceThing(debug, this.kind.word, cfg as CodeRow | null, '暂无！')
    if (cfg) {
      traceStep(debug, '--- 等级属性')
      attributes.merge(this.getLevelCfg()?.attribute)
      traceStep(debug, '--- 突破等级属性')
      attributes.merge(this.getBreakLevelCfg()?.attribute)
    }
    return attributes.openDebug(false)
  }
}
