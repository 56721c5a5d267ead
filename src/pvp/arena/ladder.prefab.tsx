// The ladder of two servers.
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Column,
  Entrance,
  FILLED,
  Head,
  Icon,
  Image,
  Knob,
  Label,
  Layer,
  List,
  Page,
  Row,
} from '../../ui/blocks'
import type { Word } from '../../ui/blocks/texts'
import { Challenges, TaskRingButton, YesterdayButton } from './blocks'

const quick = (name: string, text: Word, width: number) => (
  <Button name={name} size="small" text={text} means="agree" width={width} height={52} taps="once" hidden />
)

const who = (width: number) => (
  <Column on="glass" gap={0} padding={[4, 10, 6, 10]} width={width}>
    <Label name="labServer" look="lightSmall" tone="lightQuiet" size={20} align="centre" />
    <Label name="labName" look="light" size={23} align="centre" />
    <Row gap={2} justify="centre" height={30}>
      <Icon icon="power" size={24} />
      <Label name="labPower" look="lightSmall" tone="golden" />
    </Row>
  </Column>
)

const choices = (
  <Column gap={6} width={152}>
    <Button name="btnChallage" size="small" text="arena.tz" means="danger" width={140} hidden />
    {quick('btnSuZhan', 'arena.sz', 140)}
    {quick('btnSuZhans', 'arena.sz5', 140)}
  </Column>
)

/** a player on a disc, with the place, and buttons beside it */
const step = (
  <Layer name="step" is="MagicartsItem" height={218}>
    <Image name="imgLineL" image="arena1#img_lineL" width={230} height={120} pin={{ left: 150, top: -66 }} />
    <Image name="imgLineR" image="arena1#img_lineR" width={230} height={120} pin={{ left: 150, top: -66 }} />
    <Layer name="model" is="MagicartsModelItem" width={530} height={218}>
      <Image image="skin#stage" width={190} height={76} pin={{ left: 4, bottom: 16 }} />
      <Layer name="RoleImage" is="RoleImage" width={2} height={2} pin={{ left: 98, bottom: 56 }} />
      <Layer name="btnArea" pin={{ left: 20, top: 10, bottom: 20 }} width={160} with={{ BaseButton: {} }} />
      <Row gap={10} pin={{ left: 186, top: 40 }}>
        <Column gap={6}>
          <Row name="nodeRank" on="pill" height={40} gap={4} justify="centre" width={120} padding={[0, 10, 0, 10]}>
            <Icon icon="ranking" size={28} />
            <Label name="labRank" look="golden" size={26} />
          </Row>
          {who(180)}
        </Column>
        {choices}
      </Row>
      <Image name="imgRank" size={56} pin={{ left: 8, top: 8 }} hidden />
      <Image name="imgMe" image="arena1#img_me" width={64} height={36} pin={{ left: 8, top: 8 }} hidden />
    </Layer>
  </Layer>
)

const first = (place: 1 | 2 | 3) => {
  const across = place === 1 ? 0 : place === 2 ? -226 : 226
  const height = place === 1 ? 372 : 342
  return (
    <Layer
      name={`podium${place}`}
      is="MagicartsModelItem"
      width={220}
      height={height}
      pin={{ centreX: across, bottom: 0 }}
    >
      <Image image="skin#stage" width={210} height={84} pin={{ bottom: 104 }} />
      <Layer name="RoleImage" is="RoleImage" width={2} height={2} pin={{ centreX: 0, bottom: 150 }} />
      <Layer name="btnArea" width={170} pin={{ centreX: 0, top: 10, bottom: 120 }} with={{ BaseButton: {} }} />
      <Layer pin={{ bottom: 52, centreX: 0 }} width={190} height={92}>
        {who(190)}
      </Layer>
      <Layer name="nodeRank" hidden>
        <Label name="labRank" />
      </Layer>
      <Row justify="centre" gap={4} pin={{ left: 0, right: 0, bottom: 0 }}>
        <Button name="btnChallage" size="small" text="arena.tz" means="danger" width={112} height={50} hidden />
        {quick('btnSuZhan', 'arena.sz', 90)}
        {quick('btnSuZhans', 'arena.sz5', 110)}
      </Row>
      <Image name="imgRank" size={56} pin={{ left: 12, top: 30 }} hidden />
      <Image name="imgMe" image="arena1#img_me" width={64} height={36} pin={{ right: 12, top: 40 }} hidden />
    </Layer>
  )
}

export default prefab('gui/arena/MagicartsWin', () => (
  <Page
    place="stars"
    title="arena.cross"
    bare
    foot={
      <Row gap={12}>
        <Challenges width={172} />
        <Head name="iconRole" size={72} />
        <Column gap={0} grow>
          <Label name="labName" look="light" size={23} />
          <Label name="labInfo" look="lightSmall" tone="golden" />
        </Column>
        <Layer width={96} height={72}>
          <Image name="imgRank" size={62} pin={{ centreX: 0, centreY: 0 }} />
          <Label name="labRank" look="golden" size={28} align="centre" pin={{ left: 0, right: 0, centreY: 0 }} />
        </Layer>
        <Layer width={156} height={76}>
          <Button name="btnRefresh" text="shop.refresh" means="neutral" size="row" pin={{ left: 0, top: 2 }} />
          <Label name="labCool" look="count" align="centre" pin={{ left: 0, right: 0, bottom: -6 }} />
        </Layer>
      </Row>
    }
  >
    <Layer height={388}>
      <Knob name="btnInfo" sign="help" size={54} pin={{ right: 16, top: 8 }} />
      {first(2)}
      {first(3)}
      {first(1)}
    </Layer>
    <Row on="glass" height={132} gap={6} padding={[0, 16, 0, 8]}>
      <YesterdayButton />
      <TaskRingButton />
      <Row gap={14} justify="end" grow>
        <Entrance name="btnRank" icon="ranking" text="rank.title" size={72} />
        <Entrance name="btnAward" icon="gift" text="arena.awards" size={72} />
        <Entrance name="btnRecord" icon="scroll" text="arena.records" size={72} />
      </Row>
    </Row>
    <Layer grow>
      <List name="listView" cell={step} gap={0} padding={[6, 24, 30, 24]} pin={FILLED} virtual={false} />
    </Layer>
  </Page>
))
