// Pictures and effects of fights, whose names stand in tables or are made by code.
import { effectPath, THROWN } from '../src/battle_view/scene/effectRows'
import { allTables } from '../world/tables'
import { fights } from '../world/tables/battle/fights'
import { effectRows } from '../world/tables/battle_view/effects'

type Row = { readonly [field: string]: unknown }

function column(subTable: string, field: string): string[] {
  const rows = allTables.filter((part) => part.subTable === subTable).flatMap((part) => part.rows as Row[])
  return [...new Set(rows.flatMap((row) => (row[field] === undefined ? [] : [String(row[field])])))]
}

const IMAGES = 'gui/fight/img/battle#'
const RACES = [0, 1, 2, 3, 4, 5, 6, 7, 99]

/** names as `updateImg` takes them */
export function fightPictures(): string[] {
  // fairies cross the screen themselves, beside the name of their skill
  const words = [...column('SkillEffectClient', 'skillword'), ...column('Fairy', 'id')]
  const bosses = fights.flatMap(({ special, formation }) =>
    (formation ?? []).filter(([, slot]) => special?.[slot]).map(([code]) => code),
  )
  return [
    ...['prog_xl2_g3', 'prog_xl3_g3', 'skip', 'skip_g', 'btn_jiasu07'].map((name) => `${IMAGES}${name}`),
    ...RACES.map((race) => `${IMAGES}zhongzu_${race}`),
    ...column('Torch', 'speed').map((speed) => `explore1_zh#beisu_${Math.round(10 * Number(speed))}`),
    ...column('BattleSettlementConfig', 'scene_map').map((map) => `picture@map/${map}`),
    ...words.flatMap((word) => [`picture@skillword/${word}`, `picture@skillword/${word}_n`]),
    ...bosses.flatMap((code) => [`picture@boss/${code}`, `picture@boss/${code}_n`]),
  ]
}

/** Gives the effects' paths; effects that taps and torches throw are in a folder of their own. */
export function fightEffects(): string[] {
  const thrown = new Set([...column('Torch', 'effect2'), ...column('Torch', 'effect3')])
  const paths = effectRows().flatMap((row) => [
    effectPath(row),
    ...(thrown.has(String(row.id)) ? [effectPath(row, THROWN)] : []),
  ])
  return [...new Set(paths)]
}
