/*
 * Records the names passed to `playMusic` while pages open and close. Each `splice(0)` empties the
 * record, so every check sees only what was played since the last one.
 */
import { expect, test, vi } from 'vitest'
import { UIID } from '../app/registry'
import { zq } from '../app/zq'
import { open, pass, play } from '../playing'

test('the music changes only for pages that stay open, and returns after a fight', async () => {
  await play()
  const played: string[] = []
  vi.spyOn(zq.sound, 'playMusic').mockImplementation((name) => void played.push(name))
  zq.sound.places.begin()
  await open('FarmPage')
  await pass(2)
  // The farm is left after two seconds, too soon for its own music to start.
  zq.layerMgr.remove(UIID.FarmPage)
  await pass(6)
  expect([...new Set(played.splice(0))]).toEqual(['bg_main'])
  await open('FarmPage')
  await pass(6)
  expect(played.splice(0)).toEqual(['bg_mansion'])
  await open('FightSence')
  await pass(6)
  // The fight itself asks for no music here.
  expect(played.splice(0)).toEqual([])
  zq.layerMgr.remove(UIID.FightSence)
  await pass(0.5)
  expect(played.splice(0)).toEqual(['bg_mansion'])
  zq.module.open(UIID.PowerSavingWin)
  await pass(6)
  expect(played.at(-1)).toBe('bg_night')
})
