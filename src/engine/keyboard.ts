// The keyboard, as edit boxes use it.

/** The box that is being edited. It keeps its text; the keyboard reports changes. */
export interface Field {
  readonly text: string
  readonly placeholder: string
  /** letters at most; no limit when not above 0 */
  readonly maxLength: number
  readonly multiline: boolean
  readonly password: boolean
  readonly numeric: boolean
  readonly size: number
  /** as in '#rrggbb' */
  readonly colour: string
  readonly font: string
  readonly align: 'left' | 'centre' | 'right'
  /** where the typing takes place: logical pixels from the lower left of the screen */
  worldBox(): { x: number; y: number; width: number; height: number }
  typed(text: string): void
  /** the player pressed the key that ends a line */
  returned(): void
  ended(): void
}

export interface Keyboard {
  /** only one field at a time: another one that is open ends first */
  open(field: Field): void
  close(field: Field): void
}
