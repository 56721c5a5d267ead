/** The client notes how long it works on tables and line-ups: nobody else needs to read that. */
export function untimed<T>(use: () => T): T {
  const { time, timeEnd } = console
  console.time = console.timeEnd = () => {}
  try {
    return use()
  } finally {
    Object.assign(console, { time, timeEnd })
  }
}
