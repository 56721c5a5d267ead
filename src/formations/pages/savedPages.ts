/*
 * Adapts the saved line-up page to three kinds of formation: copies, mutexes and wonders. For each
 * kind, lineUpOf() takes the line-up from FormModel, and send() passes its brief to the partner
 * proxy. The copy page and the mutex page also depend on isLock, which picks the words for saving
 * and decides what is sent. The copy page closes itself when a message says that its locked
 * formation is gone.
 */
import { Ask, Tell } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { FormType } from '../../app/items/teams/FormConst'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { CardEnum } from '../../partners/CardEnum'
import type { CardVO } from '../../partners/CardVO'
import '../cells/copies'
import { FormationCopyVO } from '../FormationCopyVO'
import type { FormationMutexVO } from '../FormationMutexVO'
import type { FormationVO } from '../FormationVO'
import type { FormationWonderVO } from '../FormationWonderVO'
import { SavedFormatPage, type SavedOptions } from './SavedFormatPage'

/** first sort key of partners that depends on their strength */
const BY_LEVEL = 4

/** The page for the line-up of a mode that fights with copies. The line-up is locked once the server has stored it. */
export class PartnerFormatCopyPage extends SavedFormatPage<FormationCopyVO> {
  /**
   * Two requests, since send() has two ways out: one for the first lock and one for later changes.
   */
  protected override readonly requests = [Ask.saveFormationCopy, Ask.changeCopyMembers]

  override initEvents(): void {
    super.initEvents()
    this.onProxyMsg(Tell.formationGone, (_, { formation_id }) => this.onGone(formation_id))
  }

  /** Closes the page when the mode has ended. An unlocked line-up stays open, since a login sends the same message for it. */
  private onGone(formationId: number): void {
    if (formationId === this.team.code && this.team.isLock) {
      this.close()
    }
  }

  protected override lineUpOf(formationId: number): FormationVO {
    const { FormModel } = models
    // The stored copy comes first, through getTemp(); the templet counts only if nothing is stored
    // under this id.
    return FormModel.getOneCopy(formationId)?.getTemp() ?? FormModel.createOneCopy(formationId, this._vdata.templet)
  }

  protected override saveWords(): string {
    return this._vdata.sureText ?? this.localized(this.team.isLock ? 'cards.save' : 'cards.lock')
  }

  protected override offersExchange(team: FormationVO, place: number): boolean {
    return team.getOptionalCards().length > 1 && !team.checkCanSimplyExitOne(place)
  }

  protected override join(team: FormationVO, place: number, { code, name }: CardVO): void {
    // instanceof comes first, so joinMember() runs only on a copy. The toast appears both for
    // another kind of team and for a refused partner.
    if (!(team instanceof FormationCopyVO && team.joinMember(code, place))) {
      zq.module.toast(this.localized('cards.dead', name))
    }
  }

  protected override send(team: FormationCopyVO): void {
    // A doomed team ends here, before either request, so nothing reaches the server.
    if (team.checkIsDoom(true)) {
      zq.module.toast('cards.allDead', true)
      return
    }
    const { partner } = zq.proxy
    // A locked line-up is already stored on the server, so it takes the request for changes; the
    // other one is for the first time.
    if (team.isLock) {
      partner.reqDeputyTeamChange(team.getBrief())
    } else {
      partner.reqFormationCopy(team.getBrief())
    }
  }
}

/** The page for one of several line-ups that share no partners. */
export class PartnerFormatMutexPage extends SavedFormatPage<FormationMutexVO> {
  protected override readonly requests = [Ask.saveGroupMember]

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnMutex', this.fillUp)
  }

  protected override lineUpOf(formationId: number): FormationVO {
    const { FormModel } = models
    // The page's own id is left out, and line-ups that don't exist yet drop out through the empty
    // array: with ids 41, 42 and 43 and only 42 created, page 41 gets a group of one.
    const group = CfgUtils.getTeamCfgs(FormType.Mutex)
      .filter(({ id }) => id !== formationId)
      .flatMap(({ id }) => FormModel.getOneMutex(id) ?? [])
    return FormModel.createOneMutex(formationId, group, this._vdata.templet)
  }

  protected override saveWords(): string {
    return this._vdata.sureText ?? this.localized(this.team.isLock ? 'cards.save' : 'cards.lock')
  }

  /** Fills free places with the best free partners. */
  private fillUp(): void {
    const { team } = this
    // filter() gives a new array, so the sort doesn't reorder the list that getOptionalCards()
    // returned.
    const best = team
      .getOptionalCards(CardEnum.RACE.ALL)
      .filter(({ code }) => team.getMemberIndex(code) < 0)
      .sort(models.CardModel.getSortCardsFn(team, BY_LEVEL))
    for (const [at, place] of team.getAllPositions().entries()) {
      // With fewer free partners than places, the last places get nobody new.
      const partner = best[at]
      if (partner) {
        team.joinMember(partner.code, place)
      }
    }
  }

  protected override send(team: FormationMutexVO): void {
    if (!team.isLock) {
      zq.proxy.partner.reqFormationMutex(team.getBrief())
    }
  }
}

/** The page for a line-up with companions of its own. */
export class PartnerFormatWonderPage<Options extends SavedOptions = SavedOptions> extends SavedFormatPage<
  FormationWonderVO,
  Options
> {
  protected override readonly requests: readonly number[] = [Ask.saveWonderFormation]

  protected override lineUpOf(formationId: number): FormationVO | null {
    const { FormModel } = models
    return FormModel.getOneWonder(formationId)?.getTemp() ?? FormModel.createOneWonder(formationId, this._vdata.templet)
  }

  protected override send(team: FormationWonderVO): void {
    zq.proxy.partner.reqFormationWonder(team.getBrief())
  }
}
