import type { ViewName } from '../../src/app/registry'
import type { TablePart } from '../../world/table'

/** Many things of one kind, and the pages that must still open fast with them. */
export interface Plenty {
  /** rows in addition to the world's tables */
  readonly tables?: readonly TablePart[]
  /** fills the models as the server's messages do */
  readonly own?: () => void
  readonly pages: readonly {
    /** the name of the figure */
    readonly name: string
    readonly view: ViewName
    readonly data?: unknown
    /** whether its tabs load their contents later, which is measured, too */
    readonly hasPanels?: boolean
    /** further measurements while the page is open, in milliseconds */
    readonly also?: { readonly [name: string]: () => number }
  }[]
}

const files = import.meta.glob(['./*.ts'], { eager: true })
export const all = Object.values(files).map((file) => (file as { plenty: Plenty }).plenty)
