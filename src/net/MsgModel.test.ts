/*
 * Feeds server messages into `MsgModel.ins.onReceiveMsg` and compares the ids that come out at
 * `GmsMgr.proxy`, in order, with the expected ones. Before each test a listener for each id in
 * `IDS` is set up that pushes into `heard`, so a message that is held back shows as a missing
 * entry. The first table covers the time before the login reply, the second the batches after it,
 * and the last test the new-player flag.
 */
import { beforeEach, expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { GmsMgr } from '../app/GmsMgr'
import { shared } from '../app/registry'
import { testFacade } from '../app/testing'
import type { zq } from '../app/zq'
import { testGame } from '../engine/testing'
import { log } from '../framework/log'
import { MsgModel } from './MsgModel'

/**
 * An id that is missing here would be delivered without being heard, so whatever the tables send
 * must be listed.
 */
const IDS = [
  Tell.login,
  Tell.heartbeat,
  Tell.ping,
  Tell.roleMissing,
  Tell.zippedMessages,
  Tell.moduleData,
  Tell.tip,
  Tell.batchBegins,
  Tell.batchEnds,
  Tell.award,
  Tell.done,
  Tell.kickedOff,
]
let heard: number[]
let answers: number
let reports: string[]

beforeEach(() => {
  testGame()
  log.sink = () => {}
  answers = 0
  reports = []
  // `dispatchMsg` calls `setPingBack` once for each message, so `answers` counts deliveries
  // independently of the listeners.
  testFacade({ gameMgr: { setPingBack: () => answers++ } as unknown as typeof zq.gameMgr })
  shared.SdkUtils = { trackEvent: (name: string) => reports.push(name) } as unknown as typeof shared.SdkUtils
  heard = []
  for (const id of IDS) {
    GmsMgr.proxy.on(id, () => heard.push(id))
  }
})

type Arrival = number | [id: number, body: object]
/**
 * Empties `heard` first, so the result holds only what these arrivals delivered. A bare id gets an
 * empty body, which reads as a message without `req_id` or `is_create`.
 */
function arrive(...arrivals: Arrival[]): number[] {
  heard = []
  for (const one of arrivals) {
    const [id, body] = typeof one === 'number' ? [one, {}] : one
    MsgModel.ins.onReceiveMsg(id, body)
  }
  return heard
}

test.each<[why: string, arrivals: Arrival[], delivered: number[]]>([
  [
    'what came before the login reply comes just before it',
    [Tell.moduleData, Tell.tip, Tell.login],
    [Tell.tip, Tell.moduleData, Tell.login],
  ],
  [
    'the connection itself never waits',
    [Tell.moduleData, Tell.heartbeat, Tell.ping, Tell.zippedMessages, Tell.kickedOff, Tell.roleMissing],
    [Tell.heartbeat, Tell.ping, Tell.zippedMessages, Tell.kickedOff, Tell.roleMissing],
  ],
  [
    'only the success of the role creation passes',
    [
      [Tell.done, { req_id: Ask.createRole }],
      [Tell.done, { req_id: 5 }],
    ],
    [Tell.done],
  ],
  [
    'batches of the burst are replayed as they came',
    [Tell.batchBegins, Tell.moduleData, Tell.batchEnds, Tell.login],
    [Tell.batchBegins, Tell.moduleData, Tell.batchEnds, Tell.login],
  ],
])('before the login: %s', (_, arrivals, delivered) => {
  expect(arrive(...arrivals)).toEqual(delivered)
  // A message that is still held must not have answered the ping yet.
  expect(answers).toBe(delivered.length)
})

/**
 * The `req_id` makes this tip a refusal: `onGameMsg` clears the list, so of start, data, refusal
 * and end only the last two get through.
 */
const refusal: Arrival = [Tell.tip, { req_id: Ask.servantCandidates }]
test.each<[why: string, arrivals: Arrival[], delivered: number[]]>([
  [
    'a batch comes together',
    [Tell.batchBegins, Tell.moduleData, Tell.award, Tell.batchEnds, Tell.moduleData],
    [Tell.batchBegins, Tell.moduleData, Tell.award, Tell.batchEnds, Tell.moduleData],
  ],
  ['an open batch holds all back', [Tell.batchBegins, Tell.moduleData, Tell.award], []],
  [
    'a refusal drops what its batch has brought',
    [Tell.batchBegins, Tell.moduleData, refusal, Tell.batchEnds],
    [Tell.tip, Tell.batchEnds],
  ],
  [
    'tips and heartbeats leave the batch open',
    [Tell.batchBegins, Tell.tip, Tell.heartbeat, Tell.ping, Tell.moduleData],
    [Tell.tip, Tell.heartbeat, Tell.ping],
  ],
  ['the end of the session waits for no batch', [Tell.batchBegins, Tell.moduleData, Tell.kickedOff], [Tell.kickedOff]],
  [
    'a second start drops the first batch',
    [Tell.batchBegins, Tell.moduleData, Tell.batchBegins, Tell.award, Tell.batchEnds],
    [Tell.batchBegins, Tell.award, Tell.batchEnds],
  ],
])('in the game: %s', (_, arrivals, delivered) => {
  // Switches the model to `onGameMsg`; the login reply itself isn't in the result, because the
  // next `arrive` empties `heard`.
  arrive(Tell.login)
  expect(arrive(...arrivals)).toEqual(delivered)
})

test('a new player is known while the login reply is delivered', () => {
  const seen: boolean[] = []
  // Runs in the middle of the delivery, so it fails if `isNewPlayer` is set only after the
  // dispatch.
  GmsMgr.proxy.on(Tell.login, () => seen.push(MsgModel.ins.isNewPlayer))
  arrive([Tell.login, { is_create: 1 }])
  arrive([Tell.login, { is_create: 0 }])
  expect(seen).toEqual([true, false])
  expect(reports).toEqual(['complete_create_role'])
})
