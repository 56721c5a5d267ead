/** Takes the errors that game code throws inside the frame, so that one broken component doesn't stop the others. */
export const problems = {
  report(error: unknown, where: string): void {
    console.error(`${where}:`, error)
  },
}
