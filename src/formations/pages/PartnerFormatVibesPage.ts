import { Ask } from '../../../proto'
import { models, UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { storage } from '../../framework/storage'
import { CardEnum } from '../../partners/CardEnum'
import type { CardVO } from '../../partners/CardVO'
import { XToggle } from '../../ui'
import type { FormationVibesVO } from '../FormationVibesVO'
import type { FormationVO } from '../FormationVO'
import { SavedFormatPage } from './SavedFormatPage'

const { ALL, Heaven, Hell, Creation } = CardEnum.RACE

/** The page for the line-up of a camp tower: partners of one race, each with the growth of another partner. */
export class PartnerFormatVibesPage extends SavedFormatPage<FormationVibesVO> {
  protected override readonly requests = [Ask.saveVibes]
  /** the last selected race that has a list */
  private selection: number = ALL

  protected override lineUpOf(formationId: number): FormationVO | null {
    return models.FormModel.getOneVibes(formationId)?.getTemp() ?? null
  }

  protected override saveWords(): string {
    return this._vdata.sureText ?? this.localized('copy.tz')
  }

  override initView(): void {
    const { race } = this.team
    for (let other: number = Heaven; other <= Hell; other++) {
      this.selector?.setLocked(other, other !== race)
    }
    this.updateLabel('labTips', this.localized(`towercamp.format_${race}`))
    this.showAuto(race)
    super.initView()
  }

  /** Shows the option of automatic fights, which the tower offers from a certain floor on. */
  private showAuto(race: number): void {
    this.setShown('tgAuto', models.TowerCampModel.offersAuto(race))
    this.get('tgAuto', XToggle, { isChecked: storage.getNumber(StorageKey.TowerCampAuto) !== 0 })?.setOnClickToggle(
      ({ isChecked }: { isChecked: boolean }) => storage.set(StorageKey.TowerCampAuto, isChecked ? 1 : 0),
    )
  }

  protected override onTapSelector(race: number, team?: unknown): void {
    if (race === ALL || race === Creation || race === this.team.race) {
      this.selection = race
      super.onTapSelector(race, team)
    } else {
      zq.module.toast(`towercamp.format_${this.team.race}`, true)
      this.selector?.setSelectedIndex(this.selection)
    }
  }

  protected override offersExchange(): boolean {
    return false
  }

  /** Gives no data, since the companions of the main line-up fight here. */
  protected override companionData(): undefined {
    return undefined
  }

  /** Opens the window where a member gets the growth of another partner, or leaves. */
  protected override takeOff(formation: FormationVO, index: number): void {
    zq.module.open(UIID.PartnerVibesWin, { formation: formation as FormationVibesVO, index })
  }

  protected override join(formation: FormationVO, index: number, { code }: CardVO): void {
    zq.module.open(UIID.PartnerVibesWin, { formation: formation as FormationVibesVO, index, code })
  }

  protected override send(team: FormationVibesVO): void {
    zq.proxy.partner.reqFormationCheer(team.toJSON())
  }
}
