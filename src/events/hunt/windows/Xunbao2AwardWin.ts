import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { QualityType, SystemType } from '../../../app/items/GameEnum'
import { GameUtils } from '../../../app/items/GameUtils'
import { StringUtils } from '../../../app/utils/StringUtils'
import { zq } from '../../../app/zq'
import { Layout, register } from '../../../engine'
import { BaseItem, rich, XListItem } from '../../../ui'
import { huntConfig, poolOf, XunbaoType } from '../kinds'
import { PoolWin } from '../PoolWin'
import type { HuntPrize, QualityWords } from '../tables'

const HEAD = 'FEDD97'
const PLAIN = 'ffffff'
const LETTERS = 8
/** sizes of the layout */
const [COLUMNS, CHANCE, EDGE] = [4, 166, 12]

/** group of all items without a group of their own */
const OTHERS = 0

interface Chance {
  readonly code: number
  readonly quality: number
  readonly prize: HuntPrize
}
interface Section {
  readonly quality: number
  readonly dec: string
  readonly items: readonly Chance[]
  readonly isLast: boolean
}

/** Groups the items of a pool by quality, each with its chance. Only items of the type `kind` have groups. */
export function sectionsOf(pool: readonly HuntPrize[], kind: number, words: QualityWords): Section[] {
  const groups = new Map<number, Chance[]>()
  for (const prize of pool) {
    const row = CfgUtils.getCfgByCode(prize.drop)
    if (row) {
      const { quality = 0 } = row
      const group = CfgUtils.getCodeType(prize.drop, false) === kind ? quality : OTHERS
      groups.set(group, [...(groups.get(group) ?? []), { code: prize.drop, quality, prize }])
    }
  }
  groups.get(OTHERS)?.sort((one, other) => other.quality - one.quality)
  const shown = Object.entries(words)
    .map(([quality, dec]) => ({ quality: Number(quality), dec, items: groups.get(Number(quality)) ?? [] }))
    .filter(({ items }) => items.length > 0)
    .sort((one, other) => other.quality - one.quality)
  return shown.map((section, at) => ({ ...section, isLast: at === shown.length - 1 }))
}

/** Lists all possible prizes of a hunt. The one for artifacts has two pools. */
export class Xunbao2AwardWin extends PoolWin<{ readonly type: XunbaoType } | undefined> {
  protected readonly lists = ['listView1', 'listView2']

  override initView(): void {
    const isTwin = this._vdata?.type === XunbaoType.canbao || this._vdata?.type === XunbaoType.xunxian
    this.setShown('listTab', !isTwin)
    if (isTwin) {
      this.show(0)
    } else {
      this.showTabs([this.localized('hunt.normal'), this.localized('hunt.advanced')])
    }
  }

  protected fill(at: number): readonly Section[] {
    const type = this._vdata?.type
    const { dec, god_dec, peri_dec } = huntConfig()
    if (type === XunbaoType.canbao) {
      return sectionsOf(poolOf(type), SystemType.BeautyChip, god_dec)
    }
    if (type === XunbaoType.xunxian) {
      return sectionsOf(poolOf(type), SystemType.FairyChip, peri_dec)
    }
    const pool = zq.cfg.get('Treasure').get('treasure').values
    return sectionsOf(
      pool.filter((prize) => prize.type === at + 1),
      SystemType.Treasured,
      dec,
    )
  }
}

export class Xunbao2AwardItem extends XListItem<Section> {
  override dataChanged(): void {
    const { dec, items, isLast } = this.data
    this.updateRichText('labDec', [{ text: rich(dec), textColor: HEAD }])
    this.get('listAward', Layout, { height: CHANCE * Math.ceil(items.length / COLUMNS) + EDGE })
    this.updateXList('listAward', items)
    this.setShown('nodeLine', !isLast)
  }
}

/** Shows an item with its name and chance. */
export class XunBaoBaseItem extends XListItem<Chance> {
  override dataChanged(): void {
    const { code, quality, prize } = this.data
    const { number = 1, show_prob } = prize
    const vo = GameUtils.createOneProp([code, number])
    const colour = CfgUtils.getQualityColor(quality, QualityType.Drak) || PLAIN
    this.get('BaseItem', BaseItem, { data: vo })
    this.updateLabel('labelName', { text: StringUtils.sub(vo?.name ?? '', LETTERS, true), colour })
    this.updateLabel('labGv', { text: show_prob ? `${(100 * show_prob).toFixed(3)}%` : '', colour })
  }
}

register('Xunbao2AwardItem', Xunbao2AwardItem)
register('XunBaoBaseItem', XunBaoBaseItem)
