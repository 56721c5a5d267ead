// Measures the time from the tap on "Start" to the home page, for a player who comes back.
import { GamePage } from '../e2e/GamePage'
import type { game as Game, Node } from '../src/engine'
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

/**
 * Runs in the page: milliseconds from the tap until the home page is drawn and the login page has gone. Measured in the page,
 * because a test tool's question would wait longer than a player.
 */
async function homecoming(game: typeof Game): Promise<number> {
  const shows = (node: Node, name: string): boolean =>
    node.active && (node.name === name || node.children.some((child) => shows(child, name)))
  const picture = () => new Promise(requestAnimationFrame)
  const tapped = await new Promise<number>((resolve) => {
    addEventListener('touchend', () => resolve(performance.now()), { capture: true, once: true })
  })
  while (!shows(game.root, 'MainTabBar') || shows(game.root, 'LoginPage')) {
    await picture()
  }
  await picture()
  return performance.now() - tapped
}

export async function run(): Promise<Figure[]> {
  opened ??= open()
  const game = await opened
  await game.start()
  await game.see('LoginPage/btnStart', 30)
  const shown = game.inGame(homecoming)
  await game.tap('LoginPage/btnStart', 30)
  return [{ name: 'start.home', value: await shown, unit: 'ms' }]
}
