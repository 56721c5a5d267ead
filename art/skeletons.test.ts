import { expect, it } from 'vitest'
import type { SkeletonJson } from '../src/engine/skeleton/format'
import { loadSkeleton } from '../src/engine/skeleton/load'
import { skeletonFor } from './skeletons'

const effect = (id: number, folder = 'effect') =>
  loadSkeleton(skeletonFor(`${folder}/${id}/${id}`, 1).skeleton as SkeletonJson)

it('gives every effect the animations and events that screens wait for', () => {
  const cues = (id: number, animation: string) =>
    effect(id)
      .animations.get(animation)
      ?.events.map(({ name }) => name)
  expect(cues(50000121, 'award')).toEqual(['show'])
  expect(cues(51001112, 'effect')).toEqual(['effect'])
  expect(cues(51000310, 'effect')).toEqual(['event1', 'event2'])
  expect(cues(51061201, 'effect3')).toEqual(['attack'])
  // the marks of companions and treasures, for each quality
  const marks = [1, 2, 3, 4, 5, 6, 7].map((quality) => effect(51000022).animations.has(`effect${quality}`))
  expect(marks).not.toContain(false)
  expect(effect(50000121).animations.get('idle')?.duration).toBeGreaterThan(1)
  expect(effect(12300101, 'matrix_model').animations.has('stand')).toBe(true)
})

it('always draws the same for the same code', () => {
  const text = () => JSON.stringify(skeletonFor('partner/61000501/61000501'))
  expect(text()).toBe(text())
})
