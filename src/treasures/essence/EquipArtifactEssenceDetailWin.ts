/*
 * Lets the player pick one of the candidate skills for a slot of an essence. The window draws the
 * current skill and the candidates from the config, and each list item calls back into the window
 * to draw itself and to choose. A choice goes out through the essence twin; the toast and the
 * closing wait for the successful answer.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { SkillLevelRow } from '../../app/cfg/rows'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { SkillIcon } from '../../items/widgets/SkillIcon'
import { type BaseViewComp, BaseWinComp, XListItem } from '../../ui'
import type { EssenceVO } from '../EssenceVO'
import type { TreasureVO } from '../TreasureVO'
import { asItIsNow } from '../twins'
import { essenceTwinOf } from './essenceTwins'

const WORDS = '441b0a'

export interface EssenceSlot {
  readonly vo: TreasureVO
  /**
   * The slot counts from 1: it is the key in the meta's `skills` and the suffix of `skill_id_`,
   * but needs 1 taken off to index `getSkills()`.
   */
  readonly index: number
}
interface Candidate {
  readonly skill: number
  /** from 1 */
  readonly place: number
  readonly view: EquipArtifactEssenceDetailWin
}

function drawSkill(view: BaseViewComp, cfg: SkillLevelRow | null): void {
  const text = zq.display.replaceColorText(CfgUtils.transferCfgDesc(cfg?.dec))
  view.updateLabel('labelItemName', cfg?.name ?? '')
  view.updateRichText('lbDec', [{ text, textColor: WORDS }])
}

/** Which skill a slot of the essence has. */
export class EquipArtifactEssenceDetailWin extends BaseWinComp<EssenceSlot> {
  private get essence(): EssenceVO {
    // Looked up anew on each read, so the window does not hold on to the state it was opened with.
    return asItIsNow(this._vdata.vo).getEssence(true) as EssenceVO
  }

  /** place among the candidates, from 1 */
  get chosen(): number {
    // 0 when the slot has no choice yet. No candidate has place 0, so all of them then offer their
    // button.
    return this.essence.getMeta('skills').find(({ key }) => key === this._vdata.index)?.value ?? 0
  }

  override initEvents(): void {
    this.onResActionSuc(essenceTwinOf(this._vdata.vo).requests.choose, () => {
      zq.module.toast('equip.qiehuanchenggong', true)
      this.close()
    })
  }

  override initView(): void {
    const { index } = this._vdata
    // An empty slot yields code 0, which leads to a null row and shows the "none" nodes.
    const [code = 0] = this.essence.getSkills()[index - 1] ?? []
    const cfg = code ? this.rowOf(code) : null
    drawSkill(this, cfg)
    this.drawIcon(this, code)
    this.setShown('nodeNone', cfg === null)
    this.setShown('lbNone', cfg === null)
    const skills = this.essence.cfg?.[`skill_id_${index}`] ?? []
    this.updateXList(
      'listNode',
      skills.map((skill, at): Candidate => ({ skill, place: at + 1, view: this })),
    )
  }

  /** The level of a slot, which holds for any skill in it. */
  private get level(): number {
    return this.essence.getSkills()[this._vdata.index - 1]?.[1] ?? 0
  }

  rowOf(skill: number): SkillLevelRow | null {
    // The level belongs to the slot, so every candidate is described at what it would have there.
    // A slot at level 0 falls back to the level 1 row.
    return CfgUtils.getSkillEffByCode(skill, Math.max(this.level, 1))
  }

  drawIcon(view: BaseViewComp, skill: number): void {
    const { essence: owner, level } = this
    // The view is a parameter because the window and its list items share this drawing; slot and
    // level come from the window either way.
    const cfg = skill ? this.rowOf(skill) : null
    view.setShown('SkillIcon', cfg !== null)
    view.get('SkillIcon', SkillIcon)?.setData(cfg && { cfg, owner, level, index: this._vdata.index })
  }

  choose(place: number): void {
    const { vo, index } = this._vdata
    // Choosing the present place again sends nothing: with place 2 chosen, 2 gives a toast and 3 a
    // request.
    if (place === this.chosen) {
      zq.module.toast('equip.chongfuxuanze', true)
    } else {
      essenceTwinOf(vo).choose(vo.uid, index, place)
    }
  }
}

/** A skill that the slot could have. */
export class EssenceCandidateItem extends XListItem<Candidate> {
  override initEvents(): void {
    this.setOnClickButton('btnWear', () => this.data.view.choose(this.data.place))
  }

  override dataChanged(): void {
    const { skill, place, view } = this.data
    view.drawIcon(this, skill)
    drawSkill(this, view.rowOf(skill))
    this.setShown('btnWear', place !== view.chosen)
  }
}

register('EssenceCandidateItem', EssenceCandidateItem)
