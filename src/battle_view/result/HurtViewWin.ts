/*
 * Shows the statistics of one side at a time and switches sides by tab. show picks the side, draws
 * its player and outcome, and turns the values kept by slot into entries for the rows of
 * HurtViewItem. Both sides come ready in the view data, so switching only redraws.
 */
import { GameUtils } from '../../app/items/GameUtils'
import type { SidePlayer } from '../../battle/fightUnits'
import type { PartnerUnitVO } from '../../battle/PartnerUnitVO'
import type { SideStatistics } from '../../battle/report/BattleRecord'
import type { RoleIcon } from '../../role/widgets/RoleIcon'
import type { TabBar } from '../../ui/lists/TabBar'
import { BaseWinComp } from '../../ui/views/BaseWinComp'
import type { HurtEntry } from './HurtViewItem'
import './HurtViewItem'

interface Side {
  player: SidePlayer
  hurt: SideStatistics
  unitsInfo: { readonly [slot: string]: PartnerUnitVO }
  /** won */
  result: boolean
}

/** The statistics of every unit, one side on each tab. */
export class HurtViewWin extends BaseWinComp<{ hurt: Side; hurt_enemy: Side }> {
  /**
   * Undefined until the first drawing, so that tab 0 isn't mistaken for one already shown.
   */
  private shown: number | undefined = undefined

  override initView(): void {
    this.updateList('tabPages', [{ img: 'icon_jif' }, { img: 'icon_dif' }])
    const tabs = this.partAt<TabBar>('tabPages', 'TabBar')
    tabs?.setClickListener(({ index }: { index: number }) => this.show(index))
    tabs?.setClickIndex(0)
    // Draws the first side even if selecting the tab didn't call the listener; if it did, this
    // second call returns at once.
    this.show(0)
  }

  private show(tab: number): void {
    if (tab === this.shown) {
      return
    }
    this.shown = tab
    const { player, hurt, unitsInfo } = tab === 0 ? this._vdata.hurt : this._vdata.hurt_enemy
    // Both tabs are judged by the first side's result: if it is false, tab 0 shows a defeat and
    // tab 1 a victory.
    const hasWon = this._vdata.hurt.result === (tab === 0)
    this.updateImg('imgNameBg', `${GameUtils.getLocPic('clear3')}#${hasWon ? 'icon_sl' : 'icon_sb'}`)
    this.partAt<RoleIcon>('iconRole', 'RoleIcon')?.setHead({
      head: Number(player.head ?? 0),
      head_frame: Number(player.headFrame ?? 0),
    })
    this.updateLabel('labName', player.name ?? '')
    // The record's names change here: hurt becomes damage, cure becomes heal and doHurt becomes
    // injure, as in the entries below.
    const max = { damage: hurt.hurtMax, heal: hurt.cureMax, injure: hurt.doHurtMax }
    // Object keys are strings; as numbers they sort by slot, with 2 before 10.
    const entries = Object.keys(hurt.hurtValue)
      .map(Number)
      .sort((a, b) => a - b)
      .flatMap((slot): HurtEntry[] => {
        const unit = unitsInfo[slot]
        const done = hurt.hurtValue[slot]
        // A slot lacking either its unit or its values gets no row.
        if (!unit || !done) {
          return []
        }
        const partner = {
          code: unit.cid,
          star: unit.star,
          level: unit.level,
          damage: String(done.hurt),
          heal: String(done.cure),
          injure: String(done.doHurt),
          name: unit.name,
          head: unit.isPlayer ? player.head : undefined,
          refining_level: unit.refining_level,
          skins: [unit.isPlayer ? player.skin : unit.skinId],
          sex: player.sex,
        }
        return [{ partner, max, isRole: unit.isPlayer }]
      })
    this.updateXList('listView', entries)
  }
}
