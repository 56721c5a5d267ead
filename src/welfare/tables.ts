import type { Grouped, ItemPair, Single } from '../app/cfg/rows'

/** A place that offers ads. */
export interface AdRow {
  readonly id: number
  /** watches a day */
  readonly times?: number
  /** seconds between two */
  readonly cd?: number
  readonly red_id?: number
  readonly award?: readonly ItemPair[]
}
export interface AdGiftRow {
  readonly id: number
  readonly limit?: number
  readonly award?: readonly ItemPair[]
}

/** A day of the calendar. */
export interface AttendanceRow {
  readonly id: number
  readonly reward: readonly ItemPair[]
  /** 1: a great one */
  readonly prize?: number
}
/** An award for so many days (`cid`) on which the player recharged. */
export interface ContinuousRow {
  readonly id: number
  readonly cid: number
  readonly reward: readonly ItemPair[]
  readonly prize?: ItemPair
}
export interface FuyuanRow {
  /** days */
  readonly id: number
  readonly reward: readonly ItemPair[]
}
export interface WelfareTables {
  Attendance: AttendanceRow
  Preferential: { readonly id: number; readonly show?: readonly ItemPair[] }
  Continuous: Grouped<ContinuousRow>
  FuyuanCounty: FuyuanRow
  /** packs of the week: charges, and the VIP level from which each is shown */
  Weeks: { readonly id: number; readonly unlock?: number }
  Config: Single<{
    /** tabs of the page, in order */
    readonly sort: readonly number[]
    readonly illustrate_c?: string
    /** first three digits of a look -> what it is called */
    readonly system?: { readonly [kind: string]: string }
    /** seconds for which each of the showcase stays */
    readonly time?: number
  }>
}

/** A duty of the day or week. */
export interface TaskRow {
  readonly id: number
  readonly target: number
  /** points */
  readonly award: number
  readonly order?: number
  readonly dec: string
  readonly link?: string
  readonly isopen_oversea?: number
}
/** A stage (`cid`) of an achievement. */
export interface AchievementRow {
  readonly id: number
  readonly cid: number
  readonly target: number
  /** the lower the better */
  readonly reverse?: number
  readonly award: ItemPair
  readonly dec: string
  readonly link?: string
  readonly open_explore?: number
  readonly isopen_oversea?: number
}
/** Other features add what they read. */
export interface TowerConfig {
  /** a task that is no longer asked for at a level of the tower */
  readonly task_close?: readonly [task: number, level: number]
}
export interface TowerTables {
  Config: Single<TowerConfig>
}

type Chests = { readonly [points: string]: ItemPair }

/** What the seven days of goals hold. */
export interface GoalRow {
  readonly id: number
  readonly day: number
  /** of the day, where it has several */
  readonly tab?: number
  /** not 0: the chain of which only one shows */
  readonly type?: number
  readonly target: number
  readonly dec: string
  readonly award: readonly ItemPair[]
  readonly link?: string
}
export interface GoalLevelRow {
  readonly id: number
  readonly exp: number
  readonly free_award?: readonly ItemPair[]
  readonly pay_award: readonly ItemPair[]
}
/** Other events add what they read. */
export interface RankingactConfig {
  /** days of the goals, and of further events like them */
  readonly continue?: readonly number[]
  /** item that counts as points */
  readonly property: number
  readonly points_restrict?: readonly number[]
  readonly weeks_charge_id?: number
  readonly role_skin?: number
}
export interface RankingactTables {
  Config: Single<RankingactConfig>
  /** gifts of a server's first days: [first, last] */
  GiftConfig: { readonly id: number; readonly open_time: readonly [first: number, last: number] }
  /** `cid`: the charge's place; `recharge_id`: the charge */
  GiftAct: Grouped<{ readonly id: number; readonly cid: number; readonly recharge_id: number; readonly tag?: number }>
  WeeksQuest: GoalRow
  WeeksGoal: { readonly id: number; readonly goal: number; readonly award: readonly ItemPair[] }
  WeeksMake: GoalLevelRow
  WeeksPack: { readonly id: number; readonly day: number; readonly tag?: number; readonly order?: number }
  WeeksTotal: {
    readonly id: number
    readonly amount: number
    readonly dec: string
    readonly award: readonly ItemPair[]
  }
}

/** A card that grants privileges. */
export interface CardRow {
  readonly id: number
  readonly rewards_daily?: readonly ItemPair[]
  /** the second value of the first pair: percent that it adds to the idle income */
  readonly earnings?: readonly ItemPair[]
  /** VIP level from which it is sold */
  readonly unlock?: number
}
export interface LifeCardRow extends CardRow {
  /** every seven days */
  readonly extra_bonus?: readonly ItemPair[]
  /** seconds that it adds to the idle store */
  readonly duration?: number
  /** the card that it takes the place of */
  readonly unlock_up?: number
}

declare module '../app/registry' {
  interface Tables {
    Video: {
      Advertisement: AdRow
      Gift: AdGiftRow
      Config: Single<{
        /** ads watched today -> what the chest holds */
        readonly target_award?: { readonly [count: string]: readonly ItemPair[] }
        /** ticket that takes an ad's place */
        readonly award?: number
        /** seconds between two gifts */
        readonly watch_cd?: number
      }>
    }
    Welfare: WelfareTables
    DailyTask: {
      Config: Single<{
        readonly day_active: Chests
        readonly week_active: Chests
        /** whose hero has come so far isn't asked for it any more */
        readonly task_close?: readonly [task: number, level: number]
        /** only players who are offered ads are asked for it */
        readonly ad_task?: number
      }>
      Daily: TaskRow
      Week: TaskRow
      Achievement: Grouped<AchievementRow>
    }
    Signing: {
      Time: { readonly id: number; readonly time: number; readonly award: ItemPair }
      Sign: { readonly id: number; readonly award: ItemPair }
    }
    Rankingact: RankingactTables
    Tower: TowerTables
  }
}
declare module '../commerce/tables' {
  interface PrivilegeTables {
    Privilege: CardRow
    lifelong: LifeCardRow
    /** the card of the tree */
    TreeWeek: CardRow
  }
}
declare module '../role/tables' {
  interface VipRow {
    /** share that it adds to the idle income */
    readonly explore?: number
  }
}
declare module '../app/cfg/rows' {
  interface ChargeConfigRow {
    /** what it costs of the things that the player holds; without it the price is money */
    readonly currency?: ItemPair
  }
}
declare module '../net/feature' {
  interface ShareTables {
    /** awards that are given once */
    Config: { readonly id: number; readonly award?: readonly ItemPair[] }
  }
}
