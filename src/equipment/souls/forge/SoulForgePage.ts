/*
 * Switches between three panels that work on one Choice object, so that a soul picked on one can
 * be taken over by the next. A click on the tab bar shows a panel and then enters its tab with
 * that object.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { BaseWinComp, type ClickRecord, TabBarCom } from '../../../ui'
import { type Choice, type ForgePageData, firstChoice, Tab } from './choice'
import { SoulFlameTab } from './SoulFlameTab'
import { SoulForgeTab } from './SoulForgeTab'
import { SoulWashTab } from './SoulWashTab'

/**
 * The position in both lists is the tab index, so they must keep the same order. The flame stays
 * last because initView cuts it off by length.
 */
const PANELS = ['washTab', 'forgeTab', 'flameTab'] as const
const PICTURES = ['cz', 'sp', 'xq'] as const

/** The page where souls are washed, forged, and given a flame. */
export class SoulForgePage extends BaseWinComp<ForgePageData | undefined> {
  private choice!: Choice

  override initEvents(): void {
    this.setOnClickButton('btnSkills', () => zq.module.open(UIID.SoulSkillsWin))
  }

  override initView(): void {
    this.choice = firstChoice(this._vdata ?? {})
    const hasFlames = GameUtils.checkOpenLimit(UIID.SoulFlamePlane, false)
    const tabs = PICTURES.slice(0, hasFlames ? 3 : 2).map((img) => ({ img }))
    const bar = this.get('TabBarCom', TabBarCom)?.setTabData(tabs)
    bar?.setClick(({ index }: ClickRecord) => this.showTab(index))
    bar?.tab.setClickIndex(this.choice.tabIdx)
  }

  private showTab(index: number): void {
    const { choice } = this
    // Must be read before the panels are switched. At the start tabIdx already equals the index,
    // and without this test the page would stay empty.
    const isStart = !PANELS.some((name) => this.get(name)?.active)
    if (index === choice.tabIdx && !isStart) {
      return
    }
    choice.tabIdx = index
    for (const [at, name] of PANELS.entries()) {
      this.setShown(name, at === index)
    }
    if (index === Tab.wash) {
      this.get('washTab', SoulWashTab)?.enter(choice)
    } else if (index === Tab.forge) {
      this.get('forgeTab', SoulForgeTab)?.enter(choice, isStart)
    } else {
      this.get('flameTab', SoulFlameTab)?.enter(choice)
    }
  }
}
