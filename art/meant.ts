import type { Icon, IconName, Material } from './kit/icon-table'

/** The first line that fits a name counts, so what is special stands first. */
export type Lines<Picture> = readonly (readonly [RegExp, Picture])[]

/** What words in names mean, in pictures. */
export interface Meanings {
  readonly things?: Lines<IconName>
  readonly skills?: Lines<IconName>
  /** features and events, as the icons of the home page call them */
  readonly doors?: Lines<IconName>
  /** what the name of a thing says it is made of */
  readonly materials?: Lines<Material>
  readonly attributes?: Lines<readonly [shape: Icon['shape'], material: Material]>
}
