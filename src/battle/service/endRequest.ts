import { zq } from '../../app/zq'
import type { FightCommand } from '../fightCommands'

let held: FightCommand[] = []

/** A fight that ends while the connection is down is told after the next login: its result must not get lost. */
export function sendEndRequest(command: FightCommand): void {
  if (zq.net.isOpen) {
    zq.net.sendMsg(command.pbId ?? 0, command.res)
    return
  }
  if (held.length === 0) {
    zq.gms.once('LoginSuccess', sendHeld)
  }
  held.push(command)
}

function sendHeld(): void {
  const commands = held
  held = []
  for (const command of commands) {
    sendEndRequest(command)
  }
}
