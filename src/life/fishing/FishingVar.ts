import { Duel } from '../../battle/duels'

/** Keys of the event's values, indexes of its further views, badges, and the numbers of its requests. */
export const FishingVar = {
  Keys: {
    Level: 1,
    Exp: 2,
    /** role ids, joined by "|" */
    likeList: 3,
    /** kinds of claimed awards: for tasks, and for places */
    Scope: 4,
    /** keys of the slots: this base plus the number of the slot, from 1 to 3 */
    Ground: 10,
    GroundPartner: 20,
    Ground1Partner: 21,
    Ground2Partner: 22,
    Ground3Partner: 23,
    GroundBait: 30,
    Ground1Bait: 31,
    Ground2Bait: 32,
    Ground3Bait: 33,
    GroundArea: 40,
    /** base for the number of a set; the value is above 0 once the set is active */
    Tujian: 100,
    /** base for the number of a task */
    Progress: 200,
    Claimed: 300,
    FightId: Duel.fishing,
  },
  View: {
    GroundView: 1,
    PackageView: 2,
    DispatchView: 3,
    TujianView: 4,
    BaitView: 5,
    RateView: 6,
    TaskView: 7,
    GainView: 8,
    ItemTipView: 9,
    FishingRankPanel: 10,
    SingleRankView: 11,
  },
  Red: { Task: 1, Tujian: 2, Like: 3 },
  EnterViewType: { Enter: 1, Leave: 2 },
} as const

export const FishingAction = {
  view: 1,
  grounds: 2,
  /** the answer closes the list of grounds */
  ground: 3,
  challenge: 4,
  dispatch: 5,
  fight: 6,
  recall: 7,
  package: 8,
  fetter: 9,
  task: 10,
  like: 11,
  bait: 12,
  otherPackage: 13,
} as const

export const SLOTS = [1, 2, 3] as const
export const SEATS = [1, 2, 3, 4, 5, 6] as const
export const SUPREME = 1

/** The number of a position contains its ground and its seat. */
export const placeOf = (ground: number, seat: number): number => ground * 1000 + seat
export const groundOf = (place: number): number => Math.floor(place / 1000)
export const seatOf = (place: number): number => place % 1000
