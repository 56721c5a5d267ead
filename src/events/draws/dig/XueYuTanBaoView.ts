import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { game } from '../../../engine'
import type { Award } from '../../../items/gain/award'
import { ComBuyButton } from '../../../ui'
import { DrawPanel } from '../DrawPanel'
import { UNEARTH } from './rules'
import type { DigConfig, TanBaoModel } from './TanBaoModel'
import { TanBaoVal, thingOf } from './TanBaoModel'
import { type DigCell, XueYuTBItem } from './XueYuTBItem'

const TEN = 10
const [FLASHES, APART] = [11, 0.2] as const
/** highest scale of the ice on tall phones */
const LARGEST = 1.5
const { Red } = TanBaoVal

/** Shows a board of prizes with a big one among them. Each dig takes a prize away. */
export class XueYuTanBaoView extends DrawPanel<TanBaoModel, DigConfig> {
  protected override readonly buttons = { one: 'btnOne', many: 'btnTen', words: 'yunying.tbci' } as const
  protected override readonly skipKey = StorageKey.XueYuTanBaoJump
  protected override readonly unskipped = ''
  /** number of big prizes when the layers were last opened */
  private saveBigNum = 0

  protected override get batch(): number {
    return TEN
  }

  protected override get coolMilliseconds(): number {
    return 0
  }

  override initEvents(): void {
    this.addEvent('XYTanBaoAwardBack', (_, award) => this.awardBack(award))
    this.addEvent('ChooseClick', (_, cell) => 'layers' in cell && cell.layers && this.openLayers())
  }

  override initShow(): void {
    this.saveBigNum = this.actModel.won
    this.growIce()
    this.get('btnTen', ComBuyButton)?.bindRed(this.setRedId(Red.item))
    this.keepDrawn(this.drawBoard)
    this.showTimeLeft('labTime')
  }

  /** Enlarges the big prize on tall phones. */
  private growIce(): void {
    game.layoutNow(this.node)
    const ice = this.get('bigItem')
    const room = ice?.parent?.height ?? 0
    ice?.setScale(Math.min(LARGEST, Math.max(1, room / ice.height - 0.1)))
  }

  private drawBoard(): void {
    const [big, ...others] = this.cells
    this.get('bigItem', XueYuTBItem, { listId: 0, data: big })
    this.updateXList('listBoard', others)
  }

  /** All cells of the board, the big prize first. */
  private get cells(): readonly DigCell[] {
    const { actModel: model } = this
    const { chosen } = model
    return [
      {
        thing: chosen && thingOf(chosen),
        left: model.leftOfBig(chosen?.cid),
        layers: model.config.award_type ?? {},
      },
      ...model.usualPrizes.map((row) => ({ thing: thingOf(row), left: model.leftOfUsual(row.cid) })),
    ]
  }

  private openLayers(): void {
    zq.module.open(UIID.XueYuTBChooseWin, { actId: this.actId, saveBigNum: this.saveBigNum })
    this.saveBigNum = this.actModel.won
  }

  // ---------------------------------------------------------------- digging

  /** Digs. The player is asked first if a higher layer than that of his big prize is open. */
  protected override drawPrizes(count: number): void {
    const { actModel: model, token } = this
    if (this.isBusy) {
      return
    }
    if (!GameUtils.isEnoughItem(token, count)) {
      zq.display.openWayOrShop(token)
    } else if (!model.chosen) {
      zq.module.toast('yunying.xinyibigtip', true)
      this.get('bigItem', XueYuTBItem)?.addGuide()
    } else {
      model.againNum = count
      const isBelow = (model.top?.from ?? 0) > (model.layerOf(model.chosen.cid)?.from ?? 0)
      const dig = () => super.drawPrizes(count)
      if (isBelow) {
        GameUtils.openAlertWin({
          content: this.localized('yunying.tanbaouptip'),
          rememberKey: StorageKey.XueYuTanBaoTip,
          sureObj: { func: dig },
        })
      } else {
        dig()
      }
    }
  }

  protected override sendDraw(key: number): void {
    zq.proxy.yunProxy.reqAction({ id: this.actId, action: UNEARTH, key })
  }

  /** Plays a light over the remaining prizes before the request. */
  protected override playBefore(over: () => void): void {
    this.flash(FLASHES, over)
  }

  private flash(left: number, over: () => void): void {
    const there = this.board.filter(({ data }) => data.left > 0)
    if (left === 0 || there.length === 0) {
      over()
      return
    }
    there[Math.floor(game.chance() * there.length)]?.showMvEff('effect')
    this.scheduleOnce(() => this.isAsking && this.flash(left - 1, over), APART)
  }

  private get board(): XueYuTBItem[] {
    return this.node.getComponentsInChildren(XueYuTBItem).filter(({ data }) => data)
  }

  /** Handles "dig again" in the common window of awards, which only knows the event. Without tools their shop opens. */
  protected override drawAgain(type: number): void {
    const { againNum } = this.actModel
    if (type !== this.actId || this.isBusy) {
      return
    }
    if (GameUtils.isEnoughItem(this.token, againNum)) {
      this.ask(() => this.sendDraw(againNum))
    } else {
      zq.display.openWayOrShop(this.token)
    }
  }

  // ---------------------------------------------------------------- results

  private awardBack(award: Award): void {
    const found = (({ data: { thing } }: XueYuTBItem) =>
      thing && award.data.some(({ key, value }) => Number(key) === thing[0] && Number(value) === thing[1])) as (
      cell: XueYuTBItem,
    ) => boolean
    this.holdAward(award)
    const cells = this.isSkipped || !this.node.activeInHierarchy ? [] : this.board.filter(found)
    if (cells.length > 0) {
      this.beginPlay(() => {})
      for (const [at, cell] of cells.entries()) {
        cell.showMvEff('effect2', at === cells.length - 1 ? () => this.endPlay() : undefined)
      }
    }
  }

  /** Opens the window of the award, which marks prizes that are among the big ones. */
  protected override openAward(award: Award): void {
    const params = this.actModel.bigPrizes.map(thingOf) as unknown as string[]
    zq.module.open(UIID.CommonGainWin, { ...award, params })
  }
}
