import { CfgUtils } from '../../app/cfg/CfgUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { BAG_TYPE } from '../../items/BagEnum'
import { CardModel } from '../CardModel'
import { CardVO } from '../CardVO'
import { isWhole, type Unit } from '../cells/unitOptions'

export const EntryTag = { LineUp: 1, Header: 2, Bag: 3, OneKey: 5 } as const

export interface PageEntry {
  readonly vo?: Unit | undefined
  readonly other: { readonly tag: (typeof EntryTag)[keyof typeof EntryTag] }
}

/** The reason for a hint in the list: a star for a partner, or a partner for chips. */
export const Waiting = { none: -1, star: 0, chips: 1 } as const
export type Waiting = (typeof Waiting)[keyof typeof Waiting]
export type WaitingPlace = readonly [index: number, kind: Waiting]

const entry = (tag: PageEntry['other']['tag'], vo?: Unit): PageEntry => ({ vo, other: { tag } })

/** Places of the main line-up, the hero's included. */
export const lineUpSize = (): number => zq.cfg.get('Partner').get('Config').embattle_limit[1] + 1

/** The line-up with its free places, then all other partners, and the chips of those that are still to be won. */
export function pageEntries(): PageEntry[] {
  const team = models.FormModel.getMain()
  const members = [team.getRole(), ...team.getMembers(true)] as (Unit | undefined)[]
  const size = lineUpSize()
  const strip = Array.from({ length: size }, (_, place) => entry(EntryTag.LineUp, members[place] ?? undefined))
  const bag = bagUnits(new Set(members.slice(0, size).map((member) => member?.code)))
  if (bag.length === 0) {
    return strip
  }
  const isOneKeyOpen = models.ServerModel.open_days >= (zq.cfg.get('Partner').get('Config').star_limit ?? 0)
  return [
    ...strip,
    entry(EntryTag.Header),
    ...(isOneKeyOpen ? [entry(EntryTag.OneKey)] : []),
    ...bag.map((vo) => entry(EntryTag.Bag, vo)),
  ]
}

function bagUnits(inTeam: ReadonlySet<number | undefined>): Unit[] {
  const chips = models.BagModel.getItemByMark(BAG_TYPE.PARTNER).filter(
    ({ code }) => !CardModel.ins.getCard(CfgUtils.transformPropIdToPartnerId(code)),
  )
  const others = models.FormModel.getMain()
    .getOptionalCards()
    .filter(({ code }) => !inTeam.has(code))
  return ([...chips, ...others] as unknown as Unit[]).sort(CardModel.ins.getSortPropsFn())
}

/** Where stars and new partners wait furthest down, counted from the header on. */
export function waitingPlaces(entries: readonly PageEntry[]): WaitingPlace[] {
  const found = new Map<Waiting, number>()
  for (let at = entries.length - 1; at > lineUpSize() && found.size < 2; at--) {
    const kind = waitingKind(entries[at]?.vo)
    if (kind !== Waiting.none && !found.has(kind)) {
      found.set(kind, at - lineUpSize() - 1)
    }
  }
  return [...found].map(([kind, index]) => [index, kind])
}

function waitingKind(vo: Unit | undefined): Waiting {
  if (vo instanceof CardVO) {
    const waits = CardModel.ins.checkUpStarRdByCode(vo.code) || vo.getSkins().some((skin) => skin.canUpStar())
    return waits ? Waiting.star : Waiting.none
  }
  return vo && isWhole(vo) ? Waiting.chips : Waiting.none
}
