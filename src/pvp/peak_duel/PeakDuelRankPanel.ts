/*
 * Shows the outcome of the contest on two tabs: a podium of eight stands, and a ranking list with
 * the player's own line below it. Both drawing methods read PeakDuelModel and show results only
 * once isTopRaceOver is true; until then the stands hold placeholders and the list gives way to an
 * empty mark. The podium hands its racers to figure components by position, so the sort order here
 * and the order of the stands in the prefab have to agree. List rows get their racer from the list
 * itself and derive their place from their position.
 */
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { BasePanelComp, BaseViewComp, XListItem } from '../../ui'
import { PeakDuelModel, type Racer } from './PeakDuelModel'

/**
 * Places 1 to 3 are drawn as an image, later ones as a number.
 */
const MEDALS = 3
/**
 * Passed to getRace to fetch the racers for the podium, which has eight stands.
 */
const LAST = 8
/**
 * The order matters: the select handler shows maxNode for index 0 and rankNode for index 1.
 */
const TABS = ['peakDuel.zuiqiangdianfeng', 'peakDuel.dianfengpaihang'] as const

/** The result of the contest: the last eight players as figures, and all players in a list. */
export class PeakDuelRankPanel extends BasePanelComp {
  override initEvents(): void {
    this.setOnClickButton('btnAward', () => zq.module.open(UIID.PeakDuelAwardReviewWin))
    this.setOnClickButton('btnHelp', () => zq.module.showHelpWin(UIID.PeakDuelPage))
  }

  override initShow(): void {
    const tabs = this.updateXList(
      'tab',
      TABS.map((key) => ({ text: this.localized(key) })),
    )
    tabs.setSelectHandler((_: unknown, at: number) => {
      this.setShown('maxNode', at === 0)
      this.setShown('rankNode', at === 1)
    })
    tabs.selectedId = 0
    this.keepDrawn(this.drawPodium)
    this.keepDrawn(this.drawOrder)
  }

  /** The podium is empty before the end of the contest. */
  private drawPodium(): void {
    // The racers are copied before sorting, because sort works in place and would reorder the
    // array held by the model. A missing race becomes an empty array.
    const model = PeakDuelModel.ins
    const last = model.isTopRaceOver ? [...(model.getRace(LAST) ?? [])] : []
    // Ascending, so the champion (1) comes first. Values 8, 4, 1, 8, 2, 4, 8, 8 become 1, 2, 4, 4,
    // 8, 8, 8, 8, the same order in which the prefab lays out its stands.
    last.sort((a, b) => a.lastGroup - b.lastGroup)
    // A stand beyond the end of the array gets undefined and falls back to its placeholder, which
    // also clears the podium when there is no result.
    for (const [at, place] of (this.get('podium')?.children ?? []).entries()) {
      place.getComponent(PeakDuelModelItem)?.setViewData(last[at])
    }
  }

  private drawOrder(): void {
    const { isTopRaceOver, rank64, rankIn64: own } = PeakDuelModel.ins
    const { head, head_frame, role_name, role_id, power } = models.RoleModel
    this.setShown('listRank', isTopRaceOver)
    this.setShown('selfRankNode', isTopRaceOver)
    this.setShown('img_nothing', !isTopRaceOver)
    this.updateXList('listRank', isTopRaceOver ? rank64 : [])
    // The image and the label exclude each other: own = 2 gives the image rank_2 and an empty
    // label, own = 17 gives no image and the text 17, and own = 0 gives no image and the localized
    // text for having no place.
    this.updateImg('imgMyRank', own > 0 && own <= MEDALS ? `rank1#rank_${own}` : '')
    this.updateLabel('labMyRank', own === 0 ? this.localized('common.wsb') : own > MEDALS ? own : '')
    this.get('iconMe', RoleIcon)?.setHead({ head, head_frame })
    this.updateLabel('labMyName', role_name)
    this.updateLabel('labMyServer', `${this.localized('common.qufu1')}${GameUtils.roleID2SID(role_id)}`)
    this.updateLabel('labMyPower', MathUtls.toOneSimple(power))
  }
}

export class PeakDuelRankItem extends XListItem<Racer> {
  override initEvents(): void {
    const onHead = () => GameUtils.checkPlayerInfo(this.data.role_id)
    this.get('iconRole', RoleIcon)?.setClickHandler(Handler.create(this, onHead))
  }

  override dataChanged(): void {
    const { role_id, name, head, power } = this.data
    // List positions count from 0, so position 0 is place 1. The place isn't taken from the racer,
    // hence the list has to arrive in ranking order.
    const place = (this.listId ?? 0) + 1
    this.updateImg('imgRank', place <= MEDALS ? `rank1#rank_${place}` : '')
    this.updateLabel('labRank', place > MEDALS ? place : '')
    this.get('iconRole', RoleIcon)?.setHead({ head, defaultHead: 'common1#player1' })
    this.updateLabel('labName', name)
    this.updateLabel('labServer', `${this.localized('common.qufu1')}${GameUtils.roleID2SID(role_id)}`)
    // A missing or zero power leaves the label blank instead of showing 0.
    this.updateLabel('labPower', power ? MathUtls.toOneSimple(power) : '')
  }
}

/**
 * Keyed by the group of a stand; groups 2 and 4 share one base, so group 4 gives
 * rank2#img_dizuo_yin.
 */
const BASES: { readonly [group: number]: string } = { 1: 'jin', 2: 'yin', 4: 'yin', 8: 'tong' }

/** One of the last eight players. */
export class PeakDuelModelItem extends BaseViewComp<Racer | undefined> {
  /**
   * The prefab sets this field separately for its stands, through the component's properties.
   */
  static override readonly saved: readonly string[] = ['group']
  /** the round in which the player has lost; 1 for the champion */
  group = 1

  override initEvents(): void {
    this.setOnClickButton('btnArea', () => GameUtils.checkPlayerInfo(this._vdata?.role_id))
  }

  override initShow(): void {
    // Draws data that was set before the item was shown, which setViewData leaves undrawn.
    this.redraw()
  }

  override setViewData(racer: Racer | undefined): this {
    super.setViewData(racer)
    // Before the item is shown this only stores the racer; initShow draws it later.
    if (this.isShow) {
      this.redraw()
    }
    return this
  }

  private redraw(): void {
    const { group, _vdata: racer } = this
    // Plate and base follow the stand's own group and not the racer, so they are right on an empty
    // stand too.
    this.updateImg('imgPlate', `peakDuel4#img_ph0${group}`, false)
    this.updateImg('imgBase', `rank2#img_dizuo_${BASES[group]}`, false)
    this.setShown('img_xuwei', !racer)
    // The placeholder depends on the racer but the figure on its skin: a racer without a skin
    // shows neither, only the texts.
    this.setShown('model', !!racer?.skin)
    this.updateLabel('labName', racer?.name ?? '')
    const server = racer ? `${this.localized('common.qufu1')}${GameUtils.roleID2SID(racer.role_id)}` : ''
    this.updateLabel('labServer', server)
    this.updateLabel(
      'labPower',
      racer?.power ? this.localized('common.zhanli', [MathUtls.toOneSimple(racer.power)]) : '',
    )
    if (racer?.skin) {
      const figure = { actName: 'stand', isAutoPlay: true, loop: true, scale: 1.3 }
      zq.display.addSkeleton(racer.skin + racer.sex, this.get('model'), figure)
    }
  }
}

// The names must equal those used in the prefab, which refers to these components by string.
register('PeakDuelRankPanel', PeakDuelRankPanel)
register('PeakDuelRankItem', PeakDuelRankItem)
register('PeakDuelModelItem', PeakDuelModelItem)
