// What views are opened with in tests and pictures: all files called samples.ts.
import type { ViewName, Views } from './app/registry'

/** A few sets of view data for each view, made when the player's things are known; several files may have some for one. */
export type Samples = { readonly [View in ViewName]?: () => readonly Views[View][] }

const files = import.meta.glob('./*/**/samples.ts', { eager: true })

type Makers = { [view: string]: (() => readonly unknown[]) | undefined }

const all = Object.values(files).map((file) => (file as { samples: Samples }).samples as Makers)
const together: Makers = {}
for (const [view, make] of all.flatMap((own) => Object.entries(own))) {
  const before = together[view]
  together[view] = before && make ? () => [...before(), ...make()] : (make ?? before)
}

export const samples = together as Samples

/** sets of data to open a view with; most need none */
export const samplesOf = (view: string): readonly unknown[] => together[view]?.() ?? [undefined]
