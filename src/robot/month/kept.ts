import { existsSync, readFileSync } from 'node:fs'
import { refuse } from '../../../tools/options.mjs'
import type { State } from '../../../world/Player'

const HELP = 'npm run month -- 180 all quick  keeps some days of each player in built/lives, in a quarter of an hour.'

/** Players as they were kept on some day, by their files; the command ends where nobody was. */
export function keptLives(files: readonly string[]): ReadonlyMap<string, State> {
  const there = files.filter((file) => existsSync(file))
  if (there.length === 0) {
    refuse(`Nobody was kept: there is none of ${files.join(', ')}.`, HELP)
  }
  return new Map(
    there.map((file) => [file, (JSON.parse(readFileSync(file, 'utf8')) as { readonly state: State }).state]),
  )
}
