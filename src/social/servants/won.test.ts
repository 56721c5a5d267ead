import { expect, test } from 'vitest'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { named } from '../../engine/testing'
import { open, pass, play } from '../../playing'
import { samplesOf } from '../../samples'

test('a victory over a servant has a place for awards only when it brings some', async () => {
  await play()
  const places: unknown[] = []
  for (const data of samplesOf('FriendCatchSuccWin')) {
    await open('FriendCatchSuccWin', data as never)
    await pass(0.5)
    places.push([named('aList')?.active ?? false, named('awardName')?.active ?? false])
    zq.layerMgr.remove(UIID.FriendCatchSuccWin)
    await pass(0.5)
  }
  expect(places).toEqual([
    [false, false],
    [true, true],
  ])
})
