import type { Node } from '../../engine'

/** how far the hand hangs below what it points at */
const HAND = 100

/** At the lower edge of the screen the hand comes from above. */
export function turnFinger(finger: Node | null): void {
  if (finger) {
    finger.scaleY = finger.worldPosition.y < HAND ? -1 : 1
  }
}
