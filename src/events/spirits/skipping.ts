import { storage } from '../../framework'
import { type BaseViewComp, XToggle } from '../../ui'

export const isSkipped = (key: string): boolean => storage.getNumber(key) !== 0

/** The box "toggle" remembers whether the play before a draw is skipped. */
export function initSkip(view: BaseViewComp, key: string): void {
  view
    .get('toggle', XToggle, { isChecked: isSkipped(key) })
    ?.setOnClickToggle(({ isChecked }: { isChecked: boolean }) => storage.set(key, isChecked ? '1' : ''))
}
