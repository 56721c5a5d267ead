// Edit boxes in the browser: a real input lies over the box, so the phone's own keyboard and every input method work.
import type { Field, Keyboard } from '../keyboard'
import type { Screen } from './screen'

type Input = HTMLInputElement | HTMLTextAreaElement

const PLAIN = 'position:absolute;margin:0;padding:0;border:0;outline:0;background:none;resize:none;z-index:1;'

export class WebKeyboard implements Keyboard {
  private field: Field | null = null
  private input: Input | null = null
  /** an input method is putting letters together: the text is not final */
  private composing = false

  constructor(private readonly screen: Screen) {}

  open(field: Field): void {
    if (this.field === field) {
      this.input?.focus()
      return
    }
    this.finish()
    const input = this.create(field)
    this.field = field
    this.input = input
    this.screen.keyboardOpen = true
    document.body.append(input)
    this.place()
    input.focus()
    input.setSelectionRange(field.text.length, field.text.length)
  }

  close(field: Field): void {
    if (this.field === field) {
      this.finish()
    }
  }

  /** lays the input over its box again, after the window changed */
  place(): void {
    const { field, input, screen } = this
    if (field === null || input === null) {
      return
    }
    const { scale, canvas } = screen
    const page = canvas.getBoundingClientRect()
    const box = field.worldBox()
    input.style.left = `${page.left + box.x * scale}px`
    input.style.top = `${page.bottom - (box.y + box.height) * scale}px`
    input.style.width = `${box.width * scale}px`
    input.style.height = `${box.height * scale}px`
    input.style.fontSize = `${field.size * scale}px`
  }

  private create(field: Field): Input {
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
    input.style.textAlign = field.align
    input.style.fontFamily = `"${field.font}", sans-serif`
    input.addEventListener('compositionstart', () => {
      this.composing = true
    })
    input.addEventListener('compositionend', () => {
      this.composing = false
      this.read()
    })
    input.addEventListener('input', () => this.read())
    input.addEventListener('keydown', (event) => this.press(event as KeyboardEvent, field))
    input.addEventListener('blur', () => this.finish())
    return input
  }

  /** cuts only finished text: a limit that bites while pinyin is being typed would lose it */
  private read(): void {
    const { field, input } = this
    if (field === null || input === null || this.composing) {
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

  private press(event: KeyboardEvent, field: Field): void {
    event.stopPropagation()
    // 229 is the key that an input method takes for itself
    if (event.isComposing || event.keyCode === 229) {
      return
    }
    if (event.key === 'Escape') {
      this.finish()
    } else if (event.key === 'Enter' && !field.multiline) {
      event.preventDefault()
      field.returned()
      this.close(field)
    }
  }

  private finish(): void {
    const { field, input } = this
    if (field === null || input === null) {
      return
    }
    this.composing = false
    this.read()
    this.field = null
    this.input = null
    this.screen.keyboardOpen = false
    input.remove()
    field.ended()
    this.screen.fit()
  }
}
