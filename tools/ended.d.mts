import type { ChildProcess } from 'node:child_process'

/** waits until a forked process has ended and its last message is read */
export function endOf(child: ChildProcess): Promise<[code: number | null, signal: string | null]>

/** Gives the milliseconds that a busy machine needs for the work which a quiet one does in so many. */
export function whenBusy(milliseconds: number): number
