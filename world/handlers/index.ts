import { isPart, type WorldPart } from '../part'

/**
 * The order in which parts handle a login and a new player: the role before its belongings, things before the books about
 * them. Other parts follow in the order of their files.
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

/** All parts of the world: each `part` that a file of this folder exports. */
export const parts: readonly WorldPart[] = found.sort((a, b) => place(a) - place(b))
