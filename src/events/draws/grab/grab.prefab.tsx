/*
 * Lays out the screen of a chest draw. `chestView` takes a path, a picture and two texts, so that
 * several events can share the layout, and the default export is one such screen. Node names are
 * the link to the code: `GrabPanel` and `DuoBaoView` look up names such as `btnRank`, `labLuck`
 * and `nodeChest`, and a name changed only here would leave their part of the screen without
 * content or without a reaction to taps.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { Button, Column, Holder, Image, Label, Layer, List, Progress, Row } from '../../../ui/blocks'
import type { Word } from '../../../ui/blocks/texts'
import { DrawFoot, DrawView } from '../blocks'
import { RecordTicker } from '../records/blocks'

/** button to another event, with the player's progress there */
const way = (name: string, icon: 'ranking' | 'gift', text: Word, below: object) => (
  <Column name={name} width={150} gap={0} align="centre" pin={below} with={{ BaseButton: {} }}>
    <Layer width={92} height={92}>
      <Image image="skin#medal" size={92} />
      <Image image={`icon#${icon}`} size={62} />
    </Layer>
    <Label text={text} look="lightStrong" size={22} align="centre" />
    {name === 'btnRank' ? (
      <Label name="labRank" look="lightSmall" size={20} align="centre" />
    ) : (
      <Layer width={140} height={26}>
        <Progress name="barTargets" value="labTargets" pin={{ left: 0, right: 0 }} height={26} />
      </Layer>
    )}
  </Column>
)

/**
 * Starts hidden; `btnArea` toggles it, and a tap on the box itself closes it. The list's 190 fit
 * into the height of 220 less 14 of padding at top and bottom, which leaves room for a little over
 * four rows of 44.
 */
export const servers = (
  <Column
    name="boxArea"
    on="sheet"
    width={300}
    height={220}
    padding={[14, 20, 14, 20]}
    pin={{ right: 12, top: 60 }}
    hidden
  >
    <List
      name="listArea"
      height={190}
      cell={
        <Row name="server" is="GrabServerItem" height={44} justify="centre">
          <Label name="labName" align="centre" width={240} />
        </Row>
      }
    />
  </Column>
)

/** `seat`: picture below the chest */
export const chestView = (path: string, seat: string, ranking: Word = 'draws.rank', luck: Word = 'draws.luck') =>
  prefab(path, () => (
    <DrawView
      head={<Button name="btnArea" text="draws.servers" means="neutral" size="small" pin={{ right: 18, bottom: 2 }} />}
      stage={
        <Layer width={720} height={470}>
          <Image image="skin#rays" size={560} opacity={120} pin={{ centreY: 20 }} />
          <Image image={seat} width={440} height={130} pin={{ centreY: -106 }} />
          <Holder name="nodeChest" width={2} height={2} pin={{ centreY: -14 }} />
          <Row name="btnBig" on="pill" height={60} padding={[0, 26, 4, 26]} pin={{ top: 0 }} with={{ BaseButton: {} }}>
            <Label name="labBig" look="golden" size={24} align="centre" />
          </Row>
          {way('btnRank', 'ranking', ranking, { left: 20, top: 120 })}
          {way('btnTargets', 'gift', 'draws.targets', { right: 20, top: 120 })}
          <Column width={420} gap={2} align="centre" pin={{ bottom: 4 }}>
            <Row gap={10}>
              <Label text={luck} look="lightStrong" size={24} />
              <Progress name="barLuck" value="labLuck" width={290} />
            </Row>
            <Row on="pill" height={38} padding={[0, 18, 3, 18]}>
              <Label name="labHours" look="lightSmall" size={21} align="centre" />
            </Row>
          </Column>
          {servers}
        </Layer>
      }
    >
      <RecordTicker />
      <DrawFoot one="btnOne" many="btnTen" />
    </DrawView>
  ))

/**
 * Leaves out the last two arguments and so keeps the default texts for the ranking and the luck.
 */
export default chestView('gui/yunying/Yunying29_1', 'yunying29_1#img_cloud')
