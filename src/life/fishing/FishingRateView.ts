/*
 * Turns the weights of the probability tables into percentages and lists them by quality, one tab
 * for each kind of ground. On opening, the fish are grouped once; each choice of a tab then picks
 * the weight column for the player's level plus bonuses and divides by that column's total. The
 * outer list items draw a quality heading and an inner list, whose cells show a fish and its rate.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import { register } from '../../engine'
import { TabBarCom, XList, XListItem } from '../../ui'
import { type FishCell, FishItem } from './FishItem'
import { FishingPanel } from './FishingPanel'
import { atlasPicture } from './pictures'
import type { FishRow, ProbRow } from './tables'

const [OWN, BONUS, TITLE] = ['feaf62', '8aff92', 'fcd8ad'] as const
/**
 * Keeps four decimals: one part in three is 33.33333, which becomes 333333 after scaling and
 * flooring, and is shown as 33.3333%. The tiny amount added in rateText stops a product just below
 * a whole number from losing its last digit.
 */
const DIGITS = 10_000

interface FishRate {
  readonly cell: FishCell
  readonly rate: string
}
interface QualityRates {
  readonly quality: number
  readonly about: string
  readonly fish: readonly FishRate[]
}

/** Gives a rate in percent, cut off after the last digit. */
export const rateText = (rate: number): string => `${Math.floor(rate * DIGITS + 1e-6) / DIGITS}%`

/** Shows the player's chances for each fish, by the kind of ground. */
export class FishingRateView extends FishingPanel<number | undefined> {
  private groups: (readonly FishRow[])[] = []
  /**
   * Column totals by tab and column name. A change of level leads to another key, so an old total
   * isn't used for it.
   */
  private readonly totals = new Map<string, number>()

  override initShow(): void {
    const model = this.actModel
    this.updateLabel('descTxt', model.Config.hint_dec_3 ?? '')
    // Must come before a tab is chosen, since drawRates goes through these groups.
    this.groups = this.byQuality()
    const look = { bg: atlasPicture(model, 'btn_xunbaoyq02'), selectBg: atlasPicture(model, 'btn_xunbaoyq01') }
    const tabs = this.get('tabs', TabBarCom)
    tabs?.setTabData(['ptyc', 'zzyc'].map((word) => ({ text: this.text(word), ...look })))
    tabs?.setClick(({ index }: { index: number }) => this.drawRates(index))
    tabs?.tab.setClickIndex(0)
    this.drawLevel()
  }

  /**
   * Puts the highest quality first and sorts by id within a quality. Ids without a row drop out,
   * because flatMap adds nothing for an empty array.
   */
  private byQuality(): (readonly FishRow[])[] {
    const model = this.actModel
    const rows = model.fishCategoryIds.flatMap((id) => model.fishRow(id) ?? [])
    const qualities = [...new Set(rows.map(({ quality }) => quality))].sort((a, b) => b - a)
    return qualities.map((quality) => rows.filter((row) => row.quality === quality).sort((a, b) => a.id - b.id))
  }

  /**
   * Adds the levels given by the partner and the bait of one slot. If the view was opened without
   * a value, slot 0 is asked for.
   */
  private get bonus(): number {
    const model = this.actModel
    const slot = this._vdata ? model.getGroundIdx(this._vdata) : 0
    return model.getPartnerAddLvByIdx(slot) + model.getBaitAddLvByIdx(slot)
  }

  private drawLevel(): void {
    const { bonus, actModel: model } = this
    this.updateRichText('lvTxt', [
      { text: `${this.text('dqdydj')}：`, textColor: TITLE },
      { text: model.lv, textColor: OWN },
      ...(bonus > 0 ? [{ text: `（+${bonus}）`, textColor: BONUS }] : []),
    ])
  }

  private drawRates(tab: number): void {
    // Level 5 with a bonus of 2 reads column lv_7. Where a row lacks the column its weight counts
    // as 0.
    const column = `lv_${this.actModel.lv + this.bonus}` as const
    const table = this.actModel
      .getCfg()
      ?.get('Prob')
      ?.get(tab + 1)
    const rows: readonly ProbRow[] = table?.values ?? []
    const total = this.totalOf(`${tab} ${column}`, () => rows.reduce((sum, row) => sum + (row[column] ?? 0), 0))
    const weights = new Map(rows.map((row) => [row.cid, row[column] ?? 0]))
    const { actId } = this
    const list = this.groups.map((group): QualityRates => {
      // Fish of weight 0 are left out. A total of 0 empties every group, which also keeps the
      // division below from running with 0. A weight of 30 in a total of 400 gives 7.5%.
      const fish = total > 0 ? group.filter(({ id }) => weights.get(id)) : []
      return {
        quality: group[0]?.quality ?? 0,
        about: this.text('ddgl'),
        fish: fish.map(({ id }) => ({
          cell: { actId, id, percent: 0, rankTag: 0, showName: true, nameColType: QualityType.TipsName },
          rate: rateText((100 * (weights.get(id) ?? 0)) / total),
        })),
      }
    })
    // fish that can't be caught take no room
    this.updateXList(
      'listView',
      list.filter(({ fish }) => fish.length > 0),
    )
    this.get('listView', XList)?.scrollTo(0, 0.2)
  }

  private totalOf(key: string, count: () => number): number {
    const known = this.totals.get(key) ?? count()
    this.totals.set(key, known)
    return known
  }
}

export class FishingRateItem extends XListItem<QualityRates> {
  override dataChanged(): void {
    const { quality, about, fish } = this.data
    this.updateRichText('title', [
      {
        text: CfgUtils.getBasicCfg('fish_text', quality),
        textColor: CfgUtils.getQualityColor2(quality, QualityType.TipsName),
      },
      { text: about, textColor: TITLE },
    ])
    this.updateXList('listFish', fish)
  }
}

export class FishRateCell extends XListItem<FishRate> {
  override dataChanged(): void {
    this.get('FishItem', FishItem, { data: this.data.cell })
    this.updateLabel('ratetxt', this.data.rate)
  }
}

register('FishingRateItem', FishingRateItem)
register('FishRateCell', FishRateCell)
