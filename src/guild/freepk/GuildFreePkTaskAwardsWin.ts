/*
 * Shows the quests of the selected tab and turns taps on a quest line into a request or a jump.
 * The tabs must listen before the first one is selected; the handler given to TwoTabs redraws the
 * list. The list's lines take a raw quest row and combine it with the progress and claims stored
 * elsewhere.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { type TaskLine, TaskLineItem } from '../../pvp/TaskLineItem'
import { BaseWinComp } from '../../ui'
import { TwoTabs } from '../TwoTabs'
import { claimKey } from './GuildFreepkVal'
import { hasClaimable, isClaimed, progressOf, questsOf } from './quests'
import type { MeleeQuest } from './tables'

const BADGE = [-8, -8] as const
const MOST_AWARDS = 4

/** Lists the quests of the free fights on two tabs. */
export class GuildFreePkTaskAwardsWin extends BaseWinComp<undefined> {
  private readonly tabs = new TwoTabs(this, ['melee.tab1', 'melee.tab2'], () => this.keepDrawn(this.drawQuests))

  override initEvents(): void {
    this.tabs.listen()
  }

  override initView(): void {
    this.tabs.select(0)
  }

  private drawQuests(): void {
    const quests = questsOf(this.tabs.selected + 1)
    this.updateXList('aBox', quests)
    this.setShown('imgNothing', quests.length === 0)
    // Tabs count from 0 but quest groups from 1, so nodeItem0 shows hasClaimable(1). Both badges
    // are refreshed, whichever tab is open.
    for (const at of [0, 1]) {
      this.showRed(hasClaimable(at + 1), BADGE, `nodeItem${at}`)
    }
  }
}

export class GuildFreePkTaskItem extends TaskLineItem<MeleeQuest> {
  protected get task(): TaskLine {
    const { dec, target, award } = this.data
    return { dec, target, award, done: progressOf(this.data), isClaimed: isClaimed(this.data) }
  }

  protected override showAward(award: readonly ItemPair[]): void {
    this.updateXList('itemBox', GameUtils.createProps(award.slice(0, MOST_AWARDS)))
  }

  protected claim(): void {
    // The key joins kind and id: task 11 with id 3 gives 1103.
    zq.proxy.guild.reqGuildMeleeTaskAward(claimKey(this.data))
  }

  protected goThere(): void {
    zq.module.remove(UIID.GuildFreePkTaskAwardsWin)
    zq.module.openModule(this.data.link)
  }
}

register('GuildFreePkTaskItem', GuildFreePkTaskItem)
