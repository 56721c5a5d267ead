/*
 * Builds the layouts of the skill page, the reset window and the window of partners. The page
 * stacks class tabs, the choice between low and high skills, the skill slots, the attributes and
 * the buttons. Small functions make the repeated parts, and slots are placed by their number. Many
 * nodes start hidden, for scripts to show by state. Scripts find nodes by name, so a name changed
 * here must change there too.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  ChosenRing,
  Column,
  CostButton,
  FILLED,
  Image,
  Item,
  Label,
  Layer,
  List,
  Rewards,
  Row,
  Window,
} from '../../ui/blocks'
import type { Word } from '../../ui/blocks/texts'

/**
 * Width of a slot, gap between two slots, and distance from one line to the next: slots start 104
 * + 44 = 148 apart.
 */
const [SLOT, BETWEEN, LINE] = [104, 44, 136]
const IN_A_LINE = 4

/**
 * The tab's script moves the face down by up to 47 to form the arc. The height of 148 leaves room
 * for that: 47 + 100 = 147.
 */
const job = (
  <Layer name="job" is="GuildSkillTabItem" width={112} height={148} with={{ XButton: {} }}>
    <Layer name="face" width={100} height={100} pin={{ left: 6, top: 0 }}>
      <Image name="imgIcon" size={100} />
    </Layer>
  </Layer>
)

/** The chain turns at the end of a line: the second line runs back. */
function placeOf(place: number): { left: number; top: number } {
  const line = Math.floor(place / IN_A_LINE)
  const across = place % IN_A_LINE
  return { left: 22 + (line % 2 ? IN_A_LINE - 1 - across : across) * (SLOT + BETWEEN), top: 14 + line * LINE }
}

function arrow(place: number) {
  // The last slot of the first line points down, because the next slot lies below it and not
  // beside it.
  if (place === IN_A_LINE - 1) {
    return <Image name="imgArrow" image="guild_skill#arrow_down" size={26} pin={{ centreX: 0, bottom: -20 }} hidden />
  }
  const isBack = place >= IN_A_LINE
  // The arrow sits in the gap on the side of the next slot: 28 wide and pushed out by 36, it keeps
  // 8 free on both sides of the 44. The last slot gets one as well, hidden like the rest.
  const pin = isBack ? { left: -36, top: 32 } : { right: -36, top: 32 }
  return <Image name="imgArrow" image={`guild_skill#arrow_${isBack ? 'left' : 'right'}`} size={28} pin={pin} hidden />
}

/**
 * Names count from 1 while places count from 0, so place 7 is SkillIcon8. The level and the hint
 * to learn share the same spot at the bottom; the hint starts hidden.
 */
const slot = (place: number) => (
  <Layer
    name={`SkillIcon${place + 1}`}
    is="GuildSkillIcon"
    width={SLOT}
    height={LINE - 12}
    pin={placeOf(place)}
    with={{ XButton: {} }}
  >
    <Image name="imgBg2" image="guild_skill#ring" size={100} pin={{ left: 2, top: -4 }} hidden />
    <Image name="imgBg" size={88} pin={{ left: 8, top: 2 }} />
    <Image name="imgIcon" size={58} pin={{ left: 23, top: 17 }} />
    <ChosenRing pin={{ left: 0, top: -6 }} width={SLOT} height={SLOT} />
    <Image name="imgLv" image="guild_skill#up" size={30} pin={{ right: 4, top: 58 }} hidden />
    <Label
      name="labActive"
      text="guild.skillLearn"
      look="lightSmall"
      align="centre"
      pin={{ left: -8, right: -8, bottom: 0 }}
      hidden
    />
    <Label name="labLv" look="lightSmall" align="centre" pin={{ left: -8, right: -8, bottom: 0 }} />
    {arrow(place)}
  </Layer>
)

/**
 * The names given below, tab0 and tab1, end in the numbers of SkillType: 0 for low and 1 for high.
 */
const kind = (name: string, text: Word) => (
  <Layer name={name} width={190} height={64} with={{ XButton: {} }}>
    <Image name="xbg" image="guild_skill#icom_2" sliced pin={FILLED} />
    <Label name="xtxt" text={text} look="light" align="centre" pin={{ left: 8, right: 8 }} />
  </Layer>
)

const gain = (
  <Row name="gain" is="GuildSkillAttrItem" on="panelLight" height={42} gap={6} padding={[0, 14, 2, 14]}>
    <Label name="labAttName" size={22} grow />
    <Label name="labAttValue" look="strong" size={22} tone="good" align="right" width={110} />
  </Row>
)

const places = (count: number) => Array.from({ length: count }, (_, place) => slot(place))

/**
 * The page holds two sets of slots, eight in two lines and four in one. Both use the names
 * SkillIcon1 to SkillIcon4, so a slot must be looked up within its own node. The single line is
 * moved down by 76 and fills 90 to 214 of the 292, about the middle.
 */
const page = prefab('gui/guild/GuildSkillPage', () => (
  <Window title="guild.skills" width={690} gap={10}>
    <List name="tabBar" kind="TabBar" horizontal centre virtual={false} gap={8} height={154} cell={job} />
    <Row gap={10} height={64}>
      {kind('tab0', 'guild.skillLow')}
      {kind('tab1', 'guild.skillHigh')}
      <Label name="labJob" look="heading" align="right" grow />
    </Row>
    <Layer height={292}>
      <Image name="imgSkillBg" pin={FILLED} />
      <Image name="imgYuan" image="skin#rays" size={280} opacity={110} pin={{ centreX: 0, centreY: 0 }} hidden />
      <Layer name="iconNode" pin={FILLED}>
        {places(8)}
      </Layer>
      <Layer name="iconNode1" pin={{ left: 0, right: 0, top: 76, bottom: -76 }} hidden>
        {places(4)}
      </Layer>
    </Layer>
    <Row gap={12} align="start" height={168}>
      <Column width={236} gap={6}>
        <Label text="guild.skillNext" look="small" />
        <Column name="imgAttrBg2" on="glass" padding={[7, 12, 7, 12]}>
          <Label name="labAttrF" size={22} lines={3} />
        </Column>
      </Column>
      <Column grow gap={6}>
        <Label text="guild.skillSum" look="small" />
        <List name="listAttr" gap={4} height={134} padding={[0, 0, 0, 0]} cell={gain} />
        <Label
          name="labNone"
          text="guild.skillNone"
          look="small"
          align="centre"
          pin={{ left: 0, right: 0, top: 70 }}
          hidden
        />
      </Column>
    </Row>
    <Layer height={130}>
      <Label name="labTip" tone="bad" align="centre" pin={{ left: 0, right: 0, top: 44 }} />
      <Row gap={24} justify="centre" pin={{ left: 0, right: 0, bottom: 0 }}>
        <CostButton name="btnLv" text="guild.skillUp" means="agree" />
        <CostButton name="btnQuickLv" text="guild.skillUpMany" />
        <Button name="btnFull" text="guild.skillFull" means="notNow" size="large" hidden />
      </Row>
    </Layer>
    <Buttons gap={24}>
      <Button name="btnChakan" text="guild.skillWho" means="neutral" size="small" width={170} />
      <Button name="btnReset" text="guild.skillReset" means="neutral" size="small" width={170} />
    </Buttons>
  </Window>
))

export default [
  page,
  prefab('gui/guild/GuildSkillResetWin', () => (
    <Window title="guild.skillRefund" blank>
      <Label text="guild.skillRefundTip" align="centre" lines={2} />
      <Rewards name="listItem" step={2} />
      <Row justify="centre">
        <CostButton name="btnRe" text="guild.skillReset" />
      </Row>
    </Window>
  )),
  prefab('gui/guild/GuildSkillShowWin', () => (
    <Window title="guild.skillWho" blank width={660}>
      <Label name="labTip" align="centre" lines={2} />
      <List name="listView" columns={4} gap={[16, 14]} hug height={560} cell={<Item name="partner" step={1} />} />
    </Window>
  )),
]
