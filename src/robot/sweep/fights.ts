// Fights every mode with changing line-ups and finds fights whose result in the world differs from the one shown.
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

/** seconds until a fight begins, at most */
const PATIENCE = 4

/**
 * Loads a second game for the world, as a server has one: in the client's game the world would compute line-ups with the
 * client's models.
 */
export async function theWorld(): Promise<Who> {
  const { theWorlds } = await import(`${import.meta.url}?world`)
  return theWorlds
}

const main = () => models.FormModel.getMain()
const members = () => main().getMembers(true)
const bench = () => models.CardModel.getAllCards().filter(({ code }) => main().getMemberIndex(code) < 0)
const command = (words: string): void => zq.net.sendMsg(Ask.gmCommand, { command: words })

/** changes of the line-up that players make between two fights */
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

/** Computes fights without showing them. */
function show(): void {
  for (const service of WITH_FEATURES) {
    provide(service)
  }
  // the old manager still knows when the last player began his fights
  zq.battleMgr = new BattleCtr()
  FightCtr.ins.onReceiveData = () => undefined
  FightCtr.ins.onReceiveAllData = () => undefined
  zq.gms.on('ShowLoadingCloud', (_, cloud) => {
    cloud?.startHandler?.run()
    cloud?.middleHandler?.run()
  })
}

/** Watches the replays of the last fights. */
function watchAgain({ own: { visitor } }: Robot): void {
  for (const { uuid } of visitor.state.battles) {
    zq.battleMgr.reportBattle(uuid, visitor.world.battleLogs.get(uuid) ?? null)
  }
}

/** Returns the faults of a fight; null if there was no fight. */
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

/** Fights once more after a change of the line-up. */
export async function fightAfter(robot: Robot, mode: string, change: keyof typeof changes): Promise<string[] | null> {
  changes[change]()
  await pass(0.5)
  return fight(robot, mode)
}

export async function fighter(who?: Who): Promise<Robot> {
  // bosses of events are fought, too
  const days = { hasAllEvents: true }
  const robot = await inGame(who ? () => who(days) : days)
  show()
  return robot
}

/** Fights in a mode after each change, with the same player while the mode allows it, then with a new one. */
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
