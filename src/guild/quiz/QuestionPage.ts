/*
 * Runs one challenge on screen, from the first question to the result window. onQuestion stores
 * what the server sends, ask shows it and starts the clock, countDown ends the choice and sends
 * the side, onResult lets the losing side fall, and goOn asks again or ends the quiz. answerUntil
 * separates these phases: while it is 0, neither the clock nor a click on a side has an effect.
 * QuestionMove decides where figures stand; this page loads them and sorts their drawing order.
 */
import type { Message } from '../../../proto'
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { game, type Node, tween } from '../../engine'
import { resources } from '../../framework'
import { BaseWinComp } from '../../ui'
import { QuestionModel, QuestionVal } from './QuestionModel'
import { QuestionMove, QuizSide } from './QuestionMove'
import { QuestionSkeleton } from './QuestionSkeleton'

/** seconds */
export const QuestionTimeType = {
  nextQuestion: 3,
  commitDelay: 2,
  randomMove: 2,
  modelMove: 1.2,
  verifyTier: 1.6,
} as const
const FIGURE = 'gui/question/QuestionSkeleton'
const MOST = 32
/** mounts are wider than riders: figures at the edges need more room */
const CLOSER = 0.9
const PLAIN_LOOK = 0.95
const BEST_LOOK = 5
const SLIDE_SECONDS = 0.2
const FADE_SECONDS = 1
const BUTTONS = { [QuizSide.true]: 'btnTure', [QuizSide.false]: 'btnFault' } as const
const FLOORS = { [QuizSide.true]: 'imgFloorT', [QuizSide.false]: 'imgFloorF' } as const
const SIDES = [QuizSide.true, QuizSide.false] as const
const { challengeTime } = QuestionVal.Keys

/** Counts a try that had no result when the player left: the server doesn't send the new count. */
function countChallenge(): void {
  const model = QuestionModel.ins
  const used = (model.get(challengeTime) ?? 0) + 1
  // Capped at the limit: with a limit of 3 and 3 tries used, the count stays 3.
  model.setData(challengeTime, Math.min(model.config.challenge_limit, used))
}

const opposite = (side: QuizSide): QuizSide => (side === QuizSide.true ? QuizSide.false : QuizSide.true)

/** The quiz: all players run to the side for true or for false, and the wrong side falls. */
export class QuestionPage extends BaseWinComp<undefined> {
  private crowd = new QuestionMove(1)
  private side: QuizSide = QuizSide.true
  private index = 0
  private right = 0
  private question = 0
  private hasResult = false
  /** server time; 0 while no answer can be given */
  private answerUntil = 0
  private shuffles = ''
  /**
   * The x of each button before its first slide, so that repeated slides come back to the same
   * spot.
   */
  private readonly homes = new Map<Node, number>()

  override initEvents(): void {
    this.addEvent('QuestionStart', () => zq.proxy.question.reqQuestion())
    this.addEvent('QuestionAnswerDispatch', (_, body) => this.onQuestion(body))
    this.addEvent('QuestionResult', (_, body) => this.onResult(body))
    this.addEvent('GlobalPerSecond', () => this.countDown())
    this.setOnClickButton('btnExit', this.onClickClose)
    // Without a question or a result the quiz can't go on, so a failure of either request leads
    // back to the entry window.
    for (const request of [Ask.question, Ask.answerQuestion]) {
      this.onResActionFail(request, this.goBack)
    }
    for (const side of SIDES) {
      this.setOnClickButton(BUTTONS[side], () => this.choose(side))
    }
  }

  override initView(): void {
    // The player and the config's number of robots, at most the 32 places that QuestionMove has.
    // The first 16 places are on the left, so 21 figures start as 16 and 5.
    const count = Math.min(MOST, QuestionModel.ins.config.model + 1)
    this.crowd = new QuestionMove(count)
    this.get('skeLayer')?.setScale(CLOSER)
    for (let at = 0; at < count; at++) {
      this.bring(at)
    }
    this.markSide()
    zq.sysTipsMgr.setHidden(true)
    zq.module.open(UIID.QuestionCountdownWin)
  }

  // ---------------------------------------------------------------- the crowd

  /** A random look; most figures wear the most common one. */
  private someLook(): number {
    const [first, ...others] = zq.cfg.get('Image').get('RoleSkin').values
    const seen = others.filter(
      ({ id, quality = 0 }) => quality < BEST_LOOK && models.RoleModel.isImgResCanShowOnGame(id),
    )
    const other = seen[Math.floor(game.chance() * seen.length)]
    const look = game.chance() > PLAIN_LOOK && other ? other : first
    // Packs look and sex into one number, which dress takes apart again: look 1001 with sex 2
    // becomes 10012.
    return (look?.id ?? 0) * 10 + (game.chance() < 0.5 ? 1 : 2)
  }

  private bring(at: number): void {
    const layer = this.get('skeLayer')
    resources.loadPrefabNode(FIGURE, (node) => {
      const figure = node.getComponent(QuestionSkeleton)
      const place = this.crowd.sketonPosMap[at]
      // The page may have closed by the time the figure is loaded; a node that can't join the
      // crowd is destroyed instead of being left without a parent.
      if (!layer?.isValid || !figure || !place) {
        node.destroy()
        return
      }
      node.name = `skeNode${at}`
      layer.addChild(node)
      // Position and side must be set before dress, which takes the node's position as its target
      // and turns the figure by its type.
      node.setPosition(place.x, place.y)
      this.crowd.join(figure, place.x < 0 ? QuizSide.true : QuizSide.false)
      figure.dress(at, this.someLook())
      if (at === 0) {
        this.crowd.selfSke = figure
      }
      if (this.crowd.liveLen === this.crowd.skeSum) {
        this.sortLayer()
      }
    })
  }

  /** Figures that stand lower on the floor are drawn in front. */
  private sortLayer(): void {
    const layer = this.get('skeLayer')
    const figures = [...this.crowd.skeArrL, ...this.crowd.skeArrR].sort((a, b) => b.targetPos.y - a.targetPos.y)
    for (const [at, { node }] of figures.entries()) {
      if (layer && node.isValid) {
        node.siblingIndex = at
      }
    }
  }

  private readonly shuffle = (): void => {
    this.crowd.randomMove()
    this.sortLayer()
    this.scheduleOnce(() => this.sortLayer(), QuestionTimeType.verifyTier)
  }

  // ---------------------------------------------------------------- a question

  private onQuestion({ title_id, number }: Message<'Res_Question'>): void {
    // Read before index changes. Only the first question is shown at once; a later one waits in
    // question and index until goOn calls ask.
    const isFirst = this.index === 0
    this.question = title_id
    this.index = number ?? this.index + 1
    if (isFirst) {
      // If the first number is 4, the three questions before it count as answered rightly.
      this.right = this.index - 1
      this.ask()
    }
  }

  private ask(): void {
    const { title = '' } = zq.cfg.get('Question').get('Question').get(this.question) ?? {}
    this.updateLabel('labTitle', this.localized('question.timu', [this.index, title]))
    this.answerUntil = zq.timer.getServerTime() + QuestionModel.ins.config.answer_cd
    this.shuffle()
    this.shuffles = this.setSchedule(this.shuffle, QuestionTimeType.randomMove)
    this.countDown()
  }

  private countDown(): void {
    if (this.answerUntil === 0) {
      return
    }
    const left = this.answerUntil - zq.timer.getServerTime()
    this.updateLabel('labelCountDown', Math.max(0, left))
    // With server time 100 and answer_cd 10, the label shows 0 at 110 and a choice still counts;
    // the clock ends only after that.
    if (left < 0 && zq.timer.isSure) {
      // Must come before the delay: it sets answerUntil to 0, so the next tick can't send a second
      // answer and the side can't change any more. The delay of 2 seconds also outlasts a walk of
      // 1.2.
      this.stopTimers()
      this.scheduleOnce(() => {
        zq.proxy.question.reqSub(this.side)
        this.slideButtons(true)
      }, QuestionTimeType.commitDelay)
    }
  }

  private stopTimers(): void {
    this.answerUntil = 0
    this.removeSchedule(this.shuffles)
  }

  private slideButtons(isOut: boolean): void {
    for (const side of SIDES) {
      const button = this.get(BUTTONS[side])
      if (button) {
        const home = this.homes.get(button) ?? button.x
        this.homes.set(button, home)
        // Each button leaves towards its own edge by twice its width, so one of 250 moves 500.
        const way = (side === QuizSide.true ? -1 : 1) * button.width * 2
        tween(button)
          .to(SLIDE_SECONDS, { x: isOut ? home + way : home })
          .start()
      }
    }
  }

  private choose(side: QuizSide): void {
    if (this.answerUntil === 0 || side === this.side) {
      return
    }
    if (this.crowd.selfSke?.isMove) {
      zq.module.toast(Tip.isWalking)
      return
    }
    this.side = side
    this.markSide()
    this.crowd.moveSelf(side)
    this.sortLayer()
  }

  private markSide(): void {
    for (const side of SIDES) {
      this.setShown(`imgFloorSelect${side}`, side === this.side)
    }
  }

  // ---------------------------------------------------------------- results

  private onResult({ flag }: Message<'Res_Question_Result'>): void {
    this.hasResult = true
    this.right += flag ? 1 : 0
    // flag tells whether the player chose rightly: on true the other side falls, on false the
    // player's own.
    const losing = flag ? opposite(this.side) : this.side
    const floor = this.get(FLOORS[losing])
    if (floor) {
      tween(floor)
        .to(FADE_SECONDS, { opacity: 0 })
        .call(() => this.crowd.fall(losing))
        .start()
    }
    // Three seconds cover the fade of 1 and the fall of 0.5, so the losing side is gone before the
    // next question or the result.
    this.scheduleOnce(() => this.goOn(flag), QuestionTimeType.nextQuestion)
  }

  private goOn(isRight: boolean): void {
    if (isRight && this.right < QuestionModel.ins.config.question_time) {
      this.slideButtons(false)
      for (const side of SIDES) {
        const floor = this.get(FLOORS[side])
        if (floor) {
          floor.opacity = 255
        }
      }
      this.ask()
    } else {
      // fall empties the list of a side, so this difference counts the figures lost over all
      // questions, not just the last one.
      const fallen = this.crowd.skeSum - this.crowd.liveLen
      zq.module.open(UIID.QuestionResultWin, [isRight, fallen, this.right])
    }
  }

  override onClickClose(): void {
    GameUtils.openAlertWin({ content: this.localized('question.tuichuyouxi'), sureObj: { func: () => this.goBack() } })
  }

  private goBack(): void {
    this.close()
    zq.module.open(UIID.QuestionEnterWin)
  }

  override onDispose(): void {
    this.stopTimers()
    zq.sysTipsMgr.setHidden(false)
    // An index above 0 means that a question has come. hasResult stays true after the first
    // result, so this applies only to a quiz left before any result.
    if (this.index > 0 && !this.hasResult) {
      countChallenge()
    }
  }
}
