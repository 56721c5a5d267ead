// The sign over the own hero's head while a torch burns.
import type { SavedNode } from '../../engine/jsx/jsx-runtime'
import { prefab } from '../../engine/jsx/prefab'
import { labelOf } from '../../ui/blocks/texts'

/**
 * Gives a copy of the node a height over its parent's origin, with x at 0.
 */
const at = (y: number, node: SavedNode): SavedNode => ({ ...node, position: [0, y] })

/**
 * TorchTime.ts finds btnTorch, SpriteItem and Label by these names, so rename them in both places.
 * It also scales the icon by 0.3, which leaves about 34 of the 114 pixels.
 */
export default prefab('gui/fight/TorchTime', () => (
  <node name="TorchTime" size={[110, 110]} components={{ TorchTime: {} }}>
    {/* only what lies deeper keeps its place */}
    <node name="the sign">
      {at(
        150,
        <node name="btnTorch" size={[120, 76]} components={{ BaseButton: {} }}>
          {at(18, <node name="SpriteItem" size={[114, 114]} components={{ Sprite: { size: 'custom' } }} />)}
          {at(
            -14,
            <node
              name="Label"
              size={[120, 26]}
              components={{ Label: labelOf({ align: 'centre', look: 'lightSmall', size: 20 }) }}
            />,
          )}
        </node>,
      )}
    </node>
  </node>
))
