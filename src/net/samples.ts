/*
 * Supplies example parameters for login and server windows, keyed by window name; an entry returns
 * a list with one item per example. Entries are functions, so the model changes when an example is
 * asked for and not on import. Where a window reads from ServerModel, the helper fills that shared
 * model and returns undefined, so there is one example without parameters.
 */
import { DAY } from '../app/spans'
import { zq } from '../app/zq'
import type { Samples } from '../samples'
import { eServerState, ServerInfo, type ServerRecord } from './server/ServerInfo'
import { ServerListData } from './server/ServerListData'
import { ServerModel } from './server/ServerModel'

const NAMES = ['青云山', '沧浪渊', '听雨楼', '紫霄峰', '碧海潮', '落霞谷', '望仙台', '寒江渡']
const { Godd, Full, Maintenance } = eServerState
/**
 * Five states for eight names: the last three servers fall back to Full.
 */
const STATES = [Godd, Godd, Full, Full, Maintenance]
const user = { role_name: '云中鹤影', power: 12860000, head: 60010002, head_frame: 60200001 }

/** The answers of the web services before a login. */
function askedServices(): undefined {
  // Ids run from 8 down to 1, the order listSort would give. Server 8 is recommended, and server 7
  // has a role.
  const list: ServerRecord[] = NAMES.map((name, at) => ({
    id: 8 - at,
    number: 8 - at,
    name: `${8 - at}服 ${name}`,
    g_name: '仙山一至八服',
    is_full: at > 1 ? 1 : 0,
    status: STATES[at] ?? Full,
    is_recommend: at === 0 ? 1 : 0,
    user: at === 1 ? user : undefined,
  }))
  const given = (records: ServerRecord[]) => new ServerListData().setData({ list: records }, { server_code: 1 })
  const model = ServerModel.ins
  model.serverListData = given(list)
  // Leaves server 7 alone in the list of own roles.
  model.serverHistoriesData = given(list.filter((record) => record.user))
  // With a list set, getNotice asks no service.
  model.notice = [
    {
      sort: 1,
      auto_open: 1,
      title: '云海新启',
      content: '云海拍卖今日开市，奇珍异宝先到先得。\n天阙城每晚八点燃起篝火，静候诸位道友。',
    },
    { sort: 2, title: '更新说明', content: '异兽图谱新增三十六种异兽。' },
    { sort: 3, title: '文明修行', content: '请勿相信代练与私下交易。' },
  ]
}

/** Announced yesterday, in three days. */
function merging(): undefined {
  const now = zq.timer.getServerTime()
  Object.assign(ServerModel.ins, { announceTime: now - DAY, nextCombineTime: now + 3 * DAY })
}

export const samples: Samples = {
  ServerMergerMainWin: () => [merging()],
  ServerMergerMailWin: () => [merging()],
  ForceUpdateWin: () => [
    { force: true, update_for: 1 },
    { force: false, update_for: 2 },
  ],
  ShiLingTipsWin: () => [1, 2, 3],
  NetErrorWin: () => [{ dec: 'common.kick_off', single: true }, undefined],
  FengjinAlertWin: () => [{ dec: '此账号违反了仙山律令，已被封禁至2025年7月1日。' }],
  WeiHuWin: () => [new ServerInfo({ notice: { start_at: '06-24 03:00', end_at: '06-24 06:00' } })],
  ServerListWin: () => [askedServices()],
  LoginNoticeWin: () => [askedServices()],
}
