import { Handler } from '../../app/Handler'
import { zq } from '../../app/zq'
import { tween } from '../../engine'
import type { BaseViewComp } from '../../ui'

const FADE_SECONDS = 0.3
/** seconds after which everything is shown, even if the effect has failed */
const PATIENCE = 3
/** nodes that are faded in: the prize, and the nodes around it */
const Box = { prize: 'boxEff', around: ['boxLi', 'boxwai'] } as const

function fadeIn(view: BaseViewComp, boxes: readonly string[]): void {
  for (const box of boxes) {
    const node = view.get(box)
    if (node && node.opacity < 255) {
      tween(node).to(FADE_SECONDS, { opacity: 255 }).start()
    }
  }
}

/** Opens a view with an effect. `showPrize` is called when the effect uncovers the prize, the other nodes follow. */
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
  // ends also if the effect can't be played
  view.scheduleOnce(onEnd, playing ? PATIENCE : 0)
}
