// Shared parts of cells for lines of players: the bubble, a shared partner, and the links.
import { GameUtils } from '../../../app/items/GameUtils'
import { models, UIID } from '../../../app/registry'
import { Tip } from '../../../app/tips'
import { zq } from '../../../app/zq'
import { type BaseViewComp, openView, SkeletonComponet } from '../../../ui'
import { FriendUtils } from '../../servants/lookups'
import { ChatModel } from '../ChatModel'
import { ClassTypeEnum } from '../channels'
import type { ChatInfo } from '../lines'
import { repalceEmot } from '../texts/emotes'
import { cardOf, isRecordId, setShareContent, setSharePartner } from '../texts/shares'

const PLAIN_BUBBLE = 60600001
const CORNERS = [1, 2, 3, 4] as const

/** Draws the speaker's bubble, with the effects at its corners. */
export function drawBubble(view: BaseViewComp, worn: number | undefined): void {
  const bubble = worn || PLAIN_BUBBLE
  const effects = [zq.cfg.get('Image').get('Bubble').get(bubble)?.effect ?? []].flat() as readonly number[]
  view.updateImg('imgBubble', `picture@headframe/${bubble}`, false)
  for (const corner of CORNERS) {
    const place = view.get(`bbEffect${corner}`, effects.includes(corner))
    if (effects.includes(corner)) {
      zq.display.addSkeleton(bubble, place, { actName: `effect${corner}`, isAutoPlay: true, loop: true })
    } else {
      place?.getComponent(SkeletonComponet)?.dispose()
    }
  }
}

/** Writes a shared partner: the known text at once, and the full text when the record has loaded. */
export function tellPartner({ content }: ChatInfo, write: (text: string) => void): void {
  if (!isRecordId(content)) {
    // a text that is no partner is shown as it was typed
    write(setSharePartner(content) || repalceEmot(content.slice(0, 60)))
    return
  }
  const known = ChatModel.ins.getRecord(content)
  write(setShareContent(known))
  if (!known) {
    zq.battleMgr.checkParnter(content, (record) => {
      ChatModel.ins.setRecord(content, record)
      write(setShareContent(record))
    })
  }
}

export function followLink(line: ChatInfo, param: string): void {
  if (line.class_type === ClassTypeEnum.partner) {
    const vo = cardOf(JSON.parse(param))
    if (vo) {
      zq.module.open(UIID.PartnerInfoSmallWin, { vo })
    }
  } else if (line.class_type === ClassTypeEnum.help2) {
    rescue(line)
  } else if (line.class_type === ClassTypeEnum.help) {
    FriendUtils.FriendGetHelpObj.ins.reqSlaveInfo(line.role_id ?? 0)
  } else {
    GameUtils.checkPlayerInfo(line.role_id)
  }
}

/** An overlord doesn't free the own servant, and a caller doesn't answer the own call. */
function rescue(line: ChatInfo): void {
  const [, , master, caller] = line.params ?? []
  const me = String(models.RoleModel.role_id)
  const tip = master === me ? Tip.isOwnGuard : caller === me ? Tip.isOwnCall : 0
  if (tip) {
    zq.module.toast(tip)
  } else {
    openView('DivinityRescueWin', line)
  }
}
