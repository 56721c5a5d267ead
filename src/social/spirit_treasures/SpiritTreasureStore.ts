import type { Message } from '../../../proto'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { Known } from '../../app/reads'
import { models, UIID } from '../../app/registry'
import { MINUTE } from '../../app/spans'
import { zq } from '../../app/zq'
import { FriendVal } from '../friends/FriendVal'
import { ServantStore } from '../servants/ServantStore'
import { TreasureVal } from './TreasureVal'
import type { TreasureRow } from './tables'

const { Red } = FriendVal
export type Treasure = Message<'Spirit_Treasure'>
export type TreasureEntry = Message<'Spirit_Treasure_Entry'>
export type TreasureRecord = Message<'Spirit_Treasure_Record'>

type OwnTreasures = Message<'Res_Own_Spirit_Treasures'>

const NOTHING = { uiq_id: '', occupy_role_id: 0, last_award_time: 0, formation_id: 0 } as const
/** tab of the friends' window */
export const TREASURE_TAB = 2

export const treasureRows = (): readonly TreasureRow[] => zq.cfg.get('Friend').get('Lingbao').values
export const treasureRow = (kind: number): TreasureRow | null => zq.cfg.get('Friend').get('Lingbao').get(kind)

/** The possible awards for a harvest of this kind. */
export function treasureAwards(kind: number): ItemPair[] {
  const row = treasureRow(kind)
  const { gift_award_id } = zq.cfg.get('Friend').get('Friend')
  return row ? [row.reward_1, ...row.reward_2.flatMap(GameUtils.getDropAward), [gift_award_id, row.reward_3]] : []
}

/** The time at which a treasure can be harvested. */
export const ripeTime = ({ id, last_award_time }: Treasure): number => last_award_time + (treasureRow(id)?.receive ?? 0)
export const secondsLeft = (treasure: Treasure): number => ripeTime(treasure) - zq.timer.getServerTime()
/** Minutes until the harvest; a minute that has begun counts as a whole one. */
export const minutesLeft = (treasure: Treasure): number => Math.max(0, Math.ceil(secondsLeft(treasure) / MINUTE))

export const isOwn = ({ occupy_role_id }: Treasure): boolean =>
  occupy_role_id > 0 && String(occupy_role_id) === String(models.RoleModel.role_id)

/** The part of the friends' store for spirit treasures. */
export class SpiritTreasureStore extends ServantStore {
  /** treasures that can be taken or robbed */
  private readonly treasures = new Known<readonly TreasureEntry[] | null>(null)
  private readonly own = new Known<OwnTreasures>({ award_times: [], data: [], end_time: 0, match_status: 0 })
  private readonly records = new Known<readonly TreasureRecord[] | null>(null)
  private periodTimer: string | null = null

  // ---------------------------------------------------------------- the list

  setSpiritTreasureData(list: readonly TreasureEntry[]): void {
    this.treasures.value = list
  }

  clearSpiritTreasureData(): void {
    this.treasures.value = null
  }

  /** The server has sent the list of treasures. */
  get knowsTreasures(): boolean {
    return this.treasures.value !== null
  }

  /** Treasures that their holders can already harvest are left out. */
  getSpiritTreasureData(): TreasureEntry[] {
    const isThere = ({ data }: TreasureEntry) => !data.occupy_role_id || secondsLeft(data) > 0
    return (this.treasures.value ?? []).filter(isThere).sort(this.sortSpiritTreasure)
  }

  /** The best kind first, then the one that was taken last, then free treasures. */
  sortSpiritTreasure(a: TreasureEntry, b: TreasureEntry): number {
    const qualityOf = ({ data }: TreasureEntry) => treasureRow(data.id)?.quality ?? 0
    const isTaken = ({ data }: TreasureEntry) => Number(data.occupy_role_id > 0)
    return qualityOf(b) - qualityOf(a) || b.data.last_award_time - a.data.last_award_time || isTaken(a) - isTaken(b)
  }

  // ---------------------------------------------------------------- the player's own

  /** today's harvests and the player's treasures: one entry for every kind, in the order of the table */
  get OwnSpiritTreasureData(): OwnTreasures {
    return this.own.value
  }

  /** Kinds that the message doesn't contain keep their values. */
  setOwnSpiritTreasureData({ award_times, data, end_time, match_status }: OwnTreasures): void {
    const known = this.OwnSpiritTreasureData
    const kinds = treasureRows().map(({ id }) => id)
    this.own.value = {
      award_times: kinds.map((kind) => {
        const isOfKind = ({ key }: { key: number }) => key === kind
        return award_times.find(isOfKind) ?? known.award_times.find(isOfKind) ?? { key: kind, value: 0 }
      }),
      data: kinds.map((kind) => {
        const isOfKind = ({ id }: Treasure) => id === kind
        return data.find(isOfKind) ?? known.data.find(isOfKind) ?? { ...NOTHING, id: kind }
      }),
      end_time,
      match_status,
    }
  }

  getOwnSpiritTreasureDataById(kind: number): Treasure | undefined {
    return this.OwnSpiritTreasureData.data.find(({ id }) => id === kind)
  }

  getOwnSpiritTreasureInfoByUid(uid: string): Treasure | undefined {
    return this.held().find(({ uiq_id }) => uiq_id === uid)
  }

  private held(): Treasure[] {
    return this.OwnSpiritTreasureData.data.filter(({ uiq_id }) => uiq_id !== '')
  }

  checkOccupySameQuality(quality: number): boolean {
    return this.held().some(({ id }) => treasureRow(id)?.quality === quality)
  }

  /** The number of harvests of a kind that are left today. */
  getSpiritTreasureGainLeft(kind: number): number {
    const used = this.OwnSpiritTreasureData.award_times.find(({ key }) => key === kind)?.value ?? 0
    return Math.max(0, (treasureRow(kind)?.day_time ?? 0) - used)
  }

  checkSpiritTreasureGainExceed(kind: number): boolean {
    return this.getSpiritTreasureGainLeft(kind) === 0
  }

  checkSpiritTreasureCanGet(own: Treasure): boolean {
    return own.uiq_id !== '' && secondsLeft(own) <= 0 && !this.checkSpiritTreasureGainExceed(own.id)
  }

  checkCanOccup(kind: number): boolean {
    return (
      this.OwnSpiritTreasureData.match_status !== 0 &&
      !this.checkOccupySameQuality(treasureRow(kind)?.quality ?? 0) &&
      !this.checkSpiritTreasureGainExceed(kind) &&
      this.getFreeFormId() !== null &&
      this.checkPhysicalEnought()
    )
  }

  /** A line-up that guards none of the player's treasures. */
  getFreeFormId(): number | null {
    const busy = this.held().map(({ formation_id }) => formation_id)
    return TreasureVal.teams.find((id) => !busy.includes(id)) ?? null
  }

  // ---------------------------------------------------------------- time

  /** Requests the new treasures at the end of a period. */
  spiritTreasureCanRobOrOccupTiming(): void {
    this.removeSpiritTreasureTimer()
    const left = this.OwnSpiritTreasureData.end_time - zq.timer.getServerTime()
    if (left > 0) {
      this.periodTimer = zq.timer.scheduleOnce(() => {
        this.periodTimer = null
        this.clearSpiritTreasureData()
        if (GameUtils.checkOpenLimit(`${UIID.FriendMainWin}#${TREASURE_TAB}`, false)) {
          zq.proxy.friendProxy.reqLingbaoData(TreasureVal.List.periodEnded)
        }
      }, left)
    }
  }

  removeSpiritTreasureTimer(): void {
    if (this.periodTimer) {
      zq.timer.unschedule(this.periodTimer)
      this.periodTimer = null
    }
  }

  // ---------------------------------------------------------------- records and badge

  /** null before the server has sent them */
  get spiritTreasureRecords(): readonly TreasureRecord[] | null {
    return this.records.value
  }

  setSpiritTreasureRecordList(list: readonly TreasureRecord[]): void {
    this.records.value = list
  }

  protected override checkRed(): void {
    super.checkRed()
    if (!GameUtils.checkOpenLimit(`${UIID.FriendMainWin}#${TREASURE_TAB}`, false)) {
      return
    }
    const { data, match_status } = this.OwnSpiritTreasureData
    const isWaiting = data.some(
      (own) => this.checkSpiritTreasureCanGet(own) || (own.uiq_id === '' && this.checkCanOccup(own.id)),
    )
    // nothing can be done while servers merge
    const isLit = match_status !== 0 && isWaiting && !GameUtils.checkDuringCross(false)
    zq.rd.setRdTimes(Red.spiritTreasureGain, Number(isLit))
  }
}
