import type { Message } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import { GlobalVar } from '../../app/GlobalVar'
import { GmsMgr } from '../../app/GmsMgr'
import { changed, TODAY } from '../../app/reads'
import { models } from '../../app/registry'
import { DAY } from '../../app/spans'
import { zq } from '../../app/zq'
import { language, log } from '../../framework'

/** The game server's own data: its age, its merges, its number. */
export class ServerFacts extends BaseModel {
  start_date: number | undefined = undefined
  open_days = 0
  private knowsOpenDays = false
  isFly = false
  /** how many times the server was merged */
  flyCnt = 0
  /** when the next merge was announced, and when it happens; seconds of server time */
  announceTime = 0
  nextCombineTime = 0
  /** open days before the last merge */
  beforeCombineOpenDays = 0
  /** stage of the cross-server season, and when the next one starts */
  dlc = 0
  next_dlc = 0
  /** node ids of the servers that play together */
  serverList: number[] = []

  setServerInfo(info: Partial<Message<'Res_Server_Info'>>): void {
    this.start_date = info.start_date
    this.setFlyCnt(info.is_combine ?? 0)
    this.isFly = this.flyCnt > 0
    this.announceTime = Number(info.announce_combine_time ?? 0)
    this.nextCombineTime = Number(info.next_combine_time ?? 0)
    this.beforeCombineOpenDays = info.before_combine_open_days ?? 0
    const days = info.open_days ?? 0
    if (days !== this.open_days) {
      changed(TODAY)
    }
    if (this.knowsOpenDays && days !== this.open_days) {
      GmsMgr.dispatchEvent('GlobalCrossDay')
      models.RedModel.updateDayRed()
    }
    this.open_days = days
    this.knowsOpenDays = true
    GmsMgr.dispatchEvent('GlobalServerDate')
    models.RedModel.updateDayRed()
  }

  setFlyCnt(count: number): void {
    this.flyCnt = count
  }

  /** @public */
  isOpenDayBiggerThen(days: number, beforeMerge = false): boolean {
    return (beforeMerge ? this.beforeCombineOpenDays : this.open_days) >= days
  }

  /** Whether the merge is under way: from the day after its announcement until it has happened. */
  checkFlying(): boolean {
    if (!this.announceTime || !this.nextCombineTime) {
      return false
    }
    const dayAfter = this.announceTime + DAY
    const now = zq.timer.getServerTime()
    return now >= dayAfter - zq.timer.getTodayPassTime(dayAfter) && now <= this.nextCombineTime
  }

  getDlc(): number {
    return this.dlc
  }

  /** Days until the next stage; a day that has begun counts. */
  getNextDlcDay(): number {
    return Math.max(Math.ceil((this.next_dlc - zq.timer.getServerTime()) / DAY), 0)
  }

  showServerVersion(versions: Partial<Message<'Res_Server_Version'>>): void {
    const lines = {
      'common.client_version': GlobalVar.clientVersion,
      'common.client_cfg_version': GlobalVar.cfgVersion,
      'common.c_version': versions.c_version,
      'common.l_version': versions.l_version,
      'common.bc_version': versions.bc_version,
      'common.bl_version': versions.bl_version,
      'common.cc_version': versions.cc_version,
      'common.cl_version': versions.cl_version,
      'common.sql_version': versions.s_version,
      'common.server_cfg_version': versions.cfg_version,
    }
    for (const [key, version] of Object.entries(lines)) {
      log.net.info(language.t(key, version ?? ''))
    }
  }
}
