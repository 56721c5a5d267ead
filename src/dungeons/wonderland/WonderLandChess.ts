import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseViewComp } from '../../ui'
import { CELLS, FARTHEST, getAroundCell, WonderLandBoxstate as State } from './board'
import { type Hurt, WonderLandCell } from './WonderLandCell'
import { type CellResult, WonderLandModel } from './WonderLandModel'

const MILLISECONDS = 1000

type CellRequest = 'reqClickCell' | 'reqReceiveBox' | 'reqMark' | 'reqCanelMark' | 'reqEnterNext'
/** state of a cell -> request for a tap on it */
const ASKED_BY: { readonly [state: number]: CellRequest | undefined } = {
  [State.UnOpen]: 'reqClickCell',
  [State.Box]: 'reqReceiveBox',
  [State.Mark]: 'reqCanelMark',
}

/** The covered board: it handles taps, and uncovers cells ring by ring. */
export class WonderLandChess extends BaseViewComp {
  /** taps mark covered cells instead of opening them */
  isTag = false
  /** nothing can be tapped now */
  unClick = false
  private readonly model = WonderLandModel.ins
  private readonly cells = new Map<number, WonderLandCell>()

  override initEvents(): void {
    for (let key = 1; key <= CELLS; key++) {
      const cell = this.get(`itemCell${key}`, WonderLandCell)
      if (cell) {
        this.cells.set(key, cell)
        this.setOnClickButton(cell.node, () => this.onClickCell(key))
      }
    }
  }

  override initShow(): void {
    this.showAll()
  }

  cellAt(key: number): WonderLandCell | undefined {
    return this.cells.get(key)
  }

  get tagCell(): number {
    return (this.model.getData('map') ?? []).filter(({ value }) => value === State.Mark).length
  }

  /** Draws all cells as the model has them. */
  showAll(): void {
    for (const cell of this.isShow ? (this.model.getData('map') ?? []) : []) {
      this.cells.get(cell.key)?.setView(cell)
    }
  }

  updateNumbers(keys: Iterable<number> = this.cells.keys()): void {
    for (const key of keys) {
      this.cells.get(key)?.updateNum()
    }
  }

  // ---------------------------------------------------------------- taps

  private onClickCell(key: number): void {
    const state = this.model.getCell(key)?.value
    if (this.unClick || this.isAsking || state === undefined || state === State.Opened) {
      return
    }
    const marks = this.isTag && state === State.UnOpen
    const needsNobody = state === State.Box || state === State.Enter || state === State.Mark || marks
    if (!needsNobody && !this.model.checkTeamLive()) {
      zq.module.toast('wonderland.siwang', true)
    } else if (marks) {
      this.mark(key)
    } else {
      this.act(key, state)
    }
  }

  private mark(key: number): void {
    if (this.tagCell < zq.cfg.get('Demon').get('Config').mark) {
      this.ask('reqMark', key)
    } else {
      zq.module.toast('wonderland.biaojiyidashangxian', true)
    }
  }

  private ask(request: CellRequest, key: number): void {
    this.oneAtATime(() => zq.proxy.wonderLand[request](key))
  }

  /** Cells of used bombs and boxes have no action. */
  private act(key: number, state: number): void {
    const request = ASKED_BY[state]
    if (request) {
      this.ask(request, key)
    } else if (state === State.Enter) {
      this.leave(key)
    } else if (state === State.Boss) {
      zq.module.open(UIID.WonderLandChallengeWin, { key, value: state })
    }
  }

  private leave(key: number): void {
    if (this.model.checkGain()) {
      zq.module.toast('wonderland.baoxiangweilingqu', true)
    } else if (
      zq.cfg
        .get('Demon')
        .get('Maze')
        .has(this.model.level + 1)
    ) {
      this.ask('reqEnterNext', key)
    } else {
      zq.module.toast('wonderland.zuihouyiguan', true)
    }
  }

  // ---------------------------------------------------------------- uncovering

  /** Turns the cell over, then the cells around it that were opened. */
  uncover({ cell: { key }, empty_list }: CellResult, hurt?: Hurt): void {
    const cell = this.cells.get(key)
    const now = this.model.getCell(key)
    if (cell && now && cell.value === State.UnOpen) {
      cell.playFlip(now, () => this.updateNumbers(), hurt)
      const opened = new Set(empty_list)
      this.spread(key, (ring) => {
        const turning = ring.filter((one) => opened.has(one))
        // the board may have been drawn anew meanwhile, also for the next floor
        for (const one of turning.filter((at) => this.cells.get(at)?.value !== this.model.getCell(at)?.value)) {
          this.turn(one)
        }
        return turning.length > 0
      })
    }
  }

  /** Visits the rings around a cell one after the other, as long as `visit` returns true. */
  spread(key: number, visit: (ring: readonly number[]) => boolean): void {
    const [next, ...rest] = getAroundCell(key, FARTHEST)
    const go = (ring: readonly number[] | undefined) => {
      if (ring && visit(ring)) {
        this.scheduleOnce(() => go(rest.shift()), this.interval)
      }
    }
    this.scheduleOnce(() => go(next), this.interval)
  }

  private get interval(): number {
    return zq.cfg.get('Demon').get('Config').interval / MILLISECONDS
  }

  /** Turns a cell over to the model's present state. */
  turn(key: number, done?: () => void): void {
    const next = this.model.getCell(key)
    if (next) {
      this.cells.get(key)?.playFlip(next, done)
    }
  }
}

register('WonderLandChess', WonderLandChess)
