import type { NextFight } from '../../app/fightModes'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { FightDataVO } from '../../battle/FightDataVO'
import { Layout, type Node, ScrollView } from '../../engine'
import { BaseItem } from '../../ui/widgets/BaseItem'
import { FightSence } from '../scene/FightSence'
import { type Award, itemOf } from './awards'
import { headlineOf } from './headlines'
import { ResultWin } from './ResultWin'
import { titleOf } from './titles'

export { BattleTongJiType } from './StatisticsPanel'

/** so many awards lie beside each other in full size; more are smaller */
const FEW = 6
/** columns, size step and height of two rows, which end above the buttons */
const MANY = { columns: 8, step: 6, height: 168 } as const

/** The window after a won fight: awards, statistics, and the next fight. */
export class ComSucWin extends ResultWin {
  protected readonly palette = { selected: '#53390a', other: '#fdf7ba', isWon: true, rows: 'uBox' }

  override initView(): void {
    super.initView()
    FightSence.noOutSence = null
    this.showButtons()
    this.playHeadline(headlineOf('won'))
    this.updateLabel('labNull', this.localized(this.mode.noAwards ?? 'common.noaward'))
    this.updateLabel('awardName', this.localized('common.getawardtxt'))
    this.updateView()
    this.keepDrawn(this.drawAwards)
  }

  // ---------------------------------------------------------------- drawing

  updateView(): void {
    const fight = this.getFightCache(this.fightType, this.batch)
    if (!fight) {
      return
    }
    this.drawBatch(fight)
    this.upBtnLayerView()
  }

  private drawBatch(fight: FightDataVO): void {
    this.updateLabel('aName', titleOf(fight, this._vdata, 'common.testbattle'))
    this.updateLabView()
    this.statistics.createTypeList()
  }

  override updateLabView(): void {
    this.showBatchLabel()
    this.setShown('TipLabel', false)
    this.updateLabel('againBtn.xtxt1', this.localized('common.jixutiaozhan'))
    this.updateLabel('backBtn.xtxt0', this.localized('common.back'))
  }

  upBtnLayerView(): void {
    if (this.canGoOn) {
      this.setShown('againBtn', this.hasNext())
      this.setShown('backBtn', true)
    }
  }

  protected get canGoOn(): boolean {
    return this.mode.onward !== undefined
  }

  protected hasNext(): boolean {
    return this.mode.onward?.isThere() ?? false
  }

  /** The server may tell of them while the window is open. */
  private drawAwards(): void {
    this.showAward((this._vdata.awards ?? []) as readonly Award[])
  }

  showAward(given: readonly Award[]): void {
    const pushed = models.CommonModel.transferGainList(models.CommonModel.getFightAward(this.fightType), true)
    const items = (pushed.length > 0 ? pushed : given).map(itemOf)
    // after a replay, or when those of another fight come, the window tells of them again
    this._vdata.awards = items
    const box = this.get('aBox')
    const template = this.get('refNode')
    if (box && template) {
      template.removeFromParent()
      this.awardCell ??= template
      box.destroyAllChildren()
    }
    const isSmall = items.length > FEW
    for (const item of items) {
      const cell = box && this.awardCell && box.addChild(this.awardCell.clone())
      if (cell) {
        cell.active = true
        const part = cell.getComponent(BaseItem) ?? cell.getComponentInChildren(BaseItem)
        part?.setClick(() => zq.display.openTips(item), this)
        Object.assign(part ?? {}, { data: item, ...(isSmall && { itemScale: MANY.step }) })
      }
    }
    const hasRows = items.length > MANY.columns
    this.get('aList', ScrollView, { vertical: hasRows })
    if (hasRows) {
      this.get('aList', Layout, { height: MANY.height })
    }
    // a single row stands in the middle
    this.get('aBox', Layout, hasRows ? { flow: 'grid', columns: MANY.columns } : { flow: 'row' })
    this.setShown('labNull', items.length === 0)
  }

  private awardCell: Node | null = null

  protected override onBatchChanged(): void {
    const fight = this.getFightCache(this.fightType, this.batch)
    if (fight) {
      this.drawBatch(fight)
    }
  }

  protected override followOn(): NextFight {
    return this.mode.onward?.start() ?? null
  }

  override onDispose(): void {
    models.CommonModel.setFightAward(this.fightType, { data: [] })
    this.awardCell?.destroy()
    super.onDispose()
  }
}

/** The same for a chapter of the idle battle. */
export class ChapterFightSucWin extends ComSucWin {}
