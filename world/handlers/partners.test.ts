import { beforeEach, expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import type { Received } from '../../proto/frames'
import { AttributesVO } from '../../src/app/attributes/AttributesVO'
import { GlobalVar } from '../../src/app/GlobalVar'
import { UIID } from '../../src/app/registry'
import { testFacade, workOutBadges } from '../../src/app/testing'
import { zq } from '../../src/app/zq'
import { testGame } from '../../src/engine/testing'
import { log } from '../../src/framework/log'
import '../../src/features'
import { BagProxy } from '../../src/items/BagProxy'
import { CardModel } from '../../src/partners/CardModel'
import type { CardVO } from '../../src/partners/CardVO'
import { PartnerProxy } from '../../src/partners/PartnerProxy'
import { RoleProxy } from '../../src/role/RoleProxy'
import { cfg } from '../config'
import { visit } from '../testing'

let faults: string[] = []
let proxy: PartnerProxy
let sent: [id: number, body: unknown][]
let hear: (messages: readonly Received[]) => void
const opened: unknown[] = []

beforeEach(() => {
  testGame()
  faults = []
  opened.length = 0
  log.sink = (level, _, parts) => {
    const text = parts.join(' ')
    // two pieces of gear may give the same skill, and the test has no texts
    if (level !== 'info' && !/^(Filt-Similar|no words)/.test(text)) {
      faults.push(text)
    }
  }
  const module = { open: (uiid: number, data: unknown) => opened.push([uiid, data]), toast: () => {}, has: () => false }
  const lit = new Map<number, number>()
  const rd = {
    setRdTimes: (id: number, times: number) => lit.set(id, times),
    checkRedTimes: (id: number) => lit.get(id) ?? 0,
  }
  const net = testFacade({ cfg, module, rd })
  sent = net.sent
  new RoleProxy()
  new BagProxy()
  proxy = new PartnerProxy()
  Object.assign(zq, { proxy: { partner: proxy } })
  hear = (messages) => {
    for (const { id, body } of messages) {
      net.receive(id, body)
    }
  }
})

/** A player with every partner, and a client that knows them. */
function collector() {
  const visitor = visit({ gm: true })
  hear(visitor.take())
  // artifacts are open at this stage
  hear(visitor.ask(Ask.gmCommand, { command: 'stage 10' }))
  hear(visitor.ask(Ask.gmCommand, { command: 'partner_show' }))
  GlobalVar.isEnterGame = true
  workOutBadges(CardModel.ins)
  /** the client's request, and the messages that answer it */
  const passOn = () => {
    for (const [id, body] of sent.splice(0)) {
      hear(visitor.ask(id as typeof Ask.breakPartner, body as { code: number }))
    }
  }
  return { visitor, passOn }
}

test('all partners are sent with all their fields, and have figures', () => {
  collector()
  const cards = CardModel.ins.getAllCards()
  expect(cards.length).toBeGreaterThan(24)
  for (const card of cards) {
    expect(Number(card.power), card.name).toBeGreaterThan(0)
    expect(card.getSkills().length, card.name).toBeGreaterThan(1)
  }
  expect(new Set(cards.map(({ cfg }) => cfg?.camp)).size).toBe(5)
  expect(new Set(cards.map(({ cfg }) => cfg?.orienta)).size).toBe(5)
  expect(faults).toEqual([])
})

test('the world makes the changes that the client has planned', () => {
  const { passOn } = collector()
  const model = CardModel.ins
  const grown = model.getAllCards().find((card) => {
    const { upLevel, isBreak, canUp } = model.onGetCardCanUpLvByCode(card.code)
    return upLevel > 1 && !isBreak && canUp
  })
  const { code, level } = grown as NonNullable<typeof grown>
  const { upLevel } = model.onGetCardCanUpLvByCode(code)
  proxy.reqUpgrade(code)
  passOn()
  expect(model.getCard(code)?.level).toBe(level + upLevel)

  const [ready] = model.getAllStarUpCards()
  const star = ready?.star ?? 0
  proxy.reqUpStar(ready?.code ?? 0)
  passOn()
  expect(ready?.star).toBe(star + 1)
  expect(opened).toContainEqual([UIID.PartnerStarBreakWin, ready])
})

test('all equipment is raised with one request, and reset', () => {
  const { passOn } = collector()
  const card = CardModel.ins.getAllCards()[12]
  const before = card?.getEquips().map(({ level }) => level) ?? []
  const done = card && CardModel.ins.onOneKeyUpEquip(card)
  passOn()
  const gained = card?.getEquips().map(({ level }, at) => level - (before[at] ?? 0))
  expect(done && 'upList' in done && done.upList.map(({ value }) => value)).toEqual(gained)
  proxy.reqSubEquipResetting({ uid: card?.code ?? 0 })
  passOn()
  expect(card?.getEquips().map(({ level }) => level)).toEqual([1, 1, 1, 1])
})

test('gear moves between partners and the bag', () => {
  const { passOn } = collector()
  const model = CardModel.ins
  const [first, second] = model.getAllCards().filter((card) => card.getTreasured())
  const artifact = first?.getTreasured()?.equipment_id ?? 0
  proxy.reqTreasurcdReplace({ old_code: first?.code ?? 0, code: second?.code ?? 0 })
  passOn()
  expect([first?.getTreasured(), second?.getTreasured()?.equipment_id]).toEqual([null, artifact])
  expect(model.getWearedTreasures().filter(({ equipment_id }) => equipment_id === artifact)).toHaveLength(1)
  proxy.reqPlaidTakeOff(second?.code ?? 0, 2)
  passOn()
  expect(second?.getPlaid(2)).toBeNull()
  expect(faults).toEqual([])
})

test('requests against the rules are refused', () => {
  const visitor = visit()
  const refused = (id: number, body: object) =>
    visitor.ask(id as typeof Ask.breakPartner, body).map((message) => message.id)
  expect(refused(Ask.starPartner, { code: 12000300 })).toEqual([Tell.tip])
  expect(refused(Ask.breakPartner, { code: 12000300 })).toEqual([Tell.tip])
  expect(refused(Ask.levelPartner, { code: 12000300, count: 1 })).toEqual([Tell.tip])
  expect(refused(Ask.raiseSage, { code: 12000300 })).toEqual([Tell.tip])
  expect(refused(Ask.raisePartnerFetter, { code: 12000300, cid: 1 })).toEqual([Tell.tip])
  expect(refused(Ask.resetPartner, { code: 12000300 })).toEqual([Tell.tip])
  expect(refused(Ask.wearPartnerSkin, { code: 12000300, skin_id: 61000501 })).toEqual([Tell.tip])
  expect(refused(Ask.breakPartner, { code: 12055100 })).toEqual([Tell.tip])
})

test("a partner's ranking and its page show the power that its owner sees", () => {
  const { visitor } = collector()
  const card = CardModel.ins.getAllCards()[0] as CardVO
  const own = visitor.ask(Ask.rankedPartners, { code: card.code }).find(({ id }) => id === Tell.ownRankedPartner)
  expect(own?.body).toMatchObject({ value: String(card.power) })
  const { role_id } = visitor.state
  const told = visitor
    .ask(Ask.rankedPartner, { role_id, code: card.code })
    .find(({ id }) => id === Tell.rankedPartnerDetails)
  const { info } = (told as Received).body as unknown as { info: { attribute: never } }
  expect(AttributesVO.create(AttributesVO.transferAttrs(info.attribute)).getPower(0)).toBe(card.power)
})
