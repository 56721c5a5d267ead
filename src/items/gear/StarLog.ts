/** The highest star that the player has of each code; all forms of a treasure count under one. */
export class StarLog {
  private readonly known = new Map<number, readonly [code: number, star: number]>()
  /** code -> star -> how many */
  private readonly counts = new Map<number, Map<number, number>>()

  set(uid: number, code: number, star: number): void {
    this.delete(uid)
    const stars = this.counts.get(code) ?? new Map<number, number>()
    stars.set(star, (stars.get(star) ?? 0) + 1)
    this.counts.set(code, stars)
    this.known.set(uid, [code, star])
  }

  delete(uid: number): void {
    const [code, star] = this.known.get(uid) ?? []
    const stars = code === undefined ? undefined : this.counts.get(code)
    if (stars && star !== undefined) {
      const left = (stars.get(star) ?? 0) - 1
      if (left > 0) {
        stars.set(star, left)
      } else {
        stars.delete(star)
      }
      this.known.delete(uid)
    }
  }

  top(code: number): number {
    return Math.max(-1, ...(this.counts.get(code)?.keys() ?? []))
  }
}
