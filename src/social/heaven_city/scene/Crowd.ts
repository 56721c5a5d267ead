import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import type { Node, Vec2 } from '../../../engine'
import { game } from '../../../engine'
import { type BaseButton, ComRocker } from '../../../ui'
import type { CityPlayer } from '../HeavenCityModel'
import { HeavenSceneItem } from './HeavenSceneItem'
import { HeavenSceneOtherPlayerAi } from './HeavenSceneOtherPlayerAi'
import type { HeavenSceneWin } from './HeavenSceneWin'
import { Places } from './Places'

const FIGURE = 'gui/heavenscene/HeavenSceneItem'
const MOST_OTHERS = 20
/** fixed parts of the ground come before the sorted figures */
const FIRST_SORTED = 4
const SORT_MS = 20
/** a figure comes into view before its feet do */
const MARGIN = 50

/** The visitors of the city, and the statues and figures among them. */
export class Crowd {
  /** the player's own figure */
  role: HeavenSceneItem | null = null
  /** other visitors by id; null while a figure is loading */
  private readonly others = new Map<string, HeavenSceneItem | null>()
  /** nodes that are sorted by height: those further up are drawn first */
  private readonly sorted = new Map<string, Node>()
  private readonly order: Node[] = []
  private readonly places: Places
  private sortedAt = Number.NEGATIVE_INFINITY

  constructor(
    private readonly scene: HeavenSceneWin,
    private readonly ground: Node,
    waypoints: readonly Node[],
    private readonly onOwn: (role: HeavenSceneItem) => void,
  ) {
    this.places = new Places(waypoints)
  }

  add(player: CityPlayer): void {
    const { role_id } = player
    const isOwn = role_id === String(models.RoleModel.role_id)
    if (!isOwn) {
      if (this.others.has(role_id) || this.others.size >= MOST_OTHERS) {
        return
      }
      this.others.set(role_id, null)
    }
    this.scene.loadPrefabNode(FIGURE, HeavenSceneItem, (node, figure) => {
      const isWanted = isOwn ? !this.role : this.others.get(role_id) === null
      if (!isWanted) {
        node.destroy()
        return
      }
      figure.setViewData(player)
      this.place(role_id, node)
      if (isOwn) {
        this.role = figure
        this.onOwn(figure)
      } else {
        this.others.set(role_id, figure)
        this.letWander(role_id, figure)
      }
    })
  }

  private letWander(roleId: string, { node }: HeavenSceneItem): void {
    node.addComponent(HeavenSceneOtherPlayerAi).initAi(this.places)
    this.makeTappable(roleId, node.find('roleBtn'))
  }

  /** Lets a node be tapped below the joystick, which covers the scene and passes taps on. */
  makeTappable(key: string, button: Node | null): void {
    const tapped = button?.getComponent<BaseButton>('BaseButton')
    if (tapped) {
      this.rocker?.tmpBaseButtonMap.set(key, tapped)
    }
  }

  private get rocker(): ComRocker | null {
    return this.scene.get('rockerArea', ComRocker)
  }

  /** Adds a node that visitors can walk behind and in front of. */
  place(key: string, node: Node): void {
    this.sorted.set(key, node)
    if (node.parent !== this.ground) {
      this.ground.addChild(node)
    }
  }

  remove(roleId: string): void {
    const figure = this.others.get(roleId)
    this.others.delete(roleId)
    if (figure) {
      this.sorted.delete(roleId)
      this.rocker?.tmpBaseButtonMap.delete(roleId)
      figure.node.destroy()
    }
  }

  removeOthers(): void {
    for (const roleId of [...this.others.keys()]) {
      this.remove(roleId)
    }
  }

  sort(): void {
    const now = game.clock.now()
    if (now - this.sortedAt < SORT_MS) {
      return
    }
    this.sortedAt = now
    const { order } = this
    order.length = 0
    for (const node of this.sorted.values()) {
      order.push(node)
    }
    order.sort((a, b) => b.y - a.y)
    for (let at = 0; at < order.length; at++) {
      const node = order[at] as Node
      if (this.ground.children[FIRST_SORTED + at] !== node) {
        node.siblingIndex = FIRST_SORTED + at
      }
      this.showIfNear(node)
    }
  }

  /** Hides visitors outside the view. */
  private showIfNear(node: Node): void {
    const look = this.role && node.getChild('RoleImage')
    if (look) {
      const at: Vec2 = node.worldPosition
      const own = (this.role as HeavenSceneItem).node.worldPosition
      at.x += own.x < at.x ? -MARGIN : MARGIN
      look.active = zq.layerMgr.camera.isInView(at)
    }
  }
}
