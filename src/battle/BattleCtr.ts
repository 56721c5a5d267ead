import { log } from '../framework'

/** Starts the fights that features ask for. */
export class BattleCtr {
  static readonly Ins = new BattleCtr()

  private address = ''

  get battleHttpUrl(): string {
    return this.address
  }

  /** address of the battle-log service */
  set battleHttp(address: string) {
    if (!address) {
      log.business.warn('no has battle http url')
    }
    this.address = address
  }

  get battleHttp(): string {
    return this.address
  }

  battlePvp(fightId: number): void {
    log.business.error(`nothing can play the fight ${fightId}`)
  }
}
