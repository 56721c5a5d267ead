import type { Node } from '../../engine'

/** distance by which the hand hangs below the control */
export const HAND = 100

/** height of the tabs at the lower edge, which cover the lower parts of pages */
const TABS = 116

/** Whether the hand points from above, because the control is near the lower edge of the screen. */
export const comesFromAbove = (height: number): boolean => height < TABS + HAND

export function turnFinger(finger: Node | null): void {
  if (finger) {
    finger.scaleY = comesFromAbove(finger.worldPosition.y) ? -1 : 1
  }
}
