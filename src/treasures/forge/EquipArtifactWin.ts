/*
 * Runs the forge window: a list of artifacts beside tabs for raising one, raising many, or just
 * looking. The chosen artifact is held here and passed to the refine panel, first as its data and
 * later through ArtifactSelectedUpdateView. drawList brings this choice in line with the bag, so
 * it can change the choice as well as draw it. The refund of a raised star arrives as an event of
 * its own and is held back until the window that celebrates the star has closed.
 */
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { wayLinks, waysOf } from '../../equipment/wayLinks'
import type { Award } from '../../items/gain/award'
import { BasePanelComp, BaseWinComp, RichEventComp, TabBarCom } from '../../ui'
import { TreasuredVO } from '../TreasuredVO'
import './EquipArtifactAllRefine'
import './EquipArtifactRefine'
import { CHOSEN } from './EquipArtifactSelectedItem'
import { canForge } from './plan'

/** The last one has no page: while it is chosen, taps tell about artifacts. */
const Tab = { rise: 0, many: 1, look: 2 } as const
/**
 * The positions must match the numbers in Tab, since the bar reports the index of the chosen one.
 */
const TABS = [
  { text: 'equip.duanzao', img: 'xiul' },
  { text: 'equip.jinglian', img: 'sx' },
  { text: 'equip.jinglian', img: 'yjsj' },
] as const
/**
 * Shorter than TABS by one, so the index of the last tab finds no panel.
 */
const PANELS = ['refinePanel', 'allPanel'] as const

/** All artifacts, to be raised with materials chosen by hand. */
export class EquipArtifactWin extends BaseWinComp<TreasuredVO | undefined> {
  static readonly links = ['onClickWay']
  private artifact: TreasuredVO | null = null
  /**
   * No real tab has this number, so the first openTab is not taken for a repeated one.
   */
  private tab = -1
  /** place of the chosen one when the list last went to it */
  private seen = -1
  /** the refund of the last star, until the star has been celebrated */
  private returned: Award | null = null

  override initEvents(): void {
    this.get('richWay', RichEventComp)?.setReceiver(this)
    this.addEvent('ArtifactSelected', (_, artifact) => this.select(artifact))
    this.addEvent('ArtifactClose', this.close)
    this.addEvent('ArtifactUpStarReturn', (_, award) => this.keep(award))
    this.addEvent('ArtifactRefineSuccClose', this.celebrateReturned)
    // If another gain window was in front, its closing also lets a waiting refund through.
    this.addEvent('CommonGainWinClose', this.celebrateReturned)
  }

  override initView(): void {
    const { _vdata: artifact } = this
    this.artifact = artifact instanceof TreasuredVO ? artifact : null
    const ways = waysOf(zq.cfg.get('Equip').get('Config').skip_module)
    this.updateRichText('richWay', this.localized('equip.huoqushenqitishi', [wayLinks(ways)]))
    // The handler is set before the tabs are filled, so a selection made during filling already
    // reaches openTab.
    this.bar?.tab.setSelectHandler((_: Node | null, tab: number) => this.openTab(tab))
    this.bar?.setTabData(TABS)
  }

  private get bar(): TabBarCom | null {
    return this.get('tabBar', TabBarCom)
  }

  override openHelp(): void {
    zq.module.showHelpWin(UIID.EquipArtifactRefine)
  }

  onClickWay(_event: unknown, module: string): void {
    zq.module.openModule(module)
  }

  override onDispose(): void {
    // A refund still waiting is shown now, as this window will no longer hear the closing events.
    this.celebrateReturned()
    zq.gms.dispatchEvent('GoOpenLeftMenu')
  }

  // ---------------------------------------------------------------- tabs

  private openTab(tab: number): void {
    if (tab === this.tab) {
      return
    }
    this.tab = tab
    this.setShown('boxLook', tab === Tab.look)
    if (tab !== Tab.look) {
      this.updateLabel('labTitle', this.localized(TABS[tab]?.text ?? ''))
      // Drops an artifact that cannot gain stars; drawList then puts the first one of the bag's
      // list in its place.
      this.artifact = this.artifact?.canUpStar ? this.artifact : null
      for (const [at, panel] of PANELS.entries()) {
        this.setShown(panel, at === tab)
      }
    }
    // Comes before the panel gets its data, because drawList may replace this.artifact.
    this.keepDrawn(this.drawList)
    if (tab !== Tab.look) {
      this.get(PANELS[tab] ?? '')
        ?.getComponent(BasePanelComp)
        ?.setData(this.artifact)
    }
    this.keepDrawn(this.drawReds)
  }

  private drawReds(): void {
    const isReady = !!this.artifact && canForge(models.BagModel.getAllTreasure(true), this.artifact)
    // One flag per panel tab, in tab order. The second is fixed at false, so just the first tab
    // can be marked.
    const reds = [isReady, false]
    for (const [at, isLit] of reds.entries()) {
      this.showGrowth(isLit, undefined, this.bar?.tab.getItemNodeByIndex(at))
    }
  }

  // ---------------------------------------------------------------- artifacts

  private select(artifact: TreasuredVO): void {
    // On the looking tab a tap shows tips and leaves the chosen artifact alone.
    if (this.tab === Tab.look) {
      zq.display.openTips(artifact.clone())
      return
    }
    this.artifact = artifact
    zq.gms.dispatchEvent('ArtifactSelectedUpdateView', artifact)
    this.keepDrawn(this.drawList)
    this.keepDrawn(this.drawReds)
  }

  private drawList(): void {
    const all = models.BagModel.getAllTreasure().filter(({ isCost }) => !isCost)
    const [first] = all
    // it may have gone, or left its wearer
    this.artifact = models.BagModel.getTreasure(this.artifact?.uid ?? 0)
    // Takes the first artifact when the former choice is gone, and tells the refine panel, which
    // would otherwise keep the old one.
    if (!this.artifact && first) {
      this.artifact = first
      zq.gms.dispatchEvent('ArtifactSelectedUpdateView', first)
    }
    const { artifact, tab } = this
    this.setShown('labNone', !artifact || (tab === Tab.many && !artifact.canUpStar))
    const listed = all.filter(({ canUpStar }) => tab !== Tab.many || canUpStar)
    // The place within the listed artifacts, not within the bag; on the tab for many, those that
    // cannot gain stars are left out first. On the looking tab it is -1, and no entry is marked.
    const chosen = tab === Tab.look ? -1 : listed.findIndex(({ uid }) => uid === artifact?.uid)
    // The mark rides on a clone, so the bag's own artifact does not carry it.
    const entries = listed.map((one, at) => (at === chosen ? one.clone().carry(CHOSEN) : one.clone()))
    const list = this.updateXList('listArtifacts', entries.length > 0 ? entries : [null])
    this.setShown('richWay', entries.length === 0)
    // Scrolls when the chosen place has changed: from 4 to 7 the list moves, while a redraw at 4
    // leaves it where the player scrolled it. A place of -1 goes to the top.
    if (tab !== Tab.look && chosen !== this.seen) {
      list.scrollTo(Math.max(chosen, 0))
    }
    this.seen = chosen
  }

  // ---------------------------------------------------------------- refunds

  /** Many stars at once are not celebrated. */
  private keep(award: Award): void {
    this.returned = award
    // While the window for many is open there is no celebration whose closing could release the
    // refund, so it is shown at once.
    if (zq.module.has(UIID.EquipArtifactsUpStarWin)) {
      this.celebrateReturned()
    }
  }

  private celebrateReturned(): void {
    const { returned } = this
    if (returned) {
      // Cleared before the window opens: closing that window calls this method again, which must
      // then find nothing.
      this.returned = null
      zq.module.open(UIID.CommonGainWin, returned)
    }
  }
}
