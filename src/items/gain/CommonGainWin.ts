import { GlobalVar } from '../../app/GlobalVar'
import type { ItemObject } from '../../app/items/itemKinds'
import { PushGiftType } from '../../app/items/pushGifts'
import { GameEvent, models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { type Node, stopTweens, TouchEventName, tween } from '../../engine'
import { log } from '../../framework/log'
import { BaseWinComp, ComBuyButton, uiidOf, XList } from '../../ui'
import { type Award, ResAwardType } from './award'
import { lastDraw } from './lastDraw'
import './CommonGainItem'
import { canDraw, type DrawAgain, drawAgainOf } from './drawAgain'
import { hideFirstRecharge } from './firstRecharge'
import { drawContent } from './gainContent'
import { gainItems, popsUp } from './gainItems'
import { playHeadline } from './headline'
import { Options } from './markers'
import { PARTNER, popOf, showPop } from './pops'

const COLUMNS = 5
const CELL = 114 * 0.9
const GAP = 20
/** from this entry on the list scrolls along */
const FOLLOWS_FROM = 12
const POP_SECONDS = 0.16
/** the next cell begins while the one before still grows */
const OVERLAP = 0.3

const TITLE_EFFECTS = { mining: 50000140, usual: 50000100, egg: 50000121 } as const

/** things come one after the other; special ones in windows of their own, for which the list waits */
type Stage = 'fills' | 'reveals' | 'presents' | 'done'

/** The things of an award: they pop up one after the other, special ones in windows of their own. */
export class CommonGainWin extends BaseWinComp<Partial<Award>> {
  override _darkAlpha = 0.8
  protected items: readonly ItemObject[] = []
  /** partners with a window of their own */
  protected popList: readonly ItemObject[] = []
  protected again: DrawAgain | null = null
  /** new partners are presented in a window of their own */
  protected readonly presentsNew: boolean = true
  private revealed = 0
  private popsShown = 0
  private stage: Stage = 'fills'
  private isTapped = false
  private bringBackOffer = () => {}

  // ---------------------------------------------------------------- opening

  override playOpenSound(): void {
    zq.sound.playEffect('ui_currency_award')
  }

  override initEvents(): void {
    zq.module.remove(UIID.CommonGainOnesWin)
    for (const name of ['nodeMask', 'nodeTitle']) {
      this.get(name)?.on(TouchEventName.End, this.onAskClose, this)
    }
    this.get('listView', XList)?.setRenderHandler((node: Node, id: number) => {
      stopTweens(node)
      node.setScale(id < this.revealed ? 1 : 0)
    })
    this.setOnClickButton('btnSure', this.onClickSure)
    this.setOnClickButton('btnCancle', this.close)
    this.registerGuide('CommonGainWin.btnBlank', 'btnBlank')
  }

  override initView(): void {
    const award = this._vdata
    this.bringBackOffer = hideFirstRecharge()
    this.setShown('btnNode', false)
    this.setShown('otherNode', false)
    this.items = this.itemsOf(award)
    this.again = this.items.some(({ options }) => options === Options.isTBBig) ? null : this.againOf(award)
    this.drawAgainButton()
    this.popList = this.presentsNew ? this.items.filter(popsUp) : []
    this.show(!this.startsWithCard)
    if (this.items.length === 0) {
      this.showNothing()
      return
    }
    this.setListWidget()
    this.fillList(this.items)
  }

  /** A new partner is shown on his card first, and in the list after it. */
  private get startsWithCard(): boolean {
    return this.popList.length > 0 && this.popList[0] === this.items[0]
  }

  private show(isOn: boolean): void {
    const content = this.get('contentNode')
    if (content) {
      // a list that is switched off has no cells
      content.opacity = isOn ? 255 : 0
    }
    this.setShown('btnBlank', isOn && !this.again)
    if (isOn) {
      this.addTitleEff(this._vdata.type)
    }
  }

  /** Hook: whether things come one after the other. */
  protected get isAnimated(): boolean {
    return true
  }

  /** The list comes a little after its title. */
  protected fillList(items: readonly ItemObject[]): void {
    this.items = items
    this.revealed = this.isAnimated ? 0 : items.length
    this.scheduleOnce(() => {
      this.updateXList('listView', items)
      drawContent(this, this._vdata)
      this.scheduleOnce(() => this.playEffects())
    }, 0.2)
  }

  /** Hook: the price of the same once more; null when there is no more. */
  protected againOf(award: Partial<Award>): DrawAgain | null {
    return drawAgainOf(award)
  }

  protected canDrawAgain(again: DrawAgain): boolean {
    return canDraw(again)
  }

  /** Hook: the things of the list, in their order. */
  protected itemsOf(award: Partial<Award>): ItemObject[] {
    return gainItems(award)
  }

  private showNothing(): void {
    if (this._vdata.type === ResAwardType.AutoMining) {
      this.stage = 'done'
      this.setShown('labEmpty', true)
      drawContent(this, this._vdata)
    } else {
      log.business.error('item length = 0 error !')
      this.close()
    }
  }

  /** Hook: the headline. */
  protected titleEffect(type?: number): number {
    const { mining, usual, egg } = TITLE_EFFECTS
    return type === ResAwardType.AutoMining ? mining : GlobalVar.notUseEgg ? usual : egg
  }

  protected addTitleEff(type?: number): void {
    playHeadline(this.get('nodeTitle'), this.titleEffect(type))
  }

  private drawAgainButton(): void {
    const { again } = this
    if (again) {
      this.get('btnSure', ComBuyButton)
        ?.setCostColor('FFFFFF')
        .setCostColor1('ff8c8c')
        .setCost(again.count > 0 ? [[again.item, again.count]] : [])
        .setActionText(again.words)
    }
  }

  protected setListWidget(): void {
    const columns = Math.min(COLUMNS, this.items.length)
    this.get('listView', XList, { columns })
    const width = CELL * columns + GAP * (columns - 1) + 50
    zq.display.setNodeSize(this.get('contentNode'), { height: this.getListHeight() })
    zq.display.setNodeSize(this.get('listView'), { width })
  }

  protected getListHeight(): number {
    const rows = Math.ceil(this.items.length / COLUMNS)
    const [least = 0, most = Number.POSITIVE_INFINITY] =
      (zq.cfg.get('Basics').get('Basics').rule_obtained as readonly number[] | undefined) ?? []
    const height = 130 * rows + 250 + 10 * (rows - 1)
    return Math.min(Math.max(height, least + 100), most + 100)
  }

  /** Hook: switches touches on the list off while it is being filled. */
  protected setUnclickList(_isOff: boolean): void {}

  // ---------------------------------------------------------------- one after the other

  protected async playEffects(isAsked = false): Promise<void> {
    if (this.stage !== 'fills') {
      return
    }
    this.stage = 'reveals'
    this.setUnclickList(true)
    const list = this.get('listView', XList)
    list?.setScrollAttenuated(false)
    if (!isAsked) {
      await this.wait(0.1)
    }
    for (let at = this.revealed; at < this.items.length && this.isValid; at++) {
      if (at === FOLLOWS_FROM) {
        list?.scrollToBottom(this.isHurried ? 0.1 : 0.07 * (this.items.length - at - 1))
      }
      await this.reveal(at)
    }
    if (this.isValid) {
      this.stage = 'done'
      list?.setScrollAttenuated(true)
      this.setShown('nodeMask', true)
      this.setUnclickList(false)
      this.setBtnVisible()
    }
  }

  /** The player has tapped: no further waiting, but no partner is passed over. */
  private get isHurried(): boolean {
    return this.isTapped && this.popsShown >= this.popList.length
  }

  private wait(seconds: number): Promise<void> {
    return this.isHurried ? Promise.resolve() : new Promise((resolve) => this.scheduleOnce(() => resolve(), seconds))
  }

  private async reveal(at: number): Promise<void> {
    const item = this.items[at] as ItemObject
    const isPartner = this.popList.includes(item)
    const pop = this.presentsNew && !isPartner ? popOf(item) : null
    if (isPartner) {
      await this.showPartner(item)
    }
    if (!this.isValid) {
      return
    }
    this.revealed = at + 1
    this.grow(this.get('listView', XList)?.getItemByListId(at))
    if (pop) {
      this.stage = 'presents'
      await this.wait(0.1)
      await showPop(this, pop, { vo: item, type: this._vdata.type })
      this.stage = 'reveals'
    } else if (!isPartner) {
      await this.wait(POP_SECONDS * OVERLAP)
    }
    if (this.isValid && (isPartner || pop)) {
      this.get('listView', XList)?.scrollTo(at)
    }
  }

  private grow(cell: Node | null | undefined): void {
    if (cell) {
      cell.setScale(0)
      tween(cell).to(POP_SECONDS, { scaleX: 1, scaleY: 1 }, { easing: 'quintOut' }).start()
    }
  }

  /** All partners are shown by one window, which is refilled at every tap. */
  private async showPartner(vo: ItemObject): Promise<void> {
    this.stage = 'presents'
    this.popsShown++
    const hasNext = this.popsShown < this.popList.length
    const data = { dispatchReadyClose: true, vo, waitNext: hasNext, noShowPop: true } as const
    if (this.popsShown > 1 && zq.module.has(uiidOf(PARTNER.view))) {
      const seen = new Promise<void>((resolve) => this.once(GameEvent.ReadyToCloseGainPartner, () => resolve()))
      this.dispatchEvent(GameEvent.UpdateGainPartnerWin, data)
      await seen
    } else {
      await showPop(this, PARTNER, data)
    }
    this.stage = 'reveals'
    if (this.isValid && this.items.length === 1 && !this.again) {
      // his card has shown everything
      this.close()
      return
    }
    if (this.isValid && this.popsShown === 1 && this.startsWithCard) {
      this.show(true)
    }
    this.hurry()
  }

  // ---------------------------------------------------------------- closing

  override onClickClose(): void {
    this.onAskClose()
  }

  override onDarkClose(): void {
    this.onAskClose()
  }

  /** The first tap shows all remaining things at once, the second closes. */
  private onAskClose(): void {
    this.setUnclickList(true)
    if (this.stage === 'done') {
      this.close()
    } else if (this.stage !== 'presents') {
      this.isTapped = true
      this.hurry()
    }
  }

  private hurry(): void {
    if (this.isHurried) {
      this.setShown('nodeMask', false)
      this.playEffects(true)
    }
  }

  protected setBtnVisible(): void {
    const isOffered = this.again !== null && this.canDrawAgain(this.again)
    this.setShown('btnNode', isOffered)
    this.setShown('btnBlank', !isOffered)
    this.setShown('otherNode', isOffered && this._vdata.type === ResAwardType.Treasure && this.givesToken())
  }

  /** Dear draws also give a token for the shop. */
  private givesToken(): boolean {
    const { high_cost, cost_id } = zq.cfg.get('Treasure').get('Config')
    const isDear = this.again?.item === high_cost[0]?.[0]
    if (isDear) {
      this.updateRichText('labOther', [
        { text: this.localized('gain.extra'), textColor: 'fffcc9' },
        { text: this.localized('gain.extraTokens', [lastDraw().againNum]), textColor: '8aff92' },
      ])
      this.updateImg('imgOther', cost_id ? `picture@itemicon/${cost_id}` : '')
    }
    return isDear
  }

  private onClickSure(): void {
    this.dispatchEvent(GameEvent.ChouAgain, { type: this._vdata.type ?? 0 })
    this.extraFunc()
    this.close()
  }

  /** Hook: before the window closes for another draw. */
  protected extraFunc(): void {}

  override onDispose(): void {
    this.bringBackOffer()
    this.dispatchEvent(GameEvent.CommonGainWinClose, { type: this._vdata?.type ?? 0 })
    // things that weren't shown here pop up later
    models.HatchModel.popsLater.push(...this.popList.slice(Math.max(1, this.popsShown)))
    models.WelfareModel.checkPushGift(PushGiftType.jinjie)
  }
}
