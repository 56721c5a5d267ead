import type { ViewName } from '../../src/app/registry'
import type { TablePart } from '../../world/table'

/** What a file of this folder brings: riches of one kind, and the pages that must open fast in spite of them. */
export interface Plenty {
  /** rows that the world's tables lack */
  readonly tables?: readonly TablePart[]
  /** fills the models as the server would */
  readonly own?: () => void
  readonly pages: readonly {
    /** name of the figure */
    readonly name: string
    readonly view: ViewName
    readonly data?: unknown
    /** its tabs fetch their contents by themselves: that counts, too */
    readonly hasPanels?: boolean
    /** what else is measured while it is open, in ms */
    readonly also?: { readonly [name: string]: () => number }
  }[]
}

const files = import.meta.glob(['./*.ts'], { eager: true })
export const all = Object.values(files).map((file) => (file as { plenty: Plenty }).plenty)
