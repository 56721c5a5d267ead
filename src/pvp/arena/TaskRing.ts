import { CfgUtils } from '../../app/cfg/CfgUtils'
import { zq } from '../../app/zq'
import { register, Sprite, stopTweens, tween } from '../../engine'
import { BaseViewComp } from '../../ui'
import { COLOUR } from '../../ui/theme'
import type { AreanType } from './AreanType'
import { ArenaModel } from './ArenaModel'

const GLOW = 51003009
const { light: RUNNING, lightGood: READY, lightQuiet: OVER } = COLOUR

/** The content of a ring: a text below, a picture inside, and the closed share. */
export interface RingFace {
  readonly words: string
  readonly colour: string
  readonly icon: string
  readonly share: number
  /** an award waits */
  readonly isReady: boolean
  readonly isOver?: boolean
}

/** The present task, with its award inside a ring that closes with the progress. */
export class TaskRing extends BaseViewComp {
  showFace({ words: text, colour, icon, share, isReady, isOver = false }: RingFace): void {
    this.updateLabel('labTask', { text, colour })
    this.updateImg('imgItem', icon)
    this.get('imgPro', Sprite, { fill: Math.min(1, share) })
    this.setShown('imgGot', isOver)
    this.glow(isReady)
  }

  showTasks(kind: AreanType): void {
    const model = ArenaModel.ins
    const tasks = model.getTasks(kind)
    const open = tasks.find((row) => !model.isClaimed(row, kind))
    const row = open ?? tasks.at(-1)
    if (!row) {
      return
    }
    const done = model.progressOf(row, kind)
    const isReached = done >= row.target
    const colour = isReached ? (open ? READY : OVER) : RUNNING
    this.showFace({
      words: isReached && !open ? `${done}` : `${Math.min(done, row.target)}/${row.target}`,
      colour,
      icon: CfgUtils.getIconByCode(model.taskAward(row, kind)[0]?.[0] ?? 0),
      share: done / row.target,
      isReady: model.hasReadyTask(kind),
      isOver: !open,
    })
  }

  /** An award waits. */
  private glow(isReady: boolean): void {
    const place = this.setShown('nodeEffYuan', isReady)
    if (place && isReady && place.children.length === 0) {
      zq.display.addSkeletonNode(GLOW, place, { isAutoPlay: true, loop: true })
    }
    const item = this.get('imgItem')
    if (!item) {
      return
    }
    stopTweens(item)
    item.angle = 0
    if (isReady) {
      tween(item)
        .to(0.1, { angle: 12 })
        .to(0.2, { angle: -12 })
        .to(0.1, { angle: 0 })
        .delay(0.8)
        .repeatForever()
        .start()
    }
  }
}

register('ArenaTaskRing', TaskRing)
