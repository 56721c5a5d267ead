/** Looks of the groups of recurring events, in the same order as in `Config.tag`. */
export interface LoopGroup {
  readonly iconRes: string
  /** badges of a tab, and of all events of the group together */
  readonly redId: number
  readonly groupRed: number
  readonly panel: 'targets' | 'land' | 'tree'
}

const group = (icon: string, redId: number, panel: LoopGroup['panel'], groupRed = redId): LoopGroup => ({
  iconRes: `icon_${icon}_`,
  redId,
  groupRed,
  panel,
})

export const LOOP_GROUPS: readonly LoopGroup[] = [
  group('guangqiadabiao', 70201001, 'targets'),
  group('zhohuodon', 70201002, 'targets'),
  group('yuehuodon', 70201003, 'targets'),
  group('xuedanfudi', 70201004, 'land'),
  group('xianlinfudi', 70201005, 'land'),
  group('xianlingbaoshu', 702601, 'tree', 70201007),
  group('velmorafudi', 70201006, 'land'),
  group('xianlingfudi', 70201008, 'land'),
  group('cangbaofudi', 70201010, 'land'),
  group('xunxianfudi', 70201011, 'land'),
]

export const GroupIndex = { weekly: 1, tree: 5 } as const
/** numbers of the call for spirits and the wishing tree, and of an event (`twin`) that has the badges of another one */
export const LoopEvent = { spirits: 2, tree: 13, twin: 12, twinOf: 11 } as const
