import { prefab } from '../../engine/jsx/prefab'
import {
  BetweenBars,
  FILLED,
  Holder,
  Icon,
  Image,
  Label,
  Layer,
  Page,
  PictureTabs,
  RichText,
  Row,
} from '../../ui/blocks'

const page = prefab('gui/yunying/YunyingPage', () => (
  <Page place="feast" bare back="btnClose" foot={<PictureTabs name="actTab" is="YunyingTab" />}>
    <Layer name="viewNode" grow />
  </Page>
))

/** Layout of a window with a single event. */
const alone = (name: string) =>
  prefab(`gui/yunying/${name}`, () => (
    <BetweenBars behind={<Holder name="closeNode" pin={FILLED} />}>
      <Layer name="viewNode" grow />
    </BetweenBars>
  ))

const map = prefab('gui/yunying/YunyingServerMergerPage', () => (
  <Page place="feast" bare back="btnClose" foot="none">
    <Layer grow>
      <Image name="bg" width={720} height={1400} pin={{ top: 0 }} />
      <Image name="img_title" width={420} height={92} pin={{ top: 30 }} />
      <Row on="pill" height={46} gap={6} padding={[0, 20, 0, 6]} pin={{ top: 134 }}>
        <Icon icon="limited" size={40} />
        <RichText name="richTime" look="light" size={23} width={260} />
      </Row>
      <Layer name="viewNode" pin={FILLED} />
      <Layer name="place" width={200} height={220} hidden with={{ BaseButton: {} }}>
        <Image image="skin#stage" width={200} height={80} pin={{ bottom: 40 }} />
        <Image image="skin#medal" size={132} pin={{ top: 4 }} />
        <Image name="icon" size={104} pin={{ top: 18 }} />
        <Layer on="nameRibbon" height={52} pin={{ left: -10, right: -10, bottom: 32 }} />
        <Label name="name" look="light" size={23} align="centre" pin={{ left: 26, right: 26, bottom: 42 }} />
        <Label name="Label" look="light" size={20} align="centre" pin={{ left: 0, right: 0, bottom: 2 }} />
      </Layer>
    </Layer>
  </Page>
))

export default [page, ...['YunyingWin', 'YunyingExtraWin', 'YunyingExtraPage'].map(alone), map]
