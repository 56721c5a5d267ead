import { expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { game, Label } from '../../engine'
import { open, pass, play } from '../../playing'
import { CardModel } from '../CardModel'
import { PartnerPageRoleItem } from './PartnerPageRoleItem'

/** names as they stand on the cards of the line-up, letter below letter */
const namesOnCards = () =>
  game.root
    .getComponentsInChildren(PartnerPageRoleItem)
    .map((cell) => cell.get('labName', Label)?.text.replaceAll('\n', ''))

test('the page shows who has taken the place of another one', async () => {
  const { net, visitor } = await play()
  await open('PartnerPage')
  await pass(1)
  const places = visitor.state.formations[1]?.formation_data ?? []
  const idle = CardModel.ins.getAllCards().find((card) => !places.some(({ value }) => value === card.code))
  const [, second] = places
  net.sendMsg(Ask.replacePartner, { formation_id: 1, index: second?.key ?? 0, code: idle?.code ?? 0 })
  await pass(1)
  expect(namesOnCards()).toContain(idle?.name)
  expect(namesOnCards()).not.toContain(CardModel.ins.getCard(second?.value ?? 0)?.name)
})
