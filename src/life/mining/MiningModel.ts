import type { Message } from '../../../proto'
import { Ask, Tell } from '../../../proto'
import type { BaseProxy } from '../../app/BaseProxy'
import { onBagChange } from '../../app/bagChanges'
import { AdType } from '../../app/items/AdVal'
import { checkOpenLimit } from '../../app/items/openLimit'
import { Known } from '../../app/reads'
import { models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { log } from '../../framework/log'
import type { Award } from '../../items/gain/award'
import { coloured } from '../../ui'
import { TREASURE_CARD, WelfareVal } from '../../welfare/WelfareVal'
import { MiningShaft } from './MiningShaft'
import {
  BOMB,
  begin,
  cellAt,
  columnOf,
  DRILL,
  MORE_PICKS,
  newShaft,
  openCell,
  PICK,
  ROWS,
  rowOf,
  START,
  STOP,
  strike,
} from './shaft'

/** score for an award, if the tables have none */
const SCORE = 1500

/** A find of a dig, until it flies out of its cell. */
export interface BackItem {
  readonly itemId: string
  readonly count: string
}

/** Holds the shaft in which the player digs for treasure. Digs change it at once, and the server repeats them. */
export class MiningModel extends MiningShaft {
  declare static readonly ins: MiningModel

  static readonly Red = {
    MainId: 700509,
    KuangHas: 70050901,
    LingHas: 70050902,
    AutoHas: 70050903,
    GgaoHas: 70050904,
  } as const

  /** tools in the order of their buttons */
  readonly itemIds: readonly number[] = [DRILL, PICK, BOMB]
  private readonly ads = [AdType.MiningD, AdType.MiningT, AdType.MiningZ]

  private readonly held = new Known<{ readonly [code: number]: number }>({})
  fenValue = 0
  private preMaxNum = 0
  private readonly mostPicks = new Known(0)
  free_time = 0
  isAutoMining = false
  selAutoIds: readonly number[] = []
  private autoMiningAwards: Award | null = null
  /** depth -> award */
  readonly backItem: { [depth: string]: BackItem | undefined } = {}
  minePrevRole: Message<'Res_Mine_Role'> | null = null

  isInSence = false
  private isInit = false
  private isComInit = false

  constructor() {
    super()
    const { gms } = zq
    onBagChange((_, item) => this.updatItem(item), this)
    gms.on('PrivilegeDataUpdate', this.upateAllModel, this)
    gms.on('LoginSuccess', this.onLogin, this)
    gms.on(`ResUserActionFail_${Ask.digByItself}`, this.endAutoMining, this)
    // the window has shown the dig before its refusal, so the shaft is requested anew
    gms.on(`ResUserActionFail_${Ask.dig}`, (_, tip) => tip && this.isInSence && this.ask(), this)
    gms.on(`ResUserActionFail_${Ask.exchangeMineScore}`, (_, tip) => tip && this.isInSence && this.ask(), this)
    // tests may run without a connection
    const { module }: { module?: BaseProxy } = zq.proxy ?? {}
    module?.onMsg(Tell.tip, (_, tip) => this.aiStop(tip), this)
  }

  // ---------------------------------------------------------------- values

  /** remaining tools; digs reduce them before the bag changes */
  get itemMaps(): { readonly [code: number]: number } {
    return this.held.value
  }

  get maxKuangNum(): number {
    return this.mostPicks.value
  }

  /** score for an award */
  get threshold(): number {
    return this.mine.get('Config').aura_schedule ?? SCORE
  }

  // ---------------------------------------------------------------- opening and closing

  initMap(): void {
    this.getMaxKuangNum()
    this.countTools()
    this.isInSence = true
    this.ask()
    this.showAutoAwards()
  }

  exitSence(): void {
    this.isInSence = false
    this.isInit = false
    this.isComInit = false
  }

  private ask(): void {
    this.isInit = false
    this.isComInit = false
    zq.proxy.main.reqMineInfo()
  }

  /**
   * Restarts the automatic miner after a login, and requests the shaft if its window is open, since digs may have been lost.
   */
  private onLogin(): void {
    if (this.isAutoMining) {
      zq.proxy.main.reqMineAi(START)
    }
    this.countTools()
    if (this.isInSence) {
      this.ask()
    }
  }

  // ---------------------------------------------------------------- messages of the server

  updataMapInfo({ free_time, score, depth, max_pick, map_data }: Partial<Message<'Res_Mine_Info'>>): void {
    this.free_time = free_time ?? 0
    if (this.isInit) {
      return
    }
    this.reset(depth)
    this.fenValue = score ?? 0
    this.preMaxNum = max_pick ?? 0
    for (const { x, y, status } of map_data ?? []) {
      this.takeCell(cellAt(x, y), status)
    }
    for (const cell of [...this._comVisKPoints]) {
      openCell(this.mine, this, cell)
    }
    this.endUpdate()
    this.showAnew()
    this.isComInit = true
  }

  private reset(depth = 0): void {
    Object.assign(this, { ...newShaft(depth), preOneIsOpenList: this.preOneIsOpenList })
    this.offYNum = 0
    this.countTools()
  }

  /** Sets up a shaft without any digs. */
  clientInitData(): void {
    this.reset()
    this.fenValue = 0
    begin(this.mine, this)
    this.updateMap()
    this.showAnew()
  }

  private showAnew(): void {
    if (this.isInSence) {
      this.isInit = true
      zq.gms.dispatchEvent('MiningUpdateView')
    }
  }

  override endUpdate(): void {
    super.endUpdate()
    this.getMaxKuangNum()
  }

  // ---------------------------------------------------------------- digging

  /**
   * Digs at once and sends the dig to the server. Tool 0 picks up an item. With `isRepeated` the server knows the dig already.
   */
  miningSelIndex(
    cells: readonly number[],
    touched: number,
    tool: number,
    isRepeated = false,
  ): { addNum: number; lingMap: { [cell: string]: number } } {
    const before = this.mapCurDepth
    const { mine } = this
    if (tool) {
      this.held.value = { ...this.itemMaps, [tool]: Math.max(0, (this.itemMaps[tool] ?? 0) - 1) }
    }
    const broken = strike(mine, this, cells, tool)
    const lingMap: { [cell: string]: number } = {}
    for (const [cell, { integral = 0 }] of broken) {
      if (integral > 0) {
        lingMap[`${rowOf(cell)}_${columnOf(cell)}`] = integral
        this.fenValue += integral
      }
    }
    this.tellDig(touched, tool, isRepeated)
    for (const [cell] of broken) {
      openCell(mine, this, cell)
    }
    const addNum = this.mapCurDepth - before
    if (addNum <= 0) {
      this.updateMap()
    }
    return { addNum, lingMap }
  }

  private tellDig(cell: number, tool: number, isRepeated: boolean): void {
    const [row, column] = [rowOf(cell), columnOf(cell)]
    const depth = this._mapStartDepth + Math.max(0, row - ROWS)
    log.custom.info('挖宝', depth, row, column)
    if (!isRepeated && !this.isAutoMining) {
      zq.proxy.main.reqMineUnit(depth, Math.min(row, ROWS), column, tool)
    }
  }

  /** Repeats a dig of the automatic miner in the window. */
  aiMiningBack({ depth, x, y }: Message<'Res_Mine_Ai'>): void {
    if (this.isComInit) {
      const cell = cellAt(x - (this._mapStartDepth - depth), y)
      log.custom.info('自动挖宝', this._mapStartDepth, depth, cell)
      zq.gms.dispatchEvent('MiningAiback', cell)
    }
  }

  updateAISelectTarget({ ids }: { ids?: readonly number[] }): void {
    this.selAutoIds = ids ?? []
    zq.gms.dispatchEvent('MiningAutoBack')
  }

  /** Starts or stops the automatic miner. */
  setAutoMining(isOn: boolean): void {
    this.isAutoMining = isOn
    zq.proxy.main.reqMineAi(isOn ? START : STOP)
  }

  /** Ends the automatic miner when the picks are used up. An open window does this itself. */
  aiStop({ tip_id }: { tip_id: number }): void {
    if (tip_id === Tip.noPicks && !this.isInSence && this.isAutoMining) {
      this.isAutoMining = false
    }
  }

  private endAutoMining(): void {
    this.isAutoMining = false
  }

  sendExchange(): void {
    zq.proxy.main.reqMineScoreAward()
  }

  // ---------------------------------------------------------------- differences from the server

  upDateRoledata(role: Message<'Res_Mine_Role'>): void {
    if (this.minePrevRole && this.minePrevRole.role_name !== role.role_name) {
      this.tellPassed()
    }
    this.minePrevRole = role
  }

  updatePrevRole(depth: number): void {
    if (this.minePrevRole && depth > this.minePrevRole.depth) {
      this.tellPassed()
      this.minePrevRole = null
    }
  }

  private tellPassed(): void {
    zq.module.toast('mine.passed', true, [coloured(this.minePrevRole?.role_name ?? '', '00ff00')])
  }

  // ---------------------------------------------------------------- awards

  miningSucGetBack({ params }: Pick<Award, 'params'>): void {
    if (!this.isInSence) {
      return
    }
    this.countTools()
    for (const text of params) {
      const [depth = '', itemId = '', count = ''] = text.split(',')
      this.backItem[depth] = { itemId, count }
    }
  }

  setAutoMiningAwards(award: Award): void {
    this.autoMiningAwards = award
    if (this.isInSence) {
      this.showAutoAwards()
    }
  }

  private showAutoAwards(): void {
    if (this.autoMiningAwards) {
      zq.module.open(UIID.CommonGainWin, this.autoMiningAwards)
      this.autoMiningAwards = null
    }
  }

  // ---------------------------------------------------------------- tools and badges

  private countTools(): void {
    this.held.value = Object.fromEntries(this.itemIds.map((code) => [code, models.BagModel.getItemCount(code)]))
  }

  updatItem(item: { code?: number } | undefined): void {
    if (this.itemIds.includes(Number(item?.code))) {
      this.countTools()
    }
  }

  upateAllModel(): void {
    this.countTools()
    this.getMaxKuangNum()
  }

  getMaxKuangNum(): number {
    const hasCard = models.WelfareModel.getPrivilegeData(TREASURE_CARD)
    const ofCard = hasCard ? (zq.cfg.get('Privilege').get('Mine').get(TREASURE_CARD)?.mine ?? 0) : 0
    // the number is unknown until the player has opened the shaft
    this.mostPicks.value = this.preMaxNum && this.preMaxNum + ofCard + models.RoleModel.vo.getPrivilege(MORE_PICKS)
    return this.maxKuangNum
  }

  private isHeld(card: number): boolean {
    return (models.WelfareModel.getPrivilegeData(card)?.days ?? -1) >= 0
  }

  get hasCard(): boolean {
    return this.isHeld(TREASURE_CARD)
  }

  /** The monthly card gives the awards of ads without watching them. */
  get skipsAds(): boolean {
    return this.isHeld(WelfareVal.ActId.yuecard)
  }

  protected override checkRed(): void {
    // while the shaft is open, its own count of tools is newer than the bag
    if (!this.isInSence) {
      this.countTools()
    }
    const { Red } = MiningModel
    const isOpen = checkOpenLimit(UIID.MiningWin, false)
    const hasPicks = (this.itemMaps[PICK] ?? 0) > 0
    const canRefill = () =>
      this.itemIds.some(
        (code, at) =>
          models.BagModel.getItemCount(code) <= 0 && models.AdModel.getAdInfo(this.ads[at] as number).leftTimes > 0,
      )
    const set = (id: number, isLit: boolean) => zq.rd.setRdTimes(id, Number(isOpen && isLit))
    set(Red.KuangHas, hasPicks)
    set(Red.LingHas, isOpen && this.fenValue >= this.threshold)
    set(Red.AutoHas, hasPicks && this.hasCard)
    set(Red.GgaoHas, isOpen && this.skipsAds && canRefill())
  }
}
