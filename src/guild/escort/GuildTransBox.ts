/*
 * Draws one box of a territory, either standing in its place or sliding along the track with its
 * carrier. `setData` hands in the box, and each redraw ends the earlier movement before it picks a
 * look by the model's state. Positions are computed from server time, so a box drawn late starts
 * from where it is by then. The tween moves the node, while an event each second refreshes only
 * the time label.
 */
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register, stopTweens, tween, type Vec2 } from '../../engine'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { BaseViewComp } from '../../ui'
import { COLOUR } from '../../ui/theme'
import { BoxState, type EscortBox, GuildTransNewModel, isSameId } from './GuildTransNewModel'
import { arrowImage, boxImage } from './looks'

/** seconds for which a box stays visible after its arrival */
const REST = 1
const GAP = 2
/** distance from a box to its carrier, and to the carrier's name on the other side */
const AHEAD = { up: 92, down: -72 } as const
const BEHIND = { up: -60, down: 80 } as const

/** One box of a territory, which stands or moves along the track. */
export class GuildTransBox extends BaseViewComp {
  vo: EscortBox | undefined
  sceneHH = 0

  private get model(): GuildTransNewModel {
    return GuildTransNewModel.ins
  }

  override initEvents(): void {
    this.setOnClickButton('btnBox', () => this.vo && zq.module.open(UIID.GuildTransDetailWin, this.vo))
    this.get('iconHead', RoleIcon)?.setClickHandler(
      Handler.create(this, () => GameUtils.checkPlayerInfo(this.vo?.move_role_id, this.vo?.server_id)),
    )
  }

  override initShow(): void {
    this.redraw()
  }

  /**
   * May be called before the view is shown: the box is then only kept, and `initShow` draws it.
   */
  setData(vo: EscortBox, sceneHeight: number): void {
    this.vo = vo
    this.sceneHH = sceneHeight
    if (this.isShow) {
      this.redraw()
    }
  }

  private redraw(): void {
    const { vo, model } = this
    const state = vo && model.open ? model.getBoxState(vo) : BoxState.empty
    // Has to come first: a tween left from the former box would go on moving the node and hide it
    // at the end.
    this.stop()
    this.node.active = state !== BoxState.empty
    if (!vo || state === BoxState.empty) {
      return
    }
    this.drawIcon(vo)
    if (state === BoxState.waiting) {
      this.place({ x: this.column, y: vo.pos * this.scale })
    } else {
      // A box whose time is up is hidden here, although its state remains moving until new data
      // comes.
      this.node.active = this.move(vo)
    }
  }

  // ---------------------------------------------------------------- on the track

  private get scale(): number {
    // Units of the scene for each unit of the track: a scene 800 high and a track of 400 give 2.
    return this.sceneHH / this.model.config.carry_length
  }

  private get column(): number {
    const { width } = this.node
    // `idx` counts from 1: with a width of 100, box 1 has its centre at 50 and box 2 at 152.
    return ((this.vo?.idx ?? 1) - 1) * (width + GAP) + width / 2
  }

  /** Places count from the scene's lower left corner. */
  private inScene({ x, y }: Vec2): Vec2 {
    // A child's position counts from its parent's anchor. In a parent 600 wide with an anchor of
    // 0.5, x 50 becomes -250.
    const { anchorX = 0, anchorY = 0, width = 0, height = 0 } = this.node.parent ?? {}
    return { x: x - anchorX * width, y: y - anchorY * height }
  }

  private place(at: Vec2): void {
    const { x, y } = this.inScene(at)
    this.node.setPosition(x, y)
  }

  private stop(): void {
    stopTweens(this.node)
    this.removeEvent('GlobalPerSecond')
    this.setShown('playNode', false)
    this.setShown('labLevel', true)
  }

  /** Starts the box's movement; false when the box has already arrived. */
  private move(vo: EscortBox): boolean {
    const { nowPos, endPos, leftTime } = this.model.getParam(vo, this.scale, this.column)
    if (leftTime <= 0) {
      return false
    }
    this.place(nowPos)
    tween(this.node)
      .to(leftTime, { position: this.inScene(endPos) })
      .delay(REST)
      .call(() => {
        this.stop()
        this.node.active = false
      })
      .start()
    this.drawCarrier(vo)
    this.addEvent('GlobalPerSecond', this.drawTime)
    this.drawTime()
    return true
  }

  // ---------------------------------------------------------------- drawing

  private colourOf({ move_guild_id }: EscortBox): string {
    return this.model.isOwnGuild(move_guild_id) ? COLOUR.lightGood : COLOUR.lightBad
  }

  private drawIcon(vo: EscortBox): void {
    const isMe = !!vo.move_role_id && isSameId(vo.move_role_id, models.RoleModel.role_id)
    this.updateImg('imgBox', boxImage(vo))
    this.updateLabel('labLevel', `Lv.${vo.level}`)
    this.setShown('imgMe', isMe)
    // Leaves out the player's own box, so this mark and `imgMe` never show together.
    this.setShown('imgTM', !isMe && !!vo.move_role_id && this.model.isOwnGuild(vo.move_guild_id))
    const server = this.model.kuafu && vo.move_role_id ? `[S${vo.server_id}]\n` : ''
    this.updateLabel('labName', { text: `${server}${vo.role_name}`, colour: this.colourOf(vo) })
  }

  /** The carrier walks in front of the box, in both directions. */
  private drawCarrier(vo: EscortBox): void {
    // Must agree with `getParam` in the model, which sends a box with a nonzero `move_is_grab` to
    // the far end of the track.
    const isUp = vo.move_is_grab !== 0
    const way = isUp ? 'up' : 'down'
    this.setShown('playNode', true)?.setPosition(0, AHEAD[way])
    this.get('nodeName')?.setPosition(0, BEHIND[way])
    // the carrier's name or time has the level's place
    this.setShown('labLevel', false)
    const { role_head: head, head_frame } = vo
    this.get('iconHead', RoleIcon)?.setHead({ head, head_frame })
    const isOurs = this.model.isOwnGuild(vo.move_guild_id)
    this.updateImg('imgArrow', arrowImage(isOurs))
    this.get('imgArrow', { scaleY: isUp ? -1 : 1 })
  }

  /**
   * An arrow function, so that `this` is still the box when the event calls it. It ends its own
   * clock once no time is left.
   */
  private readonly drawTime = (): void => {
    const { vo } = this
    const left = vo ? this.model.getParam(vo).leftTime : 0
    const colour = vo && this.colourOf(vo)
    this.updateLabel('labTime', { text: left > 0 ? DateUtils.getFormatBySecond1(left) : '', ...(colour && { colour }) })
    if (left <= 0) {
      this.removeEvent('GlobalPerSecond')
    }
  }
}

register('GuildTransBox', GuildTransBox)
