// Measures the registration of controls for the tutorial: a thousand controls come and go while no step runs.
import { LayerType } from '../src/app/registry'
import { zq } from '../src/app/zq'
import { Node } from '../src/engine'
import { advance } from '../src/engine/testing'
import { play } from '../src/playing'
import { BaseButton } from '../src/ui'

export const where = 'node'

const CONTROLS = 1000
/** seconds until new controls are registered */
const MOMENT = 0.3

export async function run() {
  await play()
  const page = zq.layerMgr.getLayer(LayerType.UI).addChild(new Node('page'))
  const buttons = Array.from({ length: CONTROLS }, (_, at) => {
    const button = page.addChild(new Node(`button${at}`))
    button.addComponent(BaseButton)
    return button
  })
  advance(MOMENT)
  const start = performance.now()
  for (const [at, button] of buttons.entries()) {
    zq.guide.registerGuide(`Page.button#${at}`, button)
  }
  advance(MOMENT, MOMENT)
  page.destroy()
  return [{ name: 'guide.register', value: performance.now() - start, unit: 'ms' }]
}
