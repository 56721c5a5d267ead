/*
 * Holds the windows around a challenge: entrance, rules, tasks, countdown and result. The entrance
 * opens the quiz page if attempts are left. The countdown follows the server's time and announces
 * its end with the QuestionStart event. Closing the result removes the quiz page and leads members
 * of a guild back to the entrance. Progress, tasks and attempts are read from QuestionModel, and
 * awards are requested through the question proxy.
 */
import { RecordedClaim } from '../../app/claims'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register, Shape } from '../../engine'
import { RoleImage } from '../../role/widgets/RoleImage'
import { BaseItem, BaseWinComp, ClaimButton, claimOf, showGoal, XListItem } from '../../ui'
import type { QuizTask } from './feature'
import { QuestionModel, QuestionVal } from './QuestionModel'

const { Red } = QuestionVal
const COLOUR = { words: 'FFF9C9', count: '8AFF92' } as const
/**
 * Tasks with an award to fetch come first, claimed ones last. A state missing here would drop its
 * tasks from the list.
 */
const ORDER: readonly RecordedClaim[] = [RecordedClaim.ready, RecordedClaim.pending, RecordedClaim.claimed]
/**
 * Both in degrees. STEP must divide TURN, or the last sector wouldn't close the circle: 360 / 15
 * gives 24 steps.
 */
const TURN = 360
const STEP = 15
/** of the disc, which stays golden */
const RIM = 20

/** The entrance to the quiz. */
export class QuestionEnterWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.setOnClickButton('btnTask', () => zq.module.open(UIID.QuestionTaskWin))
    this.setOnClickButton('btnRule', () => zq.module.open(UIID.QuestionHelpWin))
    this.setOnClickButton('btnStart', () => {
      // The entrance closes only if the quiz page opens. Without attempts it stays, and a toast
      // tells why.
      if (QuestionModel.ins.left > 0) {
        zq.module.open(UIID.QuestionPage)
        this.close()
      } else {
        zq.module.toast('question.cishuyongjin', true)
      }
    })
  }

  override initView(): void {
    this.get('RoleImage', RoleImage)?.setViewData({ role_id: models.RoleModel.role_id })
    this.bindRed(Red.taskGet, undefined, 'btnTask')
    this.bindRed(Red.challenge, undefined, 'btnStart')
    this.keepDrawn(this.drawLeft)
  }

  private drawLeft(): void {
    this.updateRichText('labLeft', [
      { text: this.localized('question.jinrishengyucishu'), textColor: COLOUR.words },
      { text: QuestionModel.ins.left, textColor: COLOUR.count },
    ])
  }

  override onDispose(): void {
    zq.gms.dispatchEvent('GoOpenLeftMenu')
  }
}

export class QuestionHelpWin extends BaseWinComp<undefined> {
  override initView(): void {
    const { dec_title, dec_content } = QuestionModel.ins.config
    this.updateLabel('labTitle', dec_title)
    this.updateRichText('labContent', dec_content)
  }
}

/** Lists the tasks of the quiz with their awards. */
export class QuestionTaskWin extends BaseWinComp<undefined> {
  override initView(): void {
    this.keepDrawn(this.drawTasks)
  }

  private drawTasks(): void {
    const { ins } = QuestionModel
    // Rows get this function with their data, so that a row can close the window it belongs to.
    const close = () => this.close()
    // Groups the tasks by state and keeps their order within a group. Tasks that are claimed,
    // ready and pending, in this order, are listed as ready, pending, claimed.
    const tasks = ORDER.flatMap((state) => ins.tasks.filter((task) => ins.stateOf(task) === state))
    this.updateXList(
      'listTask',
      tasks.map((task) => ({ task, close })),
    )
  }
}

export class QuestionTaskItem extends XListItem<{ readonly task: QuizTask; readonly close: () => void }> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', () => {
      const { task, close } = this.data
      // The same button has two uses: it fetches the award of a finished task, and otherwise
      // closes the window so that the player can go on with the quiz.
      if (QuestionModel.ins.progress >= task.target) {
        zq.proxy.question.reqAward({ cid: task.cid, task_id: task.id })
      } else {
        close()
      }
    })
  }

  override dataChanged(): void {
    const { task } = this.data
    const { ins } = QuestionModel
    // Capped, so that neither label nor bar runs past the goal: a progress of 7 with a target of 5
    // shows 5/5 and a full bar.
    const done = Math.min(task.target, ins.progress)
    const isDone = done >= task.target
    const isClaimed = ins.stateOf(task) === RecordedClaim.claimed
    this.get('BaseItem', BaseItem, { data: GameUtils.createOneProp(task.award[0]) })
    this.updateLabel('labDec', GameUtils.replaceText(task.dec, [task.target]))
    this.updateLabel('labBar', `${done}/${task.target}`)
    showGoal(this, 'barTask', done / task.target)
    this.get('btnGet', ClaimButton, { state: claimOf(isDone, isClaimed) })
  }
}

/** Shown until the other players have arrived. */
export class QuestionCountdownWin extends BaseWinComp<undefined> {
  /** the window must stay open: its end starts the first question */
  override clickDarkClose = true
  /**
   * Server time at which the countdown ends.
   */
  private until = 0
  /**
   * The number that drawFound shows next.
   */
  private found = 0

  override initEvents(): void {
    this.addEvent('GlobalPerSecond', () => this.tick())
  }

  override initView(): void {
    const { question_open, model } = QuestionModel.ins.config
    this.until = zq.timer.getServerTime() + question_open
    this.found = 0
    // The count reaches its end one second before the countdown does. With a question_open of 6
    // and a model of 19, a step comes every 5 / 20 = 0.25 seconds, and 20/20 appears after 5
    // seconds.
    this.setSchedule(() => this.drawFound(model + 1), (question_open - 1) / (model + 1))
    // Shows 0 at once; the first scheduled step then shows 1.
    this.drawFound(model + 1)
    this.tick()
  }

  private drawFound(all: number): void {
    this.updateLabel('labMatch', `${this.localized('common.pipei')}${this.found}/${all}`)
    // Raised after drawing and capped, so further steps repeat the full number.
    this.found = Math.min(all, this.found + 1)
  }

  private tick(): void {
    const left = this.until - zq.timer.getServerTime()
    this.updateLabel('labTime', left < 0 ? '' : left)
    // Not a test for exactly zero, since a late tick may already find a negative rest. The window
    // closes before the event starts the first question.
    if (left <= 0) {
      this.close()
      zq.gms.dispatchEvent('QuestionStart')
    } else {
      this.wipe()
    }
  }

  /** Turns a dark sector around once a second. */
  private wipe(): void {
    const shape = this.get('mask', Shape)
    const radius = (this.get('mask')?.width ?? 0) / 2 - RIM
    // Each step is scheduled with its own angle. The full circle is due after 0.8 seconds, so one
    // turn is finished before the next tick starts another. Without a mask nothing is scheduled.
    for (let angle = STEP; shape && angle <= TURN; angle += STEP) {
      this.scheduleOnce(() => drawSector(shape, radius, angle), (angle / TURN) * 0.8)
    }
  }
}

/** From twelve o'clock on, clockwise. */
function drawSector(shape: Shape, radius: number, angle: number): void {
  // The sector starts at the centre, and the points of the arc follow.
  const points = [0, 0]
  for (let at = 0; at <= angle; at += STEP) {
    // Turns a clockwise angle from the top into the usual one: 0 becomes 90 degrees, which is
    // straight up, and 90 becomes 0, which is to the right.
    const turn = ((90 - at) * Math.PI) / 180
    points.push(Math.cos(turn) * radius, Math.sin(turn) * radius)
  }
  // Cleared first, because each larger sector replaces the one before. The fill is translucent and
  // would darken if sectors piled up.
  shape
    .clear()
    .polygon(...points)
    .fill('#0c1c2499')
}

/** won, how many have fallen, how many answers were right */
export type QuizResult = readonly [isWon: boolean, fallen: number, right: number]

export class QuestionResultWin extends BaseWinComp<QuizResult> {
  override initEvents(): void {
    this.setOnClickButton('btnSure', this.close)
  }

  override initView(): void {
    // The number of fallen comes before the number of right answers: [true, 11, 5] means won, 11
    // fallen and 5 right.
    const [isWon, fallen, right] = this._vdata
    this.updateImg('imgPicture', `gui/question/img/question1/img_${isWon ? 'win' : 'lose'}`)
    this.updateImg('imgTitle', `gui/question/img/question1_zh#tietle_${isWon ? 'win' : 'lose'}`)
    this.updateImg('imgFrame', `gui/question/img/question1#di_${isWon ? 2 : 1}`)
    this.updateLabel('labRight', this.localized('question.dadui', [right]))
    this.updateLabel('labFallen', this.localized('question.taotai', [fallen]))
  }

  /**
   * Done on disposal and not in the button's handler, so it doesn't depend on the button. A player
   * without a guild gets no entrance.
   */
  override onDispose(): void {
    zq.module.remove(UIID.QuestionPage)
    if (models.GuildModel.guild_id) {
      zq.module.open(UIID.QuestionEnterWin)
    }
  }
}

register('QuestionTaskItem', QuestionTaskItem)
