import { expect, test } from 'vitest'
import { visit } from '../../world/testing'
import { models } from '../app/registry'
import { zq } from '../app/zq'
import { open, pass, play } from '../playing'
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

test('what a server has lost in a breakdown is gone from a page that stays open, too', async () => {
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
