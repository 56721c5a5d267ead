/*
 * Types a conversation's lines out over time, on top of the base chat: the item reveals its text
 * on a repeating timer, and the chat lets a tap finish that text before another tap moves on.
 */
import { register } from '../../../engine'
import { GuideChat } from './GuideChat'
import { GuideChatItem } from './GuideChatItem'
import { unitsOf } from './lines'

const LETTER_SECONDS = 0.06

/** A line that appears letter by letter. */
export class GuideChat4Item extends GuideChatItem {
  private units: readonly string[] = []
  private said = 0

  get isSpeaking(): boolean {
    return this.said < this.units.length
  }

  protected override speak(text: string, isCurrent: boolean): void {
    this.units = unitsOf(text)
    // A redraw may come while an earlier text is still appearing, so its timer must stop before
    // the count is set anew.
    this.unschedule(this.sayOne)
    this.say(isCurrent ? 0 : this.units.length)
    if (isCurrent) {
      this.schedule(this.sayOne, LETTER_SECONDS)
    }
  }

  private readonly sayOne = (): void => this.say(this.said + 1)

  sayAll(): void {
    this.say(this.units.length)
  }

  private say(count: number): void {
    this.said = count
    super.speak(this.units.slice(0, count).join(''), true)
    if (!this.isSpeaking) {
      this.unschedule(this.sayOne)
    }
  }
}

/** A conversation whose lines appear letter by letter. */
export class GuideChat4 extends GuideChat {
  protected override get shield(): number {
    // Zero leaves the base class unshielded, so even the first line takes taps at once.
    return 0
  }

  protected override hurry(): boolean {
    const cell = this.currentCell as GuideChat4Item | null
    const isSpeaking = cell?.isSpeaking === true
    if (isSpeaking) {
      cell.sayAll()
    }
    return isSpeaking
  }
}

register('GuideChat4Item', GuideChat4Item)
register('GuideChat4', GuideChat4)
