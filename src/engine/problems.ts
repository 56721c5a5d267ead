/** Takes the errors that game code throws inside the frame, so that one broken component doesn't stop the others. */
export const problems = {
  report(error: unknown, where: string): void {
    console.error(`${where}:`, error)
  },

  /** Takes one step after the other: one that fails doesn't keep the next ones from being taken. */
  each(where: string, steps: readonly (() => void)[]): void {
    for (const step of steps) {
      try {
        step()
      } catch (error) {
        problems.report(error, where)
      }
    }
  },
}
