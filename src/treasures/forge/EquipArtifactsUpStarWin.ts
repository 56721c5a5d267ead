/*
 * Plans and requests raising several artifacts towards a star picked by tab. Choosing a tab has
 * planRises build the list from the bag; the rows show those plans, and their toggles flip
 * isTicked on them. onSure sends the ticked plans in one request. After a success the list is
 * planned again, because the bag and its pieces have changed.
 */
import { Ask } from '../../../proto'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { type Node, register } from '../../engine'
import { BaseItem, BaseWinComp, TabBarCom, XListItem, XToggle } from '../../ui'
import { requestId } from '../twins'
import { planRises, type Rise } from './plan'

const RISEN = Ask.starArtifacts

/**
 * Gives the row its plan together with the way to tick it, so the row needs no link to the window.
 */
interface RiseEntry {
  readonly rise: Rise
  readonly toggle: () => void
}

/** Raises many artifacts towards one star. */
export class EquipArtifactsUpStarWin extends BaseWinComp<undefined> {
  private target = 0
  private rises: Rise[] = []

  private get targets(): readonly number[] {
    return zq.cfg.get('Equip').get('Config').one_key_star ?? []
  }

  override initEvents(): void {
    this.setOnClickButton('btnCanel', this.close)
    this.setOnClickButton('btnSure', this.onSure)
    this.onResActionSuc(RISEN, () => {
      zq.module.toast('equip.shengxingwancheng', true)
      // The new plans start unticked, so a second tap on btnSure does not spend more pieces
      // unasked.
      this.plan(false)
    })
  }

  override initView(): void {
    const bar = this.get('tabBar', TabBarCom)
    bar?.tab.setSelectHandler((_: Node | null, tab: number) => {
      this.target = this.targets[tab] ?? 0
      this.plan(true)
    })
    bar?.setTabData(this.targets.map((star) => ({ text: this.localized('equip.xing', star) })))
  }

  private plan(isTicked: boolean): void {
    const rows = zq.cfg.get('Equip').get('EquipTreasureStar').values
    // Builds fresh plans, so ticks set by hand are lost when the tab changes.
    this.rises = planRises(models.BagModel.getAllTreasure(true), this.target, rows)
    for (const rise of this.rises) {
      // Can take a tick away but not add one: true keeps what planRises proposed, false clears it.
      rise.isTicked &&= isTicked
    }
    this.drawRises()
  }

  private drawRises(): void {
    this.updateXList(
      'listRises',
      this.rises.map((rise): RiseEntry => {
        const toggle = () => {
          // Changes the plan itself, which onSure later filters by, and then redraws the rows from
          // it.
          rise.isTicked = !rise.isTicked
          this.drawRises()
        }
        return { rise, toggle }
      }),
    )
  }

  private onSure(): void {
    const rises = this.rises.filter(({ isTicked }) => isTicked)
    if (rises.length === 0) {
      zq.module.toast('equip.sheniqishengxingtishi', true)
      return
    }
    // Here the key is the piece and the value the place of its artifact among the ticked ones:
    // pieces 70 and 81 for the second artifact give {key: 70, value: 1} and {key: 81, value: 1}.
    // The places must match those in uids, so both are built from the same filtered list.
    // target_star holds the stars gained, not the star reached: from 5 to 7 sends 2.
    const costs = (slot: 0 | 1 | 2) =>
      rises.flatMap(({ materials }, value) => materials[slot].map((key) => ({ key, value })))
    zq.proxy.partner.reqArtifactsUpStar({
      uids: rises.map(({ artifact }, key) => ({ key, value: requestId(artifact) })),
      cost_first: costs(0),
      cost_second: costs(1),
      cost_third: costs(2),
      target_star: rises.map(({ artifact, target }) => ({ key: requestId(artifact), value: target - artifact.star })),
    })
  }
}

/** An artifact, the copies for its next star, and the result. */
export class EquipArtifactsUpStarItem extends XListItem<RiseEntry> {
  override initEvents(): void {
    // Reads data at the moment of the tap, so a row that has been given another entry flips that
    // one.
    this.get('toggle', XToggle)?.setOnClickToggle(() => this.data.toggle())
  }

  override dataChanged(): void {
    const { artifact, target, materials, isTicked } = this.data.rise
    const quiet = { isLock: false, canClick: false }
    this.get('itemNow', BaseItem, { data: artifact.clone().carry(quiet) })
    // The result is a clone set to the target star; the artifact in the bag stays unchanged.
    this.get('itemNext', BaseItem, { data: artifact.clone().update({ star: target }, true).carry(quiet) })
    // Joins the three slots into one row of pieces. An id that the bag no longer knows yields an
    // empty list and drops out.
    const pieces = materials.flat().flatMap((uid) => models.BagModel.getTreasure(uid) ?? [])
    this.updateXList(
      'listMaterials',
      pieces.map((piece) => piece.clone().carry(quiet)),
    ).scrollTo(0)
    const toggle = this.get('toggle', XToggle)
    if (toggle) {
      toggle.isChecked = isTicked
    }
  }
}

register('EquipArtifactsUpStarItem', EquipArtifactsUpStarItem)
