/*
 * Lays out the quiz: the entry window, rules, tasks, a single figure, the page with the floor, the
 * countdown and the result. Each tree is tied to a path, as when QuestionPage loads its figures
 * from gui/question/QuestionSkeleton. QuestionPage and QuestionSkeleton find their nodes by the
 * names given here, so those names must change in both places together.
 */
import { prefab } from '../../engine/jsx/prefab'
import { Success } from '../../partners/growth/blocks'
import {
  Button,
  Buttons,
  Column,
  FILLED,
  Holder,
  Image,
  Item,
  Label,
  Layer,
  List,
  Page,
  Progress,
  RichText,
  Row,
  Scroll,
  Window,
} from '../../ui/blocks'

/**
 * The library picture is 1680 high in a layer of 400, so the Mask is needed to keep it from
 * covering the rest of the window.
 */
const enter = prefab('gui/question/QuestionEnterWin', () => (
  <Window title="question.title">
    <Layer height={400} with={{ Mask: {} }}>
      <Image image="picture@land/library" width={720} height={1680} pin={{ centreX: 0, centreY: 110 }} />
      <Image image="skin#rays" size={560} opacity={130} pin={{ centreX: 0, bottom: -90 }} />
      <Image image="skin#stage" width={320} height={128} pin={{ centreX: 0, bottom: 14 }} />
      <Holder name="RoleImage" is="RoleImage" width={2} height={2} pin={{ centreX: 0, bottom: 76 }} />
    </Layer>
    <Row on="lacquer" height={60} justify="centre">
      <RichText name="labLeft" look="light" align="centre" width={420} />
    </Row>
    <Buttons gap={20}>
      <Button name="btnRule" text="question.rules" means="neutral" size="small" />
      <Button name="btnTask" text="question.tasks" means="neutral" size="small" />
    </Buttons>
    <Buttons>
      <Button name="btnStart" text="question.start" means="forward" size="large" />
    </Buttons>
  </Window>
))

/**
 * The scroll area keeps its height of 280, so long rules scroll instead of stretching the window.
 */
const help = prefab('gui/question/QuestionHelpWin', () => (
  <Window title="question.rules">
    <Column on="panel" padding={[14, 20, 18, 20]}>
      <Scroll height={280} grow={false}>
        <RichText name="labContent" />
      </Scroll>
    </Column>
  </Window>
))

/**
 * ClaimButton gets imgGet by name as its done image, which shares the layer with the button and
 * starts hidden.
 */
const task = (
  <Row name="task" is="QuestionTaskItem" on="row" height={132} gap={14} padding={[6, 14, 10, 16]}>
    <Item name="BaseItem" step={4} />
    <Column grow gap={10}>
      <Label name="labDec" look="strong" size={25} />
      <Progress name="barTask" value="labBar" />
    </Column>
    <Layer width={148} height={74}>
      <Button name="btnGet" size="row" pin={{ centreX: 0, centreY: 0 }} with={{ ClaimButton: { done: 'imgGet' } }} />
      <Image name="imgGet" image="common1_zh#img_yilingqu" width={110} height={74} pin={{ centreX: 0 }} hidden />
    </Layer>
  </Row>
)

const tasks = prefab('gui/question/QuestionTaskWin', () => (
  <Window title="question.tasks" width={660}>
    <List name="listTask" cell={task} height={640} />
  </Window>
))

/**
 * The value of is must match the name passed to register in QuestionSkeleton. The head is a
 * sibling of the layer figure, not its child: dress shrinks that layer and turning mirrors it,
 * which would otherwise do the same to the player's icon. The head starts hidden, and dress shows
 * it only for the player.
 */
const figure = prefab('gui/question/QuestionSkeleton', () => (
  <Layer name="QuestionSkeleton" is="QuestionSkeleton" width={2} height={2}>
    <Layer name="figure" width={2} height={2} pin={{ centreX: 0, centreY: 0 }}>
      <Holder name="RoleImage" is="RoleImage" width={2} height={2} />
    </Layer>
    <Layer name="head" width={52} height={52} pin={{ centreX: 0, bottom: 74 }} hidden>
      <Image image="skin#medal" pin={FILLED} />
      <Image name="imgHead" size={40} pin={{ centreX: 0, centreY: 0 }} />
    </Layer>
  </Layer>
))

/** half of the floor, with a light that marks the player's place */
const floor = (side: 'T' | 'F') => {
  // Each half keeps 360 free on the other side, so in a layer 720 wide the two meet in the middle.
  // The light's name ends in 1 or 2, the values of QuizSide that markSide puts into the name.
  const half = side === 'T' ? { left: 0, right: 360 } : { left: 360, right: 0 }
  return [
    <Image name={`imgFloor${side}`} image={`question1#floor_${side}`} pin={{ ...half, top: 0, bottom: 0 }} />,
    <Image
      name={`imgFloorSelect${side === 'T' ? 1 : 2}`}
      image="skin#select"
      sliced
      pin={{ ...half, top: 0, bottom: 0 }}
      hidden
    />,
  ]
}

/**
 * skeLayer comes after both floors so that the figures are drawn above them. Its origin lies about
 * 380 above the floor's lower edge: places with y from -270 to -90, scaled by 0.9, end up roughly
 * 137 to 299 above that edge, within the height of 470. btnExit, btnTure and btnFault are the
 * names that QuestionPage binds its clicks to.
 */
const page = prefab('gui/question/QuestionPage', () => (
  <Page title="question.title" place="library" back="btnExit" bare>
    <Layer grow>
      <Column on="glass" pin={{ left: 20, right: 20, top: 12 }} gap={10} padding={[18, 24, 20, 24]}>
        <Label name="labTitle" look="lightStrong" size={28} align="centre" lines={3} />
        <Label name="labelCountDown" look="golden" size={54} align="centre" />
      </Column>
      <Layer height={470} pin={{ left: 0, right: 0, centreY: 0 }}>
        {floor('T')}
        {floor('F')}
        <Holder name="skeLayer" width={2} height={2} pin={{ centreX: 0, bottom: 380 }} />
      </Layer>
      <Row gap={60} justify="centre" pin={{ left: 0, right: 0, bottom: 74 }}>
        <Button name="btnTure" text="question.true" means="agree" size="large" width={250} />
        <Button name="btnFault" text="question.false" means="danger" size="large" width={250} />
      </Row>
    </Layer>
  </Page>
))

/**
 * The Shape lies between the medal and the number, so whatever is drawn on it leaves the seconds
 * readable.
 */
const countdown = prefab('gui/question/QuestionCountdownWin', () => (
  <Column width={360} gap={16} align="centre">
    <Layer width={260} height={260}>
      <Image image="skin#medal" pin={FILLED} />
      <Layer name="mask" pin={FILLED} with={{ Shape: {} }} />
      <Label name="labTime" look="golden" size={110} align="centre" pin={{ left: 0, right: 0, centreY: 0 }} />
    </Layer>
    <Row on="glass" height={60} width={320} justify="centre">
      <Label name="labMatch" look="light" align="centre" />
    </Row>
  </Column>
))

/**
 * Title, picture and frame name no image here, so they have to be filled in when the window opens.
 * QuestionPage passes it whether the last answer was right, the number of fallen figures and the
 * number of right answers.
 */
const result = prefab('gui/question/QuestionResultWin', () => (
  <Success headline={<Image name="imgTitle" width={460} height={120} pin={{ centreX: 0, centreY: -14 }} />}>
    <Image name="imgPicture" width={240} height={200} self="centre" />
    <Layer height={110}>
      <Image name="imgFrame" pin={FILLED} />
      <Column pin={FILLED} gap={4} justify="centre">
        <Label name="labRight" look="lightStrong" size={28} align="centre" />
        <Label name="labFallen" look="light" align="centre" />
      </Column>
    </Layer>
    <Buttons>
      <Button name="btnSure" text="common.sure" means="forward" />
    </Buttons>
  </Success>
))

export default [enter, help, tasks, figure, page, countdown, result]
