/*
 * Compares the planned events of the ranking kinds with the races that are declared, and then with
 * the known picture names, so that an event added to the plans alone fails here.
 */
import { expect, test } from 'vitest'
import { knownNames } from '../art/names'
import { eventKind } from '../src/app/events/rules'
import { YunType } from '../src/app/events/YunyingConst'
import { eventRaces, plans } from './eventKinds'

const RANKINGS: readonly number[] = [YunType.rank, YunType.WeekRank]

test('each event with a ranking pays its places, and a release has its scenery and title', () => {
  const events = plans.map(({ id }) => id).filter((id) => RANKINGS.includes(eventKind(id)))
  expect(eventRaces.map(({ type }) => type).sort(), 'made by `rankedBy`').toEqual(events.sort())
  // An event 12 of kind 3 would need `yunying3_0#bg_12` and `yunying3_0#title_12`.
  const pictures = events.flatMap((id) => ['bg', 'title'].map((part) => `yunying${eventKind(id)}_0#${part}_${id}`))
  expect(
    pictures.filter((name) => !knownNames().includes(name)),
    'looks in art/features/races.ts',
  ).toEqual([])
})
