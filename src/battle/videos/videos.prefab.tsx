/*
 * Lays out the gallery window and the cell of its list. The node names are the contract with the
 * code: VideoWin, VideoListItem and onChannelChosen find labels, buttons and lists by them, so a
 * name changed here must change there too. The cell is built once as a constant and handed to
 * listView, which repeats it for each battle.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Column,
  EmptyMark,
  FILLED,
  Head,
  Image,
  Item,
  Label,
  Layer,
  List,
  Page,
  placed,
  Row,
  TabList,
  Tabs,
} from '../../ui/blocks'
import { skin } from '../../ui/blocks/refs'

/**
 * VideoListItem fills these places by their order among the children, not by name, so the first
 * one must stand for member 1.
 */
const PLACES = [1, 2, 3, 4, 5]

/** one side of the battle */
function Side({ side }: { side: number }) {
  // The side number ends up in the node names, as in imgBanner0 or team1, and must match the index
  // in SIDES of VideoListItem.
  return (
    <Column name={`side${side}`} width={304} gap={6}>
      <Layer height={104}>
        <Image name={`imgBanner${side}`} sliced pin={FILLED} />
        <Row gap={8} pin={{ left: 8, right: 8, top: 8 }}>
          <Head name={`icon${side}`} size={80} />
          <Column gap={0} grow>
            <Label name={`labName${side}`} look="lightSmall" />
            <Label name={`labPower${side}`} look="lightSmall" />
            <Label name={`labGuild${side}`} look="lightSmall" />
          </Column>
        </Row>
        <Image name={`imgResult${side}`} width={64} height={44} pin={{ right: 4, bottom: 4 }} />
      </Layer>
      <Row name={`team${side}`} gap={4} height={60}>
        {PLACES.map((place) => (
          <Item name={`unit${place}`} step={9} />
        ))}
      </Row>
    </Column>
  )
}

/**
 * Both name and count are node names: the first is the button that takes the tap, the second the
 * label into which the cell writes the number.
 */
const Praise = ({
  name,
  text,
  count,
}: {
  name: string
  text: 'video.like' | 'video.keep' | 'video.show'
  count: string
}) => (
  <Row gap={6}>
    <Button name={name} text={text} means="neutral" size="small" />
    <Label name={count} look="small" width={44} />
  </Row>
)

/**
 * The value of is must equal the name under which VideoListItem is registered. Side 0 comes first
 * in the row and therefore stands on the left.
 */
const video = (
  <Column name="video" is="VideoListItem" on="row" height={300} gap={8} padding={[10, 14, 12, 14]}>
    <Row>
      <Label name="labTitle" look="strong" grow />
      <Label name="labTime" look="small" align="right" />
    </Row>
    <Row height={172} gap={12} justify="centre">
      <Side side={0} />
      <Side side={1} />
    </Row>
    <Row gap={4} justify="between">
      <Praise name="btnDianZan" text="video.like" count="labDianZan" />
      <Praise name="btnSC" text="video.keep" count="labSC" />
      <Praise name="btnShare" text="video.show" count="labShare" />
      <Button name="btnWatch" text="video.watch" means="forward" size="small" />
    </Row>
  </Column>
)

/**
 * The choice of channels starts hidden, and openShare replaces its pin before it is seen, so left
 * 240 and top 600 are only a start. Its width and height are fixed because openShare reads them
 * before the first layout has run.
 */
export default prefab('gui/video/VideoWin', () => (
  <Page place="ring" title="video.gallery">
    <Tabs name="tabPages" tabWidth={200} />
    <TabList name="listIcon" tabWidth={160} />
    <Layer grow>
      <List name="listView" cell={video} pin={FILLED} />
      <EmptyMark name="imgNull" text="video.none" pin={{ top: 220 }} />
    </Layer>
    <Label name="labZan" look="small" align="centre" />
    {placed(
      { name: 'nodeShare', hidden: true, width: 176, height: 182, pin: { left: 240, top: 600 } },
      'choice',
      { Layout: { flow: 'column', gap: 10, padding: [14, 14, 14, 14] }, Sprite: skin('glass') },
      [
        <Button name="btnKF" text="fight.toServers" means="neutral" size="row" />,
        <Button name="btnGuild" text="fight.toGuild" means="agree" size="row" />,
      ],
    )}
  </Page>
))
