/*
 * Drives the home page through a boss fight in a simulated session and logs two event streams:
 * guide steps triggered and fights begun. Commands bring the player to the last wave of the first
 * boss's stage before the page opens, because the page starts from that state.
 */
import { expect, test } from 'vitest'
import { Ask } from '../../proto'
import { stageOf } from '../../world/tables/explore/stages'
import { BOSSES, stepsOf } from '../../world/tables/home/tales/bosses'
import { newcomer } from '../../world/testing'
import { ModuleId, UIID } from '../app/registry'
import { zq } from '../app/zq'
import { BattleCtr } from '../battle/BattleCtr'
import { FightCache } from '../battle/FightCache'
import { pass, play } from '../playing'
import { ExploreVal } from './ExploreVal'
import { GuideMgr } from './guide/GuideMgr'

const [first] = BOSSES
const STAGE = first?.stage ?? 0

/** Sets up the tutorial of a player who has finished all other steps. */
function leadVeteran(): void {
  // The three managers go onto zq before init runs; afterwards each id listed in explore_guide is
  // marked done, so that no other tutorial step mixes with the boss's words.
  const guide = new GuideMgr()
  Object.assign(zq, { guide, battleMgr: BattleCtr.Ins, fightCache: FightCache.ins })
  guide.init()
  guide.superJump = true
  for (const ids of Object.values(zq.cfg.get('Guide').get('Config').explore_guide)) {
    ids.forEach((id) => void guide.setDoneId(id))
  }
}

test('the fight waits while a boss speaks, and the boss speaks again after a defeat', async () => {
  const boss = stageOf(STAGE).fights.at(-1)
  // a boss that a new player can beat
  Object.assign(boss ?? {}, { attribute: { 1001: 1, 1002: 1, 1003: 1, 1004: 1 } })
  const { net } = await play(() => newcomer({ gm: true }))
  const order = async (command: string) => {
    net.sendMsg(Ask.gmCommand, { command })
    await pass(1)
  }
  await order(`stage ${STAGE}`)
  await order(`setmodule ${ModuleId.ExploreModel} data ${ExploreVal.Keys.wave} ${stageOf(STAGE).waves.length - 1}`)
  leadVeteran()
  const heard: (number | null)[] = []
  const begun: string[] = []
  // Both listeners are in place before the page opens, otherwise its first events would be missed.
  zq.gms.on('GuideTrigger', (_, { guideId }) => void heard.push(guideId))
  zq.gms.on('ExploreStartFight', (_, { guanke, wave }) => void begun.push(`${guanke}-${wave}`))
  zq.module.open(UIID.ExplorePage)
  await pass(10)
  const [before, after] = stepsOf(0)
  expect([heard, begun]).toEqual([[before], [`${STAGE}-3`]])
  await pass(60)
  // GuideTrigger may also carry null, which is no step, so nulls are dropped before the order is
  // compared.
  expect(heard.filter((step) => step !== null)).toEqual([before, after])
  expect(begun).toContain(`${STAGE + 1}-1`)
})
