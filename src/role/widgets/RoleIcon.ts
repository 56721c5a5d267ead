import { CfgUtils } from '../../app/cfg/CfgUtils'
import { getHeadByCode } from '../../app/cfg/pictures'
import type { ImageRow } from '../../app/cfg/rows'
import { GlobalVar } from '../../app/GlobalVar'
import type { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { Label, Layout, type Node, register, TouchEventName } from '../../engine'
import { BaseViewComp, SkeletonComponet } from '../../ui'
import { RoleEnum } from '../RoleEnum'

/** The data of a player's head; a hero's record or a row of a ranking will do. */
export interface HeadData {
  readonly head?: number
  readonly head_frame?: number
  readonly title?: number
  /** job grade; none hides its badge */
  readonly job?: number
  /** picture for a player without a head */
  readonly defaultHead?: string
  readonly defaultHeadFrame?: string
  readonly hideTitle?: boolean | number
  readonly isSameGuild?: boolean | number
  /** picture in place of the head's own */
  readonly icon?: string
}

const FRAME = 'common1#player1_kuang'
/** looks with movement of their own */
const ANIMATED = 2
const EMPTY_TITLE = 60300100
/** hangs less low than others */
const FLAT_FRAME = 60200001
/** height of the widget's own prefab: smaller heads have everything nearer */
export const HEAD_SIZE = 120

/** A player's head with all that belongs to it, wherever one is shown. */
export class RoleIcon extends BaseViewComp {
  private head: HeadData = {}
  private roleId: number | string | undefined
  private isLocked = false
  private handler: Handler | null = null
  private listens = false

  override initShow(): void {
    this.redraw()
    this.greyOut()
  }

  /** With a role id the server is named, too. */
  setHead(data: HeadData | null | undefined, roleId?: number | string): this {
    this.head = data ?? {}
    this.roleId = roleId
    if (this.isShow) {
      this.redraw()
      this.greyOut()
    }
    return this
  }

  setLock(isLocked: boolean): this {
    this.isLocked = isLocked
    if (this.isShow) {
      this.greyOut()
    }
    return this
  }

  setClickHandler(handler: Handler): this {
    this.removeClickHandler()
    this.handler = handler
    if (!this.listens) {
      this.listens = true
      this.node.on(TouchEventName.End, () => this.handler?.run(), this)
    }
    return this
  }

  removeClickHandler(): void {
    this.handler?.recover()
    this.handler = null
  }

  override onDispose(): void {
    this.removeClickHandler()
  }

  // ---------------------------------------------------------------- drawing

  private redraw(): void {
    const { head, head_frame, title = 0, hideTitle, isSameGuild, icon, defaultHead } = this.head
    this.drawLook('imgHead', head, () => icon ?? (head ? getHeadByCode(head) : defaultHead))
    this.drawLook('imgFrame', head_frame, () => this.framePicture())
    this.updateImg('imgGuild', isSameGuild ? 'common1_zh#img_tongzong' : '')
    this.animate('title', title > 0 && title !== EMPTY_TITLE && !hideTitle ? title : 0)
    this.drawServer()
    this.drawJob()
  }

  private framePicture(): string {
    const { head_frame: frame, defaultHeadFrame = FRAME } = this.head
    return frame && GlobalVar.isEnterGame ? CfgUtils.getIconByCode(frame) : defaultHeadFrame
  }

  /** A look moves, or it is a picture. */
  private drawLook(place: string, code: number | undefined, picture: () => string | undefined): void {
    const isAnimated = !!code && GlobalVar.isEnterGame && CfgUtils.getCfgByCode<ImageRow>(code)?.type === ANIMATED
    this.animate(place, isAnimated ? code : 0)
    this.updateImg(place, isAnimated ? '' : picture(), false)
  }

  private animate(place: string, effect: number | string): void {
    const node = this.get(place)
    if (effect) {
      zq.display.addSkeleton(effect, node, { isAutoPlay: true, loop: true })
    } else {
      node?.getComponent(SkeletonComponet)?.dispose()
    }
  }

  private drawServer(): void {
    const { roleId } = this
    const words = roleId === undefined ? '' : this.localized('chat.kf', GameUtils.roleID2SID(roleId))
    const label = this.updateLabel('lbServer', words)
    if (label && roleId !== undefined) {
      const below = this.head.head_frame === FLAT_FRAME ? -62 : -70
      hang(label.node, (below * this.node.height) / HEAD_SIZE)
    }
  }

  private drawJob(): void {
    const { job } = this.head
    const isShown = job !== undefined && job !== null
    this.setShown('imgJob', isShown)
    this.setShown('labelJob', isShown)
    if (!isShown || !GlobalVar.isEnterGame) {
      return
    }
    const row = zq.cfg.get('Role').get('Job').get(job)
    const outline = RoleEnum.JobQualityOutLine[row?.quality ?? -1]
    this.updateImg('imgJob', row ? `picture@role/job/job_${row.quality}_t` : '', false)
    this.updateLabel('labelJob', row?.name ?? '')
    if (outline) {
      this.get('labelJob', Label, { outline: `#${outline}` })
    }
    this.animate('imgJob', row?.effect ?? 0)
  }

  private greyOut(): void {
    for (const place of ['imgHead', 'imgFrame']) {
      this.updateImg(place, { grey: this.isLocked })
    }
  }
}

/** Prefabs lay their nodes out, so a place is a rule. */
function hang(node: Node, y: number): void {
  const layout = node.getComponent(Layout)
  if (layout) {
    layout.pin = { left: -20, right: -20, centreY: y }
  } else {
    node.setPosition(0, y)
  }
}

register('RoleIcon', RoleIcon)
