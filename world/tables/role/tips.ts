/*
 * Turns a map of message texts by id into rows of the Tips table; {0} and {1} stay in as
 * placeholders.
 */
import { table } from '../../table'

/** The messages of windows about heroes and players. */
const TIPS: { readonly [id: number]: string } = {
  900903: '此境已至巅峰，静待机缘',
  900904: '{0}后方可转修{1}',
  900905: '正在修习此道',
  900907: '转修{0}后，功法随之更换，确定吗？',
  901022: '不可冒犯自己的尊主',
  901026: '已隐藏VIP标识，可在设置中展示',
  901027: '对方隐藏了VIP标识',
}

/**
 * Object keys are strings, so the ids are turned back into numbers.
 */
export const tipTables = [
  table(
    'Tips',
    'Tips',
    Object.entries(TIPS).map(([id, dec]) => ({ id: Number(id), tips_type: [1], dec })),
  ),
]
