/*
 * Counts the frames that are drawn and reads which quads they hold, to test when changes may go
 * undrawn. A fresh game and a fresh record stand ready before each test. Texture pages are
 * numbered from 0 in the order in which a test makes its pictures, so the expected lists depend on
 * that order. The later tests cover slower drawing without touches, and the place of lifted nodes
 * in the drawing order.
 */
import { beforeEach, expect, test } from 'vitest'
import { Calm, game, Node, Sprite, SpriteFrame, Texture, tween } from '.'
import { advance, tap, testGame, watchDrawing } from './testing'

let watched: ReturnType<typeof watchDrawing>

/** Each picture has a texture page of its own, whose number tells it from other pictures in the frame. */
let pages = 0

function picture(name: string, width: number, height: number, { solid = false, parent = game.root } = {}): Node {
  const page = { page: pages++, left: 0, top: 0, right: 1, bottom: 1, solid }
  const node = parent.addChild(new Node(name))
  const sprite = node.addComponent(Sprite)
  sprite.size = 'custom'
  sprite.frame = new SpriteFrame(new Texture(width, height, page))
  node.setSize(width, height)
  return node
}

const pagesDrawn = () => watched.drawn.filter(({ what }) => what === 'quad').map(({ values }) => values[1])
/** how many pictures a change asks for */
function asked(change: () => unknown): number {
  // Lets frames that earlier steps asked for pass first, so that only this change counts. The
  // second wait has room for about six frames, so a result of 1 also shows that drawing stops
  // again.
  advance(0.1)
  const before = watched.frames
  change()
  advance(0.1)
  return watched.frames - before
}

beforeEach(() => {
  testGame()
  watched = watchDrawing()
  pages = 0
})

test('a node behind a ground that fills the screen is not drawn, and its changes ask for no frame', () => {
  const home = game.root.addChild(new Node('home'))
  const hero = picture('hero', 50, 50, { parent: home })
  const page = game.root.addChild(new Node('page'))
  // Solid and larger than the screen of 720 by 1280, so it can count as ground. The hero has page
  // 0, the ground 1 and the button 2: [1, 2] means that the hero was left out.
  const ground = picture('ground', 900, 1400, { solid: true, parent: page })
  const button = picture('button', 50, 50, { parent: page })
  advance(0.1)
  expect(asked(() => hero.setPosition(5, 5))).toBe(0)
  expect(asked(() => picture('spark', 9, 9, { parent: home }))).toBe(0)
  expect(asked(() => home.getChild('spark')?.destroy())).toBe(0)
  expect(asked(() => button.setPosition(5, 5))).toBe(1)
  expect(pagesDrawn()).toEqual([1, 2])

  // As the page's last child the hero comes after ground and button, so it is drawn again.
  expect(asked(() => page.addChild(hero))).toBe(1)
  expect(pagesDrawn()).toEqual([1, 2, 0])
  expect(asked(() => home.addChild(hero))).toBe(1)
  expect(pagesDrawn()).toEqual([1, 2])
  expect(asked(() => home.siblingIndex++)).toBe(1)
  expect(pagesDrawn()).toEqual([1, 2, 0])
  home.siblingIndex = 0

  const painter = ground.getComponent(Sprite) as Sprite
  // Each way ends the hiding: opacity 254 is no longer opaque, and a shift by 200 uncovers the
  // left edge, because a width of 900 reaches only 90 beyond it. Destroying stands last, as
  // nothing brings the page back.
  const ways: [there: () => unknown, back: () => unknown][] = [
    [() => Object.assign(page, { opacity: 254 }), () => Object.assign(page, { opacity: 255 })],
    [() => ground.setPosition(200, 0), () => ground.setPosition(0, 0)],
    [() => Object.assign(page, { active: false }), () => Object.assign(page, { active: true })],
    [() => Object.assign(painter, { enabled: false }), () => Object.assign(painter, { enabled: true })],
    [() => page.destroy(), () => undefined],
  ]
  for (const [there, back] of ways) {
    expect(asked(there)).toBe(1)
    expect(pagesDrawn()).toContain(0)
    expect(asked(() => hero.setPosition(hero.x + 1, 0))).toBe(1)
    back()
  }
})

test('what a destroyed page has hidden in another layer is drawn at once, and asks for frames again', () => {
  const [below, above] = [game.root.addChild(new Node('below')), game.root.addChild(new Node('above'))]
  const hero = picture('hero', 50, 50, { parent: below })
  const page = above.addChild(new Node('page'))
  picture('ground', 900, 1400, { solid: true, parent: page })
  advance(0.1)
  expect(asked(() => page.destroy())).toBe(1)
  expect(pagesDrawn()).toEqual([0])
  expect(asked(() => hero.setPosition(5, 5))).toBe(1)
})

test('without touches a calm view is drawn in fewer frames, though the game goes on as before; a touch brings all frames back', () => {
  const wheel = picture('wheel', 50, 50)
  // Turns during the whole test, so that there is something new to draw in each frame and only
  // Calm can lower the count.
  tween(wheel).to(100, { angle: 9000 }).start()
  const frames = () => game.frames
  const during = (seconds: number) => {
    const before = [watched.frames, frames()] as const
    advance(seconds)
    return [watched.frames - before[0], frames() - before[1]]
  }
  expect(during(4)).toEqual([240, 240])
  const home = wheel.addComponent(Calm)
  expect(during(2)).toEqual([60, 120])
  const clock = game.root.addChild(new Node('clock')).addComponent(Calm)
  clock.pictures = 10
  expect(during(2)).toEqual([20, 120])
  tap({ x: 5, y: 5 })
  expect(during(2)).toEqual([120, 120])
  advance(2)
  game.touch.begin(1, 5, 5)
  // A finger that stays down keeps the full rate for as long as it is there: 5 * 60 = 300.
  expect(during(5)).toEqual([300, 300])
  game.touch.end(1, 5, 5)
  clock.node.active = false
  home.enabled = false
  expect(during(5)).toEqual([300, 300])
})

test('a lifted node moves with its parent, and is drawn above all nodes beside the parent', () => {
  const order: string[] = []
  const add = (parent: Node, name: string) => {
    const node = parent.addChild(new Node(name))
    node.painter = { draw: () => void order.push(`${name} ${node.worldPosition.x - field.worldPosition.x}`) }
    return node
  }
  const field = game.root.addChild(new Node('field'))
  const [back, front] = [add(field, 'back'), add(field, 'front')]
  // A child of the back node, yet expected after front and body. Its offset of 70 still comes from
  // its parent, and the page beside the field stays above it.
  add(back, 'name').isLifted = true
  add(front, 'body')
  add(game.root, 'page above')
  back.setPosition(70, 0)
  advance(0.001)
  expect(order).toEqual(['back 70', 'front 0', 'body 0', 'name 70', 'page above 0'])
})
