/*
 * Combines two sources into the list of club tasks: activity values from the host, stored by
 * resClubData, and claimed awards from the game server, stored by resTaskData. getTaskDatas joins
 * both with the CircleTask table each time it is called, so no derived state has to be kept in
 * step. The rows and the badges are both drawn from that result.
 */
import type { Message } from '../../../proto'
import { Ask } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import { GameUtils } from '../../app/items/GameUtils'
import type { ItemObject } from '../../app/items/itemKinds'
import { checkOpenLimit } from '../../app/items/openLimit'
import { KnownMap, KnownSet } from '../../app/reads'
import { models, shared } from '../../app/registry'
import { zq } from '../../app/zq'
import { uiidOf } from '../../ui'
import type { ClubTaskRow } from './feature'

/** The host's values about a player in its club. */
export const WxClubVal = {
  Keys: {},
  _default: {},
  DataType: {
    JoinTime: 1,
    BanSpeak: 3,
    ZanPostCount: 4,
    CommentPostCount: 5,
    PostCount: 6,
    PostVideoCount: 7,
    ZanGfPostCount: 8,
    CommentGfPostCount: 9,
  },
  Red: { Task: 70090401, GOClub: 70090402, DayGift: 70090403 },
} as const

/** Messages of the host to which features subscribe. */
export const WxSubscribeType = {
  OfflineAward: 1,
  LingBao: 2,
  NuPu: 3,
  DivinityLoss: 6,
  TdhwBaoMing: 7,
  TdhwBat: 8,
} as const

const { DataType, Red } = WxClubVal
const DAY_GIFT = 2
const LAST = 999

interface ClubData {
  readonly dataList?: readonly { readonly dataType: { readonly type: number }; readonly value: number }[]
}

export interface ClubTask {
  readonly id: number
  readonly config: ClubTaskRow
  readonly finish_task: boolean
  readonly finish_award: boolean
  readonly done_count: number
  readonly sort_id: number
}

/** task -> the value that counts, and the number that is needed */
const GOALS: { readonly [task: number]: readonly [type: number, count: number] | undefined } = {
  1: [DataType.JoinTime, 1],
  2: [DataType.ZanPostCount, 2],
  3: [DataType.PostCount, 1],
}

/** The club that the host keeps for the game's players. */
export class WxClubModel extends BaseModel {
  declare static readonly ins: WxClubModel
  private url = ''
  /**
   * Keyed by the host's data type, not by task; GOALS links the two.
   */
  private readonly known = new KnownMap<number, number>()
  private readonly claimed = new KnownSet<number>()

  /** @public */
  tellServerWxClubInfo({ follow }: { follow?: boolean }): void {
    zq.net.sendMsg(Ask.followClub, { follow: follow ? 1 : 0 })
  }

  setYxqPopMsg({ url }: Message<'Club_Picture'>): void {
    this.url = url
  }

  getYxqPopImgUrl(): string {
    return this.url
  }

  get isEnterClub(): boolean {
    return this.known.has(DataType.JoinTime)
  }

  /** Without a club, or before it opens, the answer is empty. */
  fetchClubData(handler: (answer?: unknown) => void): void {
    if (checkOpenLimit(uiidOf('WxClubPopWin'), false) && shared.SdkUtils) {
      shared.SdkUtils.fetchWxClubData(handler)
    } else {
      handler()
    }
  }

  /** Requests the player's activity in the club. */
  update(): void {
    this.fetchClubData((answer) => this.resClubData(answer))
  }

  /**
   * Values are merged by type: a type absent from this answer keeps its earlier value, and an
   * undefined answer, as given while the club is closed, changes nothing.
   */
  resClubData(answer: unknown): void {
    for (const { dataType, value } of (answer as ClubData | undefined)?.dataList ?? []) {
      this.known.set(dataType.type, value)
    }
  }

  /**
   * The message replaces the whole set of claimed tasks, so a task that it leaves out or sends
   * with a value other than 1 counts as unclaimed.
   */
  resTaskData({ task }: Partial<Message<'Club_Tasks'>>): void {
    this.claimed.clear()
    for (const { key, value } of task ?? []) {
      if (value === 1) {
        this.claimed.add(key)
      }
    }
  }

  /**
   * Task 2 reads ZanPostCount, so a stored 5 gives 5, or 0 when the host sent nothing. Task 1
   * gives 1 or 0, whatever value is stored for JoinTime.
   */
  private doneCount(id: number): number {
    const [type, wanted] = GOALS[id] ?? [0, 0]
    const count = this.known.get(type) ?? 0
    // the task for joining only needs membership
    return wanted === 1 && type === DataType.JoinTime ? Number(this.isEnterClub) : count
  }

  getTaskDatas(): ClubTask[] {
    return zq.cfg
      .get('Share')
      .get('CircleTask')
      .values.map((config): ClubTask => {
        const { id } = config
        // A task without an entry in GOALS needs an infinite count, so it can't become finished by
        // accident when a row is added to the table alone.
        const [, wanted = Number.POSITIVE_INFINITY] = GOALS[id] ?? []
        const done_count = this.doneCount(id)
        const [finish_task, finish_award] = [done_count >= wanted, this.claimed.has(id)]
        // Claimable tasks come first, then unfinished ones by id, then claimed ones. With task 1
        // claimed, 2 unfinished and 3 claimable the keys are 999, 2 and 0, so the order is 3, 2,
        // 1. This relies on ids between 0 and LAST.
        const sort_id = finish_award ? LAST : finish_task ? 0 : id
        return { id, config, finish_task, finish_award, done_count, sort_id }
      })
      .sort((a, b) => a.sort_id - b.sort_id)
  }

  getTaskItemAwards(id: number): ItemObject[] {
    return GameUtils.createProps(zq.cfg.get('Share').get('CircleTask').get(id)?.award)
  }

  protected override checkRed(): void {
    // While the club is disabled both badges keep the count they had.
    if (shared.SdkUtils?.gameClubEnable()) {
      const isDue = this.getTaskDatas().some(({ finish_task, finish_award }) => finish_task && !finish_award)
      zq.rd.setRdTimes(Red.Task, isDue ? 1 : 0)
      zq.rd.setRdTimes(Red.DayGift, models.OnceAwardModel.isGetAward(DAY_GIFT) ? 0 : 1)
    }
  }
}
