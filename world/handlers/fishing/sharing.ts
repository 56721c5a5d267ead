import { ChatSerTypeEnum, ClassTypeEnum } from '../../../src/social/chat/channels'
import { type Player, Tip } from '../../Player'
import { say } from '../chatLines'
import { caught } from './records'

/** Shares a catch in the fishing channel; refuses a fish that the role hasn't caught. */
export function shareCatch(role: Player, fish: number): void {
  const { id, perfect, order } = caught(role, fish)
  if (perfect === 0) {
    role.refuse(Tip.unknownRequest)
  }
  const { nid } = role.state
  say(role, ChatSerTypeEnum.fishing, '', ClassTypeEnum.fishing, { params: [nid, nid, id, perfect, order].map(String) })
}
