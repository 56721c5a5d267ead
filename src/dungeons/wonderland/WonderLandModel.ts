import type { Message } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import type { BaseModuleData } from '../../app/BaseModuleData'
import { FormConst } from '../../app/items/teams/FormConst'
import { type GameEvents, models } from '../../app/registry'
import { big } from '../../app/utils/big'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { FULL_HP } from '../../items/rules'
import type { CardVO } from '../../partners/CardVO'
import { bombsAround, CELLS, isLordBeaten, WonderLandBoxstate as State } from './board'

export type Cell = Message<'Int_Int'>
type Pass = Message<'Res_Demon_Pass'>
export type CellResult = Message<'Res_Demon_Cell'>

interface WonderLandData {
  /** `residue_time` is the moment at which the season ends */
  pass: Pass | undefined
  map: Cell[] | null
  awards: Message<'Int_String'>[]
  /** unit -> remaining HP in ten-thousandths */
  teamHp: { [code: number]: number }
}
type Told = 'UpdateWonderLandPass' | 'UpdateWonderLandMap' | 'WonderLandSucc'

const BADGE = 70290501
const BRICKS = 6

/** The wonderland: the board of the floor, the team's HP, and the time of the season. */
export class WonderLandModel extends BaseModel {
  declare static readonly ins: WonderLandModel

  private _data: WonderLandData = { pass: undefined, map: null, awards: [], teamHp: {} }
  /** cell -> number of its brick */
  readonly randomCellBg: readonly number[] = Array.from({ length: CELLS + 1 }, () => MathUtls.random(1, BRICKS))

  override getData(): BaseModuleData
  override getData<Name extends keyof WonderLandData>(name: Name): WonderLandData[Name]
  override getData(name?: keyof WonderLandData): unknown {
    return name === undefined ? super.getData() : this._data[name]
  }

  setWonderLandData<Name extends keyof WonderLandData>(name: Name, value: WonderLandData[Name], event?: Told): void {
    this._data[name] = value
    if (event) {
      zq.gms.dispatchEvent(event as keyof GameEvents)
    }
  }

  // ---------------------------------------------------------------- messages of the server

  /** Without a running tour there is no board. */
  updatePass(pass: Pass): void {
    if (pass.type === 0) {
      this.clearMap()
      zq.gms.dispatchEvent('WonderLandExit')
    }
    const residue_time = pass.residue_time + zq.timer.getServerTime()
    this.setWonderLandData('pass', { ...pass, residue_time }, 'UpdateWonderLandPass')
  }

  clearMap(): void {
    this._data.map = null
  }

  updateCell(result: CellResult): void {
    const { key, value } = result.cell
    this.setCell(key, value === State.Boom ? State.BoomOpen : value)
    for (const empty of result.empty_list) {
      this.setCell(empty, State.Opened)
    }
    zq.gms.dispatchEvent('UpdateCell', result)
  }

  private setCell(key: number, value: number): void {
    const { map } = this._data
    if (map?.[key - 1]) {
      this._data.map = map.map((cell, at) => (at === key - 1 ? { key, value } : cell))
    }
  }

  updateSuccAward({ award }: Message<'Res_Demon_Award'>): void {
    this.setWonderLandData('awards', award, award.length > 0 ? 'WonderLandSucc' : undefined)
  }

  updateHp(list: readonly Cell[]): void {
    const told = Object.fromEntries(list.map(({ key, value }) => [key, value]))
    this._data.teamHp = { ...this._data.teamHp, ...told }
  }

  // ---------------------------------------------------------------- the board

  getCell(key: number): Cell | undefined {
    return this._data.map?.[key - 1]
  }

  getCellByValue(value: number): Cell | undefined {
    return this._data.map?.find((cell) => cell.value === value)
  }

  get level(): number {
    return this._data.pass?.level ?? 0
  }

  /** The hidden contents of a floor's cells. */
  getPassCfg(level = this.level): { readonly [cell: number]: number } | undefined {
    const layout = this._data.pass?.pass.find(({ key }) => key === level)?.value
    return layout === undefined ? undefined : zq.cfg.get('Demon').get('LevelConfig').get(layout)?.coordinate
  }

  /** The number of undiscovered bombs around a cell. */
  getBoomNum(key: number): number {
    return bombsAround(key, this.getPassCfg() ?? {}, (one) => this.getCell(one)?.value)
  }

  /** The lord of the floor has fallen. */
  isFinish(level = this.level): boolean {
    return isLordBeaten(this.getPassCfg(level) ?? {}, (key) => this.getCell(key)?.value)
  }

  /** A box was found that can be opened. */
  checkGain(): boolean {
    return this.getCellByValue(State.Box) !== undefined
  }

  get lastLevel(): number {
    return zq.cfg.get('Demon').get('Maze').getLast()?.id ?? 0
  }

  /** The last lord has fallen: the team has nothing left to fight in this season. */
  get isThrough(): boolean {
    return this.level >= this.lastLevel && this.isFinish()
  }

  get isPassMax(): boolean {
    return this.isThrough && !this.checkGain()
  }

  // ---------------------------------------------------------------- the season

  /** seconds until the season ends */
  getResidueeTime(): number {
    return Math.max(0, (this._data.pass?.residue_time ?? 0) - zq.timer.getServerTime())
  }

  checkJump(): boolean {
    return (this._data.pass?.history_pass ?? 0) > zq.cfg.get('Demon').get('Config').jump
  }

  // ---------------------------------------------------------------- the team

  private get team() {
    return models.FormModel.getOneWonder(FormConst.WonderLand)
  }

  /** Undefined for a unit that isn't in the team. */
  getHpByCode(code: number): string | undefined {
    const unit = this.team?.getMemberOrRoleByCode(code) as CardVO | null | undefined
    return unit ? this.hpOf(unit) : undefined
  }

  /** The remaining HP of a member, as text. */
  hpOf(unit: Pick<CardVO, 'code' | 'getHpLeft'>): string {
    const share = this._data.teamHp[unit.code] ?? 0
    return share > 0
      ? big(unit.getHpLeft || 0)
          .times(share)
          .div(FULL_HP)
          .toFixed(0)
      : '0'
  }

  getHpsRate(): { [code: number]: number } {
    return { ...this._data.teamHp }
  }

  /** Units that the server hasn't sent have no HP. */
  checkTeamLive(): boolean {
    const { team } = this
    return !team || [...team.getMembersAndRole().values()].some(({ code }) => (this._data.teamHp[code] ?? 0) > 0)
  }

  protected override checkRed(): void {
    const isOn = this.getResidueeTime() > 0 && this.checkTeamLive() && !this.isThrough
    zq.rd.setRdTimes(BADGE, Number(isOn))
  }
}
