// No view contains this one.
import { register } from '../../engine'
import { BaseViewComp, XList, XListItem } from '../../ui'

/**
 * The labels of the second list. The array's length also bounds goOn, so a group added here
 * extends the range of the arrows.
 */
const GROUPS = ['A组', 'B组', 'C组', 'D组', 'E组', 'F组', 'G组', 'H组'] as const
/**
 * Index of the `guild.qiang64` entry in the first list. It must follow the order of the labels in
 * initShow, since showGroups compares the selection with it.
 */
const ALL = 1

/** The bracket of the best guilds: the last eight, and the groups of the 64. The server doesn't send the guilds yet. */
export class GuildWarRaceView extends BaseViewComp<undefined> {
  override initEvents(): void {
    this.setOnClickButton('btnLeft', () => this.goOn(-1))
    this.setOnClickButton('btnRight', () => this.goOn(1))
    this.stages?.setSelectHandler(() => this.showGroups())
  }

  override initShow(): void {
    this.updateXList('tab', [this.localized('guild.qiang8'), this.localized('guild.qiang64')])
    this.updateXList('tab2', GROUPS)
    this.scheduleOnce(() => {
      this.select(this.stages, 0)
      this.select(this.groups, 0)
      // Called directly, so the row of groups gets its state even if setting selectedId doesn't
      // run the select handler.
      this.showGroups()
    })
  }

  private get stages(): XList | null {
    return this.get('tab', XList)
  }

  private get groups(): XList | null {
    return this.get('tab2', XList)
  }

  private select(list: XList | null, at: number): void {
    if (list) {
      list.selectedId = at
    }
  }

  private showGroups(): void {
    this.setShown('nodeTab2', this.stages?.selectedId === ALL)
  }

  private goOn(step: number): void {
    const { groups } = this
    // Clamped to 0 through 7: a step of 1 from 7 stays at 7, and -1 from 0 stays at 0. Without a
    // list the start counts as 0.
    const next = Math.max(0, Math.min(GROUPS.length - 1, (groups?.selectedId ?? 0) + step))
    this.select(groups, next)
    groups?.scrollTo(next)
  }
}

export class GuildWarRaceTab extends XListItem<string> {
  override dataChanged(): void {
    this.updateLabel('labContent', this.data)
  }
}

/** A meeting of the bracket. */
export class GuildWarRaceItem extends XListItem {}

register('GuildWarRaceView', GuildWarRaceView)
register('GuildWarRaceTab', GuildWarRaceTab)
register('GuildWarRaceItem', GuildWarRaceItem)
