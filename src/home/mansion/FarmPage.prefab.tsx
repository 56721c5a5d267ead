import { prefab } from '../../engine/jsx/prefab'
import { FILLED, Holder, Image, Label, Layer, Page, placed } from '../../ui/blocks'

/** The page copies this node for each building, and places it by the table. The signs hang low, at the height of the roof. */
function building() {
  const size = { width: 200, height: 230 }
  return placed({ name: 'building', is: 'FarmBuilding', ...size, pin: { loose: true } }, 'building', { Layout: {} }, [
    <Image name="imgBg" pin={FILLED} />,
    <Image name="imgLock" pin={FILLED} hidden />,
    <Image name="imgPress" pin={FILLED} hidden />,
    <Layer
      name="imgName"
      image="skin#tabOff"
      width={44}
      minHeight={110}
      padding={[12, 6, 12, 6]}
      pin={{ right: -14, bottom: 34 }}
    >
      <Label name="labName" look="lightSmall" lines={6} align="centre" />
    </Layer>,
    <Layer name="img_jstj_di" on="pill" hidden height={42} padding={[0, 16, 0, 16]} pin={{ bottom: -16 }}>
      <Label name="labLock" look="lightSmall" align="centre" />
    </Layer>,
    <Layer
      name="effNode"
      image="skin#flag"
      hidden
      height={40}
      minWidth={96}
      padding={[0, 14, 2, 14]}
      pin={{ left: -6, top: 84 }}
    >
      <Label name="labTag" look="lightSmall" align="centre" />
      <Holder name="tagEffect" width={2} height={2} pin={{}} />
    </Layer>,
  ])
}

export default prefab('gui/explore/FarmPage', () => (
  <Page bare centred foot="tabs" imageName="imgMap" image="picture@map/farm_map/60910001/60910001_bg_0">
    <Layer name="buildings" grow>
      {building()}
    </Layer>
  </Page>
))
