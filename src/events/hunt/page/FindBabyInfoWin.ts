/*
 * Builds the sections of a prize list, grouped by quality, for the season that TreasureModel
 * holds. A tab index picks a pair of config and pool: the config brings the texts and chances, the
 * pool the drops, which are looked up as artifacts. Each resulting section is the data of one
 * FindBabyInfoItem, which draws the text, the artifacts and the line below.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { rich, XListItem } from '../../../ui'
import { PoolWin } from '../PoolWin'
import { TreasureModel } from '../TreasureModel'

const HEAD = 'FEDD97'
const PAGES = [
  ['Config_n', 'Pool'],
  ['Config_h', 'Pool_h'],
] as const

interface Section {
  readonly dec: string
  /** codes of the artifacts */
  readonly items: readonly number[]
  readonly isLast: boolean
}

/** Lists the artifacts that the draws of this season can bring. */
export class FindBabyInfoWin extends PoolWin<{ readonly tabIdx: number } | undefined> {
  protected readonly lists = ['listView0', 'listView1']

  override initView(): void {
    if (this._vdata) {
      this.showTabs([this.localized('hunt.artifacts'), this.localized('hunt.treasured')], this._vdata.tabIdx)
    }
  }

  protected fill(at: number): readonly Section[] {
    const [config, pool] = PAGES[at] ?? PAGES[0]
    const { season } = TreasureModel.ins
    // Texts and pool are both looked up by season, so without one the list stays empty.
    if (season === undefined) {
      return []
    }
    const { dec, chance_dec } = zq.cfg.get('Treasure').get(config)
    const rows = zq.cfg.get('Treasure').get(pool).get(season)?.values ?? []
    const artifacts = rows.flatMap(({ drop }) => zq.cfg.get('Equip').get('EquipTreasure').get(drop) ?? [])
    // The first text belongs to the highest quality. With 3 texts, place 0 takes quality 3, place
    // 1 quality 2 and place 2 quality 1; an artifact of quality 4 would be in no section.
    return dec.map((words, place) => ({
      dec: GameUtils.replaceText(words, [...(chance_dec[season] ?? [])]),
      items: artifacts.filter(({ quality }) => quality === dec.length - place).map(({ id }) => Number(id)),
      isLast: place === dec.length - 1,
    }))
  }
}

export class FindBabyInfoItem extends XListItem<Section> {
  override dataChanged(): void {
    const { dec, items, isLast } = this.data
    this.updateRichText('labDec', [{ text: rich(dec), textColor: HEAD }])
    // A section without artifacts keeps its text and loses only the list.
    this.setShown('listAward', items.length > 0)
    this.updateXList('listAward', GameUtils.createProps(items.map((code) => [code, 1] as const)))
    this.setShown('nodeLine', !isLast)
  }
}

register('FindBabyInfoItem', FindBabyInfoItem)
