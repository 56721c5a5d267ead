/**
 * Runs once after many calls, and once more for the calls that came while it ran. `interrupt` is called before each run:
 * the run before it may still go on, and can be ended.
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
