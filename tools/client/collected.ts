/**
 * Gives a function that runs `run` once after many calls, and once more after calls that came during the run. `interrupt` is
 * called before each run, to end the one before it.
 */
export function collected(run: () => Promise<void>, quiet: number, interrupt = () => {}): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined
  let running: Promise<void> = Promise.resolve()
  return () => {
    clearTimeout(timer)
    timer = setTimeout(() => {
      interrupt()
      running = running.then(run)
    }, quiet)
  }
}
