/*
 * Checks which message a player reads when a fight's result arrives after its page is gone. One
 * fight is started from its page and left; seven more results are then handed straight to the
 * player's net.
 */
import { expect, test, vi } from 'vitest'
import { Tell } from '../../proto'
import { zq } from '../app/zq'
import { language } from '../framework/language'
import { open, pass, play, press } from '../playing'

test('a player who leaves before a fight is settled reads that it is over', async () => {
  const player = await play()
  const toast = vi.spyOn(zq.module, 'toast')
  // `splice(0)` empties the record, so each call returns just the toasts since the call before.
  const told = () => toast.mock.calls.splice(0).map(([word]) => language.t(String(word)))
  player.answersAfter = 2
  await open('GuildBossPage')
  await press('btnFight')
  zq.module.clear(true)
  await pass(3)
  expect(told()).toEqual(['斗法已毕，战果已记下'])
  const fights = [
    Tell.arenaFight,
    Tell.crossArenaFight,
    Tell.warFight,
    Tell.realmFight,
    Tell.escortFight,
    Tell.spiritTreasureFight,
    Tell.ruinsFight,
  ] as const
  for (const fight of fights) {
    player.net.receive(fight, {} as never)
  }
  const [inLog, settled] = ['斗法已毕，胜负见战报', '斗法已毕，战果已记下']
  expect(told()).toEqual([inLog, inLog, inLog, inLog, settled, settled, settled])
  expect(player.faults).toEqual([])
})
