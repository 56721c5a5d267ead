import { Ask, Tell } from '../../proto'
import type { ItemPair } from '../../src/app/cfg/rows'
import { firstDayKey, purchasesKey } from '../../src/commerce/charge/rules'
import { ResAwardType } from '../../src/items/gain/award'
import { cfg } from '../config'
import { dayOf } from '../days'
import { ModuleId } from '../modules'
import { type Player, Tip } from '../Player'
import { part } from '../part'

declare module '../Player' {
  interface State {
    /** time at which the first charge was bought */
    firstChargeAt?: number
  }
}

const CHARGES = ModuleId.ChargeModel

const tables = () => cfg.get('FirstRecharge')
/** Whether the player has bought the first charge, or a pack that counts as one. */
const hasCharged = ({ state }: Player): boolean => state.firstChargeAt !== undefined

const firstId = (): number => tables().get('Config').first_charge
const isValuePack = (id: number): boolean => tables().get('Overflow').has(id)

const daysSince = ({ state, world }: Player): number =>
  state.firstChargeAt ? world.today() - dayOf(state.firstChargeAt) + 1 : 0

/** The charges of this page that were bought, by id, with their counts. */
function bought(player: Player): { key: number; value: number }[] {
  const ids = [
    firstId(),
    ...tables()
      .get('Overflow')
      .values.map(({ id }) => id),
  ]
  return ids
    .map((key) => ({ key, value: player.get(CHARGES, key) }))
    .filter(({ value }) => value > 0)
    .flatMap(({ key, value }) => [
      { key, value },
      { key: purchasesKey(key), value },
    ])
}

/** Corrects the count of the first charge: an older version also counted a daily pack there. */
function correctCount(player: Player): void {
  const count = Number(hasCharged(player))
  if (player.get(CHARGES, firstId()) !== count) {
    player.set(CHARGES, { [firstId()]: count })
  }
}

function tell(player: Player): void {
  correctCount(player)
  const days = tables().get('FirstRecharge').values
  player.push(Tell.firstCharge, {
    ids: bought(player),
    first_charge_award: days
      .filter(({ id }) => player.get(CHARGES, firstDayKey(firstId(), id)) > 0)
      .map(({ id }) => ({ key: id, value: 1 })),
    day: daysSince(player),
    first_charge_time: player.state.firstChargeAt ?? 0,
  })
}

function deliver(player: Player, id: number): void {
  player.set(CHARGES, { [id]: player.get(CHARGES, id) + 1 })
  if (id === firstId()) {
    player.state.firstChargeAt = player.world.now()
  }
  tell(player)
}

/** Claims the award of a day; refuses before that day. */
function claim(player: Player, day: number): void {
  const key = firstDayKey(firstId(), day)
  const award: readonly ItemPair[] = tables().get('FirstRecharge').get(day)?.award ?? player.refuse(Tip.unknownRequest)
  if (day > daysSince(player) || player.get(CHARGES, key) > 0) {
    player.refuse(Tip.unknownRequest)
  }
  player.set(CHARGES, { [key]: 1 })
  player.award(ResAwardType.firstCharge, award)
  tell(player)
}

/** The first charge with its daily awards, and the packs that follow it. */
export const firstCharge = part({
  name: 'firstCharge',
  isOnlyShown: true,
  login: tell,
  day: tell,
  sells: (player, { id }) => (id === firstId() || isValuePack(id) ? { deliver: () => deliver(player, id) } : undefined),
  requests: {
    [Ask.claimFirstCharge]: (player, { day }) => claim(player, day),
  },
})
