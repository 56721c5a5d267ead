/*
 * Runs dungeons that open by weekday: for each type, a player fights the floors in order or sweeps
 * the last one passed. Both requests check the day, find the floor from the saved progress and
 * then take tries from one counter of free tries that all types share. A won fight moves the
 * progress up by one; a sweep pays finds and leaves the progress as it is.
 */
import { Ask } from '../../../proto'
import type { ItemPair } from '../../../src/app/cfg/rows'
import { combineItems } from '../../../src/app/items/props'
import { progressOn } from '../../../src/dungeons/ladder/rules'
import { BeastSoulCopyVar } from '../../../src/dungeons/souls/BeastSoulCopyVar'
import type { SoulFloorRow } from '../../../src/dungeons/souls/tables'
import { ResAwardType } from '../../../src/items/gain/award'
import { cfg } from '../../config'
import { achieve } from '../../measures'
import { ModuleId } from '../../modules'
import { type Player, Tip, wholeCount } from '../../Player'
import { part } from '../../part'
import { endFight, mustBeOpen, payFight, weekdayOf } from './ground'

const SOUL_AREA = ModuleId.BeastSoulCopyModel
const PACKS = ModuleId.BeastSoulCopyGiftModel
const { Keys } = BeastSoulCopyVar
/** one sweep in three also gives a soul */
const LUCK = 3

const config = () => cfg.get('SoulArea').get('Config')
const floorAt = (id: number): SoulFloorRow | null => {
  const rows = cfg.get('SoulArea').get('SoulArea')
  return rows.has(id) ? rows.get(id) : null
}
const progressOf = (player: Player, type: number): number =>
  progressOn(type, player.get(SOUL_AREA, Keys.Progress + type))

function mustBeToday(player: Player, type: number): void {
  mustBeOpen(player, 'BeastSoulCopyPage')
  if (!config().open_limit[type]?.includes(weekdayOf(player))) {
    player.refuse(Tip.notOpen)
  }
}

/** Uses the free tries first, then tickets. */
function spend(player: Player, tries: number): void {
  const used = player.get(SOUL_AREA, Keys.FreeTimes)
  // With 3 free tries a day, 2 of them used and 4 tries wanted, 1 is free and 3 cost a ticket
  // each. The inner maximum keeps the rest from going below zero.
  const free = Math.min(tries, Math.max(0, config().fight_num - used))
  if (free > 0) {
    player.set(SOUL_AREA, { [Keys.FreeTimes]: used + free })
  }
  if (tries > free) {
    player.pay([[config().fight_item, tries - free]])
  }
  achieve(player, 'soulFights', tries)
  achieve(player, 'dungeons', tries)
}

function found(player: Player, { award_saodang = [], show_award_saodang_2 = [] }: SoulFloorRow): readonly ItemPair[] {
  const isLucky = player.world.random() * LUCK < 1
  // The index is drawn even when the sweep isn't lucky. An empty list gives undefined here, and
  // then the plain finds are paid.
  const soul = show_award_saodang_2[Math.floor(player.world.random() * show_award_saodang_2.length)]
  return isLucky && soul ? [...award_saodang, soul] : award_saodang
}

/** Dungeons that give beast souls. */
export const soulArea = part({
  name: 'soulArea',
  day(player) {
    // Only the free tries start again; the progress of each type stays.
    player.set(SOUL_AREA, { [Keys.ResetTime]: player.world.now(), [Keys.FreeTimes]: 0 })
  },
  sells: (_, { id }) => (cfg.get('SoulArea').get('ChargeShop').has(id) ? { counts: [[PACKS, id]] } : undefined),
  requests: {
    [Ask.endSoulAreaFight](player, { type, num, verify_data }) {
      mustBeToday(player, type)
      // The number comes from the client, so it must be exactly one above the saved progress. A
      // floor without a row, such as one past the top, is refused in the same way.
      const isNext = num === progressOf(player, type) + 1
      const { fight_id, award } = (isNext && floorAt(num)) || player.refuse(Tip.unknownRequest)
      // The try is spent before the result is known, so a lost fight costs one, too.
      spend(player, 1)
      if (endFight(player, { fightId: fight_id }, verify_data)) {
        player.set(SOUL_AREA, { [Keys.Progress + type]: num })
        payFight(player, fight_id, award)
      }
    },
    [Ask.sweepSoulArea](player, { type, num }) {
      mustBeToday(player, type)
      // Sweeps repeat the floor that the progress stands on, not the next one.
      const floor = floorAt(progressOf(player, type)) ?? player.refuse(Tip.unknownRequest)
      const sweeps = wholeCount(player, num)
      spend(player, sweeps)
      // Luck is drawn anew for each sweep.
      const finds = Array.from({ length: sweeps }, () => found(player, floor))
      player.award(ResAwardType.CommonWin, combineItems(...finds))
    },
  },
})
