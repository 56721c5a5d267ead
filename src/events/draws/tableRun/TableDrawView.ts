/*
 * Runs a draw on two tables from the server's answer to the award window. A draw action of this
 * event starts `run`, which notes the won cells and lets the light travel, or ends the play at
 * once when the animation is skipped. `showResult`, handed to `beginPlay`, then makes the won
 * cells pulse, and they stay lit until the award window closes or another run starts. `light` and
 * `showItems` are the state of the current run, so they must be set before the first step.
 */
import { models, UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import type { Award } from '../../../items/gain/award'
import { RankEnum } from '../../../ranks/RankEnum'
import { coloured, rich } from '../../../ui'
import { DrawPanel } from '../DrawPanel'
import { DRAW } from '../rules'
import type { DrawConfig, PrizeRow, TargetRow } from '../tables'
import { showNextTarget } from '../targets/nextTarget'
import { SpringTableItem } from './SpringTableItem'
import { SpringVal, Table, type TableModel } from './TableModel'

const MANY = 100
const RECORDS = 900627
/** seconds of the light on each cell */
const STEP = { [Table.inner]: 0.1, [Table.outer]: 0.06 } as const
const [PLACE, RANK, OUTLINE] = ['8aff92', 'ffe8ab', '323232'] as const
const { Red } = SpringVal

/** Shows two tables of prizes with a light that runs around them. The first cell of the outer table leads to the inner one. */
export abstract class TableDrawView<
  Model extends TableModel = TableModel,
  Config extends DrawConfig = DrawConfig,
> extends DrawPanel<Model, Config> {
  /**
   * The places in `reds` match the two buttons: `item1` for one draw, `item10` for many.
   */
  protected override readonly buttons = {
    one: 'btnOne',
    many: 'btnTen',
    words: 'yunying.chou',
    reds: [Red.item1, Red.item10],
  } as const
  protected override readonly skipKey = StorageKey.SpringJump
  /** cells that the last draw has won, in their order */
  private showItems: { readonly [table in Table]: readonly PrizeRow[] } = { [Table.inner]: [], [Table.outer]: [] }
  /** the running light; a new object stops the old one */
  private light: object | null = null

  /** Hook: gives the name of the node for a prize. */
  protected abstract cellName(row: PrizeRow, table: Table): string
  /** Hook: number of the event's ranking. */
  protected abstract get rankId(): number
  protected abstract openTargets(): void

  protected override get batch(): number {
    return this.batchOf(MANY)
  }

  override initEvents(): void {
    this.addEvent('PopSpringTable', (_, award) => this.holdAward(award))
    // A repeat can already be running when the window closes. Putting out the lights then would
    // also drop `light`, and that run would stop without reaching `endPlay`.
    this.addEvent('PrayTreeGainWinClose', () => !this.isBusy && this.putOut())
    this.addEvent('YunAction', (_, { id, action, params }) => {
      // Other events send the same kind of message, and this one also has actions that are not
      // draws.
      if (id === this.actId && action === DRAW) {
        this.run(params)
      }
    })
    // The number of the ranking doubles as the id of the window to open.
    this.setOnClickButton('btnRank', () => zq.module.open(this.rankId))
    this.setOnClickButton('btnTarget', this.openTargets)
  }

  override initShow(): void {
    this.bindRed(this.setRedId(Red.target), undefined, 'btnTarget')
    this.showRecords({ recordId: RECORDS })
    this.keepDrawn(this.drawState)
    this.keepDrawn(this.drawRank)
    this.showTimeLeft('labTime')
  }

  protected drawState(): void {
    const { actModel: model, actId } = this
    for (const table of [Table.inner, Table.outer]) {
      for (const cfg of model.getCfgs(table)) {
        this.cellOf(cfg, table)?.setData({ cfg, actId })
      }
    }
    this.updateLabel('labBaodiNum', `${model.left}c`)
    const stateOf = (row: TargetRow) => model.getTargetState(row)
    showNextTarget(this, { rows: model.targets, progress: model.draws, stateOf })
  }

  private cellOf(row: PrizeRow, table: Table): SpringTableItem | null {
    return this.get(this.cellName(row, table), SpringTableItem)
  }

  private drawRank(): void {
    // A player without a rank counts as 0 and gets the text for being unranked.
    const index = Number(models.RankModel.getRankDatas(RankEnum.Tag.RankMine, this.rankId)?.index ?? 0)
    const words = index ? this.localized('rank.rank_index', [coloured(index, PLACE)]) : this.localized('common.wsb')
    this.updateRichText('richRank', [
      { text: rich(words), textColor: RANK, props: { outlineColor: OUTLINE, outlineSize: 2 } },
    ])
  }

  // ---------------------------------------------------------------- the light

  private run(places: readonly number[]): void {
    const { actModel: model } = this
    // Turns the places into rows of one table, in the order drawn: place 1003 is cell 3 of the
    // inner table, and 2005 cell 5 of the outer one. A place without a matching row is dropped.
    const wonOf = (table: Table) =>
      places
        .map((place) => model.getIdCid(place))
        .filter(({ id }) => id === table)
        .flatMap(({ cid }) => model.getCfgs(table).find((row) => row.cid === cid) ?? [])
    this.putOut()
    this.showItems = { [Table.inner]: wonOf(Table.inner), [Table.outer]: wonOf(Table.outer) }
    this.beginPlay(() => this.showResult())
    // no animation if another event covers the view
    if (this.isSkipped || !this.node.activeInHierarchy) {
      this.endPlay()
    } else {
      this.light = {}
      this.runOuter()
    }
  }

  private runOuter(): void {
    // One prize in the inner table is enough to send the light through the gate. Only the first
    // prize of a table is a goal for the light; the others light up in `showResult`.
    const [inside] = this.showItems[Table.inner]
    const [gate] = this.actModel.getCfgs(Table.outer)
    if (!inside || !gate) {
      this.runTable(Table.outer, this.showItems[Table.outer][0], () => this.endPlay())
      return
    }
    this.runTable(Table.outer, gate, () => {
      // The gate keeps pulsing while the light runs inside.
      this.cellOf(gate, Table.outer)?.showEff(true)
      this.runTable(Table.inner, inside, () => this.endPlay())
    })
  }

  /** Lets the light run two laps, and then to the prize. */
  private runTable(table: Table, goal: PrizeRow | undefined, done: () => void): void {
    const rows = this.actModel.getCfgs(table)
    // In a table of 8 cells with the goal at index 2 the light takes 8 + 8 + 3 = 19 steps.
    // `indexOf` compares objects, so `getCfgs` has to give the same rows as when the goal was
    // looked up; otherwise, as without a goal, the light ends after two laps.
    const last = goal ? rows.slice(0, rows.indexOf(goal) + 1) : []
    const cells = [...rows, ...rows, ...last].flatMap((row) => this.cellOf(row, table) ?? [])
    // Each step compares this object with the current one. After `putOut` or a new run they
    // differ, and the old chain ends without calling `done`, so it cannot finish a play that is
    // not its own.
    const { light } = this
    const goOn = (at: number) => {
      if (light === null || light !== this.light) {
        return
      }
      const cell = cells[at]
      if (cell) {
        cell.playSelectEff(() => goOn(at + 1), STEP[table])
      } else {
        done()
      }
    }
    goOn(0)
  }

  private showResult(): void {
    // Clears what the run has left lit, such as the gate, before the won cells are lit.
    this.putOut()
    for (const table of [Table.inner, Table.outer]) {
      for (const row of this.showItems[table]) {
        this.cellOf(row, table)?.showEff(true)
      }
    }
  }

  private putOut(): void {
    this.light = null
    for (const cell of this.node.getComponentsInChildren(SpringTableItem)) {
      cell.showEff(false)
    }
  }

  protected override openAward(msg: Award): void {
    // `offer` is spread last, so its fields win over the text and count given here. The window
    // gets a deep copy of the award, and changes made there do not reach the original.
    const again = { btnText: 'act.springBtn', multMark: this.batch, ...this.offer }
    zq.module.open(UIID.PrayTreeGainWin, { msg: structuredClone(msg), ...again })
  }
}
