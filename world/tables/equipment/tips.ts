import { table } from '../../table'

const TOAST = [1]

const tips: { readonly [id: number]: string } = {
  900411: '需有装备达到{0}级',
  900417: '解除锁定，淬炼时将重新洗出',
  900424: '锁定后，每次淬炼额外消耗{0}',
  900425: '开始淬炼，以开启新词条',
  900426: '正在自动进行，可点按钮停止',
  900434: '此装备尚无淬炼词条',
  900435: '此属性已在装备之上',
  900436: '开始定制词条',
  900439: '词条已全部锁定，请先解锁',
  900440: '已有称心的词条，不妨先锁定',
  900441: '请先选择想要的属性',
  900442: '此属性已在锁定的词条上',
  900443: '自动淬炼已停',
  900445: '请先解锁淬炼',
}

export const equipTipTables = [
  table(
    'Tips',
    'Tips',
    Object.entries(tips).map(([id, dec]) => ({ id: Number(id), tips_type: TOAST, dec })),
  ),
]
