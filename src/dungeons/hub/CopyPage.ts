import { FormConst } from '../../app/items/teams/FormConst'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { BaseWinComp } from '../../ui'
import { CopyPageItem } from './CopyPageItem'

/** Lists all kinds of fights besides the idle battle. */
export class CopyPage extends BaseWinComp {
  /** row -> its cell */
  private readonly targets = new Map<number, CopyPageItem>()
  /** the cells in the order of the layout */
  private cells: readonly CopyPageItem[] | null = null

  override initEvents(): void {
    this.addEvent('GlobalPerSecond', () => this.updateTime())
  }

  override initView(): void {
    this.updateView()
    if (models.FormModel.getOneCopy(FormConst.Ruins)) {
      zq.proxy.ruins.onReqData()
    }
  }

  override onResume(data?: unknown): void {
    super.onResume(data)
    this.dispatchEvent('UpdateMainTabSelection', this._uiid)
    this.sortCards()
    this.updateTime('', false)
  }

  updateView(): void {
    for (const row of zq.cfg.get('FunctionCopy').get('Copysummary').values) {
      const node = this.get(`N${row.id}`)
      const cell = node && (node.getComponent(CopyPageItem) ?? node.addComponent(CopyPageItem))
      if (cell) {
        this.targets.set(row.id, cell)
        cell.setConfig(row)
      }
    }
    this.sortCards()
  }

  /** Dungeons with something to do today come first. The order stays while the page is open. */
  private sortCards(): void {
    this.cells ??= [...(this.get('restBox')?.children ?? [])].flatMap((node) => node.getComponent(CopyPageItem) ?? [])
    for (const cell of [...this.cells].sort((a, b) => a.place - b.place || 0)) {
      const isDue = cell.isDueToday
      cell.setWide(isDue)
      cell.node.removeFromParent()
      this.get(isDue ? 'todayBox' : 'restBox')?.addChild(cell.node)
    }
  }

  updateTime(_event = '', isTick = true): void {
    for (const cell of this.targets.values()) {
      cell.updateView(isTick)
    }
  }
}
