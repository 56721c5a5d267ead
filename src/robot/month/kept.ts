import { existsSync, readFileSync } from 'node:fs'
import { refuse } from '../../../tools/options.mjs'
import type { State } from '../../../world/Player'

const HELP = 'npm run month -- 180 all quick  keeps some days of each player in built/lives, in a quarter of an hour.'

/** Reads the states of players from their files; ends the command if one is missing. */
export function keptLives(files: readonly string[]): ReadonlyMap<string, State> {
  const there = files.filter((file) => existsSync(file))
  if (there.length === 0) {
    refuse(`Nobody was kept: there is none of ${files.join(', ')}.`, HELP)
  }
  return new Map(
    there.map((file) => [file, (JSON.parse(readFileSync(file, 'utf8')) as { readonly state: State }).state]),
  )
}
