/*
 * Plays the partner page against a test world and checks what a player would see. The tests cover
 * an exchange in the line-up, the choice of whom to level up, and the hint about partners further
 * down. They change the world's state or send a request, let time pass, and then read labels and
 * nodes.
 */
import { expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { LEVELS } from '../../../world/tables/plan'
import { newcomer } from '../../../world/testing'
import { jump } from '../../app/items/jumps'
import { LING_QI } from '../../app/items/things'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { game, Label } from '../../engine'
import { named, textOf } from '../../engine/testing'
import { inFront, open, pass, play, press } from '../../playing'
import { CardModel } from '../CardModel'
import { PartnerPageRoleItem } from './PartnerPageRoleItem'

/** a level that costs more than a few thousand of spirit energy */
const TOO_DEAR = 200

/** names as they stand on the cards of the line-up, letter below letter */
const namesOnCards = () =>
  game.root
    .getComponentsInChildren(PartnerPageRoleItem)
    .map((cell) => cell.get('labName', Label)?.text.replaceAll('\n', ''))

test('the page shows the new partner after an exchange in the line-up', async () => {
  const { net, visitor } = await play()
  await open('PartnerPage')
  await pass(1)
  const places = visitor.state.formations[1]?.formation_data ?? []
  // Has to be a partner outside the line-up, since the last check wants the former one's name gone
  // and the new one's there.
  const idle = CardModel.ins.getAllCards().find((card) => !places.some(({ value }) => value === card.code))
  const [, second] = places
  // The place is told by its `key`, not by its position in the array.
  net.sendMsg(Ask.replacePartner, { formation_id: 1, index: second?.key ?? 0, code: idle?.code ?? 0 })
  await pass(1)
  expect(namesOnCards()).toContain(idle?.name)
  expect(namesOnCards()).not.toContain(CardModel.ins.getCard(second?.value ?? 0)?.name)
})

test('the way to a new level leads to an idle partner when no partner of the line-up can have one', async () => {
  const { visitor, leaveFor } = await play()
  const { player } = visitor
  const fighting = player.facts.formations[1]?.formation_data.map(({ value }) => value) ?? []
  const follow = async () => {
    zq.module.clear(true)
    jump(UIID.PartnerMainWin)
    await pass(1)
    return inFront('btnUpLevel')
  }
  player.world.attempts.run(() => player.give([[LING_QI, 1e6]]))
  leaveFor(1)
  // While somebody of the line-up can grow, the way ends at the partner page, which has no
  // `btnUpLevel`.
  expect(await follow()).toBeNull()

  player.world.attempts.run(() => {
    const { hero, partners } = player.state
    hero.level = TOO_DEAR
    for (const code of fighting) {
      // `break_level` rises along with the level, so that both fit together.
      Object.assign(partners[code] as object, { level: TOO_DEAR, break_level: TOO_DEAR / LEVELS.perBreak })
    }
    // Pays whatever lies above 10,000, so that exactly this much is left: too little for level
    // 200, enough for an idle partner.
    player.pay([[LING_QI, player.count(LING_QI) - 1e4]])
  })
  leaveFor(1)
  // A sum over all partners, as the test needn't know which idle one was chosen.
  const levels = () => Object.values(player.facts.partners).reduce((sum, { level }) => sum + level, 0)
  const before = levels()
  await press(await follow())
  expect(levels()).toBeGreaterThan(before)
})

test('a hint leads a new player down to a partner who can be made from chips', async () => {
  await play(newcomer)
  await open('PartnerPage')
  await pass(1)
  expect(textOf('labHint')).toBe('可合成')
  await press('nodeHint', 1)
  // After the scroll the partner is no longer below the view, so the hint has to go.
  expect(named('nodeHint')).toBeNull()
})
