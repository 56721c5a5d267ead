const HUB = 100000

/** Arithmetic on activity ids: hub, kind and index in one number. */
export const YunUtils = {
  getChildType: (activityId: number): number => Math.floor((activityId % HUB) / 100),
} as const
