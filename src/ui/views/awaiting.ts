import { GameComponent } from '../../app/GameComponent'
import { isDrawing, looked } from '../../app/reads'
import { ANSWERS } from '../../app/requests'
import { Component, type Node, register } from '../../engine'

/** A view around this place has asked for something that is still to come. */
export const isAwaiting = (node: Node | null): boolean =>
  node !== null && (node.getComponents(GameComponent).some((view) => view.isAwaiting) || isAwaiting(node.parent))

/** The same for a drawing, which runs again when a view asks, and when the answer has come. */
export function awaits(node: Node): boolean {
  looked(ANSWERS)
  return isDrawing() && isAwaiting(node)
}

/** Hides a mark that says "nobody" until the server has answered. */
export class VacantMark extends Component {
  private opacity = 255

  override onLoad(): void {
    this.opacity = this.node.opacity
  }

  override onEnable(): void {
    this.lateUpdate()
  }

  override lateUpdate(): void {
    this.node.opacity = isAwaiting(this.node.parent) ? 0 : this.opacity
  }
}

register('VacantMark', VacantMark)
