interface Told {
  /** whether something has changed since it was compiled last */
  readonly isNew: boolean
  /** what is wrong, as a terminal shows it */
  readonly fault?: string
}

export const GAME: string
/** compiles what has changed; who compiles waits so many milliseconds for the next change */
export function compile(patience?: number): Promise<Told>
/** how it went the last time, once that is over */
export function compiled(): Promise<Told>
/** when it has compiled without a mistake for the first time */
export const isSound: Promise<void>
