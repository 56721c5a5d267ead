// Fingers, mouse and keys on their way into the game.
import { game } from '../director'
import type { Screen } from './screen'

export function listenToPlayer(screen: Screen): void {
  const { canvas } = screen
  const forward = (event: PointerEvent, kind: 'begin' | 'move' | 'end' | 'cancel') => {
    const { x, y } = screen.locate(event.clientX, event.clientY)
    game.touch[kind](event.pointerId, x, y)
  }
  canvas.style.touchAction = 'none'
  canvas.addEventListener('pointerdown', (event) => {
    if (event.button === 0) {
      // a finger that leaves the column still belongs to what it pressed
      canvas.setPointerCapture(event.pointerId)
      forward(event, 'begin')
    }
  })
  canvas.addEventListener('pointermove', (event) => {
    if (event.buttons !== 0) {
      forward(event, 'move')
    }
  })
  canvas.addEventListener('pointerup', (event) => forward(event, 'end'))
  canvas.addEventListener('pointercancel', (event) => forward(event, 'cancel'))
  canvas.addEventListener('contextmenu', (event) => event.preventDefault())
  window.addEventListener('keydown', (event) => {
    const isTyping = event.target instanceof HTMLInputElement || event.target instanceof HTMLTextAreaElement
    if (!isTyping && !event.repeat) {
      game.events.emit(event.key === 'Escape' ? 'back' : 'key', event.key)
    }
  })
}
