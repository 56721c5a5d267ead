// Energy and HP can be bought back, on the map and in the list of robbers alike.

import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { localized } from '../../app/items/texts'
import { zq } from '../../app/zq'
import { DivinityModel } from './DivinityModel'
import { DivinityVar } from './DivinityVar'
import { FULL } from './rules'

const { Keys } = DivinityVar
const [LEFT, NONE_LEFT] = ['188D1C', 'CC332F']

/**
 * `used` and `limit` count recoveries of one day; `cost` is the price of the next one, where a
 * count of 0 means free.
 */
interface Recovery {
  readonly name: 'hp' | 'energy'
  readonly request: typeof Ask.healInDivinity | typeof Ask.recoverDivinityEnergy
  readonly limit: number
  readonly used: number
  readonly cost: ItemPair
  /** the gain, where the question contains it */
  readonly brings?: number
}

/** Asks the player before a recovery; when today's recoveries are used up, it only tells so. */
export function checkReqRecovery({ name, request, limit, used, cost: [code, count], brings = 0 }: Recovery): void {
  const price = `${count}${CfgUtils.getCfgByCode(code)?.name ?? ''}`
  const colour = used < limit ? LEFT : NONE_LEFT
  // With a limit of 3 and 3 used, the window still opens, shows 0 of 3 in the `NONE_LEFT` colour,
  // and confirming brings just a toast.
  GameUtils.openAlertWin({
    content: localized(`divinity.${name}_${count > 0 ? 'cost' : 'free'}_prompt`, [price, brings]),
    content2: localized('divinity.today_left_times', [limit - used, limit, colour]),
    sureObj: {
      func() {
        // The limit is tested first, so a player without recoveries left is told that and not
        // about missing items. A free recovery skips the item check.
        if (used >= limit) {
          zq.module.toast(`divinity.${name}_limit_prompt`, true)
        } else if (count === 0 || GameUtils.isEnoughItem(code, count, true)) {
          zq.proxy.module.reqModuleAction(request, {})
        }
      },
    },
  })
}

export function recoverHp(): void {
  const model = DivinityModel.ins
  // A missing value counts as 0 HP, so the recovery is offered then.
  if ((model.get(Keys.Left_HP) ?? 0) >= FULL) {
    zq.module.toast('divinity.hp_max_prompt', true)
    return
  }
  checkReqRecovery({
    name: 'hp',
    request: Ask.healInDivinity,
    limit: model.config.hp_recover_limit,
    used: model.get(Keys.Revivie_Times) ?? 0,
    cost: model.getHpRecoverCost(),
  })
}

export function recoverEnergy(): void {
  const model = DivinityModel.ins
  // The energy limit serves twice: as the level at which nothing can be recovered, and as the
  // number named in the question.
  const { wakan_recover_limit: limit, wakan_limit: brings } = model.config
  if (model.getCurrentPower() >= brings) {
    zq.module.toast('divinity.energy_max_prompt', true)
    return
  }
  // A missing count means that none was used today.
  const used = model.get(Keys.Energy_Times) ?? 0
  checkReqRecovery({
    name: 'energy',
    request: Ask.recoverDivinityEnergy,
    limit,
    used,
    cost: model.getEnergyRecoverCost(),
    brings,
  })
}
