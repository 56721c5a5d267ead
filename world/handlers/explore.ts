import type { Message } from '../../proto'
import { Ask, Tell } from '../../proto'
import { kindOf } from '../../src/app/cfg/kinds'
import { SystemType } from '../../src/app/items/GameEnum'
import { ExploreVal } from '../../src/home/ExploreVal'
import { ResAwardType } from '../../src/items/gain/award'
import { outdateCast } from '../cast/cast'
import { cfg } from '../config'
import { achieve } from '../measures'
import { type Player, type Reward, Tip } from '../Player'
import { part } from '../part'
import { type Stage, sentFight, sentWaves, stageOf, type Wave } from '../tables/explore/stages'
import { catchUp, foreseeRoad } from './awayBattle'
import { spendCharms } from './charms'
import { isWon, nextWave, rememberBeginner } from './idleBattle'
import { asPairs, EXPLORE, emptyStore, levelOf, stored, storedSeconds, tellIncome } from './idleIncome'
import { asItComes } from './partnerRecords'
import { claimPass } from './passAwards'

const { Keys, _default } = ExploreVal

function tellStage(player: Player, stage: Stage): void {
  player.push(Tell.stageFights, { cfg: stage.fights.map(sentFight) })
  player.push(Tell.stageWave, { cfg: sentWaves(stage) })
}

/**
 * Moves the player on after a won wave. After a stage the client gets the stage after the next one, since it has the next one
 * already.
 */
function moveOn(player: Player, { id, cid }: Wave): void {
  if (cid < stageOf(id).waves.length) {
    player.set(EXPLORE, { [Keys.guanka]: id, [Keys.wave]: cid })
    return
  }
  tellStage(player, stageOf(id + 2))
  player.set(EXPLORE, {
    [Keys.passExplore]: id,
    [Keys.gain_level]: levelOf(id + 1),
    [Keys.wave]: 0,
    [Keys.guanka]: id + 1,
  })
  tellIncome(player)
}

/** Pays the awards of a wave. The end of a stage and new partners have windows of their own. */
function pay(player: Player, { id, cid, reward }: Wave): void {
  const all = asItComes(player, reward)
  const newcomers = all.filter(([code]) => kindOf(code) === SystemType.DevelopmentPartner)
  const things = all.filter((one) => !newcomers.includes(one))
  if (cid < stageOf(id).waves.length) {
    player.give(things)
  } else {
    player.award(ResAwardType.ExploreAward, things, { params: [String(id)] })
  }
  if (newcomers.length > 0) {
    player.award(ResAwardType.CommonWin, newcomers)
  }
}

function endWave(player: Player, ending: Message<'Req_Explore_Result'>): void {
  const { idle } = player.state
  const wave = nextWave(player)
  const won = isWon(player, ending)
  const { open } = idle
  if (open) {
    spendCharms(player, open.since)
  }
  idle.open = null
  idle.isFresh = !won
  const told = ending.pos_hp.map(({ key, value }) => [key, Math.max(0, Number(value) || 0)])
  // `told` has no entry for partners that weren't in this wave: they keep their HP
  idle.left = won ? { ...idle.left, ...Object.fromEntries(told) } : {}
  if (won) {
    moveOn(player, wave)
    achieve(player, 'waves')
    pay(player, wave)
    if (wave.cid === stageOf(wave.id).waves.length) {
      idle.left = {}
    }
  } else if (open && ending.verify_data.result === 1) {
    const { click_cnt, verify_data } = ending
    console.warn(`wave ${wave.id}-${wave.cid} could not be confirmed:`, JSON.stringify({ click_cnt, verify_data }))
  }
}

/** Claims the idle income; it begins to gather again. */
function claim(player: Player): void {
  if (storedSeconds(player) < (cfg.get('Explore').get('Config').gap_time ?? 0)) {
    player.refuse(Tip.notReached)
  }
  const rewards = emptyStore(player)
  if (rewards.length === 0) {
    player.refuse(Tip.lacksItem, '')
  }
  achieve(player, 'income')
  player.award(ResAwardType.CommonWin, rewards)
}

function claimLevel(player: Player, level: number): void {
  const row = cfg.get('Explore').get('LevelAward').get(level) ?? player.refuse(Tip.unknownRequest)
  const claimed = player.text(EXPLORE, Keys.level_awards).split(',').filter(Boolean)
  if (player.get(EXPLORE, Keys.gain_level) < level || claimed.includes(String(level))) {
    player.refuse(Tip.unknownRequest)
  }
  player.set(EXPLORE, { [Keys.level_awards]: [...claimed, level].join(',') })
  achieve(player, 'levelAwards')
  player.award(ResAwardType.CommonTips, row.reward as Reward[])
}

/** Puts the player at a stage and wave of the road. */
export function goTo(player: Player, stage: number, wave = 0): void {
  tellStage(player, stageOf(stage))
  tellStage(player, stageOf(stage + 1))
  Object.assign(player.state.idle, { open: null, left: {}, isFresh: true })
  player.set(EXPLORE, {
    [Keys.passExplore]: stage - 1,
    [Keys.gain_level]: levelOf(stage),
    [Keys.wave]: wave,
    [Keys.guanka]: stage,
  })
  tellIncome(player)
  player.push(Tell.wavesRestart, { msg: 1 })
}

/** Puts the player behind waves that he has won all at once. They count like those of the idle battle. */
export function passAtOnce(player: Player, waves: number, stage: number, wave = 0): void {
  achieve(player, 'waves', waves)
  goTo(player, stage, wave)
  outdateCast(player.world, player.state.nid)
}

/** Jumps to a stage for a developer, who can then see every page without waiting for its day. */
export function jump(player: Player, stage: number): void {
  if (!(Number.isInteger(stage) && stage > 0)) {
    player.refuse(Tip.unknownRequest)
  }
  player.set(EXPLORE, { [Keys.isVisit]: 1 })
  goTo(player, stage)
}

/** The endless road of the home page: its waves and its idle income. */
export const explore = part({
  name: 'explore',
  begin(player) {
    player.set(EXPLORE, { ..._default, [Keys.start_time]: player.world.now() })
    player.state.idle = { open: null, left: {}, isFresh: true }
  },
  foresee: foreseeRoad,
  login(player) {
    catchUp(player, (wave) => {
      moveOn(player, wave)
      player.give(wave.reward)
    })
    const stage = player.get(EXPLORE, Keys.guanka)
    tellStage(player, stageOf(stage))
    tellStage(player, stageOf(stage + 1))
    tellIncome(player)
    Object.assign(player.state.idle, { open: null, left: {}, isFresh: true })
  },
  requests: {
    [Ask.claimIdleIncome]: (player) => claim(player),
    [Ask.beginWave](player, { msg }) {
      const { idle } = player.state
      const wave = nextWave(player)
      // a wave that begins a second time has full HP, and so has the next wave if an answer was lost
      idle.isFresh ||= idle.open !== null || msg !== wave.cid
      idle.open = msg === wave.cid ? { stage: wave.id, wave: wave.cid, since: player.world.now() } : null
      rememberBeginner(player)
    },
    [Ask.endWave]: endWave,
    [Ask.claimStageAward](player, { id = 0, msg }) {
      if (msg === undefined) {
        claimLevel(player, id)
      } else {
        claimPass(player, msg)
      }
    },
    [Ask.idleStore](player) {
      player.push(Tell.idleStore, { reward: asPairs(stored(player)) })
    },
  },
  texts: { stage: (player, [stage]) => jump(player, Number(stage)) },
})
