/*
 * Lays out the window for hatching blood eggs and the window that shows their award. The node
 * names are the link to the code: IncubateWin finds its buttons, labels and effects by them, so a
 * renamed node loses its behaviour. The scene holds the egg, the score and the ranking, and the
 * part after it holds the five kinds, the chances, two settings and the large button.
 */
import { prefab } from '../../engine/jsx/prefab'
import { GainWindow } from '../../items/gain/blocks'
import {
  Button,
  Buttons,
  ChosenRing,
  Column,
  FILLED,
  Holder,
  Icon,
  Image,
  Knob,
  Label,
  Layer,
  Page,
  Progress,
  RichText,
  Row,
  Toggle,
} from '../../ui/blocks'

/**
 * Builds the cell of one kind. The number in its name ties it to the key of that kind in the price
 * table, and IncubateWin reaches the inner nodes by paths such as eggNode3.labelItemNum.
 */
const kind = (type: number) => (
  <Layer name={`eggNode${type}`} width={116} height={120} on="panelLight" with={{ XButton: {} }}>
    <Holder name="nodeMark" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
    <Image name="imgItemicon" size={78} pin={{ centreX: 0, top: 8 }} />
    <Label name="labelItemNum" look="small" align="centre" pin={{ left: 4, right: 4, bottom: 4 }} />
    <ChosenRing />
  </Layer>
)

/**
 * eggEffect and hatchEffect share one spot, so the breaking egg appears where the idle one was
 * hidden. img_light starts hidden, and its width of 60 enters the path that sweep works out.
 * unClickNode reaches far beyond the page, 1200 above and 200 below, so that while shown it
 * catches taps outside the page too.
 */
const page = prefab('gui/hatch/IncubateWin', () => (
  <Page
    place="fields"
    title="hatch.bloodEggs"
    scene={
      <Layer grow>
        <Image image="skin#stage" width={380} height={152} pin={{ centreX: 0, bottom: 60 }} />
        <Holder name="eggEffect" width={2} height={2} pin={{ centreX: 0, bottom: 250 }} />
        <Layer name="clickNode" width={240} height={280} pin={{ centreX: 0, bottom: 110 }} with={{ XButton: {} }}>
          <Image name="imgBigEgg" size={240} pin={{ centreX: 0, centreY: 0 }} />
        </Layer>
        <Holder name="hatchEffect" width={2} height={2} pin={{ centreX: 0, bottom: 250 }} />
        <Knob name="btnL" sign="back" pin={{ left: 60, bottom: 220 }} />
        <Knob name="btnR" sign="next" pin={{ right: 60, bottom: 220 }} />
        <Column
          on="glass"
          gap={0}
          align="centre"
          pin={{ centreX: 0, bottom: 12 }}
          minWidth={300}
          padding={[6, 24, 8, 24]}
        >
          <Row gap={10}>
            <Label name="labelName" look="lightStrong" size={28} />
            <Label name="labelNum" look="light" />
          </Row>
          <Label text="hatch.tapEgg" look="lightSmall" tone="lightQuiet" />
        </Column>
        <Column on="glass" gap={6} pin={{ left: 20, right: 20, top: 10 }} padding={[12, 18, 14, 18]}>
          <Row gap={12}>
            <Icon name="icon_xuedantubiao" icon="starMedal" size={48} />
            <Column grow gap={4}>
              <Label name="labelSchedule" look="lightSmall" />
              <Layer height={26}>
                <Progress name="proScore" value="" height={26} pin={FILLED} />
                <Image
                  name="img_light"
                  image="skin#fillGreen"
                  sliced
                  opacity={150}
                  width={60}
                  height={20}
                  pin={{ left: 3, top: 3 }}
                  hidden
                />
              </Layer>
              <RichText name="richSchedule" look="light" size={21} />
            </Column>
            <Layer name="btnEgg" width={64} height={64} with={{ XButton: {} }}>
              <Image name="imgEgg" size={64} pin={{ centreX: 0, centreY: 0 }} />
            </Layer>
            <Button name="btnReward" text="common.claim" means="forward" size="row" taps="give" />
          </Row>
        </Column>
        <Button name="btnRank" text="rank.title" means="neutral" size="small" pin={{ right: 16, bottom: 20 }} hidden />
        <Label name="richRank" look="lightSmall" align="right" width={160} pin={{ right: 16, bottom: 84 }} />
      </Layer>
    }
  >
    <Row gap={10} justify="centre">
      {[1, 2, 3, 4, 5].map(kind)}
    </Row>
    <RichText name="richRate" size={22} align="centre" />
    <Row justify="centre" gap={40} height={60}>
      <Toggle name="XToggle" text="hatch.skipEffect" />
      <Toggle name="toggleMult" text="common.lianchou" />
    </Row>
    <Buttons>
      <Button name="btnHatch" means="forward" size="large" taps="repeat" />
    </Buttons>
    <Layer name="unClickNode" pin={{ left: 0, right: 0, top: -1200, bottom: -200 }} with={{ BlockInput: {} }} hidden />
  </Page>
))

/**
 * Uses the shared award window and gives it just a height and the common.sure text.
 */
const gain = prefab('gui/hatch/IncubateGainWin', () => <GainWindow height={580} back="common.sure" />)

/**
 * Both prefabs leave through this list, so a further window laid out here must be added to it.
 */
export default [page, gain]
