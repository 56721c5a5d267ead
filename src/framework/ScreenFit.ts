import { Component, game } from '../engine'

/** Keeps its node as large as the logical screen: 720 wide, as tall as the window's shape asks. */
export class GUI extends Component {
  override onLoad(): void {
    this.resize()
  }

  resize(): void {
    this.node.setSize(game.view.width, game.view.height)
  }
}
