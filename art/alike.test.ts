import { expect, test } from 'vitest'
import { fairyDesigns } from '../world/tables/companions/designs/fairies'
import { powerDesigns } from '../world/tables/companions/designs/powers'
import { poolRows } from '../world/tables/souls/skills'
import { allDoors, allThings, sharing } from './alike'
import { drawingFor } from './draw'
import { welcomes, welcomeTo } from './hosts'
import { scenery } from './kit/scenery'
import { nameOfThing } from './named'
import { idleCostumes, landSeen, likeness, sameHeads, sameLands, sameShapes } from './outlines'
import { figureFor } from './people'

const tokens = { kind: 200, picture: 'resources@icon#recruitToken' }

test('reports things of one kind with the same picture, but no things of different kinds and no other codes of the same thing', async () => {
  const found = await sharing([
    { ...tokens, name: '甲' },
    { ...tokens, name: '乙' },
    { ...tokens, name: '甲' },
    { ...tokens, name: '丙', kind: 310 },
    { ...tokens, name: '丁', picture: 'resources@icon#highRecruitToken' },
  ])
  expect(found).toEqual([['甲', '乙']])
})

test('things of one kind, events and features have different pictures', async () => {
  expect(await sharing([...allThings(), ...allDoors()])).toEqual([])
})

test('events have different hosts and companions', () => {
  const received = welcomes.map(welcomeTo)
  for (const guests of [
    received.map(({ host }) => host.cultivator),
    received.map(({ companion }) => companion.beast),
  ]) {
    const seen = guests.map((one) => JSON.stringify(one))
    expect(seen.filter((one, i) => seen.indexOf(one) !== i)).toEqual([])
  }
})

test('divine powers and immortal friends differ in the colours of hair and robe', () => {
  for (const kind of [powerDesigns, fairyDesigns]) {
    const seen = kind.map(({ id }) => {
      const { hair, robe } = figureFor(id).cultivator ?? {}
      return JSON.stringify([hair, robe])
    })
    expect(new Set(seen).size).toBe(kind.length)
    expect(seen).not.toContain('[null,null]')
  }
})

test('skills of souls have different medals, and a skill has the same medal in all qualities', () => {
  const names = new Map<string, Set<string>>()
  for (const { id } of poolRows) {
    const { svg } = drawingFor(`picture:skillicon/${id}`)
    names.set(svg, (names.get(svg) ?? new Set()).add(nameOfThing(id) ?? ''))
  }
  const medals = [...names.values()].map((some) => [...some])
  expect(medals.filter(({ length }) => length > 1)).toEqual([])
  expect(medals).toHaveLength(new Set(medals.flat()).size)
})

test('a spirit has the same picture on all levels', () => {
  const [first, ...others] = ['00', '01', '04', '08'].map((step) => drawingFor(`picture:equipicon/370004${step}_e`).svg)
  expect(others).toEqual([first, first, first])
})

test('beasts have different silhouettes, and pages have different lands', async () => {
  expect(await sameShapes()).toEqual([])
  expect(await sameLands()).toEqual([])
})

test('heads of partners, and of men in a ranking, differ without colours', async () => {
  expect(await sameHeads()).toEqual([])
})

test('each costume changes a visible part of its partner', async () => {
  expect(await idleCostumes()).toEqual([])
})

test('a land in another light counts as the same land', async () => {
  const [night, dusk] = await Promise.all(
    (['night', 'dusk'] as const).map((mood) =>
      landSeen(mood, scenery('a palace', 720, 1680, { mood, ground: 'terrace', site: 'palace', horizon: 0.5 })),
    ),
  )
  expect(night && dusk && likeness(night, dusk)).toBeGreaterThan(0.8)
})
