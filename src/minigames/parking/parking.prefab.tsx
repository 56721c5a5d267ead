/*
 * Lays out the mini-game's page, the yard's view and a single thing as prefabs. Code finds nodes
 * by name and sometimes by position, so renaming or reordering them can break it.
 */
import { prefab } from '../../engine/jsx/prefab'
import { Column, FILLED, Image, Knob, Label, Layer, Row } from '../../ui/blocks'

/**
 * The bar is inset by 4 on each side, so it measures 452 by 26 within 460 by 34, and it starts
 * empty.
 */
const page = prefab('gui/minigames/MiniGame', () => (
  <Layer pin={FILLED} fill="#8fc4d6" with={{ OwnBars: { top: true, bottom: true } }}>
    <Layer name="contentNode" pin={FILLED} />
    <Layer name="transition" pin={FILLED}>
      <Image name="thumb" width={720} height={1680} pin={{ centreX: 0, centreY: 0 }} />
      <Layer width={460} height={34} pin={{ bottom: 190 }}>
        <Image name="progress" pin={FILLED} />
        <node
          name="bar"
          Layout={{ pin: { left: 4, right: 4, top: 4, bottom: 4 } }}
          Sprite={{ mode: 'filled', size: 'custom', fill: 0 }}
        />
      </Layer>
    </Layer>
    <Column padding={[20, 20, 0, 20]} pin={{ top: 0, right: 0 }}>
      <Knob name="btnClose" sign="close" hidden />
    </Column>
  </Layer>
))

/**
 * Picture and yard share one centre, so they stay aligned on any screen: 80 units of picture
 * remain left and right of the yard, 462 above and below.
 */
const view = prefab('minigame@parking/prefabs/View', () => (
  <Layer name="ground" pin={FILLED}>
    <Image name="imgMap" width={720} height={1680} pin={{ centreX: 0, centreY: 0 }} />
    <node name="yard" size={[560, 756]} Layout={{ sized: true, pin: { centreX: 0, centreY: 0 } }}>
      <node name="board" Layout={{ sized: true, pin: { left: 0, top: 0 } }} />
    </node>
    <Row justify="centre" pin={{ top: 24, left: 0, right: 0 }}>
      <Layer on="nameRibbon" minWidth={260} height={64}>
        <Label name="labLevel" look="golden" align="centre" />
      </Layer>
    </Row>
    <Row justify="centre" pin={{ bottom: 40, left: 0, right: 0 }}>
      <Layer on="pill" padding={[8, 28, 10, 28]}>
        <Label text="parking.hint" look="light" align="centre" />
      </Layer>
    </Row>
  </Layer>
))

/**
 * ThingView takes the first child as the body, which it scales and shakes, so body must stay
 * first. The pointer is its sibling and keeps still meanwhile.
 */
const thing = prefab('minigame@parking/prefabs/Thing', () => (
  // the anchor is the upper left corner, because the board is upside down and the thing turns itself back
  <node name="thing" anchor={[0, 1]} Layout={{ sized: true, hug: undefined }}>
    <node name="body" components={{ Widget: { centreX: 0, centreY: 0 } }}>
      <node name="Sprite" Sprite={{ size: 'raw' }} />
      <node name="Skeleton" components={{ Skeleton: { loop: false } }} />
    </node>
    <Layer name="pointer" pin={{ centreX: 0, centreY: 0 }}>
      <Image name="Guider" image="minigame@parking/image#finger" width={80} height={88} />
    </Layer>
  </node>
))

export default [page, view, thing]
