import { aside } from '../../app/reads'
import { models } from '../../app/registry'
import { Tip } from '../../app/tips'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { Layout, register } from '../../engine'
import { RankEnum } from '../../ranks/RankEnum'
import { XButton, XList, XListItem } from '../../ui'
import { ARenaVal } from './ARenaVal'
import { AreanType } from './AreanType'
import { ArenaPage } from './ArenaPage'
import { MagicartsModelItem, type RivalPlace } from './MagicartsModelItem'
import { Look } from './rules'

const COOL_LIMIT = 5
const SCROLL_SECONDS = 1.5

/** The page of the arena of several servers: a ladder, with the first three players above it. */
export class MagicartsWin extends ArenaPage {
  protected readonly kind = AreanType.arena_cross
  protected readonly ranking = RankEnum.Type.ArenaCross
  protected readonly records = 'ArenaCrossRecordWin'
  protected readonly tasks = 'MagicartsTaskWin'
  /** seconds until the opponents may be changed again; below 0 they may */
  private coolDown = -1
  private isPlaced = false

  override initEvents(): void {
    super.initEvents()
    this.addEvent('GlobalPerSecond', () => this.coolOff())
    this.setOnClickButton('btnRefresh', this.refresh)
    this.get('listView', XList)?.setScollHandler(() => this.onScroll())
  }

  override initView(): void {
    const { arena } = zq.proxy
    const { kind, model } = this
    arena.Req_Cross_Arena_Action(Look.come)
    this.get('btnTask', XButton)?.bindRed(ARenaVal.Red.task)
    this.showCoolDown()
    if (model.getRecordList(kind).length === 0 && model.getState() !== 0) {
      arena.reqArenaReport(kind)
    }
    super.initView()
    this.keepDrawn(this.drawLadder)
    // fights of this arena are never skipped
    if (model.getIgnoreFight(kind) === 1) {
      arena.reqArenaIgnoreFight(kind)
      model.setIgnoreFight(false, kind)
    }
  }

  protected override drawCount(): void {
    const held = models.BagModel.getItemCount(this.model.getCost(this.kind)[0])
    this.updateLabel('labPower', `${held}/${zq.cfg.get('Arena').get('Config').cross_free_num}`)
  }

  // ---------------------------------------------------------------- the ladder

  private drawLadder(): void {
    const { kind: type, model } = this
    const entries = model.getMatchList(type)
    this.updateXList(
      'listView',
      model.getNoThree(entries, 2).map((info) => ({ info, type })),
    )
    for (const [at, info] of model.getNoThree(entries).entries()) {
      this.get(`podium${at + 1}`, MagicartsModelItem, { data: { info, type } })
    }
    if (!this.isPlaced && entries.length > 0) {
      this.isPlaced = true
      aside(() => this.findPlace())
    }
  }

  /** The ladder opens at its lower end; after a fight it is where the player has left it. */
  private findPlace(): void {
    const { model } = this
    const list = this.get('listView', XList)
    if (model.isOpen && model.scrollV !== undefined) {
      list?.setContentPosition({ y: model.scrollV })
    } else {
      list?.scrollToBottom(SCROLL_SECONDS)
      model.isOpen = true
    }
  }

  private onScroll(): void {
    this.model.scrollV = this.get('listView', XList)?.getScrollNowVal().y
  }

  // ---------------------------------------------------------------- new opponents

  private refresh(): void {
    if (this.coolDown >= 0) {
      zq.module.toast(Tip.rivalsChangeLater)
      return
    }
    zq.proxy.arena.reqArenaRefresh(this.kind)
    this.coolDown = COOL_LIMIT
    this.showCoolDown()
    zq.module.toast(Tip.rivalsChanged)
  }

  private coolOff(): void {
    if (this.coolDown >= 0) {
      this.coolDown--
      this.showCoolDown()
    }
  }

  private showCoolDown(): void {
    const isCooling = this.coolDown >= 0
    this.get('btnRefresh', XButton)?.setGrayScale(isCooling)
    this.updateLabel('labCool', isCooling ? DateUtils.getFormatBySecond3_2(this.coolDown) : '')
  }

  override close(): void {
    if (!this.isClosing) {
      this.model.isOpen = false
      zq.proxy.arena.Req_Cross_Arena_Action(Look.go)
    }
    super.close()
  }
}

/** A step of the ladder; steps are on the left and on the right in turn. */
export class MagicartsItem extends XListItem<RivalPlace> {
  override dataChanged(): void {
    const at = this.listId ?? 0
    const isLeft = at % 2 === 1
    // the line begins at the step above
    this.setShown('imgLineL', isLeft)
    this.setShown('imgLineR', at > 0 && !isLeft)
    const layout = this.get('model', MagicartsModelItem, { data: this.data })?.node.getComponent(Layout)
    if (layout) {
      layout.pin = isLeft ? { left: 0, top: 0 } : { right: 0, top: 0 }
    }
  }
}

register('MagicartsItem', MagicartsItem)
