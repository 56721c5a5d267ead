import { CfgTable } from '../../app/cfg/CfgTable'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { SystemType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { log } from '../../framework/log'
import { BaseButton, XListItem } from '../../ui'

/** A skill's record at one level. */
export interface SkillRecord {
  readonly id: number
  readonly cid: number
  readonly name?: string
  readonly dec?: string
  readonly dec_tips?: string
}

/** The owner of a skill: a unit, a companion, a piece of gear. */
export interface SkillOwner {
  readonly code: number
  readonly break_level?: number
  getCommonSkills?(): readonly (readonly [code: number, ...more: unknown[]])[]
}

/** The data of skill cells and skill tips; everything but the record may be missing. */
export interface SkillData {
  /** or all levels of a skill, of which the first stands for it */
  readonly cfg?: SkillRecord | CfgTable<SkillRecord> | null
  readonly owner?: SkillOwner | null
  readonly level?: number
  /** place among the owner's skills */
  readonly index?: number
  readonly showName?: boolean
  readonly showLevel?: boolean
  readonly showType?: boolean
  readonly isGray?: boolean
  readonly isPreview?: boolean
  readonly isLock?: boolean
  readonly isShowAct?: boolean
  /** awakened skills */
  readonly showJueX?: boolean
  readonly isJX?: boolean
  /** the place for a skin's skill */
  readonly skinSkill?: unknown
  readonly skinId?: number
}

const PASSIVE = 2
const UNITS: readonly number[] = [SystemType.Development, SystemType.DevelopmentPartner, SystemType.Role]
const kindOf = (owner: SkillOwner | null | undefined): number => (owner?.code ? CfgUtils.getCodeType(owner.code) : 0)

export function getSkillCfgForTips({ cfg }: SkillData): SkillRecord | null {
  return cfg instanceof CfgTable ? cfg.getFirst() : (cfg ?? null)
}

export function isPassive(id: number): boolean {
  const row = CfgUtils.getSkillByCode(id)
  return CfgUtils.getCodeType(id) === SystemType.SkillPassive || row?.skill_type === PASSIVE
}

/** Whether the owner's break level is still too low for the skill; undefined for skills that it never learns. */
function isUnlearnt({ owner }: SkillData, skill: number): boolean | undefined {
  const at = owner?.getCommonSkills?.().findIndex(([code]) => code === skill) ?? -1
  const unlock = zq.cfg.get('Partner').get('Config').skill_unlock[at]
  if (at < 0 || unlock === undefined) {
    return undefined
  }
  return kindOf(owner) !== SystemType.Role && (owner?.break_level ?? 0) < unlock
}

/** One skill, wherever one is shown. */
export class SkillIcon extends XListItem<SkillData | null> {
  static override readonly saved: readonly string[] = [...XListItem.saved, 'canClick']
  /** a tap tells about the skill */
  canClick = true

  setData(data: SkillData | null): void {
    this.data = data
  }

  override dataChanged(): void {
    const { data } = this
    this.updateImg('imgSkillIcon', '')
    for (const name of ['imgSkillType', 'icon_dengjidi', 'imgLock', 'imgAct', 'lbName']) {
      this.setShown(name, false)
    }
    if (!data) {
      return
    }
    this.setOnClickButton('btnSkill', () => GameUtils.openSkillInfo(data))
    this.get('btnSkill', BaseButton, { enabled: this.canClick })
    const row = getSkillCfgForTips(data)
    this.node.active = row !== null
    if (!row) {
      log.view.warn(`没找到${data.cfg?.id}的配置`)
      return
    }
    this.drawFace(data, row)
    this.drawState(data, row.id)
  }

  private drawFace({ level = 0, showLevel, showType, showName, owner }: SkillData, { id, name }: SkillRecord): void {
    this.setShown('icon_dengjidi', showLevel ?? level > 0)
    this.updateLabel('labLevel', `Lv.${level}`)
    this.updateImg('imgSkillIcon', CfgUtils.getIconByCode(CfgUtils.getSkillByCode(id)?.id ?? id))
    if (showType) {
      const isFairy = kindOf(owner) === SystemType.Fairy
      const mark = isFairy
        ? `fairy1#img_${id % 10 === 5 ? 'zz2' : 'z'}`
        : `common1_zh#icon_${isPassive(id) ? 'b' : 'z'}d2`
      this.setShown('imgSkillType', true)
      this.updateImg('imgSkillType', mark)
    }
    if (showName) {
      this.setShown('lbName', true)
      this.updateLabel('lbName', name ?? '')
    }
  }

  private drawState(data: SkillData, id: number): void {
    const { owner, isGray, isPreview, isLock, level = 0, isShowAct } = data
    const unlearnt = UNITS.includes(kindOf(owner)) ? isUnlearnt(data, id) : undefined
    const isGrey = isGray ?? unlearnt ?? false
    zq.display.setNodeGray(this.get('btnSkill'), isGrey && !(isPreview && unlearnt !== undefined))
    const isFairyLocked = kindOf(owner) === SystemType.Fairy && level <= 0 && !isPreview
    this.setShown('imgLock', isLock ?? isFairyLocked)
    if (isShowAct !== undefined) {
      this.setShown('imgAct', true)
      this.updateImg('imgAct', `equip1#${isShowAct ? 'img_yijihuo' : 'img_weijihuo'}`)
    }
  }
}

register('SkillIcon', SkillIcon)
