/*
 * Builds comparison functions for lists of partners and of partners mixed with chips. Both orders
 * are tables of numbered keys that byKeys walks until one tells two things apart. The caller may
 * pass a later first key to skip the leading ones, so the numbers are part of the interface.
 */
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { CardExchangeVO } from '../CardExchangeVO'
import { CardVO } from '../CardVO'
import type { CardOwner } from '../owner'

type Order<T> = (a: T, b: T) => number
/** A partner, or an item of the bag. */
export interface Listed {
  readonly code: number
  readonly quality?: number
  readonly count?: number
}
type Keys<T> = { readonly [key: number]: ((thing: T) => number) | undefined }

const config = () => zq.cfg.get('Partner').get('Config')
const firstIf = (isFirst: boolean): number => (isFirst ? -1 : 1)

/** The first key in which two things differ decides, the lower value comes first; the hero lacks some keys. */
function byKeys<T>(keys: Keys<T>, first: number, next: (key: number, thing: T) => number): Order<T> {
  return (a, b) => {
    // The walk ends at the first number without a key. The next key is asked of a alone, which
    // suffices because a and b were equal in the present one.
    for (let key = first, read = keys[key]; read; key = next(key, a), read = keys[key]) {
      const difference = read(a) - read(b)
      // A missing value gives NaN, which counts as no difference here, so the next key decides.
      if (difference) {
        return difference
      }
    }
    return 0
  }
}

const placeIn = (team: CardOwner | null, code: number): number => {
  const place = team?.getMemberIndex(code) ?? 0
  // Those outside the line-up share one place behind the last position: with a limit of 6 they get
  // 7.
  return place > 0 ? place : config().embattle_limit[1] + 1
}

/** Partners as a line-up's pages list them. */
export function cardOrder(lineUp?: CardOwner | number | null, first = 0): Order<CardVO> {
  const asked = typeof lineUp === 'number' ? models.FormModel.getOne(lineUp) : lineUp
  const team = (asked ?? models.FormModel.getMain()) as CardOwner | null
  // The position in this array is the key's number, so a first of 3 starts with the place in the
  // line-up. Negated values put the higher ones in front: levels 30 and 20 give -30 + 20 = -10.
  const keys: Keys<CardVO> = [
    (card) => firstIf(card instanceof CardExchangeVO),
    (card) => firstIf(card.getMeta('is_cheer') > 0),
    (card) => firstIf(card.getHpRate() > 0),
    (card) => placeIn(team, card.code),
    (card) => -card.level,
    (card) => -card.qualification,
    (card) => -card.star,
    (card) => -card.quality,
    (card) => -card.code,
  ]
  return byKeys(keys, first, (key) => key + 1)
}

/** Answers that search the bag are worked out once a list. */
function once<T>(read: (thing: T) => number): (thing: T) => number {
  // The answers live as long as the order does, so a new sorting after a change needs a new order.
  const known = new Map<T, number>()
  return (thing) => {
    const value = known.get(thing) ?? read(thing)
    known.set(thing, value)
    return value
  }
}

const PARTNERS = 100
const CHIPS = 200

/** Partners and chips as the partner page lists them. */
export function propOrder(canUpStar: (code: number) => boolean, first = 0): Order<Listed> {
  const { combine_debris } = config()
  const team = models.FormModel.getMain() as CardOwner | null
  const card = (read: (partner: CardVO) => number) => (thing: Listed) => read(thing as CardVO)
  // The needed counts start at quality 3: quality 5 reads index 2. Without an entry the need is
  // infinite and the chip is never whole.
  const isWhole = (thing: Listed): boolean =>
    !(thing instanceof CardVO) &&
    (thing.count ?? 0) >= (combine_debris[(thing.quality ?? 0) - 3] ?? Number.POSITIVE_INFINITY)
  const keys: Keys<Listed> = {
    0: (thing) => firstIf(isWhole(thing)),
    1: (thing) => firstIf(thing instanceof CardVO),
    100: once(({ code }) => firstIf(canUpStar(code))),
    101: once(card((partner) => firstIf(partner.getSkins().some((skin) => skin.canUpStar())))),
    102: ({ code }) => placeIn(team, code),
    103: card(({ level }) => -level),
    104: card(({ qualification }) => -qualification),
    // items have none
    105: card(({ star = 0 }) => -star),
    106: ({ quality = 0 }) => -quality,
    107: ({ code }) => -code,
    200: ({ quality = 0 }) => -quality,
    201: ({ code }) => -code,
  }
  // Key 1 parts the two kinds, so the casts in the keys from 100 on meet partners only. A caller
  // who starts there must pass partners alone.
  return byKeys(keys, first, (key, thing) => (key === 1 ? (thing instanceof CardVO ? PARTNERS : CHIPS) : key + 1))
}
