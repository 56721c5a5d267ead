import { Handler } from '../../app/Handler'
import { zq } from '../../app/zq'
import { tween } from '../../engine'
import type { BaseViewComp } from '../../ui'

const FADE_SECONDS = 0.3
/** by then everything is there, whatever became of the effect */
const PATIENCE = 3
/** the prize, and all around it */
const Box = { prize: 'boxEff', around: ['boxLi', 'boxwai'] } as const

function fadeIn(view: BaseViewComp, boxes: readonly string[]): void {
  for (const box of boxes) {
    const node = view.get(box)
    if (node && node.opacity < 255) {
      tween(node).to(FADE_SECONDS, { opacity: 255 }).start()
    }
  }
}

/** Opens a view with an effect: `showPrize` is called when the prize behind it may be seen, the rest follows. */
export function openBoxes(view: BaseViewComp, effect: number, showPrize: () => void): void {
  for (const box of [Box.prize, ...Box.around]) {
    const node = view.get(box)
    if (node) {
      node.opacity = 0
    }
  }
  let isShown = false
  const show = () => {
    if (!isShown) {
      isShown = true
      showPrize()
      fadeIn(view, [Box.prize])
    }
  }
  const onCue = (_action: string, cue: string) => {
    if (cue === 'event1') {
      show()
    } else if (cue === 'event2') {
      fadeIn(view, Box.around)
    }
  }
  const onEnd = () => {
    show()
    fadeIn(view, Box.around)
  }
  const playing = zq.display.addSkeletonNode(effect, view.get('boxOpenEff'), {
    isAutoPlay: true,
    isAutoRemove: true,
    frameEventCall: Handler.create(view, onCue),
    playCompeletCall: Handler.create(view, onEnd, null, true),
  })
  // also when it can't be played
  view.scheduleOnce(onEnd, playing ? PATIENCE : 0)
}
