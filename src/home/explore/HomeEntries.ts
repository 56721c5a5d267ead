import { GlobalVar } from '../../app/GlobalVar'
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { SkeletonComponet } from '../../ui/widgets/SkeletonComponet'
import type { HomeIconRow } from '../tables'
import type { ExplorePage } from './ExplorePage'

const LIMITED_EFFECT = 51050303
/** the feature whose icon differs between the editions */
const TWO_EDITIONS = 308
/** in which of the page's lists an icon stands */
const Place = { systems: 5, offers: 6 } as const

interface Offer {
  readonly node: Node
  readonly id: number
  /** server time at which it ends */
  readonly time?: number
}

const moduleOf = ({ open }: HomeIconRow): number => Number(String(open).split('#')[0])

/** The round icons beside the idle battle: systems on the left, offers on the right. */
export class HomeEntries {
  private readonly offers = new Map<string, Offer>()

  constructor(private readonly page: ExplorePage) {}

  private rows(place: number): HomeIconRow[] {
    const known: readonly number[] = Object.values(UIID)
    return zq.cfg
      .get('Systemopen')
      .get('Icon')
      .getByMap({ icon_pos: place })
      .filter((row) => known.includes(moduleOf(row)) && GameUtils.checkOpenLimit(moduleOf(row), false))
      .sort((a, b) => a.sort - b.sort)
  }

  draw(): void {
    const systems = this.rows(Place.systems)
    this.page.get('listSystems', systems.length > 0)
    this.page.updateSimpleList('listSystems', systems, ({ node, data }: { node: Node; data: HomeIconRow }) =>
      this.drawIcon(node, data),
    )
    const offers = this.rows(Place.offers)
    this.page.get('listOffers', offers.length > 0)
    this.offers.clear()
    this.page.updateSimpleList('listOffers', offers, ({ node, data }: { node: Node; data: HomeIconRow }) => {
      this.drawIcon(node, data)
      this.offers.set(String(data.open), { node, id: data.id, time: data.time })
    })
  }

  private drawIcon(node: Node, { id, open, name, red_dot, module_name }: HomeIconRow): void {
    const { page } = this
    const edition = id === TWO_EDITIONS && !GlobalVar.notUseEgg ? '_s' : ''
    page.updateImg(node.find('icon/imgIcon'), `functionicon/${id}${edition}`)
    page.updateLabel(node.getChild('xtxt'), name)
    page.setOnClickButton(node, () => zq.module.openModule(String(open)))
    if (red_dot) {
      page.bindRed(red_dot, undefined, node)
    }
    if (module_name) {
      page.registerGuide(module_name, node)
    }
  }

  /** What is offered for a limited time shines until it ends. */
  tick(): void {
    const now = zq.timer.getServerTime()
    for (const { node, time } of this.offers.values()) {
      const place = node.isValid && node.activeInHierarchy && time !== undefined ? node.getChild('boxSke') : null
      const known = place?.getComponent(SkeletonComponet)
      if (place && time !== undefined && time > now && !known) {
        zq.display.addSkeleton(LIMITED_EFFECT, place, { isAutoPlay: true, loop: true })
      } else if (time !== undefined && time < now) {
        known?.dispose()
      }
    }
  }
}
