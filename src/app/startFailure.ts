import { BlockInput, Button, game, Label, Node, Shape } from '../engine'
import { COLOUR, FONT } from '../ui/theme'

const BUTTON = { width: 240, height: 80 }

function addLabel(parent: Node, text: string, size: number, colour: string): Node {
  const node = parent.addChild(new Node('label'))
  Object.assign(node.addComponent(Label), { text, size, colour, font: FONT.body, align: 'centre' })
  return node
}

/** Says that the client can't start, with a button to try again. No prefab or text is there yet to say it with. */
export function showStartFailure(parent: Node, retry: () => void): void {
  const notice = parent.addChild(new Node('startFailure'))
  const { width, height } = game.view
  notice.setSize(width, height).addComponent(BlockInput)
  notice
    .addComponent(Shape)
    .rect(-width / 2, -height / 2, width, height)
    .fill(COLOUR.deep)
  addLabel(notice, '游戏配置加载失败，请检查网络', 28, COLOUR.light).setPosition(0, 80)
  const button = notice.addChild(new Node('btnRetry'))
  button.setSize(BUTTON.width, BUTTON.height).setPosition(0, -40)
  button
    .addComponent(Shape)
    .roundRect(-BUTTON.width / 2, -BUTTON.height / 2, BUTTON.width, BUTTON.height, BUTTON.height / 2)
    .fill(COLOUR.gold)
  addLabel(button, '重试', 32, COLOUR.ink)
  button.addComponent(Button)
  button.on('click', () => {
    notice.destroy()
    retry()
  })
}
