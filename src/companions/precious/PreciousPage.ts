import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { ProgressBar } from '../../engine'
import { BaseWinComp } from '../../ui'
import { PreciousModel } from '../PreciousModel'
import { PreciousVO } from '../PreciousVO'
import { atlasProgress } from './atlas'
import type { PreciousRow } from './PrecioussItem'
import './PrecioussItem'

const QUALITIES = [7, 6, 5, 4, 3] as const
const ACROSS = 3

/** All precious treasures by quality, owned or not. */
export class PreciousPage extends BaseWinComp {
  private isFirst = true

  override initEvents(): void {
    this.addEvent('PreciousUnLock', (_, vo) => zq.module.open(UIID.PreciousUnLockSucWin, vo.clone()))
    this.setOnClickButton('btnAtlas', () => zq.module.open(UIID.PreciousTuJianWin))
  }

  override initView(): void {
    zq.guide.clearGuide()
    this.keepDrawn(this.drawTreasures)
    this.keepDrawn(this.drawAtlas)
  }

  private drawTreasures(): void {
    const model = PreciousModel.ins
    const rows = QUALITIES.flatMap((quality) => this.rowsOf(quality))
    this.updateLabel('labPower', this.localized('beauty.zhan', model.getAllPreciousPower()))
    const list = this.updateXList('listView', rows)
    const calling = rows.findIndex((row) => row.tag === 1 && row.vo.some(({ code }) => model.checkTagRed(code)))
    // the list doesn't scroll for a treasure in the first row, so that the header stays visible
    if (this.isFirst && calling > 1) {
      list.scrollTo(calling)
    }
    this.isFirst = false
  }

  private rowsOf(quality: number): PreciousRow[] {
    const model = PreciousModel.ins
    const known = zq.cfg
      .get('Precious')
      .get('Precious')
      .values.filter((row) => row.quality === quality && row.show !== 1)
      .map(({ id }) => model.getVoByCode(id) ?? new PreciousVO({ code: id, star: 0, level: 0 }))
    const sorted = model.sorted(known)
    const rows: PreciousRow[] = []
    for (let first = 0; first < sorted.length; first += ACROSS) {
      rows.push({ tag: 1, vo: sorted.slice(first, first + ACROSS) })
    }
    const header: PreciousRow = { tag: 0, quality, actCnt: model.getActCntByQua(quality), allCnt: known.length }
    return rows.length > 0 ? [header, ...rows] : []
  }

  private drawAtlas(): void {
    const { level, share, isTop } = atlasProgress()
    this.updateLabel('labAtlasLevel', this.localized('common.Lv', level))
    this.get('barAtlas', ProgressBar, { progress: share })
    this.updateLabel('labAtlas', isTop ? this.localized('hatch.full') : `${Math.floor(share * 100)}%`)
  }
}
