/*
 * Holds the story against the stage tables. A boss's fight is followed from its guide ids to the
 * words that carry them, and the stages of the tales are compared with their sorted order and with
 * the places opened up to 1000.
 */
import { expect, test } from 'vitest'
import { placesUntil } from '../../explore/places'
import { sentFight, stageOf } from '../../explore/stages'
import { BOSSES } from './bosses'
import { TALES, toldWords } from './told'

test('each boss who speaks is the last of its chapter, and the fight names his text', () => {
  for (const { stage, boss, before, after } of BOSSES) {
    const fight = stageOf(stage).fights.at(-1)
    expect([fight?.head_id, fight?.formation.map(([code]) => code)]).toEqual([boss, [boss]])
    const { prewar_guide, postwar_guide } = sentFight(fight as NonNullable<typeof fight>) as {
      prewar_guide: number[]
      postwar_guide?: number
    }
    // Without a postwar step the lookup is for `plot_undefined`, finds no words, and the
    // comparison with `after` fails.
    const said = [prewar_guide[0], postwar_guide].map(
      (step) => toldWords.find(({ id }) => id === `plot_${step}`)?.guide_dialogue,
    )
    expect(said).toEqual([before, after])
    const others = stageOf(stage).fights.slice(0, -1).map(sentFight)
    expect(others.filter((one) => 'postwar_guide' in one)).toEqual([])
  }
})

test('tales come in the order of the road, and from the first mountain on each opens a place', () => {
  const stages = TALES.map(({ stage }) => stage)
  // The copy matters: sorting `stages` itself would make this comparison hold for any order.
  expect(stages).toEqual([...stages].sort((one, other) => one - other))
  const opened = Object.values(placesUntil(1000)).flat()
  expect(stages.filter((stage) => stage > 200 && !opened.includes(stage))).toEqual([])
})
