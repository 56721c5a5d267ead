import type { Node } from '../../engine'

/** how far the hand hangs below what it points at */
export const HAND = 100

/** At the lower edge of the screen the hand comes from above. */
export const comesFromAbove = (height: number): boolean => height < HAND

export function turnFinger(finger: Node | null): void {
  if (finger) {
    finger.scaleY = comesFromAbove(finger.worldPosition.y) ? -1 : 1
  }
}
