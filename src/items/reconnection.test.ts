import { expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../proto'
import { visit } from '../../world/testing'
import { models } from '../app/registry'
import { zq } from '../app/zq'
import { gaps } from '../engine/gaps'
import { textOf } from '../engine/testing'
import { open, type Playing, pass, play } from '../playing'
import { FIELDS } from './gear/kinds'

/** All that a client keeps by its id. */
const kept = () => ({
  bag: Object.keys(FIELDS).map((kind) => models.BagModel.getIdsInBag(Number(kind)).sort()),
  partners: models.CardModel.getAllCards().map(({ code }) => code),
  companions: [models.BeautyModel, models.FairyModel, models.MatrixModel, models.PreciousModel].map(
    ({ ownCodes }) => ownCodes,
  ),
  looks: [...models.RoleModel.shelf.codes].sort(),
  mails: models.MailModel.ids,
  guild: models.GuildModel.ownMembers.length,
  bonds: models.BeautyModel.fetters.size + models.FairyModel.fetters.size,
})

test('data that the server lost in a breakdown also disappears from an open page', async () => {
  const { net, faults } = await play()
  await open('PartnerPage')
  const poor = visit()
  zq.gms.dispatchEvent('GameReconnectSuc')
  for (const { id, body } of poor.reconnect()) {
    net.receive(id, body)
  }
  await pass(12)
  const lived = kept()
  expect(faults).toEqual([])
  await play(() => ({ visitor: poor, told: poor.reconnect() }))
  await pass(12)
  expect(lived).toEqual(kept())
  expect(lived.bag[0]).not.toEqual([])
})

test.each([900002, 1])('a player whose reconnection is refused by tip %i is told so', async (tip_id) => {
  const { net } = await play()
  vi.spyOn(gaps, 'tell').mockReturnValue()
  net.receive(Tell.tip, { tip_id, req_id: Ask.login, params: [] })
  await pass(1)
  expect(textOf('labTips')).toMatch(/[^a-z.]{4}/)
})

const LOGIN = Tell.login
const [HERO, GEAR, MEMBER] = [Tell.role, Tell.artifact, Tell.guildMember]
type Choice = (id: number) => boolean

/** The server tells some of the login before its reply, and some behind it. */
async function comeBack({ net, visitor }: Playing, beforeReply: Choice, behindIt: Choice = () => false): Promise<void> {
  const burst = visitor.reconnect().filter(({ id }) => id !== LOGIN)
  const tell = (isTold: Choice) => {
    for (const { id, body } of burst.filter((one) => isTold(one.id))) {
      net.receive(id, body)
    }
  }
  zq.gms.dispatchEvent('GameReconnectSuc')
  tell(beforeReply)
  net.receive(LOGIN, { role_id: visitor.state.role_id, login_count: 1, is_create: 0 })
  tell(behindIt)
  await pass(2)
}

test.each<[why: string, beforeReply: Choice, behindIt?: Choice]>([
  ['tells nothing anew', () => false],
  ['tells a change only', (id) => id === HERO],
  ['tells some of it behind the login reply', (id) => id !== GEAR, (id) => id === GEAR],
])('a server that %s takes nothing away', async (_, beforeReply, behindIt) => {
  const player = await play()
  player.answersAfter = 0.2
  const owned = kept()
  await comeBack(player, beforeReply, behindIt)
  expect([kept(), player.faults]).toEqual([owned, []])
})

test('a player stays in the guild, also when a reconnection does not send its members', async () => {
  const player = await play()
  const { guild_id } = models.GuildModel
  await comeBack(player, (id) => id !== MEMBER)
  expect([guild_id !== '', models.GuildModel.guild_id]).toEqual([true, guild_id])
})
