// Places the figures of the quiz, and decides which of them change sides.
import { game } from '../../engine'
import type { QuestionSkeleton } from './QuestionSkeleton'

export const QuizSide = { true: 1, false: 2 } as const
export type QuizSide = (typeof QuizSide)[keyof typeof QuizSide]
export interface Place {
  readonly x: number
  readonly y: number
}

const ROWS: readonly (readonly [y: number, first: number])[] = [
  [-270, 90],
  [-200, 80],
  [-130, 70],
  [-90, 60],
]
const STEP = 70
const IN_ROW = 4
const RIGHT: readonly Place[] = ROWS.flatMap(([y, first]) =>
  Array.from({ length: IN_ROW }, (_, at) => ({ x: first + STEP * at, y })),
)
const LEFT: readonly Place[] = RIGHT.map(({ x, y }) => ({ x: -x, y }))

export const placesOf = (side: QuizSide): readonly Place[] => (side === QuizSide.true ? LEFT : RIGHT)
const other = (side: QuizSide): QuizSide => (side === QuizSide.true ? QuizSide.false : QuizSide.true)

/** The crowd. A figure's index in its list is its place on the floor. */
export class QuestionMove {
  /** places in the order in which figures are made; the first are drawn last */
  readonly sketonPosMap: readonly Place[] = [...LEFT, ...RIGHT]
  skeArrL: QuestionSkeleton[] = []
  skeArrR: QuestionSkeleton[] = []
  selfSke: QuestionSkeleton | null = null

  constructor(
    readonly skeSum: number,
    private readonly random: () => number = game.chance,
  ) {}

  /** figures still standing */
  get liveLen(): number {
    return this.skeArrL.length + this.skeArrR.length
  }

  listOf(side: QuizSide): QuestionSkeleton[] {
    return side === QuizSide.true ? this.skeArrL : this.skeArrR
  }

  join(figure: QuestionSkeleton, side: QuizSide): void {
    figure.type = side
    this.listOf(side).push(figure)
  }

  /** Moves some figures to the other side; no side gets more than half of all figures. */
  randomMove(): void {
    const wanted: QuizSide = this.random() < 0.5 ? QuizSide.true : QuizSide.false
    const from = this.listOf(wanted).length > 0 ? wanted : this.skeArrL.length > 0 ? QuizSide.true : QuizSide.false
    const [source, goal] = [this.listOf(from), this.listOf(other(from))]
    const drawn = Math.floor(this.random() * source.length)
    const count = drawn === 0 && this.liveLen > 1 ? 1 : drawn
    for (let turn = 0; turn < count; turn++) {
      this.pass(source, goal)
    }
    while (goal.length > Math.floor(this.skeSum / 2) && this.pass(goal, source)) {}
    this.moveAll()
  }

  /** Moves a robot to the other side, if there is one. */
  private pass(from: QuestionSkeleton[], to: QuestionSkeleton[]): boolean {
    const robots = from.filter(({ isRobot }) => isRobot)
    const chosen = robots[Math.floor(this.random() * robots.length)]
    if (!chosen) {
      return false
    }
    from.splice(from.indexOf(chosen), 1)
    to.push(chosen)
    return true
  }

  /** Moves the player to the front; if the side is full, its last figure goes to the other side. */
  moveSelf(side: QuizSide): void {
    const own = this.selfSke
    const [goal, left] = [this.listOf(side), this.listOf(other(side))]
    if (!own || goal.includes(own)) {
      return
    }
    const last = goal.length >= Math.floor(this.skeSum / 2) ? goal.pop() : undefined
    left.splice(left.indexOf(own), 1)
    if (last) {
      left.push(last)
    }
    goal.unshift(own)
    this.moveAll()
  }

  moveAll(): void {
    for (const side of [QuizSide.true, QuizSide.false] as const) {
      for (const [at, figure] of this.listOf(side).entries()) {
        const place = placesOf(side)[at]
        figure.type = side
        if (place) {
          figure.walk(place, side)
        }
      }
    }
  }

  /** Lets all figures of a side fall, beginning with the last one. */
  fall(side: QuizSide): void {
    for (const figure of this.listOf(side).splice(0).reverse()) {
      figure.die()
    }
  }
}
