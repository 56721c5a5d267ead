import type { Icon, IconName, Material } from './kit/icon-table'

/** Patterns for names: the first one that fits counts, so special patterns stand first. */
export type Lines<Picture> = readonly (readonly [RegExp, Picture])[]

/** Pictures for the words in names. */
export interface Meanings {
  readonly things?: Lines<IconName>
  readonly skills?: Lines<IconName>
  /** features and events, by the names of the home page's icons */
  readonly doors?: Lines<IconName>
  /** materials, by words in the names of things */
  readonly materials?: Lines<Material>
  readonly attributes?: Lines<readonly [shape: Icon['shape'], material: Material]>
}
