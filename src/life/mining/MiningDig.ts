import { Handler } from '../../app/Handler'
import { zq } from '../../app/zq'
import { Node } from '../../engine'
import type { MiningFlights } from './MiningFlights'
import type { MiningMap } from './MiningMap'
import { MiningModel } from './MiningModel'
import { type MiningCell, pictureOf } from './MiningShaft'
import { COLUMNS, columnOf, DRILL, PICK, ROWS, rowOf } from './shaft'

/** effect of the automatic miner */
const MINER = 51010107
/** seconds after which a dig ends, even if its effect has failed */
const PATIENCE = 3
const SIDE = 106
/** distance from the left edge of a cell to its middle, in a layer that begins in the middle of the shaft */
const TO_MIDDLE = SIDE / 2 - 3 * SIDE
/** distance of the digging figure from its cell */
const HALF = SIDE / 2
/** additional height of flying awards, for each row that the window will still move */
const RAISE = 50

type Place = Pick<MiningCell, 'x' | 'y'>

interface Play {
  readonly effect: number | undefined
  readonly action: string
  readonly x: number
  readonly y: number
  readonly flip?: boolean
}

export interface Dig {
  readonly cells: readonly number[]
  readonly touched: number
  readonly tool: number
  /** the automatic miner has already done the dig */
  readonly isForced: boolean
}

export interface DigStage {
  readonly map: MiningMap
  readonly flights: MiningFlights
  /** redraws the whole shaft */
  draw(): void
  /** called after the blow, since the tutorial may wait for it */
  struck(): void
  later(callback: () => void, seconds: number): void
}

const toolRow = (tool: number) => zq.cfg.get('Mining').get('Explore').get(tool)

function startOf({ tool, isForced }: Dig, { x, y }: MiningCell): Play {
  const effect = toolRow(tool)?.effect
  const middle = { x: x + TO_MIDDLE, y: y + HALF }
  if (isForced) {
    const isLeft = x <= 250
    return { ...middle, effect: MINER, action: 'attack', x: middle.x + (isLeft ? SIDE : -SIDE), flip: isLeft }
  }
  if (tool === PICK) {
    return { ...middle, effect, action: 'effect', x: middle.x + HALF }
  }
  return { ...middle, effect, action: 'effect1', ...(tool === DRILL && { y: MiningModel.ins.offYNum }) }
}

/**
 * Shows a dig. The data of the shaft have already changed; the cells are redrawn when the tool hits them, row by row for a
 * drill.
 */
export class MiningDig {
  private readonly touched: MiningCell
  private readonly groups: { [step: number]: number[] | undefined } = {}
  private readonly steps: number
  private step = 0
  private readonly added: number
  /** depth at the start, since the window may move before a blow lands */
  private readonly from = MiningModel.ins.mapStartDepth
  private readonly scores: { [cell: string]: number | undefined }

  constructor(
    private readonly stage: DigStage,
    private readonly dig: Dig,
  ) {
    const { cells, touched, tool, isForced } = dig
    const drawn = stage.map.cells
    this.touched = drawn[touched] as MiningCell
    this.steps = tool === DRILL && !isForced ? ROWS : 1
    const start = startOf(dig, this.touched)
    // cells below the window are known only until the dig is done
    const broken = cells.filter((cell) => this.breaks(cell, drawn[cell]))
    const { addNum, lingMap } = MiningModel.ins.miningSelIndex(cells, touched, tool, isForced)
    this.added = addNum
    this.scores = lingMap
    for (const cell of broken) {
      const step = this.steps === 1 ? 1 : rowOf(cell)
      this.groups[step] = [...(this.groups[step] ?? []), cell]
    }
    this.play(start, () => this.next())
    stage.later(() => this.finish(), PATIENCE)
  }

  /** Damages the drawn cell, too, because more digs may come before the map is drawn again. */
  private breaks(cell: number, one: MiningCell | undefined): boolean {
    const damage = toolRow(this.dig.tool)?.damage ?? 1
    if (!one) {
      const { id, durability = 0 } = MiningModel.ins.cellBelow(cell)
      return id !== 0 && durability > 0 && durability <= damage
    }
    if (one.typeId === 0 || one.durability <= 0) {
      return false
    }
    one.status += damage
    const isBroken = one.durability <= one.status
    Object.assign(one, isBroken ? { typeId: 0, durability: 0, url: '' } : { url: pictureOf(one, one.status) })
    return isBroken
  }

  private play({ effect, action, x, y, flip }: Play, onEvent?: () => void): Node | null {
    const { mcLayer } = this.stage.map
    if (!effect || !mcLayer.isValid) {
      return null
    }
    const node = mcLayer.addChild(new Node('dig'))
    node.setPosition(x, -y)
    zq.display.addSkeleton(effect, node, {
      actName: action,
      isAutoPlay: true,
      flip,
      playCompeletCall: Handler.create(null, () => node.destroy()),
      ...(onEvent && { frameEventCall: Handler.create(null, onEvent) }),
    })
    return node
  }

  private finish(): void {
    while (this.step < this.steps) {
      this.next()
    }
  }

  private next(): void {
    if (this.step >= this.steps || !this.stage.map.mcLayer.isValid) {
      this.step = this.steps
      return
    }
    this.step++
    this.stage.struck()
    const isLast = this.step === this.steps
    const group = this.groups[this.step] ?? []
    if (group.length === 0 && isLast) {
      this.strike(this.touched)
      this.drawAll()
    }
    const { map } = this.stage
    const passed = COLUMNS * (MiningModel.ins.mapStartDepth - this.from)
    const places = group.map((cell) => MiningModel.ins.placeOf(cell - passed))
    for (const [at, cell] of group.entries()) {
      map.breakCell(cell - passed)
      if (isLast && at === 0) {
        this.drawAll()
      } else if (map.cells[cell - passed]) {
        map.updateOldView(cell - passed)
      }
      this.strike(places[at] as Place)
      this.flyOut(cell, places[at] as Place)
    }
  }

  private drawAll(): void {
    if (this.added > 0) {
      MiningModel.ins.updateMap()
    }
    this.stage.draw()
  }

  private strike({ x, y }: Place): void {
    const { tool } = this.dig
    const [effect, action] = tool === PICK ? [this.touched.effect, 'effect'] : [toolRow(tool)?.effect, 'effect2']
    this.play({ effect, action, x: x + TO_MIDDLE, y: y + HALF })
  }

  private flyOut(cell: number, { x, y }: Place): void {
    const { flights, map } = this.stage
    const key = `${rowOf(cell)}_${columnOf(cell)}`
    const from = map.mcLayer.toWorld(x + TO_MIDDLE, -(y + HALF) + RAISE * this.added)
    flights.createAwardMove(0, this.scores[key] ?? 0, from, key)
    delete this.scores[key]
    flyBack(flights, rowOf(cell) + this.from, from, key)
  }
}

/** Shows the server's finds of that depth flying out. */
export function flyBack(flights: MiningFlights, depth: number, from: { x: number; y: number }, key: string): void {
  const { backItem } = MiningModel.ins
  const found = backItem[depth]
  if (found) {
    delete backItem[depth]
    flights.createAwardMove(Number(found.itemId), Number(found.count), from, key)
  }
}
