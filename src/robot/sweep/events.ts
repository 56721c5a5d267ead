// Plays each event with a rich player from the first day of its calendar turn: he takes its offers, comes every day and sees
// its end.

import { turnOf } from '../../../world/calendar'
import { plans } from '../../../world/eventKinds'
import { roundOf } from '../../../world/eventRounds'
import { collector } from '../../../world/testing'
import { UIID, type ViewName } from '../../app/registry'
import { DAY, MINUTE } from '../../app/spans'
import { zq } from '../../app/zq'
import { game, Label, type Node } from '../../engine'
import { RaceItem } from '../../events/ranks/RaceItem'
import { YunBasePanel } from '../../events/YunBasePanel'
import { RankComp } from '../../ranks/RankComp'
import { XList } from '../../ui'
import { DotWalk } from '../dots'
import { isDue, isOffer } from '../hand'
import { inGame } from '../home'
import type { Robot } from '../Robot'
import { Walker } from '../Walker'

/** game seconds for badges, and the number of other controls that the robot tries */
const [DOTS, OFFERS] = [60, 8] as const
/** events with a page of their own, by their modules */
const PAGES: { readonly [module: number]: ViewName | undefined } = {
  69: 'ImmortalsActPage',
  89: 'NvWaBuTianPage',
  92: 'FuXingLaiLinWin',
  97: 'PanGuChuangShiPage',
  231: 'DemonMonkeyPage',
  249: 'FairyDemonPage',
}
/** texts about things that open on a later day, when there is no later day */
const TOO_LATE = /第\d+[天日](开启|开放|可领)/
const BY_MAIL = /结束[^。]*以邮件送达/

/** Lists the first and the second turn of each event. */
export const eventTurns = (): string[] =>
  [...Object.keys(PAGES).map(Number), ...plans.filter(({ isOver }) => !isOver).map(({ id }) => id)]
    .filter((id) => turnOf(id) !== undefined)
    .flatMap((id) => [1, 2].map((turn) => `${id} ${turn}`))

const wordsOf = (root: Node): string =>
  root
    .getComponentsInChildren(Label)
    .filter(({ node }) => node.activeInHierarchy)
    .map(({ text }) => text)
    .join(' ')

class EventVisit {
  readonly lines: string[] = []
  private readonly walker: Walker

  constructor(
    private readonly robot: Robot,
    private readonly id: number,
  ) {
    this.walker = new Walker(robot, 1)
  }

  private say(what: string): void {
    if (!this.lines.includes(what)) {
      this.lines.push(what)
    }
  }

  private get secondsLeft(): number {
    const { world, state } = this.robot.own.visitor.player
    return roundOf(world, state.nid, { id: this.id, days: 7 }).end - world.now()
  }

  private get letters(): number {
    return this.robot.own.visitor.state.mailbox?.mails.length ?? 0
  }

  private async open(): Promise<Node | undefined> {
    await this.walker.leaveUntil()
    this.robot.look()
    const page = PAGES[this.id]
    zq.module.open(page ? UIID[page] : this.id)
    await this.robot.wait(2)
    const { node } = this.walker.front() ?? {}
    const { thrown, said } = this.robot.look()
    for (const fault of thrown) {
      this.say(`throws ${fault}`)
    }
    if (!node) {
      this.say(`can't be opened (${said})`)
    }
    return node
  }

  /** Checks the event's contents on the first day. */
  private lookAt(root: Node): void {
    const lists = root.getComponentsInChildren(XList)
    // the player has to choose something elsewhere first, and a button leads there
    if (lists.some(({ empty }) => empty?.activeInHierarchy && this.robot.controls(empty).length > 0)) {
      return
    }
    // a player without a place in the ranking gets no award
    const races = root.getComponentsInChildren(RaceItem).filter(({ data }) => !data?.index)
    const none = [...races, ...root.getComponentsInChildren(RankComp)].flatMap(({ node }) =>
      node.getComponentsInChildren(XList),
    )
    for (const list of lists) {
      if (list.node.activeInHierarchy && list.data.length === 0 && !none.includes(list)) {
        this.say(`has nothing in ${list.node.name}`)
      }
    }
  }

  private async play(root: Node): Promise<void> {
    const { robot, walker } = this
    const walk = new DotWalk(walker, false)
    await walk.visit(robot.seconds + DOTS, root)
    for (const { what, way } of walk.findings.values()) {
      this.say(`${what} ${way}`)
    }
    for (const control of root.isValid ? robot.controls(root).filter(isOffer).slice(0, OFFERS) : []) {
      const { refused, thrown } = await walker.tap(control)
      for (const { id, tip } of refused) {
        this.say(`${control.path} is refused (${id} ${zq.cfg.get('Tips').get('Tips').get(tip)?.dec ?? tip})`)
      }
      for (const fault of thrown) {
        this.say(`throws ${fault}`)
      }
      await walker.leaveUntil(root)
    }
  }

  /** Plays every day until the last minute of the event. */
  private async live(): Promise<void> {
    while (this.secondsLeft > DAY) {
      this.robot.own.wait(DAY)
      await this.robot.wait(1)
    }
    this.robot.own.wait(this.secondsLeft - MINUTE)
    await this.robot.wait(1)
  }

  private async end(): Promise<void> {
    const { robot } = this
    const root = await this.open()
    if (!root) {
      return
    }
    const words = wordsOf(root)
    const tooLate = TOO_LATE.exec(words)
    if (tooLate) {
      this.say(`still says on its last day: ${tooLate[0]}`)
    }
    const isOwed = robot.controls(root).some(isDue) || BY_MAIL.test(words)
    const before = this.letters
    robot.own.wait(MINUTE)
    await robot.wait(3)
    if (isOwed && this.letters === before) {
      this.say('sends no mail at its end')
    }
    // some events begin another round the next morning
    const isOver = this.secondsLeft <= 0
    if (
      isOver &&
      game.root.getComponentsInChildren(YunBasePanel).some(({ actId, node }) => actId === this.id && node.active)
    ) {
      this.say('stays open when it is over')
    }
  }

  async run(): Promise<void> {
    const root = await this.open()
    if (root) {
      this.lookAt(root)
      await this.play(root)
      await this.live()
      await this.end()
    }
  }
}

/** Plays one turn of an event; `job`: the event and the number of the turn. */
export async function meetEvent(job: string): Promise<string[]> {
  const [event = 0, turn = 1] = job.split(' ').map(Number)
  const robot = await inGame(() => collector({ event, turn }))
  const visit = new EventVisit(robot, event)
  await visit.run()
  return visit.lines.map((line) => `${job}: ${line}`)
}
