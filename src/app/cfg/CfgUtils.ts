import { getAttr } from '../attributes/attrLine'
import * as basics from './basics'
import * as codes from './codes'
import * as fights from './fights'
import * as halo from './halo'
import { getCodeType } from './kinds'
import * as lists from './lists'
import * as pictures from './pictures'
import * as skills from './skills'
import * as walks from './walks'

/** Everything that the game tables say about a code. */
export const CfgUtils = {
  getCodeType,
  getAttr,
  ...codes,
  ...pictures,
  ...skills,
  ...halo,
  ...fights,
  ...walks,
  ...lists,
  ...basics,
} as const
