import { models } from '../../app/registry'
import { CardModel } from '../CardModel'
import type { CardVO } from '../CardVO'

/** on the rim of a round arrow, so that its sign can be seen */
export const ARROW_BADGE = [-8, -8] as const

/** All partners in the order in which they are browsed: the main line-up, then the others as the partner page lists them. */
export function browsingOrder(): CardVO[] {
  const team = models.FormModel.getMain()
  const members = [...team.getMembers(true)] as CardVO[]
  const inTeam = new Set(members.map(({ code }) => code))
  const others = (team.getOptionalCards() as CardVO[]).filter(({ code }) => !inTeam.has(code))
  return [...members, ...others.sort(CardModel.ins.getSortPropsFn())]
}

/** The partners in the order in which the arrows lead through them. A partner of another player stands behind all of them. */
export class Browser {
  private readonly all = browsingOrder()
  private at: number

  constructor({ code }: CardVO) {
    const found = this.all.findIndex((one) => one.code === code)
    this.at = found < 0 ? this.all.length : found
  }

  get current(): CardVO | undefined {
    return this.all[this.at]
  }

  /** the one before (-1) or after (1) */
  neighbour(step: number): CardVO | undefined {
    return this.all[this.at + step]
  }

  get isFirst(): boolean {
    return this.at <= 0
  }

  get isLast(): boolean {
    return this.at >= this.all.length - 1
  }

  go(step: number): void {
    this.at = Math.max(0, Math.min(this.at + step, this.all.length - 1))
  }

  /** A star waits for the neighbour. */
  isLit(step: number): boolean {
    const neighbour = this.neighbour(step)
    return !!neighbour && CardModel.ins.checkStarRedByCards([neighbour])
  }
}
