/*
 * Describes one bout as a tree document: a sequence from the waits before it, through passive
 * effects, move, action and way back, to the next bout or batch. Small helpers build the node
 * entries, and the moments of the bout reuse the same group of effects, hits and buffs. Nodes that
 * receive the same name from SHARED work on one value, which is how a later node learns what an
 * earlier one has shown.
 */
import { BattleBehaviorTime, BattleRoundStartOrAfter } from '../../battle/FightConst'
import type { NodeDocument, TreeDocument } from '../bt/BehaviorTreeBuilder'

/** The values that the nodes of a pass share; each property that receives one has its name. */
const SHARED = {
  shared_A_H_indexs: 'SharedNumberArray',
  shared_H_D_indexs: 'SharedNumberArray',
  shared_A_com: 'SharedBoolean',
  shares_H_com: 'SharedBoolean',
  share_D_com: 'SharedBoolean',
  shares_Back_com: 'SharedNumber',
  shares_Act_com: 'SharedBoolean',
  actComBehaviorDone: 'SharedBoolean',
  shared_M_A_Idx: 'SharedNumber',
  shares_M_A_BlackView: 'SharedBoolean',
  share_hasHurt_done: 'SharedBoolean',
  share_hasHurt_ActFlyTime: 'SharedNumber',
} as const
type SharedName = keyof typeof SHARED

/**
 * A property is bound to the shared value of its own name, so key and value are equal, and a name
 * that SHARED lacks doesn't compile. Plain settings become pairs: { int_var_waitIndex: 3 } turns
 * into [{ key: 'int_var_waitIndex', value: 3 }].
 */
function node(cls_name: string, receives: readonly SharedName[] = [], values: object = {}): NodeDocument {
  return {
    cls_name,
    share_receive: receives.map((name) => ({ key: name, value: name })),
    int_var: Object.entries(values).map(([key, value]) => ({ key, value })),
  }
}

const together = (...children: NodeDocument[]): NodeDocument => ({ cls_name: 'Parallel', children })

const EFFECTS = ['shared_A_H_indexs', 'shared_A_com', 'shares_Back_com', 'share_hasHurt_done'] as const
/**
 * This one object stands at five places of the document, as buffs does, so code that reads the
 * document mustn't change it.
 */
const hurt = node('UnitHurtBehavior', [
  'shared_A_H_indexs',
  'shared_H_D_indexs',
  'shared_A_com',
  'shares_H_com',
  'shares_Back_com',
])
const buffs = node('UnitBuffsBehavior', ['shared_H_D_indexs', 'shares_H_com', 'shares_Back_com', 'share_D_com'])

/** Only the waits after the action look at the flight of the acting unit's own numbers. */
const flyTime = (moment: number): readonly SharedName[] =>
  moment === BattleBehaviorTime.ActHurtAfter ? ['share_hasHurt_ActFlyTime'] : []

const passives = (moment: number): NodeDocument =>
  together(node('CondShowPassiveActEffect', [...EFFECTS, ...flyTime(moment)], { int_var_index: moment }), hurt, buffs)

/**
 * Receives the same share_hasHurt_done as the effects node before it, so that a moment without
 * anything to show costs no pause.
 */
const wait = (moment: number): NodeDocument =>
  node('FightWaitTime', ['share_hasHurt_done', ...flyTime(moment)], { int_var_waitIndex: moment })

const roundEdge = (edge: number): NodeDocument => node('RoundStartOrEndGuideOrAddUnit', [], { _var_index: edge })

const { RounStart, ActHurtStart, ActHurtIng, ActHurtAfter, RoundAfter } = BattleBehaviorTime

/** One bout. Each of these nodes takes a frame at least, so there are no more than it needs. */
export const passDocument = (): TreeDocument => ({
  share_vars: Object.entries(SHARED).map(([key, value]) => ({ key, value })),
  root: {
    cls_name: 'Sequence',
    children: [
      node('WaitPlaySenceShow'),
      node('SencePrepare'),
      roundEdge(BattleRoundStartOrAfter.RoundStart),
      passives(RounStart),
      wait(RounStart),
      node('FightSkillName'),
      passives(ActHurtStart),
      wait(ActHurtStart),
      node('UnitMoveBehavior', ['shared_M_A_Idx', 'shares_M_A_BlackView']),
      together(
        node('UnitActBehavior', ['shared_M_A_Idx', 'shares_M_A_BlackView', 'shares_Act_com', 'actComBehaviorDone']),
        node('CondShowActEffect', [...EFFECTS, 'shares_Act_com', 'share_hasHurt_ActFlyTime']),
        hurt,
        buffs,
      ),
      wait(ActHurtIng),
      passives(ActHurtAfter),
      wait(ActHurtAfter),
      node('ShareConditional', ['actComBehaviorDone']),
      node('UnitBackBehavior', ['actComBehaviorDone']),
      passives(RoundAfter),
      wait(RoundAfter),
      roundEdge(BattleRoundStartOrAfter.RoundAfter),
      node('NextBoutOrBatch'),
      node('EndFightHavior'),
    ],
  },
})
