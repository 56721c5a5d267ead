/*
 * Keeps a bit mask of stars for each chapter and derives from the masks how far a player may go,
 * which totals are shown and which awards are due. A fight request passes the checks for opening,
 * reach and the daily limit, is settled, and its star tasks are then added to the mask. Writes of
 * a mask go through `keepStars`, which recounts the totals that sweeps and the rank read. A new
 * day resets the counters of fights and sweeps, while stars and claimed awards stay.
 */
import type { Message } from '../../../proto'
import { Ask, Tell } from '../../../proto'
import type { ItemPair } from '../../../src/app/cfg/rows'
import { type BattleSummary, cheakBattleTask } from '../../../src/app/items/nineTasks'
import { combineItems } from '../../../src/app/items/props'
import { FormConst } from '../../../src/app/items/teams/FormConst'
import type { FightRecord } from '../../../src/battle/fightRecords'
import { NineTrialsVal } from '../../../src/dungeons/trials/NineTrialsVal'
import {
  ALL_STARS,
  countAll,
  countOf,
  type Frontier,
  frontierAt,
  STARS,
  STRONGHOLDS,
  starAt,
  starsIn,
  strongholds,
  USUAL,
} from '../../../src/dungeons/trials/stars'
import type { StarTask, StrongholdRow } from '../../../src/dungeons/trials/tables'
import { ResAwardType } from '../../../src/items/gain/award'
import { RankEnum } from '../../../src/ranks/RankEnum'
import { cfg } from '../../config'
import { achieve } from '../../measures'
import { ModuleId } from '../../modules'
import { type Player, Tip } from '../../Player'
import { part } from '../../part'
import type { Settled } from '../battle'
import { climbedByCast, endFight, floorWithin, mustBeOpen, payFight } from './ground'

/**
 * The field is optional because a player without wins has none; `starsOf` reads that as an empty
 * record.
 */
declare module '../../Player' {
  interface State {
    /** chapter -> the stars of the nine trials that were won, one bit each */
    trialStars?: { [chapter: number]: number }
  }
}

export const TRIALS = ModuleId.NineTrialsModel
const VIEW = 'NineTrialsWin'
const { Keys, claimed } = NineTrialsVal

const tables = () => cfg.get('Nine')
const starsOf = (player: Player): { [chapter: number]: number } => player.state.trialStars ?? {}

/**
 * Uses only the highest chapter that has a mask. Without one, the added 0 keeps `Math.max` from
 * returning -Infinity, and the player starts at chapter 1 with nothing cleared.
 */
function frontierOf(player: Player): Frontier {
  const masks = starsOf(player)
  const last = Math.max(0, ...Object.keys(masks).map(Number))
  return last > 0 ? frontierAt(last, starsIn(masks[last] ?? 0), tables().get('Chapter')) : { chapter: 1, cleared: 0 }
}

/**
 * In the row, `id` is the chapter and `cid` the stronghold. With a frontier of chapter 2 and 3
 * cleared, strongholds 1 to 4 of chapter 2 pass, 5 is refused, and chapter 1 is open as a whole.
 */
function mustBeReached(player: Player, { id, cid }: StrongholdRow): void {
  const { chapter, cleared } = frontierOf(player)
  if (id > chapter || (id === chapter && cid > cleared + 1)) {
    player.refuse(Tip.strongholdLocked)
  }
}

// ---------------------------------------------------------------- stars

/** The state of the player's team at the end of a fight. */
function summaryOf({ report, stats, round, result }: Settled): BattleSummary {
  // The slots of the team in the report select the units in the fight's statistics, so rivals
  // don't enter the sums.
  const own = Object.entries((report.playerinfos as FightRecord).challenge_team.stance)
  // A slot without statistics counts as 0, and HP below 0 is raised to 0 so that it can't lower
  // the team's sum.
  const hpOf = (slot: string): number => Math.max(0, stats.preUnitVo[slot]?.hp ?? 0)
  const sum = (hps: readonly number[]) => hps.reduce((all, hp) => all + hp, 0)
  return {
    unitsInfo: Object.fromEntries(own.map(([slot, { code }]) => [slot, { cid: code, hp: hpOf(slot) }])),
    playerHps: [{ cHp: sum(own.map(([slot]) => hpOf(slot))), aHp: sum(own.map(([, { maxHp = 0 }]) => maxHp)) }],
    preRound: round,
    result,
  }
}

/**
 * Keeps a gap where a star has no task, so that the place in this list still gives the star's
 * number in `starsAfter`.
 */
const tasksOf = (row: StrongholdRow): (StarTask | undefined)[] => STARS.map((star) => row[`stars_task_${star}`])

/** The chapter's stars after a fight. */
function starsAfter(mask: number, row: StrongholdRow, fight: Settled): number {
  // Begins with the stars already won and only sets bits, so a worse win can't take a star away.
  // Different stars can therefore be collected in different fights.
  const stars = starsIn(mask)
  const summary = summaryOf(fight)
  for (const [at, task] of tasksOf(row).entries()) {
    if (task && cheakBattleTask([task[0], task[1] ?? 0], [], summary)) {
      stars.setValue(starAt(row.cid, at + 1), 1)
    }
  }
  return stars.toUnit()
}

/**
 * Saves one chapter's mask, recounts the totals over all chapters and tells the client the new
 * mask. The state has to be written first, because the sums and `frontierOf` read it again.
 * Recounting rather than adding keeps the totals right when the same stars are won twice.
 */
function keepStars(player: Player, chapter: number, mask: number): void {
  player.state.trialStars = { ...starsOf(player), [chapter]: mask }
  const all = Object.values(starsOf(player)).map(starsIn)
  // Lists the strongholds that have all their stars; the length of this list later selects the row
  // for sweeps.
  const full = all.flatMap((stars) => strongholds.filter((cid) => countOf(stars, cid) === STARS.length))
  player.set(TRIALS, {
    [Keys.allStarNum]: all.reduce((sum, stars) => sum + countAll(stars), 0),
    [Keys.threeStarNum]: full.length,
    [Keys.maxChaper]: frontierOf(player).chapter,
  })
  player.push(Tell.trialStarsOfChapter, { key: chapter, value: mask })
}

/**
 * Sends the masks of all chapters at once, at login and on a new day; `keepStars` sends just the
 * chapter that changed.
 */
function tellStars(player: Player): void {
  player.push(Tell.trialStars, {
    data: Object.entries(starsOf(player)).map(([key, value]) => ({ key: Number(key), value })),
  })
}

// ---------------------------------------------------------------- actions

/** Ends a fight for a stronghold. It counts towards the day's limit only if it wins the stronghold's first star. */
function fight(player: Player, chapter: number, cid: number, told: Message<'Verify_Data'> | undefined): void {
  mustBeOpen(player, VIEW)
  const row = tables().get('Close').get(chapter)?.get(cid) ?? player.refuse(Tip.unknownRequest)
  mustBeReached(player, row)
  const mask = starsOf(player)[chapter] ?? 0
  // Taken before the fight, since this count decides both about the daily limit and about the
  // first award.
  const before = countOf(starsIn(mask), cid)
  const used = player.get(TRIALS, Keys.comBattle)
  // `||` makes a limit of 0 in the table fall back to the usual number, just like a missing one.
  // Strongholds that already have a star skip this check.
  if (before === 0 && used >= (tables().get('Common').fightlimit_num || USUAL.fights)) {
    player.refuse(Tip.noFightsLeft)
  }
  const won = endFight(player, { fightId: row.fight_id, lineUp: FormConst.NineTeam }, told)
  // Counts the fight whether it was won or lost; a report that `endFight` refuses doesn't get
  // here.
  achieve(player, 'trials')
  if (won) {
    const after = starsAfter(mask, row, won)
    // Adds 1 if the mask has changed and 0 if the win brought no new star.
    achieve(player, 'dungeons', Number(after !== mask))
    keepStars(player, chapter, after)
    // `before` is still the count from before the win, although `keepStars` has already changed
    // the state.
    if (before === 0) {
      player.set(TRIALS, { [Keys.comBattle]: used + 1 })
      payFight(player, row.fight_id, row.first_award)
    }
  }
}

/**
 * The number of strongholds with all stars selects the award: none uses row 1, four use row 5. At
 * least one star is required even where row 1 exists.
 */
function sweep(player: Player): void {
  mustBeOpen(player, VIEW)
  const used = player.get(TRIALS, Keys.comSaoDangNum)
  if (used >= (tables().get('Common').sweep_num || USUAL.sweeps)) {
    player.refuse(Tip.soldOut)
  }
  const row = tables()
    .get('Sweep')
    .get(player.get(TRIALS, Keys.threeStarNum) + 1)
  if (!row || player.get(TRIALS, Keys.allStarNum) === 0) {
    player.refuse(Tip.strongholdLocked)
  }
  // The sweep is counted before the award is given, and both refusals come earlier, so a refused
  // request uses nothing.
  player.set(TRIALS, { [Keys.comSaoDangNum]: used + 1 })
  achieve(player, 'trials')
  achieve(player, 'dungeons')
  player.award(ResAwardType.CommonWin, row.award)
}

/** Claims all open awards of a chapter. */
function claim(player: Player, chapter: number): void {
  const row = tables().get('Chapter').get(chapter) ?? player.refuse(Tip.unknownRequest)
  const stars = countAll(starsIn(starsOf(player)[chapter] ?? 0))
  // Selects awards whose requirement is met and which aren't marked as claimed. An award without a
  // number in the list requires one star more than a chapter has, so it can't become due.
  const due = STARS.filter(
    (award) =>
      stars >= ((row.star_require ?? USUAL.forAwards)[award - 1] ?? ALL_STARS + 1) &&
      !player.get(TRIALS, claimed(chapter, award)),
  )
  if (due.length === 0) {
    player.refuse(Tip.alreadyTaken)
  }
  // Marks all due awards in one step before paying, so that a second request finds nothing due and
  // is refused.
  player.set(TRIALS, Object.fromEntries(due.map((award) => [claimed(chapter, award), 1])))
  // A chapter can lack the things for an award; the gap is handed on to `combineItems`, which
  // makes one list of all due awards.
  const things: (readonly ItemPair[] | undefined)[] = due.map((award) => row[`star_award_${award}`])
  player.award(ResAwardType.CommonWin, combineItems(...things))
}

/** Chapters of strongholds, in which the player wins stars. */
export const nineTrials = part({
  name: 'nineTrials',
  isOnlyShown: true,
  begin: (player) => player.set(TRIALS, NineTrialsVal._default),
  day(player) {
    // Only the daily counters go back to 0; the totals, the claimed marks and the masks aren't
    // touched.
    player.set(TRIALS, { [Keys.comSaoDangNum]: 0, [Keys.comBattle]: 0, [Keys.rTime]: player.world.now() })
    tellStars(player)
  },
  login: tellStars,
  ranks: {
    [RankEnum.Type.NineStarRank]: {
      // Players with stars are ranked by them. A total of 0 falls through to the value for the
      // cast, which is given all stars of all chapters as its upper end.
      value: (role) =>
        role.get(TRIALS, Keys.allStarNum) ||
        climbedByCast(role, 'NineTrialsWin', tables().get('Chapter').keys.length * ALL_STARS),
    },
  },
  requests: {
    [Ask.endTrialFight]: (player, { chapter_id, id, verify_data }) => fight(player, chapter_id, id, verify_data),
    [Ask.sweepTrials]: sweep,
    // Only the chapter is read: one request pays all due awards, so the request's `key` has no
    // effect.
    [Ask.claimTrialStars]: (player, { id }) => claim(player, id),
  },
  texts: {
    /** "trials 12": sets the number of strongholds that are won, most of them with three stars */
    trials(player, [count]) {
      const won = floorWithin(count, tables().get('Chapter').keys.length * STRONGHOLDS)
      // Goes on while the chapter's first stronghold is still within the number; 0 gives no round
      // at all and changes nothing.
      for (let chapter = 1; (chapter - 1) * STRONGHOLDS < won; chapter++) {
        const stars = starsIn(0)
        for (const cid of strongholds.filter((one) => (chapter - 1) * STRONGHOLDS + one <= won)) {
          // Strongholds 4, 8 and so on miss their second star, which leaves some that aren't
          // complete.
          for (const star of STARS.filter((one) => one !== 2 || cid % 4 !== 0)) {
            stars.setValue(starAt(cid, star), 1)
          }
        }
        keepStars(player, chapter, stars.toUnit())
      }
    },
    /** "设置九重天劫总星数 100": sets the number of stars, counted from the first stronghold */
    设置九重天劫总星数(player, [count]) {
      // Removes the old masks first, since chapters beyond the new number would otherwise keep
      // their stars.
      player.state.trialStars = {}
      // Saves an empty first chapter so that the totals are recounted even if the number is 0 and
      // the loop doesn't run.
      keepStars(player, 1, 0)
      let left = floorWithin(count, tables().get('Chapter').keys.length * ALL_STARS)
      for (let chapter = 1; left > 0; chapter++) {
        const stars = starsIn(0)
        // Fills places from 1 upwards. With 5 stars more than a chapter holds, chapter 1 becomes
        // full and chapter 2 gets places 1 to 5.
        for (let place = 1; place <= Math.min(left, ALL_STARS); place++) {
          stars.setValue(place, 1)
        }
        left -= ALL_STARS
        keepStars(player, chapter, stars.toUnit())
      }
      tellStars(player)
    },
  },
})
