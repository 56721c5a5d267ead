import { MathUtls, type NumExpression } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { HURT_TYPE } from '../../battle/FightConst'
import { Label, Node, tween } from '../../engine'
import type { Flight, Place } from './FreeRows'

/** Letters that the number fonts draw. */
const GLYPHS: NumExpression = { units: ['w', 'y', 'z', 'o'], point: 'd', minus: '' }
const MOST_DIGITS = 5

const SIGNS: { readonly [kind: string]: string | undefined } = {
  [HURT_TYPE.Block]: 'g',
  [HURT_TYPE.BAOJI]: 't',
  [HURT_TYPE.Heal]: 'j',
  [HURT_TYPE.Indirect1]: 't',
  [HURT_TYPE.Indirect2]: 't',
  [HURT_TYPE.Indirect3]: 't',
  [HURT_TYPE.Indirect4]: 't',
  [HURT_TYPE.Shield]: 'x',
}
/** kinds that have names of their own among the settings */
const NAMES: { readonly [kind: string]: string | undefined } = {
  [HURT_TYPE.Immunity]: 'immunity',
  [HURT_TYPE.Shield]: 'shield',
}

const display = () => zq.cfg.get('Fight').get('FightDisplayConfig')

interface LabelFlight extends Flight {
  readonly x: number
  /** size at the start, and the sizes that it takes while it stands */
  readonly scale: number
  readonly blink: readonly (readonly [scale: number, ms: number])[]
}

interface LabelOwner {
  readonly node: Node
  readonly barHeight: number
}
const barOf = ({ node, barHeight }: LabelOwner): Place => [node.x, node.y + barHeight]

/** A number or a word that floats up from a unit. */
export class FlyLabel extends Node {
  readonly label = this.addComponent(Label)
  /** numbers are pictures, words are letters */
  isUi = true
  /** `HURT_TYPE` as it is shown in the end */
  fontType = ''
  /** how much higher than others it begins */
  above = 0
  /** the unit with whose bar it goes */
  private owner: LabelOwner | null = null
  /** where it begins, counted from that bar */
  private start = { x: 0, y: 0 }
  private drift = { x: 0, y: 0 }
  private flown = 0

  constructor() {
    super('FlyLabel')
  }

  showLabel(kind: string, value: number): void {
    const settings = display()?.SCT_Setting
    const [size = 40] = settings?.[kind] ?? settings?.default ?? []
    this.label.size = size
    this.label.lineHeight = size
    this.label.outline = undefined
    this.above = 0
    this.fontType = value === 0 && kind !== HURT_TYPE.DODGE ? HURT_TYPE.Immunity : kind
    this.label.text = this.textOf(value)
  }

  private textOf(value: number): string {
    if (this.fontType === HURT_TYPE.DODGE) {
      return 's'
    }
    if (this.fontType === HURT_TYPE.Immunity) {
      return 'm'
    }
    const amount = Math.abs(value)
    const digits = String(amount)
    const short = digits.length > MOST_DIGITS ? MathUtls.toOneSimple(amount, true, GLYPHS) : digits
    return (SIGNS[this.fontType] ?? '') + short
  }

  /** Words of a status: text and style. */
  showBufferLabe([text, style]: readonly [string, string | number]): void {
    const settings = display()?.BUFF_SCT_Setting
    const [size = 26, colour = '#ffffff', outline = '#000000', above = 0] = settings?.[style] ?? settings?.default ?? []
    this.above = above
    Object.assign(this.label, { font: '', spacing: 0, size, lineHeight: size, colour, outline, outlineWidth: 2, text })
  }

  /** A hit appears with a blink; taps and words go up at once. */
  flightAt(timeScale: number): LabelFlight {
    const { DMG_SCT_Offset, BUFF_SCT_Offset } = display() ?? {}
    const isTap = this.isUi && this.fontType === HURT_TYPE.FIRE
    const [x, rise] = (isTap ? DMG_SCT_Offset : BUFF_SCT_Offset)?.offset ?? [0, 60]
    const time = ((this.isUi ? DMG_SCT_Offset : BUFF_SCT_Offset)?.time ?? 500) / timeScale
    if (!this.isUi || isTap) {
      return { x, rise, time, still: 0, scale: isTap ? 1 : 1.2, blink: [] }
    }
    const [peak, ms] = this.getHurtTypeBlink()
    const [grows, shrinks] = [ms / timeScale, Math.min(150, 340 / timeScale)]
    const blink = [
      [peak, grows],
      [1, shrinks],
    ] as const
    return { x, rise, time, still: grows + shrinks, scale: 0.5, blink }
  }

  /** The part of its flight that is over. */
  get progress(): number {
    return this.flown
  }

  set progress(part: number) {
    this.flown = part
    const { owner, start, drift } = this
    if (!owner || owner.node.isValid) {
      const [x, y] = owner ? barOf(owner) : [0, 0]
      this.setPosition(x + start.x + drift.x * part, y + start.y + drift.y * part)
    }
  }

  /**
   * Begins at a place near its unit. Words go with the unit, or else they would soon stand over another one. A number stays where
   * the hit was: a unit that walks home would take it through the numbers of others.
   */
  fly(unit: LabelOwner, [x, y]: Place, flight: LabelFlight, onEnd: () => void): void {
    const [barX, barY] = this.isUi ? [0, 0] : barOf(unit)
    this.owner = this.isUi ? null : unit
    this.start = { x: x - barX, y: y - barY }
    this.drift = { x: flight.x, y: flight.rise }
    this.progress = 0
    this.scale = flight.scale
    const way = tween<FlyLabel>(this)
    for (const [size, ms] of flight.blink) {
      way.to(ms / 1000, { scale: size, progress: 0 })
    }
    way
      .to(flight.time / 1000, { progress: 1 })
      .call(onEnd)
      .start()
  }

  /** How far a hit grows when it appears, and in how many milliseconds. */
  getHurtTypeBlink(): readonly [scale: number, ms: number] {
    const settings = display()?.SCT_blink_Setting
    return settings?.[NAMES[this.fontType] ?? this.fontType] ?? settings?.default ?? [1.3, 100]
  }

  removeSelf(): void {
    this.removeFromParent()
  }
}
