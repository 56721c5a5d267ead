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

test('things of one kind that share a picture are named, another kind and other codes of the same thing are not', async () => {
  const found = await sharing([
    { ...tokens, name: '甲' },
    { ...tokens, name: '乙' },
    { ...tokens, name: '甲' },
    { ...tokens, name: '丙', kind: 310 },
    { ...tokens, name: '丁', picture: 'resources@icon#highRecruitToken' },
  ])
  expect(found).toEqual([['甲', '乙']])
})

test('no two things of a kind look the same, nor do two events or two features', async () => {
  expect(await sharing([...allThings(), ...allDoors()])).toEqual([])
})

test('no two events have the same host or the same companion', () => {
  const received = welcomes.map(welcomeTo)
  for (const guests of [
    received.map(({ host }) => host.cultivator),
    received.map(({ companion }) => companion.beast),
  ]) {
    const seen = guests.map((one) => JSON.stringify(one))
    expect(seen.filter((one, i) => seen.indexOf(one) !== i)).toEqual([])
  }
})

test('each divine power and each immortal friend can be told by the colours of her hair and her robe', () => {
  for (const kind of [powerDesigns, fairyDesigns]) {
    const seen = kind.map(({ id }) => {
      const { hair, robe } = figureFor(id).cultivator ?? {}
      return JSON.stringify([hair, robe])
    })
    expect(new Set(seen).size).toBe(kind.length)
    expect(seen).not.toContain('[null,null]')
  }
})

test('no two skills that souls can know have the same medal, and each keeps its own in all qualities', () => {
  const names = new Map<string, Set<string>>()
  for (const { id } of poolRows) {
    const { svg } = drawingFor(`picture:skillicon/${id}`)
    names.set(svg, (names.get(svg) ?? new Set()).add(nameOfThing(id) ?? ''))
  }
  const medals = [...names.values()].map((some) => [...some])
  expect(medals.filter(({ length }) => length > 1)).toEqual([])
  expect(medals).toHaveLength(new Set(medals.flat()).size)
})

test('a spirit keeps its picture on all its steps', () => {
  const [first, ...others] = ['00', '01', '04', '08'].map((step) => drawingFor(`picture:equipicon/370004${step}_e`).svg)
  expect(others).toEqual([first, first, first])
})

test('filled in black, no beast looks like another one, nor does the land of a page like that of another', async () => {
  expect(await sameShapes()).toEqual([])
  expect(await sameLands()).toEqual([])
})

test('partners, and the men of a ranking, are known by their heads in a list, without colours', async () => {
  expect(await sameHeads()).toEqual([])
})

test('each costume changes more of its partner than his eyes', async () => {
  expect(await idleCostumes()).toEqual([])
})

test('another light makes no other land', async () => {
  const [night, dusk] = await Promise.all(
    (['night', 'dusk'] as const).map((mood) =>
      landSeen(mood, scenery('a palace', 720, 1680, { mood, ground: 'terrace', site: 'palace', horizon: 0.5 })),
    ),
  )
  expect(night && dusk && likeness(night, dusk)).toBeGreaterThan(0.8)
})
