/*
 * Draws one row of the damage statistics and the tabs that switch between the sides. A row gets
 * its unit together with the maxima its bars are measured against, and turns the unit into either
 * a role or a partner card. Name and quality colour come from the entry itself for the hero, and
 * from the configuration tables for a partner.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { ProgressBar, register } from '../../engine'
import { CardVO } from '../../partners/CardVO'
import { realSkins } from '../../partners/PartnerSkins'
import { RoleVO } from '../../role/RoleVO'
import { TabBarItem } from '../../ui/lists/tabCells'
import { XListItem } from '../../ui/lists/XListItem'
import { BaseItem } from '../../ui/widgets/BaseItem'

export interface HurtEntry {
  partner: {
    code: number
    damage: string
    heal: string
    injure: string
    name?: string | undefined
    refining_level?: number
    star?: number
    level?: number
    [more: string]: unknown
  }
  /**
   * The full length of each bar; a value equal to it fills the bar.
   */
  max: { damage: number; heal: number; injure: number }
  /** the hero */
  isRole: boolean
}

const BARS = ['damage', 'heal', 'injure'] as const
/**
 * Turns a key into the ending of its node names: 'damage' gives 'pbDamage' and 'labDamage', so the
 * names in BARS must match the layout.
 */
const named = (name: string): string => name.charAt(0).toUpperCase() + name.slice(1)

/** One unit's part in a fight. */
export class HurtViewItem extends XListItem<HurtEntry> {
  override dataChanged(): void {
    const { partner, max, isRole } = this.data
    const cell = this.get('BaseItem', BaseItem)
    if (isRole) {
      // If the cell is missing, the data lands on a throwaway object and the rest of the row is
      // still drawn.
      Object.assign(cell ?? {}, { data: new RoleVO(partner) })
      this.showName(partner.name ?? '', this.realmQuality(partner.refining_level ?? 0))
    } else {
      const { code, star, level, skins } = partner
      const dresses = realSkins(((skins as unknown[] | undefined) ?? []).map((key) => ({ key: Number(key), value: 0 })))
      const card = new CardVO({ code, star, level, dresses })
      card.carry({ showCreateEffect: false })
      Object.assign(cell ?? {}, { data: card })
      // A code without a row in the table gives an empty name and quality 0.
      const row = zq.cfg.get('Partner').get('Partner').get(partner.code)
      this.showName(row?.name ?? '', row?.quality ?? 0)
    }
    for (const bar of BARS) {
      const value = Number(partner[bar])
      const progress = this.get(`pb${named(bar)}`, ProgressBar)
      if (progress) {
        // A maximum of 0 leaves the bar empty instead of dividing by zero; damage '250' with a
        // maximum of 1000 gives 0.25, while the label keeps the text '250'.
        progress.progress = max[bar] > 0 ? value / max[bar] : 0
      }
      this.updateLabel(`lab${named(bar)}`, String(partner[bar]))
    }
  }

  /**
   * Two lookups: the refining level leads to its breakthrough stage, and the stage to a quality. A
   * gap in either table gives 0, but a stage of 0 is still looked up.
   */
  private realmQuality(level: number): number {
    const tables = zq.cfg.get('Role') as unknown as {
      get(name: string): { get(key: number): { breakthrough?: number; quality?: number } | null } | null
    }
    const stage = tables.get('Refining')?.get(level)?.breakthrough
    return stage === undefined ? 0 : (tables.get('RefiningBreak')?.get(stage)?.quality ?? 0)
  }

  private showName(name: string, quality: number): void {
    this.updateLabel('labName', { text: name, colour: CfgUtils.getQualityColor(quality) })
  }
}

/** A side's tab. */
export class HurtViewTabBarItem extends TabBarItem<{
  img: string
  rdID?: number
  rdTimes?: number
  rdx?: number
  rdy?: number
}> {
  override dataChanged(): void {
    const { rdID, rdTimes, rdx = 0, rdy = 0 } = this.data
    this.selectChange()
    // A red dot id takes precedence over a count; if both are 0 or absent, no dot is asked for.
    if (rdID) {
      this.bindRed(rdID, [rdx, rdy])
    } else if (rdTimes) {
      this.showRed(rdTimes, [rdx, rdy])
    }
  }

  override selectChange(): void {
    // The picture's ending tells the state: 'icon_jif1' is selected, 'icon_jif2' is not.
    this.updateImg('xbg', `${GameUtils.getLocPic('clear3')}#${this.data.img}${this.selected ? 1 : 2}`)
  }
}

register('HurtViewItem', HurtViewItem)
register('HurtViewTabBarItem', HurtViewTabBarItem)
