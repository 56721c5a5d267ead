import { ComSucWin } from '../../battle_view/result/ComSucWin'
import { storage } from '../../framework'
import { XToggle } from '../../ui'

const FOLLOW_ON_AFTER = 0.1

/** The result of a won fight after which the next one may begin by itself. */
export abstract class NextFightWin extends ComSucWin {
  /** where the player's choice is kept */
  protected abstract readonly autoKey: string
  /** seconds until the next fight begins */
  protected abstract readonly seconds: number
  /** starts the next fight; null after the last one */
  protected abstract next(): (() => void) | null

  private left = 0
  private isGone = false

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnNext', () => this.goOn())
    this.setOnClickButton('btnReturn', () => this.close())
    this.get('tgAuto', XToggle)?.setOnClickToggle(({ isChecked }: { isChecked: boolean }) =>
      storage.set(this.autoKey, isChecked ? 1 : 0),
    )
    this.setSchedule(() => this.countDown(), 1)
  }

  override initView(): void {
    super.initView()
    this.left = this.seconds
    this.setShown('btnBlank', false)
    this.setShown('btnNext', this.next() !== null)
    this.setShown('tgAuto', this.offersAuto)
    this.get('tgAuto', XToggle, { isChecked: this.isAuto })
    this.showLeft()
  }

  /** If the player could choose this before the fight, it can only be switched off here. */
  protected get offersAuto(): boolean {
    return this.isAuto
  }

  protected get isAuto(): boolean {
    return storage.getNumber(this.autoKey) === 1
  }

  private showLeft(): void {
    this.get('tgAuto', XToggle)?.setLabel(this.localized('copy.zidongxiayiguan', [this.left]))
  }

  private countDown(): void {
    if (!this.isAuto || this.left < 0 || this.isLeaving || !this.next()) {
      return
    }
    this.left--
    if (this.left < 0) {
      this.goOn()
    } else {
      this.showLeft()
    }
  }

  /** Whether the next fight may begin. A refusal has already shown its reason, and the window closes. */
  protected mayGoOn(): boolean {
    return true
  }

  protected goOn(): void {
    const start = this.next()
    if (this.isGone || this.isLeaving || !start) {
      return
    }
    this.isGone = true
    if (this.mayGoOn()) {
      this.goOnWith(start, FOLLOW_ON_AFTER)
    }
    this.close()
  }
}
