// Fights every mode with line-ups that change in between, and tells where a fight is settled otherwise than it was shown.
import { Ask } from '../../../proto'
import type { collector } from '../../../world/testing'
import { provide, WITH_FEATURES } from '../../app/facade'
import { FormConst } from '../../app/items/teams/FormConst'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { BattleCtr } from '../../battle/BattleCtr'
import { FightCtr } from '../../battle/FightCtr'
import { fightsHeld } from '../../battle/testing/agreement'
import { breaches } from '../../engine/testing'
import { pass } from '../../playing'
import { inGame } from '../home'
import type { Robot } from '../Robot'
import { modes } from './modes'

type Who = typeof collector

/** seconds in which a fight begins, at the latest */
const PATIENCE = 4

/** The world's own game, as a server has one: in the client's it would work line-ups out in the client's own models. */
export async function theWorld(): Promise<Who> {
  const { theWorlds } = await import(`${import.meta.url}?world`)
  return theWorlds
}

const main = () => models.FormModel.getMain()
const members = () => main().getMembers(true)
const bench = () => models.CardModel.getAllCards().filter(({ code }) => main().getMemberIndex(code) < 0)
const command = (words: string): void => zq.net.sendMsg(Ask.gmCommand, { command: words })

/** What players do between two fights. */
const changes = {
  'as it is': () => undefined,
  'after partners were swapped': () => {
    const [grown, newcomer] = [members()[0], bench().at(-1)]
    const index = main().getMemberIndex(grown?.code ?? 0)
    zq.net.sendMsg(Ask.replacePartner, { formation_id: FormConst.PASS, index, code: newcomer?.code ?? 0 })
  },
  'after growth': () => {
    for (const { code, level } of members()) {
      command(`partner_develop ${code} level ${level + 40}`)
    }
  },
  'after a rebirth': () => zq.net.sendMsg(Ask.resetPartner, { code: members()[1]?.code ?? 0 }),
  'with other members': () => {
    const { code = 0 } = members()[2] ?? {}
    const index = main().getMemberIndex(code)
    zq.net.sendMsg(Ask.removePartner, { formation_id: FormConst.PASS, index })
    zq.net.sendMsg(Ask.addPartner, { formation_id: FormConst.PASS, index, code: bench()[3]?.code ?? 0 })
  },
} as const satisfies { readonly [what: string]: () => void }

/** Fights are fought, and not shown. */
function show(): void {
  for (const service of WITH_FEATURES) {
    provide(service)
  }
  // the last player's knows when he began his fights
  zq.battleMgr = new BattleCtr()
  FightCtr.ins.onReceiveData = () => undefined
  FightCtr.ins.onReceiveAllData = () => undefined
  zq.gms.on('ShowLoadingCloud', (_, cloud) => {
    cloud?.startHandler?.run()
    cloud?.middleHandler?.run()
  })
}

/** The replays of all that were fought last. */
function watchAgain({ own: { visitor } }: Robot): void {
  for (const { uuid } of visitor.state.battles) {
    zq.battleMgr.reportBattle(uuid, visitor.world.battleLogs.get(uuid) ?? null)
  }
}

/** What is wrong with the fight; null: there was none. */
async function fight(robot: Robot, mode: string): Promise<string[] | null> {
  const before = fightsHeld()
  zq.module.clear(true)
  await pass(0.5)
  await modes[mode]?.(robot.own).catch(() => null)
  for (let seconds = 0; fightsHeld() === before && seconds < PATIENCE; seconds++) {
    await pass(1)
  }
  watchAgain(robot)
  const lines = [...breaches.splice(0), ...robot.look().thrown]
  return fightsHeld() > before ? lines : null
}

/** The same after something has become of the line-up. */
export async function fightAfter(robot: Robot, mode: string, change: keyof typeof changes): Promise<string[] | null> {
  changes[change]()
  await pass(0.5)
  return fight(robot, mode)
}

export async function fighter(who?: Who): Promise<Robot> {
  // bosses that are events are fought, too
  const days = { hasAllEvents: true }
  const robot = await inGame(who ? () => who(days) : days)
  show()
  return robot
}

/** Fights in this mode after each change, as long as the same player may, and else as another one. */
export async function fightAll(mode: string, onStart: (robot: Robot) => void): Promise<string[]> {
  const who = await theWorld()
  let robot = await fighter(who)
  onStart(robot)
  const lines: string[] = []
  for (const change of Object.keys(changes) as (keyof typeof changes)[]) {
    let found = await fightAfter(robot, mode, change)
    if (!found) {
      robot = await fighter(who)
      onStart(robot)
      found = await fightAfter(robot, mode, change)
    }
    lines.push(...(found ?? ['there is no way into a fight']).map((line) => `${mode}, ${change}: ${line}`))
  }
  return lines
}
