// Tests taps on a bad connection: every control of a view is tapped twice, refused, left without an answer, and left by
// closing its view.
import { Ask } from '../../../proto'
import { LayerType, UIConfigData, type UIConfigRow, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { Button, type Node } from '../../engine'
import { samplesOf } from '../../samples'
import { OwnBars } from '../../ui/layers/OwnBars'
import { slowFiles } from '../../ui/testing'
import { BaseButton } from '../../ui/widgets/BaseButton'
import { type Control, isTab } from '../hand'
import type { Asked, Robot, Seen } from '../Robot'

export interface Finding {
  readonly view: string
  /** number of the view's sample */
  readonly sample: number
  readonly control: string
  readonly words: string
  readonly what: string
}

/** The robot's place: a view, and the taps in it that led there. */
interface Place {
  readonly row: UIConfigRow
  readonly sample: number
  readonly data: unknown
  readonly way: readonly string[]
}

/** seconds between two quick taps, and seconds until animations are over */
const [TWICE, PLAYED] = [0.1, 4]
/** seconds after an answer until the control can be tapped again */
const RESTED = 0.6
/** cells of a list that the robot tries */
const ALIKE = 2
/** levels of tabs within tabs, and of questions after taps */
const DEEPEST = 2
/** controls that the robot tries first to leave a view */
const LEAVES = /(close|back|return|can(c)?el|blank|mask|sure)[^/]*$/i

/** Views that a player can't leave, or not as soon as the robot tries, with the event that ends them, by view or by sample. */
const STAYING: { readonly [view: string]: string } = {
  FightSence: 'the fight that it shows',
  QuestionCountdownWin: 'the seconds that it counts, and nobody counts them for the robot',
  QuestionPage: 'the countdown in front of it',
  GuildFreePkIngWin: 'the fights that run behind it',
  MiniGame: 'the game; its way out shows after twenty seconds',
  CreateRolePage: 'a role',
  'ForceUpdateWin#0': 'the update',
  'NetErrorWin#0': 'another login: somebody else plays now',
  FengjinAlertWin: 'another login: this account is banned',
}

/** places below the window and above it */
const BESIDE = [20, 1260].map((y) => ({ x: 360, y }))

/** The game's own bar lies below the page, or the page closes by itself. */
const isLeftByTheGame = (root: Node, { layer }: UIConfigRow): boolean =>
  layer === LayerType.UI && root.getComponentsInChildren(OwnBars).every(({ bottom }) => !bottom)

const asText = ({ id, body }: Asked): string => `${id} ${JSON.stringify(body)}`
const isAmong =
  (others: readonly Asked[]) =>
  (one: Asked): boolean =>
    others.some((other) => asText(other) === asText(one))
const isAskedIn = (seen: Seen, asked: readonly Asked[]): boolean => seen.asked.some(({ id }) => id === asked[0]?.id)
/** requests without an answer: they only tell the server what the player has seen */
const NOTES: readonly number[] = [Ask.readNews]
/** the request for a player's details, which pictures of players send by themselves */
const WHO = Ask.player
/** Tells whether the opener of the view has given it the actions of its buttons. */
const asksForOthers = (data: unknown): boolean =>
  typeof data === 'object' &&
  data !== null &&
  Object.values(data).some((one) => typeof one === 'function' || typeof one?.func === 'function' || one?.runWith)

export class TapSweep {
  private readonly findings: Finding[] = []
  /** number of controls tried, by kind */
  private readonly tried = new Map<string, number>()

  /** requests that the view sends without a tap */
  private readonly idle = new Set<string>()

  constructor(private readonly robot: Robot) {}

  /** Returns the requests sent by the tap, without those of a view or panel that the tap has opened. */
  private wishes({ asked, opened }: Pick<Seen, 'asked' | 'opened'>, { node }: Control): Asked[] {
    const isAlone = opened.length === 0 && this.robot.isWithinReach(node)
    const wishes = asked.filter(({ id }) => !NOTES.includes(id))
    return wishes.filter((one) => one.byTap || (isAlone && !this.idle.has(asText(one))))
  }

  /** `sets`: data to open the view with, in place of its samples */
  async sweep(view: string, sets?: readonly unknown[]): Promise<Finding[]> {
    const row = Object.values(UIConfigData).find(({ name }) => name === view)
    if (!row) {
      throw new Error(`no view is called "${view}"`)
    }
    this.tried.clear()
    this.idle.clear()
    // samples may need answers to their requests
    this.robot.answerAgain()
    for (const [sample, data] of (sets ?? samplesOf(view)).entries()) {
      const place = { row, sample, data, way: [] }
      await this.tryToLeave(place)
      await this.tryControls(place)
    }
    return this.findings.splice(0)
  }

  private report(place: Place, control: Control | null, what: string): void {
    const { row, sample, way } = place
    const path = [...way, control?.path ?? ''].join(' > ').replaceAll(`${row.name}/`, '')
    this.findings.push({ view: row.name, sample, control: path, words: control?.words ?? '', what })
  }

  private reportThrown(place: Place, control: Control | null, thrown: readonly string[], when: string): void {
    for (const one of new Set(thrown)) {
      this.report(place, control, `throws ${when}: ${one}`)
    }
  }

  // ---------------------------------------------------------------- the way to a place

  /** Opens the view on a good connection, with no other view open. */
  private async reach({ row, data, way }: Place): Promise<Node | null> {
    const { robot } = this
    robot.answerAgain()
    slowFiles.letCome()
    zq.module.clear(true)
    await robot.wait(0.3)
    zq.module.open(row.uiid, data as never)
    await robot.wait(1)
    let root = robot.view(row.uiid)
    for (const path of way) {
      const control = root && robot.controls(root).find((one) => one.path === path)
      if (!control) {
        return null
      }
      robot.look()
      robot.tap(control)
      await robot.wait(0.8)
      const opened = robot.look().opened.at(-1)
      root = (opened && robot.view(opened.uiid)) ?? root
    }
    return root
  }

  // ---------------------------------------------------------------- windows that can't be closed

  /** Tries to close the view, also when its pictures and effects never load: the view itself is in memory by then. */
  private async tryToLeave(place: Place): Promise<void> {
    const { robot } = this
    const root = await this.reach(place)
    this.reportThrown(place, null, robot.look().thrown, 'when it opens')
    const { row, sample } = place
    if (!root || isLeftByTheGame(root, row) || row.name in STAYING || `${row.name}#${sample}` in STAYING) {
      return
    }
    if (!(await this.canLeave(place, root))) {
      this.report(place, null, "can't be closed")
      return
    }
    zq.module.clear(false)
    await robot.wait(0.3)
    slowFiles.hold()
    zq.module.open(place.row.uiid, place.data as never)
    await robot.wait(1)
    const bare = robot.view(place.row.uiid)
    if (bare && !(await this.canLeave(place, bare))) {
      this.report(place, null, "can't be closed while pictures and effects don't load")
    }
    this.reportThrown(place, null, robot.look().thrown, "while pictures and effects don't load")
  }

  private async canLeave(place: Place, root: Node): Promise<boolean> {
    const { robot } = this
    const isOpen = () => root.isValid && root.activeInHierarchy && robot.view(place.row.uiid) === root
    robot.holdAnswers()
    // the first tap may only end an animation, and some animations take their time
    for (let round = 0; round < 3; round++) {
      const controls = robot.controls(root).sort((a, b) => Number(LEAVES.test(b.path)) - Number(LEAVES.test(a.path)))
      for (const way of [...BESIDE, ...controls]) {
        'node' in way ? robot.tap(way) : robot.touch(way)
        await robot.wait(0.8)
        if (!isOpen()) {
          return true
        }
        const { opened, thrown } = robot.look()
        await this.agree(opened)
        if (!isOpen()) {
          return true
        }
        this.close(opened)
        this.reportThrown(place, null, thrown, 'when it is to be closed')
      }
      robot.swipe()
      await robot.wait(PLAYED)
    }
    return false
  }

  /** Confirms the questions that open when a view is left. */
  private async agree(opened: Seen['opened']): Promise<void> {
    for (const { uiid } of opened.filter(({ data }) => asksForOthers(data))) {
      const question = this.robot.view(uiid)
      const sure = question && this.robot.controls(question).find(({ path }) => /sure/i.test(path))
      if (sure) {
        this.robot.tap(sure)
        await this.robot.wait(0.8)
      }
    }
  }

  // ---------------------------------------------------------------- controls

  private isNew({ kind }: Control): boolean {
    const times = this.tried.get(kind) ?? 0
    this.tried.set(kind, times + 1)
    return times < ALIKE
  }

  private async tryControls(place: Place): Promise<void> {
    const { robot } = this
    let root = await this.reach(place)
    if (!root) {
      return
    }
    const controls = robot.controls(root).filter((one) => this.isNew(one))
    if (controls.length === 0) {
      return
    }
    robot.look()
    robot.holdAnswers()
    await robot.wait(PLAYED)
    for (const one of robot.look().asked) {
      this.idle.add(asText(one))
    }
    for (const { path } of controls) {
      if (!root?.isValid || !root.activeInHierarchy) {
        root = await this.reach(place)
      }
      const control = root && robot.controls(root).find((one) => one.path === path)
      if (!control || !root) {
        continue
      }
      if (await this.tryControl(place, control)) {
        root = null
      }
    }
  }

  /** Tests a control; returns whether the view has to be opened again. */
  private async tryControl(place: Place, control: Control): Promise<boolean> {
    const { robot } = this
    robot.look()
    robot.holdAnswers()
    robot.tap(control)
    await robot.wait(TWICE)
    const atOnce = robot.look()
    // touches the same place, even if another control lies there now
    robot.touch(control.at)
    await robot.wait(PLAYED)
    const later = robot.look()
    this.reportUnread(place, control, atOnce, later)
    const opened = [...atOnce.opened, ...later.opened]
    const asked = this.wishes({ asked: [...atOnce.asked, ...later.asked], opened }, control)
    this.reportThrown(place, control, [...atOnce.thrown, ...later.thrown], 'when it is tapped')
    if (place.way.length < DEEPEST) {
      const isQuestion = opened.some(({ data }) => asksForOthers(data))
      if (isQuestion || isTab(control.node)) {
        await this.tryControls({ ...place, way: [...place.way, control.path] })
        return true
      }
    }
    this.close(opened)
    if (asked.length === 0) {
      return opened.length > 0
    }
    const twice = asked.map(asText).find((text, at, all) => all.indexOf(text) !== at)
    if (twice && !control.node.getComponent(BaseButton)?.isQuick) {
      this.report(place, control, `sends twice: ${twice}`)
    }
    await this.tapAfterRefusal(place, control, asked)
    await this.leaveMeanwhile(place, control, asked)
    if (atOnce.asked.length === 0) {
      if (place.row.layer === LayerType.UI) {
        await this.leaveMeanwhile(place, control, asked, true)
      }
      await this.tapWithoutFiles(place, control, asked)
    }
    return true
  }

  /** Reports a second tap that agrees to a view opened by the first tap, because the player can't have read it yet. */
  private reportUnread(place: Place, control: Control, { opened }: Seen, { asked }: Seen): void {
    const wish = opened.length > 0 && asked.find(({ byTap }) => byTap)
    if (wish && !this.robot.isWithinReach(control.node)) {
      this.report(place, control, `a second tap agrees to what it has opened: ${asText(wish)}`)
    }
  }

  private close(opened: Seen['opened']): void {
    for (const { uiid } of opened) {
      zq.module.remove(uiid, true)
    }
  }

  private async tapAfterRefusal(place: Place, control: Control, asked: readonly Asked[]): Promise<void> {
    const { robot } = this
    const { node } = control
    robot.refuseAll()
    await robot.wait(RESTED)
    const refused = robot.look()
    this.reportThrown(place, control, refused.thrown, 'when it is refused')
    this.close(refused.opened)
    const root = robot.view(place.row.uiid)
    if (!node.isValid || root === null) {
      return
    }
    const before = robot.picture(root)
    if (!robot.tap(control)) {
      this.findWhatIsLocked(place, control, asked)
      return
    }
    await robot.wait(PLAYED)
    const again = robot.look()
    const isAnswered =
      again.asked.length + again.opened.length + again.said.length > 0 || robot.picture(root) !== before
    // an open tab does nothing, and a place on a map may be empty now
    const isDead = !isAnswered && !isTab(node) && node.getComponent(BaseButton)
    // a running contest may have sent the request by itself
    if (isDead && (asked.some(({ byTap }) => byTap) || (await this.asksAnew(place, control, asked)))) {
      this.report(place, control, `stays dead after a refusal (${asked.map(({ id }) => id)})`)
    }
    robot.refuseAll()
  }

  /** Reports a view without any control that can be tapped. Another panel of the view may cover the tapped control. */
  private findWhatIsLocked(place: Place, control: Control, asked: readonly Asked[]): void {
    const { node } = control
    const root = this.robot.view(place.row.uiid)
    const ids = asked.map(({ id }) => id)
    // the control has turned a page, and there is no further one
    const isAtEnd = !node.activeInHierarchy && ids.every((id) => id === WHO)
    if (root && this.robot.controls(root).length === 0) {
      this.report(place, control, `locks all of the view for good after a refusal (${ids})`)
    } else if (!isAtEnd && (!node.activeInHierarchy || node.getComponent(Button)?.interactable === false)) {
      this.report(place, control, `has gone or is locked after a refusal (${ids})`)
    }
  }

  /** `comesBack`: another page only covers the view for a while */
  private async leaveMeanwhile(
    place: Place,
    { path }: Control,
    asked: readonly Asked[],
    comesBack = false,
  ): Promise<void> {
    const { robot } = this
    const root = await this.reach(place)
    const control = root && robot.controls(root).find((one) => one.path === path)
    if (!control) {
      return
    }
    robot.look()
    robot.holdAnswers()
    robot.tap(control)
    await robot.wait(TWICE)
    robot.look()
    if (comesBack) {
      zq.module.execOPen(UIID.EquipPage)
      await robot.wait(PLAYED)
      zq.module.remove(UIID.EquipPage, true)
    } else {
      zq.module.clear(true)
    }
    await robot.wait(PLAYED)
    const after = robot.look()
    robot.refuseAll()
    await robot.wait(1)
    const late = after.asked.filter(isAmong(asked))
    if (late.length > 0) {
      const when = comesBack ? 'another page lay over the view' : 'the view was left'
      this.report(place, control, `asks after ${when}: ${late.map(asText)}`)
    }
    this.reportThrown(place, control, [...after.thrown, ...robot.look().thrown], 'after the view was left')
  }

  /** Taps the control again with all files loaded, to see whether it sends the request. */
  private async asksAnew(place: Place, { path }: Control, asked: readonly Asked[]): Promise<boolean> {
    const { robot } = this
    const root = await this.reach(place)
    const control = root && robot.controls(root).find((one) => one.path === path)
    robot.look()
    robot.holdAnswers()
    if (control) {
      robot.tap(control)
      await robot.wait(PLAYED)
    }
    return isAskedIn(robot.look(), asked)
  }

  private async tapWithoutFiles(place: Place, { path }: Control, asked: readonly Asked[]): Promise<void> {
    const { robot } = this
    const root = await this.reach(place)
    const control = root && robot.controls(root).find((one) => one.path === path)
    if (!control) {
      return
    }
    robot.look()
    robot.holdAnswers()
    slowFiles.hold()
    robot.tap(control)
    await robot.wait(2 * PLAYED)
    const seen = robot.look()
    // the first tap may have needed an earlier choice, and a running contest may have sent the request by itself
    if (seen.said.length === 0 && !isAskedIn(seen, asked) && (await this.asksAnew(place, control, asked))) {
      this.report(place, control, `never asks while an effect doesn't load (${asked.map(({ id }) => id)})`)
    }
    this.reportThrown(place, control, seen.thrown, "while an effect doesn't load")
    slowFiles.letCome()
    await robot.wait(PLAYED)
    const late = robot.look().asked.filter(isAmong(asked))
    if (late.length > 0 && seen.asked.some(isAmong(late))) {
      this.report(place, control, `asks again when the effect has come: ${late.map(asText)}`)
    }
    robot.refuseAll()
  }
}
