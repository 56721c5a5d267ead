/*
 * Works out which camp bonuses a line-up earns and merges their attributes. Good enough partners
 * are counted by camp, wild cards are then dealt out to the real camps, and each resulting count
 * selects a step from that camp's group in PartnerFetter. Nothing is kept between calls, so every
 * call counts the team again.
 */
import { AttributesVO } from '../attributes/AttributesVO'
import { Race } from '../items/GameEnum'
import { zq } from '../zq'
import type { Key } from './CfgTable'
import type { PartnerFetterRow } from './rows'

/** A line-up, or partners by code. */
export type HaloTeam =
  | readonly (Key | { readonly code: number } | null | undefined)[]
  | { getMembers(asList: true): readonly { readonly code: number }[] }

export type CampCounts = { [camp: string]: number }

/** counts as the camp that gives most */
const WILD_CARD = 5
/** ids of the camps' groups start there */
export const HALO_GROUPS = 100

/** How many good enough partners of each camp there are. */
export function getHaloBrief(team: HaloTeam): CampCounts {
  const members = 'getMembers' in team ? team.getMembers(true) : team
  const partners = zq.cfg.get('Partner')
  const least = partners.get('Config').fetter_limit
  const counts: CampCounts = Object.create(null)
  for (const member of members) {
    const code = typeof member === 'object' && member ? member.code : member
    const row = code ? partners.get('Partner').get(code) : null
    if (row?.camp !== undefined && (row.qualification ?? 0) >= least) {
      counts[row.camp] = (counts[row.camp] ?? 0) + 1
    }
  }
  return counts
}

/** Adds the wild cards to the camps, the largest camp first. */
function shareWildCards(wild: number, counts: readonly number[]): readonly number[] {
  // Relies on counts being sorted in descending order. Unless there are exactly two camps, the
  // largest takes all wild cards; with none or more than four they are dropped.
  if (counts.length !== 2) {
    return counts.length === 0 || counts.length > 4 ? [] : [wild]
  }
  // Counts of 3 and 1 with one wild card give [0, 1], so the camps end at 3 and 2.
  const [first = 0] = counts
  switch (wild) {
    case 1:
      return first <= 2 ? [1] : first === 3 ? [0, 1] : []
    case 2:
      return first === 1 ? [2] : first === 2 ? [1, 1] : []
    case 3:
      return [2, 1]
    default:
      return []
  }
}

function isFilled(attributes: PartnerFetterRow['fetter_attribute']): boolean {
  return Object.keys(attributes ?? {}).length > 0
}

/** The camp bonuses that are in force. */
export function getHaloActiveCfgs(team: HaloTeam): PartnerFetterRow[] {
  const counts = getHaloBrief(team)
  const wild = counts[WILD_CARD] ?? 0
  if (wild > 0) {
    // Must go before the camps are listed, or the wild cards would be sorted and topped up as a
    // camp of their own.
    delete counts[WILD_CARD]
    const camps = Object.keys(counts).sort((a, b) => (counts[b] ?? 0) - (counts[a] ?? 0))
    shareWildCards(
      wild,
      camps.map((camp) => counts[camp] ?? 0),
    ).forEach((more, at) => {
      counts[camps[at] as string] = (counts[camps[at] as string] ?? 0) + more
    })
    if (camps.length === 0) {
      counts[Race.Heaven] = wild
    }
  }
  // Searching from the back finds the highest step reached, provided steps ascend by cid; a camp
  // below its first step adds nothing.
  const groups = zq.cfg.get('Partner').get('PartnerFetter')
  const active = Object.entries(counts).flatMap(([camp, count]) => {
    const steps = groups.get(Number(camp) + HALO_GROUPS)?.values ?? []
    return steps.reverse().find((step) => step.cid <= count) ?? []
  })
  // The very last step belongs to the wild cards: it needs no count, but without attributes it
  // only accompanies another active bonus.
  const last = groups.getLast()?.getLast()
  if (wild > 0 && last && (active.length > 0 || isFilled(last.fetter_attribute))) {
    active.push(last)
  }
  return active
}

export function getHaloAttributes(team: HaloTeam, debug = false): AttributesVO {
  const attributes = AttributesVO.create().openDebug(debug, 'Halo')
  for (const step of getHaloActiveCfgs(team)) {
    attributes.merge(step.fetter_attribute)
  }
  return attributes
}
