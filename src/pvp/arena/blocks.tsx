// What screens of fights between players are built from.
import type { Child } from '../../engine/jsx/jsx-runtime'
import { PlaceMark } from '../../ranks/blocks'
import {
  Button,
  Column,
  FILLED,
  Grid,
  Head,
  Holder,
  Icon,
  Image,
  Item,
  Knob,
  Label,
  Layer,
  List,
  type Placed,
  placed,
  Rewards,
  Row,
} from '../../ui/blocks'
import { BlankHint } from '../../ui/blocks/frames'

/** `ArenaAwardItem`: a band of places and what it brings */
export function BandRow({ name, own }: { name: string; own?: boolean }) {
  return (
    <Row name={name} is="ArenaAwardItem" on={own ? 'rowOwn' : 'row'} height={112} gap={10} padding={[0, 12, 6, 10]}>
      <Layer width={112} height={72}>
        <Image name="rank_icon" size={66} pin={{ centerX: 0, centerY: 0 }} />
        <Layer name="img_zsdi" pin={FILLED}>
          <Label name="lab_rankl" look="heading" size={27} align="center" pin={{ left: 0, right: 0, centerY: 0 }} />
        </Layer>
      </Layer>
      <Row name="awardNode" gap={6} grow>
        {[0, 1, 2, 3].map((at) => (
          <Item name={`item${at}`} step={5} />
        ))}
      </Row>
      <Label name="labNull" text="common.wsb" tone="inkQuiet" grow hidden />
    </Row>
  )
}

/** `ArenaTaskRing`: the task at hand, and its award inside a ring that closes */
export function TaskRingButton({ name = 'btnTask' }: { name?: string }) {
  const ring = <Image name="imgPro" image="arena1#img_ring" size={96} />
  const Sprite = { ...ring.components.Sprite, mode: 'filled', fillFrom: 'counterclockwise' }
  return (
    <Layer name={name} is="ArenaTaskRing" width={104} height={128} with={{ XButton: {} }}>
      <Image image="skin#medal" size={96} pin={{ top: 0 }} />
      <Layer width={96} height={96} pin={{ top: 0, centerX: 0 }}>
        {{ ...ring, components: { ...ring.components, Sprite } }}
      </Layer>
      <Holder name="nodeEffYuan" width={2} height={2} pin={{ top: 47, centerX: 0 }} />
      <Image name="imgItem" size={56} pin={{ top: 19, centerX: 0 }} />
      <Image name="imgGot" image="skin#checkOn" size={44} pin={{ top: 46, right: 4 }} hidden />
      <Layer on="pill" height={32} pin={{ left: 4, right: 4, bottom: 0 }}>
        <Label name="labTask" look="lightSmall" size={20} align="center" pin={{ left: 6, right: 6, centerY: 1 }} />
      </Layer>
    </Layer>
  )
}

/** yesterday's place, and what it has brought */
export function YesterdayButton(props: Placed) {
  return (
    <Column name="nodeYesterday" width={116} gap={0} align="center" {...props}>
      <Layer name="btnRankAward" width={92} height={84} with={{ XButton: {} }}>
        <Image name="xbg" image="icon#chestGold" size={80} pin={{ centerX: 0, top: 2 }} />
        <Image
          name="imgBulebu"
          image="arena1#img_ready"
          width={84}
          height={32}
          pin={{ centerX: 0, bottom: 0 }}
          hidden
        />
      </Layer>
      <Label name="lbLastRank" look="lightSmall" size={20} align="center" width={116} />
    </Column>
  )
}

/** the thing that a challenge takes, how many there are, and the way to more */
export function Challenges({ on = 'pill', ...props }: Placed & { on?: 'pill' | 'hollow' }) {
  return (
    <Row on={on} height={50} gap={4} padding={[0, 4, 0, 6]} width={168} {...props}>
      <Image name="imgDJ" size={42} />
      <Label name="labPower" look={on === 'pill' ? 'light' : 'strong'} size={24} align="center" grow />
      <Knob name="btnAdd" sign="plus" size={42} />
    </Row>
  )
}

/** Who the player is, and how he stands here. */
export function OwnStanding({
  children,
  on = 'panel',
}: {
  children?: ReturnType<typeof Row>
  on?: 'panel' | 'rowOwn'
}) {
  return (
    <Row on={on} height={132} gap={12} padding={[0, 14, 0, 12]}>
      <Head name="iconRole" size={92} />
      <Column grow gap={0}>
        <Label name="labName" look="strong" />
        <Label name="labInfo" look="small" tone="power" />
        <Row gap={6} height={34}>
          <Icon icon="arenaCoin" size={30} />
          <Label name="labScore" look="strong" size={24} grow />
        </Row>
      </Column>
      <PlaceMark width={110} height={84} />
      {children}
    </Row>
  )
}

// ---------------------------------------------------------------- after the fight

type Side = 'L' | 'R'

const scores = (side: Side) => (
  <Row name={`boxScoll${side}`} gap={6} justify="center" height={36}>
    <Icon icon="arenaCoin" size={30} />
    <Label name={`labScore${side}`} look="light" />
    <Label name={`labScoreAdd${side}`} look="light" size={22} tone={side === 'L' ? 'golden' : 'lightQuiet'} />
  </Row>
)

function Fighter({ side, children }: { side: Side; children: Child }) {
  return (
    <Column width={210} gap={4} align="center">
      <Head name={`iconRole${side}`} size={104} />
      <Label name={`labName${side}`} look="lightStrong" align="center" width={200} />
      {children}
    </Column>
  )
}

const won = (
  <Column gap={6}>
    <Label name="awardName" look="lightStrong" align="center" />
    <Layer name="aList" height={104}>
      <Grid name="aBox" columns={6} gap={14} justify="center" pin={{ left: 10, right: 10, top: 2 }}>
        <Item name="refNode" step={5} />
      </Grid>
      <Label name="labNull" text="common.noaward" look="light" align="center" pin={{ left: 0, right: 0 }} hidden />
    </Layer>
  </Column>
)

const lost = (
  <Column gap={8}>
    <Column name="bAwardGroup" gap={4} hidden>
      <Label text="common.getawardtxt" look="lightStrong" align="center" />
      <Rewards name="aBox" />
    </Column>
    <Column name="bGroup" gap={4}>
      <Row justify="center">
        <Button name="btnAdvice" means="agree" size="small" hidden />
      </Row>
      <Label name="tName" look="lightStrong" align="center" />
      <List
        name="upList"
        horizontal
        centre
        gap={14}
        height={100}
        cell={<Layer name="hint" is="LoseUpCombatItem" width={104} height={92} with={{ Sprite: { size: 'custom' } }} />}
      />
    </Column>
  </Column>
)

const PLACES = [
  'team',
  'btnData',
  'spitBtn',
  'btnLeft',
  'btnRigth',
  'itemType',
  'PartnerSucLoseItem',
  'typeBox',
] as const
const WON = { places: ['uBox'], words: ['extLabel', 'TipLabel', 'hurtLabel'] } as const
const LOST = {
  places: ['pBox', 'LoseTiShengItem'],
  words: ['extLabel', 'hurtLabel', 'labNextAward', 'labPower', 'win_title'],
} as const

/** What the common result windows look for; here the statistics have a window of their own. */
function Unseen({ places, words }: typeof WON | typeof LOST) {
  return (
    <Layer name="unseen" width={10} height={10} hidden>
      {[...PLACES, ...places].map((name) => (
        <Holder name={name} />
      ))}
      {words.map((name) => (
        <Label name={name} />
      ))}
    </Layer>
  )
}

interface DuelResultProps {
  isWon: boolean
  /** it moves ranks */
  ranked?: boolean
  /** what is told of either side; its score when absent */
  about?: (side: Side) => Child
}

/** The end of a fight between two players, for windows on `ComSucWin` and `ComLoseWin`. */
export function DuelResult({ isWon, ranked = true, about = scores }: DuelResultProps) {
  const height = ranked ? { won: 500, lost: 570 } : { won: 470, lost: 500 }
  return placed({ width: 700, height: isWon ? height.won : height.lost }, 'result', { Layout: {}, BlockInput: {} }, [
    isWon && <Image image="skin#rays" size={720} pin={{ top: -460 }} />,
    <Column on="glass" pin={FILLED} gap={14} padding={[18, 24, 16, 24]}>
      <Label name="aName" look="golden" size={28} align="center" />
      <Row justify="center" gap={30} align="start">
        <Fighter side="L">{about('L')}</Fighter>
        <Label sign="VS" look="windowTitle" align="center" width={90} />
        <Fighter side="R">{about('R')}</Fighter>
      </Row>
      {ranked && (
        <Row justify="center" gap={10} height={42}>
          <Label text="arena.nowRank" look="light" />
          <Label name="lbNowRank" look="golden" size={30} />
          <Image name="imgChange" image="common1#img_shengjiang01" size={30} />
          <Label name="lbRankChange" look="lightStrong" />
        </Row>
      )}
      {isWon ? won : lost}
    </Column>,
    <Holder name="anim" width={600} height={190} pin={{ top: -190 }} />,
    <Button name="playBtn" text="fight.statistics" means="neutral" size="small" pin={{ right: 20, top: 14 }} />,
    <Row name="btnGroup" hidden pin={{ bottom: -104 }}>
      <Layer name="backBtn">
        <Label name="xtxt0" />
      </Layer>
      <Layer name="againBtn">
        <Label name="xtxt1" />
      </Layer>
    </Row>,
    isWon ? <Unseen {...WON} /> : <Unseen {...LOST} />,
    <BlankHint pin={{ bottom: -74 }} />,
  ])
}
