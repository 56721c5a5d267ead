/*
 * Lists possible opponents on two tabs and lets the player challenge one of them. Entries arrive
 * as separate messages and are gathered in one buffer per tab; the success of the matching request
 * marks the answer as whole and hands the buffer over for drawing. Cells handle both kinds of
 * entry, and the wrapper key decides which texts and which request apply. A message that a match
 * has been made closes the window.
 */
import type { Message } from '../../../proto'
import { Ask, Tell } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { Known } from '../../app/reads'
import { models, UIID } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, XButton, XListItem } from '../../ui'
import { TwoTabs } from '../TwoTabs'
import { askToPay } from './callOut'
import { GuildFreepkVal } from './GuildFreepkVal'

const REQUESTS = [Ask.meleeNotices, Ask.meleeRevenges] as const
const BADGE = [-8, -8] as const
const TITLES = ['melee.notices', 'melee.ours'] as const
const WAYS = ['melee.matching', 'melee.fight', 'melee.revenge'] as const

type Notice = Message<'Melee_Notice'>
type Revenge = Message<'Melee_Revenge'>
/**
 * The key tells the two messages apart at run time, which is what the cell's 'notice' in this.data
 * checks rely on.
 */
type Entry = { readonly notice: Notice } | { readonly revenge: Revenge }

/** Lists players that can be challenged: those with many victories, and those who have attacked the player's guild. */
export class GuildFreePkClientSelectWin extends BaseWinComp<undefined> {
  private readonly tabs = new TwoTabs(this, TITLES, (tab) => this.show(tab))
  /** entries of the answers that are still arriving */
  private notices: Entry[] = []
  private revenges: Entry[] = []
  /** null until the answer is whole */
  private readonly shown = new Known<readonly Entry[] | null>(null)
  /**
   * Lets the red mark be cleared once per opened window, on the first visit to the second tab.
   */
  private hasLooked = false

  override initEvents(): void {
    this.tabs.listen()
    this.onProxyMsg(Tell.meleeNotice, (_, notice) => this.notices.push({ notice }))
    this.onProxyMsg(Tell.meleeRevenge, (_, revenge) => this.revenges.push({ revenge }))
    this.onProxyMsg(Tell.meleeMatch, () => this.close())
    // The indices here must agree with the order of REQUESTS and of the tabs: 0 for notices, 1 for
    // revenges.
    this.onResActionSuc(REQUESTS[0], () => this.take(0))
    this.onResActionSuc(REQUESTS[1], () => this.take(1))
  }

  override initView(): void {
    this.bindRed(GuildFreepkVal.Red.ToAct, BADGE, 'nodeItem1')
    this.tabs.select(0)
    this.keepDrawn(this.drawEntries)
  }

  private show(tab: number): void {
    this.updateLabel('labTitle', this.localized(TITLES[tab] ?? TITLES[0]))
    this.setShown('labEndTime', tab === 0)
    // Back to null, so the old tab's entries don't stand under the new title while the answer is
    // awaited.
    this.shown.value = null
    if (tab === 1 && !this.hasLooked) {
      this.hasLooked = true
      models.GuildFreepkModel.beAckRed = false
    }
    this.keepAsked(this.ask)
  }

  private ask(): void {
    const { guild } = zq.proxy
    this.tabs.selected === 0 ? guild.reqGuildMeleeNotice() : guild.reqGuildMeleeRevengeList()
  }

  /** The answer is complete: shows its entries, and clears the list for the next answer. */
  private take(tab: number): void {
    // Take the buffer before it is replaced. The fresh array below leaves the shown one untouched
    // by later messages.
    const entries = tab === 0 ? this.notices : this.revenges
    this.notices = tab === 0 ? [] : this.notices
    this.revenges = tab === 1 ? [] : this.revenges
    // An answer for a tab the player has left is dropped, though its buffer has been emptied for
    // the next one.
    if (tab === this.tabs.selected) {
      this.shown.value = entries
    }
  }

  private drawEntries(): void {
    const entries = this.shown.value
    this.updateXList('consList', entries ?? [])
    // Null gives undefined here, which is not 0, so the hint stays hidden during loading and
    // appears only for an answer without entries.
    this.setShown('imgNothing', entries?.length === 0)
  }
}

export class GuildFreePkClientItem extends XListItem<Entry> {
  override initEvents(): void {
    this.setOnClickButton('iconHead', () =>
      zq.module.open(UIID.GuildFreePkInfoWin, { tag: 0, guildId: this.record.challenge_guild_id }),
    )
    this.setOnClickButton('selBtn', this.callOut)
  }

  private get record(): Notice | Revenge {
    return 'notice' in this.data ? this.data.notice : this.data.revenge
  }

  private get isNotice(): boolean {
    return 'notice' in this.data
  }

  /** text of the button */
  private get action(): string {
    return this.localized(this.isNotice ? 'melee.fight' : 'melee.strikeBack')
  }

  override dataChanged(): void {
    const { role_id, name, head, win_times } = this.record
    // The callback draws the whole cell again once the server's name is known.
    const server = this.getServerNameById(role_id, () => this.dataChanged())
    // An empty server name yields no brackets, just the player's name.
    this.updateLabel('labelName', `${server && `[${server}]`}${name}`)
    this.updateImg('imgHead', CfgUtils.getIconByCode(head))
    this.updateLabel('labelTag', this.wayWords())
    const isWhole = 'notice' in this.data ? this.data.notice.win : this.data.revenge.challenge_result
    this.updateLabel(
      'labelCount',
      this.localized('melee.beatenMembers', [
        this.localized(isWhole ? 'melee.beatenAll' : 'melee.beatenSome'),
        win_times,
      ]),
    )
    this.updateLabel(
      'labelDel',
      'notice' in this.data
        ? DateUtils.getFormatBySecond8(this.data.notice.time, 1)
        : this.localized('melee.allLose', [this.data.revenge.score]),
    )
    // Only a notice can forbid the challenge; a revenge entry always keeps its button.
    this.setShown('selBtn', !('notice' in this.data && this.data.notice.forbid))
    this.get('selBtn', XButton)?.setBtnLabel(this.action)
  }

  private wayWords(): string {
    const { guild_id, guild_name, challenge_type } = this.record
    // Types count from 1: type 2 picks WAYS[1], 'melee.fight'. A type outside 1 to 3 finds nothing
    // and leaves the text empty.
    const how = WAYS[challenge_type - 1]
    const way = `${this.isNotice ? '' : this.localized('melee.through')}${how ? this.localized(how) : ''}`
    // Without a guild id, or until the server's name is known, the guild's part is left out.
    const server = guild_id ? this.getServerNameById(guild_id, () => this.dataChanged()) : ''
    return server ? `${way}[${server}]${guild_name}` : way
  }

  private callOut(): void {
    // Read before the payment is asked for, so the callback sends the request for the entry that
    // was clicked even if the cell shows another one by then.
    const { action, isNotice } = this
    const { role_id } = this.record
    // Refused before any payment is asked for, because a match is already under way.
    if (models.GuildFreepk2Model.isMatched) {
      zq.module.toast('freepk.alreadyMatched', true, [action])
      return
    }
    askToPay(zq.cfg.get('Melee').get('Config').prop_2, action, () => {
      const { guild } = zq.proxy
      isNotice ? guild.reqGuildMeleeChallenge(role_id) : guild.reqGuildMeleeFightBack(role_id)
    })
  }
}

register('GuildFreePkClientItem', GuildFreePkClientItem)
