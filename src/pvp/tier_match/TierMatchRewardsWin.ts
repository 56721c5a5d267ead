/*
 * Shows two lists of awards under two tabs, one by grade and one by place in the ranking. Both
 * lists are sorted when the window is created, and select switches between them in the same list
 * view. The player's own row is drawn from the model's rank and appears only with the ranking,
 * which is also when that rank is requested. TierMatchRewardsItem draws the rows of both kinds as
 * well as the own row.
 */
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { RankEnum } from '../../ranks/RankEnum'
import { BaseItem, BaseWinComp, TabBarCom, XList, XListItem } from '../../ui'
import { SeasonTime } from './seasonTime'
import { TierMatchModel } from './TierMatchModel'
import type { ClassRewardRow, RankRewardRow } from './tables'

const OWN_RANK = Ask.ownRank
const Tab = { grades: 0, ranks: 1 } as const

/** Shows the single awards for grades, and the awards for places at the end of the season. */
export class TierMatchRewardsWin extends BaseWinComp<number | undefined> {
  private readonly time = new SeasonTime()
  /**
   * Matches no tab, so that the first selection of tab 0 is not taken for a repeated one.
   */
  private _lastSelectedTab = -1

  /**
   * Copies are sorted because sort would reorder the config's own rows. Grades run from the
   * highest id down, places from the lowest up.
   */
  private readonly grades = [...zq.cfg.get('TierMatch').get('ClassReward').values].sort((a, b) => b.id - a.id)
  private readonly ranks = [...TierMatchModel.ins.getRanksAwardsByFly()].sort((a, b) => a.id - b.id)

  override initView(): void {
    this.time.workOut()
    this.showTime()
    this.keepDrawn(this.drawOwn)
    const tabs = this.get('tabBarCom', TabBarCom)
    tabs?.setClick(({ index }: { index: number }) => this.select(index))
    tabs?.setTabData([{ text: this.localized('tierMatch.dwjl') }, { text: this.localized('common.pmjl') }])
    const asked = this._vdata
    if (typeof asked === 'number' && asked !== 0) {
      // Put off until initView is done, so that the tab bar has its data before the tab is
      // clicked.
      this.scheduleOnce(() => tabs?.tab.setClickIndex(asked))
    }
  }

  private showTime(): void {
    const left = () => {
      const seconds = this.time.left()
      // During the break, left() counts towards the next season; 0 is given instead, so that the
      // text for the end of the season appears.
      return this.time.isOpen ? seconds : 0
    }
    this.tellTimeLeft('labTime', left, { words: 'tierMatch.reduiseSeasonTime', over: 'tierMatch.truceDesc' })
  }

  private select(tab: number): void {
    if (tab === this._lastSelectedTab) {
      return
    }
    this._lastSelectedTab = tab
    const ofRanks = tab === Tab.ranks
    this.updateXList<ClassRewardRow | RankRewardRow>('listView', ofRanks ? this.ranks : this.grades)
    this.setShown('ownRow', ofRanks)
    if (ofRanks) {
      this.keepAsked(this.askOwnRank)
    }
    this.get('listView', XList)?.scrollTo(0)
  }

  private askOwnRank(): void {
    this.reqModuleAction(OWN_RANK, { type: RankEnum.Type.TierMatch })
  }

  private drawOwn(): void {
    const { rank } = TierMatchModel.ins
    const own = this.ranks.find(({ rank: [first = -1, last = -1] = [] }) => {
      // A row without a rank never matches, and one without a last place is open upwards: rank 7
      // falls into [4, 10]. An unranked player has rank 0 and gets null, which the item shows as
      // its empty state.
      return first > -1 && rank >= first && (last === -1 || rank <= last)
    })
    this.get('ownRow', TierMatchRewardsItem, { data: own ?? null })
  }
}

const SHOWN = 4
const MEDALS = 3
const ENDLESS = 99_999

function placesText([first = 0, last]: readonly number[]): string {
  if (first <= 0) {
    return ''
  }
  // [3, 3] gives "3", [4, 10] gives "4-10", and a last place of 99999 or more gives "101+" for a
  // range from 101.
  return last === first || !last ? `${first}` : last >= ENDLESS ? `${first}+` : `${first}-${last}`
}

/** A grade or a range of places, with its awards. */
export class TierMatchRewardsItem extends XListItem<ClassRewardRow | RankRewardRow | null> {
  override dataChanged(): void {
    const row = this.data
    // The two kinds of rows are told apart by their fields, since grade rows have no rank; they
    // and null end up with no places.
    const places = row && 'rank' in row ? (row.rank ?? []) : []
    const [first = 0, last] = places
    // Only a single place from 1 to 3 gets a medal; a range such as [1, 3] is written as text.
    const hasMedal = first > 0 && first <= MEDALS && last === first
    const awards = row ? ('reward' in row ? row.reward : row.reward_first) : []
    this.setShown('imgRank', hasMedal)
    this.updateImg('imgRank', hasMedal ? `rank1#rank_${first}` : '')
    this.updateLabel('labRank', row && 'class' in row ? row.class : hasMedal ? '' : placesText(places))
    this.setShown('labNull', !row)
    // Goes through all four slots, so that those a former row filled are hidden again; awards
    // after the fourth are not shown.
    for (let at = 0; at < SHOWN; at++) {
      const award = awards[at]
      this.setShown(`item${at}`, !!award)
      if (award) {
        this.get(`item${at}`, BaseItem, { data: GameUtils.createOneProp(award) })
      }
    }
  }
}

register('TierMatchRewardsItem', TierMatchRewardsItem)
