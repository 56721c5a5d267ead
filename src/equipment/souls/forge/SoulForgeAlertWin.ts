import { setAlertRemember } from '../../../app/items/alerts'
import { GameEvent } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseWinComp, RichEventComp, XListItem, XToggle } from '../../../ui'
import type { SoulVO } from '../../SoulVO'
import { drawSoul, drawSoulName } from '../cells'
import { openSkill } from '../openSkill'
import { skillLinks } from '../skillNames'
import type { SoulSkill } from '../skills'
import { soulConfig } from './choice'

/** 1 and 2: souls that a forge uses up, for their skills or for their washed skills; 3 and 4: the same for the main soul */
export interface ForgeAlert {
  readonly vo: SoulVO
  readonly other: {
    readonly type: 1 | 2 | 3 | 4
    /** souls that would lose good skills */
    readonly souls: readonly SoulVO[]
    /** all souls of the forge */
    readonly list: readonly SoulVO[]
  }
}

const FIRST_WORDS = 6
/** height of the list, which scrolls if it is longer */
const MOST = 336
const isWashed = (type: number): boolean => type % 2 === 0

/** Asks before a forge destroys good skills, and lists them. */
export class SoulForgeAlertWin extends BaseWinComp<ForgeAlert> {
  override initEvents(): void {
    this.setOnClickButton('btnSure', this.onSure)
    this.setOnClickButton('btnCancel', this.close)
  }

  override initView(): void {
    const { vo, other } = this._vdata
    const quality = soulConfig().soul_skill_view?.[vo.quality - 1] ?? ''
    this.updateRichText('labContent', this.localized(`equip.soul_forge_prompt${other.type + FIRST_WORDS}`, [quality]))
    const skillsOf = (soul: SoulVO) => (isWashed(other.type) ? soul.getWashSkills() : soul.getSkills())
    const losers = other.souls.map((soul): Loser => ({ soul, skills: skillsOf(soul) }))
    this.updateXList('listSouls', losers).setScrollMaxSize(MOST)
  }

  /** Remembers the ticked box. Only a question that the player has agreed to is left out later. */
  private remember(): void {
    if (this.get('toggle', XToggle)?.isChecked) {
      setAlertRemember(`${StorageKey.SoulForgePrompt}${this._vdata.other.type}`, true)
    }
  }

  private onSure(): void {
    const { type, souls, list } = this._vdata.other
    this.remember()
    this.close()
    if (type <= 2) {
      zq.proxy.partner.reqSoulUpgrade(list, type)
    } else {
      zq.gms.dispatchEvent(GameEvent.SoulUpdateMaterial, [souls[0] as SoulVO, type])
    }
  }
}

interface Loser {
  readonly soul: SoulVO
  readonly skills: readonly SoulSkill[]
}

/** Shows a soul with the names of its skills. */
export class SoulLoserItem extends XListItem<Loser> {
  static readonly links = ['onClickSkill']

  override initEvents(): void {
    this.get('richSkills', RichEventComp)?.setReceiver(this)
  }

  override dataChanged(): void {
    const { soul, skills } = this.data
    drawSoul(this, soul)
    drawSoulName(this, soul)
    this.updateRichText('richSkills', skillLinks(skills))
  }

  onClickSkill(_event: unknown, skill: string): void {
    openSkill(Number(skill))
  }
}

register('SoulLoserItem', SoulLoserItem)
