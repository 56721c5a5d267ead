/*
 * Lets a player climb floors one by one and claim awards for the progress. The numbers of one
 * module hold it all: the floors won, a flag for each claimed pass and a flag for the daily award.
 * The next floor is worked out from the stored progress and not taken from the request, so floors
 * can't be skipped by a fight. Ranking, records and both kinds of award build on the same
 * progress.
 */
import type { Message } from '../../../proto'
import { Ask, Tell } from '../../../proto'
import { KunlunVar } from '../../../src/dungeons/kunlun/KunlunVar'
import { battlesOn } from '../../../src/dungeons/kunlun/rules'
import { ResAwardType } from '../../../src/items/gain/award'
import { RankEnum } from '../../../src/ranks/RankEnum'
import { cfg } from '../../config'
import { achieve } from '../../measures'
import { ModuleId } from '../../modules'
import { type Player, Tip } from '../../Player'
import { part } from '../../part'
import { keepOwed } from '../dues'
import { logsOf, recordFloor, tellRecords } from './floorRecords'
import { climbedByCast, endFights, floorWithin, mustBeOpen, payFight } from './ground'

const KUNLUN = ModuleId.KunlunModel
const { Keys, claimed } = KunlunVar
const { Kunlun: RANKING } = RankEnum.Type

const points = () => cfg.get('Forbidden').get('ForbiddenPoint')
const battlesOf = (floor: number) => battlesOn(points(), floor)
const fightsAt = (floor: number): readonly number[] => battlesOf(floor).map(({ fight }) => fight)
const progressOf = (player: Player): number => player.get(KUNLUN, Keys.Progress)

/** Ends a floor. One line-up fights all its battles, and the client sends the result of its last one. */
function endFloor(player: Player, told: Message<'Verify_Data'> | undefined): void {
  // After 20 won floors this is 21. Above the last floor there are no battles, and `endFights`
  // refuses an empty list.
  const floor = progressOf(player) + 1
  const battles = battlesOf(floor)
  mustBeOpen(player, 'KunlunPage')
  const orders = battles.map(({ fight }) => ({ fightId: fight }))
  const fights = endFights(player, orders, told, true)
  // A lost floor gives undefined, and then nothing is written or paid.
  if (fights) {
    player.set(KUNLUN, { [Keys.Progress]: floor })
    achieve(player, 'dungeons')
    recordFloor(player, RANKING, floor, logsOf(fights))
    // The award stands in the row of the floor's last battle, while the result window gets the id
    // of the first.
    payFight(player, battles[0]?.fight ?? 0, battles.at(-1)?.award)
  }
}

function claimPass(player: Player, id: number): void {
  const row = cfg.get('Forbidden').get('ForbiddenCarnetAward').get(id) ?? player.refuse(Tip.unknownRequest)
  // A pass needs at least `explore` won floors. Its flag has a key of its own, `claimed` plus the
  // id, and is never reset here.
  if (row.explore > progressOf(player) || player.get(KUNLUN, claimed + id)) {
    player.refuse(Tip.unknownRequest)
  }
  player.set(KUNLUN, { [claimed + id]: 1 })
  player.award(ResAwardType.CommonWin, row.award)
}

function claimDay(player: Player): void {
  // Just the highest won floor counts, not the sum of all. With no floor won there is no award to
  // find, and the claim is refused.
  const award = battlesOf(progressOf(player)).at(-1)?.every_award ?? player.refuse(Tip.unknownRequest)
  if (player.get(KUNLUN, Keys.DayAward)) {
    player.refuse(Tip.alreadyTaken)
  }
  player.set(KUNLUN, { [Keys.DayAward]: 1 })
  player.award(ResAwardType.CommonWin, award)
}

/** Floors of several battles that one line-up fights one after the other. */
export const kunlun = part({
  name: 'kunlun',
  begin: (player) => player.set(KUNLUN, KunlunVar._default),
  // The claim reads the flag that `day` clears, so it has to run before that; otherwise an award
  // already taken would count as owed.
  dayEnds: (player) => keepOwed(player, { name: '昆仑禁地', claims: [() => claimDay(player)] }),
  day: (player) => player.set(KUNLUN, { [Keys.DayAward]: 0 }),
  ranks: {
    [RANKING]: {
      // For a player without progress the second part gives 0, as it counts floors just for the
      // cast.
      value: (role) => progressOf(role) || climbedByCast(role, 'KunlunPage', points().keys.length, fightsAt),
    },
  },
  requests: {
    [Ask.endKunlunFight]: (player, { verify_data }) => endFloor(player, verify_data),
    [Ask.claimKunlunPass]: (player, { id }) => claimPass(player, id),
    [Ask.kunlunRecords](player, { id }) {
      const fightIds = fightsAt(id)
      if (fightIds.length > 0) {
        tellRecords(player, Tell.kunlunRecords, { climb: RANKING, floor: id, fightIds })
      } else {
        // above the last floor
        player.push(Tell.kunlunRecords, { report: [] })
      }
    },
    [Ask.claimKunlunDay]: claimDay,
  },
  texts: {
    /** "设置昆仑禁地关卡 10": sets the number of floors that are won */
    设置昆仑禁地关卡: (player, [floor]) =>
      player.set(KUNLUN, { [Keys.Progress]: floorWithin(floor, points().keys.length) }),
  },
})
