/** Values of module 252: claimed tasks by their ids, progress by the tasks' `task_id`, and the keys below. */
export const GuildTaskVal = {
  Keys: { resetTime: 1000, dayActiveGetProgress: 1001 },
  Red: {
    taskGift: 700611,
    dayActiveGift: 70061101,
  },
  GetGiftType: {
    /** award of a task */
    self: 1,
    /** awards for the activity of the whole guild */
    guild: 2,
  },
  _default: { 1000: 0, 1001: 0 },
} as const

/** Values of module 409, which belong to the guild. */
export const GuildTaskDayActiveVal = {
  Keys: { dayActive: 1, resetTime: 2 },
  _default: { 1: 0, 2: 0 },
} as const
