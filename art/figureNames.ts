// The list of all figures and effects of the game, as paths in the bundle "spine". A release has these.
import { readFileSync } from 'node:fs'
import { effectPath, THROWN } from '../src/battle_view/scene/effectRows'
import { GameResPath } from '../src/ui/loaders/GameResPath'
import { filesIn } from '../tools/files.mjs'
import { effectRows } from '../world/tables/battle_view/effects'
import { roster, wildOf } from '../world/tables/partners/roster'
import { effectCodes } from './effects'
import { column, ids, type Texts } from './values'

const figurePath = (code: string): string => GameResPath.getSpinePath(GameResPath.skeIdExchange(code))[1]

/** things by the ways in which views show them: standing, on a page, large, meditating */
const WAYS: readonly (readonly [codes: Texts, ...ways: string[]])[] = [
  [ids('Partner', 'PartnerSkin', 'Fairy'), '', '_sp'],
  // foes
  [roster.map(({ id }) => String(wildOf(id))), '', '_sp'],
  [ids('Beauty'), '', '_ui'],
  // heroes' looks have a figure for each sex
  [ids('RoleSkin'), ''],
  [ids('RoleSkin').flatMap((look) => [1, 2].map((sex) => String(Number(look) + sex))), '', '_ui', '_sp', '_dz'],
  // the hero who breaks through
  [['60102011', '60102012'], '_dz'],
  [ids('Matrix', 'MountSkin', 'BackDecoration', 'Title', 'Bubble', 'CallingCard'), ''],
]

/** effects and figures that code names by their numbers */
const CODE = /\b((?:12[0-3]|60[147]|610|5\d\d)\d{5})\b/g
const inCode = (): string[] =>
  filesIn('src')
    .filter((file) => /(?<!\.test)\.ts$/.test(file))
    .flatMap((file) => [...readFileSync(`src/${file}`, 'utf8').matchAll(CODE)].map(([code]) => code))

/** Effects that taps and torches throw are in a folder of their own. */
function ofFights(): string[] {
  const thrown = new Set([...column('Torch.effect2'), ...column('Torch.effect3')])
  return effectRows().flatMap((row) => [
    effectPath(row),
    ...(thrown.has(String(row.id)) ? [effectPath(row, THROWN)] : []),
  ])
}

let all: ReadonlySet<string> | undefined

export function figureNames(): ReadonlySet<string> {
  all ??= new Set([
    ...WAYS.flatMap(([codes, ...ways]) => codes.flatMap((code) => ways.map((way) => figurePath(code) + way))),
    ...[...inCode(), ...effectCodes(), ...ofFights()].map(figurePath),
  ])
  return all
}
