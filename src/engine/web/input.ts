// Fingers, mouse and keys on their way into the game.
import { ScrollView } from '../controls/ScrollView'
import { game } from '../director'
import type { Screen } from './screen'
import type { WebKeyboard } from './typing'

/** pixels that a wheel means when it counts in lines */
const LINE = 40

function isTyping({ target }: Event): boolean {
  return target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement
}

/** the innermost list below the pointer that can still move up or down */
function listAt(x: number, y: number): ScrollView | null {
  for (let node = game.touch.reached(x, y); node !== null; node = node.parent) {
    const list = node.getComponent(ScrollView)
    if (list?.vertical && list.maxOffset.y > 0) {
      return list
    }
  }
  return null
}

function turnWheel(screen: Screen, event: WheelEvent): void {
  // with this key it zooms the page
  if (event.ctrlKey) {
    return
  }
  const { x, y } = screen.locate(event.clientX, event.clientY)
  const list = listAt(x, y)
  if (list !== null) {
    const way = event.deltaY * (event.deltaMode === WheelEvent.DOM_DELTA_LINE ? LINE : 1)
    list.turn(way / screen.scale)
  }
}

export function listenToPlayer(screen: Screen, keyboard: WebKeyboard): void {
  const { canvas } = screen
  const forward = (event: PointerEvent, kind: 'begin' | 'move' | 'end' | 'cancel') => {
    const { x, y } = screen.locate(event.clientX, event.clientY)
    game.touch[kind](event.pointerId, x, y, event.timeStamp)
  }
  const lift = (event: PointerEvent, kind: 'end' | 'cancel') => {
    forward(event, kind)
    keyboard.lifted()
  }
  canvas.style.touchAction = 'none'
  canvas.addEventListener('pointerdown', (event) => {
    screen.hasMouse = event.pointerType === 'mouse'
    keyboard.end()
    if (event.button === 0) {
      // a finger that leaves the canvas still belongs to the pressed control
      canvas.setPointerCapture(event.pointerId)
      forward(event, 'begin')
    }
  })
  canvas.addEventListener('pointermove', (event) => {
    if (event.buttons !== 0) {
      forward(event, 'move')
    }
  })
  canvas.addEventListener('pointerup', (event) => lift(event, 'end'))
  canvas.addEventListener('pointercancel', (event) => lift(event, 'cancel'))
  // After a finger's tap the browser sends a mouse click to the same place. That would take the focus from the box that was
  // just opened, or the selection from its number, so that new digits would lengthen it.
  for (const kind of ['touchend', 'mousedown'] as const) {
    canvas.addEventListener(kind, (event) => keyboard.isOpen && event.preventDefault())
  }
  canvas.addEventListener('wheel', (event) => turnWheel(screen, event), { passive: true })
  canvas.addEventListener('contextmenu', (event) => event.preventDefault())
  window.addEventListener('keydown', (event) => {
    if (!isTyping(event) && !event.repeat) {
      game.events.emit(event.key === 'Escape' ? 'back' : 'key', event.key)
    }
  })
  window.addEventListener('keyup', (event) => {
    if (!isTyping(event)) {
      game.events.emit('key-up', event.key)
    }
  })
}
