import { requests } from '../../app/requests'
import { zq } from '../../app/zq'
import { ofClient } from '../../framework/client'
import type { CommandTable, FightCommand } from '../fightCommands'

/** ends that wait for the connection */
const held = ofClient((): (readonly [FightCommand, CommandTable?])[] => [])
/** a fight's commands -> the request that has told its end */
const told = new WeakMap<CommandTable, number>()

/** A fight that ends while the connection is down is told after the next login: its result must not get lost. */
export function sendEndRequest(command: FightCommand, fight?: CommandTable): void {
  const { pbId: id = 0, res } = command
  if (zq.net.isOpen) {
    if (fight) {
      told.set(fight, id)
    }
    zq.net.sendMsg(id, res)
    return
  }
  if (held().length === 0) {
    zq.gms.once('LoginSuccess', sendHeld)
  }
  held().push([command, fight])
}

/** The server doesn't know yet how a fight has ended: which one comes next isn't known either. */
export const isEndHeld = (): boolean => held().length > 0

function sendHeld(): void {
  for (const command of held().splice(0)) {
    sendEndRequest(...command)
  }
}

interface Fight {
  readonly commands: CommandTable | undefined
  /** names its log, once the server has told how it ended */
  readonly uuid?: string
}

const endOf = ({ commands }: Fight): number | undefined => commands && told.get(commands)

/** The request that has told the end of this fight, while its answer is still to come. */
export function endOwedFor(fight: Fight): number | undefined {
  const end = endOf(fight)
  return end && requests.isOwed([end]) ? end : undefined
}

/** The server has refused the end of this fight, or never heard of it: else it has told so after the next login. */
export function wasInVain(fight: Fight): boolean {
  const state = requests.stateOf(endOf(fight) ?? 0)
  return state === 'refused' || (state === 'lost' && !fight.uuid)
}
