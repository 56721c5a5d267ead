import { copyData } from '../utils/Functions'
import * as alerts from './alerts'
import * as bag from './bagCheck'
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
  ...texts,
  ...props,
  ...bag,
  ...limits,
  ...gifts,
  ...jumps,
  ...players,
  ...alerts,
  ...nineTasks,
  ...objects,
  ...power,
} as const
