/*
 * Lists what the wishing tree can give and how likely each item is. `treePrizes` merges the
 * configured rows into one entry per item, using the server's open days, and the window hands the
 * result to its sections. The two list items then draw a section and a single prize.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { register } from '../../engine'
import { BaseItem, BaseWinComp, XListItem } from '../../ui'
import { chanceOf } from './rules'
import type { TreePrize } from './tables'

const LETTERS = 8
const NO_QUALITY = '#ffffff'

interface Prize {
  readonly code: number
  /** chance in hundredths of a percent */
  readonly chance: number
}
interface Section {
  readonly quality: number
  readonly text: string
  readonly prizes: readonly Prize[]
}

/** Lists the prizes of the wishing tree. The chances of the same item are added up. */
export function treePrizes(rows: readonly TreePrize[], openDays: number): Prize[] {
  const chances = new Map<number, number>()
  for (const prize of rows) {
    // Rows without a chance on this day are left out, so an item with no other row doesn't appear.
    // Two rows of one item with 150 and 50 add up to 200, shown as "2.00%".
    const chance = chanceOf(prize, openDays)
    if (chance) {
      chances.set(prize.award, (chances.get(prize.award) ?? 0) + chance)
    }
  }
  return [...chances].map(([code, chance]) => ({ code, chance })).sort((a, b) => a.code - b.code)
}

/** Shows the prizes of the wishing tree with their chances. */
export class ActLoopTreeAwardWin extends BaseWinComp<undefined> {
  override initView(): void {
    const cfg = models.ActLoopModel.getCfg()
    const prizes = treePrizes(cfg.get('Tree').values, models.ServerModel.open_days)
    // Object keys are strings, so the quality is made a number before the sections are sorted,
    // highest first.
    const sections = Object.entries(cfg.get('Config').dec)
      .map(([quality, text]): Section => ({ quality: Number(quality), text, prizes }))
      .sort((a, b) => b.quality - a.quality)
    this.updateXList('listView', sections)
  }
}

export class ActLoopTreeAwardItem extends XListItem<Section> {
  override dataChanged(): void {
    this.updateLabel('labText', this.data.text)
    this.updateXList('listPrize', this.data.prizes)
  }
}

export class ActLoopTreeBaseItem extends XListItem<Prize> {
  override dataChanged(): void {
    const { code, chance } = this.data
    // An item without config is still listed with its chance, but with an empty name and the
    // neutral colour.
    const { name = '', quality = 0 } = CfgUtils.getCfgByCode(code) ?? {}
    const colour = quality ? CfgUtils.getQualityColor(quality) : NO_QUALITY
    this.get('BaseItem', BaseItem, { data: GameUtils.createOneProp([code, 1]) })
    this.updateLabel('labName', { text: name.slice(0, LETTERS), colour })
    this.updateLabel('labChance', { text: `${(chance / 100).toFixed(2)}%`, colour })
  }
}

register('ActLoopTreeAwardItem', ActLoopTreeAwardItem)
register('ActLoopTreeBaseItem', ActLoopTreeBaseItem)
