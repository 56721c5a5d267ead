import type { World } from './World'

const HEARTBEAT = 3000
const SECOND = 1000
/** after so many ms others are heard again */
const BREATH = 10
/** a second that comes so many ms late: the computer has slept, and its players with it */
const ASLEEP = 120_000

/** Lets a world live in real time; gives what ends it. */
export function keepTime(world: World): () => void {
  // what happened while the world was shut comes before the first player
  world.second()
  for (const part of world.parts) {
    part.prepare?.()
  }
  let isOver = false
  const { inTurns: atOnce } = world
  const inTurns = (doPiece: () => boolean): void => {
    const start = performance.now()
    let isLeft = true
    while (isLeft && performance.now() < start + BREATH) {
      isLeft = !isOver && doPiece()
    }
    if (isLeft) {
      setImmediate(inTurns, doPiece)
    }
  }
  world.inTurns = inTurns
  let pieces: Iterator<void> | null = null
  let last = { passed: Date.now(), time: world.now() }
  const second = (): void => {
    const before = last
    last = { passed: Date.now(), time: world.now() }
    if (last.passed - before.passed > ASLEEP) {
      world.sendAway(before.time)
    }
    if (pieces) {
      // midnight goes on beside the seconds that follow
      world.strike()
      world.attend()
    } else {
      const all = world.piecesOfSecond()
      pieces = all
      inTurns(() => {
        const isLeft = !all.next().done
        pieces = isLeft ? all : null
        return isLeft
      })
    }
  }
  const timers = [setInterval(() => world.heartbeat(), HEARTBEAT), setInterval(second, SECOND)]
  return () => {
    timers.forEach(clearInterval)
    isOver = true
    world.inTurns = atOnce
  }
}
