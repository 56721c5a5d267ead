/** Debug switches of the battle; the game's global switches are copied here. */
export const battleDebug = {
  /** every idle wave begins with full HP */
  guaJiNoHp: false,
  /** each playback node tells how it ended */
  battlePrain: false,
  /** tells which scene playback waits for */
  chencksence: false,
  /** prints levels 0 and 1, and keeps the text log of each battle */
  isLogBattle: false,
  /** traces each wave info that the report opens */
  isLogCreatData: false,
  /** prints the text log of each battle together with the fight, when the battle is over */
  isServerLog: false,
  /** time scales in place of those that the player has chosen; 0 for none */
  battletimeScale: 0,
  guajibattletimeScale: 0,
  /** damage of a torch or tap hit; 0 for the hero's own */
  fire_hurt: 0,
  /** no torch and tap attacks */
  stopFire: false,
  /** torch and tap attacks go on while the idle battle is held */
  fireGoTo: false,
}

/** Where printed lines go; the app puts its own logger here. */
export const battleConsole: { log: Line; warn: Line; error: Line } = {
  log: (text) => console.log(text),
  warn: (text) => console.warn(text),
  error: (text) => console.error(text),
}
type Line = (text: string) => void

/** Each "%$" of the format, from left to right, becomes the next argument. */
export function BattleLogStr(format: string, ...values: unknown[]): string {
  let next = 0
  return format.replace(/%\$/g, (mark) => (next < values.length ? String(values[next++]) : mark))
}

/** Levels 0 and 1 print while debugging, 2 always, 3 and 4 never: the reporter keeps their text. */
export function BattleLog(level = 0, format = '', ...values: unknown[]): void {
  if (level === 2) {
    battleConsole.error(BattleLogStr(format, ...values))
  } else if (level === 1 && battleDebug.isLogBattle) {
    battleConsole.warn(BattleLogStr(format, ...values))
  } else if (level === 0 && battleDebug.isLogBattle) {
    battleConsole.log(BattleLogStr(format, ...values))
  }
}

/** Logs when the condition doesn't hold and says whether it held; the caller goes on. */
export function Assert(level: number, condition: unknown, format: string, ...values: unknown[]): boolean {
  if (!condition) {
    BattleLog(level, format, ...values)
  }
  return Boolean(condition)
}
