import { PrivilegeIndex } from './ladders'

/** Tabs of the privilege page that show tracks -> kind of the pass. */
export const TRACK_TABS: { readonly [tab: number]: number | undefined } = {
  1: PrivilegeIndex.xuedan,
  5: PrivilegeIndex.fengyao,
  6: PrivilegeIndex.huoyue,
  7: PrivilegeIndex.doufa,
  13: PrivilegeIndex.jintie,
  30: PrivilegeIndex.jindi,
  33: PrivilegeIndex.tianmo,
  31: PrivilegeIndex.zhanmo,
}
