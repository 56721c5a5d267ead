import type { TextPiece } from '../../app/items/alerts'
import { GameUtils } from '../../app/items/GameUtils'
import type { CardVO } from '../../partners/CardVO'
import { XButton } from '../../ui'
import type { NativeRecord } from '../FormationNativeVO'
import type { FormationVO } from '../FormationVO'
import type { LineUpOptions } from './options'
import { PartnerFormatPage } from './PartnerFormatPage'

export interface SavedOptions extends LineUpOptions {
  /** how a line-up begins that there isn't yet */
  readonly templet?: NativeRecord
  /** asked before the line-up is sent */
  readonly confirmText?: string | readonly TextPiece[]
}

/** A line-up that is edited as a copy, and sent whole when the player confirms. */
export abstract class SavedFormatPage<
  Team extends FormationVO,
  Options extends SavedOptions = SavedOptions,
> extends PartnerFormatPage<Options> {
  /** requests that save it */
  protected abstract readonly requests: readonly number[]
  protected abstract send(team: Team): void

  protected get team(): Team {
    return this.formation as Team
  }

  override initEvents(): void {
    for (const request of this.requests) {
      this.onResActionSuc(request, this.finish)
    }
    super.initEvents()
    this.get('btnSave', XButton)?.addCoolTimer()
  }

  protected override get isToConfirm(): boolean {
    return true
  }

  protected override saveWords(): string {
    return this._vdata.sureText ?? this.localized('cards.lock')
  }

  /** Here nobody has anything to lose by leaving. */
  protected override offersExchange(_team: FormationVO, _place: number): boolean {
    return false
  }

  protected override exit(team: FormationVO, place: number): void {
    ;(team as FormationVO & { removeMember(place: number): boolean }).removeMember(place)
  }

  protected override join(team: FormationVO, place: number, { code }: CardVO): void {
    ;(team as FormationVO & { joinMember(code: number, place: number): boolean }).joinMember(code, place)
  }

  protected override moved(): void {}

  /** They have companions of their own. */
  protected override companionData(formation: FormationVO): object | undefined {
    return { formation }
  }

  protected override onSave(): void {
    const { confirmText: content } = this._vdata
    if (content) {
      GameUtils.openAlertWin({ content, sureObj: { func: () => this.isValid && this.checkAndSend() } })
    } else {
      this.checkAndSend()
    }
  }

  private checkAndSend(): void {
    if (this.checkFilled(this.team)) {
      this.send(this.team)
    }
  }

  override onDispose(): void {
    super.onDispose()
    this.failure?.(this.team.code)
  }
}
