// Plays by following badges only: from the home page down to the control with the badge, whose offer the robot takes.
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
  /** controls from the home page to the badge */
  readonly way: string
  /** lit badges without a lit badge below them: when they go out later, they only marked something new */
  readonly lit?: readonly number[]
}

/** A control with a badge, and the badge's id; 0 if a cell draws its own badge. */
interface Lit {
  readonly control: Control
  readonly badge: number
  readonly dot: Node
}

interface Outcome {
  readonly hasBrought: boolean
  /** every badge that is still lit has a good reason, or was reported */
  readonly isExplained: boolean
}

/** successful taps on one control after which it may stay lit; all cells of a list share them */
const MOST_TAPS = 10
/** the same number for controls that open another view */
const MOST_VISITS = 3
/** cells of a list that bring nothing, before the robot leaves the others alone */
const MOST_ALIKE = 4
/** shining items and large buttons that the robot tries in a view without badges */
const OFFERS = 3
/** views that may open one after the other upon one tap */
const MOST_ON = 6
/** questions and pages between a badge and its offer */
const DEEPEST = 3
/** line-ups, materials, rivals, treasures and ground to dig in: the player makes his own choice there */
const IS_CHOICE =
  /Format|(?:Beauty|Fairy|Matrix)BattleWin|FitWin|DefineWin|Replace|Selected|QuestionPage|RuinsLevelPage|GuildTransRobWin|PeakDuelMatchWin|ZiroDuvMeetWin|MiningWin/
/** pages with badges on which the player also chooses a rival */
const HAS_RIVALS = /^(GuildWarPage|DivinityPage)$/
/** texts that tell the player to do something else first */
const HINTS = /请先|请选择|此处尚空/
/** a badge, or the word that stands on a tab in its place */
const DOT = /red_01$|tsjb_[1-9]\d*$/
const LOCKED = /开启|开放|解锁/

/** Returns the text that the player reads for a text, a key or a tip. */
const asRead = (said: string): string => zq.cfg.get('Tips').get('Tips').get(said)?.dec ?? language.t(said)
const isHint = ({ said }: Seen): boolean => said.some((one) => HINTS.test(asRead(one)))

/** a lost fight may be tried again */
const hasFought = ({ opened }: Seen): boolean => opened.some(({ uiid }) => uiid === UIID.FightSence)

/** Returns the badges of the badge tree, and those that a view draws itself. */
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

/** Returns the innermost control first, because a tab further out would hide it. */
const innermost = (paths: readonly string[]): string | undefined => [...paths].sort((a, b) => depth(b) - depth(a))[0]

const wayTo = (before: string, { path }: Control, badge: number): string =>
  [before, path.replace(/^root\/gui\/(\w+\/)?/, '') + (badge ? ` (${badge})` : '')].filter(Boolean).join(' > ')

export class DotWalk {
  readonly findings = new Map<string, DotFinding>()
  /** findings of this visit */
  private readonly fresh = new Set<string>()
  /** taps on each control since the visit began, by path */
  private readonly taps = new Map<string, number>()
  /** successful taps, by kind of control */
  private readonly fruitful = new Map<string, number>()
  /** controls that bring nothing more */
  private readonly dull = new Set<string>()
  /** controls that only show another part of their view */
  private readonly switches = new Set<string>()
  /** for each of these controls: the lit controls that became visible after a tap on it */
  private readonly behind = new Map<string, readonly string[]>()
  /** controls whose badge is right, or whose fault is known */
  private readonly explained = new Set<string>()
  /** texts shown after the last tap on each control */
  private readonly words = new Map<string, string>()
  /** number of cells of a kind that bring nothing more */
  private readonly alike = new Map<string, number>()

  /** controls of the home page: game seconds of the last visit */
  private readonly followed = new Map<string, number>()
  private until = Number.POSITIVE_INFINITY
  /** views opened one from the other, as far as they are still open */
  private opened: Node[] = []

  /** `explains`: looks for the reason of badges that stay lit */
  constructor(
    private readonly walker: Walker,
    private readonly explains = true,
  ) {}

  private get robot(): Robot {
    return this.walker.robot
  }

  /** Follows all lit badges, or as many as there is time for; `view`: only the badges of this open view. */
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
    // badges for new things go out when the player leaves the view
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

  // ---------------------------------------------------------------- visible badges

  /** Scrolls lists until the lit cell is visible. */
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

  /** Returns the lit controls of a view one after the other. */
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

  /** Tells whether similar cells have brought something often enough. */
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
   * Stops at the control that is found, because a search for others would scroll the lists further. A new cell may still have
   * the badge of the cell before it.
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

  /** With little time the robot begins with the control of the home page that it hasn't followed for longest. */
  private longestAlone(paths: readonly string[]): string | undefined {
    const when = (path: string): number => this.followed.get(path) ?? 0
    return [...paths].sort((a, b) => when(a) - when(b))[0]
  }

  // ---------------------------------------------------------------- the walk

  /** Returns to the view from which the last one was opened; some views close when they open another one. */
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

  /** Reports the badges without a reason; the badge of a tab stands for the content behind the tab. */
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

  /** Tells whether the control, or one behind it, has a badge with a known reason. */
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
      const what = isSwitch ? 'is lit without a reason behind it' : 'stays lit after every tap'
      this.report(`${what}${words && ` ("${words}")`}`, wayTo(way, control, badge), badge)
    }
  }

  /** Checks the badges behind the control first, because the control's own badge stands for them. */
  private async isAnsweredBehind(root: Node, control: Control, way: string): Promise<boolean> {
    const { path } = control
    await this.lookBehind(root, control)
    await this.explain(root, way)
    return (this.behind.get(path) ?? []).some((one) => one !== path && this.isAnswered(one, [path]))
  }

  /** Taps another tab first, because the view may have begun with this one: only a change shows the content behind it. */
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

  /** Tells whether the control leads to other badges or to an offer without a badge. */
  private async leadsOn(root: Node, control: Control, way: string): Promise<boolean> {
    const before = this.walker.front()?.node
    this.robot.look()
    this.robot.tap(control)
    // pages open behind a cloud
    await this.robot.wait(3)
    if (this.robot.look().done.length > 0) {
      // cells of a list take each other's places: this cell may not be the one that brought nothing
      await this.walker.leaveUntil(root === game.root ? undefined : root)
      return true
    }
    const won = this.walker.front()
    if (won && (won.name === 'ExpChapterSucWin' || (won.name === 'CommonGainWin' && isTab(control.node)))) {
      // the idle battle has finished a chapter meanwhile, or a tab has opened a window of awards by itself
      await this.walker.leave(won.node)
    }
    const front = this.walker.front()?.node
    const isElsewhere = front !== before
    if (isElsewhere && front && this.pathsIn(front).length > 0) {
      // the badges of the new view are checked there
      return true
    }
    const lit = this.pathsIn(root)
    if (!isElsewhere && !lit.includes(control.path)) {
      // later taps may light the badge again for another reason
      return true
    }
    const others = lit.filter((path) => path !== control.path)
    // arrows replace the whole page
    const isAnother = isElsewhere || !isTab(control.node)
    if (others.some((path) => isAnother || !this.switches.has(path)) || (await this.liesFurther())) {
      return true
    }
    const { hasBrought, isExplained } = await this.takeOffer(root, way)
    await this.walker.leaveUntil(root === game.root ? undefined : root)
    return hasBrought || isExplained || !this.pathsIn(root).includes(control.path)
  }

  /** Drags lists to their end and back, because some badges stand in hidden parts of a list. */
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

  /** Tells whether a visible badge stands on a control that wasn't tapped yet. */
  private isNewIn(view: Node): boolean {
    const lit = [...dotsIn(view)].flatMap(({ node }) => controlOn(node, view) ?? [])
    return lit.some(({ path }) => !this.taps.has(path))
  }

  /** Follows a badge; returns whether the tap brought something. */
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

  /**
   * Looks at all views that a tap in `front` has opened, the topmost first, since a page may open with an explanation. Returns
   * null if there are none.
   */
  private async lookAtNew(front: Node, way: string): Promise<Outcome | null> {
    const outcomes: Outcome[] = []
    const known = new Set([front, ...this.opened])
    // a search for faults needn't win every floor of a tower that leads on to the next one
    const isEnough = () => this.explains && outcomes.length >= MOST_ON
    // after a lost fight its page opens anew
    const vain = new Set<string>()
    const isNew = ({ node, name }: { readonly node: Node; readonly name: string }): boolean =>
      !known.has(node) && !vain.has(name)
    for (let next = this.walker.front(); next && isNew(next) && !isEnough(); next = this.walker.front()) {
      known.add(next.node)
      const outcome = await this.look(next.node, `${way} > ${next.name}`)
      outcomes.push(outcome)
      if (!outcome.hasBrought) {
        vain.add(next.name)
      }
    }
    const isAny = (what: keyof Outcome): boolean => outcomes.some((one) => one[what])
    return outcomes.length > 0 ? { hasBrought: isAny('hasBrought'), isExplained: isAny('isExplained') } : null
  }

  /** Follows the badges of an opened view, or takes its offer if there are none. */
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
