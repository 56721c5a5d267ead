/*
 * Lays out the window with the overview of the land. Roads, buildings and the frame share one box,
 * so moving that box inside the mask of 720 by 976 shifts them together, with later layers in
 * front.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { Column, Image, Label, Layer, Page, Row } from '../../../ui/blocks'
import { plain } from '../../../ui/blocks/refs'
import { Moved } from './blocks'

const legend = (
  <Column name="itemNode" align="centre" gap={2} width={108} hidden>
    <Image name="itemSprite" size={52} />
    <Label name="itemLabel" look="lightSmall" size={20} align="centre" />
  </Column>
)

/** colour between the hexagons at the map's edge */
const MEADOW = '#8db85c'

/**
 * The frame of 180 by 320 has the proportions of a view of 720 by 1280.
 */
export default prefab('gui/ziroduvmeet/ZiroDuvBigMapWin', () => (
  <Page
    title="ziroduvmeet.bigMap"
    back="fhBtn"
    bare
    foot={
      <Row name="itemBox" gap={4} justify="centre">
        {legend}
      </Row>
    }
  >
    <Layer name="bigMap" grow with={{ Sprite: plain(MEADOW) }}>
      <Moved name="mapNode" width={720} height={976} with={{ Mask: {} }}>
        <Moved name="mapBox">
          <Moved name="roadLayer" />
          <Moved name="buildLayer" />
          <Moved name="visSprite" image="skin#select" sliced width={180} height={320} />
        </Moved>
      </Moved>
      <Moved name="itemCell" image="" width={45.5} height={45.5} />
      <Moved name="itemBuild" image="" width={58} height={58} />
    </Layer>
  </Page>
))
