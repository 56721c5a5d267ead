/*
 * Lays out the question before the hero's break and the news after it.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { BreakNews, BreakQuestion } from '../../../partners/growth/breaks/BreakFrames'
import { Image } from '../../../ui/blocks'

/**
 * `RoleBreakUpLvWin` fills these by name: current rank left, next rank right.
 */
const marks = [
  <Image name="imgBreak1" size={96} pin={{ left: 6, top: 60 }} />,
  <Image name="imgBreak2" size={96} pin={{ right: 6, top: 60 }} />,
]

export default [
  prefab('gui/role/RoleBreakUpLvWin', () => <BreakQuestion marks={marks} />),
  prefab('gui/role/RoleBreakLvWin', () => <BreakNews />),
]
