/*
 * Adds levels to five tables with stages and three without, marks all of them as claimed and times
 * the badges of the tracks. `claimAll` and the measurement both get their models from `tracks`;
 * the claims are built from the rows that these models list, so the added levels must be in the
 * tables by then.
 */
import { JADE } from '../../src/app/items/things'
import { workOutBadges } from '../../src/app/testing'
import { boughtKey, claimKey, isTimed } from '../../src/commerce/privileges/ladders'
import { TRACK_LOOKS } from '../../src/commerce/privileges/looks'
import type { LevelRow, TrackRow } from '../../src/commerce/privileges/tables'
import { table } from '../../world/table'
import type { Plenty } from '.'

const ROUNDS = 50
const STAGES = [1, 2, 3, 4, 5]
/** levels in addition to the sample's; all are reached and claimed, so that the badges must check every one of them */
const FIRST = 41
const levels = (count: number): number[] => Array.from({ length: count }, (_, at) => FIRST + at)

const award = [[JADE, 1]] as const
/**
 * Yields 5 × `count` rows, so 450 for a count of 90; `id` is the stage and `cid` the level. With
 * `exp` 0 no progress is needed to reach them.
 */
const ofStages = (count: number): TrackRow[] =>
  STAGES.flatMap((id) => levels(count).map((cid) => ({ id, cid, exp: 0, free_award: award, pay_award: award })))
/**
 * Here the level itself is the `id`, and there is no `cid`.
 */
const ofPass = (): LevelRow[] => levels(150).map((id) => ({ id, exp: 0, free_award: award, pay_award: award }))

/**
 * An entry without a look turns into an empty list, which `flatMap` drops.
 */
const tracks = () => Object.values(TRACK_LOOKS).flatMap((look) => look?.model() ?? [])

function claimAll(): void {
  for (const track of tracks()) {
    const { ladder } = track
    // A timed ladder has one list of levels, the others have one for each stage.
    const rows = isTimed(ladder) ? track.levelsOf() : STAGES.flatMap((stage) => track.levelsOf(stage))
    // Two entries for each row, free and paid. Where rows share a key, `Object.fromEntries` keeps
    // the last value, so the `cid` of the last row stands.
    const claimed = rows.flatMap((row) => [false, true].map((isPaid) => [claimKey(ladder, row, isPaid), row.cid ?? 1]))
    const bought = STAGES.map((stage) => [boughtKey(ladder, stage), 1])
    track.setDatas(Object.fromEntries([...claimed, ...bought]), false, 0)
  }
}

/** Measures the badges of all tracks. */
function timeOfBadges(): number {
  const all = tracks()
  const start = performance.now()
  for (let round = 0; round < ROUNDS; round++) {
    for (const track of all) {
      workOutBadges(track)
    }
  }
  return (performance.now() - start) / ROUNDS
}

export const plenty: Plenty = {
  own: claimAll,
  tables: [
    table('Privilege', 'MainlevelWelfare', ofStages(90)),
    table('Privilege', 'TowerWelfare', ofStages(30)),
    table('Privilege', 'RockWelfare', ofStages(30)),
    table('Privilege', 'ProhibitWelfare', ofStages(30)),
    table('Privilege', 'SkyWelfare', ofStages(30)),
    table('Privilege', 'ActiveWelfare', ofPass()),
    table('Privilege', 'BattleWelfare', ofPass()),
    table('Privilege', 'BossWelfare', ofPass()),
  ],
  pages: [
    { name: 'privilege.open', view: 'PrivilegePage', data: { tabIdx: 1 }, also: { 'privilege.badges': timeOfBadges } },
  ],
}
