import { EditBox } from '../../engine'
import type { BaseViewComp } from '../../ui'
import { SdkUtils } from './SdkUtils'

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
    const box = view.get(target, EditBox)
    if (box && edited.tag === tag) {
      // the browser's own input would hand over its older text when it ends
      box.close()
      box.text = edited.str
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
