interface Told {
  /** whether something has changed since it was compiled last */
  readonly isNew: boolean
  /** the faults, as a terminal shows them */
  readonly fault?: string
}

export const GAME: string
/** compiles the files that have changed; the compiler waits `patience` milliseconds for the next change */
export function compile(patience?: number): Promise<Told>
/** gives the result of the last run, after its end */
export function compiled(): Promise<Told>
/** when it has compiled without a mistake for the first time */
export const isSound: Promise<void>
