import { SystemType } from '../../../src/app/items/GameEnum'
import { filled, rollOf } from '../../beastSouls'
import { cfg } from '../../config'
import { stageOf } from '../../openings'
import type { Player } from '../../Player'
import { part } from '../../part'
import { ROLLS_UNTIL } from '../../tables/gear/beasts'
import { FIRST_NOBLE, soulCode } from '../../tables/souls/kinds'
import { keep } from '../dues'
import type { Gear } from '../gear'

type Soul = Gear<SystemType.beast>

/**
 * Beast souls had no random attributes at first: some levels brought them, and others raised them by as much again. Now souls
 * are born with them, and they rise by less. A soul that has all these levels behind it is worth the same; others get what a
 * soul of today has, and nothing of theirs falls.
 */
function reborn({ world }: Player, soul: Soul): Soul {
  const souls = cfg.get('MonsterSoul')
  const quality = souls.get('MonsterSoul').get(soul.code)?.quality
  if (!quality || (soul.level ?? 0) >= ROLLS_UNTIL) {
    return soul
  }
  const raise = souls.get('MonsterSoulLv').get(ROLLS_UNTIL)?.extra_up ?? 0
  const risen = (soul.attributes ?? []).map(({ key = 0, value = '0' }) => {
    const first = rollOf(key, quality)
    const former = (first * (quality + 1)) / 5
    const today = first * (1 + (raise * Number(value)) / former)
    return { key, value: String(Math.max(Number(value), Number(today.toFixed(4)))) }
  })
  return { ...soul, attributes: filled(world.random, soul.code, risen) }
}

/** The stage that opens flames gives a soul for them now. Players before the second stage have no other one yet. */
const [FLAMES, FIRST_FIND] = [22, 49]

export const release = part({
  name: 'release 0.4',
  begin(player) {
    const stage = stageOf(player)
    if (stage > FLAMES && stage <= FIRST_FIND) {
      keep(player, '魂火初启赠礼', [[soulCode(FIRST_NOBLE), 1]])
    }
    const { gear, partners } = player.state
    const bag = gear[SystemType.beast]
    for (const [uid, soul] of Object.entries(bag)) {
      bag[uid] = reborn(player, soul)
    }
    for (const hole of Object.values(partners).flatMap(({ monster_souls = [] }) => monster_souls)) {
      if (hole.monster_soul) {
        hole.monster_soul = reborn(player, hole.monster_soul as Soul)
      }
    }
  },
})
