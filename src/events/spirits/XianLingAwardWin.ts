/*
 * Shows which chips the draws can give, sorted into groups by quality. `poolGroups` builds the
 * groups from the pool table, the outer list gives each group to a `XianLingAwardItem`, and that
 * fills its inner list with `XianLingBaseItem` cells. The window itself adds the explanation below
 * the list.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType, SystemType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseItem, BaseWinComp, rich, XListItem } from '../../ui'
import type { HuntPrize } from '../hunt/tables'

const WORDS = 'FEDD97'
const RULES = 'ffffff'
/**
 * Longest name shown under a chip. The rest is cut off without an ellipsis, so of a name with 12
 * letters the first 8 remain.
 */
const LETTERS = 8

/** Chips of one quality. */
interface Group {
  readonly quality: number
  readonly dec: string
  readonly items: readonly HuntPrize[]
  /** number of the last group, which has no line below it */
  readonly endIndex: number
}

/**
 * Also asks for an entry in the tables, since the quality for grouping and the name in the cell
 * are read from it.
 */
const isPartnerChip = ({ drop }: HuntPrize): boolean =>
  CfgUtils.getCodeType(drop, false) === SystemType.PartnerChip && CfgUtils.getCfgByCode(drop) !== null

/** Groups the possible chips by quality, the best first. Qualities without a text are left out. */
export function poolGroups(): Group[] {
  const cfg = zq.cfg.get('HatchXian')
  const groups = new Map<number, HuntPrize[]>()
  for (const row of cfg.get('Pool').values.filter(isPartnerChip)) {
    const quality = CfgUtils.getCfgByCode(row.drop)?.quality ?? 0
    groups.set(quality, [...(groups.get(quality) ?? []), row])
  }
  // The keys of `dec` are qualities as text, so they become numbers before the lookup. A quality
  // that has a text but no chips yields an empty array, which `flatMap` removes.
  return Object.entries(cfg.get('Config').dec)
    .flatMap(([key, dec]): Group | [] => {
      const quality = Number(key)
      const items = groups.get(quality)
      return items ? { quality, dec, items, endIndex: groups.size - 1 } : []
    })
    .sort((a, b) => b.quality - a.quality)
}

/** Lists the possible prizes of lots and spirits with their chances. */
export class XianLingAwardWin extends BaseWinComp<undefined> {
  override initView(): void {
    this.updateXList('listView', poolGroups())
    const text = zq.cfg.get('HatchXian').get('Config').explain
    this.updateRichText('labDec', [{ text, textColor: RULES }])
  }
}

export class XianLingAwardItem extends XListItem<Group> {
  override dataChanged(): void {
    const { dec, items, endIndex } = this.data
    this.updateRichText('labDec', [{ text: rich(dec), textColor: WORDS }])
    this.setShown('listAward', items.length > 0)
    this.updateXList('listAward', items)
    this.setShown('nodeLine', this.listId !== endIndex)
  }
}

export class XianLingBaseItem extends XListItem<HuntPrize> {
  override dataChanged(): void {
    // A row without a number counts as one piece, and the number is displayed only from 2 upwards.
    const { drop, number = 1 } = this.data
    const { name = '', quality = 0 } = CfgUtils.getCfgByCode(drop) ?? {}
    this.get('BaseItem', BaseItem, { data: GameUtils.createOneProp([drop, number], 0, { isShowNum: number > 1 }) })
    this.updateLabel('labelName', {
      text: name.slice(0, LETTERS),
      colour: CfgUtils.getQualityColor(quality, QualityType.Drak),
    })
  }
}

register('XianLingAwardWin', XianLingAwardWin)
register('XianLingAwardItem', XianLingAwardItem)
register('XianLingBaseItem', XianLingBaseItem)
