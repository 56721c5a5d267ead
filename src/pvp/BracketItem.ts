import { Handler } from '../app/Handler'
import { GameUtils } from '../app/items/GameUtils'
import { RoleIcon } from '../role/widgets/RoleIcon'
import { BaseViewComp } from '../ui'
import type { Racer } from './Bracket'

const NOBODY = 'common1#player1'

/** A place in the bracket of a contest. */
export abstract class BracketItem extends BaseViewComp {
  static override readonly saved: readonly string[] = ['bit', 'center']
  /** how far from the winner of the view: 0 to 3 */
  bit = 0
  center = false
  protected racer: Racer | undefined
  /** the round of this place */
  protected group = 1

  /** the picture with the round's name */
  protected abstract plateOf(group: number): string
  protected abstract watch(report: string): void
  protected abstract reportOf(roleId: number, group: number): string | undefined
  protected abstract serverText(server: number): string

  /** Whether the winner of this place may be shown. */
  protected abstract isDecided(): boolean

  override initEvents(): void {
    this.setOnClickButton('btnPlay', () => this.report && this.watch(this.report))
    this.get('iconRole', RoleIcon)?.setClickHandler(
      Handler.create(this, () => GameUtils.checkPlayerInfo(this.racer?.role_id)),
    )
  }

  override initShow(): void {
    this.redraw()
  }

  /** `factor`: size of the round to which the winner of the view belongs */
  setRacer(racer: Racer | undefined, factor: number): void {
    this.racer = racer
    this.group = factor * 2 ** this.bit
    if (this.isShow) {
      this.redraw()
    }
  }

  private get report(): string | undefined {
    return this.racer && this.reportOf(this.racer.role_id, this.group)
  }

  protected redraw(): void {
    const { racer, group, center } = this
    this.updateImg('imgPlate', `${this.plateOf(group)}${center ? '_b' : ''}`, false)
    if (center) {
      this.setShown('img_shengzhe', true)
    }
    this.get('iconRole', RoleIcon)?.setHead({ head: racer?.head ?? 0, defaultHead: NOBODY })
    this.updateLabel('labName', racer?.name ?? '')
    this.updateLabel('labServer', racer ? this.serverText(GameUtils.roleID2SID(racer.role_id)) : '')
    this.setShown('btnPlay', !!this.report)
    if (!center) {
      this.setShown('line', !!racer && racer.lastGroup < group && this.isDecided())
    }
  }
}

/** Fills the places below a node, from the winner on. */
export function fillBracket(
  view: BaseViewComp,
  node: string,
  racers: readonly (Racer | undefined)[],
  factor: number,
): void {
  for (const [at, { components }] of (view.get(node)?.children ?? []).entries()) {
    const place = components.find((one) => one instanceof BracketItem)
    place?.setRacer(racers[at], factor)
  }
}
