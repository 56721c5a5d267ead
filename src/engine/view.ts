import type { SafeArea } from './layout'

/** The logical screen: always 720 wide, as high as the window's shape asks. */
export interface View {
  width: number
  height: number
  safe: SafeArea
  /** pixels of the canvas for each logical one */
  ratio: number
}

export const view: View = { width: 720, height: 1280, safe: { top: 0, bottom: 0 }, ratio: 1 }
