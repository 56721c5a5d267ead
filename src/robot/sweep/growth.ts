// Raises everything that can grow by one step in its own window and compares the promised gains with the line-up.
import { Ask, Tell } from '../../../proto'
import type { Received } from '../../../proto/frames'
import { type NetTeam, netTeam } from '../../../world/teams'
import { veteran } from '../../../world/testing'
import { AttrEnum } from '../../app/attributes/AttrEnum'
import { models, UIID, type ViewName } from '../../app/registry'
import { zq } from '../../app/zq'
import { BattleCtr } from '../../battle/BattleCtr'
import type { TeamRecord } from '../../battle/BattleInput'
import { runBattle } from '../../battle/runBattle'
import { fightTables } from '../../battle/service/fightTables'
import { differences, factsOf } from '../../battle/testing/agreement'
import { Label, type Node } from '../../engine'
import { named } from '../../engine/testing'
import { CardVO } from '../../partners/CardVO'
import { inFront, pass } from '../../playing'
import { ComBuyButton, XList } from '../../ui'
import { spotOn } from '../hand'
import { inGame } from '../home'
import type { Robot } from '../Robot'
import { theWorld } from './fights'
import { companions, energy, growing, type Step } from './growthViews'

const OWN_CARD = Ask.player
const GIFT = Ask.gmThings
const MANY = 5000
/** difference that texts may lose by rounding */
const ROUNDED = 0.01
const MEMBERS = 5
/** with so many stars a partner has all of his skills */
const MANY_STARS = 12
/** steps that the veteran still has to do on a ladder, at most */
const LONGEST_LADDER = 12
/** keys of tips for the end of a ladder */
const AT_THE_TOP = /full|man(ji|xing)/i
const WAYS: readonly number[] = [UIID.ItemGetWayWin, UIID.AllItemGetWayWin]
/** enough fights for all partners to take part */
const SEEDS = Array.from({ length: 24 }, (_, at) => at + 1)
const NUMBER = /\d+(?:\.\d+)?[万亿%]?/g
const UNITS: { readonly [unit: string]: number } = { 万: 1e4, 亿: 1e8, '%': 0.01 }

const numberIn = (text: string): number => Number.parseFloat(text) * (UNITS[text.slice(-1)] ?? 1)

interface Words {
  readonly node: Node
  readonly text: string
  /** the attribute that the text names, 0 for none */
  readonly id: number
  readonly numbers: readonly number[]
}

function wordsIn(view: Node): Words[] {
  const rows = zq.cfg.get('Attribute').get('Attribute').values
  const idOf = (text: string): number => {
    const name = text.replace(/\s/g, '').replace(/[：:+\d.万亿%]+$/, '')
    return rows.find((row) => row.attribute_name === name)?.id ?? 0
  }
  return view
    .getComponentsInChildren(Label)
    .filter(({ node }) => node.activeInHierarchy)
    .map(({ node, text }) => ({ node, text, id: idOf(text), numbers: (text.match(NUMBER) ?? []).map(numberIn) }))
}

const plain = ({ name }: Node): string => name.replace(/\d/, '')

/**
 * Returns the gain shown beside an attribute, or the difference of its old and new value. They stand in the same row or in a
 * similar one.
 */
function gainOf(one: Words, all: readonly Words[]): number | undefined {
  const box = (node: Node, level: number): Node | null => (level === 0 ? node : box(node.parent ?? node, level - 1))
  const rows = [1, 2, 3, 4, 5].map((level) => all.filter(({ node }) => box(node, level) === box(one.node, level)))
  const own = rows.filter((row) => row.every(({ id }) => id === 0 || id === one.id))
  const alike = all.filter(({ id, node }) => id === one.id && plain(node) === plain(one.node))
  const [now, next] =
    [...own, alike].map((row) => row.flatMap(({ numbers }) => numbers)).find((numbers) => numbers.length === 2) ?? []
  const [gain] = one.text.endsWith('+') ? (own[0] ?? []).flatMap(({ numbers }) => numbers) : []
  return gain ?? (next === undefined || now === undefined ? undefined : next - now)
}

/** Returns the attributes that rise according to the view, and their gains. */
function toldBy(view: Node): Map<number, number> {
  const all = wordsIn(view)
  const gains = all.filter(({ id }) => id > 0).map((one) => [one.id, gainOf(one, all)] as const)
  return new Map(gains.flatMap(([id, gain]): [number, number][] => (gain === undefined ? [] : [[id, gain]])))
}

const ownTeam = (): TeamRecord => new BattleCtr().MakeUserTeam()

/** Returns the strength of all partners and companions, to see whether a step has changed any. */
const strengths = (): string =>
  JSON.stringify([
    models.RoleModel.vo.click_hurt,
    ...models.CardModel.getAllCards().map(({ power }) => power),
    ...Object.values(companions).flatMap(({ own }) => own().map((one) => one.getAttributes().getPower())),
  ])

function priceOn(control: Node | null): (readonly [code: number, count: number])[] {
  const { cost = [] } = (control?.getComponent(ComBuyButton) ?? {}) as unknown as {
    cost?: readonly (readonly unknown[])[]
  }
  return cost.flatMap(([code, count]) =>
    typeof code === 'number' && typeof count === 'number' ? [[code, count] as const] : [],
  )
}

/** All partners of the game, each with all of his skills. */
const everyPartner = (): CardVO[] =>
  zq.cfg
    .get('Partner')
    .get('Partner')
    .values.filter(({ camp }) => camp)
    .map(({ id }) => new CardVO({ code: id, star: MANY_STARS }))

/**
 * Tells whether a fight changes when one side has more of the attribute and both sides have some of the others. All partners
 * fight in turn, since some attributes count only against a class, or against a state that few skills cause.
 */
function countsInFights(id: number): boolean {
  const rates = AttrEnum.getFinallyAttrs().filter((one) => one > 2000)
  const cards = everyPartner()
  const teamWith = (seed: number, share: number, more: number): TeamRecord => {
    // an attribute that another one resists has an odd number, and the other one has the next number
    const some = Object.fromEntries(rates.map((one) => [one, one % 2 === 1 ? share : 0]))
    const team = ownTeam()
    for (const [at, unit] of Object.values(team.stance).entries()) {
      const card = cards[(seed * MEMBERS + at) % cards.length] as CardVO
      unit.code = card.code
      unit.skills = Object.fromEntries(card.getSkills())
      const attributes = { ...unit.base_attribute, ...some }
      const value = Number(attributes[id] ?? 0)
      unit.base_attribute = { ...attributes, [id]: id < 2000 ? value * (1 + more) : value + more }
    }
    return team
  }
  const fight = (more: number, seed: number): string => {
    const [challenge_team, rival_team] = [teamWith(seed, 0.1, more), teamWith(seed, 0.3, 0)]
    const input = { id: 1, seed, round_max: 15, challenge_team, rival_team, pvp: true }
    return JSON.stringify(runBattle(input, fightTables()).stats.preUnitVo)
  }
  return SEEDS.some((seed) => fight(0, seed) !== fight(0.5, seed))
}

/** attribute -> whether it counts in fights */
const known = new Map<number, boolean>()

class Growing {
  readonly lines = new Set<string>()

  constructor(
    private readonly robot: Robot,
    private readonly step: Step,
  ) {}

  private async open(): Promise<Node | null> {
    const { view, data, chosen, first } = this.step
    const who = chosen?.()
    if (who) {
      this.robot.ask(GIFT, { items: [{ key: who.chip, value: MANY }, energy] })
    }
    if (first) {
      this.robot.ask(...first())
    }
    zq.module.clear(true)
    await pass(0.5)
    const node = await zq.module.openAsync(UIID[view as ViewName], data?.() as never)
    await pass(1)
    if (node && who) {
      const lists = (node as Node).getComponentsInChildren(XList<{ readonly code?: number }>)
      const strip = lists.find(({ data }) => data.some((one) => one?.code === who.code))
      strip?.setClickIndex(strip.data.findIndex((one) => one?.code === who.code))
      await pass(1)
    }
    return node as Node | null
  }

  /** Taps one control after the other and returns the price on the last one. */
  private async tap(): Promise<{ price: readonly (readonly [number, number])[]; held: readonly number[] }> {
    let price: (readonly [number, number])[] = []
    let held: number[] = []
    for (const name of this.step.taps) {
      const control = inFront(name) ?? named(name)
      const at = control && spotOn(control)
      if (!control || !at) {
        break
      }
      price = priceOn(control)
      held = price.map(([code]) => models.BagModel.getItemCount(code))
      this.robot.tap({ node: control, at })
      await this.robot.wait(this.step.seconds ?? 2)
    }
    return { price, held }
  }

  /** Raises one step and checks the view's promises. */
  async raise(): Promise<void> {
    const { robot, lines } = this
    const view = await this.open()
    const told = view ? toldBy(view) : new Map<number, number>()
    const [team, strength] = [factsOf(netTeam(ownTeam())), strengths()]
    robot.look()
    const { price, held } = await this.tap()
    const { done, refused, said } = robot.look()
    if (done.length === 0) {
      lines.add(`doesn't grow: ${JSON.stringify(refused)} ${said}`)
      return
    }
    for (const [at, [code, count]] of price.entries()) {
      const taken = (held[at] ?? 0) - models.BagModel.getItemCount(code)
      if (taken !== count) {
        lines.add(`takes ${taken} of ${code}, the button says ${count}`)
      }
    }
    this.comparePower()
    if (strengths() === strength) {
      lines.add('no partner is any stronger')
    }
    const now = factsOf(netTeam(ownTeam()))
    this.compareWorld(now)
    this.compareGains(told, team, now)
  }

  private comparePower(): void {
    const { power } = models.RoleModel
    const real = models.RoleModel.refreshPower()
    if (power !== real) {
      this.lines.add(`the power stays at ${power}, where it is ${real}`)
    }
  }

  private compareWorld(now: ReturnType<typeof factsOf>): void {
    const card = this.robot.own.visitor.ask(OWN_CARD, { role_id: String(models.RoleModel.role_id) })
    const { formation } = (card.find(({ id }) => id === Tell.player) as Received).body as { formation: NetTeam }
    for (const line of differences(now, factsOf(formation))) {
      this.lines.add(line)
    }
  }

  private compareGains(
    told: ReadonlyMap<number, number>,
    before: ReturnType<typeof factsOf>,
    now: ReturnType<typeof factsOf>,
  ): void {
    const gains = new Map<number, number>()
    for (const [name, value] of now) {
      const id = Number(/attribute (\d+)$/.exec(name)?.[1])
      const gain = value - (before.get(name) ?? 0)
      if (gain < 0 && !this.step.isChance) {
        this.lines.add(`${name} falls by ${-gain}`)
      }
      if (id > 1000 && gain !== 0) {
        gains.set(id, Math.max(gain, gains.get(id) ?? 0))
      }
    }
    for (const [id, gain] of told) {
      const real = gains.get(id) ?? 0
      if (gains.size > 0 && real < gain * (1 - ROUNDED)) {
        this.lines.add(`attribute ${id} rises by ${real}, the view promises ${gain}`)
      }
    }
    for (const id of gains.keys()) {
      known.set(id, known.get(id) ?? countsInFights(id))
      if (!known.get(id)) {
        this.lines.add(`attribute ${id} does nothing in a fight`)
      }
    }
  }

  /** Raises the last steps of the ladder, where the view must not ask for materials any more. */
  async finish(): Promise<void> {
    for (let steps = 0; steps < LONGEST_LADDER; steps++) {
      await this.open()
      this.robot.look()
      await this.tap()
      const { done, refused, opened, said } = this.robot.look()
      if (done.length === 0) {
        const isAsked = opened.some(({ uiid }) => WAYS.includes(uiid)) || refused.length + said.length > 0
        if (isAsked && !said.some((words) => AT_THE_TOP.test(words))) {
          this.lines.add(`asks for more after step ${steps}: ${JSON.stringify(refused)} ${said}`)
        }
        return
      }
    }
  }
}

function lineUpCompanions(robot: Robot): void {
  for (const { own, request } of Object.values(companions)) {
    for (const [at, { code }] of own().entries()) {
      robot.ask(request, { formation_id: 1, index: at + 1, code })
    }
  }
}

/** sets of tables that give attributes */
const GIVING = [
  'Equip',
  'MonsterSoul',
  'GuildSkill',
  'Skill',
  'Beauty',
  'Fairy',
  'Matrix',
  'Precious',
  'Partner',
] as const

/** Returns the attributes that tables give and no fight reads. */
function idleAttributes(): string[] {
  const tables = GIVING.map((set) => [set, JSON.stringify(zq.cfg.get(set))] as const)
  return AttrEnum.getFinallyAttrs().flatMap((id) => {
    const [giver] = tables.find(([, text]) => text.includes(`"${id}":`)) ?? []
    return giver && !countsInFights(id)
      ? [`tables of ${giver} give attribute ${id}, which does nothing in a fight`]
      : []
  })
}

/** suffix of jobs that go to the end of a ladder */
const AT_THE_END = ' at the end'
const ATTRIBUTES = 'attributes'
export const growthJobs = [
  ATTRIBUTES,
  ...Object.keys(growing),
  ...Object.entries(growing).flatMap(([name, { isLoose }]) => (isLoose ? [] : [name + AT_THE_END])),
]

/** Returns the faults found when this robot does the job. */
export async function growWith(robot: Robot, job: string): Promise<string[]> {
  if (job === ATTRIBUTES) {
    return idleAttributes()
  }
  const growth = new Growing(robot, growing[job.replace(AT_THE_END, '')] as Step)
  if (job.endsWith(AT_THE_END)) {
    await growth.finish()
  } else {
    lineUpCompanions(robot)
    await growth.raise()
  }
  return [...growth.lines].map((line) => `${job}: ${line}`)
}

export const grow = async (job: string): Promise<string[]> =>
  growWith(await inGame(job.endsWith(AT_THE_END) ? veteran : await theWorld()), job)
