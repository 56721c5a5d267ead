import { table } from '../../table'

const TOAST = [1]

/** What the game server says when it refuses something; "%$" stands for a parameter. */
const tips: { readonly [id: number]: string } = {
  900001: '%$不足',
  900002: '此事尚不可为',
  900003: '开发者指令未开启',
  900100: '登录已失效，请重新登录',
  900102: '账号在别处登录',
  900110: '今日次数已用尽',
  900128: '道号含有禁用字词',
  900136: '%$后可再次操作',
  900316: '主角%$级后方可突破',
  900901: '此道号已有人使用',
  900902: '道号须为1至14个字',
  900904: '境界不足',
  900908: '已是当前性别',
  901309: '已免看广告，奖励直接到手',
  901310: '激活特权卡，免看广告直接领奖',
  901311: '广告冷却中，请稍后再来',
  901312: '今日观看次数已用尽',
}

export const tipTables = [
  table(
    'Tips',
    'Tips',
    Object.entries(tips).map(([id, dec]) => ({ id: Number(id), tips_type: TOAST, dec })),
  ),
]
