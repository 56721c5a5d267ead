/*
 * Draws one place of the wonderland team, with figure, level, stars, name and life bar, and
 * answers taps on it. initShow and setData lead to setItem, which looks up the HP, derives isLive
 * from them and hands on to drawFigure. Taps and the hurt effect then rely on the isLive left by
 * that last drawing, and recoverHp compares the new HP with the hp it left. refresh reads the
 * member from the formation again, whereas setItem draws what setData has stored.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { FormConst } from '../../app/items/teams/FormConst'
import { localized } from '../../app/items/texts'
import { models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { ACT_TYPE } from '../../battle/FightConst'
import { Label, type Node, register, Sprite, tween } from '../../engine'
import { CardVO } from '../../partners/CardVO'
import { BaseViewComp, ComStars, SkeletonComponet } from '../../ui'
import { COLOUR } from '../../ui/theme'
import { WonderLandModel } from './WonderLandModel'

const REVIVED = 51007105
/**
 * How high a hurt label rises and how long it takes; the figure goes back to standing after half
 * of SECONDS.
 */
const [RISE, SECONDS] = [100, 1]
const SCALE = 0.62

/** A member of the team beside the board, with the remaining HP. */
export class WonderPartnerCom extends BaseViewComp {
  /**
   * The prefab fills index with 1 to 5, so places count from 1.
   */
  static override readonly saved = ['index']
  /** position in the line-up */
  index = 0
  isLive = false
  /** the HP that were shown last, as decimal text */
  hp = '0'
  /**
   * Null for an empty place and also for a unit that getValid rejects.
   */
  private vo: CardVO | null = null
  /**
   * Skeleton id last requested for nodeSpine, 0 for none; a redraw with the same id loads nothing.
   */
  private shownFigure = 0
  /**
   * Hurt labels at rest, detached from the tree and waiting for playHurt to use them again.
   */
  private readonly labels: Node[] = []

  override initEvents(): void {
    this.setOnClickButton(this.node, this.onTap)
  }

  override initShow(): void {
    this.setItem()
  }

  private get member(): CardVO | null {
    return models.FormModel.getOneWonder(FormConst.WonderLand)?.getMember(this.index) ?? null
  }

  get code(): number {
    return this.vo?.code ?? 0
  }

  /**
   * With redraw false just the unit is stored: hp, isLive and the picture stay those of the
   * previous drawing until setItem runs again.
   */
  setData(vo: CardVO | null, redraw = true): void {
    this.vo = vo?.getValid() ? vo : null
    if (redraw && this.isShow) {
      this.setItem()
    }
  }

  /** Draws the unit's present data. */
  refresh(): void {
    this.setData(this.member)
  }

  private setItem(): void {
    const { vo } = this
    this.setShown('imgNull', !vo)
    this.setShown('nodeLife', !!vo)
    this.setShown('stars', !!vo && vo.star > 0)
    this.updateLabel('labLevel', vo ? `Lv.${vo.level}` : '')
    this.updateLabel('labName', vo?.name ?? '')
    this.hp = vo ? WonderLandModel.ins.hpOf(vo) : '0'
    const most = Number(vo?.getHpLeft ?? 0)
    // An empty place has most 0 and gets share 0 instead of a division by zero; 7500 HP of 10000
    // fill the bar to 0.75.
    const share = most > 0 ? Number(this.hp) / most : 0
    this.isLive = share > 0
    this.get('imgProgress', Sprite, { fill: share })
    this.setShown('imgRevive', !!vo && !this.isLive)
    this.get('stars', ComStars)?.setStars(vo?.star ?? 0)
    this.drawFigure()
  }

  private drawFigure(): void {
    const place = this.get('nodeSpine')
    const skeleton = this.vo instanceof CardVO ? this.vo.skeletonId : 0
    if (!skeleton) {
      place?.getComponent(SkeletonComponet)?.dispose()
      this.shownFigure = 0
      return
    }
    const figure = place?.getComponent(SkeletonComponet)
    if (skeleton !== this.shownFigure) {
      this.shownFigure = skeleton
      zq.display.addSkeleton(skeleton, place, {
        actName: ACT_TYPE.STAND,
        isAutoPlay: true,
        loop: true,
        scale: SCALE,
        tag: 'WonderPartnerCom',
      })
    } else if (this.isLive && figure?.paused) {
      // A revived unit keeps its skeleton id, so nothing is loaded, and the standing loop has to
      // be started again on the paused figure.
      figure.play(ACT_TYPE.STAND, true)
    }
    // Looked up again, because addSkeleton may have changed the component since figure was read.
    const now = place?.getComponent(SkeletonComponet)
    if (now) {
      now.grayScale = !this.isLive
      now.paused = !this.isLive
    }
  }

  // ---------------------------------------------------------------- taps

  private onTap(): void {
    const { vo } = this
    if (vo && this.isLive) {
      zq.display.openTips(vo, false, { showTip: true })
    } else if (vo && WonderLandModel.ins.isThrough) {
      zq.module.toast(Tip.wayIsOver)
    } else if (vo) {
      this.askToRevive()
    }
  }

  private askToRevive(): void {
    const [[code = 0, count = 0] = []] = zq.cfg.get('Demon').get('Config').resurrection
    const item = GameUtils.createOneProp([code, count])
    const cost = { text: String(count), textColor: COLOUR.good.slice(1) }
    // The count is replaced by '#', so splitting there gives the words before and after it, and
    // the number can stand between them in its own colour.
    const [before = '', after = ''] = localized('wonderland.fuhuoyishou', [item?.name ?? '', '#']).split('#')
    const textColor = COLOUR.ink.slice(1)
    const { index } = this
    zq.module.open(UIID.WonderLandRebirthWin, {
      rebirthIdx: index,
      titleName: localized('common.prompt'),
      content: [{ text: before, textColor }, cost, { text: after, textColor }],
      sureObj: {
        func: () => GameUtils.isEnoughItem(code, count, true, true) && zq.proxy.wonderLand.reqParterRevive(index),
      },
    })
  }

  // ---------------------------------------------------------------- events of the unit

  playHurt(amount: number): void {
    const label = this.labels.pop() ?? this.get('labHurt')?.clone()
    if (label) {
      this.node.addChild(label)
      label.active = true
      // A reused label still lies at the height where its last flight ended.
      label.setPosition(0, 0)
      label.opacity = 255
      const text = label.getComponent(Label)
      if (text) {
        text.text = `-${MathUtls.toOneSimple(Math.abs(amount))}`
      }
      tween(label)
        .to(SECONDS, { y: RISE })
        .call(() => {
          // It joins the pool after leaving the tree, so pop can't return a label that is still
          // flying.
          label.removeFromParent()
          this.labels.push(label)
        })
        .start()
    }
    const figure = this.get('nodeSpine')?.getComponent(SkeletonComponet)
    if (figure) {
      figure.playCompeletCall = null
      figure.play(ACT_TYPE.HURT)
      // isLive is read when the timer fires, so a unit that has fallen by then isn't put back into
      // its standing loop.
      this.scheduleOnce(() => this.isLive && figure.play(ACT_TYPE.STAND, true), SECONDS / 2)
    }
  }

  /** Plays the revival, and shows the unit's new HP. */
  playReviveEff(): void {
    zq.display.addSkeleton(REVIVED, this.get('nodeRevive'), { isAutoPlay: true, loop: false })
    this.refresh()
  }

  /** Shows the unit's HP after a fight; if they have grown, the revival is played. */
  recoverHp(): void {
    // The old hp must be read first, since refresh overwrites it.
    const { member, hp } = this
    const now = member ? Number(WonderLandModel.ins.hpOf(member)) : 0
    if (now > Number(hp) && Number(hp) > 0) {
      this.playReviveEff()
    } else {
      this.refresh()
    }
  }

  /**
   * Labels at rest have no parent, so destroying the node would not reach them.
   */
  override onDispose(): void {
    for (const label of this.labels) {
      label.destroy()
    }
  }
}

register('WonderPartnerCom', WonderPartnerCom)
