// Collects the sample data of all files called samples.ts. Tests and pictures open views with these data.
import type { ViewName, Views } from './app/registry'

/**
 * A few sets of view data for each view. The functions run after the login, because the data depend on the player's
 * things. Several files may have sets for the same view.
 */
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

/** Returns the sets of data for a view. Most views need no data: these get one set, `undefined`. */
export const samplesOf = (view: string): readonly unknown[] => together[view]?.() ?? [undefined]
