import { GoalState } from '../../app/claims'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { hasView } from '../../items/otherViews'
import { ClaimButton, claimOf, showGoal, uiidOf, XListItem } from '../../ui'
import type { GoalEntry } from './GoalModel'

/** A goal: its progress, its award, and a button that claims it or leads to the task. */
export abstract class GoalItem<Entry extends GoalEntry = GoalEntry> extends XListItem<Entry> {
  protected abstract claim(id: number): void

  protected go(link: string): void {
    goTo(link)
  }

  override initEvents(): void {
    this.setOnClickButton('btnGet', this.onTap)
  }

  override dataChanged(): void {
    const { cfg, state, progress } = this.data
    const [done, needed] = [progress, cfg.target].map((value) => MathUtls.toOneSimple(value))
    this.updateLabel('labDec', cfg.dec)
    this.updateLabel('labLimit', `${done} / ${needed}`)
    showGoal(this, 'barGoal', progress >= cfg.target ? 1 : progress / cfg.target)
    this.updateXList('listAward', GameUtils.createProps(cfg.award))
    this.get('btnGet', ClaimButton, { state: claimOf(state === GoalState.ready, state === GoalState.claimed) })
  }

  private onTap(): void {
    const { cfg, state } = this.data
    if (state === GoalState.ready) {
      this.claim(cfg.id)
    } else if (state === GoalState.running) {
      this.go(cfg.link ?? '')
    }
  }
}

const FOR_GUILDS = ['GuildBossPage', 'GuildTransPage'] as const

/**
 * Opens the view where the player can do a task. For tasks of a guild, a player without a guild comes to the list of
 * guilds.
 */
export function goTo(link: string): void {
  const module = Number(link.split('#')[0])
  const needsGuild = FOR_GUILDS.some((view) => uiidOf(view) === module) && !models.GuildModel.guild_id
  const place = needsGuild ? String(uiidOf('GuildEnterPage')) : link
  if (!hasView(place)) {
    zq.module.toast('bag.weikaifang', true)
  } else if (GameUtils.checkOpenLimit(place.split('#')[0] ?? '')) {
    GameUtils.jump(place)
  }
}
