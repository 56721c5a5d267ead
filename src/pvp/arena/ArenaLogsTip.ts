import { GlobalVar } from '../../app/GlobalVar'
import { zq } from '../../app/zq'
import { BaseWinComp } from '../../ui'
import { showPlace } from '../ranks/marks'
import { isFall } from './arenaFight'

export interface RankChange {
  readonly rank: number
  readonly lastRank: number
}
interface Look {
  readonly arrow: string
  readonly ground: string
  readonly effects: readonly [usual: number, other: number]
}

const FALL: Look = {
  arrow: 'common1#img_shengjiang02',
  ground: 'clear2#lose_bg_g3',
  effects: [50000110, 50000130],
}
const RISE: Look = { arrow: 'common1#img_shengjiang01', ground: 'clear1#gxhd_bg_g3', effects: [50000109, 50000129] }
const SAME: Look = { ...RISE, arrow: '', ground: '' }
const AWARD = 0.8

/** Where the player stood, and where he stands now. */
export class ArenaLogsTip extends BaseWinComp<RankChange> {
  override initView(): void {
    const { rank, lastRank } = this._vdata
    const { arrow, ground, effects } = rank === 0 || rank === lastRank ? SAME : isFall(lastRank, rank) ? FALL : RISE
    this.updateImg('imgUp', arrow)
    this.updateImg('imgBg', ground)
    this.get('imgNoRank', lastRank === 0)
    showPlace(this, lastRank, 'labRank1', 'imgRank1')
    showPlace(this, rank, 'labRank2', 'imgRank2')
    this.playEffect(effects[GlobalVar.notUseEgg ? 0 : 1])
  }

  private playEffect(effect: number): void {
    const shown = zq.display.addSkeleton(effect, this.get('nodeEff'), {
      actName: 'award',
      isAutoPlay: true,
      loop: false,
    })
    this.scheduleOnce(() => shown?.play('idle', true), AWARD)
  }
}
