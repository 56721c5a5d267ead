import { GameUtils } from '../../app/items/GameUtils'
import { type BaseViewComp, BgTypes, ComBuyButton } from '../../ui'
import { RoleModel } from '../RoleModel'

const DOT_SECONDS = 0.2
const DOTS = 3

interface Options {
  /** the button has room for one price */
  readonly onlyFirst?: boolean
}

/** Draws the cost of the next step on its button. False at the top of the ladder. */
export function drawRealmButton(view: BaseViewComp, name: string, { onlyFirst = false }: Options = {}): boolean {
  const { upLevel, cost, isBreak } = RoleModel.ins.onGetRoleRefinCanUpLv()
  const isAtTop = !isBreak && upLevel === 0 && GameUtils.isEnoughItem(cost, false)
  const words = isBreak
    ? view.localized(isBreak === 1 ? 'role.pojing' : 'role.break')
    : upLevel > 1
      ? view.localized('role.strength', upLevel)
      : view.localized('role.strengthTxt')
  view.setShown(name, !isAtTop)
  view
    .get(name, ComBuyButton)
    ?.setCost(isAtTop ? [] : onlyFirst ? cost.slice(0, 1) : cost)
    .setActionText(isAtTop ? '' : words)
    .setBgImg(BgTypes.Big_Yellow)
    .setGray(!GameUtils.isEnoughItem(cost))
  return !isAtTop
}

/** The words of a break that is under way: dots come one after the other. */
export class RealmButton {
  private timer: string | null = null
  private dots = 0

  constructor(
    private readonly view: BaseViewComp,
    private readonly name: string,
  ) {}

  get isWorking(): boolean {
    return this.timer !== null
  }

  work(): void {
    this.rest()
    this.timer = this.view.setSchedule(() => this.addDot(), DOT_SECONDS)
    this.addDot()
  }

  rest(): void {
    if (this.timer !== null) {
      this.view.removeSchedule(this.timer)
      this.timer = null
      this.dots = 0
      this.say('')
    }
  }

  private addDot(): void {
    this.dots = (this.dots % DOTS) + 1
    this.say('.'.repeat(this.dots))
  }

  private say(dots: string): void {
    this.view.get(this.name, ComBuyButton)?.setActionText(`${this.view.localized('role.pojing')}${dots}`)
  }
}
