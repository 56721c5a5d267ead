import { setAlertRemember } from '../../../app/items/alerts'
import { QualityType } from '../../../app/items/GameEnum'
import { GameEvent } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { BaseWinComp, XToggle } from '../../../ui'
import type { SoulVO } from '../../SoulVO'
import '../cells'
import { goodSkills, qualityWord, skillColour } from '../skills'

const Type = { wash: 1, replace: 2 } as const

/** height of the list, which scrolls if it is longer */
const MOST = 324

/** 1: washed skills that another wash would delete; 2: present skills that the washed ones would replace */
export interface WashAlert {
  readonly vo: SoulVO
  readonly other: { readonly type: 1 | 2; readonly wish?: number }
}

/** Asks before good skills are lost, and lists them. */
export class SoulWashAlertWin extends BaseWinComp<WashAlert> {
  /** the player has answered; the automatic wash waits until then */
  private isAnswered = false

  override initEvents(): void {
    this.setOnClickButton('btnSure', this.onSure)
    this.setOnClickButton('btnCancel', this.close)
  }

  override initView(): void {
    const { vo: soul, other } = this._vdata
    const isWash = other.type === Type.wash
    const good = goodSkills(soul, isWash ? soul.getWashSkills() : soul.getSkills())
    const last = good.at(-1)?.[0] ?? 0
    const names = [qualityWord(last), skillColour(last, QualityType.None)]
    this.updateRichText('labContent', this.localized(`equip.soul_wash_prompt${isWash ? 4 : 6}`, names))
    const skills = good.map((skill) => ({ skill, soul }))
    this.updateXList('listSkills', skills).setScrollMaxSize(MOST)
  }

  /** Remembers the ticked box. Only a question that the player has agreed to is left out later. */
  private remember(): void {
    if (this.get('toggle', XToggle)?.isChecked) {
      setAlertRemember(`${StorageKey.SoulWashPrompt}${this._vdata.other.type}`, true)
    }
  }

  private onSure(): void {
    const { vo: soul, other } = this._vdata
    this.remember()
    if (other.type === Type.wash) {
      this.answer(zq.proxy.partner.reqSoulWash(soul, false, other.wish) === 1)
    } else {
      zq.proxy.partner.reqSoulReplace(soul)
    }
    this.close()
  }

  private answer(goesOn: boolean): void {
    this.isAnswered = true
    if (this._vdata.other.type === Type.wash) {
      zq.gms.dispatchEvent(GameEvent.SoulAutoWash, goesOn ? 1 : 0)
    }
  }

  /** Answers "no" if the window was closed without an answer, so that the automatic wash doesn't wait forever. */
  override onDispose(): void {
    if (!this.isAnswered) {
      this.answer(false)
    }
  }
}
