import { GameUtils } from '../../app/items/GameUtils'
import { Reader } from '../../app/reads'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { game, type Node, register, stopTweens, tween, type Vec2 } from '../../engine'
import { perClient } from '../../framework/client'
import { BaseViewComp, SkeletonComponet } from '../../ui'
import { uiidOf } from '../../ui/names'
import { hasEvents } from '../entries/rows'
import { DefaultSelection, GuildPages, isMainPage, MAIN_TABS, MainTabSelection, tabOf } from './mainTabs'

/** seconds between two checks of all gear */
const GEAR_SECONDS = 1.5
const TAG_EFFECT = 50000017
const GUIDE_SECONDS = 0.1

/** The tabs of the six main pages, with marks for things to do on them. */
export class MainTabBar extends BaseViewComp {
  /** UI id of the chosen tab; it stays known while the bar is closed */
  static preSelectedID = 0

  /** target of the last tap or highlight */
  private clickedId = 0
  private readonly buttons = new Map<number, Node>()
  /** main page that is loading; the other pages close when it is there */
  private coming = 0
  /** the touch after which it was chosen */
  private chosenAt = 0
  /** buttons with a tag above them, which replaces the badge */
  private readonly tagged = new Set<string>()
  private bouncing: { stop(): void } | null = null
  private readonly gear = new Reader(() => this.scheduleOnce(this.drawEquip, GEAR_SECONDS))

  override initEvents(): void {
    for (const { button, view, red } of MAIN_TABS) {
      const node = this.get(button)
      if (node) {
        this.buttons.set(uiidOf(view), node)
      }
      this.setOnClickButton(button, this.onClickTab, uiidOf(view))
      this.bindRed(red, undefined, `${button}.dot`)
    }
    this.addEvent('GlobalOpenUI', this.onOpenUI)
    this.addEvent('GlobalCloseUI', this.onCloseUI)
    this.addEvent('UpdateMainTabSelection', this.onSelect)
    this.addEvent('HatchPickUpScale', this.onPickUp)
  }

  override initShow(): void {
    this.keepDrawn(this.drawButtons)
    this.onClickTab(uiidOf(DefaultSelection))
    for (const [at, { button }] of MAIN_TABS.entries()) {
      this.registerGuide(`MainTabBar.btn#${at + 1}`, button)
    }
    for (const draw of [this.drawDivinity, this.drawGuild, this.drawFarm, this.drawPartner]) {
      this.keepDrawn(draw)
    }
    this.scheduleOnce(this.drawEquip, GEAR_SECONDS)
  }

  override onDispose(): void {
    this.gear.end()
  }

  // ---------------------------------------------------------------- choosing a page

  private onClickTab(uiid: number): void {
    if (!this.isShow || !uiid) {
      return
    }
    const target = uiid === uiidOf(MainTabSelection.Guild) && !Number(models.GuildModel.guild_id) ? guildEntry() : uiid
    if (!GameUtils.checkOpenLimit(target) || this.isHereOrComing(target)) {
      return
    }
    this.clickedId = target
    if (zq.module.has(target)) {
      // the page lies under other pages: they close, and it is in front again
      zq.gms.dispatchEvent('GlobalOpenUI', [target, null])
    } else {
      zq.module.open(target, undefined, { isVital: target === uiidOf(DefaultSelection) })
    }
    zq.gms.dispatchEvent('CloseLeftMenu')
    zq.timer.scheduleOnce(() => zq.guide.logic.triggerInGuajiGuide(), GUIDE_SECONDS)
  }

  /** A chosen page that has closed meanwhile, or is covered, can be opened again. */
  private isHereOrComing(uiid: number): boolean {
    const isThere = zq.module.has(uiid)
    return uiid === this.clickedId && (isThere ? zq.layerMgr.topPage === uiid : MainTabBar.preSelectedID !== uiid)
  }

  private onOpenUI(_: string, [uiid]: readonly [number, unknown]): void {
    const tab = tabOf(uiid)
    if (!tab) {
      return
    }
    this.select(tab)
    this.coming = uiid
    this.chosenAt = game.touch.count
    this.unschedule(this.leaveOthers)
    this.schedule(this.leaveOthers)
    // pages with a bar of their own hide this bar, and hidden bars run no timers
    if (zq.layerMgr.ui.getByUuid(uiid) !== null) {
      this.leaveOthers()
    }
  }

  /** Pages that the tap on the way to the chosen page has opened below it: the player comes back to them from there. */
  private get waiting(): number[] {
    const { openList, ui_nodes } = zq.layerMgr.ui
    const sinceOf = (uiid: number) => ui_nodes.get(uiid)?.since
    const since = this.coming === uiidOf(DefaultSelection) ? 0 : sinceOf(this.coming)
    return since ? openList.filter((uiid) => !tabOf(uiid) && sinceOf(uiid) === since) : []
  }

  /** Pages that the player had asked for before, and that are still loading. */
  private get late(): number[] {
    const asked = [...zq.layerMgr.ui.ui_nodes.values()]
    return asked.filter(({ node, since }) => !node && since < this.chosenAt).map(({ cfg }) => cfg.uiid)
  }

  /** Closes all other pages as soon as the chosen page has loaded, except a fight, the home page, and pages that wait. */
  private readonly leaveOthers = (): void => {
    const { ui } = zq.layerMgr
    const isThere = ui.getByUuid(this.coming) !== null
    if (isThere || !ui.has(this.coming)) {
      this.unschedule(this.leaveOthers)
    }
    if (!isThere) {
      // the page may fail to load
      this.onCloseUI()
    }
    if (isThere) {
      zq.layerMgr.popup.closeWaiting()
    }
    const staying = [this.coming, uiidOf('FightSence'), uiidOf(DefaultSelection), ...this.waiting]
    for (const uiid of isThere ? [...ui.openList, ...this.late] : []) {
      if (!staying.includes(uiid)) {
        zq.layerMgr.remove(uiid)
      }
    }
  }

  /** When a page closes, the tab of the page below it is chosen, unless the chosen page is still loading. */
  private onCloseUI(): void {
    const { ui } = zq.layerMgr
    const isComing = ui.has(this.coming) && ui.getByUuid(this.coming) === null
    if (!isComing) {
      this.select(tabOf(zq.layerMgr.topPage))
    }
  }

  private onSelect(_: string, uiid: number): void {
    if (isMainPage(uiid)) {
      this.select(uiid)
    }
  }

  private select(uiid: number): void {
    const before = MainTabBar.preSelectedID
    if (!uiid || uiid === before) {
      return
    }
    light(this.buttons.get(before), false)
    MainTabBar.preSelectedID = uiid
    this.clickedId = uiid
    light(this.buttons.get(uiid), true)
    this.keepDrawn(this.drawButtons)
  }

  private drawButtons(): void {
    for (const [uiid, node] of this.buttons) {
      const isOpen = GameUtils.checkOpenLimit(uiid, false)
      zq.display.setNodeGray(node, !isOpen)
      // a locked page has no mark, nor has the page that the player is on
      const isPointedAt = isOpen && uiid !== MainTabBar.preSelectedID
      this.setShown(`${node.name}.effect`, isPointedAt)
      this.setShown(`${node.name}.dot`, isPointedAt && !this.tagged.has(node.name))
    }
    // the badge of the home page is the badge of events
    if (!hasEvents()) {
      this.setShown('btnExplore.dot', false)
    }
  }

  // ---------------------------------------------------------------- tags

  private setTagEffect(button: string, tag: number): void {
    const node = this.get(`${button}.effect.imgTag`)
    if (!node) {
      return
    }
    this.tagged[tag > 0 ? 'add' : 'delete'](button)
    this.keepDrawn(this.drawButtons)
    this.updateImg(node, tag > 0 ? `common1_zh#tsjb_${tag}` : '', false)
    const shine = node.getComponent(SkeletonComponet)
    if (tag <= 0) {
      shine?.dispose(true)
      stopTweens(node)
    } else if (!shine) {
      zq.display.addSkeleton(TAG_EFFECT, node, { isAutoPlay: true, loop: true })
      node.setPosition(0, 0)
      tween(node).to(0.5, { y: -6 }).to(1, { y: 6 }).to(0.5, { y: 0 }).repeatForever().start()
    }
  }

  private drawDivinity(): void {
    this.setTagEffect('btnCopy', models.DivinityModel.tabTag)
  }

  private drawGuild(): void {
    this.setTagEffect('btnGuild', models.GuildFreepkModel.hasStarEff())
  }

  private drawFarm(): void {
    this.setTagEffect('btnFarm', models.CardModel.getFarmAct())
  }

  private drawPartner(): void {
    this.setTagEffect('btnPartner', models.CardModel.getMainPartnerAct())
  }

  private readonly drawEquip = async (): Promise<void> => {
    const tag = await models.CardModel.getMainEquipAct(this.gear)
    if (this.isValid) {
      this.setTagEffect('btnEquip', tag)
    }
  }

  // ---------------------------------------------------------------- targets for flying items

  /** The target for partners that fly to the bar: its position and its node. */
  getPartnerWordPos(): [Vec2, Node] | null {
    const button = this.get('btnPartner')
    return button && [{ x: button.x + this.node.width / 2, y: button.y + 34 }, button]
  }

  private onPickUp(_: string, node: Node): void {
    if (node !== this.get('btnPartner') || this.bouncing) {
      return
    }
    this.bouncing = tween(node)
      .to(0.1, { scale: 1.2 })
      .to(0.1, { scale: 1 })
      .call(() => {
        this.bouncing = null
      })
      .start()
  }
}

perClient(MainTabBar, 'preSelectedID')

const guildEntry = (): number => uiidOf(GuildPages[1])

function light(button: Node | undefined, isChosen: boolean): void {
  for (const [name, isShown] of [
    ['xbg', !isChosen],
    ['xbg2', isChosen],
  ] as const) {
    const part = button?.getChild(name)
    if (part) {
      part.active = isShown
    }
  }
}

register('MainTabBar', MainTabBar)
