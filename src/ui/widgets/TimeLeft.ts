import { localized, replaceText } from '../../app/items/texts'
import type { Words } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { type Node, RichText } from '../../engine'
import { coloured, rich, setStyleTexts } from '../display/richText'
import type { BaseViewComp, Place } from '../views/BaseViewComp'

type Word = keyof Words

/** How a text tells the time that is left. */
export interface TimeLook {
  /** a text with a gap for the time, or the text before it; a function if it changes */
  readonly words?: Word | (() => string)
  /** "2天03:04:05" unless it says otherwise */
  readonly spell?: (seconds: number) => string
  /** the text when no time is left, in place of a time of zero; a function if it changes */
  readonly over?: Word | '' | (() => string)
  /** of the words and of the time, in a rich text */
  readonly colours?: readonly [words: string, time: string]
  /** colour of the line around the letters of such a text */
  readonly outline?: string
  /** a node that is visible only while time is left */
  readonly box?: Place
  /** called each second when none is left */
  readonly ended?: () => void
}

interface Clock extends TimeLook {
  readonly left: () => number
}

const GAP = '{0}'

function textOf(
  { words, spell = DateUtils.getFormatBySecond3_2, over, colours, outline }: TimeLook,
  seconds: number,
): string {
  if (seconds === 0 && over !== undefined) {
    return typeof over === 'function' ? over() : over && localized(over)
  }
  const around = typeof words === 'function' ? words() : words ? localized(words) : ''
  const time = colours ? coloured(spell(seconds), colours[1]) : spell(seconds)
  const text = replaceText(around.includes(GAP) ? around : around + GAP, [time])
  const props = { outlineColor: outline }
  return colours ? String(setStyleTexts([{ text: rich(text), textColor: colours[0], props }])) : text
}

/** The countdowns of a view. */
export class TimeLeft {
  private readonly clocks = new Map<Node, Clock>()

  constructor(private readonly view: BaseViewComp) {
    view.on('GlobalPerSecond', () => this.clocks.forEach(this.write))
  }

  tell(text: Node, clock: Clock): void {
    this.clocks.set(text, clock)
    this.write(clock, text)
  }

  private readonly write = (clock: Clock, text: Node): void => {
    const { view } = this
    const seconds = Math.max(0, clock.left())
    if (text.getComponent(RichText)) {
      view.updateRichText(text, textOf(clock, seconds))
    } else {
      view.updateLabel(text, textOf({ ...clock, colours: undefined }, seconds))
    }
    if (clock.box !== undefined) {
      view.setShown(clock.box as string, seconds > 0)
    }
    if (seconds === 0) {
      clock.ended?.call(view)
    }
  }
}
