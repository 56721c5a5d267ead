import { MathUtls } from '../../app/utils/MathUtls'
import { EditBox, TouchEventName } from '../../engine'
import type { BaseViewComp } from '../../ui'

type Way = 'add' | 'sub' | 'min' | 'max'

interface Rules {
  /** names of the buttons and of the edit box */
  readonly controls: { readonly [way in Way]: string } & { readonly box: string }
  /** read anew at every step: the bag changes while the player chooses */
  readonly most: () => number
  /** as low as the minus goes; by default as low as the least sensible count */
  readonly least?: () => number
  /** writes the most behind the count */
  readonly showsMost?: boolean
  /** buttons act when the finger comes down */
  readonly isQuick?: boolean
  /** the number counts with every typed digit */
  readonly isLive?: boolean
  /** an empty number counts as 0 */
  readonly mayBeNothing?: boolean
  readonly changed?: () => void
}

/** The player's choice of a count, by buttons or written. */
export class CountStepper {
  count = 0
  private shownMost = 0

  constructor(
    private readonly view: BaseViewComp,
    private readonly rules: Rules,
  ) {
    const { controls, isQuick } = rules
    for (const way of ['add', 'sub', 'min', 'max'] as const) {
      const step = () => this.step(way)
      if (isQuick) {
        view.get(controls[way])?.on(TouchEventName.Start, step, view)
      } else {
        view.setOnClickButton(controls[way], step)
      }
    }
    view.get(controls.box)?.on('editing-began', () => this.write())
    view.get(controls.box)?.on('editing-ended', this.onEdit, this)
    if (rules.isLive) {
      view.get(controls.box)?.on('text-changed', this.onLetter, this)
    }
  }

  get most(): number {
    return this.rules.most()
  }

  /** one, when there is one */
  private get one(): number {
    return Math.min(1, this.most)
  }

  start(count = this.one): void {
    this.set(count)
    this.view.keepDrawn(this.follow)
  }

  /** Follows the largest possible number, which may fall below the chosen one. */
  private readonly follow = (): void => {
    const { one, most, rules } = this
    const count = Math.min(Math.max(this.count, rules.mayBeNothing ? 0 : one), most)
    // a number that is being typed stays
    if (count !== this.count || (rules.showsMost && most !== this.shownMost)) {
      this.set(count)
    } else {
      rules.changed?.()
    }
  }

  private step(way: Way): void {
    const { count, most, one } = this
    const least = this.rules.least?.() ?? one
    this.set(
      { add: Math.min(count + 1, most), sub: Math.max(count - 1, least), min: Math.max(one, least), max: most }[way],
    )
  }

  private get written(): number {
    return Math.trunc(Number.parseFloat(this.box?.text ?? '')) || 0
  }

  /** An empty box may be on its way to a count. */
  private onLetter(): void {
    const { written, most } = this
    if (written > 0) {
      this.set(Math.min(written, most))
    }
  }

  private onEdit(): void {
    const { written, rules } = this
    const least = rules.mayBeNothing ? 0 : (rules.least?.() ?? this.one)
    this.set(MathUtls.getNumByLimit(written, least, this.most))
  }

  private set(count: number): void {
    this.count = count
    this.shownMost = this.most
    this.write()
    this.rules.changed?.()
  }

  /** Digits that the player adds belong to the count alone. */
  private write(): void {
    const { box, count, most } = this
    if (box) {
      box.text = this.rules.showsMost && !box.editing ? `${count}/${most}` : String(count)
    }
  }

  private get box(): EditBox | null {
    return this.view.get(this.rules.controls.box, EditBox)
  }
}
