import { GlobalVar } from '../../app/GlobalVar'
import { figurePath } from '../../battle/fightUnits'

/** the first of each pair has the look of eggs */
const HEADLINES = { won: [50000122, 50000101], lost: [50000123, 50000102] } as const

/** The effect that says how a fight has ended. */
export const headlineOf = (end: keyof typeof HEADLINES): number => HEADLINES[end][GlobalVar.notUseEgg ? 1 : 0]

/** Files that are loaded while the fight goes on, so that no result shines without its words. */
export const headlinePaths = (): readonly string[] =>
  [headlineOf('won'), headlineOf('lost')].map((id) => figurePath(id))
