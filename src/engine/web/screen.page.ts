// Runs in the browser for browser.test.ts: the page has fitted its canvas before the game's code comes.
import { game } from '../director'
import { fitCanvas } from './early'
import { Screen } from './screen'

export function logicalSize(): number[] {
  const canvas = document.createElement('canvas')
  document.body.append(canvas)
  fitCanvas(canvas)
  new Screen(canvas)
  return [game.view.width, game.view.height]
}
