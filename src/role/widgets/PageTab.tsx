import { Image, Layer } from '../../ui/blocks'

/** A tab of a page as a picture with its name; its record says which. */
export function PageTab({ width = 136 }: { width?: number }) {
  return (
    <Layer name="tab" is="PageTabBarItem" with={{ XButton: {} }} width={width} height={76}>
      <Image name="xbg" width={width - 8} height={74} />
    </Layer>
  )
}
