// From the tap on "Start" to the home page, for a player who comes back.
import { GamePage } from '../e2e/GamePage'
import type { Figure } from './run'

export const where = 'node'
export const isReleased = true

let opened: Promise<GamePage> | undefined

async function open(): Promise<GamePage> {
  const game = await GamePage.open({ released: true })
  await game.enter()
  return game
}

/** called when all rounds are over */
export async function close(): Promise<void> {
  await (await opened)?.close()
}

export async function run(): Promise<Figure[]> {
  opened ??= open()
  const game = await opened
  await game.start()
  await game.tap('LoginPage/btnStart', 30)
  const tapped = performance.now()
  await game.see('MainTabBar', 30)
  await game.gone('LoginPage', 30)
  return [{ name: 'start.home', value: performance.now() - tapped, unit: 'ms' }]
}
