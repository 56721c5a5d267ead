// A day without a screen: somebody takes what is free, grows, and lets the battle go on while he is away.

import { Ask, Tell } from '../../proto'
import { cfg } from '../../world/config'
import type { Player } from '../../world/Player'
import type { Visitor } from '../../world/testing'
import { JADE } from '../app/items/things'
import { type Asking, claim, openBags } from './gathering'
import { growAll } from './growing'

const REFUSED = Tell.tip
/** how long he is away after each look, as shares of the day */
const AWAY = [1 / 3, 2 / 3] as const
/** what events are asked for: claims and draws, by action and key */
const [ACTIONS, KEYS] = [3, 7]

/** Events that run for him. */
export const eventsOf = ({ state }: Player): number[] =>
  Object.entries(state.events ?? {}).flatMap(([id, { isTold }]) => (isTold ? [Number(id)] : []))

/** Tries whatever may be free; his purse stays shut meanwhile. */
export function takeFree(player: Player, ask: Asking): void {
  const jade = player.count(JADE)
  player.pay([[JADE, jade]])
  const packs = cfg.get('Charge').get('ChargeConfig').values
  for (const { id } of packs.filter(({ money, currency }) => !money && !currency)) {
    ask(Ask.buyForThings, { recharge_id: id, amount: 1 })
  }
  for (const id of eventsOf(player)) {
    for (let action = 1; action <= ACTIONS; action++) {
      for (let key = 0; key <= KEYS; key++) {
        ask(Ask.eventAction, { id, action, key })
      }
    }
  }
  for (const type of [1, 2]) {
    ask(Ask.huntTreasure, { type, cnt: 1 })
    ask(Ask.seekTreasure, { type, cnt: 1 })
  }
  ask(Ask.drawPrecious, { cnt: 1 })
  ask(Ask.drawImmortal, { cnt: 1 })
  player.give([[JADE, jade]])
}

export function liveFor(visitor: Visitor, seconds: number): void {
  const { player } = visitor
  const ask: Asking = (id, body) => !visitor.ask(id as typeof Ask.gmCharge, body).some((one) => one.id === REFUSED)
  takeFree(player, ask)
  claim(player, ask)
  for (const share of AWAY) {
    ask(Ask.claimIdleIncome, { msg: 1 })
    openBags(player, ask)
    growAll(player, ask)
    visitor.close()
    visitor.wait(seconds * share)
    visitor.reconnect()
  }
}
