// Scenes for measuring the drawing, with pictures that are made in the page, so that nothing is loaded.
import { game, Label, Mask, Node, Sprite, SpriteFrame, Texture } from '../src/engine'

const CELL = 96
const COLUMNS = 10

function drawSheet(): HTMLCanvasElement {
  const canvas = document.createElement('canvas')
  canvas.width = CELL * COLUMNS
  canvas.height = CELL * COLUMNS
  const context = canvas.getContext('2d') as CanvasRenderingContext2D
  for (let i = 0; i < COLUMNS * COLUMNS; i++) {
    // 37 and 360 share no divisor, so the hundred hues all differ.
    context.fillStyle = `hsl(${i * 37}, 70%, 55%)`
    context.beginPath()
    // The centre is half a cell in, and a radius of 44 leaves 4 pixels free on each side, so
    // neighbours don't touch. Picture 23 has its centre at (336, 240). The end angle 7 is more
    // than a full turn, which closes the circle.
    context.arc((i % COLUMNS) * CELL + 48, Math.floor(i / COLUMNS) * CELL + 48, 44, 0, 7)
    context.fill()
  }
  return canvas
}

/** a hundred pictures on one sheet */
export function makeFrames(): SpriteFrame[] {
  const sheet = drawSheet()
  // Without a renderer the picture is null, but the texture and its frames still get their sizes.
  const picture = game.renderer?.addPicture(sheet, sheet.width, sheet.height) ?? null
  const texture = new Texture(sheet.width, sheet.height, picture)
  return Array.from({ length: COLUMNS * COLUMNS }, (_, i) => {
    const place = [(i % COLUMNS) * CELL, Math.floor(i / COLUMNS) * CELL] as const
    return new SpriteFrame(texture, { rect: [...place, CELL, CELL], insets: [20, 20, 20, 20] })
  })
}

export function sprite(parent: Node, frame: SpriteFrame, size: number, x: number, y: number): Sprite {
  const node = parent.addChild(new Node('sprite')).setPosition(x, y)
  const shown = node.addComponent(Sprite)
  shown.size = 'custom'
  shown.frame = frame
  node.setSize(size, size)
  return shown
}

/** 60 cells of 8 nodes behind a mask; gives the node that scrolls */
export function itemList(frames: readonly SpriteFrame[]): Node {
  const view = game.root.addChild(new Node('view')).setSize(680, 1100)
  view.addComponent(Mask)
  const content = view.addChild(new Node('content'))
  for (let i = 0; i < 60; i++) {
    // Five columns from -260 to 260. The twelve rows run from 500 down to -930, which is more than
    // the 1100 of the mask, so there is something to scroll.
    const x = (i % 5) * 130 - 260
    const y = 500 - Math.floor(i / 5) * 130
    const tile = sprite(content, frames[99] as SpriteFrame, 120, x, y)
    tile.mode = 'sliced'
    sprite(tile.node, frames[i] as SpriteFrame, 80, 0, 0)
    const count = tile.node.addChild(new Node('count')).setPosition(30, -44).addComponent(Label)
    Object.assign(count, { text: `x${i * 7 + 1}万`, size: 22, outline: '#000000', outlineWidth: 2 })
    for (let star = 0; star < 5; star++) {
      sprite(tile.node, frames[90 + star] as SpriteFrame, 18, star * 18 - 36, 48)
    }
  }
  return content
}
