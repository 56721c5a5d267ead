import type { Grouped, ItemPair, Single } from '../app/cfg/rows'

/** A place that offers ads. */
export interface AdRow {
  readonly id: number
  /** ads a day */
  readonly times?: number
  /** seconds between two ads */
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
  /** 1 marks a great award */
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
    /** first three digits of a look's code -> name of this kind of look */
    readonly system?: { readonly [kind: string]: string }
    /** seconds for which the showcase shows each item */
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
  /** 1 if a lower value is better */
  readonly reverse?: number
  readonly award: ItemPair
  readonly dec: string
  readonly link?: string
  readonly open_explore?: number
  readonly isopen_oversea?: number
}
/** Other features add their own fields. */
export interface TowerConfig {
  /** the level of the tower at which a task is no longer given */
  readonly task_close?: readonly [task: number, level: number]
}
export interface TowerTables {
  Config: Single<TowerConfig>
}

type Chests = { readonly [points: string]: ItemPair }

/** A goal of the first seven days. */
export interface GoalRow {
  readonly id: number
  readonly day: number
  /** tab of the day, if the day has several */
  readonly tab?: number
  /** number of the goal's chain, of which only one goal is visible; 0 for a goal without a chain */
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
/** Other events add their own fields. */
export interface RankingactConfig {
  /** durations in days: of the seven days' goals, and of similar events */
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
  /** the second value of the first pair is the percentage that the card adds to the idle income */
  readonly earnings?: readonly ItemPair[]
  /** VIP level from which the card is sold */
  readonly unlock?: number
}
export interface LifeCardRow extends CardRow {
  /** award for every seven days */
  readonly extra_bonus?: readonly ItemPair[]
  /** seconds by which the card lengthens the idle battle's store */
  readonly duration?: number
  /** the lower card that this card replaces */
  readonly unlock_up?: number
}

declare module '../app/registry' {
  interface Tables {
    Video: {
      Advertisement: AdRow
      Gift: AdGiftRow
      Config: Single<{
        /** ads watched today -> contents of the chest */
        readonly target_award?: { readonly [count: string]: readonly ItemPair[] }
        /** item that the player can use instead of an ad */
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
        /** the hero level at which a task is no longer given */
        readonly task_close?: readonly [task: number, level: number]
        /** the task to watch an ad, which only players with ads get */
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
    /** share that the VIP level adds to the idle income */
    readonly explore?: number
  }
}
declare module '../app/cfg/rows' {
  interface ChargeConfigRow {
    /** price in items; without this field the price is money */
    readonly currency?: ItemPair
  }
}
declare module '../net/feature' {
  interface ShareTables {
    /** awards that are given once */
    Config: { readonly id: number; readonly award?: readonly ItemPair[] }
  }
}
