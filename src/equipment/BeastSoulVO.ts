import type { Message } from '../../proto'
import { velmora } from '../../proto'
import { AttributesVO } from '../app/attributes/AttributesVO'
import type { MonsterSoulExtraRow, MonsterSoulRow } from '../app/cfg/rows'
import { zq } from '../app/zq'
import type { MonsterSoulLvRow } from '../companions/tables'
import { type PropMeta, type PropSource, PropVO } from '../items/PropVO'
import { BASE_STEP, traceStep, traceThing } from '../items/trace'
import { positionOf, type Wearer } from '../items/Wearer'

interface BeastSoulTypes {
  meta: Message<'Monster_Soul'> & PropMeta
  cfg: MonsterSoulRow
  owner: Wearer
}

const souls = () => zq.cfg.get('MonsterSoul')
const isBaseValue = (id: number): boolean => Math.floor(id / 1000) === 1

/** A beast soul, or a partner's empty hole for one. */
export class BeastSoulVO extends PropVO<BeastSoulTypes> {
  /** text about random attributes that aren't rolled yet; set only on souls that are previews */
  declare randomAttrDec: string | undefined
  declare private lastScore: number | undefined

  override getMetaTemplet(): BeastSoulTypes['meta'] {
    return { ...velmora.create('Monster_Soul'), ...super.getMetaTemplet() }
  }

  /** Updates the data. The score is computed anew, since it depends on them. */
  override update(data?: PropSource<BeastSoulTypes> | null, keepOthers = false): this {
    this.lastScore = undefined
    return super.update(data, keepOthers)
  }

  get level(): number {
    return this.getMeta('level')
  }

  get exp(): number {
    return this.getMeta('exp')
  }

  override get quality(): number {
    return this.cfg?.quality ?? 0
  }

  /** suit */
  get belong(): number {
    return this.cfg?.belong ?? 0
  }

  get lock(): boolean {
    return this.getMeta('is_lock') === 1
  }

  get isReal(): boolean {
    return this.realId > 0
  }

  get realId(): number {
    return this.getMeta('uid')
  }

  /** Gives the hole that the soul fits. An empty hole gives its own number. */
  get beast(): number {
    return this.cfg?.hole ?? positionOf(this, this.owner && (this.owner.getBeastSouls?.() ?? []))
  }

  get extraCfg(): MonsterSoulExtraRow | null {
    return souls().get('Extra').get(this.quality)
  }

  getLevelCfg(offset = 0): MonsterSoulLvRow | null {
    return souls().get('MonsterSoulLv').get(this.level, offset)
  }

  getTempByLevel(offset = 0): this {
    return this.getTemp().update({ level: this.getLevelCfg(offset)?.id }, true)
  }

  // experience

  private get grownExp(): number {
    return (this.getLevelCfg()?.[`exp_all_${this.quality}`] || 0) + this.exp
  }

  /** @public */
  get selfExp(): number {
    return (this.extraCfg?.exp ?? 0) + this.grownExp
  }

  /** experience that another soul gains by eating this one */
  get damageExp(): number {
    return (this.extraCfg?.exp ?? 0) + this.grownExp * souls().get('Config').exp_change
  }

  // attributes

  getLevelAttributes(offset = 0): AttributesVO {
    return AttributesVO.create(this.cfg?.attribute_1, this.getLevelCfg(offset)?.main_up)
  }

  getSonAttributes(): AttributesVO {
    const sum = AttributesVO.create()
    for (const one of this.getMeta('attributes')) {
      sum.merge([one])
    }
    return sum
  }

  getAttributes(debug = false): AttributesVO {
    const { cfg } = this
    const sum = AttributesVO.create().openDebug(debug, 'BeastSoul')
    traceThing(debug, '兽魂', cfg)
    if (cfg) {
      traceStep(debug, BASE_STEP)
      sum.merge(this.getLevelAttributes())
      traceStep(debug, '--- 基础副属性与加成')
      sum.merge(this.getSonAttributes())
    }
    return sum
  }

  get power(): number {
    return Number(this.getAttributes().getPower(0))
  }

  get upRate(): number {
    return souls()
      .get('MonsterSoulLv')
      .values.reduce((sum, { extra_up = 0 }) => sum + extra_up, 1)
  }

  /** Gives the value of a random attribute in percent of the highest possible value at this quality. */
  getAttrRate({ key, value }: { readonly key: number; readonly value: number | string }): number {
    const row = souls().get('ExtraValue').get(key)
    const top = (row?.extra_attribute ?? 0) * ((row?.[`addition_${this.quality}`] ?? 0) + 1) * this.upRate
    return top > 0 ? Math.floor((Number(value) / top) * 100) : 0
  }

  /** Gives the score for sorting lists. */
  get score(): number {
    const [main] = this.getLevelAttributes().toDescriptions()
    const weights = souls().get('ExtraValue')
    const random = this.getMeta('attributes').map(({ key, value }) => {
      const worth = isBaseValue(key) ? Number(value) : Number(value) * 100
      return (weights.get(key)?.extra_point ?? 0) * worth
    })
    const points = random.reduce((sum, one) => sum + one, Number(main?.value ?? 0) * (this.cfg?.point ?? 0))
    this.lastScore = Math.floor(points)
    return this.lastScore
  }

  /** Gives the last computed score. */
  get recoreScore(): number {
    return this.lastScore ?? this.score
  }
}
