import type { LifeCardRow } from '../../src/welfare/tables'
import { TREE_CARD, WelfareVal } from '../../src/welfare/WelfareVal'
import { cfg } from '../config'
import { type Player, Tip } from '../Player'
import { part } from '../part'

declare module '../Player' {
  interface State {
    /** card -> server time at which it runs out; 0 never */
    cards: { [id: number]: number }
    /** card -> the day whose award was taken last */
    cardAwards?: { [id: number]: number }
  }
}

const DAY = 86_400
const ROLE = 13
const VIP = 101
const { zhoucard, yuecard } = WelfareVal.ActId
const DAYS: { readonly [id: number]: number } = { [zhoucard]: 7, [yuecard]: 30, [TREE_CARD]: 30 }
const WAITS = 1

const lifeCards = () => cfg.get('Privilege').get('lifelong')

/** What a card brings every day. */
const dailyOf = (id: number) => cfg.get('Privilege').get('TreeWeek').get(id)?.rewards_daily ?? []

const isWaiting = ({ state, world }: Player, id: number): boolean =>
  dailyOf(id).length > 0 && state.cards[id] !== undefined && state.cardAwards?.[id] !== world.today()

function claimDaily(player: Player, id: number): void {
  if (!isWaiting(player, id)) {
    player.refuse(Tip.alreadyTaken)
  }
  player.state.cardAwards = { ...player.state.cardAwards, [id]: player.world.today() }
  tell(player, id)
  player.award(0, dailyOf(id))
}

function tell(player: Player, id: number): void {
  const left = (player.state.cards[id] ?? 0) - player.world.now()
  const state = isWaiting(player, id) ? WAITS : 0
  player.push(33201, { id, state, days: DAYS[id] ? Math.ceil(left / DAY) : 0 })
}

function end(player: Player, id: number): void {
  delete player.state.cards[id]
  player.push(33201, { id, state: 3 })
}

function endOld(player: Player): void {
  for (const [id, until] of Object.entries(player.state.cards)) {
    if (until > 0 && until <= player.world.now()) {
      end(player, Number(id))
    }
  }
}

/** A lifelong card is sold once, to who has the one below it; those that it has replaced are not sold again. */
function isForSale({ state: { cards } }: Player, { id, unlock_up }: LifeCardRow): boolean {
  const isHeld = (card: number) => cards[card] !== undefined
  const isReplaced = lifeCards().values.some((above) => above.unlock_up === id && isHeld(above.id))
  return !isHeld(id) && !isReplaced && (!unlock_up || isHeld(unlock_up))
}

function extend(player: Player, id: number, days: number): void {
  const { cards } = player.state
  cards[id] = Math.max(cards[id] ?? 0, player.world.now()) + days * DAY
  tell(player, id)
}

function grantForLife(player: Player, { id, unlock_up }: LifeCardRow): void {
  const { cards } = player.state
  delete cards[unlock_up ?? 0]
  cards[id] = 0
  tell(player, id)
}

/** Percent that cards and the VIP level add to the idle income. */
export function incomeBonus(player: Player): number {
  const { cards } = player.state
  const ofCards = Object.keys(cards).map((id) => {
    const row = cfg.get('Privilege').get('Privilege').get(id) ?? lifeCards().get(id)
    return row?.earnings?.[0]?.[1] ?? 0
  })
  const ofVip = 100 * (cfg.get('Vip').get('Vip').get(player.get(ROLE, VIP))?.explore ?? 0)
  return ofCards.reduce((sum, one) => sum + one, ofVip)
}

/** Cards that are bought and grant privileges for a while, or for good. */
export const privilegeCards = part({
  name: 'privilegeCards',
  begin(player) {
    player.state.cards = {}
  },
  login(player) {
    endOld(player)
    for (const id of Object.keys(player.state.cards)) {
      tell(player, Number(id))
    }
  },
  day(player) {
    endOld(player)
    for (const id of Object.keys(player.state.cards)
      .map(Number)
      .filter((id) => isWaiting(player, id))) {
      tell(player, id)
    }
  },
  requests: { 13201: (player, { id }) => claimDaily(player, id) },
  second: endOld,
  sells(player, { id }) {
    const days = DAYS[id]
    const life = lifeCards().get(id)
    if (days) {
      return { deliver: (times) => extend(player, id, times * days) }
    }
    return life && isForSale(player, life) ? { limit: 1, deliver: () => grantForLife(player, life) } : undefined
  },
})
