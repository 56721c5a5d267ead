/*
 * Shows the city's activities one kind at a time, with a tab for each kind that the table
 * contains. initView derives the tabs from the table, and show keeps the chosen kind in `type`,
 * which the shop button reads only when it is tapped. The bare import of HeavenActivityItem
 * registers that component.
 */
import { ShopEnum } from '../../../app/items/ShopEnum'
import { zq } from '../../../app/zq'
import { BaseWinComp, type PageTabRecord, TabBarCom } from '../../../ui'
import { allActivities } from './activities'
import './HeavenActivityItem'

const { Welfare, Competitive } = ShopEnum.ID
/** kind of activities -> the shop for their coins */
const SHOPS: { readonly [type: number]: number | undefined } = { 1: Welfare, 2: Competitive }

interface ActivityTab extends PageTabRecord {
  readonly type: number
}

/** The activities of the heaven city by kind, each kind with its shop. */
export class HeavenActivityPage extends BaseWinComp<{ readonly tabIdx?: number } | undefined> {
  private type = 0

  override initEvents(): void {
    this.setOnClickButton('btnShop', () => zq.module.showShop(SHOPS[this.type]))
  }

  override initView(): void {
    const types = [...new Set(allActivities().map(({ type }) => type))]
    const tabs = types.map((type): ActivityTab => ({ mod: `${this._uiid}#${type}`, img: `${this._uiid}${type}`, type }))
    // tabIdx is a kind, not a position: with the kinds [2, 1], a tabIdx of 1 selects index 1 and a
    // tabIdx of 2 index 0. A missing or unknown kind gives -1, which becomes the first tab.
    const first = Math.max(0, types.indexOf(this._vdata?.tabIdx ?? -1))
    const strip = this.get('tabPages', TabBarCom)?.setTabData(tabs)
    strip?.setClick(({ itemData }: { readonly itemData: ActivityTab }) => this.show(itemData.type))
    strip?.tab.setClickIndex(first)
    this.dispatchEvent('ChangeTopTitile', tabs[first]?.mod ?? this._uiid)
    // An empty table leaves kind 0, which has no rows and no shop.
    this.show(types[first] ?? 0)
  }

  private show(type: number): void {
    this.type = type
    this.updateImg('imgGate', `heavenscene#gate_${type}`)
    this.updateImg('bg_g3', `gui/heavenscene/img/bg_${type}`, false)
    this.updateXList(
      'list',
      allActivities().filter((row) => row.type === type),
    )
    this.setShown('btnShop', SHOPS[type] !== undefined)
  }
}
