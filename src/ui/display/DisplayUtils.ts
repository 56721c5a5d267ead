import { setDescColor } from '../../app/cfg/basics'
import * as nodes from './nodes'
import * as tips from './openTips'
import * as pictures from './pictures'
import * as texts from './richText'
import * as sizes from './sizes'
import { showWindowAnim } from './windowAnim'

/** Functions with which views change nodes and show pictures. */
export const DisplayUtils = {
  ...sizes,
  ...nodes,
  ...pictures,
  ...texts,
  ...tips,
  setDescColor,
  showWindowAnim,
} as const
