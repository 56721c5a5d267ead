/*
 * Draws one barrier of a dungeon according to its state, and answers its button. DemonModel
 * supplies the state, which decides the awards, the marks, and whether a tap opens the fight
 * window or asks for a sweep. After a victory the following barrier keeps its button hidden until
 * the page calls playLockEff, whose animation ends by showing it. The model's passId links these
 * steps: it names the barrier just won and is cleared when the animation starts.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { BaseItem, ComBuyButton, XListItem } from '../../ui'
import { playUnlock } from '../ladder/unlocking'
import { isFree, priceAfter } from '../sweeps'
import { DemonModel } from './DemonModel'
import { DemonVal } from './DemonVal'
import type { DemonRow } from './tables'

const { State } = DemonVal
const { Small_Yellow, Small_Green } = ComBuyButton.BgTypes
/**
 * The remainder of an id by this number is the barrier's number in its dungeon: id 2003 would be
 * labelled d3g.
 */
const STAGES = 1000
const INK = '#715132'
const NONE_LEFT = '#C50000'
const SHORT = '#D60919'

/** `isDrop`: a sweep may give it */
export type Award = readonly [code: number, count: number, isDrop?: 1]

/** The awards of a barrier's sweep. */
export function sweepAwards({ award_saodang, award_saodang_2 }: DemonRow): readonly Award[] {
  // Only the first entry of the second list is used; a missing list, or an entry of 0, adds no
  // drops.
  const [drop] = award_saodang_2 ?? []
  const row = drop ? zq.cfg.get('Prop').get('Drop').get(drop) : null
  // Codes and amounts are matched by position, and a missing amount counts as 1: two codes with
  // the amounts [5] give 5 and 1. The last 1 in each tuple is the isDrop mark that DemonAwardItem
  // reads.
  const finds = (row?.drop_list_c ?? []).map((code, at): Award => [code, row?.drop_num?.[at] ?? 1, 1])
  return [...award_saodang, ...finds]
}

/** A barrier of a dungeon. */
export class DemonItem extends XListItem<DemonRow> {
  private readonly model = DemonModel.ins
  /** the shown awards are those of the first victory */
  private isFirst = true

  override initEvents(): void {
    this.setOnClickButton('btnFight', this.onPress)
  }

  private get state(): number {
    return this.model.getState(this.data.type, this.data.id)
  }

  override dataChanged(): void {
    const { id, fight_id, award } = this.data
    const { state } = this
    const fight = zq.cfg.get('Fight').get('FightConfig').get(fight_id)
    // Also kept for onPress, which passes it to the fight window as shoutong.
    this.isFirst = state === State.locked || state === State.next
    this.updateLabel('labName', `d${id % STAGES}g`)
    this.updateLabel(
      'labPower',
      fight ? this.localized('common.powerOf', [MathUtls.toOneSimple(fight.power ?? 0)]) : '',
    )
    this.get('iconFoe', RoleIcon)?.setHead({ head: fight?.head_id ?? 0 })
    this.updateXList('listAward', this.isFirst ? award : sweepAwards(this.data))
    this.updateImg('imgMark', `treasury1#${this.isFirst ? 'img_shoutong' : 'img_saodang'}`)
    this.setShown('imgLock', state === State.locked)
    this.setShown('imgPassed', state === State.cleared)
    this.setShown('sweepNode', state === State.last)
    // While the unlocking is still due the button stays hidden, since playLockEff shows it at the
    // end of the animation.
    this.setShown('btnFight', state === State.last || (state === State.next && !this.isUnlocking))
    if (state === State.next) {
      this.showFight()
    } else if (state === State.last) {
      this.showSweep()
    }
    this.registerGuide(`DemonItem.btnFight_${id}`, 'btnFight')
  }

  /** The player has just won the barrier before this one. */
  private get isUnlocking(): boolean {
    // With a passId of 2003, barrier 2004 is the one to unlock.
    return this.model.passId + 1 === this.data.id
  }

  private showFight(): void {
    const { id, type } = this.data
    this.get('btnFight', ComBuyButton)
      ?.setBgImg(Small_Yellow)
      .setActionText(this.localized('common.challenge'))
      .setClickEnable(true, false)
      .showRed(id % STAGES === 1 && !this.model.wasTried(type))
  }

  // ---------------------------------------------------------------- sweeps

  /** The price of the next sweep, also when none is left today. */
  private get price(): ItemPair {
    const { type } = this.data
    return priceAfter(this.model.getSweepMaxDaily(type).mop_cost, this.model.getSweep(type))
  }

  private showSweep(): void {
    const prices = this.model.pricesOf(this.data.type)
    const left = prices.length
    const [price = [0, 0] as const] = prices
    const [code, count] = price
    const isGift = left > 0 && isFree(price)
    this.get('btnFight', ComBuyButton)
      ?.setBgImg(Small_Green)
      .setActionText(this.localized(isGift ? 'common.freeSweep' : 'common.sweep'))
      .setClickEnable(left > 0, left === 0)
      .showRed(isGift)
    const { mop_num } = this.model.getSweepMaxDaily(this.data.type)
    this.updateLabel('labCount', {
      text: this.localized('common.leftToday', [left, mop_num]),
      colour: left > 0 ? INK : NONE_LEFT,
    })
    this.setShown('imgCost', count > 0)
    this.updateImg('imgCost', count > 0 ? CfgUtils.getIconByCode(code) : '')
    const isHeld = GameUtils.isEnoughItem(code, count)
    this.updateLabel('labCost', { text: count > 0 ? String(count) : '', colour: isHeld ? INK : SHORT })
  }

  private onPress(): void {
    const { data: cfg, isFirst: shoutong, state } = this
    // Locked and cleared barriers match neither branch, so a press does nothing for them.
    if (state === State.next) {
      zq.module.open(UIID.DemonFightWin, { cfg, shoutong })
      // DemonPage writes the chosen tab's index into the list's INDEX. Stored here, it lets the
      // page open on the same tab after the fight.
      this.model.lastIdx = this.list?.INDEX ?? 0
    } else if (state === State.last && GameUtils.isEnoughItem([this.price], true)) {
      zq.proxy.main.reqDemonSweep(cfg.type, 0)
    }
  }

  // ---------------------------------------------------------------- the lock falls off

  /** Plays the lock's animation; false when there is nothing to unlock. */
  playLockEff(): boolean {
    if (this.state !== State.next || !this.isUnlocking) {
      return false
    }
    // Cleared before the animation starts, so that a second call finds nothing to unlock and
    // cannot play it twice.
    this.model.passId = 0
    playUnlock(this, 'effect', () => {
      this.setShown('btnFight', true)
      // DemonPage listens for this event to remove its blocker.
      this.dispatchEvent('DemonLockEffComplete')
    })
    return true
  }
}

/** An item, with a mark if it is not certain. */
export class DemonAwardItem extends XListItem<Award> {
  override dataChanged(): void {
    const [code, count, isDrop] = this.data
    this.get('BaseItem', BaseItem, { data: GameUtils.createOneProp([code, count]) })
    this.setShown('img_pt', false)
    // Pairs from the first victory have no third entry, so they get no mark.
    this.setShown('img_jb', !!isDrop)
  }
}

register('DemonItem', DemonItem)
register('DemonAwardItem', DemonAwardItem)
