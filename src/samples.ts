// What views are opened with in tests and pictures. A feature's file joins here with its line.
import type { ViewName, Views } from './app/registry'
import { samples as videos } from './battle/samples'
import { samples as battles } from './battle_view/samples'
import { samples as commerce } from './commerce/samples'
import { samples as home } from './home/samples'
import { samples as items } from './items/samples'
import { samples as net } from './net/samples'
import { samples as growth } from './partners/growth/samples'
import { samples as partners } from './partners/samples'
import { samples as windows } from './ui/samples'

/** A few sets of view data for each view, made when the player's things are known. */
export type Samples = { readonly [View in ViewName]?: () => readonly Views[View][] }

export const samples: Samples = {
  ...battles,
  ...commerce,
  ...home,
  ...items,
  ...net,
  ...partners,
  ...growth,
  ...windows,
  ...videos,
}
