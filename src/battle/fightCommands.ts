import { BattleType, battleTypeOf } from './FightConst'

/** The commands that a feature can give for a fight. */
export const BattleCmdType = {
  OpenReq: '1',
  EndReq: '2',
  LeftHps: '94',
  PerSetPage: '95',
  SettPage: '96',
  PvpMutRes: '97',
  ExtData: '98',
  BattleAward: '99',
  BattleResAward: '100',
} as const
export type BattleCmdKey = (typeof BattleCmdType)[keyof typeof BattleCmdType]

export interface FightCommand {
  /** message id of the request; of a reply for `BattleResAward` */
  pbId?: number
  // biome-ignore lint/suspicious/noExplicitAny: each command has its own body, and features add to it
  res?: any
}
/** By `BattleCmdType`. */
export type CommandTable = { [key in BattleCmdKey | number]?: FightCommand }

const KEPT_WAVES = 8

/**
 * The commands of every fight in progress. It keeps the very table that a feature has given, so that commands which were sent
 * disappear from there, too.
 */
export class FightCommands {
  private readonly tables = new Map<string, CommandTable>()
  /** of the idle fight that runs */
  curGuaJiId = 0
  guaJIData: CommandTable | undefined = undefined
  /** idle fights whose tables are kept, the oldest first */
  private waves: string[] = []

  setPbCmd(fightId: number | string, table: CommandTable): void {
    this.tables.set(String(fightId), table)
    if (isIdle(fightId)) {
      this.curGuaJiId = Number(fightId)
      this.guaJIData = table
      this.forgetOldWaves(String(fightId))
    }
  }

  /** Removes the tables of old idle fights, since there is always another wave. */
  private forgetOldWaves(newest: string): void {
    this.waves = [...this.waves.filter((id) => id !== newest), newest]
    for (const old of this.waves.splice(0, Math.max(0, this.waves.length - KEPT_WAVES))) {
      this.tables.delete(old)
    }
  }

  tableOf(fightId: number | string): CommandTable | undefined {
    return this.tables.get(String(fightId))
  }

  /** Without a table nothing is stored. */
  updatePbCmd(fightId: number | string, part: CommandTable): void {
    const table = this.tables.get(String(fightId))
    if (table) {
      Object.assign(table, part)
    }
  }

  /** null when the fight has no table at all */
  getPbCmdItem(fightId: number | string, key: BattleCmdKey): FightCommand | undefined | null {
    const table = this.tables.get(String(fightId))
    return table ? table[key] : null
  }

  /** One command, or all. The idle fight's serve the next wave too: they stay. */
  delePbCmdItem(fightId: number | string, key?: BattleCmdKey): void {
    if (isIdle(fightId)) {
      return
    }
    if (key === undefined) {
      this.tables.delete(String(fightId))
    } else {
      delete this.tables.get(String(fightId))?.[key]
    }
  }
}

const isIdle = (fightId: number | string): boolean => battleTypeOf(fightId) === BattleType.PASS
