/*
 * Shows one tier of a pass at a time, with `tabIdx` as the state that everything else follows. On
 * show it picks the tier that most needs attention, fills the tabs and calls `showTier`, which
 * sets the badge, the look and the days; a tap on another tab takes the same path. The days
 * themselves are drawn by the base panel, which gets its rows, purchase and states through
 * `tracks`.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { Claim } from '../../../app/claims'
import { SystemType } from '../../../app/items/GameEnum'
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { XList, XListItem } from '../../../ui'
import { shine } from '../../../ui/display/shine'
import { TwoTrackPanel, type TwoTracks } from '../../days/TwoTrackPanel'
import type { ZhanlinModel } from './ZhanlinModel'

/**
 * The `action` sent with a claim request.
 */
const CLAIM = 1
/**
 * The order matters: `drawLook` pairs these nodes by position with the figures it shows. The first
 * holds a single figure, the other two a pair.
 */
const LOOKS = ['nodeSke', 'nodeSke1', 'nodeSke2'] as const
/** height of figures, which are lower than mounts */
const FIGURE_Y = -80
const SCALE = 1.35

/** Gives the path of a pass's picture. */
const getRes = (name: string): string => `picture@yunying/tag/${name}`

interface Tab {
  /** number of the tier */
  readonly index: number
  readonly actId: number
  readonly red: number
}

/** Shows a pass for looks: the look of the selected tier, and its days with their awards. */
export class ZhanlinView extends TwoTrackPanel<ZhanlinModel> {
  /** number of the tier, from 0 */
  private tabIdx = 0

  /**
   * The model counts tiers from 1, while the lists in the config are read with `tabIdx` from 0.
   * Tier 2, for example, has its figure at `move[1]`.
   */
  private get tier(): number {
    return this.tabIdx + 1
  }

  /**
   * Built anew at each read, so it follows the selected tier and the model's current data. The
   * row's `cid` is handed on as `id`, the name used for the day in `TwoTracks`.
   */
  protected override get tracks(): TwoTracks {
    const { actModel: model, tier } = this
    return {
      rows: model.rowsOf(tier).map(({ cid: id, award, award_g }) => ({ id, award, award_g })),
      day: model.day,
      chargeId: model.chargeOf(tier),
      isBuy: model.isBuy(tier),
      stateOf: (day, isPaid) => model.getState(tier, day, isPaid),
    }
  }

  override updateBg(): void {
    this.updateImg('bg', `picture@yunying/shows/${this.config.all_convert ?? this.actId}`)
  }

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnSee', this.onClickSee)
    for (const look of LOOKS) {
      this.makeButton(look, this.showTips)
    }
    this.get('listTab', XList)?.setSelectHandler((_: unknown, at: number) => this.select(at))
  }

  override initShow(): void {
    super.initShow()
    const { actModel: model, actId } = this
    const { tiers } = model
    // Has to come before the list and `showTier`, since both use `tabIdx`.
    this.tabIdx = this.getIdx()
    this.setShown('listTab', tiers.length > 1)
    // A pass with a single tier has no tabs, so the list is left unfilled as well as hidden.
    if (tiers.length > 1) {
      this.updateXList(
        'listTab',
        tiers.map((index): Tab => ({ index, actId, red: model.redOf(index) })),
      ).selectedId = this.tabIdx
    }
    this.showTier()
  }

  /** Gives the first tier with a claimable award. Without one the first unfinished tier is given, or the last one. */
  private getIdx(): number {
    const { actModel: model } = this
    const { tiers } = model
    // The paid track of a tier that is not bought counts as pending. Such a tier is therefore
    // still unfinished when all its free awards are claimed, and can be the one that opens.
    const [due, open] = [Claim.ready, Claim.pending].map((state) =>
      tiers.findIndex((tier) => model.hasState(tier, state)),
    ) as [number, number]
    // With three finished tiers both searches give -1 and the result is 2, the last tab.
    // `Math.max` keeps it at 0 when there are no tiers.
    return due >= 0 ? due : open >= 0 ? open : Math.max(0, tiers.length - 1)
  }

  private select(at: number): void {
    // A tap on the open tab is ignored, so its figures are not loaded again.
    if (at !== this.tabIdx) {
      this.tabIdx = at
      this.showTier()
    }
  }

  private showTier(): void {
    // The badge belongs to a tier, so it has to be bound again at each change. The look depends on
    // config and tab alone and is drawn once, while the days go through `keepDrawn`.
    this.bindRed(this.actModel.redOf(this.tier), undefined, 'btnGet')
    this.setShown('btnSee', !!this.actModel.config.fight_id?.[this.tabIdx])
    this.drawLook()
    this.keepDrawn(this.drawDays)
    this.showDue()
  }

  // ---------------------------------------------------------------- the look

  private get item(): number {
    // The item that brings the look. It supplies the name, the kind and the tips, while the figure
    // on show comes from `move`.
    return this.actModel.config.move1?.[this.tabIdx] ?? 0
  }

  private drawLook(): void {
    const { move, system } = this.actModel.config
    const figure = move?.[this.tabIdx] ?? 0
    const { name = '', image = 0 } = CfgUtils.getCfgByCode(this.item) ?? {}
    const kind = CfgUtils.getCodeType(image, false)
    // clothes are shown on two figures
    const isPair = kind === SystemType.Image
    const y = CfgUtils.getCodeType(figure, false) === SystemType.Rider ? 0 : FIGURE_Y
    // An id of 0 leaves a node hidden. For clothes with figure 5000 this gives 0, 5001 and 5002,
    // and for other looks 5000, 0 and 0.
    const shown = isPair ? [0, figure + 1, figure + 2] : [figure, 0, 0]
    for (const [at, look] of LOOKS.entries()) {
      const id = shown[at] ?? 0
      this.setShown(look, id > 0)
      shine(this.get(look), 0)
      // Runs for the hidden nodes too, with id 0. Position 1, the left figure of a pair, is the
      // one that is flipped.
      zq.display.addSkeleton(id, this.get(look), { isAutoPlay: true, loop: true, y, scale: SCALE, flip: at === 1 })
    }
    this.updateLabel('labName', name)
    this.updateLabel('labTypeName', system?.[kind] ?? '')
    this.updateImg('imgTitle', getRes(`title_skin_${this.tier}_${this.actId}`))
  }

  private showTips(): void {
    const thing = GameUtils.createOneProp([this.item, 1])
    if (thing) {
      zq.display.openTips(thing)
    }
  }

  private onClickSee(): void {
    const { actId, tabIdx, actModel } = this
    const { fight_id, ...config } = actModel.config
    // The texts count from 0 like the tabs, so `preview0` belongs to tier 1.
    const dec = config[`preview${tabIdx}`] ?? ''
    zq.module.open(UIID.SkinPriview, { dec, fightId: fight_id?.[tabIdx] ?? 0, actId })
  }

  protected override askForAwards(): void {
    // Claims for the whole tier: the key is the tier's number from 1, and no day or track is sent.
    zq.proxy.yunProxy.reqAction({ id: this.actId, action: CLAIM, key: this.tier })
  }
}

/** Shows the tab of a tier as a picture with its name. */
export class ZhanlinTabItem extends XListItem<Tab> {
  override dataChanged(): void {
    this.bindRed(this.data.red, [10, 10])
    this.selectChange()
  }

  override selectChange(): void {
    // The selection can change before the item has data, and then there is no picture to choose.
    // For tier 2 the name starts with `tab_l_2_` when selected and with `tab_h_2_` otherwise.
    if (this.data) {
      const { index, actId } = this.data
      this.updateImg('imgIcon', getRes(`tab_${this.selected ? 'l' : 'h'}_${index}_${actId}`))
    }
  }
}

register('ZhanlinTabItem', ZhanlinTabItem)
