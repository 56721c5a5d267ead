/*
 * Plays the world against the client's own code: the messages that a visitor gets from the world
 * are fed to the client's proxies, and the tests then read the client's models. A test first hears
 * the messages of the login and then those of its requests, since the later ones build on that
 * state. An answer that goes straight into an expectation is not heard by the client. Game,
 * proxies and the list of faults are set up anew before each test.
 */
import { beforeEach, expect, test } from 'vitest'
import { Ask, Tell } from '../proto'
import { SystemType } from '../src/app/items/GameEnum'
import { models } from '../src/app/registry'
import { testFacade } from '../src/app/testing'
import { zq } from '../src/app/zq'
import { testGame } from '../src/engine/testing'
import '../src/features'
import type { Received } from '../proto/frames'
import { BeautyProxy } from '../src/companions/BeautyProxy'
import { FairyProxy } from '../src/companions/FairyProxy'
import { MatrixProxy } from '../src/companions/MatrixProxy'
import { PreciousProxy } from '../src/companions/PreciousProxy'
import { log } from '../src/framework/log'
import { BagModel } from '../src/items/BagModel'
import { BagProxy } from '../src/items/BagProxy'
import { PartnerProxy } from '../src/partners/PartnerProxy'
import { RoleProxy } from '../src/role/RoleProxy'
import { cfg } from './config'
import { visit } from './testing'

const PROXIES = [RoleProxy, BagProxy, PartnerProxy, BeautyProxy, FairyProxy, MatrixProxy, PreciousProxy]
const { Treasured, Plaid, Soul, Flame, Relic, Spirit, beast } = SystemType

/**
 * A logged fault doesn't stop a test by itself. It is only collected here, so a test that cares
 * must compare this list with an empty one at its end.
 */
let faults: unknown[] = []
let hear: (messages: readonly Received[]) => void

beforeEach(() => {
  testGame()
  faults = []
  log.sink = (level, _, parts) => {
    const fault = parts.join(' ')
    // there are no words here
    if (level !== 'info' && !fault.startsWith('no words')) {
      faults.push(fault)
    }
  }
  const net = testFacade({ cfg })
  // The instances aren't kept, because constructing them after the facade is what lets them take
  // part.
  for (const MessageProxy of PROXIES) {
    new MessageProxy()
  }
  // Hands messages over in the order in which the world sent them. It is bound to the facade of
  // the present test, so it must be set again for each one.
  hear = (messages) => {
    for (const { id, body } of messages) {
      net.receive(id, body)
    }
  }
})

const grant = (...codes: readonly number[]) => ({ items: codes.map((key) => ({ key, value: 1 })) })
/**
 * Maps the code of a thing to the kind under which the bag must list it. Object keys are strings,
 * so the codes go through Number before they are sent.
 */
const GEAR = { 32000104: Treasured, 34000103: Plaid, 35000602: Soul, 35100100: Flame, 36000201: Relic } as const
const MORE_GEAR = { 37000102: Spirit, 38051103: beast } as const

test('a thing of every kind comes into the bag, and again after a reconnection', () => {
  const visitor = visit({ gm: true })
  hear(visitor.take())
  hear(visitor.ask(Ask.gmThings, grant(...Object.keys({ ...GEAR, ...MORE_GEAR }).map(Number))))
  const bag = BagModel.ins
  const [artifact] = bag.getPropsInBag(Treasured)
  const [soul] = bag.getPropsInBag(Soul)
  // The model splits a code into thing and star: 32000104 is found as 32000100 with star 4, and
  // 35000602 as 35000600 with star 2.
  expect([artifact?.code, artifact?.star, artifact?.name]).toEqual([32000100, 4, '离火珠'])
  expect([soul?.code, soul?.star, soul?.quality]).toEqual([35000600, 2, 6])
  for (const [code, kind] of Object.entries({ ...GEAR, ...MORE_GEAR })) {
    expect(bag.getPropsCount(kind), String(kind)).toBe(1)
    // With true as second argument the same method counts a full code, star included, instead of a
    // kind.
    expect(bag.getPropsCount(Number(code), true), code).toBe(1)
  }
  expect(visitor.ask(Ask.gmThings, grant(32099900)).map(({ id }) => id)).toEqual([Tell.tip])
  hear(visitor.reconnect())
  // The login sends the things a second time. They must replace the old ones, so the list still
  // has one entry and not two.
  expect(bag.getPropsInBag(Treasured)).toEqual([artifact])
  expect(faults).toEqual([])
})

test('a companion joins once; the next one comes as chips, and chips make a new one', () => {
  const visitor = visit({ gm: true })
  hear(visitor.take())
  hear(visitor.ask(Ask.gmThings, grant(12100100, 12200100, 12300100, 12400100)))
  const { BeautyModel, FairyModel, MatrixModel, PreciousModel } = models
  const all = [BeautyModel.getAllBeauty(), FairyModel.getAllFairies(), MatrixModel.getAllMatrixes()]
  expect(all.map(([first]) => first?.name)).toEqual(['织霞', '素衣', '两仪阵'])
  expect(PreciousModel.getAllPreciouses()[0]?.star).toBe(1)
  // The companion is there already, so this grant turns into 40 chips, and the number of
  // companions stays at 1.
  hear(visitor.ask(Ask.gmThings, grant(12100100)))
  expect(BagModel.ins.getItemCount(22100100)).toBe(40)
  expect(BeautyModel.getAllBeauty()).toHaveLength(1)
  // There are no chips of this code yet, so the request must change nothing.
  hear(visitor.ask(Ask.composeThing, { code: 22100200 }))
  expect(BeautyModel.getAllBeauty()).toHaveLength(1)
  hear(visitor.ask(Ask.gmThings, { items: [{ key: 22100200, value: 20 }] }))
  hear(visitor.ask(Ask.composeThing, { code: 22100200 }))
  expect(BeautyModel.getVoByCode(12100200)?.name).toBe('拂晓')
  // All 20 chips were used up, and the entry is gone rather than left with a count of 0.
  expect(BagModel.ins.getItemInfo(22100200)).toBeNull()
  expect(faults).toEqual([])
})

test('the badge of the bag lights up for chips that make a new fairy, and not for chips of a fairy that the player has', () => {
  const visitor = visit({ gm: true })
  hear(visitor.take())
  const chips = 22200100
  hear(visitor.ask(Ask.gmThings, { items: [{ key: chips, value: 100 }] }))
  expect(BagModel.ins.checkTreasureChipCanCamp(chips)).toBe(true)
  // Nothing but the fairy is granted between the two checks, so owning her is what turns the badge
  // off.
  hear(visitor.ask(Ask.gmThings, grant(12200100)))
  expect(BagModel.ins.checkTreasureChipCanCamp(chips)).toBe(false)
})

test('a new look is announced once, and not again at the next login', () => {
  const opened: unknown[] = []
  zq.module = { open: (_: number, data: unknown) => opened.push(data) } as never
  const visitor = visit({ gm: true })
  hear(visitor.reconnect())
  models.RoleModel.loginSuccess = true
  hear(visitor.ask(Ask.gmThings, grant(60110030)))
  expect(opened).toContainEqual({ skinId: 60110030 })
  expect(models.RoleModel.vo.getSkin(60110030)?.name).toBe('云纹道袍')
  // Empties the array in place, because the stub above goes on pushing to this same array.
  opened.length = 0
  hear(visitor.reconnect())
  expect(opened).toEqual([])
})

test('one request forges all gear that pieces of the bag can make, and is refused when they make nothing', () => {
  const visitor = visit({ gm: true })
  hear(visitor.take())
  hear(visitor.ask(Ask.gmThings, { items: [34000101, 37000101, 32000101].map((key) => ({ key, value: 5 })) }))
  const bag = BagModel.ins
  // Sorted, so that the order within the bag doesn't matter.
  const levels = (kind: typeof Plaid | typeof Spirit) =>
    bag
      .getPropsInBag(kind)
      .map(({ level }) => level)
      .sort()
  hear(visitor.ask(Ask.composePlaids, { msg: 0 }))
  hear(visitor.ask(Ask.composeSpirits, { msg: 1 }))
  hear(visitor.ask(Ask.starAllArtifacts, { msg: 1 }))
  // Two pieces make one of the next level: 5 of level 1 give 2 of level 2 and leave 1, and those 2
  // give 1 of level 3.
  expect([levels(Plaid), levels(Spirit)]).toEqual([
    [1, 3],
    [1, 3],
  ])
  // each star takes one more, and the awakening is left to the player
  expect(bag.getPropsInBag(Treasured).map(({ star }) => star)).toEqual([4])
  for (const request of [Ask.composePlaids, Ask.composeSpirits, Ask.starAllArtifacts] as const) {
    expect(visitor.ask(request, { msg: 1 }).map(({ id }) => id)).toEqual([Tell.tip])
  }
  expect(faults).toEqual([])
})
