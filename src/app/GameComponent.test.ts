import { beforeEach, expect, test } from 'vitest'
import { game, JsonAsset, Label, Node } from '../engine'
import { advance, census, testGame } from '../engine/testing'
import { log, messages } from '../framework'
import { GameComponent } from './GameComponent'
import { GmsMgr } from './GmsMgr'

class Page extends GameComponent {}
class Cell extends GameComponent {}
class Badge extends GameComponent {}
GameComponent.ERGODIC_MAP.add(Badge)

/** name -> children */
interface Tree {
  [name: string]: Tree
}

function grow(parent: Node, tree: Tree): Node {
  for (const [name, below] of Object.entries(tree)) {
    grow(parent.addChild(new Node(name.replace('*', ''))), below)
  }
  return parent
}

let lines: string[]
let root: Node
let page: Page
beforeEach(() => {
  testGame()
  lines = []
  log.sink = (_, tag, parts) => lines.push(`${tag} ${parts.join(' ')}`)
  root = new Node('page')
  grow(root, {
    btn: {},
    'my btn': { inner: {} },
    cell: { secret: {} },
    marked: { shown: {} },
    list: { a: {}, b: {}, c: {} },
    'btn*': {},
  })
  root.getChild('cell')?.addComponent(Cell)
  root.getChild('marked')?.addComponent(Badge)
  page = root.addComponent(Page)
  game.root.addChild(root)
})

test('nodes are found by name, the later of two first, but not inside another view', () => {
  expect(page.get('btn')).toBe(root.children[5])
  expect([page.get('my btn'), page.get('secret')]).toEqual([null, null])
  expect([page.get('inner')?.name, page.get('shown')?.name]).toEqual(['inner', 'shown'])
  expect([page.get('list.2')?.name, page.get('list.b')?.name, page.get('list.9')]).toEqual(['c', 'b', null])
  expect([page.get(0)?.name, page.get(-1)]).toEqual(['btn', root.children[5]])
})

test('a search can add a missing component, and set the fields of a found one', () => {
  expect(page.get('btn', Label)).toBeNull()
  const label = page.get('btn', Label, { text: 'go' }, true)
  expect([label?.text, page.get(label, Label)]).toEqual(['go', label])
  expect(page.get('btn', Label, false)?.enabled).toBe(false)
  expect(page.get('list', false)?.active).toBe(false)
  expect(page.get(Cell)).toBeNull()
  expect(page.get(Cell, {}, true)).toBeInstanceOf(Cell)
  page.setShown('btn', 5 as never)
  expect(lines).toEqual(['engine illegal use of GameComponent.Get API'])
})

test('a destroyed component hears nothing and holds nothing', () => {
  const before = census()
  const asset = new JsonAsset({})
  const heard: string[] = []
  page.on('LoginSuccess', () => heard.push('on'))
  page.once('LoginSuccess', () => heard.push('once'))
  page.once('GameResize', () => heard.push('once'))
  page.addAutoReleaseAsset(asset)
  page.addAutoReleaseAsset(asset)
  expect(asset.refs).toBe(1)
  page.dispatchEvent('GameResize')
  GmsMgr.dispatchEvent('GameResize')
  expect(heard).toEqual(['once'])
  root.destroy()
  GmsMgr.dispatchEvent('LoginSuccess')
  advance(0.1)
  expect([heard, asset.refs, lines]).toEqual([['once'], 0, []])
  expect(census().nodes).toBeLessThan(before.nodes)
})

test('a component that was destroyed before it was ever shown loses its listeners with the next event', () => {
  const node = new Node()
  const heard: string[] = []
  node.addComponent(GameComponent).on('GameResize', () => heard.push('on'))
  node.destroy()
  advance(0.1)
  GmsMgr.dispatchEvent('GameResize')
  expect([heard, messages.hears('GameResize')]).toEqual([[], false])
})
