import type { Given } from '../art/studio'

/** the next one sees what has changed */
export function dismissArtist(): void
/** whoever draws comes at once, and begins with what a newcomer sees first; gives when he is there */
export function drawAhead(): Promise<void>
/** `file` counts from assets/; undefined when it is none of ours; fails with what is wrong in art/ as its message */
export function drawn(file: string): Promise<Given['found']>
