// Runs in the browser: shows one prefab that the tool sends, and reports when all its files are there.
import { type Asset, assets, game, Prefab, problems } from '../../src/engine'
import type { SavedNode } from '../../src/engine/jsx/jsx-runtime'
import { texts } from '../../src/engine/text'
import { prepare } from '../../src/engine/web/boot'

const STEP = 1 / 60

async function loaded(json: SavedNode): Promise<Prefab> {
  const names = new Set(
    [...JSON.stringify(json).matchAll(/"\$(?:image|prefab|font)":"([^"]+)"/g)].map(([, name = '']) => name),
  )
  const parts = new Map<string, Asset>()
  await Promise.all(
    [...names].map(async (name) => {
      const [bundle = '', path = ''] = name.split(':')
      parts.set(name, await (await assets.loadBundle(bundle)).load(path))
    }),
  )
  return new Prefab(json, parts)
}

async function show(json: SavedNode, shade: SavedNode | undefined): Promise<string[]> {
  const said: string[] = []
  problems.report = (error, where) => said.push(`${where}: ${error}`)
  const words = (await (await fetch('assets/words.json')).json()) as Record<string, string>
  texts.wordsFor = (key) => words[key] ?? key
  prepare(document.querySelector('canvas') as HTMLCanvasElement)
  if (shade !== undefined) {
    game.root.addChild((await loaded(shade)).instantiate())
  }
  const letters = JSON.stringify([json, words])
  await Promise.all(['WenKai', 'Brush'].map((font) => document.fonts.load(`24px ${font}`, letters)))
  const node = (await loaded(json)).instantiate()
  const layer = new (game.root.constructor as new (name: string) => typeof game.root)('layer')
  layer.setSize(game.view.width, game.view.height)
  game.root.addChild(layer)
  layer.addChild(node)
  for (let i = 0; i < 5; i++) {
    game.tick(STEP)
    await new Promise((resolve) => setTimeout(resolve, 30))
  }
  return said
}

Object.assign(globalThis, { show })
