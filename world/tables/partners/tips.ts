import { table } from '../../table'

const TOAST = [1]

/** The refusals on screens of partners; "{0}" stands for the first parameter. */
const tips: { readonly [id: number]: string } = {
  900118: '已拥有此异兽',
  900303: '异兽等级不可超过主角',
  900305: '阵容已满，请先点选要换下的异兽',
  900306: '尚未升级，无需重来',
  900307: '图鉴奖励已全部领取',
  900308: '碎片不足',
  900309: '图鉴积分不足',
  900310: '没有可用的万能碎片',
  900311: '总星数不足',
  900203: '暂无可领取的奖励',
  900312: '暂无可升星的异兽',
  900313: '需达到{0}星',
  900314: '{0}不足',
  900401: '{0}的装备需主角达到{1}级方可强化',
  900402: '装备尚未强化，无需重置',
  900403: '装备已至最高等级',
  900438: '暂无可提升的图鉴',
  900906: '主角坐镇阵中，不可下阵',
  901203: '没有空余位置',
  901107: '至少需要一只异兽上阵',
}

export const partnerTipTables = [
  table(
    'Tips',
    'Tips',
    Object.entries(tips).map(([id, dec]) => ({ id: Number(id), tips_type: TOAST, dec })),
  ),
]
