import type { TextPiece } from '../../app/items/alerts'
import { GameUtils } from '../../app/items/GameUtils'
import type { CardVO } from '../../partners/CardVO'
import type { NativeRecord } from '../FormationNativeVO'
import type { FormationVO } from '../FormationVO'
import type { LineUpOptions } from './options'
import { PartnerFormatPage } from './PartnerFormatPage'

export interface SavedOptions extends LineUpOptions {
  /** units of a line-up that doesn't exist yet */
  readonly templet?: NativeRecord
  /** question before the line-up is sent */
  readonly confirmText?: string | readonly TextPiece[]
}

/** Edits a copy of a line-up, which is sent as a whole when the player confirms. */
export abstract class SavedFormatPage<
  Team extends FormationVO,
  Options extends SavedOptions = SavedOptions,
> extends PartnerFormatPage<Options> {
  /** requests that save the line-up */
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
  }

  protected override get isToConfirm(): boolean {
    return true
  }

  protected override saveWords(): string {
    return this._vdata.sureText ?? this.localized('cards.lock')
  }

  /** Returns false, since members of these line-ups lose nothing by leaving. */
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

  /** Gives the line-up to the windows of companions, since it has companions of its own. */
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
