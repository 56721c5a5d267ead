import { storage } from '../../framework'
import { type BaseViewComp, XToggle } from '../../ui'

export const isSkipped = (key: string): boolean => storage.getNumber(key) !== 0

/** Connects the check box "toggle" with the option to skip the animation of a draw. */
export function initSkip(view: BaseViewComp, key: string): void {
  view
    .get('toggle', XToggle, { isChecked: isSkipped(key) })
    ?.setOnClickToggle(({ isChecked }: { isChecked: boolean }) => storage.set(key, isChecked ? '1' : ''))
}
