// The robot raises everything; here what is told in numbers, and what stands beside the line-up.
import { expect, test } from 'vitest'
import { inGame } from '../home'
import { growWith } from './growth'

test.each(['an artifact', 'a god', 'a sword that breaks', 'a fairy', 'a matrix', 'the handbook'])(
  '%s: the next step costs and brings what its window tells, here and in the world',
  async (what) => {
    expect(await growWith(await inGame(), what)).toEqual([])
  },
)
