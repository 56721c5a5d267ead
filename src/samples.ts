// What views are opened with in tests and pictures: all files called samples.ts.
import type { ViewName, Views } from './app/registry'

/** A few sets of view data for each view, made when the player's things are known. */
export type Samples = { readonly [View in ViewName]?: () => readonly Views[View][] }

const files = import.meta.glob('./*/**/samples.ts', { eager: true })

export const samples: Samples = Object.assign(
  {},
  ...Object.values(files).map((file) => (file as { samples: Samples }).samples),
)
