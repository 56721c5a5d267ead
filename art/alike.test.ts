import { expect, test } from 'vitest'
import { allThings, sharing } from './alike'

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

test('no two things of a kind look the same', async () => {
  expect(await sharing(allThings())).toEqual([])
}, 60_000)
