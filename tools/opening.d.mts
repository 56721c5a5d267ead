import type { Door } from './door.mjs'

export const options: { readonly gm: boolean; readonly memory: boolean; readonly released: boolean }
/** says why, and ends the command */
export function refuseStart(what: string): never
export const door: Door
/** a world that somebody stands in front of is reached through him */
export const isBehind: boolean
