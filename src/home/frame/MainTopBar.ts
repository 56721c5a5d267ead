import { GlobalVar } from '../../app/GlobalVar'
import { Handler } from '../../app/Handler'
import { Currency } from '../../app/items/GlobalConst'
import { models, shared, type ViewName } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { type Component, Layout, type Node, register, tween, type Vec2 } from '../../engine'
import { perClient } from '../../framework/client'
import { hasView, openOther } from '../../items/otherViews'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { BaseViewComp, CurrencyPanel } from '../../ui'
import { isBackInBar } from '../../ui/layers/OwnBars'
import { uiidOf } from '../../ui/names'
import '../awards/ExpDropSavePanel'

/** The page whose currencies are shown for pages that name none. */
const HOME = 200
/** title text of pages that show only currencies */
const NO_TITLE = '0'
/** width of the back button at the left end */
const WAY_BACK = 98
const PROFILE_RED = 7015
const SAVE_SECONDS = 0.1
const CELLS = ['hbNode1', 'hbNode2'] as const
/** tabs of the welfare page */
const Welfare = { recharge: 6, vip: 7 } as const

/** The component on the bar's save node that adds up the loot of the idle battle. */
interface DropSaver extends Component {
  updateSave(): void
  updateShowOrHide(): void
}
/** The component of a page with several rankings, which tells the shown one. */
interface RankView extends Component {
  getCurrentType(): number | undefined
}

/** The bar with the player's name and currencies. Each page may have its own look of it. */
export class MainTopBar extends BaseViewComp {
  static ins: MainTopBar | null = null
  private isBouncing = false
  /** the UI id whose look the bar has: a window may have its own look while it is open */
  private lookOf: number | string = HOME
  private lookOfPage: number | string = HOME

  override initEvents(): void {
    this.addEvent('UpdateTopCurrency', (_, codes) => this.updateCurrency(codes))
    this.addEvent('HatchPickUpScale', this.onPickUp)
    this.addEvent('ExploreCoverChange', this.doDelay(this.checkSaver, SAVE_SECONDS))
    this.addEvent('ChangeTopTitile', (_, key) => this.setViewByUIID(key))
    this.addEvent('GlobalCloseUI', this.backToPage)
    this.addEvent('OwnBarsChange', this.makeWay)
    this.setOnClickButton(
      'imgVip',
      this.doRoute(() => openTab(Welfare.vip)),
    )
    this.setOnClickButton(
      'btnShow',
      this.doRoute(() => openOther('JingJieShowWin')),
    )
  }

  override initShow(): void {
    MainTopBar.ins = this
    models.RoleModel.refreshPower()
    this.keepDrawn(this.drawRole)
    this.updateCurrency()
    this.keepDrawn(this.drawPower)
    for (const cell of CELLS) {
      this.registerGuide(`MainTopBar.${cell}`, cell)
    }
    if (shared.SdkUtils?.isOnReviewMode()) {
      this.setShown('imgVip', false)
    }
    this.get('iconRole', RoleIcon)?.setClickHandler(
      Handler.create(
        this,
        this.doRoute(() => openOther('MyInfoWin')),
      ),
    )
    this.bindRed(PROFILE_RED, undefined, 'iconRole')
    this.makeWay()
    // a page may have opened before the bar was ready
    this.setViewByUIID(zq.layerMgr.topPage)
  }

  override onDispose(): void {
    if (MainTopBar.ins === this) {
      MainTopBar.ins = null
    }
  }

  /** Replaces the player's head by the back button of the page in front. */
  private makeWay(): void {
    const isBeside = isBackInBar()
    this.setShown('iconRole', !isBeside)
    const rules = this.node.getComponent(Layout)
    if (rules) {
      rules.pin = { left: isBeside ? WAY_BACK : 0, right: 0, top: 0 }
    }
  }

  // ---------------------------------------------------------------- the player

  private drawRole(): void {
    const { role_name, head, head_frame, vip } = models.RoleModel
    this.updateLabel('labName', role_name)
    this.get('iconRole', RoleIcon)?.setHead({ head, head_frame })
    this.updateImg('imgVip', `recharge1_zh#img_viph_${vip}`)
  }

  private drawPower(): void {
    this.updateLabel('labCombat', MathUtls.toOneSimple(models.RoleModel.power, true))
  }

  // ---------------------------------------------------------------- looks

  /** Takes the look of a page. A page without its own look changes nothing. */
  setViewByUIID(key: number | string): void {
    if (!GlobalVar.isEnterGame) {
      return
    }
    const looks = zq.cfg.get('Systemopen').get('SystemCurrency')
    const look = looks.get(Number(key) === uiidOf('RankPage') ? rankKey(key) : key)
    if (!look) {
      return
    }
    this.lookOf = key
    // a page may open below a window that stays open
    if (!zq.module.hasPopUp() || Number.parseInt(String(key), 10) === zq.layerMgr.topPage) {
      this.lookOfPage = key
    }
    const { title = '' } = look
    const hasRole = title === ''
    for (const place of ['roleNode', 'img_zhanlidi']) {
      this.setShown(place, hasRole)
    }
    this.setShown('moduleNode', !hasRole)
    this.setShown('mode1', title !== NO_TITLE)
    if (!hasRole && title !== NO_TITLE) {
      this.updateImg('imgTitle', `picture@title/${title}`)
    }
    this.updateImg('img_up_g3', `common2#img_daohan${hasRole ? 1 : 2}`, false)
    this.updateCurrency(look.currency ?? looks.get(HOME)?.currency)
  }

  private backToPage(): void {
    if (this.lookOf !== this.lookOfPage && !zq.module.hasPopUp()) {
      this.setViewByUIID(this.lookOfPage)
    }
  }

  // ---------------------------------------------------------------- currencies

  /** The bar has room for two currencies; the last code of the list comes first. */
  updateCurrency(codes: readonly number[] = []): void {
    for (const [at, cell] of CELLS.entries()) {
      const code = codes.at(-1 - at)
      this.setShown(cell, code !== undefined)
      if (code !== undefined) {
        const { view, open } = sourceOf(code)
        this.get(cell, CurrencyPanel)
          ?.setView([code])
          .setClickHandler(Handler.create(this, this.doRoute(open)))
        this.setShown(`${cell}.btn_add2`, hasView(uiidOf(view)))
      }
    }
    this.scheduleOnce(() => this.checkSaver(), SAVE_SECONDS)
  }

  /** Buttons of the bar that open a page also close the menu beside them. */
  private doRoute(open: () => void): () => void {
    return () => {
      open()
      zq.gms.dispatchEvent('CloseLeftMenu')
    }
  }

  // ---------------------------------------------------------------- targets for flying items

  private get saver(): DropSaver | null {
    return this.partAt<DropSaver>('saveNode', 'ExpDropSavePanel')
  }

  private checkSaver(): void {
    this.saver?.updateShowOrHide()
  }

  getLingQiPos(): [Vec2, Node] | null {
    return placeOf(this.get('saveNode'))
  }

  getVelmoraPos(): [Vec2, Node] | null {
    return placeOf(this.get('hbNode2'), -49)
  }

  getHbNode1(): Node {
    return this.get('hbNode1') ?? this.node
  }

  private onPickUp(_: string, node: Node): void {
    const saveNode = this.get('saveNode')
    if (!saveNode || ![...CELLS.map((cell) => this.get(cell)), saveNode].includes(node)) {
      return
    }
    tween(saveNode).to(0.07, { scale: 0.7 }).to(0.07, { scale: 1 }).start()
    this.saver?.updateSave()
    this.bounce(node.getChild('imgIcon'))
  }

  private bounce(icon: Node | null): void {
    if (!icon || this.isBouncing) {
      return
    }
    this.isBouncing = true
    const size = icon.scaleX
    tween(icon)
      .to(0.1, { scale: size * GROWN })
      .to(0.1, { scale: size })
      .call(() => {
        this.isBouncing = false
      })
      .start()
  }
}

perClient(MainTopBar, 'ins')

/** scale of a currency's icon when an item reaches it */
const GROWN = 1.6

function placeOf(node: Node | null, aside = 0): [Vec2, Node] | null {
  return node && [{ x: node.worldPosition.x + aside, y: node.worldPosition.y }, node]
}

function rankKey(key: number | string): number | string {
  const page = zq.layerMgr.ui.getByUuid(uiidOf('RankPage'))
  const type = page?.getComponent<RankView>('RankPage')?.getCurrentType()
  return type === undefined ? key : `${key}#${type}`
}

/** Opens a tab of the welfare page; if the page is in front, it only changes its tab. */
function openTab(tab: number, subTab = ''): void {
  const welfare = uiidOf('WelfarePage')
  if (!hasView(welfare)) {
    openOther('WelfarePage')
  } else if (zq.layerMgr.topPage === welfare) {
    zq.gms.dispatchEvent('WelfareJump', tab)
  } else {
    zq.module.openModule(`${welfare}#${tab}${subTab}`)
  }
}

/** A view where the player can get more of a currency. */
interface Source {
  readonly view: ViewName
  readonly open: () => void
}
const SOURCES: { readonly [code: number]: Source | undefined } = {
  [Currency.LingQi]: { view: 'JulingWin', open: () => openOther('JulingWin') },
  [Currency.Velmora]: { view: 'WelfarePage', open: () => openTab(Welfare.recharge) },
  [Currency.Cash]: { view: 'WelfarePage', open: () => openTab(Welfare.recharge, '#1') },
}

const sourceOf = (code: number): Source =>
  SOURCES[code] ?? { view: 'ItemGetWayWin', open: () => zq.display.openWayOrShop(code) }

register('MainTopBar', MainTopBar)
