// Visits all windows that sell something and records the items shown beside each price.

import { Ask, Tell } from '../../../proto'
import type { Reward } from '../../../world/Player'
import { together } from '../../../world/rewards'
import type { HomeEntry, HomeIconRow } from '../../app/homeEntries'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { entriesOf } from '../../home/entries/rows'
import { XList } from '../../ui/lists/XList'
import { BaseItem } from '../../ui/widgets/BaseItem'
import { type Control, controlOn, isTab } from '../hand'
import type { Robot } from '../Robot'
import { Walker } from '../Walker'

/** An offer in a window, and the request that buys it. */
export interface Offer {
  readonly place: string
  readonly id: number
  readonly body: object
  /** the items beside the price, list by list: one list may repeat another one */
  readonly lists: readonly (readonly Reward[])[]
  /** the text on its button */
  readonly words: string
}

/** requests that buy for money and for items, that take free gifts and those of VIP levels, and that buy goods */
const PURCHASES: readonly number[] = [
  Ask.gmCharge,
  Ask.buyForThings,
  Ask.payWithVouchers,
  Ask.payWithCoupons,
  Ask.claimDeal,
  Ask.claimDayGift,
  Ask.claimWeekPack,
  Ask.claimVipPack,
  Ask.buyVipPack,
  Ask.buyInShop,
]
const REFUSED = Tell.tip
const PRICE = /\d\s*(元|金券|[yrj]$)|(外币|h)\d/
const BUYS = /(buy|pay|charge)[^/]*$/i
/** windows that open one above the other, at most */
const DEEPEST = 3
/** cells that the robot looks at, and the number of cells that a list shows at once */
const [MOST_CELLS, SHOWN] = [40, 4]

/** awards of a free track beside one for sale come without a purchase */
const FREE = /^free/

const isPrice = ({ words, path }: Control): boolean => PRICE.test(words) || BUYS.test(path)

/** Returns the lists of items nearest to a button. */
function listsBeside(button: Node, root: Node): Offer['lists'] {
  for (let node: Node | null = button; node; node = node === root ? null : node.parent) {
    const cells = node
      .getComponentsInChildren(BaseItem)
      .filter(({ node: cell, vo }) => cell.activeInHierarchy && vo && !FREE.test(cell.name))
    if (cells.length > 0) {
      return [...new Set(cells.map((cell) => cell.node.parent))].map((list) =>
        together(
          cells
            .filter((cell) => cell.node.parent === list)
            .map(({ vo }): Reward => [Number(vo?.code), Number(vo?.count ?? 1)]),
        ),
      )
    }
  }
  return []
}

const listAround = (node: Node | null): XList | null => node && (node.getComponent(XList) ?? listAround(node.parent))

export class Market {
  readonly offers = new Map<string, Offer>()
  private readonly walker: Walker
  private readonly asked: Pick<Offer, 'id' | 'body'>[] = []

  constructor(private readonly robot: Robot) {
    this.walker = new Walker(robot)
    const { net } = robot.own
    const { sendMsg } = net
    net.sendMsg = (id, body) => {
      if (PURCHASES.includes(id)) {
        // the request is only recorded and then refused
        this.asked.push({ id, body: body as object })
        zq.timer.scheduleOnce(() => net.receive(REFUSED, { req_id: id, tip_id: Tip.unknownRequest, params: [] }), 0.1)
      } else {
        sendMsg.call(net, id, body)
      }
    }
  }

  /** Visits the views behind all icons of the home page. */
  async visit(): Promise<readonly Offer[]> {
    const icons = zq.cfg.get('Systemopen').get('Icon').values as readonly HomeIconRow[]
    for (const entry of icons.flatMap(entriesOf)) {
      await this.enter(entry)
    }
    return [...this.offers.values()]
  }

  /** Visits the views behind each control of the home page. */
  async visitHome(): Promise<readonly Offer[]> {
    // the news may open by themselves meanwhile
    const goHome = async () => {
      do {
        zq.module.clear(true)
        await this.robot.wait(0.5)
      } while (this.walker.front())
      return this.robot.controls()
    }
    for (const { path } of await goHome()) {
      const control = (await goHome()).find((one) => one.path === path)
      if (control) {
        this.robot.tap(control)
        await this.robot.wait(1)
        await this.look(control.words)
      }
    }
    return [...this.offers.values()]
  }

  private async enter({ item, data }: HomeEntry): Promise<void> {
    zq.module.clear(true)
    await this.robot.wait(0.3)
    if (data.onTap) {
      data.onTap()
    } else {
      zq.module.openModule(item.open, data.code === undefined ? {} : { code: data.code })
    }
    await this.robot.wait(1)
    // some pages first open an offer
    for (let front = this.walker.front(), left = DEEPEST; front && left > 0; front = this.walker.front(), left--) {
      await this.look(item.name)
      await this.walker.leave(front.node)
    }
  }

  /** Visits the front view; `chosen`: lists of tabs in which the robot has chosen already. */
  async look(place: string, depth = 0, chosen: readonly string[] = []): Promise<void> {
    const front = this.walker.front()
    if (!front) {
      return
    }
    const { node, name } = front
    await this.tryPrices(`${place} ${name}`, node, depth)
    const tabs = this.controls(node).filter((one) => isTab(one.node) && !isPrice(one) && !chosen.includes(one.kind))
    // the lowest list holds the pages, which have lists of their own
    for (const kind of new Set(tabs.map((one) => one.kind).reverse())) {
      const list = listAround(tabs.find((one) => one.kind === kind)?.node ?? null)
      if (list && (await this.chooseEach(list, node, () => this.look(place, depth, [...chosen, kind])))) {
        return
      }
    }
  }

  /** Looks at each cell of a list; returns whether there was any to choose. */
  private async chooseEach(list: XList, root: Node, look: () => Promise<void>): Promise<boolean> {
    let count = 0
    for (let at = 0; at < Math.min(MOST_CELLS, list.data.length) && root.isValid; at++) {
      list.scrollTo(at)
      await this.robot.wait(0.2)
      const cell = list.getItemByListId(at)
      const tab = cell && controlOn(cell, root)
      if (tab) {
        count++
        this.robot.tap(tab)
        await this.robot.wait(0.6)
        await look()
      }
    }
    return count > 0
  }

  private controls(root: Node): Control[] {
    return root.isValid ? this.robot.controls(root) : []
  }

  private async tryPrices(place: string, root: Node, depth: number): Promise<void> {
    const tried = new Set<string>()
    const tryShown = async () => {
      for (const control of this.controls(root).filter(isPrice)) {
        const lists = listsBeside(control.node, root)
        const key = `${control.kind} ${control.words} ${lists}`
        if (!tried.has(key)) {
          tried.add(key)
          await this.tryPrice(place, control, lists, depth)
        }
      }
    }
    await tryShown()
    const lists = root.isValid ? root.getComponentsInChildren(XList) : []
    for (const list of lists.filter(({ selectedId }) => selectedId < 0)) {
      for (let cell = SHOWN; cell < Math.min(MOST_CELLS, list.data.length); cell += SHOWN) {
        list.scrollTo(cell)
        await this.robot.wait(0.2)
        await tryShown()
      }
    }
  }

  private async tryPrice(place: string, control: Control, lists: Offer['lists'], depth: number): Promise<void> {
    const before = this.walker.front()?.node
    this.asked.length = 0
    this.robot.tap(control)
    await this.robot.wait(0.6)
    const [asked] = this.asked
    if (asked) {
      this.offers.set(`${asked.id} ${JSON.stringify(asked.body)}`, { ...asked, place, lists, words: control.words })
    }
    if (this.walker.front()?.node !== before && !asked && depth < DEEPEST) {
      await this.look(`${place} >`, depth + 1, [])
    }
    // a window may close after a purchase
    if (before?.isValid && before.activeInHierarchy) {
      await this.walker.leaveUntil(before)
    }
  }
}
