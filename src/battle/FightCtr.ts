import { type BattleCmdKey, type CommandTable, type FightCommand, FightCommands } from './fightCommands'
import type { FightBatches, FightReport, IdleStep } from './fightRecords'

/** The bridge from the simulation to playback. */
export class FightCtr {
  static readonly ins = new FightCtr()

  private readonly commands = new FightCommands()
  /** HP of the own units after the last won idle wave, by slot */
  gjLeftUnitHps: { [slot: string]: number } = {}
  /** when the current idle fight was started */
  guaJiShowLoseTime = 0

  get curGuaJiId(): number {
    return this.commands.curGuaJiId
  }

  get guaJIData(): CommandTable | undefined {
    return this.commands.guaJIData
  }

  setPbCmd(fightId: number | string, table: CommandTable): void {
    this.commands.setPbCmd(fightId, table)
  }

  updatePbCmd(fightId: number | string, part: CommandTable): void {
    this.commands.updatePbCmd(fightId, part)
  }

  getPbCmdItem(fightId: number | string, key: BattleCmdKey): FightCommand | undefined | null {
    return this.commands.getPbCmdItem(fightId, key)
  }

  delePbCmdItem(fightId: number | string, key?: BattleCmdKey): void {
    this.commands.delePbCmdItem(fightId, key)
  }

  onReceiveData(_report: FightReport): void {}

  onReceiveAllData(_batches: FightBatches): void {}

  onStepData(_step: IdleStep): void {}
}
