import { expect, test } from 'vitest'
import { Handler } from '../../app/Handler'
import { game, Label } from '../../engine'
import { advance, settled } from '../../engine/testing'
import { resources } from '../../framework'
import '../../features'
import { testScreens } from '../../ui/testing'
import { LoadingCloud } from './LoadingCloud'

async function cloudOnScreen(): Promise<LoadingCloud> {
  await testScreens()
  return new Promise((come) => {
    resources.loadPrefabNode('gui/common/LoadingCloud', (node) => {
      game.root.addChild(node)
      come(node.getComponent(LoadingCloud) ?? node.addComponent(LoadingCloud))
    })
  })
}

/** lets time pass until the condition is met; files load meanwhile */
async function until(isSo: () => boolean, seconds = 10): Promise<void> {
  for (let left = seconds; !isSo() && left > 0; left -= 0.05) {
    await settled()
    advance(0.05)
  }
  expect(isSo()).toBe(true)
}

test('a cloud that is started twice calls all callbacks in their order', async () => {
  const cloud = await cloudOnScreen()
  const heard: string[] = []
  const params = (who: string, midWaitTime = 0) => ({
    midWaitTime,
    startHandler: Handler.create(null, () => heard.push(`${who} closed`), null, true),
    middleHandler: Handler.create(null, () => heard.push(`${who} opens`), null, true),
    endHandler: Handler.create(null, () => heard.push(`${who} open`), null, true),
  })
  cloud.startLoad(params('first', 60))
  await until(() => heard.length > 0)
  expect(heard).toEqual(['first closed'])
  cloud.startLoad(params('second'))
  expect(heard).toEqual(['first closed', 'first opens', 'first open'])
  expect(LoadingCloud.isOut).toBe(false)
  await until(() => !cloud.isValid)
  expect(heard.slice(3)).toEqual(['second closed', 'second opens', 'second open'])
  expect(LoadingCloud.isOut).toBe(true)
})

test('the cloud waits for the view behind it, but not forever', async () => {
  for (const isEverReady of [true, false]) {
    const cloud = await cloudOnScreen()
    let isReady = false
    let hasBegun = false
    const begin = () => {
      hasBegun = true
    }
    cloud.startLoad({ middleHandler: Handler.create(null, begin, null, true), isReady: () => isReady })
    await until(() => hasBegun)
    advance(3)
    await settled()
    const wasThere = cloud.isValid
    isReady = isEverReady
    await until(() => !cloud.isValid, isEverReady ? 4 : 14)
    expect(wasThere).toBe(true)
  }
})

test("the cloud doesn't stay longer on a slow phone", async () => {
  const cloud = await cloudOnScreen()
  const heard: string[] = []
  cloud.startLoad({ middleHandler: Handler.create(null, () => heard.push('opens'), null, true), isReady: () => false })
  await until(() => heard.length > 0)
  advance(14, 0.5)
  expect(cloud.isValid).toBe(false)
})

test('closed clouds show the name of the next place, and hide it when they open', async () => {
  const cloud = await cloudOnScreen()
  let isReady = false
  cloud.startLoad({ place: '斗法台', midWaitTime: 1, isReady: () => isReady })
  const name = cloud.get('labPlace')
  await until(() => name?.getComponent(Label)?.text === '斗法台' && name.opacity === 255)
  isReady = true
  await until(() => name?.opacity === 0)
  expect(cloud.isValid).toBe(true)
  await until(() => !cloud.isValid)
})
