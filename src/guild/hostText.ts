import { EditBox } from '../engine'
import { SdkUtils } from '../net/host/SdkUtils'
import type { BaseViewComp } from '../ui'

/** Lets the host's own editor write into these boxes: its text is for the one that was touched last. */
export function listenToHost(view: BaseViewComp, boxes: readonly string[], onText: () => void = () => {}): void {
  let [tag, target] = ['', '']
  for (const box of boxes) {
    view.get(box)?.on(
      'editing-began',
      () => {
        ;[tag, target] = [SdkUtils.listenTTEditComp(), box]
      },
      view,
    )
    view.get(box)?.on('text-changed', onText, view)
  }
  view.addEvent('TTEditComp', (_, edited) => {
    if (tag && edited.tag === tag) {
      view.get(target, EditBox, { text: edited.str })
      onText()
    }
  })
}

/** Goes on with the words only when they may be shown to others. */
export function whenClean(content: string, onClean: (content: string) => void, onRisky: () => void): void {
  SdkUtils.checkSensitive({
    content,
    callback: (answer) => (answer.risky ? onRisky() : onClean(answer.content)),
  })
}
