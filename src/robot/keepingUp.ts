// What an open view tells while things change, held against what it tells when it is opened anew.
import { Ask } from '../../proto'
import { dayOf, midnightOf } from '../../world/days'
import { models, UIConfigData } from '../app/registry'
import { zq } from '../app/zq'
import { EditBox, Label, type Node, RichText, ScrollView, type Vec2 } from '../engine'
import { RoleVal } from '../role/RoleVal'
import { samplesOf } from '../samples'
import { TabBar } from '../ui/lists/TabBar'
import { XList } from '../ui/lists/XList'
import type { Robot } from './Robot'

const ROLE = 13
/** of each thing that he has */
const MANY = 100_000
/** until it has drawn what has changed */
const DRAWN = 1.5

/** moments and time that is left run on by themselves */
const TIMES = /\d*[天日时分秒]|\d+:\d+(:\d+)?/g
const asText = (words: string): string => words.replace(TIMES, ':').trim()

/** Of each thing that he has or had he has so many now. */
function hold({ own }: Robot, wanted: number): void {
  const { player } = own.visitor
  player.give(Object.entries(player.state.items).map(([code, count]) => [Number(code), wanted - count]))
  own.wait(0)
}

const NOTHING = 'nothing has changed'

/** Everything that changes for the player, one after the other. */
export const CHANGES: { readonly [what: string]: (robot: Robot) => void } = {
  'most things are gone': (robot) => hold(robot, 1),
  'many things have come': (robot) => hold(robot, MANY),
  'a stage is passed': (robot) => {
    robot.ask(Ask.gmCommand, { command: `stage ${models.ExploreModel.guanka + 1}` })
  },
  'the VIP level rises': ({ own }) => {
    const { player } = own.visitor
    const { Vip_Level } = RoleVal.Keys
    player.set(ROLE, { [Vip_Level]: player.get(ROLE, Vip_Level) + 1 })
    own.wait(0)
  },
  'a day has begun': ({ own }) => {
    const now = own.visitor.world.now()
    own.wait(midnightOf(dayOf(now) + 1) - now + 1)
  },
}

/** Words that can be read, with their colours: a price that can't be paid is red. */
export function textsOf(root: Node): Set<string> {
  const found = new Set<string>()
  const look = (node: Node): void => {
    const [label, rich, box] = [node.getComponent(Label), node.getComponent(RichText), node.getComponent(EditBox)]
    for (const [words, colour] of [
      [label?.text, label?.colour],
      [rich?.text, rich?.colour],
      [box?.text, ''],
    ]) {
      if (words) {
        found.add(`${node.name} "${asText(words)}" ${colour}`)
      }
    }
    // a box for letters writes them by itself
    for (const child of box ? [] : node.children) {
      if (child.active && !child.culled && child.opacity > 0) {
        look(child)
      }
    }
  }
  look(root)
  return found
}

type Tabs = XList | TabBar

const tabsOf = (root: Node): Tabs[] =>
  [...root.getComponentsInChildren(XList), ...root.getComponentsInChildren(TabBar)].filter(
    ({ node, selectedId }) => node.activeInHierarchy && selectedId >= 0,
  )

const pathOf = (node: Node, root: Node): string =>
  node === root || !node.parent ? '' : `${pathOf(node.parent, root)}/${node.name}`

/** What the player has chosen stays chosen: the new view may have begun with something else. */
function chooseAlike(root: Node, old: ReadonlyMap<string, number>): boolean {
  let isOther = false
  for (const tabs of tabsOf(root)) {
    const chosen = old.get(pathOf(tabs.node, root))
    if (chosen !== undefined && chosen !== tabs.selectedId) {
      tabs.selectedId = chosen
      isOther = true
    }
  }
  return isOther
}

const boxesOf = (root: Node): Map<string, EditBox> =>
  new Map(root.getComponentsInChildren(EditBox).map((box) => [pathOf(box.node, root), box]))

/** So does what he has written, as far as the new view lets him. */
function writeAlike(root: Node, old: ReadonlyMap<string, string>): void {
  for (const [path, box] of boxesOf(root)) {
    box.text = old.get(path) ?? box.text
    box.node.emit('editing-ended', box)
  }
}

const scrollsOf = (root: Node): Map<string, ScrollView> =>
  new Map(root.getComponentsInChildren(ScrollView).map((scroll) => [pathOf(scroll.node, root), scroll]))

/** A list has only the cells that are in sight. */
function scrollAlike(root: Node, old: ReadonlyMap<string, Vec2>): void {
  for (const [path, scroll] of scrollsOf(root)) {
    scroll.scrollTo(old.get(path) ?? {})
  }
}

/** What the player has done in a view, and would do again in another one. */
const habitsOf = (root: Node) => ({
  chosen: new Map(tabsOf(root).map((tabs) => [pathOf(tabs.node, root), tabs.selectedId])),
  written: new Map([...boxesOf(root)].map(([path, { text }]) => [path, text])),
  scrolled: new Map([...scrollsOf(root)].map(([path, { offset }]) => [path, offset])),
})

const controlOf = (text: string): string => text.slice(0, text.indexOf('"'))

/** Opens the view and changes all that it may tell; gives texts that stay, and are others when it is opened anew. */
export async function findOld(robot: Robot, view: string): Promise<string[]> {
  const { uiid } = Object.values(UIConfigData).find(({ name }) => name === view) ?? { uiid: 0 }
  const lines: string[] = []
  const reach = async (data: unknown, habits?: ReturnType<typeof habitsOf>): Promise<Node | null> => {
    zq.module.clear(true)
    await robot.rest(0.3)
    zq.module.open(uiid, data as never)
    await robot.rest(DRAWN)
    const root = robot.view(uiid)
    if (!root || !habits) {
      return root
    }
    // tabs within tabs
    for (let { chosen } = habits; chooseAlike(root, chosen); chosen = new Map([...chosen].slice(1))) {
      await robot.rest(DRAWN)
    }
    writeAlike(root, habits.written)
    scrollAlike(root, habits.scrolled)
    await robot.rest(DRAWN / 2)
    return root
  }
  const sets = samplesOf(view)
  // some have told models what this player hasn't got: the login tells the truth again
  robot.own.leaveFor(0)
  for (const [sample, data] of sets.entries()) {
    let root = await reach(data)
    // what is chosen by chance, counts down or is told once
    const restless = new Set<string>()
    for (const [what, change] of [[NOTHING, () => {}] as const, ...Object.entries(CHANGES)]) {
      robot.look()
      change(robot)
      await robot.rest(DRAWN)
      for (const opened of robot.look().opened) {
        if (opened.uiid !== uiid) {
          zq.module.remove(opened.uiid, true)
        }
      }
      await robot.rest(DRAWN / 2)
      const before = root?.isValid && root.activeInHierarchy ? root : null
      const old = before ? textsOf(before) : new Set<string>()
      root = await reach(data, before ? habitsOf(before) : undefined)
      const fresh = root ? textsOf(root) : old
      const isLeft = (text: string) => !restless.has(controlOf(text))
      const wrong = [...old].filter((text) => !fresh.has(text)).filter(isLeft)
      const right = [...fresh].filter((text) => !old.has(text)).filter(isLeft)
      if (what === NOTHING) {
        for (const text of [...wrong, ...right]) {
          restless.add(controlOf(text))
        }
      } else if (wrong.length > 0) {
        lines.push(`${view}#${sample}, ${what}: ${wrong.slice(0, 4).join(', ')}; anew: ${right.slice(0, 4).join(', ')}`)
      }
    }
  }
  return lines
}
