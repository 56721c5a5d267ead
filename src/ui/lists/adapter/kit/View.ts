import type { Holder } from './Holder'

/** The cells of one line that is on the screen. */
export class View {
  /** of the line */
  index = -1
  readonly holderList: Holder[] = []

  onVisible(): void {}
  onDisable(): void {}
}
