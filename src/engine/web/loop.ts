// Turns the game's frames at the pace of the screen, or slower where the game wants to spare the battery.
import { Button } from '../controls/Button'
import { game } from '../director'

/** after a longer break the game goes on where it was, instead of leaping ahead */
const LONGEST_STEP = 0.25
/** screens do not keep their pace exactly */
const TOLERANCE_MS = 2

function canPlayerAct(): boolean {
  return game.root
    .getComponentsInChildren(Button)
    .some((button) => button.enabledInHierarchy && game.inView(button.node))
}

/** `playable` runs after the first frame with a control to tap; gives a function that ends the frames */
export function runFrames(playable = () => {}): () => void {
  let last = performance.now()
  let handle = 0
  let isWaiting = true
  const turn = (now: number) => {
    handle = requestAnimationFrame(turn)
    const passed = now - last
    if (passed >= 1000 / game.frameRate - TOLERANCE_MS) {
      last = now
      game.tick(Math.min(LONGEST_STEP, passed / 1000))
      if (isWaiting && canPlayerAct()) {
        isWaiting = false
        // how long a start takes, for measurements here and in the field
        performance.mark('playable')
        setTimeout(playable)
      }
    }
  }
  handle = requestAnimationFrame(turn)
  return () => cancelAnimationFrame(handle)
}

/** the browser tells when the page is hidden; frames stop by themselves then */
export function watchVisibility(changed: (isVisible: boolean) => void): void {
  let wasVisible = !document.hidden
  const look = () => {
    const isVisible = !document.hidden
    if (isVisible !== wasVisible) {
      wasVisible = isVisible
      changed(isVisible)
    }
  }
  document.addEventListener('visibilitychange', look)
  window.addEventListener('pagehide', look)
}
