import { BaseModel } from '../app/BaseModel'
import { CfgUtils } from '../app/cfg/CfgUtils'
import { FormConst, FormType } from '../app/items/teams/FormConst'
import { KnownMap } from '../app/reads'
import { GameEvent, UIID, type Views } from '../app/registry'
import { zq } from '../app/zq'
import { log } from '../framework/log'
import type { CardVO } from '../partners/CardVO'
import { type CopyRecord, FormationCopyVO } from './FormationCopyVO'
import { FormationMutexVO } from './FormationMutexVO'
import { type Candidate, FormationNativeCopyVO } from './FormationNativeCopyVO'
import { FormationNativeVO, type NativeRecord } from './FormationNativeVO'
import type { GroupRecord } from './FormationSnapshotVO'
import { FormationVibesVO, type VibesRecord } from './FormationVibesVO'
import type { FormationVO } from './FormationVO'
import { FormationWonderVO } from './FormationWonderVO'
import type { MultiFormatModel } from './MultiFormatModel'

type Kind = (typeof FormType)[keyof typeof FormType]
type FormationClass<Team extends FormationVO> = new () => Team
type PageName = Extract<keyof Views, `PartnerFormat${string}`>

const WORDS: { readonly [kind in Kind]: string } = {
  [FormType.Native]: 'native',
  [FormType.Copy]: 'copy',
  [FormType.Vibes]: 'vibes',
  [FormType.Mutex]: 'mutex',
  [FormType.Wonder]: 'wonder',
}
const PAGES: { readonly [kind: number]: PageName | undefined } = {
  [FormType.Native]: 'PartnerFormatPage',
  [FormType.Copy]: 'PartnerFormatCopyPage',
  [FormType.Vibes]: 'PartnerFormatVibesPage',
  [FormType.Mutex]: 'PartnerFormatMutexPage',
  [FormType.Wonder]: 'PartnerFormatWonderPage',
}
/** native line-ups with a page of their own */
const OWN_PAGES: { readonly [formationId: number]: PageName | undefined } = {
  [FormConst.NineTeam]: 'PartnerFormatDoomPage',
  [FormConst.FairyLand]: 'PartnerFormatFairyPage',
}

const NO_SPARES = { others: [], beauties_others: [], fairies_others: [], matrixs_others: [] }

const kindOf = (formationId: number): number => CfgUtils.getTeamCfg(formationId)?.type ?? 0

/** Holds all line-ups of the player: formation id -> line-up. */
export class FormModel extends BaseModel {
  declare static readonly ins: FormModel

  private readonly format = new KnownMap<number, FormationVO>()

  // messages of the server

  setOneNative(record: NativeRecord): FormationNativeVO | null {
    return this.setOne(FormType.Native, FormationNativeVO, record)
  }

  setOneCopy(record: CopyRecord): FormationCopyVO | null {
    return this.setOne(FormType.Copy, FormationCopyVO, record)
  }

  setOneVibes(record: VibesRecord): FormationVibesVO | null {
    return this.setOne(FormType.Vibes, FormationVibesVO, record)
  }

  setOneMutex(record: GroupRecord): FormationMutexVO | null {
    return this.setOne(FormType.Mutex, FormationMutexVO, record)
  }

  setOneWonder(record: NativeRecord): FormationWonderVO | null {
    return this.setOne(FormType.Wonder, FormationWonderVO, record)
  }

  /** Updates a line-up, or creates it. The object stays the same, since views keep it. */
  private setOne<Team extends FormationVO>(
    kind: Kind,
    Class: FormationClass<Team>,
    record: { formation_id?: number },
  ): Team | null {
    const id = record.formation_id ?? 0
    if (kindOf(id) !== kind) {
      log.model.error(`FormModel-Error => formation ${id} is not a ${WORDS[kind]} formation!`)
      return (this.format.get(id) as Team | undefined) ?? null
    }
    const team = this.getOneOf(Class, id) ?? new Class()
    this.format.set(id, team.update(record))
    return team
  }

  removeOne(formationId: number): boolean {
    this.format.delete(formationId)
    return true
  }

  // line-ups by id

  getOne(formationId: number): FormationVO | null {
    return this.format.get(formationId) ?? null
  }

  /** Gives a line-up only if it is exactly of this class, since the classes derive from each other. */
  private getOneOf<Team extends FormationVO>(Class: FormationClass<Team>, formationId: number): Team | null {
    const team = this.format.get(formationId)
    return team?.constructor === Class ? (team as Team) : null
  }

  /** Gives a native line-up. With `create` a missing one is made as a copy of the main line-up. */
  getOneNative(formationId: number, create = false): FormationNativeVO | null {
    if (kindOf(formationId) !== FormType.Native) {
      return null
    }
    if (!create || formationId === FormConst.PASS || this.format.has(formationId)) {
      return this.getOneOf(FormationNativeVO, formationId)
    }
    const team = this.setOneNative({ formation_id: formationId })
    for (const [position, { code }] of this.getMain().getMembers()) {
      zq.proxy.partner.reqJoinBattle(formationId, position, code)
    }
    return team
  }

  getOneCopy(formationId: number): FormationCopyVO | null {
    return this.getOneOf(FormationCopyVO, formationId)
  }

  /** Gives a camp line-up, which is made if it is missing. */
  getOneVibes(formationId: number): FormationVibesVO | null {
    if (kindOf(formationId) !== FormType.Vibes) {
      return null
    }
    const known = this.getOneOf(FormationVibesVO, formationId)
    return known ?? this.setOneVibes({ formation_id: formationId })?.setDefault() ?? null
  }

  getOneMutex(formationId: number): FormationMutexVO | null {
    return this.getOneOf(FormationMutexVO, formationId)
  }

  getOneWonder(formationId: number): FormationWonderVO | null {
    return this.getOneOf(FormationWonderVO, formationId)
  }

  /** Gives the main line-up, for the idle battle and most other fights. */
  getMain(): FormationNativeVO {
    const known = this.getOneOf(FormationNativeVO, FormConst.PASS)
    if (known) {
      return known
    }
    const main = new FormationNativeVO().update({ formation_id: FormConst.PASS })
    this.format.set(FormConst.PASS, main)
    return main
  }

  // trial line-ups: each class has a single one, which is overwritten

  createOneCopy(formation_id: number, template?: NativeRecord | null): FormationCopyVO {
    const temp = FormationCopyVO.getTemp<FormationCopyVO>()
    return temp.update({ formation_id, ...NO_SPARES }).setNew(template)
  }

  createOneMutex(
    formation_id: number,
    group: readonly FormationMutexVO[],
    template?: NativeRecord | null,
  ): FormationMutexVO {
    const temp = FormationMutexVO.getTemp<FormationMutexVO>()
    return temp.update({ formation_id, ...NO_SPARES }).setNew(group, template)
  }

  createOneWonder(formation_id: number, template?: NativeRecord | null): FormationWonderVO {
    return FormationWonderVO.getTemp<FormationWonderVO>().update({ formation_id }).setNew(template)
  }

  private trial(): FormationNativeCopyVO {
    return FormationNativeCopyVO.getTemp<FormationNativeCopyVO>().update(this.getMain().toJSON())
  }

  /** Gives the partner as he would be in the place of another one in the main line-up; null if that isn't possible. */
  makeReplacerInTempMain(position: number, partner: Candidate | number): CardVO | null {
    const team = this.trial()
    return team.exchangeMembers(position, candidate(partner)) ? team.getMember(position) : null
  }

  /** @public */
  joinOneInTempMain(position: number, partner: Candidate | number): CardVO | null {
    const team = this.trial()
    return team.joinMember(position, candidate(partner)) ? team.getMember(position) : null
  }

  // pages

  /** Announces a changed line-up. `isNew` is set after a message of the server, and undefined after a change by the player. */
  notifyUpdate(formation_id: number, isNew?: boolean): void {
    zq.gms.dispatchEvent(GameEvent.PartnerFormationUpdate, { formation_id, isNew })
  }

  startFormat(formationId: number = FormConst.PASS, options?: object): void {
    const kind = kindOf(formationId)
    const page = (kind === FormType.Native && OWN_PAGES[formationId]) || PAGES[kind]
    if (page) {
      zq.module.open(UIID[page], { formation_id: formationId, ...options })
    } else {
      log.model.error(`FormModel-Error => formation ${formationId} is not exist`)
    }
  }

  /** Opens the page for a line-up of copies if the mode needs one; returns false if there is one. */
  checkToMakeCopy(formationId: number, options?: object): boolean {
    const isMissing = kindOf(formationId) === FormType.Copy && !this.getOneCopy(formationId)
    if (isMissing) {
      this.startFormat(formationId, options)
    }
    return isMissing
  }

  startMultiFormat(model: MultiFormatModel, index: number, options?: object): void {
    zq.module.open(UIID.PartnerFormat46Page, { model, formation_index: index, ...options })
  }
}

const candidate = (partner: Candidate | number): Candidate =>
  typeof partner === 'number' ? { code: partner } : partner
