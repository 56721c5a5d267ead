/*
 * Subclasses call showChange with two places, and it picks the arrow, background and effect for a
 * rise, a fall or no change.
 */
import { GlobalVar } from '../app/GlobalVar'
import { zq } from '../app/zq'
import { BaseWinComp } from '../ui'
import { showPlace } from './marks'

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
/**
 * Clears both pictures but keeps the effects of a rise.
 */
const SAME: Look = { ...RISE, arrow: '', ground: '' }
const AWARD = 0.8

/** Shows the player's former place in a ranking and the new one. Place 0 means that the player wasn't ranked. */
export abstract class PlaceChangeWin<Data> extends BaseWinComp<Data> {
  /**
   * A larger number is a worse place: 5 to 8 is a fall, 8 to 5 a rise, and 0 to 5 a rise as well.
   * If the new place is 0, the change counts as none, even from 5.
   */
  protected showChange(before: number, now: number): void {
    // a player without a former place can only rise
    const change = before > 0 && now > before ? FALL : RISE
    const { arrow, ground, effects } = now === 0 || now === before ? SAME : change
    this.updateImg('imgUp', arrow)
    this.updateImg('imgBg', ground)
    this.setShown('imgNoRank', before === 0)
    showPlace(this, before, 'labRank1', 'imgRank1')
    showPlace(this, now, 'labRank2', 'imgRank2')
    this.playEffect(effects[GlobalVar.notUseEgg ? 0 : 1])
  }

  private playEffect(effect: number): void {
    const shown = zq.display.addSkeleton(effect, this.get('nodeEff'), {
      actName: 'award',
      isAutoPlay: true,
      loop: false,
    })
    // The award animation plays once, then the idle one loops.
    this.scheduleOnce(() => shown?.play('idle', true), AWARD)
  }
}
