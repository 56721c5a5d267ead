import type { Node } from '../../engine'

/** distance by which the hand hangs below the control */
export const HAND = 100

/** the tabs along the lower edge lie over the pages, and over all that hangs down from a control */
const TABS = 116

/** Near the lower edge of the screen the hand comes from above. */
export const comesFromAbove = (height: number): boolean => height < TABS + HAND

export function turnFinger(finger: Node | null): void {
  if (finger) {
    finger.scaleY = comesFromAbove(finger.worldPosition.y) ? -1 : 1
  }
}
