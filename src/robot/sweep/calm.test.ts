/*
 * Enters the game as a prepared player and compares which active RdComp nodes have a count above
 * zero before and after a command moves the stage on.
 */
import { expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { zq } from '../../app/zq'
import { game } from '../../engine'
import { RdComp } from '../../ui/red/RdComp'
import { atHome } from '../home'
import { players } from './players'

const entries = () => game.root.getComponentsInChildren(RdComp).filter(({ node }) => node.activeInHierarchy)
const lit = () =>
  entries()
    .filter(({ times }) => times > 0)
    .map(({ node }) => node.name)

test('few icons of the first home page have a badge; that of a new name comes after the quiet stages', async () => {
  const robot = await atHome(players['at stage 8'])
  expect(lit()).not.toContain('iconRole')
  // Without any entries this is 0 / 0, and NaN fails the comparison, so an empty page can't pass.
  expect(lit().length / entries().length).toBeLessThan(0.3)
  zq.net.sendMsg(Ask.gmCommand, { command: 'stage 16' })
  await robot.wait(3)
  expect(lit()).toContain('iconRole')
})
