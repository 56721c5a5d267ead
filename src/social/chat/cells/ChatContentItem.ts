import { GameUtils } from '../../../app/items/GameUtils'
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { openView, SkeletonComponet, setChatEmotImage } from '../../../ui'
import { ChatModel } from '../ChatModel'
import { ClassTypeEnum } from '../channels'
import { type ChatInfo, isQuoting } from '../lines'
import { repalceBigEmot, repalceEmot } from '../texts/emotes'
import { baZhuHelp, cardOf, isRecordId, setShareContent, setSharePartner } from '../texts/shares'
import { ChatCell } from './ChatCell'

const PLAIN_BUBBLE = 60600001
const CORNERS = [1, 2, 3, 4] as const
const EMOTE = 32
const QUOTED = { emote: 26, scale: 0.7 }
/** room for a big emote that is on its way */
const ROOM = { width: 130, height: 128 }
const [OWN_CALL, OWN_LOSS] = [901711, 901712]

/** What a player has said: words, emotes, a partner that he shares, a call for help, and what he quotes. */
export class ChatContentItem extends ChatCell {
  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('boxContnet', this.onHold, undefined, 2)
  }

  override dataCleared(): void {
    this.writeText('lbContent', '')
  }

  protected override drawLine(line: ChatInfo): void {
    this.drawBubble(line.qipao || PLAIN_BUBBLE)
    this.drawBody(line)
    this.drawQuote(line)
  }

  private drawBubble(bubble: number): void {
    const effects = [zq.cfg.get('Image').get('Bubble').get(bubble)?.effect ?? []].flat() as readonly number[]
    this.updateImg('imgBubble', `picture@headframe/${bubble}`, false)
    for (const corner of CORNERS) {
      const place = this.get(`bbEffect${corner}`, effects.includes(corner))
      if (effects.includes(corner)) {
        zq.display.addSkeleton(bubble, place, { actName: `effect${corner}`, isAutoPlay: true, loop: true })
      } else {
        place?.getComponent(SkeletonComponet)?.dispose()
      }
    }
  }

  // ---------------------------------------------------------------- words

  private drawBody(line: ChatInfo): void {
    const { class_type, content } = line
    if (class_type === ClassTypeEnum.partner) {
      this.drawPartner(line)
    } else if (class_type === ClassTypeEnum.help || class_type === ClassTypeEnum.help2) {
      this.writeBody(baZhuHelp(line))
    } else {
      this.writeWithEmotes('lbContent', repalceEmot(content, EMOTE), 1, () => this.data?.vo === line)
    }
  }

  private writeBody(text: string): void {
    this.writeText('lbContent', text)?.links.set('onLinkClick', this.onLinkClick)
  }

  /** A big emote takes its room at once, and shows itself when it is there. */
  private writeWithEmotes(place: string, text: string, scale: number, isStill: () => boolean): void {
    const [isComing] = repalceBigEmot(text, scale, (found, _, _width, _height, asked) => {
      if (this.isValid && asked === text && isStill()) {
        this.writeText(place, found)
      }
    })
    const room = { src: '', width: ROOM.width * scale, height: ROOM.height * scale, align: 'top' }
    this.writeText(place, isComing ? setChatEmotImage(room) : text)
  }

  private drawPartner(line: ChatInfo): void {
    const { content } = line
    if (!isRecordId(content)) {
      // whoever sends nonsense has said just that
      this.writeBody(setSharePartner(content) || repalceEmot(content.slice(0, 60)))
      return
    }
    const known = ChatModel.ins.getRecord(content)
    this.writeBody(setShareContent(known))
    if (!known) {
      zq.battleMgr.checkParnter(content, (record) => {
        ChatModel.ins.setRecord(content, record)
        if (this.isValid && this.data?.vo === line) {
          this.writeBody(setShareContent(record))
        }
      })
    }
  }

  private drawQuote(line: ChatInfo): void {
    const quoted = isQuoting(line) ? ChatModel.ins.lineById(line.use_chat_id ?? '') : undefined
    this.get('boxQuote', !!quoted)
    if (quoted) {
      const text = quoteText(quoted)
      this.writeWithEmotes('lbQuote', text, QUOTED.scale, () => this.data?.vo === line)
    }
  }

  // ---------------------------------------------------------------- taps

  private onHold(): void {
    if (!this.line.class_type) {
      const { node } = this
      this.dispatchEvent('ChatBoxCopy', [node.worldPosition, this.line])
    }
  }

  private readonly onLinkClick = (_event: unknown, param: string): void => {
    const { line } = this
    if (line.class_type === ClassTypeEnum.partner) {
      const vo = cardOf(JSON.parse(param))
      if (vo) {
        zq.module.open(UIID.PartnerInfoSmallWin, { vo })
      }
    } else if (line.class_type === ClassTypeEnum.help2) {
      rescue(line)
    } else {
      GameUtils.checkPlayerInfo(line.role_id)
    }
  }
}

/** Whoever has called for help, or lost the place, can't save it himself. */
function rescue(line: ChatInfo): void {
  const [, , caller, loser] = line.params ?? []
  const me = String(models.RoleModel.role_id)
  const tip = caller === me ? OWN_CALL : loser === me ? OWN_LOSS : 0
  if (tip) {
    zq.module.toast(tip)
  } else {
    openView('DivinityRescueWin', line)
  }
}

/** A line as others quote it. */
export function quoteText(line: ChatInfo): string {
  if (line.class_type !== ClassTypeEnum.partner) {
    return repalceEmot(line.content, QUOTED.emote)
  }
  const { content } = line
  return isRecordId(content)
    ? setShareContent(ChatModel.ins.getRecord(content), false)
    : setSharePartner(content, false)
}

register('ChatContentItem', ChatContentItem)
