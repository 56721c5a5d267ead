/*
 * Makes things to look at without game tables. sampleItem derives code, count and quality from an
 * index, so the same index gives the same thing again, and ITEM_STATES combines such things with
 * the options and extra fields that change a cell's look. Extra fields replace derived ones, which
 * lets a single class stand for gear, partners and other kinds.
 */
import { BaseVO } from '../../app/BaseVO'
import { SystemType } from '../../app/items/GameEnum'
import type { ItemObject } from '../../app/items/itemKinds'
import type { ItemVo } from '../widgets/item/BaseItem'
import type { ItemOptions } from '../widgets/item/itemOptions'

const LOOKS = [
  ['聚气丹', 'pillRed'],
  ['玄铁', 'ironOre'],
  ['灵茶', 'gourd'],
  ['破障符', 'talisman'],
  ['星辰砂', 'starSand'],
  ['九转金丹', 'pillGold'],
  ['天机卷轴', 'scroll'],
] as const

/** A thing that no game table knows, for looking at cells. */
class SampleItem extends BaseVO {
  constructor(
    readonly code: number,
    readonly count: number,
    private readonly quality: number,
    private readonly more: object = {},
  ) {
    super()
    // The order decides who wins: code and tag are already set, so look can be read, and more
    // comes last. Thing 18 would have quality 1, but its extra quality of 4 replaces that, and cfg
    // reports 4 as well.
    Object.assign(this, { icon: `icon#${this.look[1]}`, ...more })
  }

  readonly tag: number = SystemType.Item

  get cfg() {
    return { id: this.code, name: this.name, quality: this.quality }
  }

  private get look(): (typeof LOOKS)[number] {
    // For sampleItem codes, seven neighbouring indexes show seven different looks: index 0 lands
    // on position 1, index 1 on 3, index 2 on 5.
    return LOOKS[this.code % LOOKS.length] ?? LOOKS[0]
  }

  get name(): string {
    return this.look[0]
  }

  getValid(): this {
    return this
  }

  override clone(): SampleItem {
    return new SampleItem(this.code, this.count, this.quality, this.more)
  }
}

export function sampleItem(i: number, options?: ItemOptions, more?: object): ItemVo {
  // Index 2 gives code 20110074, a count of 525 and quality 3. Qualities run from 1 to 6 and start
  // over; counts grow with the square, so short and long numbers both appear.
  const item = new SampleItem(20110000 + i * 37, i * i * 131 + 1, 1 + (i % 6), more)
  return item.carry(options) as unknown as ItemObject
}

/** one of each state of a cell */
export const ITEM_STATES: readonly ItemVo[] = [
  ...[0, 1, 2, 3, 4, 5].map((i) => sampleItem(i)),
  sampleItem(6, { isLock: true }),
  sampleItem(7, { getImgVisible: true }),
  sampleItem(8, { grayscale: true }),
  sampleItem(9, {}, { star: 3 }),
  sampleItem(10, {}, { star: 7 }),
  sampleItem(11, { countVisible: false }),
  sampleItem(12, { isShowSingleNum: true }),
  sampleItem(13, { effectId: 51020105 }),
  sampleItem(14, { canClick: false }),
  sampleItem(
    15,
    { lvVisible: true },
    { tag: SystemType.DevelopmentPartner, icon: 'picture@card/12000100', level: 88, star: 4, count: 0 },
  ),
  sampleItem(
    16,
    {},
    { tag: SystemType.Equipment, break_level: 2, level: 120, star: 3, attribute_list: [{ quality: 2 }] },
  ),
  sampleItem(17, {}, { tag: SystemType.Treasured, showLevel: 30, star: 5, spiritTotalLv: 12 }),
  sampleItem(18, {}, { tag: SystemType.Plaid, level: 6, quality: 4 }),
]
