// A player who does nothing but follow dots: from the home page down to the control that is lit, whose offer he takes.
import { UIID } from '../app/registry'
import { zq } from '../app/zq'
import { game, type Node, ScrollView, Sprite } from '../engine'
import { language } from '../framework/language'
import { RdComp } from '../ui/red/RdComp'
import { type Control, controlOn, isDue, isOffer, isPlace, isTab } from './hand'
import type { Robot, Seen } from './Robot'
import { isQuiet, type Walker } from './Walker'

export interface DotFinding {
  readonly what: string
  /** from the home page down to the control */
  readonly way: string
  /** badges that were lit by nothing below them: once they are out, it was only new */
  readonly lit?: readonly number[]
}

/** A lit control, and the badge that lights it; 0: a cell lights itself. */
interface Lit {
  readonly control: Control
  readonly badge: number
  readonly dot: Node
}

interface Outcome {
  readonly hasBrought: boolean
  /** dots that are still lit have a good reason, or were named */
  readonly isExplained: boolean
}

/** taps on one control that each bring something, until it may stay lit; all cells of a list share them */
const MOST_TAPS = 10
/** the same for ways into another view */
const MOST_VISITS = 3
/** cells of a list that bring nothing, until the others are left alone */
const MOST_ALIKE = 4
/** shining things and large buttons that are tried in a view without dots */
const OFFERS = 3
/** views that follow each other upon one tap */
const MOST_ON = 6
/** questions and pages between a dot and what it has called to */
const DEEPEST = 3
/** line-ups, materials, rivals, treasures and ground to dig in: the player chooses for himself there */
const IS_CHOICE =
  /Format|(?:Beauty|Fairy|Matrix)BattleWin|FitWin|DefineWin|Replace|Selected|QuestionPage|RuinsLevelPage|GuildTransRobWin|PeakDuelMatchWin|ZiroDuvMeetWin|MiningWin/
/** pages with dots on which he also chooses whom he fights */
const HAS_RIVALS = /^(GuildWarPage|DivinityPage)$/
/** he is told to do something else first, and what */
const HINTS = /请先|请选择|此处尚空/
/** a dot, or the word that stands on a tab in place of one */
const DOT = /red_01$|tsjb_[1-9]\d*$/
const LOCKED = /开启|开放|解锁/

/** What he reads: a text, or the words of its key or tip. */
const asRead = (said: string): string => zq.cfg.get('Tips').get('Tips').get(said)?.dec ?? language.t(said)
const isHint = ({ said }: Seen): boolean => said.some((one) => HINTS.test(asRead(one)))

/** a lost fight may be tried again */
const hasFought = ({ opened }: Seen): boolean => opened.some(({ uiid }) => uiid === UIID.FightSence)

/** Badges of the tree, and those that a view draws for itself. */
function* dotsIn(root: Node): Generator<{ readonly node: Node; readonly redId: number; readonly dot: Node }> {
  const ofTree = new Set<Node | null>()
  for (const { node, litId: redId, target } of root.getComponentsInChildren(RdComp)) {
    ofTree.add(target)
    if (target?.activeInHierarchy) {
      yield { node, redId, dot: target }
    }
  }
  for (const { node, frame } of root.getComponentsInChildren(Sprite)) {
    if (DOT.test(frame?.name ?? '') && !ofTree.has(node) && node.isValid && node.activeInHierarchy) {
      yield { node, redId: 0, dot: node }
    }
  }
}

function litBelow(badge: number): readonly number[] {
  const lit = zq.rd.getNode(badge)?.children.filter(({ times }) => times > 0) ?? []
  return lit.length > 0 ? lit.flatMap(({ id }) => litBelow(id)) : [badge]
}

const depth = (path: string): number => path.split('/').length

/** Tabs further out would hide it. */
const innermost = (paths: readonly string[]): string | undefined => [...paths].sort((a, b) => depth(b) - depth(a))[0]

const wayTo = (before: string, { path }: Control, badge: number): string =>
  [before, path.replace(/^root\/gui\/(\w+\/)?/, '') + (badge ? ` (${badge})` : '')].filter(Boolean).join(' > ')

export class DotWalk {
  readonly findings = new Map<string, DotFinding>()
  /** findings of this visit */
  private readonly fresh = new Set<string>()
  /** controls by their paths, since this visit began: how often they were tapped */
  private readonly taps = new Map<string, number>()
  /** kinds of controls: how often one of them brought something */
  private readonly fruitful = new Map<string, number>()
  /** those that bring no more */
  private readonly dull = new Set<string>()
  /** those that only show another part of their view */
  private readonly switches = new Set<string>()
  /** those that came to light when one of them was tapped */
  private readonly behind = new Map<string, readonly string[]>()
  /** those that may be lit, or whose fault is known */
  private readonly explained = new Set<string>()
  /** what was said when they were tapped last */
  private readonly words = new Map<string, string>()
  /** cells of a kind that bring no more */
  private readonly alike = new Map<string, number>()

  /** controls of the home page: when they were followed last, in the game's seconds */
  private readonly followed = new Map<string, number>()
  private until = Number.POSITIVE_INFINITY
  /** the views that were opened one from the other, as far as they are still there */
  private opened: Node[] = []

  /** `explains`: looks for what lights the dots that nothing puts out */
  constructor(
    private readonly walker: Walker,
    private readonly explains = true,
  ) {}

  private get robot(): Robot {
    return this.walker.robot
  }

  /** Follows all dots of now, or as many as there is time for; `view`: only those of an open one. */
  async visit(until = Number.POSITIVE_INFINITY, view?: Node): Promise<void> {
    this.until = until
    for (const known of [
      this.taps,
      this.fruitful,
      this.dull,
      this.switches,
      this.behind,
      this.explained,
      this.words,
      this.alike,
    ]) {
      known.clear()
    }
    this.opened = view ? [view] : []
    await this.comeBack()
    await this.followAll(view ?? game.root, '')
    // what is new goes out when the player has turned away from it
    for (const [key, { lit = [] }] of this.findings) {
      if (lit.length > 0 && this.fresh.has(key) && lit.every((badge) => zq.rd.checkRedTimes(badge) === 0)) {
        this.findings.delete(key)
      }
    }
    this.fresh.clear()
  }

  private report(what: string, way: string, badge = 0): void {
    const key = `${what} ${way}`
    if (!this.findings.has(key)) {
      this.fresh.add(key)
      this.findings.set(key, { what, way, lit: badge ? litBelow(badge) : [] })
    }
  }

  // ---------------------------------------------------------------- what is seen

  /** Lists are drawn along until the lit cell is seen. */
  private reveal(node: Node): void {
    for (let at = node.parent; at !== null; at = at.parent) {
      const list = at.getComponent(ScrollView)
      const frame = list?.content?.parent
      if (list && frame) {
        const [box, view, { x, y }] = [node.worldBox(), frame.worldBox(), list.offset]
        list.scrollTo({
          ...(list.horizontal && { x: x + box.x + box.width / 2 - (view.x + view.width / 2) }),
          ...(list.vertical && { y: y - (box.y + box.height / 2 - (view.y + view.height / 2)) }),
        })
      }
    }
  }

  /** The lit controls of a view, one after the other. */
  private *lit(root: Node): Generator<Lit> {
    const found = new Set<Node>()
    for (const { node, redId, dot } of root.isValid ? dotsIn(root) : []) {
      if (!node.isValid) {
        continue
      }
      this.reveal(node)
      const control = controlOn(node, root)
      if (control && !found.has(control.node)) {
        found.add(control.node)
        yield { control, badge: redId, dot }
      }
    }
  }

  private get isOver(): boolean {
    return this.robot.seconds >= this.until
  }

  /** Cells like it have brought something often enough. */
  private isKnown(kind: string): boolean {
    return (this.fruitful.get(kind) ?? 0) >= MOST_TAPS
  }

  private readonly pathsIn = (root: Node): string[] => [...this.lit(root)].map(({ control }) => control.path)

  private mayFollow({ control: { path, kind } }: Lit): boolean {
    return !this.dull.has(path) && !this.isKnown(kind) && (this.alike.get(kind) ?? 0) < MOST_ALIKE
  }

  private next(root: Node): Lit | undefined {
    if (this.isOver) {
      return undefined
    }
    const may = (one: Lit): boolean => this.mayFollow(one)
    const paths = [...this.lit(root)].filter(may).map(({ control }) => control.path)
    const chosen = root === game.root ? this.longestAlone(paths) : innermost(paths)
    return this.find(root, ({ control }) => control.path === chosen) ?? this.find(root, may)
  }

  /**
   * Lists stop where it is seen: looking at others draws them on, and something else lies there then. A cell that has
   * just come may still bear the dot of the one before.
   */
  private find(root: Node, isMeant: (one: Lit) => boolean): Lit | undefined {
    for (const one of this.lit(root)) {
      if (isMeant(one)) {
        this.robot.letDraw()
        if (one.dot.isValid && one.dot.activeInHierarchy) {
          return one
        }
      }
    }
    return undefined
  }

  /** Whoever has little time begins at home with what he has left alone for longest. */
  private longestAlone(paths: readonly string[]): string | undefined {
    const when = (path: string): number => this.followed.get(path) ?? 0
    return [...paths].sort((a, b) => when(a) - when(b))[0]
  }

  // ---------------------------------------------------------------- the walk

  /** To the view from which the last one was opened; some close themselves when they lead on. */
  private async comeBack(): Promise<void> {
    this.opened = this.opened.filter(({ isValid }) => isValid)
    await this.walker.leaveUntil(this.opened.at(-1))
  }

  private async followAll(root: Node, way: string): Promise<Outcome> {
    let [hasBrought, isExplained] = [false, false]
    let before = this.pathsIn(root)
    for (let next = this.next(root); next; next = this.next(root)) {
      const { path } = next.control
      hasBrought = (await this.follow(next, way)) || hasBrought
      isExplained ||= this.explained.has(path)
      const after = this.pathsIn(root)
      if (this.switches.has(path)) {
        this.behind.set(path, [...(this.behind.get(path) ?? []), ...after.filter((one) => !before.includes(one))])
      }
      before = after
      await this.comeBack()
    }
    return { hasBrought, isExplained: (await this.explain(root, way)) || isExplained }
  }

  /** Names the dots that are lit for nothing; a tab is lit for what lies behind it. */
  private async explain(root: Node, way: string): Promise<boolean> {
    if (this.isOver || !this.explains) {
      return true
    }
    const all = [...this.lit(root)].filter(({ control: { path, kind } }) => this.dull.has(path) || this.isKnown(kind))
    for (const { path, kind } of all.map(({ control }) => control).sort((a, b) => depth(b.path) - depth(a.path))) {
      const isOpen = !this.isAnswered(path) && !this.isKnown(kind)
      const lit = isOpen ? this.find(root, ({ control }) => control.path === path) : undefined
      if (lit) {
        this.explained.add(path)
        await this.judgeLit(root, lit, way)
      }
    }
    return all.length > 0
  }

  /** It may be lit itself, or it leads to one that may. */
  private isAnswered(path: string, asked: readonly string[] = []): boolean {
    const next = (this.behind.get(path) ?? []).filter((one) => !asked.includes(one))
    return this.explained.has(path) || next.some((one) => this.isAnswered(one, [...asked, path]))
  }

  private async judgeLit(root: Node, { control, badge }: Lit, way: string): Promise<void> {
    const words = this.words.get(control.path)
    const isSwitch = this.switches.has(control.path)
    if (isSwitch && (await this.isAnsweredBehind(root, control, way))) {
      return
    }
    if (!(await this.leadsOn(root, control, way))) {
      const what = isSwitch ? 'is lit for nothing behind it' : 'is put out by nothing'
      this.report(`${what}${words && ` ("${words}")`}`, wayTo(way, control, badge), badge)
    }
  }

  /** What it brings to light again comes first: its own dot stands for that. */
  private async isAnsweredBehind(root: Node, control: Control, way: string): Promise<boolean> {
    const { path } = control
    await this.lookBehind(root, control)
    await this.explain(root, way)
    return (this.behind.get(path) ?? []).some((one) => one !== path && this.isAnswered(one, [path]))
  }

  /** A view may have begun with this tab: only another one tells what lies behind it. */
  private async lookBehind(root: Node, control: Control): Promise<void> {
    const { path, kind } = control
    const isOther = (one: Control) => one.kind === kind && one.path !== path && isTab(one.node)
    const other = this.behind.get(path)?.length ? undefined : this.robot.controls(root).find(isOther)
    if (other) {
      this.robot.tap(other)
      await this.robot.wait(1)
    }
    const before = this.pathsIn(root)
    this.robot.tap(control)
    await this.robot.wait(1)
    if (other) {
      this.behind.set(
        path,
        this.pathsIn(root).filter((one) => !before.includes(one)),
      )
    }
  }

  /** Another part of the view may have dots, or an offer without one. */
  private async leadsOn(root: Node, control: Control, way: string): Promise<boolean> {
    const before = this.walker.front()?.node
    this.robot.look()
    this.robot.tap(control)
    // pages come behind a cloud
    await this.robot.wait(3)
    if (this.robot.look().done.length > 0) {
      // cells of a list take each other's places: what he taps now isn't what brought no more
      await this.walker.leaveUntil(root === game.root ? undefined : root)
      return true
    }
    const won = this.walker.front()
    if (won && (won.name === 'ExpChapterSucWin' || (won.name === 'CommonGainWin' && isTab(control.node)))) {
      // the idle battle has come to the end of a chapter meanwhile, or something has come that a tab doesn't bring
      await this.walker.leave(won.node)
    }
    const front = this.walker.front()?.node
    const isElsewhere = front !== before
    if (isElsewhere && front && this.pathsIn(front).length > 0) {
      // those are judged themselves
      return true
    }
    const lit = this.pathsIn(root)
    if (!isElsewhere && !lit.includes(control.path)) {
      // what he does from here on may light it anew, for something else
      return true
    }
    const others = lit.filter((path) => path !== control.path)
    // arrows turn the whole page over
    const isAnother = isElsewhere || !isTab(control.node)
    if (others.some((path) => isAnother || !this.switches.has(path)) || (await this.liesFurther())) {
      return true
    }
    const { hasBrought, isExplained } = await this.takeOffer(root, way)
    await this.walker.leaveUntil(root === game.root ? undefined : root)
    return hasBrought || isExplained || !this.pathsIn(root).includes(control.path)
  }

  /** Some of what calls him stands in a part of a list that isn't seen yet: he draws it on to its end, and back. */
  private async liesFurther(): Promise<boolean> {
    const { robot } = this
    const view = this.walker.front()?.node ?? game.root
    for (const list of view.getComponentsInChildren(ScrollView).filter(({ node }) => node.activeInHierarchy)) {
      const along = list.vertical ? 'y' : 'x'
      for (const on of list.maxOffset[along] > 0 ? [1, -1] : []) {
        for (let before = Number.POSITIVE_INFINITY; Math.abs(before - list.offset[along]) > 1; ) {
          before = list.offset[along]
          await robot.draw(list.node, along, on)
          await robot.wait(0.5)
          if (robot.controls(list.node).some(isDue) || this.isNewIn(view)) {
            return true
          }
        }
      }
    }
    return false
  }

  /** A dot that can be seen stands on something that he hasn't tapped yet. */
  private isNewIn(view: Node): boolean {
    const lit = [...dotsIn(view)].flatMap(({ node }) => controlOn(node, view) ?? [])
    return lit.some(({ path }) => !this.taps.has(path))
  }

  /** Gives whether it brought something. */
  private async follow({ control, badge }: Lit, before: string): Promise<boolean> {
    const { robot } = this
    const { path, kind } = control
    const way = wayTo(before, control, badge)
    const count = (this.taps.get(path) ?? 0) + 1
    this.taps.set(path, count)
    this.followed.set(path, robot.seconds)
    const front = this.walker.front()?.node ?? game.root
    const picture = robot.picture(front)
    const seen = await this.walker.tap(control)
    this.words.set(path, seen.said.join())
    let hasBrought = this.judge(seen, way, path)
    if (hasFought(seen) || isHint(seen)) {
      this.explained.add(path)
    }
    const outcome = await this.lookAtNew(front, way)
    if (!outcome && isPlace(control.node)) {
      hasBrought = (await this.takeOffer(control.node, way)).hasBrought || hasBrought
    }
    if (outcome) {
      hasBrought ||= outcome.hasBrought
      if (outcome.isExplained) {
        this.explained.add(path)
      }
    } else if (isTab(control.node) || (front.isValid && isQuiet(seen) && robot.picture(front) !== picture)) {
      this.switches.add(path)
    }
    this.fruitful.set(kind, (this.fruitful.get(kind) ?? 0) + Number(hasBrought))
    const isEnough = count >= (outcome ? MOST_VISITS : MOST_TAPS)
    if (hasBrought && isEnough) {
      this.explained.add(path)
    }
    if (!hasBrought || isEnough) {
      this.dull.add(path)
      this.alike.set(kind, (this.alike.get(kind) ?? 0) + 1)
    }
    return hasBrought
  }

  private judge({ refused, said, thrown, done }: Seen, way: string, path = ''): boolean {
    const known = this.findings.size
    for (const { id, tip } of refused) {
      this.report(`leads to a refusal (${id} ${zq.cfg.get('Tips').get('Tips').get(tip)?.dec ?? tip})`, way)
    }
    for (const one of thrown) {
      this.report(`throws ${one}`, way)
    }
    if (said.some((words) => LOCKED.test(words)) && done.length === 0) {
      this.report(`lies on what is locked (${said})`, way)
    }
    if (this.findings.size > known) {
      this.explained.add(path)
    }
    return done.length > 0
  }

  /** All views that a tap in `front` has opened, the topmost first: a page may explain itself. Null: it opened none. */
  private async lookAtNew(front: Node, way: string): Promise<Outcome | null> {
    const outcomes: Outcome[] = []
    const known = new Set([front, ...this.opened])
    // whoever looks for faults needn't win every floor of a tower that leads on to the next one
    const isEnough = () => this.explains && outcomes.length >= MOST_ON
    for (let next = this.walker.front(); next && !known.has(next.node) && !isEnough(); next = this.walker.front()) {
      known.add(next.node)
      outcomes.push(await this.look(next.node, `${way} > ${next.name}`))
    }
    const isAny = (what: keyof Outcome): boolean => outcomes.some((one) => one[what])
    return outcomes.length > 0 ? { hasBrought: isAny('hasBrought'), isExplained: isAny('isExplained') } : null
  }

  /** What the dot has opened: further dots, or else the offer itself. */
  private async look(root: Node, way: string, depth = 0): Promise<Outcome> {
    this.opened.push(root)
    const name = this.walker.front()?.name ?? ''
    const isDark = this.lit(root).next().done === true
    const outcome = IS_CHOICE.test(name)
      ? { hasBrought: false, isExplained: true }
      : isDark
        ? await this.takeOffer(root, way, depth)
        : await this.followAll(root, way)
    await this.walker.leave(root)
    this.opened = this.opened.filter((view) => view !== root && view.isValid)
    return { ...outcome, isExplained: outcome.isExplained || HAS_RIVALS.test(name) }
  }

  private async takeOffer(root: Node, way: string, depth = 0): Promise<Outcome> {
    const controls = this.robot.controls(root)
    for (const control of [...controls.filter(isDue), ...controls.filter(isOffer)].slice(0, OFFERS)) {
      const seen = await this.walker.tap(control)
      const here = `${way} > ${control.path}`
      const hasBrought = this.judge(seen, here)
      const next = this.walker.front()?.node
      const isOn = !hasBrought && next !== undefined && !this.opened.includes(next) && depth < DEEPEST
      const outcome = isOn ? await this.look(next, here, depth + 1) : { hasBrought, isExplained: false }
      if (outcome.hasBrought || outcome.isExplained || hasFought(seen) || isHint(seen)) {
        return { hasBrought: outcome.hasBrought, isExplained: true }
      }
    }
    return { hasBrought: false, isExplained: false }
  }
}
