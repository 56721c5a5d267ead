// What an open view tells while things change, held against what it tells when it is opened anew.

import { Ask } from '../../../proto'
import { turnOf } from '../../../world/calendar'
import { dayOf, midnightOf } from '../../../world/days'
import { ModuleId } from '../../../world/modules'
import { type BaseModel, knownModels } from '../../app/BaseModel'
import { models, UIConfigData } from '../../app/registry'
import { zq } from '../../app/zq'
import { EditBox, Label, type Node, RichText, ScrollView, Sprite, type Vec2 } from '../../engine'
import { RoleVal } from '../../role/RoleVal'
import { samplesOf } from '../../samples'
import { TabBar } from '../../ui/lists/TabBar'
import { XList } from '../../ui/lists/XList'
import type { Robot } from '../Robot'

const ROLE = ModuleId.RoleModel
/** of each thing that he has */
const MANY = 100_000
/** until it has drawn what has changed */
const DRAWN = 1.5
/** seconds without a line */
const BROKEN = 5
/** looks at texts that are there for a moment only, one after the other, and at those that come late */
const [FADING, LATE] = [20, 4] as const
/** In the morning: contests begin at midnight, and in their first moments the others rise at each look. */
const MORNING = 8 * 3600

/** moments, ages and time that is left run on by themselves */
const TIMES = /刚刚|(\d*(小时|分钟|[天日时分秒]))+前?|\d+:\d+(:\d+)?/g
const asText = (words: string): string => words.replace(TIMES, ':').trim()

/** Of each thing that he has or had he has so many now. */
function hold({ own }: Robot, wanted: number): void {
  const { player } = own.visitor
  player.give(Object.entries(player.state.items).map(([code, count]) => [Number(code), wanted - count]))
  own.wait(0)
}

/** They tell what was true at one moment; an offer that is over stays in sight, and says so when it is tapped. */
const MOMENTS = [
  'PartnerBreakLvWin',
  'PartnerStarBreakWin',
  'HatchPopWin',
  'ExploreHookWin',
  'ExploreHook2Win',
  'LimitGiftWin',
  'ReviveGiftWin',
  'RoleVipUpSuccWin',
  // lightning takes its share of the power with which the hero has met it
  'RoleRealmBreakPage',
  // whoever looks at the first of an old season stays with them
  'DivinityDeityWin',
]

/** Their samples tell what a fight or a war has brought, or what the server says later, to the first view that opens. */
const TOLD_ONCE = [
  'ChapterFightSucWin',
  'ComLoseWin',
  'GuildFreePkLoseWin',
  'SpiritTreasureSuccWin',
  'VideoWin',
  'ZiroDuvMeetWin',
]

/** What the player taps at first where a view would choose for him, and chooses something else the next time. */
const FIRST_TAPS: { readonly [view: string]: string } = { GuildSkillPage: 'SkillIcon1' }

/** Everything that changes for the player, one after the other. */
export const CHANGES: { readonly [what: string]: (robot: Robot) => void } = {
  'most things are gone': (robot) => hold(robot, 1),
  'many things have come': (robot) => hold(robot, MANY),
  'a stage is passed': (robot) => {
    robot.ask(Ask.gmCommand, { command: `stage ${models.ExploreModel.guanka + 1}` })
  },
  'the VIP level rises': (robot) => {
    const { player } = robot.own.visitor
    const { Vip_Level } = RoleVal.Keys
    player.set(ROLE, { [Vip_Level]: player.get(ROLE, Vip_Level) + 1 })
    // it comes with a request, after which the world looks at his achievements
    robot.ask(Ask.charges, {})
    robot.own.wait(0)
  },
  'a day has begun': ({ own }) => {
    const now = own.visitor.world.now()
    own.wait(midnightOf(dayOf(now) + 1) + MORNING - now)
  },
}

/** dots, and words that are drawn, such as stamps: other pictures go with what they stand beside */
const TELLING = /red_0\d$|_zh\//

/** What a picture tells: as a dot or a stamp, by being grey, or by how full it is. */
function toldBy({ frame, grey, mode, fill }: Sprite): string {
  const name = frame?.name ?? ''
  const told = [grey && 'grey', mode === 'filled' && fill.toFixed(2), TELLING.test(name) && 'shown'].filter(Boolean)
  return name && told.length > 0 ? `${name} ${told.join(' ')}` : ''
}

/** Words that can be read, with their colours: a price that can't be paid is red; and what pictures tell. */
export function textsOf(root: Node): Set<string> {
  const found = new Set<string>()
  const look = (node: Node): void => {
    const [label, rich, box] = [node.getComponent(Label), node.getComponent(RichText), node.getComponent(EditBox)]
    const sprite = node.getComponent(Sprite)
    for (const [words, colour] of [
      [label?.text, label?.colour],
      [rich?.text, rich?.colour],
      [box?.text, ''],
      [sprite && toldBy(sprite), 'picture'],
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

interface Choice {
  readonly at: number
  /** of the thing that was chosen, where a list has things */
  readonly code?: unknown
}

const codeOf = (entry: unknown): unknown => (entry as { code?: unknown } | undefined)?.code

const choiceIn = (tabs: Tabs): Choice => ({
  at: tabs.selectedId,
  code: tabs instanceof XList ? codeOf(tabs.selectedItem) : undefined,
})

/** The new view may have sorted its things anew. */
function placeOf({ at, code }: Choice, tabs: Tabs): number {
  const found = tabs instanceof XList && code !== undefined ? tabs.data.findIndex((one) => codeOf(one) === code) : -1
  return found < 0 ? at : found
}

/** What the player has chosen stays chosen: the new view may have begun with something else. */
function chooseAlike(root: Node, old: ReadonlyMap<string, Choice>): boolean {
  let isOther = false
  for (const tabs of tabsOf(root)) {
    const choice = old.get(pathOf(tabs.node, root))
    const chosen = choice && placeOf(choice, tabs)
    if (chosen !== undefined && chosen !== tabs.selectedId) {
      tabs.selectedId = chosen
      isOther = true
    }
  }
  return isOther
}

const listsOf = (root: Node): Map<string, XList> =>
  new Map(root.getComponentsInChildren(XList).map((list) => [pathOf(list.node, root), list]))

/**
 * Some views sort their things only when they are opened: what is told of each of them counts, not its place. Gives what
 * puts them back, as the view knows its things by their places.
 */
function orderAlike(root: Node, old: ReadonlyMap<string, readonly unknown[]>): () => void {
  const undo: (() => void)[] = []
  for (const [path, list] of listsOf(root)) {
    const before = old.get(path) ?? []
    const codes = list.data.map(codeOf)
    const isSame = codes.length === before.length && new Set([...codes, ...before]).size === codes.length
    if (isSame && codes.some((code, at) => code !== before[at])) {
      const { data } = list
      list.data = before.map((code) => data[codes.indexOf(code)])
      undo.push(() => {
        list.data = data
      })
    }
  }
  return () => {
    for (const one of undo) {
      one()
    }
  }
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

/** A list has only the cells that are in sight; true while there is still some way to go. */
function scrollAlike(root: Node, old: ReadonlyMap<string, Vec2>): boolean {
  return [...scrollsOf(root)].some(([path, scroll]) => {
    const [goal, before] = [old.get(path) ?? scroll.offset, scroll.offset]
    scroll.scrollTo(goal)
    return Math.abs(scroll.offset.x - before.x) + Math.abs(scroll.offset.y - before.y) > 1
  })
}

/** What the player has done in a view, and would do again in another one. */
const habitsOf = (root: Node) => ({
  chosen: new Map(tabsOf(root).map((tabs) => [pathOf(tabs.node, root), choiceIn(tabs)])),
  ordered: new Map([...listsOf(root)].map(([path, { data }]) => [path, data.map(codeOf)])),
  written: new Map([...boxesOf(root)].map(([path, { text }]) => [path, text])),
  scrolled: new Map([...scrollsOf(root)].map(([path, { offset }]) => [path, offset])),
})

const controlOf = (text: string): string => text.slice(0, text.indexOf('"'))

type Fields = { [name: string]: unknown }

/** Puts back what a model keeps itself; lists and maps stay the same ones, as others may hold them. */
function rememberFields(model: object): () => void {
  const fields = model as Fields
  const undo = Object.entries(fields).map(([name, value]) => {
    if (value instanceof Map) {
      const entries = [...value]
      return () => {
        value.clear()
        for (const [key, one] of entries) {
          value.set(key, one)
        }
      }
    }
    const list = Array.isArray(value) ? [...value] : null
    return () => {
      if (list) {
        ;(value as unknown[]).splice(0, Number.POSITIVE_INFINITY, ...list)
      }
      if (fields[name] !== value) {
        fields[name] = value
      }
    }
  })
  return () => {
    for (const one of undo) {
      one()
    }
  }
}

/** The world tells at a login what it knows, and nothing of modules that it has never set. */
function rememberValues(model: BaseModel): () => void {
  const data = model.getData()
  const values = data.getDatas()
  return () => {
    data.clearData()
    data.setDatas(values)
  }
}

/** Samples tell models what this player hasn't got: afterwards they know the truth again. */
function makeSets(robot: Robot, view: string): readonly unknown[] {
  const all = new Set(knownModels())
  zq.cache.forEach((_, model) => void all.add(model))
  const undo = [...all].flatMap((model) => [rememberFields(model), rememberValues(model)])
  const sets = samplesOf(view)
  for (const one of undo) {
    one()
  }
  // values of modules come with the login
  robot.own.leaveFor(0)
  return sets
}

type Habits = ReturnType<typeof habitsOf>

/** Opens a view anew, and does there what the player has done in the old one. */
async function openAnew(robot: Robot, uiid: number, data: unknown, habits?: Habits): Promise<Node | null> {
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
  await robot.rest(DRAWN / 2)
  return root
}

/** What a new view tells where the player has looked in the old one. */
async function readAlike(robot: Robot, root: Node, { ordered, scrolled }: Habits): Promise<Set<string>> {
  const putBack = orderAlike(root, ordered)
  // it learns on the way how long it is
  for (let tries = 0; tries < 5 && scrollAlike(root, scrolled); tries++) {
    await robot.rest(DRAWN / 2)
  }
  const texts = textsOf(root)
  putBack()
  return texts
}

/** The round of the event that the view shows, if that has turns: who looks at it when it ends is led out. */
function roundIn({ own }: Robot, data: unknown): number | undefined {
  const id = typeof data === 'number' ? data : ((data as { readonly actId?: number } | undefined)?.actId ?? 0)
  return turnOf(id) === undefined ? undefined : own.visitor.state.events?.[id]?.cycle
}

interface Difference {
  /** only the open view tells it */
  readonly old: readonly string[]
  /** only a new one does */
  readonly anew: readonly string[]
}

function breakLine({ own }: Robot): void {
  zq.gms.dispatchEvent('GameServerDisConnect', undefined)
  own.leaveFor(BROKEN)
}

/** A view that stays open while things change; after each look a new one takes its place. */
class OpenView {
  private root: Node | null = null
  /** what is chosen by chance, counts down, is told once or is others' doing */
  private readonly restless = new Set<string>()

  constructor(
    private readonly robot: Robot,
    private readonly uiid: number,
    private readonly data: unknown,
  ) {}

  private openAnew(habits?: Habits): Promise<Node | null> {
    return openAnew(this.robot, this.uiid, this.data, habits)
  }

  /** Whatever has come over it since the robot looked last. */
  private closeOthers(): void {
    for (const { uiid } of this.robot.look().opened) {
      if (uiid !== this.uiid) {
        zq.module.remove(uiid, true)
      }
    }
  }

  async open(firstTap: string | undefined): Promise<void> {
    const { robot } = this
    robot.look()
    this.root = await this.openAnew()
    if (firstTap && this.root) {
      // what a login brings may lie over it
      this.closeOthers()
      const first = robot.controls(this.root).find(({ node }) => node.name === firstTap)
      if (first) {
        robot.tap(first)
      }
    }
    await this.noteRestless()
  }

  /** Whatever differs though nothing has changed. */
  private async noteRestless(): Promise<void> {
    const { old, anew } = await this.compare(() => {})
    for (const text of [...old, ...anew]) {
      this.restless.add(controlOf(text))
    }
  }

  async follow(change: (robot: Robot) => void): Promise<Difference> {
    const found = await this.compare(change)
    if (this.withoutRestless(found).old.length > 0) {
      // it may have begun to move only now
      await this.noteRestless()
    }
    return this.withoutRestless(found)
  }

  private withoutRestless({ old, anew }: Difference): Difference {
    const isLeft = (text: string) => !this.restless.has(controlOf(text))
    return { old: old.filter(isLeft), anew: anew.filter(isLeft) }
  }

  /** Opens while the line is down: once that is back, it tells what a new one does. */
  async openInVain(): Promise<Difference> {
    const { robot } = this
    const { own } = robot
    robot.look()
    own.isUnanswered = true
    this.root = await this.openAnew()
    const hasAsked = robot.look().asked.length > 0
    own.isUnanswered = false
    if (!hasAsked) {
      return { old: [], anew: [] }
    }
    const found = await this.compare(breakLine)
    await this.noteRestless()
    return this.withoutRestless(found)
  }

  /** What it tells once it has come to rest: a gain that rises, or news that fades, has come with the change. */
  private async readSettled(root: Node, before: ReadonlySet<string>): Promise<Set<string>> {
    let texts = textsOf(root)
    let isMoving = [...texts].some((text) => !before.has(text))
    for (let looks = 0; looks < FADING && isMoving; looks++) {
      await this.robot.rest(DRAWN)
      const later = textsOf(root)
      isMoving = [...texts].some((text) => !later.has(text))
      texts = later
    }
    return texts
  }

  /** What comes late in the new view counts as well; one that goes again by itself has nothing to tell any more. */
  private async holdAgainst(old: ReadonlySet<string>, root: Node, habits: Habits): Promise<Difference> {
    let fresh = await readAlike(this.robot, root, habits)
    let left = [...old].filter((text) => !fresh.has(text))
    for (let looks = 0; looks < LATE && left.length > 0 && root.isValid; looks++) {
      await this.robot.rest(DRAWN)
      fresh = await readAlike(this.robot, root, habits)
      left = left.filter((text) => !fresh.has(text))
    }
    const isGone = this.robot.view(this.uiid) !== root
    return { old: isGone ? [] : left, anew: [...fresh].filter((text) => !old.has(text)) }
  }

  private async compare(change: (robot: Robot) => void): Promise<Difference> {
    const { robot, root } = this
    const known = root?.isValid ? textsOf(root) : new Set<string>()
    const round = roundIn(robot, this.data)
    robot.look()
    change(robot)
    await robot.rest(DRAWN)
    // its time may stand still
    robot.own.wait(0)
    this.closeOthers()
    const before = root?.isValid && root.activeInHierarchy ? root : null
    if (before) {
      writeAlike(before, habitsOf(before).written)
    }
    await robot.rest(DRAWN / 2)
    const old = before ? await this.readSettled(before, known) : new Set<string>()
    const habits = before?.isValid ? habitsOf(before) : undefined
    this.root = await this.openAnew(habits)
    // all events run at all times here, one round after the other
    const isOver = round !== roundIn(robot, this.data)
    return this.root && habits && !isOver ? this.holdAgainst(old, this.root, habits) : { old: [], anew: [] }
  }
}

const firstOf = (texts: readonly string[]): string => texts.slice(0, 4).join(', ')

/** Opens the view and changes all that it may tell; gives what stays, and is other when it is opened anew. */
export async function findOld(robot: Robot, view: string): Promise<string[]> {
  const { uiid } = Object.values(UIConfigData).find(({ name }) => name === view) ?? { uiid: 0 }
  const lines: string[] = []
  for (const [sample, data] of MOMENTS.includes(view) ? [] : makeSets(robot, view).entries()) {
    if (!TOLD_ONCE.includes(view)) {
      const { old, anew } = await new OpenView(robot, uiid, data).openInVain()
      if (old.length + anew.length > 0) {
        lines.push(`${view}#${sample}, opened without a line: ${firstOf(old)}; anew: ${firstOf(anew)}`)
      }
    }
    const open = new OpenView(robot, uiid, data)
    await open.open(FIRST_TAPS[view])
    for (const [what, change] of Object.entries(CHANGES)) {
      const { old, anew } = await open.follow(change)
      if (old.length > 0) {
        lines.push(`${view}#${sample}, ${what}: ${firstOf(old)}; anew: ${firstOf(anew)}`)
      }
    }
  }
  return lines
}
