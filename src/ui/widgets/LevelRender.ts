import { Component, register } from '../../engine'

/** Put on a container of many like cells: the same part of every cell is drawn in one run. */
export class LevelRender extends Component {
  override start(): void {
    this.node.levelOrder = this.enabled
  }

  override onEnable(): void {
    this.node.levelOrder = true
  }

  override onDisable(): void {
    this.node.levelOrder = false
  }
}

register('LevelRender', LevelRender)
