// Changes the player's state while a view is open, and compares its texts with those of a newly opened view.

import { Ask } from '../../../proto'
import { turnOf } from '../../../world/calendar'
import { dayOf, midnightOf } from '../../../world/days'
import { ModuleId } from '../../../world/modules'
import { type BaseModel, knownModels } from '../../app/BaseModel'
import { models, UIConfigData } from '../../app/registry'
import { zq } from '../../app/zq'
import { FightCache } from '../../battle/FightCache'
import { EditBox, Label, type Node, RichText, ScrollView, Sprite, type Vec2 } from '../../engine'
import { RoleVal } from '../../role/RoleVal'
import { samplesOf } from '../../samples'
import { TabBar } from '../../ui/lists/TabBar'
import { XList } from '../../ui/lists/XList'
import type { Robot } from '../Robot'

const ROLE = ModuleId.RoleModel
/** number of each item */
const MANY = 100_000
/** seconds until a view has drawn a change */
const DRAWN = 1.5
/** seconds without a connection */
const BROKEN = 5
/** number of times to read texts that fade one after the other, and texts that appear late */
const [FADING, LATE] = [20, 4] as const
/** In the morning: contests begin at midnight, and the other players' scores change all the time in their first moments. */
const MORNING = 8 * 3600

/** times in texts change by themselves */
const TIMES = /刚刚|(\d*(小时|分钟|[天日时分秒]))+前?|\d+:\d+(:\d+)?/g
const asText = (words: string): string => words.replace(TIMES, ':').trim()

/** Sets the number of every item that the player has or had. */
function hold({ own }: Robot, wanted: number): void {
  const { player } = own.visitor
  player.give(Object.entries(player.state.items).map(([code, count]) => [Number(code), wanted - count]))
  own.wait(0)
}

/** Views that show one moment only. An offer that has ended stays visible and says so after a tap. */
const MOMENTS = [
  'PartnerBreakLvWin',
  'PartnerStarBreakWin',
  'HatchPopWin',
  'ExploreHookWin',
  'ExploreHook2Win',
  'LimitGiftWin',
  'ReviveGiftWin',
  'RoleVipUpSuccWin',
  // the share of the lightning depends on the hero's power when it began
  'RoleRealmBreakPage',
  // the awards of a fight with a god depend on the day's earlier fights
  'AncientGodSucWin',
  // a view of an old season keeps that season
  'DivinityDeityWin',
]

/** Views whose samples give results of a war, or later messages, only to the first view that opens. */
const TOLD_ONCE = ['VideoWin', 'ZiroDuvMeetWin']

/** The first tap in views that choose something else by themselves the next time. */
const FIRST_TAPS: { readonly [view: string]: string } = { GuildSkillPage: 'SkillIcon1' }

/** The changes of the player's state, made one after the other. */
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
    // the world checks the achievements for the level only after a request
    robot.ask(Ask.charges, {})
    robot.own.wait(0)
  },
  'a day has begun': ({ own }) => {
    const now = own.visitor.world.now()
    own.wait(midnightOf(dayOf(now) + 1) + MORNING - now)
  },
}

/** badges and drawn words such as stamps; other pictures only belong to texts */
const TELLING = /red_0\d$|_zh\//

/** Describes a picture that carries information: a badge or a stamp, a grey picture or a progress bar. */
function toldBy({ frame, grey, mode, fill }: Sprite): string {
  const name = frame?.name ?? ''
  const told = [grey && 'grey', mode === 'filled' && fill.toFixed(2), TELLING.test(name) && 'shown'].filter(Boolean)
  return name && told.length > 0 ? `${name} ${told.join(' ')}` : ''
}

/**
 * Returns the visible texts with their colours, because a price that can't be paid is red, and the descriptions of pictures.
 */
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
    // an edit box draws its text itself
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
  /** code of the chosen item, in lists of items */
  readonly code?: unknown
}

const codeOf = (entry: unknown): unknown => (entry as { code?: unknown } | undefined)?.code

const choiceIn = (tabs: Tabs): Choice => ({
  at: tabs.selectedId,
  code: tabs instanceof XList ? codeOf(tabs.selectedItem) : undefined,
})

/** Finds the chosen item again, because the new view may have sorted its list differently. */
function placeOf({ at, code }: Choice, tabs: Tabs): number {
  const found = tabs instanceof XList && code !== undefined ? tabs.data.findIndex((one) => codeOf(one) === code) : -1
  return found < 0 ? at : found
}

/** Chooses the same tabs and items in the new view, which may have begun with others. */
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
 * Puts the items of lists into the old view's order, because some views sort them only when they open. Returns a function that
 * restores the order, because the view finds its items by their places.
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

/** Writes the player's texts into the new view's edit boxes, as far as it allows. */
function writeAlike(root: Node, old: ReadonlyMap<string, string>): void {
  for (const [path, box] of boxesOf(root)) {
    box.text = old.get(path) ?? box.text
    box.node.emit('editing-ended', box)
  }
}

const scrollsOf = (root: Node): Map<string, ScrollView> =>
  new Map(root.getComponentsInChildren(ScrollView).map((scroll) => [pathOf(scroll.node, root), scroll]))

/**
 * Scrolls lists to the old view's position, because a list has only its visible cells; returns true while it isn't there yet.
 */
function scrollAlike(root: Node, old: ReadonlyMap<string, Vec2>): boolean {
  return [...scrollsOf(root)].some(([path, scroll]) => {
    const [goal, before] = [old.get(path) ?? scroll.offset, scroll.offset]
    scroll.scrollTo(goal)
    return Math.abs(scroll.offset.x - before.x) + Math.abs(scroll.offset.y - before.y) > 1
  })
}

/** Returns the player's choices, texts and scroll positions in a view, to repeat them in another view. */
const habitsOf = (root: Node) => ({
  chosen: new Map(tabsOf(root).map((tabs) => [pathOf(tabs.node, root), choiceIn(tabs)])),
  ordered: new Map([...listsOf(root)].map(([path, { data }]) => [path, data.map(codeOf)])),
  written: new Map([...boxesOf(root)].map(([path, { text }]) => [path, text])),
  scrolled: new Map([...scrollsOf(root)].map(([path, { offset }]) => [path, offset])),
})

const controlOf = (text: string): string => text.slice(0, text.indexOf('"'))

type Fields = { [name: string]: unknown }

/**
 * Returns a function that restores a model's fields. It keeps the same lists and maps, because other objects may refer to
 * them.
 */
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

/** Returns a function that restores a model's values: at a login the world sends nothing for modules that were never set. */
function rememberValues(model: BaseModel): () => void {
  const data = model.getData()
  const values = data.getDatas()
  return () => {
    data.clearData()
    data.setDatas(values)
  }
}

/** Creates the samples of a view, then restores the models, because samples change them. */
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

/** Reads the new view in the order and at the scroll positions of the old one. */
async function readAlike(robot: Robot, root: Node, { ordered, scrolled }: Habits): Promise<Set<string>> {
  const putBack = orderAlike(root, ordered)
  // the list learns its length while it scrolls
  for (let tries = 0; tries < 5 && scrollAlike(root, scrolled); tries++) {
    await robot.rest(DRAWN / 2)
  }
  const texts = textsOf(root)
  putBack()
  return texts
}

/** Returns the round of the view's event, if the event has rounds: a view closes when its round ends. */
function roundIn({ own }: Robot, data: unknown): number | undefined {
  const id = typeof data === 'number' ? data : ((data as { readonly actId?: number } | undefined)?.actId ?? 0)
  return turnOf(id) === undefined ? undefined : own.visitor.state.events?.[id]?.cycle
}

interface Difference {
  /** texts that only the old view shows */
  readonly old: readonly string[]
  /** texts that only the new view shows */
  readonly anew: readonly string[]
}

function breakLine({ own }: Robot): void {
  zq.gms.dispatchEvent('GameServerDisConnect', undefined)
  own.leaveFor(BROKEN)
}

/** A view that stays open during a change; after each comparison the new view takes its place. */
class OpenView {
  private root: Node | null = null
  /** controls with texts that change by themselves: by chance, with time, once, or through other players */
  private readonly restless = new Set<string>()
  /** fights of the view's samples, which a window of results forgets when it closes */
  private readonly fights = Object.values(FightCache.ins.fightCacheList)

  constructor(
    private readonly robot: Robot,
    private readonly uiid: number,
    private readonly data: unknown,
  ) {}

  /** Opens a new view and repeats the player's choices from the old one. */
  private async openAnew(habits?: Habits): Promise<Node | null> {
    const { robot, uiid, data } = this
    zq.module.clear(true)
    await robot.rest(0.3)
    for (const fights of this.fights) {
      FightCache.ins.takeBack(fights ?? {})
    }
    zq.module.open(uiid, data as never)
    await robot.rest(DRAWN)
    const root = robot.view(uiid)
    if (!root || !habits) {
      return root
    }
    // tabs within tabs need one round each
    for (let { chosen } = habits; chooseAlike(root, chosen); chosen = new Map([...chosen].slice(1))) {
      await robot.rest(DRAWN)
    }
    writeAlike(root, habits.written)
    await robot.rest(DRAWN / 2)
    return root
  }

  /** Closes the views that have opened above this view. */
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
      // windows that open after a login may lie over the view
      this.closeOthers()
      const first = robot.controls(this.root).find(({ node }) => node.name === firstTap)
      if (first) {
        robot.tap(first)
      }
    }
    await this.noteRestless()
  }

  /** Finds the texts that differ without any change. */
  private async noteRestless(): Promise<void> {
    const { old, anew } = await this.compare(() => {})
    for (const text of [...old, ...anew]) {
      this.restless.add(controlOf(text))
    }
  }

  async follow(change: (robot: Robot) => void): Promise<Difference> {
    const found = await this.compare(change)
    if (this.withoutRestless(found).old.length > 0) {
      // texts may have begun to change by themselves only now
      await this.noteRestless()
    }
    return this.withoutRestless(found)
  }

  private withoutRestless({ old, anew }: Difference): Difference {
    const isLeft = (text: string) => !this.restless.has(controlOf(text))
    return { old: old.filter(isLeft), anew: anew.filter(isLeft) }
  }

  /** Opens the view without a connection: after a reconnection it must show the same texts as a new view. */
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

  /** Reads the view when its texts have stopped changing: rising numbers and fading news come with a change. */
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

  /** Waits for texts that appear late in the new view. A view that closes by itself has no differences. */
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
    // the view's time may stand still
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
    // in this world all events run at all times, one round after the other
    const isOver = round !== roundIn(robot, this.data)
    return this.root && habits && !isOver ? this.holdAgainst(old, this.root, habits) : { old: [], anew: [] }
  }
}

const firstOf = (texts: readonly string[]): string => texts.slice(0, 4).join(', ')

/** Opens a view, makes all changes, and returns the texts that differ from those of a new view. */
export async function findOld(robot: Robot, view: string): Promise<string[]> {
  const { uiid } = Object.values(UIConfigData).find(({ name }) => name === view) ?? { uiid: 0 }
  const lines: string[] = []
  for (const [sample, data] of MOMENTS.includes(view) ? [] : makeSets(robot, view).entries()) {
    if (!TOLD_ONCE.includes(view)) {
      const { old, anew } = await new OpenView(robot, uiid, data).openInVain()
      if (old.length + anew.length > 0) {
        lines.push(`${view}#${sample}, opened without a connection: ${firstOf(old)}; anew: ${firstOf(anew)}`)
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
