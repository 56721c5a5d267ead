/*
 * Runs three list cells of the tempering windows and registers them under the names that the
 * prefabs give in `is`. One is the tab of a piece, one a line with its button for opening it, one
 * a short line of text. The cells read the shared config and models but send no request
 * themselves: EquipClAttrItem announces finished effects and agreed openings as global events.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseItem, coloured, rich, TabBarItem, XListItem } from '../../ui'
import type { EquipVO } from '../EquipVO'
import { isAwake, lineWords, type TemperLine } from '../gear/lines'
import { TemperSlot } from './TemperSlot'
import { ask, temperConfig, temperCost } from './tempering'

/** place of the badge beside the icon of the piece */
const BADGE = [0, -6] as const
const Words = { plain: '4B3734', warning: 'cc332f', size: 26 } as const

/** Shows one of a partner's four pieces, which can be selected. */
export class EquipClItem extends TabBarItem<{ readonly vo: EquipVO; readonly openId: number }> {
  override initEvents(): void {
    this.setOnClickButton('btnLock', () =>
      zq.module.toast(this.localized('equip.lockCl', temperConfig().quench_unlock)),
    )
  }

  /**
   * The flag is carried on a clone, so the piece itself keeps its own state. The call of
   * selectChange at the end makes new data show the right selection as well.
   */
  override dataChanged(): void {
    const { vo } = this.data
    const isShut = !isAwake(vo)
    this.get('BaseItem', BaseItem, { data: vo.clone().carry({ canClick: false }) })
    this.setShown('imgLock', isShut)
    this.setShown('btnLock', isShut)
    this.showGrowth(models.CardModel.checkOneCuiLianByVo(vo), BADGE)
    this.selectChange()
  }

  override selectChange(): void {
    this.setShown('imgSelect', this.selected)
  }

  /**
   * Returns whether the piece is awake, and explains the condition in a toast if it isn't.
   */
  override clickOpen(): boolean {
    const isOpen = isAwake(this.data.vo)
    if (!isOpen) {
      zq.module.toast(Tip.gearIsLow, false, [temperConfig().quench_unlock])
    }
    return isOpen
  }
}

/** Shows a line in the tempering window. */
export class EquipClAttrItem extends TemperSlot {
  protected readonly rateLabel = 'lbRote'
  protected readonly brackets = ['（', '%）'] as const
  /**
   * Tempers still needed for the next line. It is set by drawClosed, which also shows the button,
   * so onOneKey finds a current number.
   */
  private missing = 0

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('imgOneKey', this.onOneKey)
  }

  /**
   * A line that isn't next gets the lock and no words. The next one at place 2 with 3 missing gets
   * the button and the count 3, while place 0 gets other words and no button.
   */
  protected drawClosed(isNext: boolean, missing: number): void {
    const { place } = this.data
    this.missing = missing
    this.setShown('imgLock', !isNext)
    this.setShown('imgOneKey', isNext && place > 0)
    const words = place === 0 ? this.localized('equip.djs') : this.localized('equip.unlockCnt', missing)
    this.updateLabel('lbLock', isNext ? words : '')
  }

  override flash(): void {
    super.flash()
    // Without a configured interval the delay is 0.
    this.scheduleOnce(() => zq.gms.dispatchEvent('CuiLianBtnReset'), temperConfig().quench_interval_time ?? 0)
  }

  /** Gives the price of the tempers that open the next line. Locks add nothing to it. */
  private priceOfOpening(): ItemPair[] {
    const cost = temperCost(this.data.piece)
    return this.missing === 1 ? cost : cost.slice(0, 1).map(([code, count]) => [code, count * this.missing])
  }

  private onOneKey(): void {
    const cost = this.priceOfOpening()
    const price = cost
      .map(([code, count]) => `${coloured(count, '188d1c')}个【${CfgUtils.getCfgByCode(code)?.name ?? ''}】`)
      .join('')
    const say = (key: string, textColor: string, value?: unknown) => ({
      text: rich(this.localized(key, value)),
      textColor,
      props: { size: Words.size },
    })
    const content = [
      say('equip.openKW', Words.plain, rich(price)),
      say('equip.openKW1', Words.plain, this.missing),
      say('equip.openKW2', Words.warning),
    ]
    // The bag is checked only after the player agrees. The event carries the number of tempers to
    // make.
    ask(content, () => {
      if (GameUtils.isEnoughItem(cost, true, undefined, true)) {
        zq.module.toast(Tip.openingLines)
        zq.gms.dispatchEvent('CuiLianMoreCnt', this.missing)
      }
    })
  }
}

/** Shows a line as short text, beside its stone. Without a quality it is the main attribute of the piece. */
export class EquipAttrClItem extends XListItem<TemperLine | { readonly key: number; readonly value: string } | null> {
  /**
   * Null leaves the cell as it was. Quality 5 gives the stone icon_5, and the test against null
   * keeps a quality of 0 from counting as none.
   */
  override dataChanged(): void {
    const line = this.data
    if (line) {
      const quality = 'quality' in line ? line.quality : null
      const colour = quality === null ? PLAIN : CfgUtils.getQualityColor(quality)
      this.setShown('imgCl', quality !== null)
      this.updateImg('imgCl', quality === null ? '' : `equip4#icon_${quality}`, false)
      this.updateLabel('lbAttr', { text: lineWords(line), colour })
    }
  }
}
/**
 * May stand below the class because it is read only when dataChanged runs, after the module has
 * loaded.
 */
const PLAIN = '#7A5334'

register('EquipClItem', EquipClItem)
register('EquipClAttrItem', EquipClAttrItem)
register('EquipAttrClItem', EquipAttrClItem)
