/*
 * Checks what a player keeps of battles: likes and shares, which are counted anew each day, and
 * collected battles, which outlast later ones. The tests send requests as a client would, then
 * compare the stored values or the answers.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../proto'
import { DAY } from '../src/app/spans'
import { VideoVal } from '../src/battle/VideoModel'
import { visit } from './testing'

const VIDEOS = 126
const { dianzan_count, f_share_count, dianzan_uuid } = VideoVal.Keys

test('likes and shares are counted by the day; what was liked stays so while it is kept', () => {
  const visitor = visit()
  const counts = () => [dianzan_count, f_share_count].map((key) => visitor.player.get(VIDEOS, key))
  visitor.state.battles.push({ uuid: 'own-1', fight: {} as never })
  visitor.ask(Ask.likeVideo, { uuid: 'own-1' })
  const isShared = () => visitor.ask(Ask.shareFight, {}).some(({ id }) => id === Tell.done)
  // The entries are evaluated from left to right, so the counts are read after both shares: the
  // second one isn't confirmed and adds nothing.
  expect([isShared(), isShared(), counts()]).toEqual([true, false, [1, 1]])
  visitor.wait(DAY)
  expect([counts(), visitor.player.text(VIDEOS, dianzan_uuid)]).toEqual([[0, 0], 'own-1'])
  // Once the battle is gone, the next day clears the like too.
  visitor.state.battles = []
  visitor.wait(DAY)
  expect([visitor.player.text(VIDEOS, dianzan_uuid), visitor.state.opinions]).toEqual(['', {}])
})

test('a battle that was collected stays, however many follow it', () => {
  const player = visit({ gm: true })
  const fight = (seed: number) => player.ask(Ask.gmCommand, { command: `fight 10200101 ${seed}` })
  fight(1)
  const { uuid = '' } = player.state.battles.at(-1) ?? {}
  player.ask(Ask.keepVideo, { uuid, act: 1 })
  // Twelve more fights make 13, of which 11 are listed: the collected one first, then ten others.
  for (let seed = 2; seed < 14; seed++) {
    fight(seed)
  }
  const told = player.ask(Ask.videos, {}).flatMap(({ id, body }) => (id === Tell.video ? [body.uuid] : []))
  expect([told.length, told[0]]).toEqual([11, uuid])
})
