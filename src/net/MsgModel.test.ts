import { beforeEach, expect, test } from 'vitest'
import { GmsMgr } from '../app/GmsMgr'
import { shared } from '../app/registry'
import { testFacade } from '../app/testing'
import type { zq } from '../app/zq'
import { testGame } from '../engine/testing'
import { log } from '../framework/log'
import { MsgModel } from './MsgModel'

const IDS = [30001, 30002, 30010, 30012, 30015, 50001, 50005, 50006, 50007, 50010, 50011, 50015]
let heard: number[]
let answers: number
let reports: string[]

beforeEach(() => {
  testGame()
  log.sink = () => {}
  answers = 0
  reports = []
  testFacade({ gameMgr: { setPingBack: () => answers++ } as unknown as typeof zq.gameMgr })
  shared.SdkUtils = { trackEvent: (name: string) => reports.push(name) } as unknown as typeof shared.SdkUtils
  heard = []
  for (const id of IDS) {
    GmsMgr.proxy.on(id, () => heard.push(id))
  }
})

type Arrival = number | [id: number, body: object]
function arrive(...arrivals: Arrival[]): number[] {
  heard = []
  for (const one of arrivals) {
    const [id, body] = typeof one === 'number' ? [one, {}] : one
    MsgModel.ins.onReceiveMsg(id, body)
  }
  return heard
}

test.each<[why: string, arrivals: Arrival[], delivered: number[]]>([
  ['what came before the login reply comes just before it', [50001, 50005, 30001], [50005, 50001, 30001]],
  [
    'the connection itself never waits',
    [50001, 30002, 30010, 30015, 50015, 30012],
    [30002, 30010, 30015, 50015, 30012],
  ],
  [
    'only the success of the role creation passes',
    [
      [50011, { req_id: 10009 }],
      [50011, { req_id: 5 }],
    ],
    [50011],
  ],
  ['batches of the burst are replayed as they came', [50006, 50001, 50007, 30001], [50006, 50001, 50007, 30001]],
])('before the login: %s', (_, arrivals, delivered) => {
  expect(arrive(...arrivals)).toEqual(delivered)
  expect(answers).toBe(delivered.length)
})

const refusal: Arrival = [50005, { req_id: 12001 }]
test.each<[why: string, arrivals: Arrival[], delivered: number[]]>([
  ['a batch comes together', [50006, 50001, 50010, 50007, 50001], [50006, 50001, 50010, 50007, 50001]],
  ['an open batch holds all back', [50006, 50001, 50010], []],
  ['a refusal drops what its batch has brought', [50006, 50001, refusal, 50007], [50005, 50007]],
  ['tips and heartbeats leave the batch open', [50006, 50005, 30002, 30010, 50001], [50005, 30002, 30010]],
  ['the end of the session waits for no batch', [50006, 50001, 50015], [50015]],
  ['a second start drops the first batch', [50006, 50001, 50006, 50010, 50007], [50006, 50010, 50007]],
])('in the game: %s', (_, arrivals, delivered) => {
  arrive(30001)
  expect(arrive(...arrivals)).toEqual(delivered)
})

test('a new player is known while the login reply is delivered', () => {
  const seen: boolean[] = []
  GmsMgr.proxy.on(30001, () => seen.push(MsgModel.ins.isNewPlayer))
  arrive([30001, { is_create: 1 }])
  arrive([30001, { is_create: 0 }])
  expect(seen).toEqual([true, false])
  expect(reports).toEqual(['complete_create_role'])
})
