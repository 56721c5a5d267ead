// Edit boxes in the browser: a real input lies over the box, so the phone's own keyboard and every input method work.
import type { Field, Keyboard } from '../keyboard'
import type { Screen } from './screen'

type Input = HTMLInputElement | HTMLTextAreaElement

const PLAIN = 'position:absolute;margin:0;padding:0;border:0;outline:0;background:none;resize:none;z-index:1;'

function createInput(field: Field): Input {
  const input = document.createElement(field.multiline ? 'textarea' : 'input')
  if (input instanceof HTMLInputElement) {
    input.type = field.password ? 'password' : 'text'
  }
  input.inputMode = field.numeric ? 'numeric' : 'text'
  input.autocomplete = 'off'
  input.spellcheck = false
  input.value = field.text
  input.placeholder = field.placeholder
  input.style.cssText = PLAIN
  input.style.color = field.colour
  input.style.textAlign = field.align === 'centre' ? 'center' : field.align
  input.style.fontFamily = `"${field.font}", sans-serif`
  return input
}

/** One box from the tap that opens it to its end. */
class Writing {
  readonly input: Input
  /** an input method is putting letters together: the text is not final */
  private composing = false
  isOver = false

  constructor(
    readonly field: Field,
    private readonly onLeft: () => void,
  ) {
    const input = createInput(field)
    input.addEventListener('compositionstart', () => {
      this.composing = true
    })
    input.addEventListener('compositionend', () => {
      this.composing = false
      this.read()
    })
    input.addEventListener('input', () => this.read())
    input.addEventListener('keydown', (event) => this.press(event as KeyboardEvent))
    input.addEventListener('blur', onLeft)
    this.input = input
  }

  /** Takes over the text, also a word that is still being composed. */
  end(): void {
    if (this.isOver) {
      return
    }
    this.composing = false
    this.read()
    this.isOver = true
    // the box shows its text itself again
    this.input.style.opacity = '0'
    this.field.ended()
  }

  /** cuts only finished text: a limit that bites while pinyin is being typed would lose it */
  private read(): void {
    const { field, input } = this
    if (this.isOver || this.composing) {
      return
    }
    const letters = [...input.value]
    if (field.maxLength > 0 && letters.length > field.maxLength) {
      input.value = letters.slice(0, field.maxLength).join('')
    }
    if (input.value !== field.text) {
      field.typed(input.value)
    }
    // the box may have refused some of it
    if (input.value !== field.text) {
      input.value = field.text
    }
  }

  private press(event: KeyboardEvent): void {
    event.stopPropagation()
    // 229 is the key that an input method takes for itself
    if (this.isOver || event.isComposing || event.keyCode === 229) {
      return
    }
    if (event.key === 'Escape') {
      this.onLeft()
    } else if (event.key === 'Enter' && !this.field.multiline) {
      event.preventDefault()
      this.field.returned()
      this.onLeft()
    }
  }
}

export class WebKeyboard implements Keyboard {
  /** its input stays until the finger that has ended it is gone */
  private writing: Writing | null = null

  constructor(private readonly screen: Screen) {
    // a phone's keyboard may cover half of the window: the box is scrolled into view
    window.addEventListener('resize', () => this.writing?.input.scrollIntoView({ block: 'center' }))
  }

  get isOpen(): boolean {
    return this.writing !== null
  }

  open(field: Field): void {
    const { writing: before, screen } = this
    if (before?.field === field && !before.isOver) {
      before.input.focus()
      return
    }
    before?.end()
    const writing = new Writing(field, () => this.leave(writing))
    const { input } = writing
    this.writing = writing
    screen.cover()
    document.body.append(input)
    this.place()
    input.focus()
    // a number is written anew, not lengthened
    input.setSelectionRange(field.numeric ? 0 : field.text.length, field.text.length)
    // only now, since a phone's keyboard goes away when no box has the focus
    before?.input.remove()
  }

  close(field: Field): void {
    const { writing } = this
    if (writing?.field === field && !writing.isOver) {
      this.leave(writing)
    }
  }

  /**
   * A finger comes down beside the box: its text counts for the control that is tapped. The phone's keyboard stays until the
   * finger is lifted, because the page moves when the keyboard goes.
   */
  end(): void {
    this.writing?.end()
  }

  /** the finger has gone, and may have opened another box */
  lifted(): void {
    if (this.writing?.isOver) {
      this.leave(this.writing)
    }
  }

  /** lays the input over its box again, after the window changed */
  place(): void {
    const { writing, screen } = this
    if (writing === null) {
      return
    }
    const { scale, canvas } = screen
    const page = canvas.getBoundingClientRect()
    const { field, input } = writing
    const box = field.worldBox()
    input.style.left = `${page.left + window.scrollX + box.x * scale}px`
    input.style.top = `${page.bottom + window.scrollY - (box.y + box.height) * scale}px`
    input.style.width = `${box.width * scale}px`
    input.style.height = `${box.height * scale}px`
    input.style.fontSize = `${field.size * scale}px`
  }

  private leave(writing: Writing): void {
    writing.end()
    // another box may have taken its place
    if (this.writing === writing) {
      this.writing = null
      writing.input.remove()
      this.screen.uncover()
    }
  }
}
