import { Layout, type Node, type Pin, stopTweens, tween } from '../../../../engine'

type Margins = { readonly [margin in Exclude<keyof Pin, 'loose'>]?: number }

/** Moves parts of the screen by changing their layout rules: margins, or a height. */
export function slide(
  node: Node | null,
  to: Margins | { readonly height: number },
  seconds: number,
  onEnd?: () => void,
): void {
  const layout = node?.getComponent(Layout)
  if (!layout) {
    return
  }
  stopTweens(layout)
  const goal = 'height' in to ? to : { pin: to }
  tween(layout as unknown as { pin: { x: number }; height: number })
    .to(seconds, goal as { height: number })
    .call(() => onEnd?.())
    .start()
}

/** Sets the margins at once. */
export function put(node: Node | null, to: Margins): void {
  const layout = node?.getComponent(Layout)
  if (layout) {
    stopTweens(layout)
    layout.pin = { ...layout.pin, ...to }
  }
}
