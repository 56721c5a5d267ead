/*
 * Lays out the dungeon's page and its three windows. The names given here are the link to the
 * code: window classes and tests find parts by them, and `is` names the class that drives a part.
 * Positions of the nodes come from `placeOf`, so the page follows any change to the road's
 * measures.
 */
import { Goods } from '../../commerce/blocks'
import { prefab } from '../../engine/jsx/prefab'
import { Column, Entrance, FILLED, Holder, Image, Label, Layer, List, Page, Row, Scroll, Window } from '../../ui/blocks'
import { FoesWindow } from '../blocks'
import { NODES, placeOf, ROAD } from './road'

const SIZE = 150

/**
 * One node, numbered from 1, as a square button centred on its point of the road. The three
 * pictures have the values of `NodeType` in their names. They and the arrow start hidden, so until
 * code reveals one of them only the name's plate can be seen.
 */
function PathNode({ at }: { at: number }) {
  // Node 2 has its middle at 360 + 176 = 536 and 118 + 123 = 241, which pins its square at left
  // 461 and bottom 166.
  const [x, y] = placeOf(at)
  return (
    <Layer
      name={`item${at}`}
      is="FairylandItem"
      width={SIZE}
      height={SIZE}
      pin={{ left: x - SIZE / 2, bottom: y - SIZE / 2 }}
      with={{ BaseButton: {} }}
    >
      <Holder name="nodeHere" width={2} height={2} pin={{ centreX: 0, bottom: 42 }} />
      {[1, 2, 3].map((type) => (
        <Image name={`img${type}`} width={116} height={116} pin={{ centreX: 0, top: 4 }} hidden />
      ))}
      <Layer on="pill" width={SIZE} height={36} pin={{ centreX: 0, bottom: 4 }}>
        <Label name="labName" look="light" size={21} align="centre" pin={{ left: 6, right: 6 }} />
      </Layer>
      <Image name="imgArrow" image="fairyland#img_arrow" width={44} height={50} pin={{ centreX: 0, top: -34 }} hidden />
    </Layer>
  )
}

/**
 * The index counts from 0 but nodes from 1, hence `at + 1`. The last node's middle is at 118 + 14
 * * 123 = 1840, which leaves 170 of the road's height above it.
 */
const page = prefab('gui/fairyland/FairylandMainView', () => (
  <Page
    place="bamboo"
    title="fairyland.title"
    help
    bare
    foot={
      <Row gap={16}>
        <Entrance name="btnShop" icon="shop" text="fairyland.shop" size={72} />
        <Label text="fairyland.hint" look="light" lines={2} grow />
        <Row on="pill" height={52} gap={6} padding={[0, 20, 0, 20]}>
          <Label text="fairyland.progress" look="lightSmall" />
          <Label name="labProgress" look="golden" />
        </Row>
      </Row>
    }
  >
    <Scroll name="scrollView">
      <Layer height={ROAD.height}>
        <Image image="fairyland#road" pin={FILLED} />
        {Array.from({ length: NODES }, (_, at) => (
          <PathNode at={at + 1} />
        ))}
      </Layer>
    </Scroll>
  </Page>
))

const challenge = prefab('gui/fairyland/FairylandChallegeWin', () => (
  <FoesWindow title="fairyland.title" teams="TeamInfoPanel9" award="fairyland.award" skip="fairyland.skip" />
))

/**
 * `imgBg` fills the window and holds all its texts, so a click on any of them lands within the
 * button that closes it.
 */
const over = prefab('gui/fairyland/FairylandOverWin', () => (
  <Layer width={720} height={620}>
    <Layer name="imgBg" pin={FILLED} with={{ BaseButton: {} }}>
      <Image image="skin#rays" size={640} pin={{ centreX: 0, top: -40 }} />
      <Layer width={600} height={160} pin={{ centreX: 0, top: 130 }}>
        <Image image="skin#awardBand" pin={FILLED} />
        <Label text="fairyland.over" look="banner" size={60} align="centre" pin={{ top: 28 }} />
      </Layer>
      <Column on="glass" width={560} gap={8} padding={[22, 28, 22, 28]} pin={{ centreX: 0, top: 320 }}>
        <Label text="fairyland.overHint" look="light" align="centre" lines={3} />
      </Column>
      <Label text="fairyland.goOn" look="lightSmall" align="centre" pin={{ left: 0, right: 0, bottom: 40 }} />
    </Layer>
  </Layer>
))

/**
 * The cell's `is` must equal the name under which `FairylandShopItem` registers itself. The
 * `empty` text stands in while the list has no goods.
 */
const shop = prefab('gui/fairyland/FairylandShopWin', () => (
  <Window title="fairyland.mystery" width={672}>
    <Label text="fairyland.shopHint" look="small" align="centre" lines={2} />
    <List
      name="listGoods"
      columns={3}
      cell={<Goods name="goods" is="FairylandShopItem" />}
      gap={10}
      height={556}
      empty="fairyland.noGoods"
    />
  </Window>
))

export default [page, challenge, over, shop]
