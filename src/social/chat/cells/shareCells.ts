/*
 * Draws shared line-ups, shared battles and guild advertisements. A line-up or battle may already
 * be stored in ChatModel or must be loaded through battleMgr, so these cells first hide their box
 * and fill it when the data is there. Callbacks check that the cell is valid and still holds the
 * line that asked. The advertisement needs no loading; its button starts a search for the guild
 * named in the line.
 */
import type { ReportTeam } from '../../../app/cfg/fights'
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { modeNameOf } from '../../../battle/modeName'
import { WON } from '../../../battle/rules'
import type { StoredFight } from '../../../battle/service/Replays'
import { register } from '../../../engine'
import { TeamInfoPanel6 } from '../../../formations/panels/cellPanels'
import { RoleIcon } from '../../../role/widgets/RoleIcon'
import { ChatModel } from '../ChatModel'
import type { ChatInfo } from '../lines'
import { repalceEmot } from '../texts/emotes'
import { getContentBySystem, recruitOf } from '../texts/recruits'
import { isRecordId } from '../texts/shares'
import { ChatCell } from './ChatCell'

const [VICTORY, DEFEAT] = ['video1#img_sl', 'video1#img_sb']

/** A line-up that a player shares. */
export class ChatZyItem extends ChatCell {
  protected override drawLine(line: ChatInfo): void {
    const { content } = line
    // Hidden first, so the line-up of an earlier line can't be seen while this one loads.
    this.setShown('boxTeam', false)
    if (!isRecordId(content)) {
      // Content that is no record id holds the line-up itself and is decoded on the spot.
      this.drawTeam(GameUtils.decodeTeamFromBinary(content))
      return
    }
    const known = ChatModel.ins.getRecord(content)
    if (known) {
      this.drawTeam(known)
    } else {
      // The answer may come after the cell has been given another line, and then it must not be
      // drawn.
      zq.battleMgr.checkZhenRong(content, (team) => this.isValid && this.data?.vo === line && this.drawTeam(team))
    }
  }

  /** Shows the line-up; hides the box for an unreadable record. */
  private drawTeam(team: object | null): void {
    this.setShown('boxTeam', !!team)
    if (team) {
      this.get('TeamInfoPanel6', TeamInfoPanel6)?.updateTeam(team as ReportTeam)
      this.updateLabel(
        'lbPower',
        this.localized('common.zhanli', MathUtls.toOneSimple((team as ReportTeam).power ?? 0)),
      )
    }
  }
}

/** the kind of a battle, in a word */
export const kindOfFight = ({ fight_id }: Pick<StoredFight, 'fight_id'>): string => modeNameOf(fight_id) ?? ''

/** The id of the battle that a line shares. */
export const battleIdOf = ({ params, content }: ChatInfo): string => params?.[0] || content

/** Gives a stored battle at once, another one when it has loaded. */
export function findBattle(line: ChatInfo, onFound: (fight: StoredFight) => void): void {
  // The id is the first of the line's params, or the content when that is missing or empty.
  const id = battleIdOf(line)
  const known = ChatModel.ins.getZJRecord(id)
  if (known) {
    onFound(known)
    return
  }
  zq.battleMgr.checkFormat2(id, (fight) => {
    // A fight without both teams is neither stored nor reported, so onFound may never be called
    // and a later request loads again.
    if (fight?.challenge_team && fight.rival_team) {
      ChatModel.ins.setZJRecord(id, fight)
      onFound(fight)
    }
  })
}

/** A battle that a player shares, to be watched. */
export class ChatZhanJiItem extends ChatCell {
  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnVideo', () => {
      const { params = [], content } = this.line
      // With a first param the whole list is passed on, as a copy, so the line's own array isn't
      // handed out; otherwise the content serves as the id.
      zq.battleMgr.checkVideo(params[0] ? [...params] : content, {})
    })?.addCoolTimer()
  }

  protected override drawLine(line: ChatInfo): void {
    // Both boxes must be set before findBattle is called: a stored fight is drawn during that
    // call, and setting them afterwards would hide it again.
    this.setShown('lbNoData', true)
    this.setShown('boxFight', false)
    findBattle(line, (fight) => this.isValid && this.data?.vo === line && this.drawFight(fight))
  }

  private drawFight(fight: StoredFight): void {
    // The result is seen from the challenger's side, and the rival gets the opposite. Any result
    // other than WON therefore shows defeat on the left and victory on the right.
    const isWon = fight.result === WON
    this.setShown('lbNoData', false)
    this.setShown('boxFight', true)
    this.updateLabel('lbTitle', kindOfFight(fight))
    // A fight without a power, or with 0, hides this label; the powers of the two sides are
    // written separately in drawSide.
    this.setShown('lbPower', !!fight.power)
    this.updateLabel('lbPower', this.localized('common.zhanli', MathUtls.toOneSimple(fight.power ?? 0)))
    this.drawSide('L', fight.challenge_team, isWon)
    this.drawSide('R', fight.rival_team, !isWon)
  }

  private drawSide(side: 'L' | 'R', { lead, power }: StoredFight['challenge_team'], isWon: boolean): void {
    // A team without a lead still gets drawn, with an empty name and no head.
    const { name = '', head, head_frame } = lead ?? {}
    this.get(`RoleIcon${side}`, RoleIcon)?.setHead({ head, head_frame })
    this.updateLabel(`lbName${side}`, name)
    this.updateLabel(`lbPower${side}`, this.localized('common.zhanli', MathUtls.toOneSimple(power)))
    this.updateImg(`imgState${side}`, isWon ? VICTORY : DEFEAT, false)
  }
}

/** The advertisement of a guild that looks for members. */
export class ChatZhaoMuItem extends ChatCell {
  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btn', this.find)
  }

  protected override drawLine({ system_id, content }: ChatInfo): void {
    // Emotes are replaced after the advertisement's text has been built, so those in the built
    // text are covered too.
    this.writeText('lbContent', `<color=#4b3734>${repalceEmot(getContentBySystem(system_id, content))}</color>`)
  }

  private find(): void {
    const { guild } = recruitOf(this.line.content)
    // Nothing is sent when the line names no guild or the guild page isn't open to the player.
    if (guild && GameUtils.checkOpenLimit(UIID.GuildEnterPage)) {
      // Stored before the request goes out, so the id is already in ChatModel when the answer
      // arrives.
      ChatModel.ins.searchGuildId = guild
      zq.proxy.guild.reqGuildSearch(guild)
    }
  }
}

register('ChatZhaoMuItem', ChatZhaoMuItem)
register('ChatZyItem', ChatZyItem)
register('ChatZhanJiItem', ChatZhanJiItem)
