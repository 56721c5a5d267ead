import { vi } from 'vitest'
import { joinTables, table } from '../../../world/table'
import { newcomer } from '../../../world/testing'
import { CfgCache } from '../../app/cfg/CfgCache'
import { tableInput } from '../../app/cfg/tableInput'
import { LayerType, models } from '../../app/registry'
import { zq } from '../../app/zq'
import { Node } from '../../engine'
import { type Playing, pass, play } from '../../playing'
import { BaseButton } from '../../ui'
import { NEWBIE_END } from './GuideProgress'
import type { GuideConfig, GuideDialogueRow, GuideStepRow } from './tables'

interface Tutorial {
  readonly steps: readonly GuideStepRow[]
  readonly words?: readonly GuideDialogueRow[]
  /** idle stage -> steps that begin there */
  readonly stages?: GuideConfig['explore_guide']
}

function useTutorial({ steps, words = [], stages = {} }: Tutorial): void {
  const tables = new CfgCache()
  const parts = [
    table('Guide', 'GuideStep', steps),
    table('Guide', 'GuideDialogue', words),
    table('Guide', 'Config', {
      explore_guide: stages,
      limit_condition_2: ['{0}', 2000],
      limit_condition_3: ['{0}', 5000],
    }),
  ]
  tables.initData(tableInput(joinTables(parts)), 'CFG')
  const { get } = zq.cfg
  vi.spyOn(zq.cfg, 'get').mockImplementation((name) =>
    name === 'Guide' ? (tables.get(name) as never) : get.call(zq.cfg, name),
  )
}

/** Starts the game with these tutorial steps. The player is new if some of the steps are for new players. */
export async function guided(tutorial: Tutorial): Promise<Playing> {
  const playing = await play(newcomer)
  useTutorial(tutorial)
  models.MsgModel.isNewPlayer = tutorial.steps.some(({ id }) => id < NEWBIE_END)
  zq.guide.init()
  await pass(0.1)
  return playing
}

/** A button on a page, as a control of the tutorial. */
export async function control(name: string, x = 100, y = 200): Promise<Node> {
  const node = zq.layerMgr.getLayer(LayerType.UI).addChild(new Node(name))
  node.setSize(80, 60)
  node.setPosition(x, y)
  node.addComponent(BaseButton)
  zq.guide.registerGuide(name, node)
  await pass(0.4)
  return node
}
