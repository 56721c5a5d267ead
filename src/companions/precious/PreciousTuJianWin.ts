/*
 * Fills the atlas window from the atlas level and the table of attributes for each level.
 * `initView` takes level and share from `atlasProgress`, chooses between the empty and the filled
 * look, and gives the result of `rows` to the list. The rows hold finished text, so
 * `PreciousTuJianItem` only places it and calculates nothing.
 */
import { AttributesVO } from '../../app/attributes/AttributesVO'
import { getAttr } from '../../app/attributes/attrLine'
import { big } from '../../app/utils/big'
import { zq } from '../../app/zq'
import { ProgressBar, register } from '../../engine'
import { BaseWinComp, XListItem } from '../../ui'
import { PreciousModel } from '../PreciousModel'
import { atlasProgress } from './atlas'

interface AtlasRow {
  readonly name: string
  readonly curr: string
  /** at the next level; empty at the top */
  readonly next: string
  /**
   * difference to the next level as bracketed text; empty when nothing is added
   */
  readonly addAtt: string
  readonly isStriped: boolean
}

/** Shows the level of the atlas of treasures, with its attributes now and at the next level. */
export class PreciousTuJianWin extends BaseWinComp {
  override initView(): void {
    const { level, share, isTop } = atlasProgress()
    const isEmpty = PreciousModel.ins.getActPreciousNum() === 0
    const levelWords = (value: number) => this.localized('common.Lv', value)
    this.updateLabel('labLevel', levelWords(level))
    this.updateLabel('labNow', levelWords(isEmpty ? 0 : level))
    // The next level is named only when there is one and the player has an active treasure.
    this.setShown('nextNode', !isTop && !isEmpty)
    this.updateLabel('labNext', levelWords(level + 1))
    this.get('barAtlas', ProgressBar, { progress: share })
    // Rounded down, so a share of 0.996 reads 99% and not 100%.
    this.updateLabel('labAtlas', `${Math.floor(share * 100)}%`)
    this.setShown('emptyNode', isEmpty)
    this.setShown('listAttr', !isEmpty)
    this.updateXList('listAttr', isEmpty ? [] : this.rows(level))
  }

  private rows(level: number): AtlasRow[] {
    const atlas = zq.cfg.get('Precious').get('PreciousAtlas')
    const linesOf = (at: number) => AttributesVO.create(atlas.get(at)?.attribute).toDescriptions()
    // Keyed by attribute, so that the two levels are matched by key and not by position. The rows
    // follow the current level: an attribute that first appears at the next level gets no row.
    const after = new Map(linesOf(level + 1).map((line) => [line.key, line]))
    return linesOf(level).map(({ key, name, value, showValue }, at) => {
      const next = after.get(key)
      // Without a line at the next level the value is compared with itself, which gives 0 and no
      // bracket. From 100 to 130 the difference is 30.
      const more = big(next?.value ?? value).minus(value)
      return {
        name,
        curr: showValue,
        next: next?.showValue ?? '',
        addAtt: more.gt(0) ? `(+${getAttr(key, String(more)).showValue})` : '',
        isStriped: at % 2 === 0,
      }
    })
  }
}

export class PreciousTuJianItem extends XListItem<AtlasRow> {
  override dataChanged(): void {
    const { name, curr, next, addAtt, isStriped } = this.data
    this.setShown('imgStrip', isStriped)
    this.updateLabel('labNow', `${name}：${curr}`)
    // The arrow and the label for the difference are inside `nextNode`, too, so all of them hide
    // together.
    this.setShown('nextNode', next !== '')
    this.updateLabel('labNext', next)
    this.updateLabel('labMore', addAtt)
  }
}

register('PreciousTuJianItem', PreciousTuJianItem)
