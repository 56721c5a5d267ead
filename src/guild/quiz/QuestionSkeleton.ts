/*
 * Shows one figure on the quiz floor and animates it. QuestionPage places the node and then calls
 * dress; after that QuestionMove calls walk when places change and die when the figure's side has
 * lost. targetPos is the place where the figure stands or is heading, and isMove is true while it
 * walks.
 */
import { Handler } from '../../app/Handler'
import { SystemType } from '../../app/items/GameEnum'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { register, tween } from '../../engine'
import { RoleImage } from '../../role/widgets/RoleImage'
import { BaseViewComp } from '../../ui'
import { type Place, QuizSide } from './QuestionMove'

/** scale of a figure on the floor */
const SMALL = 0.56
const WALK_SECONDS = 1.2
const FALL_SECONDS = 0.5

/** A figure in the crowd of the quiz. */
export class QuestionSkeleton extends BaseViewComp {
  /** the player has the number 0 */
  index = 0
  type: QuizSide = QuizSide.true
  targetPos: Place = { x: 0, y: 0 }
  isMove = false

  get isRobot(): boolean {
    return this.index > 0
  }

  /** `model`: a look, followed by 1 or 2 for the sex */
  dress(index: number, model: number): void {
    this.index = index
    const { x, y } = this.node
    this.targetPos = { x, y }
    // 10012 splits into skin 1001 and sex 2.
    const [skin, sex] = [Math.floor(model / 10), model % 10]
    const rider = zq.cfg.get('Image').get('MountSkin').values[0]?.id ?? 0
    const lead = { code: skin, dresses: [{ key: skin, value: 0 }], sex, horses: [{ key: rider, value: 0 }] }
    this.get('RoleImage', RoleImage)?.setViewData(
      this.isRobot ? { formation: { lead }, code_list: [skin, rider] } : { role_id: models.RoleModel.role_id },
    )
    this.get('figure')?.setScale(SMALL)
    this.setShown('head', !this.isRobot)
    this.updateImg('imgHead', this.isRobot ? '' : models.RoleModel.vo.icon)
    // Has to follow setScale, which would otherwise undo the mirroring.
    this.face(this.type)
  }

  /** Turns the figure towards the middle of the floor. */
  private face(side: QuizSide): void {
    this.turn(side === QuizSide.true)
  }

  private turn(isRight: boolean): void {
    const figure = this.get('figure')
    if (figure) {
      // Drops the old sign first, so the figure keeps its size and turning the same way twice
      // changes nothing.
      figure.scaleX = Math.abs(figure.scaleX) * (isRight ? 1 : -1)
    }
  }

  walk(place: Place, side: QuizSide): void {
    // moveAll calls this for the whole crowd; a figure that keeps its place needs no tween and
    // stays free to move.
    if (place.x === this.targetPos.x && place.y === this.targetPos.y) {
      return
    }
    // The figure looks where it is going, and turns back to the middle on arrival.
    this.turn(place.x > this.node.x)
    this.targetPos = place
    this.isMove = true
    tween(this.node)
      .to(WALK_SECONDS, { x: place.x, y: place.y })
      .call(() => {
        this.isMove = false
        this.face(side)
      })
      .start()
  }

  die(): void {
    const figure = this.get('RoleImage', RoleImage)
    const { node } = this
    this.setShown('head', false)
    figure?.setSystemVisible(SystemType.Rider, false)
    figure?.playAction(SystemType.Image, { actName: 'fall', playCompeletCall: Handler.create(this, () => {}) }, false)
    tween(node)
      .to(FALL_SECONDS, { opacity: 0 })
      .call(() => {
        // The node is switched off but not destroyed, so it remains a child of its layer.
        node.active = false
      })
      .start()
  }
}

register('QuestionSkeleton', QuestionSkeleton)
