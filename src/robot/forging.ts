// What piles up in the bag makes what is worn better, as far as one tap does it.
import { Ask } from '../../proto'
import { cfg } from '../../world/config'
import type { Player } from '../../world/Player'
import { DEW } from '../../world/tables/welfare/things'
import { BeastSoulVO } from '../equipment/BeastSoulVO'
import { type Asking, membersOf } from './gathering'

/** pieces that a meal has at most */
const MEAL = 40

/** Beast souls that nobody wears and dew are eaten by those that somebody does, the hungriest first. */
function feed(player: Player, ask: Asking): void {
  const { facts } = player
  const places = membersOf(player).flatMap((uid) =>
    (facts.partners[uid]?.monster_souls ?? []).flatMap(({ pos = 0, monster_soul }) =>
      monster_soul?.code ? { uid, pos, level: monster_soul.level ?? 0 } : [],
    ),
  )
  const food = Object.entries(facts.gear[380])
    .filter(([, soul]) => soul.is_lock !== 1)
    .sort(([, a], [, b]) => new BeastSoulVO(a as never).power - new BeastSoulVO(b as never).power)
    .map(([uid]) => ({ key: Number(uid), value: 1 }))
  const size = Math.min(MEAL, Math.ceil(food.length / Math.max(1, places.length)))
  const drops = Math.floor(player.count(DEW) / Math.max(1, places.length))
  for (const { uid, pos } of places.sort((a, b) => a.level - b.level)) {
    const souls = food.splice(0, size)
    const items = drops > 0 ? [{ key: DEW, value: drops }] : []
    if (souls.length + drops > 0 && !ask(Ask.raiseBeastSoul, { uid, pos, items, souls })) {
      food.unshift(...souls)
    }
  }
}

export function forge(player: Player, ask: Asking): void {
  ask(Ask.composePlaids, { msg: 1 })
  ask(Ask.composeSpirits, { msg: 1 })
  ask(Ask.starAllArtifacts, { msg: 1 })
  ask(Ask.saveSoulKinds, { list: cfg.get('Equip').get('EquipSoul').keys.map(Number) })
  ask(Ask.forgeSouls, {})
  feed(player, ask)
}
