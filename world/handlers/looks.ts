import type { Player } from '../Player'
import { part } from '../part'
import { pushHero } from './role'

declare module '../Player' {
  interface State {
    /** look -> moment at which it runs out */
    looks: { [code: number]: number }
  }
}

const FOREVER = 4_000_000_000
/** Looks that gain stars lie in lists of the hero's record. */
const LISTS = { 601: 'dresses', 604: 'horses', 607: 'wings' } as const
const KINDS = [600, 601, 602, 603, 604, 606, 607, 608, 609, 620] as const

function give(player: Player, code: number): void {
  const list = LISTS[Math.floor(code / 100_000) as keyof typeof LISTS]
  const { hero, looks } = player.state
  looks[code] = FOREVER
  player.push(31701, { uid: code, expiration_time: FOREVER })
  if (list && !hero[list]?.some(({ key }) => key === code)) {
    hero[list] = [...(hero[list] ?? []), { key: code, value: 0 }]
    pushHero(player)
  }
}

/** What heroes wear to be seen in. */
export const looks = part({
  name: 'looks',
  begin(player) {
    player.state.looks = {}
  },
  login(player) {
    for (const [code, expiration_time] of Object.entries(player.state.looks)) {
      player.push(31701, { uid: Number(code), expiration_time })
    }
  },
  gives: Object.fromEntries(KINDS.map((kind) => [kind, give])),
})
