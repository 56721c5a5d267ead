/** Runs a function without the client's time measurements in the console. */
export function untimed<T>(use: () => T): T {
  const { time, timeEnd } = console
  console.time = console.timeEnd = () => {}
  try {
    return use()
  } finally {
    Object.assign(console, { time, timeEnd })
  }
}
