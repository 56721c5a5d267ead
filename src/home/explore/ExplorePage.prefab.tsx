import { prefab } from '../../engine/jsx/prefab'
import { Entrance, Holder, Image, Layer, placed, Row } from '../../ui/blocks'

const FILLED = { left: 0, right: 0, top: 0, bottom: 0 }
/** room for the game's bars */
const TOP_BAR = 112
const TAB_BAR = 116

export default prefab('gui/explore/ExplorePage', () =>
  placed({ name: 'ExplorePage', pin: FILLED }, 'page', { Layout: { flow: 'column' }, BlockInput: {} }, [
    // in the middle, so that the ground lies under the figures on phones of every height
    <Image name="imgScene" image="picture@map/explore_map/60810001" width={720} height={1680} pin={{}} />,
    placed({ height: TOP_BAR }, 'top bar', { Layout: { safe: 'top' } }),
    <Layer name="viewNode" grow>
      <Holder name="PlayView" pin={FILLED} />
      <Holder name="spellEffNode" pin={FILLED} />
      <Holder name="exploreLevelPanel" height={120} pin={{ left: 0, right: 0, top: 0 }} />
      <Holder name="tipsNode" width={2} height={2} pin={{ left: 60, top: 200 }} />
      <Holder name="leftNode" width={100} height={400} pin={{ left: 12, top: 130 }} />
      <Holder name="rightNode" width={100} height={400} pin={{ right: 12, top: 130 }} />
      <Row height={130} justify="center" pin={{ left: 24, right: 24, bottom: 90 }}>
        <Holder name="hatchPanel" grow height={130} />
        <Entrance name="btnBag" icon="bag" text="home.bag" />
      </Row>
      <Holder name="GuaJiLoseWin" hidden pin={FILLED} />
      <Holder name="SpellTopLayer" pin={FILLED} />
    </Layer>,
    placed({ height: TAB_BAR }, 'tab bar', { Layout: { safe: 'bottom' } }),
  ]),
)
