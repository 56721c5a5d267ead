import { expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { midnightOf } from '../../days'
import { hostOf } from '../../neighbours'
import { CONTESTS } from '../../tables/social/mails'
import { visit } from '../../testing'
import { guildsOf } from './castGuilds'
import { join } from './records'

const HOUR = 3600

test("a guild's places are paid to whoever never looked at its contests, but to nobody who can't see them yet", () => {
  const member = visit({ gm: true })
  const { world } = member
  const beginner = visit({ world, uid: 'beginner' })
  member.ask(Ask.gmCommand, { command: 'stage 30' })
  const [guild] = guildsOf(world, member.state.nid)
  for (const { player } of [member, beginner]) {
    world.attempts.run(() => guild && join(player, guild))
  }
  while (world.now() < midnightOf(world.today()) + 23 * HOUR) {
    member.wait(HOUR)
  }
  const host = hostOf(world, member.state.nid)
  expect(Object.keys(world.common('melee', host).scores).length).toBeGreaterThan(0)
  expect(world.common('guildWar', host).season).toBeGreaterThan(0)
  member.wait(HOUR)
  const titles = ({ state }: typeof member) =>
    (state.mailbox?.mails ?? []).map(({ title_placeholder: [title] = [] }) => title)
  expect(titles(member)).toContain(CONTESTS.escortGuild)
  expect(titles(beginner).filter(Boolean)).toEqual([])
})
