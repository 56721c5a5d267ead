import { YunUtils } from '../../app/events/YunUtils'
import { type Node, stopTweens, tween } from '../../engine'
import { type DataTip, EVENT_TIP_HEIGHT, eventTipBox, placeEventTips, tipNode } from './tipNode'

const SLIDE_SECONDS = 0.2
const SHOWN_SECONDS = 2
const MOST_WAITING = 2

/** Progress in the targets of a pray event, as the server tells it. */
export interface PrayProgress {
  id: number
  task_id: number
  value: number | string
  target: number | string
}

const isReached = ({ value, target }: PrayProgress): boolean => Number(value) === Number(target)

/** The event's own look, by its kind and its skin. */
const prefabOf = (event: number): string => YunUtils.getPrefab(event, 1, YunUtils.getActCfg(event)?.skin ?? 1)

/** Tells how far the targets of pray events are, in one notice that is used again and again. */
export class PrayTips {
  /** a notice is shown; a tap on it ends that */
  isPlaying = false
  private box: Node | null = null
  private node: Node | null = null
  private tip: DataTip | null = null
  private waiting: PrayProgress[] = []

  add(progress: PrayProgress): void {
    if (this.isPlaying && this.waiting.length >= MOST_WAITING) {
      this.waiting = this.waiting.filter(isReached)
    }
    this.waiting.push(progress)
    if (!this.isPlaying) {
      this.next()
    }
  }

  private next(): void {
    const progress = this.waiting.shift()
    if (!progress) {
      this.isPlaying = false
    } else if (this.node?.isValid) {
      this.play(progress)
    } else {
      tipNode<DataTip>(prefabOf(progress.id), 'PrayTreeTips', (node, tip) => {
        this.node = node
        this.tip = tip
        this.box = this.box?.isValid ? this.box : eventTipBox('prayTipNode')
        this.play(progress)
      })
    }
  }

  private play(progress: PrayProgress): void {
    const node = this.node as Node
    if (this.box) {
      placeEventTips(this.box)
      this.box.addChild(node)
    }
    this.tip?.setViewData(progress)
    // one that was tapped away may still be on its way
    stopTweens(node)
    node.setPosition(0, EVENT_TIP_HEIGHT)
    this.isPlaying = true
    tween(node)
      .to(SLIDE_SECONDS, { position: { x: 0, y: -node.height / 2 } })
      .delay(SHOWN_SECONDS)
      .call(() => {
        if (this.waiting.length === 0) {
          node.removeFromParent()
        }
        this.next()
      })
      .start()
  }
}
