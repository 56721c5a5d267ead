import { Ask } from '../../../proto'
import { DAY } from '../../../src/app/spans'
import {
  boughtKey,
  claimKey,
  endOf,
  isClaimed,
  isReached,
  isTimed,
  type Ladder,
  LEVEL_GOODS,
  PassKeys,
  passOf,
  STAGE_LADDERS,
  type StageLadder,
  TIMED_LADDERS,
  type TimedLadder,
} from '../../../src/commerce/privileges/ladders'
import type { LevelRow } from '../../../src/commerce/privileges/tables'
import { KunlunVar } from '../../../src/dungeons/kunlun/KunlunVar'
import { NineTrialsVal } from '../../../src/dungeons/trials/NineTrialsVal'
import { ResAwardType } from '../../../src/items/gain/award'
import { cfg } from '../../config'
import { midnightOf } from '../../days'
import type { Measure } from '../../measures'
import { ModuleId } from '../../modules'
import { hasIcon, stageOf } from '../../openings'
import { type Player, type Reward, Tip } from '../../Player'
import { type Deed, part } from '../../part'
import { BADGE, MERIT_OF_FIGHTS } from '../../tables/privileges'
import { uiidOf } from '../../views'
import { type Place, purchasesOf } from '../counts'
import { conclude, nameOfCharge } from '../dues'
import { claimReached } from '../passLevels'

const PAGE = uiidOf('PrivilegePage')

const [TOWER, KUNLUN, TRIALS] = [ModuleId.TrialTowerModel, ModuleId.KunlunModel, ModuleId.NineTrialsModel]
const FLOOR = 1
/** points for a duel and for a fight in a dungeon */
const A_DUEL = 10
const A_FIGHT = 5
const BUY_GOODS = Ask.buyInShop

const config = () => cfg.get('Privilege').get('Config')
const { main, tower, rock, kunlun, trials } = STAGE_LADDERS
const { points, battle, boss } = TIMED_LADDERS
const stageLadders: readonly StageLadder[] = Object.values(STAGE_LADDERS)
const timedLadders: readonly TimedLadder[] = Object.values(TIMED_LADDERS)

/** The things that count as the progress of a pass, and that end with it. */
const meritsOf = ({ index }: TimedLadder): readonly number[] =>
  index === battle.index ? [BADGE] : index === boss.index ? [MERIT_OF_FIGHTS] : []

/** index of a track -> the player's progress */
const PROGRESS: { readonly [index: number]: ((player: Player) => number) | undefined } = {
  [main.index]: stageOf,
  [tower.index]: (player) => player.get(TOWER, FLOOR),
  [rock.index]: stageOf,
  [kunlun.index]: (player) => player.get(KUNLUN, KunlunVar.Keys.Progress),
  [trials.index]: (player) => player.get(TRIALS, NineTrialsVal.Keys.allStarNum),
  [points.index]: (player) => player.get(points.module, PassKeys.exp),
  [battle.index]: (player) => player.count(BADGE),
  [boss.index]: (player) => player.count(MERIT_OF_FIGHTS),
}

function rowsOf(ladder: StageLadder | TimedLadder, stage: number): readonly LevelRow[] {
  const tables = cfg.get('Privilege')
  return isTimed(ladder) ? tables.get(ladder.sheet).values : (tables.get(ladder.sheet).get(stage)?.values ?? [])
}

/** Claims all open awards of a track, free and paid ones. */
function claim(player: Player, ladder: StageLadder | TimedLadder, stage = 0): void {
  const progress = PROGRESS[ladder.index]?.(player) ?? 0
  const read = (key: number) => player.get(ladder.module, key)
  const things = claimReached(player, {
    module: ladder.module,
    isBought: read(boughtKey(ladder, stage)) > 0,
    reached: rowsOf(ladder, stage).filter(({ exp }) => isReached(ladder, exp, progress)),
    isClaimed: (row, isPaid) => isClaimed(ladder, row, isPaid, read),
    noteOf: (row, isPaid) => [claimKey(ladder, row, isPaid), ladder.isHighest ? (row.cid ?? 0) : 1],
  })
  player.award(ResAwardType.CommonWin, things)
}

// ---------------------------------------------------------------- passes

const leftOf = (player: Player, ladder: TimedLadder): number =>
  endOf(ladder, config(), player.get(ladder.module, PassKeys.startTime)) - player.world.now()

/** The place that counts the purchases of a pass. It can be bought once in each run. */
export const salesOf = (ladder: TimedLadder): Place => purchasesOf(passOf(ladder, config()) ?? 0)

/** Begins a new run of a pass, without the claims and the progress of the last one. */
function beginAnew(player: Player, ladder: TimedLadder): void {
  const { module } = ladder
  conclude(player, [module], [salesOf(ladder)], player.world.now() + leftOf(player, ladder))
  player.set(module, { [PassKeys.startTime]: midnightOf(player.world.today()) })
  const merits = meritsOf(ladder).map((code): Reward => [code, -player.count(code)])
  player.give(merits.filter(([, count]) => count < 0))
}

function renew(player: Player): void {
  for (const ladder of timedLadders.filter((one) => leftOf(player, one) <= 0)) {
    beginAnew(player, ladder)
  }
}

interface Pass {
  readonly ladder: Ladder
  readonly stage: number
}

function passBy(charge: number): Pass | undefined {
  const timed = timedLadders.find((ladder) => passOf(ladder, config()) === charge)
  if (timed) {
    return { ladder: timed, stage: 0 }
  }
  return stageLadders
    .map((ladder) => ({ ladder, stage: config()[`${ladder.field}_unlock` as 'rock_unlock']?.[charge] ?? 0 }))
    .find(({ stage }) => stage > 0)
}

/** Refuses to sell levels of a pass before its last day, or without the pass. */
function checkLevels(player: Player): void {
  const left = leftOf(player, boss)
  if (!player.get(boss.module, PassKeys.isBuy) || left <= 0 || left > DAY) {
    player.refuse(Tip.notOpen)
  }
}

// ---------------------------------------------------------------- progress

function countPoints(player: Player, more: number): void {
  player.set(points.module, { [PassKeys.exp]: player.get(points.module, PassKeys.exp) + more })
}

function follow(player: Player, deed: Deed): void {
  if (deed.id === BUY_GOODS && deed.body.goods_id === LEVEL_GOODS) {
    checkLevels(player)
  }
}

/** The points that deeds give for the passes of fights. */
const MERITS: { readonly [measure in Measure]?: Reward } = {
  duels: [BADGE, A_DUEL],
  dungeons: [MERIT_OF_FIGHTS, A_FIGHT],
}

/** Tracks of awards for progress: a free one, and one for owners of the pass. */
export const tracks = part({
  name: 'tracks',
  begin: renew,
  day: renew,
  did: follow,
  achieved(player, measure, count) {
    if (measure === 'taskPoints') {
      countPoints(player, count)
    }
    const [merit, each] = MERITS[measure] ?? []
    if (merit && each) {
      player.give([[merit, each * count]])
    }
  },
  owes(player, module) {
    // a new player's first pass has no run before it
    const ladder = timedLadders.find((one) => one.module === module && player.get(module, PassKeys.startTime) > 0)
    const isKnown = hasIcon(player, PAGE) || player.get(module, PassKeys.isBuy) > 0
    return ladder && isKnown
      ? {
          name: nameOfCharge(passOf(ladder, config()) ?? 0),
          claims: [() => claim(player, ladder)],
          points: meritsOf(ladder),
        }
      : undefined
  },
  sells(player, { id }) {
    const pass = passBy(id)
    if (!pass) {
      return undefined
    }
    const { ladder, stage } = pass
    const key = boughtKey(ladder, stage)
    if (isTimed(ladder) && leftOf(player, ladder) <= 0) {
      player.refuse(Tip.notOpen)
    }
    if (player.get(ladder.module, key)) {
      player.refuse(Tip.soldOut)
    }
    return { deliver: () => player.set(ladder.module, { [key]: 1 }) }
  },
  requests: {
    [Ask.claimStageTrack]: (player, { stage }) => claim(player, main, stage),
    [Ask.claimTowerTrack]: (player, { stage }) => claim(player, tower, stage),
    [Ask.claimPointsTrack]: (player) => claim(player, points),
    [Ask.claimBattleTrack]: (player) => claim(player, battle),
    [Ask.claimRockTrack]: (player, { stage }) => claim(player, rock, stage),
    [Ask.claimKunlunTrack]: (player, { stage }) => claim(player, kunlun, stage),
    [Ask.claimBossTrack]: (player) => claim(player, boss),
    [Ask.claimTrialsTrack]: (player, { stage }) => claim(player, trials, stage),
  },
  texts: {
    /** "passes": begins the last day of all passes */
    passes(player) {
      const today = player.world.today()
      for (const ladder of timedLadders) {
        const days = Math.round(endOf(ladder, config(), midnightOf(today)) / DAY - midnightOf(today) / DAY)
        // keeps the experience, since the client takes a message with only a start for a new pass
        const exp = player.get(ladder.module, PassKeys.exp)
        player.set(ladder.module, { [PassKeys.startTime]: midnightOf(today + 1 - days), [PassKeys.exp]: exp })
      }
    },
  },
})
