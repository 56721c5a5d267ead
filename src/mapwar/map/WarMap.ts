import { GameComponent } from '../../app/GameComponent'
import { zq } from '../../app/zq'
import {
  game,
  Node,
  NodeEvent,
  Pattern,
  register,
  ScrollView,
  Sprite,
  type TouchEvent,
  TouchEventName,
} from '../../engine'
import { shine } from '../../ui/display/shine'
import { layWay, newWay, standAlong } from '../../ui/display/ways'
import { MapCard } from './MapCard'
import { type MapLand, type MapLink, type MapPlace, SQUARE } from './MapLand'
import { MapLayer } from './MapLayer'
import { MapZoom } from './MapZoom'

const LAYERS = ['grids', 'connections', 'buildings', 'figures', 'infos'] as const
type LayerName = (typeof LAYERS)[number]

/** children of a building */
const [BASE, EFFECT, IMAGE, LIGHT] = [0, 1, 2, 3]
const LINK_WIDTH = 16
const GREY = '#7F7F7F'

/** Options for moving to a place: the duration, and the place's distance from the middle of the screen. */
export interface MapMove {
  readonly seconds?: number
  readonly aside?: readonly [x: number, y: number]
}

/**
 * A land larger than the screen: the player drags it, and zooms it with two fingers. Only visible parts have nodes. `open`
 * shows a land, `redraw` draws its things anew, and `onTap` gets the tapped place, or 0.
 */
export class WarMap extends GameComponent {
  land: MapLand | null = null
  onTap: (id: number) => void = () => undefined
  /** is called after a drag that hasn't ended on a place */
  onDragged: () => void = () => undefined

  private layers!: { readonly [name in LayerName]: Node }
  private grids!: MapLayer<string>
  private connections!: MapLayer<MapLink>
  private buildings!: MapLayer<MapPlace>
  private infos!: MapLayer<MapPlace>
  private zooming: MapZoom | null = null
  /** the squares in sight */
  private seen = ''
  private chosen = 0

  override onLoad(): void {
    super.onLoad()
    const { content } = this.scroll
    const ground = content as Node
    ground.setAnchor(0, 1)
    const card = new Pattern(this.get('card') as Node)
    const layer = (name: LayerName): Node => {
      const node = ground.addChild(new Node(name))
      return node.setAnchor(0, 1)
    }
    this.layers = Object.fromEntries(LAYERS.map((name) => [name, layer(name)])) as typeof this.layers
    const { grids, connections, buildings, infos } = this.layers
    this.grids = new MapLayer(grids, newPicture, (node, name) => this.drawSquare(node, name))
    this.connections = new MapLayer(connections, newWay, (node, link) => this.drawLink(node, link))
    this.buildings = new MapLayer(buildings, newBuilding, (node, place) => this.drawBuilding(node, place))
    this.infos = new MapLayer(
      infos,
      () => Object.assign(card.make(), { active: true }),
      (node, place) => this.drawInfo(node, place),
    )
  }

  override onEnable(): void {
    const { scroll, node } = this
    node.on(NodeEvent.Size, this.onResized, this)
    node.on(TouchEventName.End, this.onLift, this, true)
    scroll.node.on('scrolling', this.refresh, this)
    scroll.node.on(TouchEventName.End, this.onTouched, this)
    this.onResized()
  }

  override onDisable(): void {
    this.node.off(NodeEvent.Size, this.onResized, this)
    this.node.off(TouchEventName.End, this.onLift, this)
    this.scroll.node.offTarget(this)
  }

  override onDestroy(): void {
    for (const layer of [this.grids, this.connections, this.buildings, this.infos]) {
      layer?.destroy()
    }
    super.onDestroy()
  }

  get scroll(): ScrollView {
    return this.get('ScrollView', ScrollView) as ScrollView
  }

  /** layer for figures that walk between buildings and cards; y is negative, as it counts upwards from the land's upper edge */
  get figures(): Node {
    return this.layers.figures
  }

  // ---------------------------------------------------------------- the land

  /** Shows a land, also in place of another one of the same size. */
  open(land: MapLand): void {
    const [width, height] = land.order.size
    this.land = land
    this.chosen = 0
    const { content } = this.scroll
    content?.setSize(width, height)
    this.get('bg')?.setSize(width, height)
    game.layoutNow(this.node)
    this.show(this.get('bg'), `picture@${land.order.picture}/t`)
    this.seen = ''
    this.refresh()
  }

  /** Updates the visible things when the player moves the land. */
  private refresh(): void {
    const { land, scroll } = this
    if (!land) {
      return
    }
    const { offset } = scroll
    const { width, height } = scroll.node
    const squares = land.cells.under({ x: offset.x, y: offset.y, width, height })
    const seen = `${squares[0]} ${squares.at(-1)}`
    if (seen !== this.seen) {
      this.seen = seen
      const { places, links } = land.within(squares)
      this.grids.show(new Set(squares))
      this.connections.show(links)
      this.buildings.show(places)
      this.infos.show(places)
    }
  }

  /** Draws all visible things anew, after their data have changed. */
  redraw(): void {
    this.buildings.redraw()
    this.connections.redraw()
    this.infos.redraw()
  }

  /** Runs every second: updates countdowns on the cards, and buildings and ways whose time is over. */
  tick(): void {
    this.buildings.redraw()
    this.connections.redraw()
    for (const node of this.infos.all.values()) {
      node.getComponent(MapCard)?.tick()
    }
  }

  // ---------------------------------------------------------------- things on the land

  /** A loaded picture stays in memory as long as the map. */
  private show(node: Node | null, image: string | undefined): void {
    zq.display.updateSprite(node, image, false)?.setLoadedHandler(this, this.addAutoReleaseAsset)
  }

  private drawSquare(node: Node, name: string): void {
    const [row = 0, column = 0] = name.split('_').map(Number)
    node.name = name
    node.setPosition(column * SQUARE, -row * SQUARE)
    const sprite = node.getComponent(Sprite) as Sprite
    sprite.frame = null
    this.show(node, `picture@${this.land?.order.picture}/${name}`)
  }

  private drawLink(node: Node, { key, ids, from, to }: MapLink): void {
    const { image, isTiled, marks } = this.land?.order.link(...ids) ?? {}
    const sprite = node.getComponent(Sprite) as Sprite
    node.name = key
    if (marks) {
      for (const mark of standAlong(node, marks)) {
        this.show(mark, image)
      }
      return
    }
    layWay(node, from, to, LINK_WIDTH)
    sprite.mode = isTiled ? 'tiled' : 'sliced'
    this.show(node, image)
  }

  private drawBuilding(node: Node, { id, x, y, width, height }: MapPlace): void {
    const { image, isGrey, effect = 0 } = this.land?.order.look(id) ?? { image: '' }
    const [base, around, picture, light] = node.children as [Node, Node, Node, Node]
    node.name = String(id)
    node.setPosition(x, -y)
    for (const part of [base, picture, light]) {
      part.setSize(width, height)
    }
    shine(around, effect)
    this.show(picture, `${image}_l`)
    zq.display.setColorFilter(picture, isGrey ? GREY : null)
    light.active = id === this.chosen
    if (light.active) {
      this.show(light, `${image}_g`)
    }
  }

  private drawInfo(node: Node, place: MapPlace): void {
    node.name = String(place.id)
    node.setPosition(place.x, -place.y)
    node.getComponent(MapCard)?.setViewData(place)
  }

  /** The card of a place, if the place is visible. */
  cardOf(id: number): MapCard | null {
    return this.infos.nodeOf(this.land?.places.get(id))?.getComponent(MapCard) ?? null
  }

  /** Lets one building shine, and brings its card to the front; 0 for none. */
  choose(id: number): MapCard | null {
    const before = this.land?.places.get(this.chosen)
    this.chosen = id
    for (const place of [before, this.land?.places.get(id)]) {
      const node = this.buildings.nodeOf(place)
      if (node && place) {
        this.drawBuilding(node, place)
      }
    }
    const card = this.cardOf(id)
    if (card) {
      card.node.siblingIndex = -1
    }
    return card
  }

  // ---------------------------------------------------------------- moving

  /** Moves a place to the middle of the screen; without a place, the land's corner. */
  moveTo(id: number, { seconds = 0, aside: [right, down] = [0, 0] }: MapMove = {}): void {
    const { scroll } = this
    const { x = 0, y = 0 } = this.land?.places.get(id) ?? {}
    const { width, height } = scroll.node
    scroll.scrollTo({ x: x - width / 2 - right, y: y - height / 2 - down }, seconds)
    this.refresh()
  }

  /** Lets the player zoom with two fingers. */
  allowZoom(scale: number, limits: readonly [least: number, most: number], onPinch: (zoom: number) => void): void {
    this.zooming ??= new MapZoom(this.node, this.scroll, limits)
    this.zooming.onPinch = onPinch
    this.zooming.scale = scale
    this.refresh()
  }

  private onResized(): void {
    const { width, height } = this.node
    if (this.zooming) {
      this.zooming.fit()
    } else {
      this.scroll.node.setSize(width, height)
    }
    this.refresh()
  }

  // ---------------------------------------------------------------- touches

  private placeAt({ x, y }: TouchEvent): number {
    const [card] = zq.display.getTouchedChildren(this.layers.infos, { x, y }, true)
    return Number(card?.name ?? 0)
  }

  /** a touch on a card's button has another target */
  private onTouched(event: TouchEvent): void {
    if (event.target === this.scroll.node) {
      this.scroll.stop()
      this.onTap(this.placeAt(event))
    }
  }

  private onLift(event: TouchEvent): void {
    if (this.scroll.moved && !this.placeAt(event)) {
      this.onDragged()
    }
  }
}

function newPicture(): Node {
  const node = new Node().setAnchor(0, 1)
  node.setSize(SQUARE, SQUARE)
  node.addComponent(Sprite).size = 'custom'
  return node
}

function newBuilding(): Node {
  const node = new Node()
  for (const part of [BASE, EFFECT, IMAGE, LIGHT]) {
    const child = node.addChild(new Node(`part ${part}`)).setAnchor(0.5, 0)
    if (part === IMAGE || part === LIGHT) {
      child.addComponent(Sprite).size = 'custom'
    }
  }
  return node
}

register('WarMap', WarMap)
