/*
 * Hosts the hero's three panels behind a tab bar, below a head with his level, power and name.
 * Choosing a tab goes through `show`, which reveals one panel and hands it the hero together with
 * the data the window was opened with. The head and the figures are redrawn on their own, apart
 * from the tabs. The bare imports matter: they register the panel classes that the layout and
 * `show` refer to by name.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { MathUtls } from '../../../app/utils/MathUtls'
import { register } from '../../../engine'
import { hasView, openOther } from '../../../items/otherViews'
import { BaseWinComp, showBlows, TabBar, TabBarComItem, type TabRecord, uiidOf } from '../../../ui'
import { RoleModel, RoleVal } from '../../RoleModel'
import '../../info/RoleInfoPanel'
import { standHero } from '../figure'
import '../jobs/RoleJobPanel'
import '../slots/RoleEquipPanel'

const PORTRAIT = { variant: 'sp', y: -400, scale: 0.8 } as const
/** as his road knows him */
const IN_FIGHTS = { loop: false } as const

/**
 * What `show` needs from a panel, whichever class it is.
 */
interface Panel {
  setData(data: object): unknown
}
interface MainTab extends TabRecord {
  readonly panel: string
}

/** The hero: his level, the companions beside him, his office. */
export class RoleMainWin extends BaseWinComp<{ tabIdx?: number; hideBtn?: unknown } | undefined> {
  /**
   * Skeleton drawn last; 0 means that none has been drawn.
   */
  private skeletonId = 0

  override initEvents(): void {
    this.setOnClickButton('btnRank', () => openOther('RankPage'))
    this.setOnClickButton('btnClose2', this.onClickClose)
    this.get('tabBar', TabBar)?.setSelectHandler((_: unknown, __: number, tab: MainTab) => this.show(tab))
  }

  override initView(): void {
    // Opened without data, the window starts on the first tab.
    const { tabIdx = 0, hideBtn } = this._vdata ?? {}
    this.setShown('btnRank', hasView(uiidOf('RankPage')))
    this.updateList('tabBar', this.tabs())
    this.keepDrawn(this.drawFigure)
    // The list has just been given its tabs, so choosing one is put off until the scheduler's next
    // turn. `hideBtn` hides only the bar; the tab is chosen all the same.
    this.scheduleOnce(() => {
      const strip = this.get('tabBar', TabBar)
      if (strip) {
        strip.selectedId = tabIdx
      }
      this.setShown('tabBar', !hideBtn)
    })
    this.keepDrawn(this.drawHead)
  }

  private tabs(): MainTab[] {
    // Each tab has its own opening condition, made of the id of `RoleInfoWin` and a number from 1
    // to 3. `RoleMainTabItem` checks it to decide on the lock.
    const own = uiidOf('RoleInfoWin')
    return [
      { text: this.localized('cards.tab1'), panel: 'RoleInfoPanel', openId: `${own}#1` },
      { text: this.localized('cards.title2'), panel: 'RoleEquipPanel', openId: `${own}#2` },
      {
        text: this.localized('cards.title5'),
        panel: 'RoleJobPanel',
        openId: `${own}#3`,
        rdId: RoleVal.Red.jobUpgrade,
      },
    ]
  }

  private show({ panel }: MainTab): void {
    for (const tab of this.tabs()) {
      // Boxes are found by name: `RoleJobPanel` lies in `boxRoleJobPanel`. A new tab therefore
      // needs a box named in the same way.
      this.setShown(`box${tab.panel}`, tab.panel === panel)
    }
    // The office panel fills the page, so the scene and sheet shared by the other two are hidden.
    this.setShown('nodeCommon', panel !== 'RoleJobPanel')
    const chosen = this.get(panel)?.getComponent(panel) as unknown as Panel | null
    // `vo` and `hidesRank` come after the spread, so the window's own data cannot replace them.
    chosen?.setData({ ...this._vdata, vo: RoleModel.ins.vo, hidesRank: true })
  }

  private drawHead(): void {
    const { vo, role_name } = RoleModel.ins
    this.updateLabel('labLevel', this.localized('cards.dengji', vo.level))
    this.updateLabel('labCombat', MathUtls.toOneSimple(vo.click_hurt))
    this.updateLabel('labName', role_name)
  }

  /** The figure changes only with his looks. */
  private drawFigure(): void {
    const { vo } = RoleModel.ins
    if (vo.skeletonId !== this.skeletonId) {
      this.skeletonId = vo.skeletonId
      standHero(this.get('skeNodeB'), vo, PORTRAIT)
      // The same hero stands twice: as a large portrait and as a small fighter whose blows are
      // shown.
      showBlows(standHero(this.get('skeNodeS'), vo, IN_FIGHTS))
    }
  }
}

/** A tab that may still be shut, and then says why. */
export class RoleMainTabItem extends TabBarComItem {
  override dataChanged(): void {
    super.dataChanged()
    this.setShown('imgLock', !GameUtils.checkOpenLimit(this.data.openId ?? 0, false))
  }
}

register('RoleMainTabItem', RoleMainTabItem)
