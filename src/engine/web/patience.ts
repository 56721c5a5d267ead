/** milliseconds after which a line that brings nothing is dead, whatever it says */
export const SILENCE = 15_000

export const LATE = Symbol('late')

/** An error when it takes longer. */
export const within = <Awaited>(coming: Promise<Awaited>, milliseconds: number): Promise<Awaited> =>
  new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(LATE), milliseconds)
    coming.then(resolve, reject).finally(() => clearTimeout(timer))
  })
