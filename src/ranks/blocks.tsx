// Parts of screens that show rankings: a small box for a feature's page, rows, and the first three places as figures.
import {
  BlankHint,
  Button,
  Column,
  FILLED,
  Head,
  Holder,
  Icon,
  Image,
  Label,
  Layer,
  List,
  type Placed,
  Rewards,
  RichText,
  Row,
} from '../ui/blocks'

// ---------------------------------------------------------------- a row

/** A place as a medal or a number. */
export function PlaceMark({
  rank = 'labRank',
  image = 'imgRank',
  ...props
}: Placed & { rank?: string; image?: string }) {
  // The medal and the number share one centred spot. `showPlace` fills one and blanks the other:
  // place 2 gives the image `rank1#rank_2` and an empty label, place 12 hides the image and writes
  // 12. A second mark in the same view needs other names, as the player's own row in
  // `awardsWindow` has.
  return (
    <Layer width={74} height={70} {...props}>
      <Image name={image} size={64} pin={{ centreX: 0, centreY: 0 }} />
      <Label name={rank} look="heading" align="centre" pin={{ left: 0, right: 0, centreY: 0 }} />
    </Layer>
  )
}

/** A row of a ranking (`RankItem`). */
export function RankRow({
  name,
  own,
  value = 200,
  ...props
}: Placed & { name: string; own?: boolean; value?: number }) {
  // One layout serves many rankings, so parts that just some of them need, such as the guild's
  // flag, the likes, the awards and `btnCheck`, start hidden until the cell turns them on.
  // `showPlace`, `showBadge` and `showFlag` find their parts by the names used here. The spread
  // comes after the defaults, so a caller's value wins: the page's own row passes `height={100}`
  // and replaces 116.
  return (
    <Row
      name={name}
      is="RankItem"
      on={own ? 'rowOwn' : 'row'}
      height={116}
      gap={10}
      // the player's own row lies in a bar, and its text may have three lines
      padding={own ? [0, 18, 2, 8] : [0, 18, 6, 8]}
      {...props}
    >
      <Layer width={74} height={70}>
        <PlaceMark pin={FILLED} />
        <Label name="labNone" text="common.wsb" look="small" align="centre" pin={{ left: 0, right: 0 }} hidden />
      </Layer>
      <Layer name="nodeRole" width={82} height={82}>
        <Head name="compRole" size={82} />
        <Label name="labLevel" look="count" size={20} align="right" pin={{ right: 4, bottom: -4 }} hidden />
      </Layer>
      <Layer name="btnGuild" width={84} height={84} with={{ BaseButton: {} }} hidden>
        <Holder name="compGuild" width={84} height={84} />
      </Layer>
      <Column grow gap={0}>
        <RichText name="labInfo" with={{ RichEventComp: {} }} />
        <Label name="labNull" text="rank.rank_null" tone="inkQuiet" hidden />
      </Column>
      <Image name="imgFloat" width={72} height={34} hidden />
      <Row name="btnLike" gap={2} width={84} height={60} with={{ BaseButton: {} }} hidden>
        <Image name="imgLike" size={40} />
        <Label name="labLike" look="small" />
      </Row>
      <RichText name="labValue" look="strong" tone="power" size={23} align="right" width={value} />
      <Rewards name="listAwards" width={216} step={7} gap={4} hidden />
      <Button name="btnCheck" size="small" width={92} text="rank.check" means="neutral" hidden />
    </Row>
  )
}

/** The titles of the columns. */
export function RankHeads() {
  // The first title is 74 wide, like the place mark in `RankRow`; change both together or the
  // title drifts away from its column. The labels have no text here because the titles depend on
  // the ranking: `thirdHead` picks the one for awards or the one for values.
  return (
    <Row height={34} gap={10} padding={[0, 24, 0, 16]}>
      <Label name="labT1" look="small" align="centre" width={74} />
      <Label name="labT2" look="small" grow />
      <Label name="labT3" look="small" align="right" width={230} />
    </Row>
  )
}

// ---------------------------------------------------------------- the first three

const MEDALS = ['goldMedal', 'silverMedal', 'bronzeMedal'] as const
/**
 * Room at the bottom of a slot for the name and value in `nodeInfo`. The stage, the figure, the
 * tap area and the medal are all pinned relative to it. `nodeInfo` has no fixed height, so this
 * number has to follow if its text grows.
 */
const PLATE = 66
/**
 * The slots of places 2 and 3 are shorter by this much: 296 instead of 330 at the default height.
 * Slots are pinned to the bottom, so their tops end lower while the figures stand on one level.
 */
const LOWER = 34

interface SlotProps {
  place: 1 | 2 | 3
  width: number
  /**
   * Height of the winner's slot; the other two lose `LOWER` from it.
   */
  height: number
}

function Slot({ place, width, height }: SlotProps) {
  // Distance from the centre, with 8 between neighbours. At a width of 218 the first place gets 0,
  // the second -226 and the third 226. The position thus comes from the place and not from the
  // order of the children.
  const middle = (place === 1 ? 0 : place === 2 ? -1 : 1) * (width + 8)
  // Height of the stage image, in proportion to the slot: 92 for a width of 218, 71 for 168. Half
  // of it is added to `PLATE` below, so a figure stands near the middle of the stage, at 66 + 46 =
  // 112 in the wider slot.
  const disc = Math.round(width * 0.42)
  const tall = place === 1 ? height : height - LOWER
  // The holder for the figure is a mere point of 2 by 2 and gives no area to tap, so `btnArea`
  // covers the slot above the plate instead. The flag of a guild gets a button of its own over the
  // same stage, hidden at first.
  return (
    <Layer name={`slot${place}`} is="RankModelItem" width={width} height={tall} pin={{ centreX: middle, bottom: 0 }}>
      <Image image="skin#stage" width={width} height={disc} pin={{ bottom: PLATE - 4 }} />
      <Image
        name="imgEmpty1"
        image="common1#nobody"
        with={{ VacantMark: {} }}
        size={150}
        opacity={190}
        pin={{ bottom: PLATE + disc * 0.5 - 2 }}
      />
      <Holder name="RoleImage" is="RoleImage" width={2} height={2} pin={{ centreX: 0, bottom: PLATE + disc * 0.5 }} />
      <Layer name="btnArea" pin={{ left: 20, right: 20, top: 20, bottom: PLATE }} with={{ BaseButton: {} }} />
      <Layer width={110} height={110} pin={{ centreX: 0, bottom: PLATE + disc * 0.5 }}>
        <Layer name="nodeGuild" width={110} height={110} pin={{ loose: true }} hidden>
          <Layer name="btnGuild" pin={FILLED} with={{ BaseButton: {} }}>
            <Holder name="compGuild" width={110} height={110} />
          </Layer>
        </Layer>
      </Layer>
      <Column name="nodeInfo" on="glass" gap={-4} padding={[3, 6, 6, 6]} pin={{ left: 0, right: 0, bottom: 0 }}>
        <Label name="labName" look="light" size={23} align="centre" />
        <Layer name="imgInfoBg" height={30}>
          <Label name="labValue1" look="golden" size={22} align="centre" pin={{ left: 0, right: 0 }} />
        </Layer>
      </Column>
      <Image name="imgFloat" width={72} height={34} pin={{ right: 6, top: 44 }} hidden />
      <Layer width={52} height={52} pin={{ left: 10, bottom: PLATE + disc * 0.5 + 128 }}>
        <Image image={`skin#${MEDALS[place - 1]}`} size={52} pin={{ left: 0, top: 0 }} />
        <Label text={`common.rank${place}`} look="lightStrong" size={24} pin={{ left: 19, top: 7 }} />
      </Layer>
    </Layer>
  )
}

interface FiguresProps extends Placed {
  /** the place for each child of the node */
  order?: readonly (1 | 2 | 3)[]
  /**
   * Width of one slot, not of the whole group: three slots of 218 with two gaps of 8 need 670.
   */
  width?: number
  /**
   * Height of the whole group and of the winner's slot.
   */
  height?: number
}

/** The first three places as figures (`RankModelItem`), with the winner in the middle. */
export function RankFigures({
  name = 'nodeModels',
  order = [3, 2, 1],
  width = 218,
  height = 330,
  ...props
}: FiguresProps) {
  // `order` decides just the order of the child nodes; on the screen each place keeps its spot.
  // Code that fills the children by their index has to use the same order. `RankWin` passes [1, 2,
  // 3], the page keeps the default. `width` is taken out of the props and goes to the slots, so
  // the layer itself does not receive it.
  return (
    <Layer name={name} height={height} {...props}>
      {order.map((place) => (
        <Slot place={place} width={width} height={height} />
      ))}
    </Layer>
  )
}

// ---------------------------------------------------------------- beside a feature's content

const line = (
  <Row name="line" is="RankCompItem" height={36} gap={6}>
    <Image name="imgRank" size={34} />
    <Label name="labName" look="small" tone="ink" grow />
    <Label name="labValue" look="small" tone="power" align="right" width={110} />
  </Row>
)

/**
 * Both tabs grow alike, so they divide the width of `nodeTabs`: in `RankLine` each gets 75 of the
 * 150.
 */
const tab = (name: string) => (
  <Layer name={name} grow height={44} with={{ XButton: {} }}>
    <Label name="xtxt" look="light" size={22} align="centre" pin={{ left: 4, right: 4 }} />
  </Layer>
)

/**
 * A small ranking (`RankComp`). `this.get('rankComp', RankComp)?.setViewData({ ranks: [RankEnum.Type.Kunlun] })` fills
 * it.
 */
export function RankBox({ name = 'rankComp', width = 330, ...props }: Placed) {
  // `RankLine` uses the same component, so the names of the parts must agree in both layouts. The
  // list has room for three lines, 3 × 36 = 108 of its 114. `imgOne` and `imgBoth` fill the same
  // area, and the second starts hidden, as do the tabs and the awards. `labNone` lies over the
  // list of awards and is meant for when that list is empty.
  return (
    <Column name={name} is="RankComp" width={width} gap={6} padding={[12, 16, 16, 16]} {...props}>
      <Image name="imgOne" image="skin#panel" sliced pin={FILLED} />
      <Image name="imgBoth" image="skin#panel" sliced pin={FILLED} hidden />
      <Row height={44} gap={6}>
        <Icon icon="ranking" size={40} />
        <Label name="labTitle" look="strong" grow />
        <Button name="btnCheck" size="small" width={84} height={44} text="rank.all" means="neutral" />
      </Row>
      <Row name="nodeTabs" height={44} gap={0} hidden>
        <Image name="imgBothBg" image="rank1#img_both" pin={FILLED} />
        {tab('btnTabSingle')}
        {tab('btnTabGuild')}
      </Row>
      <List name="listView" cell={line} gap={0} height={114} padding={[0, 0, 0, 0]} virtual={false} />
      <Row height={34} gap={6}>
        <Label name="labMyIndex" look="small" grow />
        <Label name="labMyValue" look="small" tone="power" align="right" />
      </Row>
      <Column name="nodeAwards" gap={4} hidden>
        <Layer name="imgLine" fill="#c9a56699" height={2} />
        <Layer height={84}>
          <Image name="imgAwards" pin={FILLED} />
          <Rewards name="listAwards" step={7} gap={4} pin={FILLED} />
          <Label name="labNone" text="rank.noAwards" look="small" align="centre" pin={{ left: 0, right: 0 }} hidden />
        </Layer>
      </Column>
    </Column>
  )
}

/**
 * `iconRole` and `compGuild` take the same spot, one for rankings of players and one for rankings
 * of guilds, and the flag starts hidden. The medal is pinned at negative offsets so that it juts
 * out over the corner. The height of 64 and the list's padding of 2 above and below make up the
 * strip's 68.
 */
const head = (
  <Row name="line" is="RankHeadItem" width={184} height={64} gap={6}>
    <Layer width={62} height={62}>
      <Head name="iconRole" size={60} />
      <Holder name="compGuild" width={60} height={60} hidden />
      <Image name="imgRank" size={28} pin={{ left: -6, top: -4 }} />
    </Layer>
    <Column grow gap={0}>
      <Label name="labName" look="lightSmall" />
      <Label name="labValue" look="lightSmall" tone="golden" />
    </Column>
  </Row>
)

/**
 * A ranking in a strip (`RankComp`): the heads of the first three players, a button for the whole ranking, and the
 * player's own place below.
 */
export function RankLine({ name = 'rankComp', ...props }: Placed) {
  // The strip has no place for the backgrounds, the line and the title of `RankBox`, but
  // `RankComp` serves both layouts. The hidden layer `unseen` at the end therefore holds nodes
  // with those names, so that a lookup by name finds a node here too. Remove one only if the
  // component does without it.
  return (
    <Column name={name} is="RankComp" on="glass" gap={0} padding={[6, 12, 6, 14]} {...props}>
      <Row height={68} gap={8}>
        <List name="listView" horizontal cell={head} gap={2} height={68} padding={[2, 0, 2, 0]} virtual={false} grow />
        <Button name="btnCheck" size="small" width={84} height={46} text="rank.all" means="neutral" />
      </Row>
      <Row height={54} gap={10}>
        <Row name="nodeTabs" width={150} height={42} gap={0} hidden>
          <Image name="imgBothBg" image="rank1#img_both" pin={FILLED} />
          {tab('btnTabSingle')}
          {tab('btnTabGuild')}
        </Row>
        <Label name="labMyIndex" look="lightSmall" />
        <Label name="labMyValue" look="lightSmall" tone="golden" grow />
        <Layer name="nodeAwards" width={190} height={54} hidden>
          <Rewards name="listAwards" step={9} gap={4} height={54} padding={[2, 0, 2, 0]} pin={FILLED} />
          <Label
            name="labNone"
            text="rank.noAwards"
            look="lightSmall"
            align="right"
            pin={{ left: 0, right: 0 }}
            hidden
          />
        </Layer>
      </Row>
      <Layer name="unseen" width={0} height={0} hidden pin={{ left: 0 }}>
        {['imgOne', 'imgBoth', 'imgLine', 'imgAwards'].map((part) => (
          <Holder name={part} />
        ))}
        <Label name="labTitle" />
      </Layer>
    </Column>
  )
}

/** A strip with the first three places of a ranking (`TopRankPanel`). `setRank` chooses the ranking. */
export function TopRankStrip({ name = 'topRank', ...props }: Placed) {
  // `TopRankPanel` builds the names `labName1` to `labName3` and `labExp1` to `labExp3` from the
  // place, so they have to match this loop. The medals are fixed images, since row 1 is the first
  // place whatever the ranking. `awardNode` starts hidden and appears once there are awards to
  // show.
  return (
    <Row name={name} is="TopRankPanel" on="panel" gap={16} {...props}>
      <Column width={196} gap={2}>
        <Label name="labTitle" look="strong" />
        <Label name="labMyRank" look="small" />
        <Label name="labMyExp" look="small" tone="power" />
        <Row name="awardNode" gap={0} hidden>
          <Rewards name="listAward" width={190} step={8} gap={4} centre={false} />
        </Row>
      </Column>
      <Column grow gap={0}>
        {([1, 2, 3] as const).map((place) => (
          <Row height={38} gap={6}>
            <Image image={`rank1#rank_${place}`} size={34} />
            <Label name={`labName${place}`} look="small" tone="ink" grow />
            <Label name={`labExp${place}`} look="small" tone="power" align="right" width={100} />
          </Row>
        ))}
      </Column>
      <Button name="labClick" size="small" width={84} text="rank.all" means="neutral" />
    </Row>
  )
}

/** The former place and the new one, for a `PlaceChangeWin`. */
export function PlaceChange() {
  // Both sides are 140 wide, which keeps `imgUp` in the middle. The left side has one part more,
  // `imgNoRank`, for a player who had no place before; the new place needs no such text. None of
  // these parts starts hidden, so the view has to turn off those that do not fit, such as the
  // number where a medal is shown.
  return (
    <Layer width={640} height={330}>
      <Image name="imgBg" pin={FILLED} />
      <Layer name="nodeEff" width={2} height={2} pin={{ top: 30, centreX: 0 }} />
      <Row justify="centre" gap={26} pin={{ left: 0, right: 0, bottom: 54 }}>
        <Layer width={140} height={110}>
          <Label name="imgNoRank" text="common.wsb" look="lightStrong" align="centre" pin={{ left: 0, right: 0 }} />
          <Image name="imgRank1" size={96} pin={{ centreX: 0, centreY: 0 }} />
          <Label name="labRank1" look="golden" size={52} align="centre" pin={{ left: 0, right: 0, centreY: 0 }} />
        </Layer>
        <Image name="imgUp" size={64} />
        <Layer width={140} height={110}>
          <Image name="imgRank2" size={96} pin={{ centreX: 0, centreY: 0 }} />
          <Label name="labRank2" look="golden" size={52} align="centre" pin={{ left: 0, right: 0, centreY: 0 }} />
        </Layer>
      </Row>
      <BlankHint />
    </Layer>
  )
}
