import { BaseModel } from '../app/BaseModel'
import { GlobalVar } from '../app/GlobalVar'
import { models } from '../app/registry'
import { requests } from '../app/requests'
import { zq } from '../app/zq'
import { POWER_REQUESTS } from './powerRequests'
import { RoleModel } from './RoleModel'

/** a burst of changes is worked out once */
const CHECK_AFTER = 0.1
const interest: ReadonlySet<number> = new Set(POWER_REQUESTS)

/** Watches over combat power: the server doesn't send it, so it is worked out after every change that can affect it. */
export class CombatModel extends BaseModel {
  declare static readonly ins: CombatModel

  private isChanged = true
  private check = ''
  /** partner -> the power that was last seen, decimal text */
  private readonly partnerPowers = new Map<number, string>()

  constructor() {
    super()
    // growth whose answer was lost is told by the next login
    zq.gms.on('LoginSuccess', this.checkStrength, this)
  }

  /** @public */
  getCombatInterest(): readonly number[] {
    return POWER_REQUESTS
  }

  /** Requests whose sender checks the power himself. */
  isDelay(_requestId: number): boolean {
    return false
  }

  checkCombatInterest(requestId?: number): void {
    if (requestId && !interest.has(requestId)) {
      return
    }
    this.isChanged = true
    if (this.check) {
      zq.timer.unschedule(this.check)
    }
    this.check = zq.timer.scheduleOnce(() => {
      this.check = ''
      this.refreshCombatInterest()
    }, CHECK_AFTER)
  }

  /** Checks the power after a message of the server that may have changed it. */
  checkStrength(): void {
    if (GlobalVar.isEnterGame) {
      this.checkCombatInterest()
    }
  }

  refreshCombatInterest(): void {
    const begin = RoleModel.ins.power
    const end = RoleModel.ins.refreshPower()
    if (begin !== end) {
      zq.gms.dispatchEvent('GlobalShowCombatChange', { begin, end })
    }
  }

  /** Whether values derived from the line-up are outdated; `consume` notes that they are renewed now. */
  checkPowerChanged(consume = false): boolean {
    const { isChanged } = this
    this.isChanged &&= !consume
    return isChanged
  }

  markPowerChanged(): void {
    this.isChanged = true
  }

  /** Whether the server may already count growth that the client hasn't been told. */
  get isGrowing(): boolean {
    return requests.isOwed(POWER_REQUESTS)
  }

  /** Notes a partner's power before he grows: his gain is counted from here. */
  notePartnerPower(code: number): void {
    this.partnerPowers.set(code, models.CardModel.getCard(code)?.power ?? '0')
  }

  /** A partner has grown: shows by how much, unless the whole line-up's power tells it. */
  checkPartnerPower(code: number): void {
    const card = models.CardModel.getCard(code)
    const begin = this.partnerPowers.get(code) ?? '0'
    const end = card?.power ?? '0'
    this.partnerPowers.set(code, end)
    const isPlaced = (card?.owner?.getMemberIndex(code) ?? -1) > 0
    if (begin !== end && !isPlaced) {
      zq.gms.dispatchEvent('GlobalShowCombatChange', { begin, end })
    }
  }
}
