export const DemonPageType = { linshi: 1, jintie: 2, jinyulu: 3, cuilian: 4, linbao: 5, godton: 6 } as const

const Keys = {
  reset_time: 1,
  sweep1: 11,
  sweep2: 12,
  sweep3: 13,
  sweep4: 14,
  progress1: 21,
  progress2: 22,
  progress3: 23,
  progress4: 24,
  privilegeNum1: 31,
  privilegeNum2: 32,
  privilegeNum3: 33,
  privilegeNum4: 34,
} as const

export const DemonVal = {
  Keys,
  _default: Object.fromEntries(Object.values(Keys).map((key) => [key, 0])),
  /** plus the tab's number: sweeps used today, the last won barrier, and sweeps used of those that privileges add */
  Sweep: 10,
  Progress: 20,
  Privilege: 30,
  Red: { tab: 70050500, sweep: 70050599 },
  State: { locked: 1, next: 2, last: 3, cleared: 4 },
} as const
