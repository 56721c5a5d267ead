/*
 * Shows the catches of the player or, if the view data names a role, of another player. initShow
 * sets up the layout and requests the package, and drawPackage fills the list from the model's
 * matching store. The choice between own and other is made anew from the view data at each step,
 * so layout, request, list and cells agree.
 */
import { QualityType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { Layout } from '../../engine'
import type { FishCell } from './FishItem'
import './FishItem'
import { FishingPanel } from './FishingPanel'
import { FishingVar } from './FishingVar'

export interface PackageOwner {
  readonly roleId: number | string
  readonly nid: number
  readonly roleName: string
}

/**
 * Heights of the background and of the list on it; in both cases the list is 15 shorter.
 */
const HEIGHTS = { own: [640, 625], other: [750, 735] } as const

/** Shows a player's best catches. */
export class FishingPackageView extends FishingPanel<PackageOwner | undefined> {
  override initEvents(): void {
    this.setOnClickButton('btn', () => this.actModel.openView(FishingVar.View.TujianView))
  }

  override initShow(): void {
    const { _vdata: owner, actModel: model, isOwn } = this
    this.updateLabel('titleTxt', this.text('yl'))
    this.setShown('btn', isOwn)
    this.bindRed(model.getRedID(FishingVar.Red.Tujian), undefined, 'btn')
    const [ground, list] = HEIGHTS[isOwn ? 'own' : 'other']
    this.get('listBack', Layout, { height: ground })
    this.get('listView', Layout, { height: list })
    if (owner?.roleId) {
      model.reqOtherPackage(owner.roleId, owner.nid)
    } else {
      model.reqPackageInfo()
    }
    this.keepDrawn(this.drawPackage)
  }

  override onDispose(): void {
    // Otherwise the next player's page would start with this player's fish.
    this.actModel.clearOtherPackageData()
  }

  private get isOwn(): boolean {
    // A role id that is missing, 0 or empty means the player's own package.
    return !this._vdata?.roleId
  }

  private drawPackage(): void {
    const { _vdata: owner, actModel: model, isOwn } = this
    const fish = isOwn ? model.fishPackageArr : model.otherFishPackageArr
    this.updateXList(
      'listView',
      fish.map((id) => this.cellOf(id)),
    )
    if (isOwn) {
      // Own catches are counted against all kinds: 12 caught out of 40 passes 12 and 40.
      this.updateLabel('txt', this.text('yldesc', [fish.length, model.fishCategoryCount]))
    } else if (owner) {
      const server = this.localized('common.server_name', [GameUtils.roleID2SID(owner.roleId)])
      this.updateLabel('txt', this.text('ckyl', [`[${server}]${owner.roleName}`]))
    }
  }

  private cellOf(id: number): FishCell {
    const { actModel: model, isOwn, actId } = this
    // A fish that is no longer in the package is drawn with 0 for both values instead of failing.
    const { perfect = 0, order = 0 } = (isOwn ? model.getPackageFishInfo(id) : model.getOtherPackageFishInfo(id)) ?? {}
    const tips = { tipsShowRank: true, tipsShowShare: isOwn }
    return { actId, id, percent: perfect, rankTag: order, showName: true, nameColType: QualityType.None, ...tips }
  }
}
