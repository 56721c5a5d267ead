// `npm run sweep -- grown` looks at every view. This test checks that it finds known faults, and only them.
import { beforeEach, expect, test } from 'vitest'
import { Button, game, Label, Mask, Node, ScrollView, Sprite } from '../../engine'
import { SpriteFrame, Texture } from '../../engine/assets/SpriteFrame'
import { advance, testGame } from '../../engine/testing'
import { Look } from './Look'

type Place = readonly [x: number, y: number, width: number, height: number]

function add(parent: Node, name: string, [x, y, width, height]: Place): Node {
  return parent.addChild(new Node(name).setSize(width, height)).setPosition(x, y)
}

function picture(parent: Node, name: string, place: Place): Node {
  const node = add(parent, name, place)
  Object.assign(node.addComponent(Sprite), { frame: new SpriteFrame(new Texture(place[2], place[3])) })
  return node.setSize(place[2], place[3])
}

function text(parent: Node, words: string, x: number, y: number): Node {
  const node = add(parent, `lab${words}`, [x, y, 200, 40])
  Object.assign(node.addComponent(Label), { text: words, size: 30, overflow: 'clamp' })
  return node
}

const button = (parent: Node, name: string, place: Place) => picture(parent, name, place).addComponent(Button)

function list(parent: Node, height: number): void {
  const node = add(parent, 'list', [0, 0, 300, height])
  const view = add(node, 'view', [0, 0, 300, height])
  view.addComponent(Mask)
  const content = add(view, 'content', [0, (height - 500) / 2, 300, 500])
  for (let row = 0; row < 5; row++) {
    add(content, 'row', [0, 200 - 100 * row, 300, 100])
  }
  Object.assign(node.addComponent(ScrollView), { view, content })
}

const faults: { [finding: string]: (view: Node) => void } = {
  'cut_text room/labABCDEF': (view) => {
    const room = add(view, 'room', [0, 0, 80, 60])
    room.addComponent(Mask)
    text(room, 'ABCDEF', 0, 0)
  },
  'shortened labABCDEFGHIJKLMNOPQR': (view) => void text(view, 'ABCDEFGHIJKLMNOPQR', 0, 0),
  'covered_control btnBelow': (view) => {
    button(view, 'btnBelow', [0, 0, 100, 60])
    button(view, 'btnAbove', [30, 0, 100, 60])
  },
  'text_below_picture labABC': (view) => {
    text(view, 'ABC', 0, 0)
    picture(view, 'cover', [0, 0, 100, 60])
  },
  'text_over_text labDEF': (view) => {
    text(view, 'ABC', 0, 0)
    text(view, 'DEF', 20, 10)
  },
  'text_beyond_its_panel panel/labABC': (view) => void text(picture(view, 'panel', [0, 0, 200, 100]), 'ABC', 0, 50),
  'hidden_rows list': (view) => list(view, 300),
}

const sound: { [what: string]: (view: Node) => void } = {
  'a button beside another one': (view) => {
    button(view, 'btnLeft', [-60, 0, 100, 60])
    button(view, 'btnRight', [60, 0, 100, 60])
  },
  'a text on its panel': (view) => void text(picture(view, 'panel', [0, 0, 200, 100]), 'ABC', 0, 0),
  'a list that ends within a row': (view) => list(view, 350),
  'a list that shows all rows': (view) => list(view, 500),
}

let view: Node

beforeEach(() => {
  testGame()
  view = game.root.addChild(new Node('Win').setSize(720, 1280))
})

test.each(Object.keys(faults))('finds %s', (finding) => {
  faults[finding]?.(view)
  advance(0.1)
  expect([...new Look(view).found.keys()]).toEqual([finding])
})

test.each(Object.keys(sound))('finds no fault in %s', (what) => {
  sound[what]?.(view)
  advance(0.1)
  expect([...new Look(view).found]).toEqual([])
})
