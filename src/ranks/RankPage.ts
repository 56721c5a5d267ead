/*
 * Runs the full ranking page with its tabs. `initView` builds the tabs and selects one; the
 * selection handler leads to `choose`, which sets the current ranking, asks the server for it and
 * draws it. Drawing reads the rows from RankModel and passes them to the figures, the list and the
 * player's own row. Until the answer is there a ranking without rows stays blank, and afterwards
 * its free places are filled with empty rows.
 */
import { GameUtils } from '../app/items/GameUtils'
import { rankRules, UIID } from '../app/registry'
import { zq } from '../app/zq'
import { register } from '../engine'
import { BaseWinComp, XList, XListItem } from '../ui'
import { askRank } from './askRank'
import { RankEnum } from './RankEnum'
import { RankItem } from './RankItem'
import { RankModel } from './RankModel'
import { RankModelItem } from './RankModelItem'
import { type RankRow, thirdHead } from './rankValue'

const { Type, Tag } = RankEnum
/** rankings on the page if the caller names none */
const COMMON = [Type.Explore, Type.Combat, Type.Cuilian, Type.GuildCombat]
const FIRST_GUILD = 1000

export interface RankData {
  readonly ranks?: readonly number[]
  readonly tabIdx?: number | string
}
export interface RankTabData {
  readonly type: number
  readonly img: string
  /** key for the condition that opens the ranking, and for the look of the top bar */
  readonly mod: string
}

/**
 * Shows a whole ranking behind each tab: the first three places as figures, a list of all places, and the player's own
 * place below.
 */
export class RankPage extends BaseWinComp<RankData | undefined> {
  private tabs: readonly RankTabData[] = []
  /**
   * Undefined until the first choice, so that `choose` does not take the first tab for one already
   * shown.
   */
  private type: number | undefined

  /** Tells the bar above the page which ranking is shown. */
  getCurrentType(): number | undefined {
    return this.type
  }

  override initEvents(): void {
    this.setOnClickButton('btnAwards', this.openAwards)
    this.get('listTab', XList)?.setSelectHandler((_: unknown, index: number) => this.choose(index))
  }

  override initView(): void {
    const { ranks, tabIdx = 0 } = this._vdata ?? {}
    // Without `ranks`, a tabIdx other than 0 is the number of a ranking: 5 opens ranking 5 alone,
    // as the tab at position 0. With `ranks` it is a position among the tabs.
    const isAlone = !ranks && Number(tabIdx) !== 0
    this.tabs = tabsOf(ranks ?? (isAlone ? [Number(tabIdx)] : COMMON))
    this.updateXList('listTab', this.tabs)
    this.updateLabel('labT1', this.localized('rank.t1'))
    this.setMaxXListTab('listTab')
    // With no open tab `first` can be -1; the title then becomes empty, and the list gets 0.
    const first = isAlone ? 0 : Math.min(Number(tabIdx), this.tabs.length - 1)
    this.get('listTab', XList, { selectedId: Math.max(0, first) })
    this.dispatchEvent('ChangeTopTitile', this.tabs[first]?.mod ?? '')
  }

  private choose(index: number): void {
    const type = this.tabs[index]?.type
    if (type === undefined || type === this.type) {
      return
    }
    this.type = type
    this.updateLabel('labT2', this.localized(type < FIRST_GUILD ? 'rank.t2' : 'rank.t3'))
    this.updateLabel('labT3', thirdHead(type))
    this.setShown('btnAwards', !!rankRules[type]?.openAwards)
    this.keepAsked(this.ask)
    this.keepDrawn(this.drawRanking)
  }

  private ask(): void {
    // The drawing is repeated after the answer, because an answer without rows must also turn the
    // blank list into free places.
    this.whenAnswered(
      () => askRank(this.type ?? 0),
      () => this.keepDrawn(this.drawRanking),
    )
  }

  private drawRanking(): void {
    const { type = 0 } = this
    const own = RankModel.ins.getRankDatas(Tag.RankMine, type)
    const slots = this.get('nodeModels')?.children ?? []
    const rows = RankModel.ins.getRankDatas(Tag.Rank, type)
    // places are shown as free only after the server's answer
    const places = rows.length === 0 && this.isAwaiting ? [] : padded(rows, slots.length)
    // The last child stands for the first place. The copy is needed because `reverse` works in
    // place and would reorder the node's children.
    for (const [at, node] of [...slots].reverse().entries()) {
      node.getComponent(RankModelItem)?.setViewData(places[at] ?? { type })
    }
    this.updateXList('listRank', places)
    this.setShown('myRank', !!own)
    if (own) {
      this.get('myRank', RankItem, { data: own })
    }
    this.setShown('imgNone', places.length === 0)
  }

  private openAwards(): void {
    const { type = 0 } = this
    const own = RankModel.ins.getRankDatas(Tag.RankMine, type)
    rankRules[type]?.openAwards?.(own?.index ?? 0)
  }

  override onResume(data?: RankData): void {
    super.onResume(data)
    this.dispatchEvent('ChangeTopTitile', this.tabs[Number(this._vdata?.tabIdx ?? 0)]?.mod ?? this._uiid)
  }

  override onDispose(): void {
    zq.gms.dispatchEvent('GoOpenLeftMenu')
  }
}

/**
 * Drops rankings whose opening condition is not met, so the page can have fewer tabs than `types`
 * has numbers.
 */
function tabsOf(types: readonly number[]): RankTabData[] {
  return types
    .map((type) => ({ type, img: RankEnum.getTabIcon(type), mod: `${UIID.RankPage}#${type}` }))
    .filter(({ mod }) => GameUtils.checkOpenLimit(mod, false))
}

/** Adds empty rows for free places at the end. */
function padded(rows: readonly (RankRow | undefined)[], slots: number): (RankRow | null)[] {
  const { rank_vacancy = slots } = zq.cfg.get('Basics').get('Basics') as { rank_vacancy?: number }
  // Gaps between rows become null too. With 2 rows and a vacancy of 10 the list has 10 entries;
  // with 12 rows it keeps all 12.
  return Array.from({ length: Math.max(rows.length, rank_vacancy) }, (_, at) => rows[at] ?? null)
}

export class RankTab extends XListItem<RankTabData> {
  override dataChanged(): void {
    this.updateLabel('labText', this.localized(`rank.tab${this.data.type}`))
    this.setShown('imgIcon', this.data.img !== '')
    this.updateImg('imgIcon', this.data.img && `rank1_zh#${this.data.img}`)
    // The background depends on the selection, so it is set with new data as well as on a change
    // of selection.
    this.selectChange()
  }

  override selectChange(): void {
    this.updateImg('imgItemBg', this.selected ? 'common1#btn_label2_g3' : 'common1#btn_label1_g3')
  }
}

register('RankTab', RankTab)
