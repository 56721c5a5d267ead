import type { Message } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import type { ItemPair } from '../../app/cfg/rows'
import { YunType } from '../../app/events/YunyingConst'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { awardsAt, type PlaceAwardRow } from '../../ranks/placeAwards'
import { AncientGodVal } from './AncientGodVal'
import type { LocalGodRow } from './tables'

const { first } = AncientGodVal.Red

const tables = () => zq.cfg.get('Ancientgod')

/** The ancient god that the players of one server fight today. */
export class AncientGodModel extends BaseModel {
  declare static readonly ins: AncientGodModel

  /** 0 before the server has sent the god */
  id = 0
  my_hurt = 0
  /** 0: none yet */
  rank = 0
  left_time = 0
  /** damage -> above 0 once its chest was given */
  award_state: { readonly [damage: number]: number } = {}
  challengeTime = 0
  /** the record when the last fight began */
  last_hurt = 0

  onResAncientGodInfo({ id, my_hurt, rank, left_time, award_state, vit }: Message<'Res_God'>): void {
    const states = award_state.map(({ key, value }) => [Number(key), Number(value)])
    Object.assign(this, { id, rank, left_time, challengeTime: vit })
    this.my_hurt = Number.parseInt(my_hurt, 10) || 0
    this.award_state = Object.fromEntries(states)
  }

  getBossConfigByKey(key: number | string = this.id): LocalGodRow | null {
    return tables().get('BossConfig').get(key)
  }

  getNextBossCfg(): LocalGodRow | null {
    return tables().get('BossConfig').get(this.id, 1) ?? tables().get('BossConfig').getFirst()
  }

  getRankConfig(): readonly PlaceAwardRow[] {
    return tables().get('RankConfig').get(this.id)?.values ?? []
  }

  getRankAwards(rank = this.rank): readonly ItemPair[] {
    return models.ExploreModel.byTime(awardsAt(this.getRankConfig(), rank))
  }

  /** Seconds until the fights end. */
  getLastTime(): number {
    return Math.max(0, this.left_time - zq.timer.getServerTime())
  }

  /** An event that adds a boss of its own. */
  getHolyBeastViewInfo() {
    const tabs = (tables().get('Config').activity ?? []).map((hub) => models.YunModel.getVdata(hub, YunType.Boss))
    return tabs.find((tab) => tab !== undefined)
  }

  protected override checkRed(): void {
    const isWaiting = this.my_hurt <= 0 && this.getLastTime() > 0 && !GameUtils.checkDuringCross()
    zq.rd.setRdTimes(first, Number(isWaiting))
  }
}
