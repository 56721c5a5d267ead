import type { World } from './World'

const HEARTBEAT = 3000
const SECOND = 1000
/** after so many ms others are heard again */
const BREATH = 10

/** Lets a world live in real time; gives what ends it. */
export function keepTime(world: World): () => void {
  // what happened while the world was shut comes before the first player
  world.second()
  for (const part of world.parts) {
    part.prepare?.()
  }
  let pieces: Iterator<void> | null = null
  const goOn = (): void => {
    const start = performance.now()
    while (pieces && performance.now() < start + BREATH) {
      pieces = pieces.next().done ? null : pieces
    }
    if (pieces) {
      setImmediate(goOn)
    }
  }
  const second = (): void => {
    if (pieces) {
      // midnight goes on beside the seconds that follow
      world.strike()
      world.attend()
    } else {
      pieces = world.piecesOfSecond()
      goOn()
    }
  }
  const timers = [setInterval(() => world.heartbeat(), HEARTBEAT), setInterval(second, SECOND)]
  return () => {
    timers.forEach(clearInterval)
    pieces = null
  }
}
