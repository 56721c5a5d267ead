import type { SavedNode } from '../../engine/jsx/jsx-runtime'
import { prefab } from '../../engine/jsx/prefab'
import { TeamCells } from '../../formations/panels/blocks'
import {
  Button,
  Column,
  EmptyMark,
  Entrance,
  FILLED,
  Head,
  Holder,
  Icon,
  Image,
  Input,
  Item,
  Knob,
  Label,
  Layer,
  Link,
  List,
  Page,
  Panel,
  Panels,
  type Placed,
  paper,
  Rewards,
  RichText,
  Row,
  TabList,
} from '../../ui/blocks'
import { AdapterList } from '../../ui/lists/AdapterList'
import { PanelTabs, podium, WINNERS, type Winner } from '../blocks'
import { BracketCells } from '../bracketCells'
import { endMarks, Titled } from './blocks'

const PANELS = ['TopDuelRacePreviewPanel', 'TopDuelPredictPanel', 'TopDuelHallPanel', 'TopDuelSelfRacePanel'] as const

const page = prefab('gui/topDuel/TopDuelPage', () => (
  <Page place="gate" title="topDuel.title" bare foot={<PanelTabs />}>
    <Panels folder="topDuel" names={PANELS} />
  </Page>
))

// ---------------------------------------------------------------- the hall

const winner = ({ across, width, feet, size }: Winner, at: number) => {
  const figure = (
    <Layer width={2} height={2} pin={{ centreX: 0, bottom: feet }}>
      <Holder name="RoleImage" is="RoleImage" width={2} height={2} />
    </Layer>
  )
  return (
    <Layer
      name={`rankNode${at + 1}`}
      is="TopDuelHallItem"
      width={width}
      height={feet + 190 * size}
      pin={{ centreX: across, bottom: 0 }}
    >
      <Image name="img_xuwei" image="topDuel#awaited" width={116 * size} height={170 * size} pin={{ bottom: feet }} />
      {{ ...figure, scale: [size, size] }}
      <Column name="nodeInfo" on="glass" gap={-4} padding={[3, 6, 6, 6]} pin={{ left: 8, right: 8, bottom: 12 }}>
        <Label name="labName" look="light" size={23} align="centre" />
        <Label name="labServer" look="lightSmall" tone="golden" align="centre" />
      </Column>
      {like}
    </Layer>
  )
}
const like = (
  <Row name="btnLike" gap={2} width={80} height={44} pin={{ right: 4, top: 20 }} with={{ BaseButton: {} }} hidden>
    <Image name="imgLike" size={36} />
    <Label name="labLike" look="lightSmall" />
  </Row>
)

/** from the foot of the podium to the winner's crown */
const PODIUM = 560

const hall = prefab('gui/topDuel/TopDuelHallPanel', () => (
  <Panel gap={0}>
    <Layer grow minHeight={PODIUM} with={{ Mask: {} }}>
      {/* what a taller phone has more goes to the sky and to the stairs */}
      <Layer width={720} height={PODIUM} pin={{ centreX: 0, centreY: 0 }}>
        <Image image="topDuel#hall" width={720} height={1120} pin={{ bottom: -300 }} />
        {/* the light goes on into the sky */}
        <Layer pin={{ left: 0, right: 0, top: -PODIUM, bottom: 0 }}>{podium}</Layer>
        {WINNERS.map(winner)}
      </Layer>
      <Row on="pill" height={46} padding={[0, 22, 0, 22]} pin={{ left: 20, top: 12 }}>
        <Label name="labStage" look="light" size={23} />
      </Row>
      <Knob name="btnHelp" sign="help" size={58} pin={{ right: 18, top: 8 }} />
    </Layer>
    <Column gap={14} padding={[26, 28, 18, 28]}>
      {paper}
      <Column on="panel" gap={2} padding={[12, 20, 14, 20]}>
        <Row>
          <Label name="labRank" look="strong" grow />
          <Label name="labBest" look="strong" align="right" width={300} />
        </Row>
        <Label name="labTime" />
        <Label name="labPrompt" look="small" lines={2} />
        <Row height={34} gap={6}>
          <Label name="labServers" look="small" />
          <Link name="btnServers" text="peakDuel.chakangengduo" hidden />
        </Row>
      </Column>
      <Row gap={24} justify="centre">
        <Entrance name="btnAward" icon="gift" text="topDuel.awards" size={76} />
        <Button name="btnRace" text="topDuel.toRace" means="forward" size="large" />
        <Entrance name="btnRank" icon="ranking" text="rank.title" size={76} />
      </Row>
    </Column>
  </Panel>
))

// ---------------------------------------------------------------- battles

const fighter = (at: 1 | 2): SavedNode => (
  <Column gap={0} align="centre" width={206}>
    <Layer width={200} height={82}>
      <Head name={`iconRole${at}`} size={76} />
      {endMarks(at)}
    </Layer>
    <Label name={`labName${at}`} look="strong" size={24} align="centre" width={200} />
    <Row gap={10} justify="centre">
      <Label name={`labServer${at}`} look="small" />
      <Label name={`labPower${at}`} look="small" tone="power" />
    </Row>
    <Label name={`labScore${at}`} look="small" tone="good" align="centre" width={200} />
  </Column>
)

const battle = (is: string, hasRound: boolean) => (
  <Column name="battle" is={is} on="row" gap={0} height={hasRound ? 222 : 190} padding={[8, 12, 8, 12]}>
    {hasRound && <Label name="labRound" look="small" align="centre" />}
    <Row gap={4} justify="centre">
      {fighter(1)}
      <Layer width={110} height={110}>
        <Image name="img_zhan" image="topDuel#versus" size={70} />
        <Button name="btnPlay" size="small" width={106} text="arena.watch" means="neutral" hidden />
      </Layer>
      {fighter(2)}
    </Row>
  </Column>
)

const glassTime = (name: string) => (
  <Row name={name} on="glass" justify="centre" padding={[6, 20, 8, 20]}>
    <Label name="labTime" look="light" tone="golden" align="centre" lines={2} width={600} />
  </Row>
)

// ---------------------------------------------------------------- all rounds

const chooseRounds = (
  <Column name="chooseNode" gap={8} padding={[20, 24, 10, 24]} pin={FILLED}>
    {paper}
    <Row height={56} gap={10} justify="centre">
      <Layer width={52} height={52}>
        <Knob name="btnRoundLeft" sign="back" size={50} hidden />
      </Layer>
      <Label name="labRound" look="heading" align="centre" width={380} />
      <Layer width={52} height={52}>
        <Knob name="btnRoundRight" sign="next" size={50} hidden />
      </Layer>
    </Row>
    <Layer grow>
      <List name="listRecord" cell={battle('TopDuelChooseItem', false)} pin={FILLED} />
      <EmptyMark name="img_nothing" text="topDuel.notYet" pin={{ top: 140 }} />
    </Layer>
  </Column>
)

const PLATE = 'topDuel2#img_mingci_'

const groups = (
  <Column name="outNode" gap={10} pin={FILLED} hidden>
    <Row height={66} padding={[0, 10, 0, 10]} gap={6}>
      <Layer width={50} height={50}>
        <Knob name="btnLeft" sign="back" size={50} hidden />
      </Layer>
      <TabList name="tabGroup" tabWidth={124} grow />
      <Layer width={50} height={50}>
        <Knob name="btnRight" sign="next" size={50} hidden />
      </Layer>
    </Row>
    <Layer grow>
      <Layer on="glass" height={680} padding={[28, 6, 10, 6]} pin={{ left: 4, right: 4, centreY: 0 }}>
        <BracketCells is="TopDuelRaceItem" name="groupItem" plate={PLATE} factor={4} numbered />
      </Layer>
    </Layer>
  </Column>
)

const lastFour = (
  <Layer name="championNode" pin={FILLED} hidden>
    <Layer on="glass" height={550} padding={[40, 6, 30, 6]} pin={{ left: 4, right: 4, centreY: 0 }}>
      <BracketCells is="TopDuelRaceItem" name="championItem" rounds={2} plate={PLATE} numbered />
    </Layer>
  </Layer>
)

const race = prefab('gui/topDuel/TopDuelRacePreviewPanel', () => (
  <Panel gap={8}>
    <Row height={84} padding={[8, 16, 0, 16]} gap={8}>
      <TabList name="tabStage" tabWidth={150} grow />
      <Entrance name="btnRank" icon="ranking" text="rank.title" size={50} />
      <Knob name="btnHelp" sign="help" size={58} />
    </Row>
    <Layer grow>
      {chooseRounds}
      {groups}
      {lastFour}
    </Layer>
    {glassTime('timeNode')}
    <Column on="glass" gap={0} padding={[6, 20, 8, 20]}>
      <Label name="labTip" look="lightSmall" align="centre" />
      <Label name="labOpen" look="lightSmall" tone="golden" align="centre" />
    </Column>
  </Panel>
))

// ---------------------------------------------------------------- two sides of a match

const supports = (cell: string, count: number) =>
  Array.from({ length: count }, (_, at) => <Item name={`${cell}${at + 1}`} step={10} />)

const SIDE = 344
/** height of the parts below the figures: the players' names and their teams */
const TEAM = 194
const MATCH = TEAM + 334
/** scale of the figures, compared with the hall: in the panel for guesses, and above the player's own rounds */
const LARGER = { guess: 1.75, own: 1.32 } as const

/** a figure on a disc; the right one is turned towards the left one */
const standing = (at: 1 | 2, size: number): SavedNode => {
  const figure = (
    <Layer width={2} height={2} pin={{ centreX: 0, bottom: 62 }}>
      <Holder name="RoleImage" is="RoleImage" width={2} height={2} />
    </Layer>
  )
  return (
    <Layer grow minHeight={330} width={SIDE}>
      <Image image="skin#stage" width={300} height={112} pin={{ bottom: 4 }} />
      <Image name="img_xuwei" image="topDuel#awaited" width={116 * size} height={170 * size} pin={{ bottom: 58 }} />
      {{ ...figure, scale: [at === 1 ? size : -size, size] }}
    </Layer>
  )
}

function PlayerSide({ at, size, children }: { at: 1 | 2; size: number; children?: SavedNode }) {
  return (
    <Column name={`playerNode${at}`} is="TopDuelPlayerCom" gap={4} width={SIDE}>
      {standing(at, size)}
      <Column on="glass" gap={6} padding={[8, 8, 8, 8]}>
        <Image image="skin#glass" sliced pin={FILLED} />
        <Row gap={8} height={66}>
          <Head name="iconRole" size={64} />
          <Column gap={-2} grow>
            <Label name="labName" look="golden" size={25} />
            <Label name="labPower" look="lightSmall" size={21} />
          </Column>
          {children}
        </Row>
        <Layer height={100}>
          <Column name="nodeInfo" gap={4} pin={FILLED} hidden>
            {{ ...(<TeamCells is="TeamInfoPanel2" step={10} />), scale: [0.94, 0.94] }}
            <Layer height={42}>
              {{
                ...(
                  <Row gap={3} pin={{ centreX: 0, centreY: 0 }}>
                    {supports('stItem', 5)}
                    {supports('xlItem', 3)}
                  </Row>
                ),
                scale: [0.74, 0.74],
              }}
            </Layer>
          </Column>
        </Layer>
      </Column>
    </Column>
  )
}

const bet = (
  <Layer width={112} height={56}>
    <Button name="btnBet" size="small" width={112} text="peakDuel.jingcai" means="forward" />
    <Holder name="nodeShine" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
    <Holder name="nodeHand" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
  </Layer>
)

/** `TopDuelTeamCom` */
function Match({ canBet, ...props }: Placed & { canBet: boolean }) {
  return (
    <Layer name="match" is="TopDuelTeamCom" {...props}>
      <Row gap={12} justify="centre" align="stretch" pin={FILLED}>
        {([1, 2] as const).map((at) => (
          <PlayerSide at={at} size={canBet ? LARGER.guess : LARGER.own}>
            {canBet ? bet : undefined}
          </PlayerSide>
        ))}
      </Row>
      <Image image="topDuel#vs" size={170} pin={{ centreX: 0, bottom: 250 }} />
    </Layer>
  )
}

// ---------------------------------------------------------------- the guess

/** the number of players who bet on this side; a tap on it does the same */
const count = (at: 1 | 2) => (
  <Layer name={`btnGuess${at}`} width={150} height={46} with={{ BaseButton: {} }}>
    <Row on="pill" gap={6} justify="centre" padding={[0, 12, 0, 10]} pin={FILLED}>
      <Icon icon="friends" size={32} />
      <Label name={`labCount${at}`} look="lightStrong" size={23} />
    </Row>
  </Layer>
)
const ends = ([1, 2] as const).flatMap((at) => {
  const pin = at === 1 ? { left: 14, top: 4 } : { right: 14, top: 4 }
  return [
    <Image name={`imgWin${at}`} image="topDuel#won" width={87} height={60} pin={pin} hidden />,
    <Image name={`imgLose${at}`} image="topDuel#lost" width={87} height={60} pin={pin} hidden />,
  ]
})

const award = (
  <Column name="award" is="TopDuelAwardItem" on="panelLight" width={152} gap={2} align="centre" padding={[6, 6, 8, 6]}>
    <Layer width={136} height={34}>
      <Image name="imgPro" pin={FILLED} />
      <Label name="labRound" look="count" size={22} align="centre" />
    </Layer>
    <Layer width={136} height={70}>
      <Rewards name="listItem" step={7} gap={2} width={136} />
      <Image name="imgRight" image="skin#checkOn" size={40} pin={{ right: 2, top: 0 }} hidden />
      <Image name="imgDone" image="topDuel#done" width={110} height={44} pin={{ centreX: 0, centreY: 0 }} hidden />
    </Layer>
    <Layer width={136} height={52}>
      <Label name="labState" look="small" align="centre" width={130} />
      <Image name="imgNone" image="topDuel#missed" width={110} height={44} hidden />
      <Layer name="getNode" pin={FILLED} hidden>
        <Button name="btnGet" size="small" text="common.claim" means="forward" taps="give" />
      </Layer>
    </Layer>
  </Column>
)

const line = (is: string) => (
  <Row name={is} is={is} padding={[0, 8, 2, 8]}>
    <RichText name="lbContent" size={21} grow />
  </Row>
)

const prompt = (
  <Row name="prompt" is="TopDuelPromptItem" gap={0} width={72} height={40}>
    <Image name="imgItem" size={34} />
    <Label name="labCount" look="small" size={20} />
  </Row>
)

const chat = (
  <Column name="chat" is="TopDuelChat" gap={6} grow>
    <Layer on="panelLight" grow padding={[0, 0, 0, 0]}>
      <AdapterList
        name="listChat"
        gap={[0, 2]}
        padding={[2, 10, 4, 10]}
        cells={['ChatPlainItem', 'ChatDianFengtem'].map(line)}
        pin={{ left: 0, right: 0, top: 8, bottom: 6 }}
      />
      <Label name="labEmpty" text="topDuel.noLines" tone="inkQuiet" align="centre" pin={{ centreX: 0, centreY: 0 }} />
    </Layer>
    <Row gap={8} height={60}>
      <Input name="editChat" text="topDuel.chat" height={56} grow />
      <Label name="labCount" look="small" align="centre" width={74} />
      <List name="listPrompt" horizontal cell={prompt} gap={2} width={78} height={48} padding={[2, 2, 2, 2]} />
      <Button name="btnSend" text="chat.send" means="agree" size="small" />
    </Row>
  </Column>
)

const battlefield = <Image image="topDuel#battlefield" width={720} height={1000} pin={{ top: 0 }} />

const guess = prefab('gui/topDuel/TopDuelPredictPanel', () => (
  <Panel gap={0}>
    {battlefield}
    <Row height={78} padding={[4, 14, 0, 14]} gap={6}>
      <Row on="pill" height={48} gap={12} padding={[0, 20, 0, 8]} grow>
        <Icon icon="limited" size={38} />
        <Label name="labTitle" look="light" size={23} />
        <Label name="labTime" look="light" tone="golden" size={23} grow />
      </Row>
      <Entrance name="btnTask" icon="quest" text="topDuel.toTasks" size={50} />
      <Entrance name="btnLog" icon="scroll" text="topDuel.toLog" size={50} />
      <Knob name="btnHelp" sign="help" size={56} />
    </Row>
    <Layer grow minHeight={MATCH}>
      <Match canBet pin={FILLED} />
      {ends}
      <Row gap={0} height={56} pin={{ left: 105, right: 105, bottom: TEAM - 2 }}>
        {count(1)}
        <Layer grow height={56}>
          <Button name="btnWatch" size="small" width={146} text="peakDuel.watch" means="danger" hidden />
        </Layer>
        {count(2)}
      </Row>
    </Layer>
    <Column grow gap={6} padding={[14, 20, 4, 20]}>
      {paper}
      <List name="listAward" horizontal gap={8} cell={award} height={186} padding={[2, 4, 4, 4]} />
      {chat}
    </Column>
  </Panel>
))

// ---------------------------------------------------------------- the player's own rounds

const own = prefab('gui/topDuel/TopDuelSelfRacePanel', () => (
  <Panel gap={0}>
    {battlefield}
    <Row height={62} padding={[8, 18, 0, 18]} gap={12}>
      <Row on="pill" height={48} gap={12} padding={[0, 20, 0, 8]} grow>
        <Icon icon="limited" size={38} />
        <Label name="labTitle" look="light" size={23} />
        <Label name="labTime" look="light" tone="golden" size={23} grow />
      </Row>
      <Knob name="btnHelp" sign="help" size={56} />
    </Row>
    <Layer name="matchNode" height={MATCH} hidden>
      <Match canBet={false} pin={FILLED} />
      <Button
        name="btnWatch"
        size="small"
        width={146}
        text="peakDuel.watch"
        means="danger"
        pin={{ centreX: 0, bottom: TEAM + 4 }}
        hidden
      />
    </Layer>
    <Column grow gap={8} padding={[16, 20, 8, 20]}>
      {paper}
      <Column name="flagNode" on="panel" gap={4} align="centre" hidden>
        <Label name="labRule" look="strong" align="centre" width={560} />
        <Label name="labPlace" align="centre" width={560} />
        <Button name="btnGo" text="topDuel.arena" means="agree" />
      </Column>
      <Layer name="img_title" height={38} hidden>
        <Titled text="peakDuel.wodesaicheng" />
      </Layer>
      <Layer grow>
        <Layer name="recordNode" pin={FILLED} hidden>
          <List name="listRecord" cell={battle('TopDuelSelfRecordItem', true)} empty="topDuel.noRecords" pin={FILLED} />
        </Layer>
        <EmptyMark name="img_nothing" text="topDuel.notQualified" pin={{ top: 40 }} />
        <EmptyMark name="markQualified" text="topDuel.qualified" pin={{ top: 40 }} />
      </Layer>
      <Row gap={36} justify="centre">
        <Entrance name="btnAward" icon="gift" text="topDuel.awards" size={66} />
        <Entrance name="btnForm" icon="lineUp" text="peakDuel.lineUp" size={66} />
        <Entrance name="btnRank" icon="ranking" text="rank.title" size={66} />
      </Row>
    </Column>
  </Panel>
))

export default [page, hall, race, guess, own]
