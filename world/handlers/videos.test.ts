/*
 * Plays the requests of visitors against a world and checks their likes, collections and shares,
 * and which battles each gallery lists. Visitors who must see each other's battles share one
 * world. `wait` moves its time on, which brings the daily resets and the removal of old popular
 * battles.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { DAY } from '../../src/app/spans'
import { VideoVal } from '../../src/battle/VideoModel'
import { ModuleId } from '../modules'
import { type Visitor, visit } from '../testing'
import { guildOf } from './guild/records'

const VIDEOS = ModuleId.VideoModel
const { dianzan_count, f_share_count, dianzan_uuid } = VideoVal.Keys

test('likes and shares have daily limits, and a like stays as long as its battle', () => {
  const visitor = visit()
  const counts = () => [dianzan_count, f_share_count].map((key) => visitor.player.get(VIDEOS, key))
  const uuid = `${visitor.state.role_id}-1`
  // A player's own battle needs no battle log to be in the gallery, so this entry is enough for
  // the like.
  visitor.state.battles.push({ uuid, time: visitor.world.now() })
  visitor.ask(Ask.likeVideo, { uuid })
  const isShared = () => visitor.ask(Ask.shareFight, {}).some(({ id }) => id === Tell.done)
  // The second share comes at the same moment and is refused, so its count stays at 1.
  expect([isShared(), isShared(), counts()]).toEqual([true, false, [1, 1]])
  visitor.wait(DAY)
  expect([counts(), visitor.player.text(VIDEOS, dianzan_uuid)]).toEqual([[0, 0], uuid])
  // Without this entry the gallery no longer has the battle, and the next day's clean-up drops the
  // like and the opinion.
  visitor.state.battles = []
  visitor.wait(DAY)
  expect([visitor.player.text(VIDEOS, dianzan_uuid), visitor.state.opinions]).toEqual(['', {}])
})

test('a collected battle stays after any number of later ones', () => {
  const player = visit({ gm: true })
  const fight = (seed: number) => player.ask(Ask.gmCommand, { command: `fight 10200101 ${seed}` })
  fight(1)
  const { uuid = '' } = player.state.battles.at(-1) ?? {}
  player.ask(Ask.keepVideo, { uuid, act: 1 })
  for (let seed = 2; seed < 14; seed++) {
    fight(seed)
  }
  const told = player.ask(Ask.videos, {}).flatMap(({ id, body }) => (id === Tell.video ? [body.uuid] : []))
  // Thirteen fights leave eleven videos: the collected one, still first, and ten others.
  expect([told.length, told[0]]).toEqual([11, uuid])
})

test('an attacked player sees the battle in the gallery, and a liked battle is popular on the whole server', () => {
  const attacker = visit({ gm: true })
  const [rival, other] = ['rival', 'other'].map((uid) => visit({ uid, world: attacker.world, gm: true })) as [
    Visitor,
    Visitor,
  ]
  for (const command of ['stage 5', 'guild_show']) {
    attacker.ask(Ask.gmCommand, { command })
  }
  const target_uid = rival.state.role_id
  attacker.ask(Ask.player, { role_id: target_uid } as never)
  attacker.ask(Ask.endFriendlyFight, { target_uid, verify_data: { result: 1, begin_seed: 7, last_seed: 0 } as never })
  const videosOf = (one: Visitor) =>
    one.ask(Ask.videos, {}).flatMap(({ id, body }) => (id === Tell.video ? [body] : []))
  const [video] = videosOf(rival)
  // The third visitor has no part in the battle, and nobody has liked it yet, so that gallery is
  // empty.
  expect([video, videosOf(other)]).toMatchObject([
    { challenge: attacker.state.role_id, rival: target_uid, like: 0 },
    [],
  ])
  const { uuid } = video
  const { challenge_team, rival_team } = attacker.world.battleLogs.get(uuid) ?? {}
  expect([challenge_team, rival_team].map((team) => team?.lead?.guild_name)).toEqual([
    guildOf(attacker.player)?.name,
    '',
  ])
  // The rival must like first: this makes the battle popular and so puts it into the other
  // visitor's gallery, without which the next two requests would be refused.
  rival.ask(Ask.likeVideo, { uuid })
  other.ask(Ask.likeVideo, { uuid })
  other.ask(Ask.keepVideo, { uuid, act: 1 })
  // The sums are the same for both viewers, but `is_collect` is the viewer's own time of
  // collection.
  expect([attacker, other].map((one) => videosOf(one)[0])).toMatchObject([
    { uuid, like: 2, collect: 1, is_collect: 0 },
    { uuid, like: 2, collect: 1, is_collect: attacker.world.now() },
  ])
  // popular for a week; players who have collected it keep it
  attacker.wait(9 * DAY)
  // The rival still has it as an attack suffered, the other visitor as a collected battle.
  expect([rival, other].map((one) => videosOf(one).length)).toEqual([1, 1])
  // the opinions of others begin at zero again
  attacker.ask(Ask.likeVideo, { uuid })
  other.ask(Ask.keepVideo, { uuid, act: 2 })
  // The sums were removed, so taking back the collection would give 0 - 1; it is held at 0.
  expect(videosOf(rival)[0]).toMatchObject({ like: 1, collect: 0 })
})
