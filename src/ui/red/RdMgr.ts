import type { Key } from '../../app/cfg/CfgTable'
import { HUB, hubIdOf } from '../../app/events/rules'
import { GmsMgr } from '../../app/GmsMgr'
import type { HomeIconRow } from '../../app/homeEntries'
import { checkOpenLimit, hasCome } from '../../app/items/openLimit'
import { insideChanged, lookedInto } from '../../app/reads'
import { zq } from '../../app/zq'
import { ofClient } from '../../framework/client'
import { log } from '../../framework/log'
import { RedDotNode, type RedDotRow, redDotTable } from './RedDotNode'

/** The badges of hubs and events put an 8 before their ids, those of their parts another digit. */
const HUB_DIGIT = '8'
/** the badge of all events together */
const ALL_EVENTS = 7001

/** the number of an event begins with no 0, those of features do behind their 7 */
const OF_FEATURE = /^.0/

const withDigit = (id: number): number => Number(`${HUB_DIGIT}${id}`)

function grows({ cfg, children, litChildren }: RedDotNode): boolean {
  return !!cfg.grows || (litChildren > 0 && children.every((child) => child.times <= 0 || grows(child)))
}

interface Tree {
  nodes: Map<number, RedDotNode>
  isReady: boolean
  /** counts of badges that came while their system was closed */
  held: Map<number, number>
  /** badge of an icon -> the page that the icon opens */
  pages: Map<number, Key>
  /** badge of an icon that comes later than its page -> its icon */
  late: Map<number, Pick<HomeIconRow, 'id' | 'after_stage'>>
  /** ids that the tables don't have, and that were told */
  readonly missing: Set<number>
}

const own = ofClient(
  (): Tree => ({
    nodes: new Map(),
    isReady: false,
    held: new Map(),
    pages: new Map(),
    late: new Map(),
    missing: new Set(),
  }),
)

/** The badges of the whole client: a tree in which every node is lit while anything below it is. */
export class RdMgr {
  /** Builds the tree from the game tables; every count starts at 0. */
  static init(): void {
    const table = redDotTable()
    own().isReady = true
    own().nodes = new Map()
    own().held = new Map()
    own().missing.clear()
    const icons = zq.cfg.get('Systemopen')?.get('Icon')?.values ?? []
    own().pages = new Map(icons.flatMap(({ red_dot, open }) => (red_dot ? [[red_dot, open] as const] : [])))
    own().late = new Map(
      icons.flatMap(({ id, red_dot = withDigit(id), after_stage }) =>
        after_stage ? [[red_dot, { id, after_stage }]] : [],
      ),
    )
    for (const row of table?.values ?? []) {
      RdMgr.createNode(row)
    }
    for (const node of own().nodes.values()) {
      for (const id of node.parentIDs) {
        RdMgr.link(node, id)
      }
    }
  }

  static createNode(row: RedDotRow): RedDotNode {
    const node = new RedDotNode(row.id)
    own().nodes.set(row.id, node)
    return node
  }

  /** A parent that isn't there is left out; one that lies below its own child would never let go again. */
  private static link(node: RedDotNode, parentId: number): void {
    const parent = own().nodes.get(parentId)
    if (!parent || parent.hasChild(node.id)) {
      return
    }
    if (parent.isBelow(node)) {
      log.config.error(`RedDot: ${parentId} is above and below ${node.id}`)
      return
    }
    parent.addChild(node)
    node.addParent(parent)
  }

  /** Puts a node under those of its parents that are there. */
  static insertRedId(id: number, parentIds: readonly number[]): RedDotNode {
    const node = own().nodes.get(id) ?? RdMgr.createNode({ id, parent: parentIds })
    for (const parentId of parentIds) {
      RdMgr.link(node, parentId)
    }
    return node
  }

  /** A badge of the tree; badges of events are made at their first use. */
  static getNode(id: number): RedDotNode | undefined {
    const known = own().nodes.get(id)
    if (known || !(id > HUB) || OF_FEATURE.test(String(id))) {
      return known
    }
    if (String(id).startsWith(HUB_DIGIT)) {
      return RdMgr.insertRedId(id, [id % HUB === 0 ? ALL_EVENTS : hubIdOf(id)])
    }
    const activityId = Math.floor(Number(String(id).slice(1)) / 10)
    if (activityId < HUB) {
      return undefined
    }
    const hub = RdMgr.getNode(withDigit(hubIdOf(activityId))) as RedDotNode
    const event = RdMgr.insertRedId(withDigit(activityId), [hub.id])
    return RdMgr.insertRedId(id, [event.id])
  }

  /** The badge for reading or setting a count. A badge without a row in the table stays dark, and the log says so once. */
  private static find(id: number): RedDotNode | undefined {
    if (!own().isReady) {
      return undefined
    }
    const node = RdMgr.getNode(id)
    if (!node && id && !own().missing.has(id)) {
      own().missing.add(id)
      log.config.error(`RedDot: no row for the badge ${id}, which stays dark`)
    }
    return node
  }

  /** Sets a count, updates the badges above, and tells their components, the topmost first. */
  static setRdTimes(id: number, times = 1): void {
    const node = RdMgr.find(id)
    if (node) {
      RdMgr.write(node, times)
    }
  }

  /** Its own row may name a rule; the badge of a page's icon has that of the page, and waits for the icon. */
  private static isOpen({ id, cfg }: RedDotNode): boolean {
    const rule = cfg.system_id ?? own().pages.get(id)
    return hasCome(own().late.get(id) ?? {}) && (!rule || checkOpenLimit(rule, false))
  }

  private static write(node: RedDotNode, times: number): void {
    if (times > 0 && !RdMgr.isOpen(node)) {
      own().held.set(node.id, times)
      return
    }
    own().held.delete(node.id)
    const isOther = node.times !== times
    node.times = times
    if (isOther) {
      insideChanged(node)
    }
    for (const parent of node.parents) {
      RdMgr.write(parent, times > 0 || parent.litChildren > 0 ? 1 : 0)
    }
    GmsMgr.rd.dispatchEvent(node.id, times)
  }

  /** Lights badges whose system has opened meanwhile. */
  static lightHeld(): void {
    for (const [id, times] of [...own().held]) {
      RdMgr.setRdTimes(id, times)
    }
  }

  /** Tells the count of now again. */
  static checkShowRed(id: number): void {
    if (own().isReady) {
      GmsMgr.rd.dispatchEvent(id, RdMgr.find(id)?.times ?? 0)
    }
  }

  static checkRedTimes(id: number): number {
    const node = RdMgr.find(id)
    if (node) {
      lookedInto(node)
    }
    return node?.times ?? 0
  }

  /** Whether the badge is lit by new things alone. */
  static checkRedisNew(id: number): boolean {
    const node = RdMgr.find(id)
    if (!node || node.times <= 0) {
      return false
    }
    const lit = node.children.filter((child) => child.times > 0)
    return !!node.cfg.new || (lit.length > 0 && lit.every((child) => !!child.cfg.new))
  }

  /** Whether the badge is lit only by possible growth. */
  static isOfGrowth(id: number): boolean {
    const node = RdMgr.find(id)
    return node !== undefined && node.times > 0 && grows(node)
  }

  /** Writes the counts of a badge and of all below it to the log. */
  static logRed(id: number): void {
    const node = RdMgr.find(id)
    if (node) {
      log.business.info(id, ' : ---> ', node.times)
      for (const child of node.children) {
        RdMgr.logRed(child.id)
      }
    }
  }
}
