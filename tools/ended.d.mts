import type { ChildProcess } from 'node:child_process'

/** waits until a forked process has ended and its last message is read */
export function endOf(child: ChildProcess): Promise<[code: number | null, signal: string | null]>

/** Gives a busy machine's time for work that takes an idle machine this many milliseconds. */
export function whenBusy(milliseconds: number): number

/** Calls a function after this many milliseconds, later on a busy machine. Gives the timer, so that it can be cleared. */
export function afterSilence(milliseconds: number, act: () => void): NodeJS.Timeout
