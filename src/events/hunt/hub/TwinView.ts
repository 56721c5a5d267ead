/*
 * Runs the tab of a hunt with a wish, once for each of two kinds that share their rules but differ
 * in model, texts, event and badge numbers. The abstract class reads its state from `hunt` and the
 * table entry of that kind, and from them works out prices, the wish, the task ring and the draws.
 * A press passes the wish check and then the token check before `search` opens the vessel, which
 * gets the request as a callback. A repeated draw enters at `search` after its own wish check.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { AdType } from '../../../app/items/AdVal'
import { GameUtils } from '../../../app/items/GameUtils'
import { ShopEnum } from '../../../app/items/ShopEnum'
import { UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { ResAwardType } from '../../../items/gain/award'
import { lastDraw } from '../../../items/gain/lastDraw'
import type { RingFace } from '../../../pvp/arena/TaskRing'
import { BaseItem, uiidOf } from '../../../ui'
import { drawLoopRank } from '../../loop/links'
import { huntConfig, TWINS, type TwinType, tasksOf, WEEKLY, XunbaoType } from '../kinds'
import type { TwinHunt } from '../TwinHunt'
import { VESSELS } from '../VesselPanel'
import { Xunbao2Model } from '../Xunbao2Model'
import { XunxianModel } from '../XunxianModel'
import { HuntPanel } from './HuntPanel'

const [FEW, MANY] = [10, 100]

/** Shows the hunt for divine powers or for fairies, with a wish, tasks and a ranking. */
abstract class TwinView extends HuntPanel {
  protected abstract readonly hunt: TwinHunt
  /** event with the ranking for these draws */
  protected abstract readonly event: number
  /** text keys: of the buttons, and of the toast if "draw again" needs a wish */
  protected abstract readonly words: string
  protected abstract readonly noWish: number | string
  /** picture of tasks that aren't reset each week */
  protected abstract readonly taskImage: string

  /**
   * Has to stay a getter: subclasses assign `hunt` after the base constructor has run, so a field
   * initialised here would find it undefined.
   */
  private get twin() {
    return TWINS[this.hunt.kind]
  }

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnChange', this.onWish)
    this.setOnClickButton('btnRank', () => zq.module.openModule(`${uiidOf('RakingActPage')}#${this.event}`))
  }

  protected get freeIn(): number {
    return this.hunt.freeIn
  }

  // ---------------------------------------------------------------- drawing

  private get batch(): number {
    // With 100 tokens the large draw is 100, with 99 it is 10, and with 3 it is still 10, so that
    // `press` then reports the lack. The price label and the press both read this, which keeps the
    // shown number and the requested one equal.
    return this.has(this.hunt.token, MANY) ? MANY : FEW
  }

  protected drawCosts(): void {
    const { hunt, batch, look, words } = this
    // The single draw alone can be free, once `freeIn` is down to 0; the large one is priced at
    // the whole batch.
    this.price(look.one, [[hunt.token, 1]], this.localized(words, [1]), this.freeIn === 0)
    this.price(look.many, [[hunt.token, batch]], this.localized(words, [batch]))
    this.drawCurrency()
  }

  protected drawState(): void {
    this.updateLabel('labSure', String(this.hunt.untilSure))
    this.drawWish()
    const isWeekly = huntConfig()[this.twin.taskType] === WEEKLY
    this.updateImg('imgTask', `findbaby1_zh#icon_${isWeekly ? 'meizhoudabiaov' : this.taskImage}`)
    drawLoopRank(this, this.event)
  }

  /** Draws the place of the wish: locked, empty, or with the wished item. */
  private drawWish(): void {
    const { mayWish, needsWish, wish } = this.hunt
    this.setShown('imgLock', !mayWish)
    this.setShown('imgAdd', needsWish)
    this.setShown('nodeBubble', needsWish)
    // A code of 0 means that wishes are open but none is chosen, so the item and the change sign
    // stay hidden.
    const isChosen = mayWish && wish > 0
    this.setShown('baseItem', isChosen)
    this.setShown('imgChange', isChosen)
    if (isChosen) {
      this.get('baseItem', BaseItem, { canClick: false, data: GameUtils.createOneProp([wish, 1]) })
    }
    // The finger is hidden here but not shown: `isBarred` shows it after a refused press, and a
    // redraw while the wish is still missing must leave it in place.
    if (!needsWish) {
      this.setShown('nodeFingerEff', false)
    }
  }

  // ---------------------------------------------------------------- draws

  /** Refuses a draw if the player can wish but hasn't chosen yet. */
  protected override isBarred(): boolean {
    // This has side effects besides its answer: each refusal shows the tip and the finger, so call
    // it for a real press, not to look up the state.
    const { needsWish } = this.hunt
    if (needsWish) {
      zq.module.toast(this.twin.noWish)
      const finger = this.setShown('nodeFingerEff', true)
      // The animation is added on the first refusal; later ones find the child and just show the
      // node again, so that copies don't pile up.
      if (finger && finger.children.length === 0) {
        zq.display.addSkeleton(GameUtils.getGuideEff(), finger, { isAutoPlay: true, loop: true })
      }
    }
    return needsWish
  }

  protected press(isMany: boolean): void {
    if (this.isBarred() || this.isAsking) {
      return
    }
    const { token } = this.hunt
    const count = isMany ? this.batch : 1
    lastDraw().againItemId = token
    // A free single draw needs no token, so it goes ahead with none in the bag. The large draw
    // needs its full batch even while a free draw is due.
    if ((!isMany && this.freeIn === 0) || this.has(token, count)) {
      this.search(count)
    } else {
      this.lacks(token)
    }
  }

  private search(count: number): void {
    const { kind, token } = this.hunt
    // Checked again here because `drawAgain` comes in without passing `press`.
    if (!this.isAsking && count > 0) {
      this.openVessel(token, count, () => zq.proxy.activity.reqCanbao(count, kind))
    }
  }

  protected drawAgain(count: number): void {
    if (this.hunt.needsWish) {
      // `noWish` is a tip number in one subclass and a text key in the other; the second argument
      // tells `toast` which of them it gets.
      zq.module.toast(this.noWish, typeof this.noWish === 'string')
    } else {
      this.search(count)
    }
  }

  protected keepSingle(): void {
    lastDraw().keep(this.hunt.token, 1)
  }

  protected openPool(): void {
    zq.module.open(UIID.Xunbao2AwardWin, { type: this.hunt.kind })
  }

  private onWish(): void {
    const { mayWish, wish: code, kind: type } = this.hunt
    if (mayWish) {
      this.setShown('nodeFingerEff', false)
      zq.module.open(UIID.CanbaoWishWin, { code, type })
    } else {
      zq.module.toast(this.twin.tooEarly)
    }
  }

  // ---------------------------------------------------------------- tasks

  /** Progress of the last task. */
  protected get reached(): number {
    const { tasks } = this.hunt
    // The task with the highest id counts as the last. With no tasks `Math.max()` gives -Infinity,
    // the lookup finds nothing and the result is 0.
    return tasks.get(Math.max(...tasks.keys()))?.value ?? 0
  }

  protected get ring(): RingFace {
    const { kind, tasks } = this.hunt
    const rows = tasksOf(kind)
    // The ring aims at the first task not yet claimed, and a task without a record counts as such.
    // With tasks 1 to 3 claimed, task 4 gives the target and the icon. Once all are claimed, the
    // last row stays and the plain count replaces the words.
    const open = rows.find(({ id }) => tasks.get(id)?.done !== 1)
    const row = open ?? rows.at(-1)
    const face = this.progress(this.reached, row?.target ?? 1)
    return {
      ...face,
      ...(!open && { words: String(this.reached) }),
      icon: CfgUtils.getIconByCode(row?.award[0]?.[0] ?? 0),
      isReady: this.hunt.hasDueTask,
      isOver: !open,
    }
  }

  protected override drawRing(): void {
    const isOpen = GameUtils.checkOpenLimit(UIID.CanbaoTaskWin, false)
    this.setShown('btnTask', isOpen)
    if (isOpen) {
      super.drawRing()
    }
  }

  protected onGoal(): void {
    zq.module.open(UIID.CanbaoTaskWin, { type: this.hunt.kind })
  }
}

/**
 * Badges lie at fixed offsets from a base: 70070200 gives 70070201 for the single draw, 70070202
 * for the large one, 70070204 for the packs and 70070205 for the tasks. The packs' tab counts from
 * 0, so kind 2 opens tab 1 and kind 3 opens tab 2.
 */
const lookOf = (kind: TwinType, red: number, guide: string) => ({
  one: { name: 'btnChou1', red: red + 1 },
  many: { name: 'btnChou10', red: red + 2 },
  goal: { name: 'btnTask', red: red + 5 },
  packs: { tab: kind - 1, red: red + 4 },
  help: `${UIID.Xunbao2Win}#${kind}`,
  guide: `${guide}.btnChou1`,
})

export class CanbaoView extends TwinView {
  protected readonly vessel = VESSELS.chest
  protected readonly skipKey = StorageKey.CanbaoJump
  protected override readonly awards = ResAwardType.Canbao
  protected readonly hunt = Xunbao2Model.ins.powers
  protected readonly event = 15
  protected readonly words = 'act.canba'
  /**
   * The same tip that a refused press shows, so both ways of drawing without a wish give one
   * message.
   */
  protected readonly noWish = TWINS[XunbaoType.canbao].noWish
  protected readonly taskImage = 'canbaorenwu'
  protected readonly look = {
    ...lookOf(XunbaoType.canbao, 70070200, 'CanbaoView'),
    ad: AdType.CangBao,
    shop: ShopEnum.ID.Shentong,
  }
}

export class XunxianView extends TwinView {
  protected readonly vessel = VESSELS.lotus
  protected readonly skipKey = StorageKey.XunxianJump
  protected override readonly awards = ResAwardType.Xunxian
  protected readonly hunt = XunxianModel.ins.fairies
  protected readonly event = 17
  protected readonly words = 'act.xunxian'
  /**
   * Used for "draw again"; a refused press takes the tip number from `TWINS` instead.
   */
  protected readonly noWish = 'act.xuanzhexianlv'
  protected readonly taskImage = 'xunxianrenwu'
  protected readonly look = {
    ...lookOf(XunbaoType.xunxian, 70070300, 'XunxianView'),
    ad: AdType.XunXian,
    shop: ShopEnum.ID.Xianlv,
  }
}

register('CanbaoView', CanbaoView)
register('XunxianView', XunxianView)
