import { getHeadByCode } from '../../../app/cfg/pictures'
import { models } from '../../../app/registry'
import { Label, type Node, Pattern } from '../../../engine'
import { BaseWinComp } from '../../../ui'
import { layWay, newWay } from '../../../ui/display/ways'
import { type MapLink, linksOf as waysOf } from '../../map/MapLand'
import { MapLayer } from '../../map/MapLayer'
import { UNIT } from '../../map/rules'
import { DivinityModel } from '../DivinityModel'
import { type DivinityVO, isThere } from '../DivinityVO'
import { LINKS, linksOf } from '../page/lands'
import { ZoneStrip } from '../zones'

/** levels from which a place has a larger mark */
const BANDS = [5, 10] as const
const WIDTH = 8

/** The mark of a place: its colour tells the holder, its size the level. */
function markOf(place: DivinityVO): string {
  const isHeld = isThere(place.getMeta('role_info'))
  const colour = place.isMine || place.isMineGuild ? 'lvse' : isHeld ? 'honh' : 'hui'
  return `divinity3#img_${colour}0${1 + BANDS.filter((level) => place.level >= level).length}`
}

/** Shows a whole zone; a tap on a place moves the map there. */
export class DivinityMapWin extends BaseWinComp<undefined> {
  private war_zone = 1
  private connections!: MapLayer<MapLink>
  private buildings!: MapLayer<DivinityVO>

  override initView(): void {
    this.war_zone = DivinityModel.ins.getWarZone()
    const pattern = new Pattern(this.get('building') as Node)
    const newMark = () => Object.assign(pattern.make(), { active: true })
    this.connections = new MapLayer(this.get('connections') as Node, newWay, (node, link) => this.drawLink(node, link))
    this.buildings = new MapLayer(this.get('buildings') as Node, newMark, (node, place) => this.drawPlace(node, place))
    this.updateImg('imgMap', 'picture@map/divinity_map/t', false)
    this.get('zones', ZoneStrip)?.show(this.war_zone, (zone) => this.drawZone(zone))
    this.drawZone(this.war_zone)
  }

  override onDispose(): void {
    this.connections?.destroy()
    this.buildings?.destroy()
  }

  /** pixels of the picture for each pixel of the land */
  private get scale(): number {
    return (this.get('imgMap')?.width ?? 0) / (DivinityModel.ins.config.map[0] || 1)
  }

  private drawZone(zone: number): void {
    this.war_zone = zone
    const places = DivinityModel.ins.getBuildings(zone)
    const marks = places.map((place) => {
      const [x, y] = place.position
      return { id: place.getMeta('pos_id'), x: x * UNIT, y: y * UNIT, width: 0, height: 0 }
    })
    this.connections.show(new Set(waysOf({ places: marks, links: linksOf(zone) })))
    this.buildings.show(new Set(places))
    this.keepDrawn(this.drawPlaces)
  }

  private drawPlaces(): void {
    this.buildings.redraw()
  }

  private drawLink(node: Node, { key, ids, from, to }: MapLink): void {
    node.name = key
    layWay(node, this.onPicture(from), this.onPicture(to), WIDTH)
    const { image } = LINKS[DivinityModel.ins.checkHardConnected(...ids)]
    this.updateImg(node, image, false)
  }

  private onPicture([x, y]: readonly [number, number]): [number, number] {
    return [Number((x * this.scale).toFixed(1)), Number((y * this.scale).toFixed(1))]
  }

  private drawPlace(node: Node, place: DivinityVO): void {
    const [left, top] = place.position
    const [x, y] = this.onPicture([left * UNIT, top * UNIT])
    const id = place.getMeta('pos_id')
    node.name = String(id)
    node.setPosition(x, -y)
    const { isMine } = place
    const [mark, own] = [node.find('mark') as Node, node.find('own') as Node]
    this.updateImg(mark, markOf(place), false)
    this.setShown(mark, !isMine)
    this.setShown(own, isMine)
    if (isMine) {
      this.updateImg(own.find('imgHead'), getHeadByCode(models.RoleModel.head), false)
    }
    const label = node.find('labId')?.getComponent(Label)
    if (label) {
      label.text = String(id)
    }
    this.setOnClickButton(node, () => {
      this.dispatchEvent('DivinityRelocation', { pos_id: id })
      this.close()
    })
  }
}
