import type { Message, Tell } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import { GlobalVar } from '../../app/GlobalVar'
import { GmsMgr } from '../../app/GmsMgr'
import { GameUtils } from '../../app/items/GameUtils'
import { KnownMap } from '../../app/reads'
import type { MessageBody } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { HeavenCityVal } from './HeavenCityVal'

export type CityPlayer = Message<'City_Player'>
export type CityLeader = Message<'City_Leader'>

/** seconds after its start in which an activity is still announced */
const MOST_LATE = 5

const { Keys, Red, _default } = HeavenCityVal

/** The heaven city: its visitors, the leaders of its rankings, and the times of its activities. */
export class HeavenCityModel extends BaseModel {
  declare static readonly ins: HeavenCityModel

  /** the last award for worship: it is shown when HeavenAwardWin closes */
  worshipAward: MessageBody<typeof Tell.award> | null = null
  private readonly players = new Map<string, CityPlayer>()
  private readonly leaders = new KnownMap<number, CityLeader>()
  private noticeTimer: string | null = null
  /** server time up to which activities have been announced */
  private lookedAt = 0

  constructor() {
    super()
    // the login sends all visitors again
    GmsMgr.on('GameReconnectSuc', this.clearPlayers, this)
  }

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(_default, notify)
    this.noticeTimer ??= zq.timer.schedule(() => this.showStartTips(), 1)
  }

  // ---------------------------------------------------------------- visitors

  addPlayer(player: CityPlayer): void {
    this.players.set(player.role_id, player)
  }

  delPlayer({ role_id }: Pick<CityPlayer, 'role_id'>): void {
    this.players.delete(role_id)
  }

  clearPlayers(): void {
    this.players.clear()
  }

  getPlayers(): CityPlayer[] {
    return [...this.players.values()]
  }

  // ---------------------------------------------------------------- leaders

  updateRankData(leader: CityLeader): void {
    this.leaders.set(leader.rank_type, leader)
  }

  getRankDataByType(rankType: number): CityLeader | undefined {
    return this.leaders.get(rankType)
  }

  getWorshipCntByType(rankType: number): number {
    return this.get(Keys.worshipCnt + rankType) ?? 0
  }

  protected override checkRed(): void {
    const { values } = zq.cfg.get('City').get('ShowModle')
    const waits = values.some(({ rank_type }) => this.leaders.has(rank_type) && !this.getWorshipCntByType(rank_type))
    zq.rd.setRdTimes(Red.worship, Number(waits))
  }

  // ---------------------------------------------------------------- bonfire

  /** awards of the bonfire that the player has got today */
  get fireCnt(): number {
    return this.get(Keys.cnt) ?? 0
  }

  /** today's, as server times */
  get fireTimes(): readonly [start: number, end: number] {
    const midnight = DateUtils.getDayZeroTime()
    const [from, to] = zq.cfg.get('City').get('Config').bonfire_time
    return [midnight + DateUtils.getTimeByHHMMSS(from), midnight + DateUtils.getTimeByHHMMSS(to)]
  }

  checkFireOpen(): boolean {
    const [start, end] = this.fireTimes
    const now = zq.timer.getServerTime()
    return start < now && now < end
  }

  /** Seconds until the fire is out: 0 before it burns, less than 0 afterwards. `absolute` gives the time of its end. */
  getActLeftTime(absolute = false): number {
    const [start, end] = this.fireTimes
    const now = zq.timer.getServerTime()
    if (start >= now) {
      return absolute ? now : 0
    }
    return absolute ? end : end - now
  }

  // ---------------------------------------------------------------- activities

  /** Announces an activity as soon as it begins. */
  showStartTips(): void {
    const time = zq.timer.getServerTime()
    // timers may skip a second: the announcement also covers the seconds since the last call
    const passed = Math.min(time - this.lookedAt, MOST_LATE)
    this.lookedAt = time
    if (!GlobalVar.isEnterGame) {
      return
    }
    const [now, today] = [zq.timer.getTodayPassTime(time), Number(DateUtils.getWeekDate())]
    for (const row of zq.cfg.get('City').get('WeeklyCalendar').values) {
      const { day, time, module } = row
      const since = now - DateUtils.getTimeByHHMMSS(time?.[0] ?? 0)
      const begins = day?.includes(today) && time && since >= 0 && since < passed
      if (begins && GameUtils.checkOpenLimit(module, false)) {
        zq.display.showSysStartTips(row)
      }
    }
  }
}
