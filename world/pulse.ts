import type { World } from './World'

/** milliseconds; clients ping after five seconds without a message, which tells that their players are present */
const HEARTBEAT = 10_000
const SECOND = 1000
/** after this many milliseconds other requests are answered */
const BREATH = 5
/** if a second comes this many milliseconds late, the machine has slept, and no client was connected meanwhile */
const ASLEEP = 120_000

/** Runs a world in real time; gives the function that stops it. */
export function keepTime(world: World): () => void {
  // missed hours and days are made up for before the first player comes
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
      world.endSessions(before.time)
    }
    if (pieces) {
      // the work of midnight continues while the next seconds run
      world.runClock()
      world.runSecond()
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
