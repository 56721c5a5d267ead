/*
 * Draws the two rows of round icons on the home page and keeps the icons of timed offers shining.
 * draw rebuilds both lists and notes in `shown` which entry each node displays; tick, called by
 * the page every second, reads that map to ask for the time left.
 */
import { GlobalVar } from '../../app/GlobalVar'
import type { EntryInfo, HomeEntry, HomeIconRow } from '../../app/homeEntries'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { shine } from '../../ui/display/shine'
import { entriesOf, iconRows, Place } from '../entries/rows'
import type { ExplorePage } from './ExplorePage'

const LIMITED_EFFECT = 51050303
/** the feature whose icon differs between the editions */
const TWO_EDITIONS = 308

/** The round icons below the idle battle: first systems, then offers. */
export class HomeEntries {
  /**
   * Emptied at the start of each draw, so that tick doesn't ask about entries of an earlier
   * drawing.
   */
  private readonly shown = new Map<Node, EntryInfo>()

  constructor(private readonly page: ExplorePage) {}

  readonly draw = (): void => {
    this.shown.clear()
    this.drawList('listSystems', Place.systems)
    this.drawList('listOffers', Place.offers)
  }

  private drawList(list: string, place: number): void {
    const entries = iconRows(place).flatMap(entriesOf)
    this.page.setShown(list, entries.length > 0)
    this.page.updateSimpleList(list, entries, ({ node, data }: { node: Node; data: HomeEntry }) => {
      this.drawIcon(node, data.item)
      this.shown.set(node, data.data)
    })
  }

  private drawIcon(node: Node, { id, open, name, red_dot, module_name }: HomeIconRow): void {
    const { page } = this
    // For id 308 the picture is 308_s, unless notUseEgg is set; then it is plain 308, as for any
    // other id.
    const isOther = id === TWO_EDITIONS && !GlobalVar.notUseEgg
    const image = isOther ? `picture@functionicon/${TWO_EDITIONS}_s` : `picture@functionicon/${id}`
    page.updateImg(node.find('icon/imgIcon'), image)
    page.updateLabel(node.getChild('xtxt'), name)
    page.setOnClickButton(node, () => zq.module.openModule(String(open)))
    page.bindRed(red_dot ?? 0, undefined, node)
    if (module_name) {
      page.registerGuide(module_name, node)
    }
  }

  /** Offers of limited time shine until they end. */
  tick(): void {
    for (const [node, info] of this.shown) {
      // A node that was destroyed or is hidden counts as 0, as does an entry without a
      // timeHandler, and the line below passes it by.
      const left = node.isValid && node.activeInHierarchy ? (info.timeHandler?.(info) ?? 0) : 0
      if (left !== 0) {
        shine(node.getChild('boxSke'), left > 0 ? LIMITED_EFFECT : 0)
      }
    }
  }
}
