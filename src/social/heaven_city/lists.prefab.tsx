/*
 * Lays out three screens of the city as prefabs: the reward window, the calendar of the week and
 * the page of activities by kind. The cells of their lists are built once as templates and handed
 * to the lists, and a cell with an "is" names the component that goes with it. Nothing here fills
 * in data: names of nodes are the handles for that, and parts marked hidden stay out of sight
 * until something shows them. Sizes depend on one another, since the fixed list heights are
 * reckoned from the heights of the cells.
 */
import type { Child } from '../../engine/jsx/jsx-runtime'
import { prefab } from '../../engine/jsx/prefab'
import { PageTab } from '../../role/widgets/PageTab'
import {
  Button,
  Buttons,
  Column,
  Entrance,
  FILLED,
  Holder,
  Image,
  Item,
  Knob,
  Label,
  Layer,
  List,
  Page,
  Rewards,
  RichText,
  Row,
  Tabs,
  Window,
} from '../../ui/blocks'

/**
 * Keeps the award list off the edges of its panel: of 272 in height, 272 - 14 - 14 = 244 are left
 * for the cells.
 */
const INSIDE = { left: 14, right: 14, top: 14, bottom: 14 } as const

/**
 * The list and the note about no rewards share one panel, so showing the note doesn't change the
 * height of the window. The note starts hidden and must be switched on for an empty list.
 */
const rewards = prefab('gui/heavenscene/HeavenRewardWin', () => (
  <Window title="heaven.rewards">
    <RichText name="labSubtitle" look="strong" align="centre" width={520} />
    <Layer height={272} on="panelLight">
      <List name="listAward" columns={4} cell={<Item name="item" step={2} />} gap={12} pin={INSIDE} />
      <Label name="labNoReward" tone="inkQuiet" align="centre" pin={{ left: 0, right: 0, centreY: 0 }} hidden />
    </Layer>
  </Window>
))

// ---------------------------------------------------------------- the week

const SLOTS = [0, 1, 2, 3, 4] as const
/**
 * SLOT is the height of one activity in a day and COLUMN the width of a day. A larger SLOT counts
 * five times in the height of the day, so check it against the height of CalendarScrollView.
 */
const [SLOT, COLUMN] = [60, 138]

/**
 * Stacks five equal parts from 78 down, below the two date labels. Each part must be SLOT high:
 * the three stacks lie on top of one another, and with no gap part n starts at 78 + 60 * n in each
 * of them, so the third is at 198.
 */
const slots = (name: string, part: () => Child) => (
  <Column name={name} gap={0} pin={{ left: 6, right: 6, top: 78 }}>
    {SLOTS.map(part)}
  </Column>
)

/**
 * The height is 78 + 60 * 5 + 10 = 388, which fits the 404 of the list less its padding of 6 above
 * and below. That padding also leaves room for Select, which juts out by 4. SelectLongBg reaches
 * from 68 to 148, so it frames the first slot, 78 to 138, with 10 to spare on either side.
 */
const day = (
  <Layer name="day" is="HeavenCalendarWinDateItem" width={COLUMN} height={78 + SLOT * SLOTS.length + 10}>
    <Image image="skin#panelLight" sliced pin={FILLED} />
    <Layer pin={{ left: 0, top: 68 }} width={COLUMN} height={2}>
      <Image
        name="SelectLongBg"
        image="skin#rowOwn"
        sliced
        width={COLUMN}
        height={80}
        pin={{ left: 0, top: 0 }}
        hidden
      />
    </Layer>
    <Image name="Select" image="skin#select" sliced pin={{ left: -4, right: -4, top: -4, bottom: -4 }} hidden />
    <Label name="TimeDay" look="strong" align="centre" pin={{ left: 4, right: 4, top: 6 }} />
    <Label name="TimeWeek" look="small" align="centre" pin={{ left: 4, right: 4, top: 38 }} />
    {slots('SelectActBg', () => (
      <Layer height={SLOT}>
        <Image image="skin#row" sliced pin={{ left: 0, right: 0, top: 4, bottom: 4 }} />
      </Layer>
    ))}
    {slots('ActBg', () => (
      <Layer height={SLOT}>
        <Image image="skin#notch" sliced colour="#7a6a58" opacity={70} pin={{ left: 0, right: 0, top: 4, bottom: 4 }} />
        <Image image="skin#notch" sliced colour="#ffffff" opacity={60} pin={{ left: 0, right: 0, top: 4, bottom: 4 }} />
      </Layer>
    ))}
    {slots('ActTitle', () => (
      <Label look="small" align="centre" height={SLOT} />
    ))}
  </Layer>
)

/**
 * The left padding of 122 keeps the text clear of the glow, which is anchored at 70. Rewards and
 * button have fixed widths, so the time takes whatever width is left.
 */
const activity = (
  <Layer name="activity" is="HeavenCalendarWinActItem" height={132}>
    <Image name="ActImg" pin={FILLED} />
    <Holder name="glow" width={2} height={2} pin={{ left: 70, centreY: 0 }} />
    <Row gap={8} padding={[44, 12, 6, 122]} pin={FILLED}>
      <Column grow gap={0}>
        <Label name="Time" look="strong" tone="power" size={22} />
      </Column>
      <Rewards name="RewardScrollView" width={214} step={10} gap={2} />
      <Button name="GoBtn" text="chat.qw" size="small" width={92} means="agree" />
    </Row>
  </Layer>
)

/**
 * The name Time occurs twice, here for the large digits and again in each activity row, so a
 * lookup by name has to start from the right node. Both knobs come last and have negative pins, so
 * they hang over the corners of the window.
 */
const calendar = prefab('gui/heavenscene/HeavenCalendarWin', () => (
  <Window title="heaven.calendar" width={690} open gap={14}>
    <RichText name="TipLabel" look="small" align="centre" width={600} />
    <List name="CalendarScrollView" horizontal cell={day} gap={10} height={404} padding={[6, 6, 6, 6]} />
    <Row height={44}>
      <Label text="heaven.today" look="heading" grow />
      <Label name="Time" digits="calendar" size={32} align="right" width={300} />
    </Row>
    {/* half a row more than two: there are others below */}
    <List name="ActScrollView" cell={activity} height={352} empty="heaven.noActivity" />
    <Buttons>
      <Button name="BtnDownClose" text="common.close" means="neutral" />
    </Buttons>
    <Knob name="TipBtn" sign="help" size={60} pin={{ left: -10, top: -12 }} />
    <Knob name="BtnTopClose" sign="close" size={68} pin={{ right: -14, top: -16 }} />
  </Window>
))

// ---------------------------------------------------------------- activities by kind

const card = (
  <Layer name="card" is="HeavenActivityItem" height={154}>
    <Layer name="bg" pin={FILLED} with={{ BaseButton: {}, Sprite: { size: 'custom' } }} />
    <Column name="boxTime" on="glass" gap={0} padding={[4, 16, 6, 16]} pin={{ right: 20, top: 18 }}>
      <RichText name="labTime" look="light" most={360} />
    </Column>
    <Layer height={78} width={490} pin={{ left: 120, bottom: 8 }}>
      <Rewards name="listAward" width={360} step={8} gap={10} centre={false} pin={{ left: 0, centreY: 0 }} />
    </Layer>
    <Layer name="noOpen" on="glass" pin={FILLED} with={{ BaseButton: {} }} hidden>
      <Label name="labOpenTime" look="light" align="right" pin={{ left: 250, right: 30, top: 22 }} />
    </Layer>
  </Layer>
)

/** half a card more than two cards: it shows that the list goes on, and the tabs don't move */
const CARDS = 404

/**
 * The list keeps its height and the scene above grows into the rest, down to 300. Two cards and
 * two gaps take 2 * (154 + 12) = 332 of the 404, so 72 of the third card show. In a card, noOpen
 * comes last and fills it, so once shown it lies over the rewards with a button of its own.
 */
const page = prefab('gui/heavenscene/HeavenActivityPage', () => (
  <Page
    image="heavenscene#gate_1"
    imageName="imgGate"
    centred
    title="heaven.activities"
    scene={
      <Layer grow minHeight={300}>
        <Image name="bg_g3" width={688} height={500} pin={{ centreX: 0, bottom: 6 }} />
        <Column pin={{ right: 12, top: 20 }}>
          <Entrance name="btnShop" icon="shop" text="heaven.shop" size={76} />
        </Column>
      </Layer>
    }
  >
    <Tabs name="tabPages" cell={<PageTab />} />
    <List name="list" cell={card} gap={12} height={CARDS} />
  </Page>
))

/**
 * Only whole screens are exported; day, activity and card reach the outside as cells within them.
 */
export default [rewards, calendar, page]
