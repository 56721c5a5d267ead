import { Ask } from '../../proto'
import type { ItemPair } from '../../src/app/cfg/rows'
import { ActCailiaoVal } from '../../src/commerce/gifts/ActCailiaoModel'
import type { MaterialRow } from '../../src/commerce/tables'
import { choose, chosenAt } from '../choices'
import { cfg } from '../config'
import { ModuleId } from '../modules'
import { type Player, Tip } from '../Player'
import { part } from '../part'

const MATERIALS = ModuleId.ActCailiaoModel
/** the key of a choice is 100 times the pack, plus the choice's place from 1 on */
const PLACES = 100

const rows = () => cfg.get('ActiPush').get('Materials')

function chosenFor(player: Player, { id, material = [] }: MaterialRow, ordered: number): (ItemPair | undefined)[] {
  return material.map((things, place) => things[chosenAt(player, MATERIALS, PLACES * id + place + 1, ordered) - 1])
}

function chooseThing(player: Player, key: number, value: number): void {
  const places = rows().get(Math.floor(key / PLACES))?.material ?? player.refuse(Tip.unknownRequest)
  if (!places[(key % PLACES) - 1]?.[value - 1]) {
    player.refuse(Tip.unknownRequest)
  }
  choose(player, MATERIALS, key, value)
}

/** Weekly packs for which the player chooses some of the contents. */
export const materialPacks = part({
  name: 'materialPacks',
  // the client shows the badge of the free pack only after such a message
  day: (player) => player.set(MATERIALS, { [ActCailiaoVal.Keys.reset_week]: player.world.today() }),
  sells(player, { id }, ordered) {
    const row = rows().values.find(({ recharge_id }) => recharge_id === id)
    const things = row ? chosenFor(player, row, ordered) : []
    const isComplete = things.every((thing): thing is ItemPair => thing !== undefined)
    return row && isComplete ? { counts: [[MATERIALS, id]], props: [...(row.props ?? []), ...things] } : undefined
  },
  requests: {
    [Ask.chooseMaterials]: (player, { key, value }) => chooseThing(player, key, value),
  },
})
