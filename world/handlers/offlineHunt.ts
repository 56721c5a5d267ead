import type { Message } from '../../proto'
import { Ask, Tell } from '../../proto'
import { kindOf } from '../../src/app/cfg/kinds'
import { SystemType } from '../../src/app/items/GameEnum'
import { ZhekouQuan } from '../../src/app/items/GlobalConst'
import { ALL_HUNTS, ExploreVal, HuntKind } from '../../src/home/ExploreVal'
import { couponPrice } from '../../src/net/host/prices'
import { cfg } from '../config'
import { ownTeam } from '../lineUps'
import { type Player, type Reward, Tip } from '../Player'
import { part } from '../part'
import { together } from '../rewards'
import { stageOf, type Wave } from '../tables/explore/stages'
import { MAILS } from '../tables/social/mails'
import { lastEnemiesOf, orderAt, secondsAway, WORTH_TELLING, wavesAhead } from './awayBattle'
import { passAtOnce } from './explore'
import { asPairs, EXPLORE, earned, levelOf } from './idleIncome'
import { sendMail } from './mails'
import { asItComes } from './partnerRecords'

declare module '../Player' {
  interface State {
    /** the player has read that hunts end at his stage */
    huntsAreOver?: true
  }
}

const { Keys } = ExploreVal
const WAVES_A_HUNT = 8
/** number of last enemies that a hunt shows, also when it wins no new stage */
const KEEPERS_A_HUNT = 3
const { ad: AD, free: FREE, paid: PAID } = HuntKind

interface Place {
  readonly stage: number
  readonly wave: number
}

const rules = () => {
  const { offline_time_limit = 0, offline_one_time = 1, ...others } = cfg.get('Explore').get('Config')
  return { offline_time_limit, offline_one_time, ...others }
}

const isTooFar = (player: Player): boolean =>
  player.get(EXPLORE, Keys.guanka) >= (rules().offline_explore_max ?? Number.POSITIVE_INFINITY)
const huntsByTime = (player: Player): number =>
  Math.floor(player.get(EXPLORE, Keys.hook_find_time) / rules().offline_one_time)

function huntsLeft(player: Player): number {
  const left = rules().offline_time_limit - player.get(EXPLORE, Keys.hook_found_times)
  return isTooFar(player) ? 0 : Math.max(0, Math.min(left, huntsByTime(player)))
}

const price = (hunts: number): number => {
  const charge = cfg
    .get('Charge')
    .get('ChargeConfig')
    .get(rules().offline_pay ?? 0)
  return couponPrice(charge ?? {}, cfg) * hunts
}

const placeOf = (player: Player): Place => ({
  stage: player.get(EXPLORE, Keys.guanka),
  wave: player.get(EXPLORE, Keys.wave),
})

/** The battle's stage and wave after these waves. */
function placeAfter(waves: readonly Wave[], before: Place): Place {
  const last = waves[waves.length - 1]
  if (!last) {
    return before
  }
  const isEnd = last.cid === stageOf(last.id).waves.length
  return isEnd ? { stage: last.id + 1, wave: 0 } : { stage: last.id, wave: last.cid }
}

/** The awards of the waves and the income of the hours, times the factor of the hunt. Partners are given once. */
function preyOf(player: Player, { stage }: Place, option: number, hunts: number, waves: readonly Wave[]): Reward[] {
  const { offline_show_icon = [], offline_one_time } = rules()
  const times = offline_show_icon[(option % ALL_HUNTS) - 1] ?? 1
  const all = [...waves.flatMap(({ reward }) => reward), ...earned(player, hunts * offline_one_time, levelOf(stage))]
  const prey = together(all).map(
    ([code, count]): Reward => [code, kindOf(code) === SystemType.DevelopmentPartner ? count : count * times],
  )
  return together(asItComes(player, prey))
}

/** `ahead`: the waves that all hunts together would win from this place on */
function preview(player: Player, from: Place, hunts: number, ahead: readonly Wave[]): Message<'Res_Explore_Hunt'> {
  const single = [AD, FREE, PAID].map((option) => ({ option, count: 1 }))
  const all = [FREE, PAID].map((option) => ({ option: option + ALL_HUNTS, count: hunts }))
  const options = hunts > 0 ? [...single, ...all] : []
  const wavesOf = (count: number) => ahead.slice(0, count * WAVES_A_HUNT)
  return {
    type_awards: options.map(({ option, count }) => ({
      key: option,
      value: asPairs(preyOf(player, from, option, count, wavesOf(count))),
    })),
    step: options.map(({ option, count }) => ({
      key: option,
      value: placeAfter(wavesOf(count), from).stage - from.stage,
    })),
    nums: options
      .filter(({ option }) => option % ALL_HUNTS === PAID)
      .map(({ option, count }) => ({ key: option, value: count })),
    rank: orderAt(player, from.stage),
  }
}

function tellHunts(player: Player): void {
  const hunts = huntsLeft(player)
  player.push(Tell.hunts, preview(player, placeOf(player), hunts, wavesAhead(player, hunts * WAVES_A_HUNT)))
}

function hunt(player: Player, option: number, count: number): void {
  const left = huntsLeft(player)
  if (count < 1 || count > left) {
    player.refuse(Tip.unknownRequest)
  }
  const offline_time = count * rules().offline_one_time
  const ahead = wavesAhead(player, left * WAVES_A_HUNT)
  const won = ahead.slice(0, count * WAVES_A_HUNT)
  const before = placeOf(player)
  const after = placeAfter(won, before)
  const awards = preyOf(player, before, option, count, won)
  player.set(EXPLORE, {
    [Keys.hook_find_time]: player.get(EXPLORE, Keys.hook_find_time) - offline_time,
    [Keys.hook_found_times]: player.get(EXPLORE, Keys.hook_found_times) + count,
  })
  // the client needs the remaining hunts before it shows this one, and both before its battle moves on
  player.push(Tell.hunts, preview(player, after, left - count, ahead.slice(won.length)))
  player.push(Tell.huntResult, {
    before: before.stage,
    after: after.stage,
    before_order: orderAt(player, before.stage),
    after_order: orderAt(player, after.stage),
    boss: lastEnemiesOf(Math.max(1, Math.min(before.stage, after.stage - count * KEEPERS_A_HUNT)), after.stage),
    awards: asPairs(awards),
    offline_time,
  })
  // an absent player can't see a result window
  player.isOnline ? player.give(awards) : player.award(0, awards)
  if (won.length > 0) {
    passAtOnce(player, won.length, after.stage, after.wave)
  }
}

/** Hunts once for a watched ad. */
export const adHunt = (player: Player): void => hunt(player, AD, 1)

function gatherTime(player: Player): void {
  const { offline_time_limit, offline_one_time } = rules()
  const time = player.get(EXPLORE, Keys.hook_find_time) + secondsAway(player)
  player.set(EXPLORE, { [Keys.hook_find_time]: Math.min(time, offline_time_limit * offline_one_time) })
}

/** Tells a player who has come too far for hunts that there are no more, and gives what the gathered hours would have brought. */
function endHunts(player: Player): void {
  const hunts = huntsByTime(player)
  const prey = hunts > 0 ? preyOf(player, placeOf(player), FREE, hunts, []) : []
  player.state.huntsAreOver = true
  player.set(EXPLORE, { [Keys.hook_find_time]: 0 })
  sendMail(player, {
    code: MAILS.huntsOver,
    content_placeholder: [hunts > 0 ? `\n余下的${hunts}次狩猎所得，随信奉上。` : ''],
    attachments: prey.map(([key, value]) => ({ key, value })),
  })
}

function deliverHunts(player: Player, bought: number): void {
  const hunts = Math.min(bought, huntsLeft(player))
  if (hunts > 0) {
    hunt(player, PAID, hunts)
  }
  if (hunts < bought) {
    // hunts that are no longer possible are paid back in coupons
    player.award(0, [[ZhekouQuan, price(bought - hunts)]])
  }
}

/** players that get the hunts after their login */
const returned = new WeakSet<Player>()

/** Hunts for the time of an absence: they lead further along the road and give more than the idle income. */
export const offlineHunt = part({
  name: 'offlineHunt',
  day: (player) => player.set(EXPLORE, { [Keys.hook_found_times]: 0 }),
  login(player) {
    const wasAway = secondsAway(player) >= WORTH_TELLING
    if (wasAway && !player.facts.huntsAreOver) {
      gatherTime(player)
      if (isTooFar(player)) {
        endHunts(player)
      }
    }
    // sent again at the start of the client if the player hasn't used the hunts, but not after each reconnection
    if ((wasAway || player.hasJustStarted) && huntsLeft(player) > 0) {
      returned.add(player)
    }
  },
  entered: [
    // the team takes as long to make as the fights, so it has a step of its own
    (player) => void (returned.has(player) && ownTeam(player)),
    (player) => void (returned.delete(player) && tellHunts(player)),
  ],
  requests: {
    [Ask.claimHunt]: (player, { quick }) => hunt(player, FREE, quick === 1 ? huntsLeft(player) : 1),
    [Ask.payHuntWithCoupons](player) {
      const hunts = huntsLeft(player)
      player.pay([[ZhekouQuan, price(hunts)]])
      hunt(player, PAID, hunts)
    },
    [Ask.hunts]: tellHunts,
  },
  sells: (player, { id }) =>
    id === rules().offline_pay ? { deliver: (times) => deliverHunts(player, times) } : undefined,
})
