// The robot raises everything in `npm run sweep -- growth`. This test covers views with numbers, and companions.
import { expect, test } from 'vitest'
import { inGame } from '../home'
import { growWith } from './growth'

test.each(['an artifact', 'a god', 'a sword that breaks', 'a fairy', 'a matrix', 'the handbook'])(
  '%s: the next step costs and brings what its window tells, here and in the world',
  async (what) => {
    expect(await growWith(await inGame(), what)).toEqual([])
  },
)
