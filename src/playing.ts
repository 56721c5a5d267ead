// A player with some of everything at the real screens, without a picture: for tests. The world answers what he asks.
import { cfg } from '../world/config'
import { collector, type Visitor } from '../world/testing'
import { GlobalVar } from './app/GlobalVar'
import type { TestNet } from './app/testing'
import { zq } from './app/zq'
import { advance, settled } from './engine/testing'
import './features'
import { log } from './framework/log'
import { testScreens } from './ui/testing'

/** the version is told by the deployment */
const ELSEWHERE = /^config\/version /

export interface Playing {
  visitor: Visitor
  net: TestNet
  /** errors, and language keys without words, since the list was emptied */
  faults: string[]
  /** what he asks now stays without an answer, until the test gives one */
  isUnanswered: boolean
}

/** Lets time pass, and what loads meanwhile arrive. */
export async function pass(seconds: number): Promise<void> {
  for (let left = seconds; left > 1e-9; left -= 0.1) {
    advance(0.1)
    await settled()
  }
}

/** A player with some of everything, unless another one is given. */
export async function play(
  who: () => Pick<ReturnType<typeof collector>, 'visitor' | 'told'> = collector,
): Promise<Playing> {
  const net = await testScreens()
  const faults: string[] = []
  zq.cfg = cfg
  log.sink = (level, _, parts) => {
    const words = parts.map(String).join(' ')
    if ((level === 'error' && !ELSEWHERE.test(words)) || words.startsWith('no words for')) {
      faults.push(words)
    }
  }
  zq.cache.initAllModule()
  const { visitor, told } = who()
  const hear = (messages: typeof told) => {
    for (const { id, body } of messages) {
      net.receive(id, body)
    }
  }
  hear(told)
  GlobalVar.isEnterGame = true
  await pass(1)
  // what the login opened by itself, one after the other
  do {
    zq.module.clear(true)
    await pass(1)
  } while (zq.module.hasPopUp())
  const { sendMsg } = net
  const playing: Playing = { visitor, net, faults, isUnanswered: false }
  net.sendMsg = (id, body) => {
    sendMsg.call(net, id, body)
    if (!playing.isUnanswered) {
      hear(visitor.ask(id as never, body as never))
    }
  }
  return playing
}
