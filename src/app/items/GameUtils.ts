import { SplitUint } from '../utils/collections/pairs'
import { copyData } from '../utils/Functions'
import * as alerts from './alerts'
import * as bag from './bagCheck'
import * as gear from './gearRequests'
import * as gifts from './gifts'
import * as jumps from './jumps'
import * as nineTasks from './nineTasks'
import * as limits from './openLimit'
import * as players from './players'
import * as props from './props'
import * as objects from './teams/gameObjects'
import * as power from './teams/power'
import * as texts from './texts'

/** Operations on items, unlock conditions, ways through the client and teams that every feature shares. */
export const GameUtils = {
  copyData,
  /** the value as a view of that many equal fields; the first holds its lowest bits */
  splitUint: (value: number, fieldCount: number) => new SplitUint(fieldCount, value),
  ...texts,
  ...props,
  ...bag,
  ...limits,
  ...gifts,
  ...gear,
  ...jumps,
  ...players,
  ...alerts,
  ...nineTasks,
  ...objects,
  ...power,
} as const
