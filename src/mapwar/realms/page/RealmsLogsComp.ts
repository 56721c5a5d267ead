/*
 * Shows the battle logs beside the map in two tabs and lets the player watch a fight by tapping
 * its entry. A tap on a tab stores the choice, redraws the tabs and fills the list from
 * RealmsModel; opening the panel also asks the server for the logs. Each list entry carries the
 * tab it belongs to, because `getLogText` words the same battle differently in the player's own
 * tab.
 */
import { Ask } from '../../../../proto'
import { replaceText } from '../../../app/items/texts'
import { models, UIID } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { BattleCmdType } from '../../../battle/fightCommands'
import { WON } from '../../../battle/rules'
import { Label, register } from '../../../engine'
import { BaseViewComp, coloured, type Rich, XList, XListItem } from '../../../ui'
import { logParam, type RealmsLog, RealmsModel } from '../RealmsModel'
import { sign, withServer, writeSigns } from '../texts'

const [CHOSEN, OTHER] = ['#fff8e4', '#b9c4bd']
/**
 * Written without '#', the form in which they are passed to `coloured`; the other colours here
 * have it.
 */
const [GOOD, BAD] = ['8AFF92', 'FF7474']
const LIGHT = '#FFF9C9'

interface Entry {
  readonly log: RealmsLog
  readonly isOwnTab: boolean
}

/** Lists the battles of all players, or only the player's own, beside the map. */
export class RealmsLogsComp extends BaseViewComp {
  private isOwnTab = true

  override initEvents(): void {
    this.setOnClickButton('btnTabSingle', () => this.onTapBtn(true))?.setQuick()
    this.setOnClickButton('btnTabGuild', () => this.onTapBtn(false))?.setQuick()
  }

  override initShow(): void {
    // Draws the logs that the model already has, so the list isn't blank while the request is
    // under way.
    this.onTapBtn(this.isOwnTab)
    this.reqModuleAction(Ask.realmsLog, {})
  }

  private onTapBtn(isOwnTab: boolean): void {
    this.isOwnTab = isOwnTab
    const tabs = [
      ['btnTabSingle', 'copy.realms_mine_log', isOwnTab],
      ['btnTabGuild', 'copy.realms_guild_log', !isOwnTab],
    ] as const
    const back = this.get('imgBothBg')
    if (back) {
      // One picture serves both tabs: mirrored, it marks the right one.
      back.scaleX = isOwnTab ? 1 : -1
    }
    for (const [name, word, isChosen] of tabs) {
      this.get(`${name}.labTab`, Label, { text: this.localized(word), colour: isChosen ? CHOSEN : OTHER })
    }
    this.keepDrawn(this.drawLogs)
    this.get('listView', XList)?.scrollTo(0)
  }

  private drawLogs(): void {
    const { isOwnTab } = this
    const logs = RealmsModel.ins.getLogs(isOwnTab)
    this.setShown('labNoData', logs.length === 0)
    this.updateXList(
      'listView',
      logs.map((log): Entry => ({ log, isOwnTab })),
    )
  }
}

/** The text of a battle. `server` gives a player's name with the name of the server. */
export function getLogText({ log, isOwnTab }: Entry, server: (id: string, name: string) => string): string {
  const [me, guild] = [String(models.RoleModel.role_id), Number(models.GuildModel.guild_id)]
  const [striker, defender] = [logParam(log, 'Striker_ID'), logParam(log, 'Defender_ID')]
  // The result is the striker's, so for the defender `won` means a defeat.
  const won = Number(logParam(log, 'Result')) === WON
  const cut = (isGood: boolean) => coloured(Number(logParam(log, 'Defender_Cut_Hp')), isGood ? GOOD : BAD)
  const names = [
    server(striker, logParam(log, 'Striker_Name')),
    server(defender, logParam(log, 'Defender_Name')),
  ] as const
  // The texts come in pairs, the victory first: 901161 is used for a won attack and 901162 for a
  // lost one.
  const line = (tip: number, values: readonly (string | Rich)[]) =>
    replaceText(
      zq.cfg
        .get('Tips')
        .get('Tips')
        .get(won ? tip : tip + 1)?.dec ?? '',
      [...values],
    )
  if (isOwnTab && striker === me) {
    return line(901161, [names[1], cut(won)])
  }
  if (isOwnTab && defender === me) {
    // A repelled attack is good news for the defender, hence the negation.
    return line(901163, [names[0], cut(!won)])
  }
  // Without a guild the id is 0, and the check keeps it from matching a log entry whose guild is
  // also 0.
  const isOurs = (name: 'Striker_Guild_ID' | 'Defender_Guild_ID') => guild > 0 && Number(logParam(log, name)) === guild
  // If our guild attacked and lost, or was attacked and the striker won, the HP is shown in BAD. A
  // battle between two other guilds counts as good.
  const isBad = (isOurs('Striker_Guild_ID') && !won) || (isOurs('Defender_Guild_ID') && won)
  return line(901165, [...names, cut(!isBad)])
}

export class RealmsLogItem extends XListItem<Entry> {
  override initEvents(): void {
    this.setOnClickButton(this.node, this.watch)
  }

  override dataChanged(): void {
    // Reads `this.data` anew when it is called, so a late server name is drawn for the entry the
    // item holds then.
    const again = () => this.dataChanged()
    const text = getLogText(this.data, (id, name) => withServer(this, id, name, again))
    // The log's time is in seconds and is multiplied into milliseconds.
    const time = DateUtils.formatTime(Number(this.data.log.time) * 1000)
    writeSigns(this, 'Label', `${sign('icon_huangj')} <color=${LIGHT}>${time}<br/>${text}</color>`)
  }

  /** Plays the fight; afterwards the map is open again. */
  private watch(): void {
    zq.battleMgr.checkVideo(this.data.log.uid, {
      [BattleCmdType.PerSetPage]: { res: { backUIID: [[UIID.RealmsPage, null]] } },
    })
  }
}

// The names have to match `is` in the page's layout. RealmsPage imports this module just for these
// registrations.
register('RealmsLogsComp', RealmsLogsComp)
register('RealmsLogItem', RealmsLogItem)
