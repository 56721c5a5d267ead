// Runs in the browser for browser.test.ts: one field that takes at most four letters, and opens when the screen is tapped.
import { game } from '../director'
import type { Field } from '../keyboard'
import { TouchEventName } from '../touch'
import { listenToPlayer } from './input'
import { Screen } from './screen'
import { WebKeyboard } from './typing'

const canvas = document.createElement('canvas')
document.body.append(canvas)
/**
 * The canvas must be in the page by now: a detached one has a clientWidth of 0, and scale would
 * stay 0.
 */
const screen = new Screen(canvas)
const keyboard = new WebKeyboard(screen)
const heardSoFar: string[] = []
let written = ''
let isNumber = false
const field: Field = {
  get text() {
    return written
  },
  placeholder: '',
  maxLength: 4,
  multiline: false,
  password: false,
  get numeric() {
    return isNumber
  },
  size: 30,
  colour: '#000000',
  font: '',
  align: 'left',
  // Logical pixels from the lower left: at a scale of 0.5 the input is 150 by 25 CSS pixels.
  worldBox: () => ({ x: 100, y: 200, width: 300, height: 50 }),
  typed(text) {
    // The keyboard compares its input with `text` right after this call and would put the old text
    // back.
    written = text
    heardSoFar.push(text)
  },
  returned: () => heardSoFar.push('(return)'),
  ended: () => heardSoFar.push('(end)'),
}

listenToPlayer(screen, keyboard)
game.root.on(TouchEventName.Start, () => heardSoFar.push('(touch)'))
game.root.on(TouchEventName.End, () => keyboard.open(field))
game.events.on('resize', () => heardSoFar.push('(resize)'))

export const open = (): void => keyboard.open(field)
export const openNumber = (number: number): void => {
  // Set before opening, because a new input copies text and mode from the field; isNumber then
  // stays true for later taps.
  written = String(number)
  isNumber = true
  keyboard.open(field)
}
export const heard = (): string[] => heardSoFar
