/*
 * Shows the handbook levels with their awards, and in a smaller window the awards handed to it.
 * The page works out the progress of all levels in one pass, and its rows only draw the result,
 * comparing their position with the present level to see whether they are reached.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { ProgressBar, register } from '../../engine'
import { CardModel } from '../../partners/CardModel'
import type { AtlasAwardRow } from '../../partners/tables'
import { BaseWinComp, XList, XListItem } from '../../ui'

interface LevelEntry {
  readonly cfg: AtlasAwardRow
  readonly showBar: boolean
  readonly showBarVal: boolean
  /** progress to this level; higher than 1 if the points exceed it */
  readonly bar: number
}

/** Shows the award of each handbook level, and the points that the next one needs. */
export class PartnerTJAwardPage extends BaseWinComp {
  override initView(): void {
    const total = CardModel.ins.getTJNowPoint()
    let reached = 0
    const levels = zq.cfg
      .get('Atlas')
      .get('AtlasAward')
      .values.map((cfg, at): LevelEntry => {
        // With thresholds 10 and 30 and 20 points, the second level gets (20 - 10) / (30 - 10) =
        // 0.5, and a third stays at 0 because 20 doesn't exceed 30. The threshold must be stored
        // after the division, which needs the previous one.
        const showBarVal = at > 0 && total > reached
        const bar = showBarVal ? (total - reached) / (cfg.dot - reached) : 0
        reached = cfg.dot
        return { cfg, showBar: at > 0, showBarVal, bar }
      })
    this.updateXList('listAward', levels)
    const list = this.get('listAward', XList)
    if (list) {
      list.selectedId = CardModel.ins.getAtlasLevel()
      // Positions count from 0, so level 1 selects the second row, the next to reach. At the last
      // level that lies past the end, hence the limit.
      list.scrollTo(Math.min(list.selectedId, levels.length - 1))
    }
  }
}

const DIMMED = 127.5

export class PartnerTJAwardItem extends XListItem<LevelEntry> {
  override dataChanged(): void {
    const { cfg, showBar, bar } = this.data
    // Level 1 has reached position 0 only.
    const isReached = CardModel.ins.getAtlasLevel() > (this.listId ?? 0)
    const things = GameUtils.createProps(cfg.award ?? [])
    this.updateXList(
      'listAward',
      things.map((thing) => (isReached ? thing.carry({ getImgVisible: true }) : thing)),
    )
    this.get('imgAwardBg', { opacity: isReached ? 255 : DIMMED })
    this.setShown('barBox', showBar)
    // Passed levels have values above 1, which the bar must not get.
    this.get('barBox', ProgressBar, { progress: Math.min(bar, 1) })
    this.updateLabel('lbBarCnt', cfg.dot)
    this.updateLabel('labLevel', this.localized('handbook.level', cfg.id))
  }
}

/** Shows the awards of one level. */
export class PartnerTjPreviewWin extends BaseWinComp<readonly ItemPair[]> {
  override initView(): void {
    this.updateXList('listAward', GameUtils.createProps(this._vdata))
  }
}

register('PartnerTJAwardItem', PartnerTJAwardItem)
