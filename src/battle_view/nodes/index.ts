// The nodes of fights, as tree documents name them.
import { behaviorClasses } from '../bt/BehaviorTreeBuilder'
import { InvenEndBehavior, InvenHurtBehavior, InventStartBehavior } from './background'
import { CondShowActEffect } from './CondShowActEffect'
import { CondShowPassiveActEffect } from './CondShowPassiveActEffect'
import { EndFightHavior } from './EndFightHavior'
import { FightBossFlutter } from './FightBossFlutter'
import { FightSkillName } from './FightSkillName'
import { NextBoutOrBatch, ShareConditional, WaitPlaySenceShow } from './gates'
import { SencePrepare } from './SencePrepare'
import { FightWaitTime, RoundStartOrEndGuideOrAddUnit } from './stageWaits'
import { UnitActBehavior } from './UnitActBehavior'
import { UnitBackBehavior } from './UnitBackBehavior'
import { UnitBuffsBehavior } from './UnitBuffsBehavior'
import { UnitHurtBehavior } from './UnitHurtBehavior'
import { UnitMoveBehavior } from './UnitMoveBehavior'

// Importing this module is enough to add these classes to the registry that the tree builder
// exports. The shorthand properties make the name of each class its key, so the cls_name strings
// of a tree document have to match these names letter for letter, odd spellings included.
// Object.assign changes the shared object in place: entries under other keys stay, and one under
// the same key is replaced.
Object.assign(behaviorClasses, {
  WaitPlaySenceShow,
  SencePrepare,
  ShareConditional,
  NextBoutOrBatch,
  EndFightHavior,
  InventStartBehavior,
  InvenHurtBehavior,
  InvenEndBehavior,
  UnitMoveBehavior,
  UnitActBehavior,
  UnitHurtBehavior,
  UnitBackBehavior,
  UnitBuffsBehavior,
  CondShowActEffect,
  CondShowPassiveActEffect,
  FightSkillName,
  FightBossFlutter,
  FightWaitTime,
  RoundStartOrEndGuideOrAddUnit,
})
