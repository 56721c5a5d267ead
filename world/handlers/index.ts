import { isPart, type WorldPart } from '../part'

/**
 * Who comes first, at the login and when a player begins: the role before what it owns, things before the books about
 * them. Whoever isn't named follows, by the names of the files.
 */
const ORDER = [
  'server',
  'role',
  'counts',
  'charges',
  'heroGrowth',
  'privilegeCards',
  'idleClock',
  'explore',
  'offlineHunt',
  'ads',
  'modules',
  'items',
  'gifts',
  'gear',
  'companions',
  'partners',
  'formations',
  'wornGear',
  'forges',
  'friends',
  'battle',
  'videos',
  'atlas',
  'looks',
  'merger',
  'gm',
]

const files = import.meta.glob(['./**/*.ts', '!./**/*.test.ts'], { eager: true })
const found = Object.values(files).flatMap((file) => Object.values(file as object).filter(isPart))
const place = ({ name }: WorldPart): number => (ORDER.includes(name) ? ORDER.indexOf(name) : ORDER.length)

/** Who takes part in the game server: every `part` that a file of this folder exports. */
export const parts: readonly WorldPart[] = found.sort((a, b) => place(a) - place(b))
