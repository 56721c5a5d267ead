/*
 * Presents the fight against a floor's lord: the enemy team with its power, the rewards, and a
 * button that starts the battle. The window gets the tapped cell as its data, while the floor's
 * row comes from the model's present level. Starting the fight hands the battle manager a table of
 * commands with what the later steps need, from the awards to the request that ends the fight.
 */
import type { Message } from '../../../proto'
import { Ask, Tell } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { FormConst } from '../../app/items/teams/FormConst'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { BattleCmdType, type CommandTable } from '../../battle/fightCommands'
import { monstersOf } from '../../battle/monsters'
import { setFightAwardByRes } from '../../battle_view/scene/idleFight'
import { TeamInfoPanel4 } from '../../formations/panels/cellPanels'
import { BaseWinComp } from '../../ui'
import { uiidOf } from '../../ui/names'
import { withOwnIncome } from './rewards'
import type { MazeRow } from './tables'
import { type Cell, WonderLandModel } from './WonderLandModel'

const { EndReq, BattleAward, SettPage, LeftHps, BattleResAward } = BattleCmdType
const [END, AWARDS] = [Ask.endWonderFight, Tell.wonderAward]

/** The player's own income of this resource, or the income of the player's level. */
function rateOf(code: number): number | string | undefined {
  // A resource missing from the efficiency pairs gives undefined, even if `exploreAwardMap` has an
  // entry for it. Otherwise that entry wins unless it is empty or 0: with a rate of 5 and an entry
  // of 8 the result is 8, without the entry it is 5.
  const { exploreAwardMap } = models.ExploreModel
  const rate = models.ExploreModel.getLingqiEfficiency().find(([resource]) => resource === code)?.[1]
  return rate && (exploreAwardMap[code] || rate)
}

/** Shows the lord of a floor, who was found on the board. */
export class WonderLandChallengeWin extends BaseWinComp<Cell> {
  private readonly model = WonderLandModel.ins

  override initEvents(): void {
    this.setOnClickButton('btnGo', this.fight)
    this.addEvent('WonderLandExit', () => this.close())
  }

  private get floor(): MazeRow | null {
    return zq.cfg.get('Demon').get('Maze').get(this.model.level)
  }

  override initView(): void {
    const { fight_id = 0 } = this.floor ?? {}
    const power = CfgUtils.getFightCfg(fight_id)?.power ?? 0
    this.get('formatPanel', TeamInfoPanel4)?.setPowerText(null, power).updateTeam(monstersOf(fight_id))
    this.keepDrawn(this.drawAwards)
  }

  /** Some awards depend on the player's own income. */
  private drawAwards(): void {
    const { boss_reward = [], stone_reward = [] } = this.floor ?? {}
    const awards = withOwnIncome([...boss_reward, ...stone_reward], rateOf)
    this.updateXList('listAward', GameUtils.createProps(awards))
  }

  private fight(): void {
    const { fight_id = 0, boss_reward = [] } = this.floor ?? {}
    // Award values arrive as text, so they are turned into numbers before they are passed on as
    // item pairs.
    const resAwardCb = (_: string, { award }: Message<'Res_Demon_Award'>) =>
      setFightAwardByRes(
        fight_id,
        award.map(({ key, value }): ItemPair => [key, Number(value)]),
      )
    // `_vdata.key` is the lord's cell on the board; the request that ends the fight carries it as
    // `index`.
    const commands: CommandTable = {
      [EndReq]: { pbId: END, res: { index: this._vdata.key } },
      [BattleAward]: { res: { awards: boss_reward } },
      [SettPage]: { res: { winUIID: uiidOf('WonderLandSuccWin') } },
      [LeftHps]: { res: { left_hps: this.model.getHpsRate() } },
      [BattleResAward]: { pbId: AWARDS, res: { resAwardCb } },
    }
    // the board stays as it is until the fight is over
    this.dispatchEvent('RemoveUpdateWonderLandMap')
    zq.battleMgr.battlePve(fight_id, FormConst.WonderLand, false, commands)
    this.close()
  }
}
