/*
 * Plays the end of a floor after its boss has fallen, with clicks locked from `begin` until just
 * before `done`. `begin` turns the covered cells ring by ring, `turn` collects the bombs that come
 * to light, and `burst` follows when no cell is turning any more. These steps share `turning` and
 * `glowing`, and `unlock` needs both to be empty before it ends the sequence.
 */
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { playEffect } from '../../ui'
import { WonderLandBoxstate as State } from './board'
import type { WonderLandChess } from './WonderLandChess'
import { WonderLandModel } from './WonderLandModel'

const GLOW = 51007102
const BURST = 51007103
const WAIT = 0.5

/**
 * A marked cell still has its brick and must turn over too.
 */
const isCovered = (value: number | undefined): boolean => value === State.UnOpen || value === State.Mark

/** The lord has fallen: ring by ring the board uncovers, and all bombs burst without harm. */
export class AfterFight {
  /** number of cells that are turning over, and bombs that glow */
  private turning = 0
  private glowing: number[] = []

  constructor(
    private readonly chess: WonderLandChess,
    /** the node above a cell */
    private readonly above: (key: number) => Node | null,
    private readonly done: () => void,
  ) {}

  begin(boss: number): void {
    const { chess } = this
    const cell = WonderLandModel.ins.getCell(boss)
    if (cell) {
      chess.cellAt(boss)?.setView(cell)
    }
    chess.unClick = true
    chess.spread(boss, (ring) => {
      for (const key of ring.filter((one) => isCovered(chess.cellAt(one)?.value))) {
        this.turn(key)
      }
      chess.updateNumbers(ring)
      return true
    })
    // With nothing covered no callback of `turn` will come, so `burst` is called here to free the
    // board.
    if (!this.isAnyLeft) {
      this.burst()
    }
  }

  private get isAnyLeft(): boolean {
    const map = WonderLandModel.ins.getData('map') ?? []
    return map.some(({ key }) => isCovered(this.chess.cellAt(key)?.value))
  }

  private turn(key: number): void {
    this.turning++
    this.chess.turn(key, () => {
      this.turning--
      if (this.chess.cellAt(key)?.value === State.BoomOpen) {
        this.glowing.push(key)
        const node = this.above(key)
        if (node) {
          node.active = true
        }
        zq.display.addSkeleton(GLOW, node, { isAutoPlay: true, loop: true, vert: true })
      }
      if (this.turning === 0) {
        this.burst()
      }
    })
  }

  private burst(): void {
    const bombs = this.glowing
    // A new array takes the bombs that turn up during the wait, so they belong to a later burst.
    this.glowing = []
    this.chess.scheduleOnce(() => {
      let left = bombs.length
      const end = (key: number) => {
        const node = this.above(key)
        if (node) {
          node.active = false
        }
        left--
        this.unlock(left)
      }
      for (const key of bombs) {
        playEffect(this.chess, [BURST, this.above(key)], () => end(key))
      }
      // Without bombs `end` never runs, and this call unlocks the board. With three bombs it does
      // nothing yet, and the third `end` unlocks.
      this.unlock(left)
    }, WAIT)
  }

  private unlock(left: number): void {
    if (left === 0 && this.glowing.length === 0 && this.turning === 0) {
      this.chess.unClick = false
      this.chess.updateNumbers()
      this.done()
    }
  }
}
