// Lines of the chat, in the form that their cells need.
import type { Child } from '../../engine/jsx/jsx-runtime'
import { TeamCells } from '../../formations/panels/blocks'
import {
  Button,
  Column,
  FILLED,
  Head,
  Holder,
  Icon,
  Image,
  Label,
  Layer,
  Link,
  type Placed,
  RichText,
  Row,
} from '../../ui/blocks'

/** with a title above, which is wider */
const HEAD = 72
/** the greatest width of text in a bubble */
const WIDEST = 420

/** The places where a bubble sparkles: on its frame, which leaves room for the tail. The player's own bubbles are mirrored. */
export function Corners({ own = false }: { own?: boolean }) {
  // The side with the tail keeps 20 free, the other side 8. Corner 1 is thus at left 20 in another
  // player's bubble and at right 20 in the player's own. Numbers follow the shape of the bubble,
  // not the screen, so one `effect` value lights the same part of both.
  const [tail, end] = own ? [{ right: 20 }, { left: 8 }] : [{ left: 20 }, { right: 8 }]
  // drawCorners looks these holders up as bbEffect1 to bbEffect4, so the names must stay in step
  // with its CORNERS. They are tiny because they only mark the point where a skeleton is attached.
  return (
    <Layer pin={FILLED}>
      <Holder name="bbEffect1" width={2} height={2} pin={{ ...tail, top: 6 }} hidden />
      <Holder name="bbEffect2" width={2} height={2} pin={{ ...end, top: 6 }} hidden />
      <Holder name="bbEffect3" width={2} height={2} pin={{ ...tail, bottom: 6 }} hidden />
      <Holder name="bbEffect4" width={2} height={2} pin={{ ...end, bottom: 6 }} hidden />
    </Layer>
  )
}

interface SaidProps {
  /**
   * Serves both as the name of the row and as the cell class that fills it.
   */
  is: string
  /** the player's own line: the head is on the right */
  own?: boolean
  children?: Child
}

/** A player's head and name, with the line below them. */
export function Said({ is, own = false, children }: SaidProps) {
  // The 26 on top moves the head down to make room for the title above it.
  const head = (
    <Column width={HEAD} padding={[26, 0, 0, 0]}>
      <Head name="RoleIcon" size={HEAD} />
    </Column>
  )
  const vip = <Image name="imgVip" width={66} height={27} hidden />
  const name = <Label name="lbName" look="lightSmall" tone={own ? 'lightGood' : 'golden'} />
  // The name always stands next to the head: the player's own line has the head on the right, so
  // the badge comes first and the name last, and other lines are the reverse.
  const words = (
    <Column grow gap={4} align={own ? 'end' : 'start'}>
      <Row gap={6}>{own ? [vip, name] : [name, vip]}</Row>
      {children}
    </Column>
  )
  return (
    <Row name={is} is={is} align="start" gap={28}>
      {own ? [words, head] : [head, words]}
    </Row>
  )
}

/** the text in the speaker's bubble, with the quoted line */
export const words = (own = false) => [
  <Layer
    name="boxContnet"
    minWidth={110}
    minHeight={88}
    padding={own ? [24, 48, 20, 32] : [24, 32, 20, 48]}
    with={{ BaseButton: {} }}
  >
    <Image name="imgBubble" image="skin#bubble" sliced flip={own} pin={FILLED} />
    <Corners own={own} />
    <RichText name="lbContent" most={WIDEST} />
  </Layer>,
  <Layer name="boxQuote" on="glass" padding={[8, 16, 8, 16]} hidden>
    <RichText name="lbQuote" look="lightSmall" most={WIDEST - 40} />
  </Layer>,
]

/**
 * The picture fits exactly: 540 less 14 of padding on each side leaves 512. A change to the width
 * or the padding has to change the picture's width too.
 */
export const Purchase = () => (
  <Column on="panelLight" width={540} gap={6} padding={[10, 14, 12, 14]}>
    <Image name="imgBg" width={512} height={128} />
    <RichText name="lbContent" />
    <Row justify="end">
      <Link name="lbLink" text="chat.go" />
    </Row>
  </Column>
)

/**
 * With 10 of padding on each side, 528 of the width remain for the team's cells below the power.
 */
export const TeamShare = () => (
  <Column name="boxTeam" on="panelLight" width={548} gap={6} padding={[12, 10, 14, 10]}>
    <Label name="lbPower" look="strong" tone="power" align="centre" />
    <TeamCells is="TeamInfoPanel6" step={7} />
  </Column>
)

/**
 * The side is appended to each name, so that one cell can address both fighters: "L" gives
 * RoleIconL, lbNameL, lbPowerL and imgStateL.
 */
const Fighter = ({ side }: { side: 'L' | 'R' }) => (
  <Column width={200} gap={2} align="centre">
    <Head name={`RoleIcon${side}`} size={76} />
    <Label name={`lbName${side}`} look="small" align="centre" width={196} />
    <Label name={`lbPower${side}`} look="small" tone="power" align="centre" width={196} />
    <Image name={`imgState${side}`} width={64} height={44} pin={{ top: 0, right: 6 }} />
  </Column>
)

/**
 * lbNoData and boxFight both start visible, so the cell has to hide the one that doesn't apply.
 * The fighters' row needs 200 + 60 + 200 and two gaps of 8, which is 476 of the 524 inside the
 * padding.
 */
export const BattleShare = () => (
  <Column on="panelLight" width={548} gap={8} padding={[12, 12, 14, 12]}>
    <Label name="lbNoData" text="chat.noBattle" look="small" align="centre" />
    <Column name="boxFight" gap={8}>
      <Label name="lbTitle" look="strong" align="centre" />
      <Label name="lbPower" look="small" tone="power" align="centre" hidden />
      <Row gap={8} justify="centre">
        <Fighter side="L" />
        <Icon icon="arena" size={60} />
        <Fighter side="R" />
      </Row>
      <Row justify="centre">
        <Button name="btnVideo" text="chat.watch" means="agree" size="row" />
      </Row>
    </Column>
  </Column>
)

/**
 * The fish ends at 14 + 124 = 138 and the text starts at 152, which leaves a gap of 14. fishBtn
 * fills the box and comes last, so that a tap anywhere on the card reaches it; lbTitle is outside
 * that area.
 */
export const CatchShare = () => (
  <Column gap={4}>
    <Layer name="boxFish" width={430} height={150}>
      <Image name="imgBg" pin={FILLED} />
      <Image name="fishImg" size={124} pin={{ left: 14, top: 13 }} />
      <Column gap={2} pin={{ left: 152, right: 14, centreY: 0 }}>
        <Label name="fishName" look="lightStrong" size={28} />
        <Label name="perfactTxt" look="light" size={23} />
        <Label name="jifenTxt" look="light" size={23} />
      </Column>
      <Layer name="ranktxtBg" on="pill" minWidth={127} height={36} padding={[0, 11, 2, 11]} pin={{ right: 8, top: 8 }}>
        <Label name="rankTxt" look="golden" size={20} align="centre" />
      </Layer>
      <Layer name="fishBtn" pin={FILLED} with={{ BaseButton: {} }} />
    </Layer>
    <Label name="lbTitle" look="lightSmall" size={20} />
  </Column>
)

/**
 * The text grows into what the button leaves: 548 less padding of 14 and 20 and the gap of 12
 * gives 502 for the two together.
 */
export const Recruit = () => (
  <Row on="panelLight" width={548} gap={12} padding={[14, 14, 16, 20]}>
    <RichText name="lbContent" grow />
    <Button name="btn" text="chat.look" means="agree" size="row" />
  </Row>
)

/**
 * Each place is a cell of its own, named item1, item2 and so on. RoleIcon and boxGuild are both 72
 * wide, so showing one instead of the other needs no other measures. The 70 on the left keeps them
 * off the start of the background picture.
 */
const LikedPlace = ({ place }: { place: number }) => (
  <Layer name={`item${place}`} is="ChatRankInfoItem" height={96}>
    <Image name="imgRankBg1" pin={FILLED} />
    <Row gap={10} padding={[0, 14, 4, 70]} pin={FILLED}>
      <Head name="RoleIcon" size={72} />
      <Layer name="boxGuild" width={72} height={72} with={{ BaseButton: {} }} hidden>
        <Image name="compGuild" image="icon#lineUp" size={68} />
        <Label name="labLevel" look="count" size={20} align="centre" pin={{ left: 0, right: 0, bottom: 0 }} />
      </Layer>
      <Label name="lbName" look="strong" grow />
      <Layer name="btnZan" width={60} height={60} with={{ BaseButton: {} }}>
        <Image name="imgZan" size={52} />
      </Layer>
      <Label name="labZan" look="small" width={54} />
    </Row>
  </Layer>
)

/**
 * The layout has exactly three places; showing a fourth would need another LikedPlace here.
 */
export const Ranking = () => (
  <Column on="panelLight" width={548} gap={8} padding={[12, 12, 14, 12]}>
    <Label name="lbTitle" look="strong" align="centre" />
    <LikedPlace place={1} />
    <LikedPlace place={2} />
    <LikedPlace place={3} />
  </Column>
)

/** how many lines wait */
export const Count = ({ name = 'imgRed', ...props }: Placed) => (
  <Layer name={name} width={34} height={34} hidden {...props}>
    <Image image="common1#red_01" pin={FILLED} />
    <Label name="lbRed" look="count" size={20} align="centre" pin={{ left: 2, right: 2, top: 3 }} />
  </Layer>
)

/** One chat line on another screen. */
export function ChatLine(props: Placed) {
  // ChatAllItem fills lbContent and shows the icon with its first line, so an empty row has no
  // icon. The caller's props come last and can therefore replace the height and the gap.
  return (
    <Row is="ChatAllItem" height={30} gap={6} {...props}>
      <Icon name="btn_chat1" icon="chat" size={28} hidden />
      <RichText name="lbContent" look="lightSmall" size={20} grow />
    </Row>
  )
}
