import type { Given } from '../art/studio'

/** faults of drawings go there from now on */
export function hearFaults(hear: (fault: string) => void): void
/** the next picture is drawn as the sources are now */
export function renewStudio(): void
/** begins with the pictures that a newcomer sees first; gives when others can be asked for */
export function drawAhead(): Promise<void>
/** `file` counts from assets/; undefined when it is none of ours; fails with what is wrong in art/ as its message */
export function drawn(file: string): Promise<Given['found']>
