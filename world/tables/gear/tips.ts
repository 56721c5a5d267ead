import { table } from '../../table'

const TOAST = [1]

const tips: { readonly [id: number]: string } = {
  900428: '此孔{0}星后开启',
  900429: '没有更高阶的器灵',
  900430: '尚未安放器灵',
  900431: '升至{0}星后开启',
}

/** The short messages on screens of artifacts and relics. */
export const treasureTipTables = [
  table(
    'Tips',
    'Tips',
    Object.entries(tips).map(([id, dec]) => ({ id: Number(id), tips_type: TOAST, dec })),
  ),
]
