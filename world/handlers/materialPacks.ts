import { Ask } from '../../proto'
import type { ItemPair } from '../../src/app/cfg/rows'
import { ActCailiaoVal } from '../../src/commerce/gifts/ActCailiaoModel'
import { placeKey, placeOf } from '../../src/commerce/gifts/rules'
import type { MaterialRow } from '../../src/commerce/tables'
import { choose, chosenAt } from '../choices'
import { cfg } from '../config'
import { ModuleId } from '../modules'
import { type Player, Tip } from '../Player'
import { part } from '../part'

const MATERIALS = ModuleId.ActCailiaoModel

const rows = () => cfg.get('ActiPush').get('Materials')

/** A sold-out pack shows the things that it has brought, though the player may have chosen others since his order. */
function showBrought(player: Player, { id }: MaterialRow, choices: readonly number[]): void {
  player.set(MATERIALS, Object.fromEntries(choices.map((choice, place) => [placeKey(id, place), choice])))
}

function chooseThing(player: Player, key: number, value: number): void {
  const [pack, place] = placeOf(key)
  const places = rows().get(pack)?.material ?? player.refuse(Tip.unknownRequest)
  if (!places[place]?.[value - 1]) {
    player.refuse(Tip.unknownRequest)
  }
  choose(player, MATERIALS, key, value)
}

/** Weekly packs for which the player chooses some of the contents. */
export const materialPacks = part({
  name: 'materialPacks',
  // the client shows the badge of the free pack only after such a message
  day: (player) => player.set(MATERIALS, { [ActCailiaoVal.Keys.reset_week]: player.world.today() }),
  sells(player, { id, buy_time = 0 }, ordered) {
    const row = rows().values.find(({ recharge_id }) => recharge_id === id)
    const { material = [], props = [] } = row ?? {}
    const choices = material.map((_, place) => chosenAt(player, MATERIALS, placeKey(row?.id ?? 0, place), ordered))
    const things = material.map((some, place) => some[(choices[place] ?? 0) - 1])
    const isComplete = things.every((thing): thing is ItemPair => thing !== undefined)
    if (!row || !isComplete) {
      return undefined
    }
    const deliver = () => player.get(MATERIALS, id) >= buy_time && showBrought(player, row, choices)
    return { counts: [[MATERIALS, id]], props: [...props, ...things], deliver }
  },
  requests: {
    [Ask.chooseMaterials]: (player, { key, value }) => chooseThing(player, key, value),
  },
})
