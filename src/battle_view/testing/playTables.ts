import { battleRows } from '../../../world/tables/battle'
import type { TestTables } from '../../app/cfg/testing'

/** Every kind of skill: used in front of the target, in the middle of the scene, or where the unit stands. */
const MOVES = [1, 2, 0]

const looks = battleRows.Skill.SkillConfig.map(({ id }, at) => ({
  id,
  skill_action: 'attack',
  act_trigger: MOVES[at % MOVES.length],
  delay: 80,
  black: at % 2,
  hurt_rate: at % 2 ? [1, 1, 1] : [1],
  hurt_time: at % 2 ? [100, 150, 150] : [100],
  attack_effect: { 101: at % 4 ? 7 : 8 },
  smitten_effect: { 101: 9 },
}))

/** The battle's own rows with looks for all skills: a blow, a shot, and the effect of a hit. */
export const playTables = {
  ...battleRows,
  Fight: {
    ...battleRows.Fight,
    FightDisplayConfig: { Combat_Speed: { 1: 1, 2: 2 } },
    FightPosConfig: {
      our_pos: { 1: [-120, 60], 2: [-120, -60], 3: [-240, 100], 4: [-240, 0], 5: [-240, -100] },
      enemy_pos: { 101: [120, 60], 102: [120, -60], 103: [240, 100], 104: [240, 0], 105: [240, -100] },
      screen_center: 640,
      idle_screen_center: 640,
    },
    BattleSettlementConfig: [],
  },
  SkillEffect: {
    SkillEffectClient: looks,
    EffectSkinConfig: [],
    EffectConfig: [
      { id: 7, mc_name: 'slash', layer: 3, pos: 1 },
      { id: 8, mc_name: 'arrow', layer: 3, pos: 1, track: 1, track_speed: 200 },
      { id: 9, mc_name: 'blood', layer: 1, pos: 1 },
    ],
  },
  Explore: { Torch: [], Config: { tap: 0.5, tap_default: 1 } },
} as unknown as TestTables
