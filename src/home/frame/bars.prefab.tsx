// The frame of the game's screen: the player above, the main pages below.
import type { IconName } from '../../../art/kit/icon-table'
import { prefab } from '../../engine/jsx/prefab'
import {
  Column,
  Currency,
  Entrance,
  FILLED,
  Head,
  Holder,
  Icon,
  Image,
  Label,
  Layer,
  placed,
  Row,
  skin,
  type Word,
} from '../../ui/blocks'
import { TAB_BAR } from '../../ui/rules'

/**
 * The tallest part in the bar's row, `mode1`, takes 96 of this, which leaves 16.
 */
const TOP_BAR = 112

/** text on a picture that is as wide as the text */
function Words({ name }: { name: string }) {
  // It has no picture and no width of its own: `MainTopBar` sets `imgTitle` and `MainTabBar` sets
  // `imgTag` while the game runs, and the raw size follows the picture.
  return placed({ name }, 'words', { Layout: {}, Sprite: { size: 'raw' } })
}

/**
 * `MainTopBar` finds these nodes by name: it fills `iconRole`, `labName`, `imgVip` and
 * `labCombat`, and puts click handlers on `imgVip` and `btnShow`. A renamed node would no longer
 * be filled or clickable.
 */
function Player() {
  return (
    <Row name="roleNode" gap={12} pin={{ left: 0, top: 0, bottom: 0 }}>
      <Head name="iconRole" size={88} />
      {/* the name is below the news that run along the upper edge */}
      <Column gap={-8} align="start" padding={[26, 0, 0, 0]}>
        <Row gap={10}>
          <Label name="labName" look="lightStrong" />
          <Image name="imgVip" width={78} height={34} with={{ BaseButton: {} }} />
        </Row>
        <Row name="img_zhanlidi" gap={6}>
          <Icon icon="attack" size={34} />
          <Label name="labCombat" digits="power" size={30} />
          <Icon name="btnShow" icon="tabPartner" size={44} with={{ BaseButton: {} }} />
        </Row>
      </Column>
    </Row>
  )
}

/**
 * `MainTabLayer` loads this by its path and looks up the component by the same name. In `mode1`
 * the player and `moduleNode` take turns: a look without a title shows the player, a title picture
 * replaces him, and the title '0' hides `mode1` so that only currencies remain. The last currency
 * code goes to `hbNode1`: of [a, b], b stands there and a in `hbNode2`.
 */
const topBar = prefab('gui/main/MainTopBar', () =>
  placed(
    { name: 'MainTopBar', is: 'MainTopBar', height: TOP_BAR, pin: { left: 0, right: 0, top: 0 } },
    'bar',
    { Layout: { flow: 'row', gap: 8, padding: [0, 12, 6, 14], safe: 'top' }, BlockInput: {} },
    [
      <Image name="img_up_g3" image="common2#img_daohan1" sliced pin={FILLED} />,
      <Layer name="mode1" grow height={96}>
        <Player />
        <Layer name="moduleNode" hidden pin={{ left: 8, top: 0, bottom: 0 }}>
          <Words name="imgTitle" />
        </Layer>
      </Layer>,
      <Row name="comNode" gap={10}>
        <Currency name="hbNode1" width={166} />
        <Currency name="hbNode2" width={166} />
      </Row>,
      <Layer
        name="saveNode"
        is="ExpDropSavePanel"
        on="pill"
        height={34}
        padding={[0, 16, 0, 16]}
        // beside the button that skips the tutorial
        pin={{ right: 284, bottom: 3 }}
      >
        <Label name="labSave" look="lightSmall" tone="lightGood" />
      </Layer>,
    ],
  ),
)

/**
 * The name is also the start of the paths by which `MainTabBar` reaches the parts, such as
 * `btnGuild.effect.imgTag`.
 */
interface TabProps {
  name: string
  icon: IconName
  text: Word
}

/** A tab has two faces, one of them for the chosen page, and a mark for things to do there. */
function Tab({ name, icon, text }: TabProps) {
  // Both faces share the lower edge, 8 above the bottom, so the larger icon of the chosen face, 92
  // instead of 74, grows upwards when they are swapped.
  const face = { align: 'centre', gap: -2, pin: { bottom: 8 } } as const
  return placed({ name, grow: true, height: TAB_BAR }, 'tab', { Layout: {}, XButton: {} }, [
    <Column name="xbg" {...face}>
      <Icon icon={icon} size={74} />
      <Label text={text} look="light" align="centre" />
    </Column>,
    <Column name="xbg2" hidden {...face}>
      <Image image="skin#glow" size={150} pin={{ top: -30 }} />
      <Icon icon={icon} size={92} />
      <Label text={text} look="golden" align="centre" />
    </Column>,
    <Holder name="dot" width={92} height={64} pin={{ top: 4 }} />,
    <Layer name="effect" width={84} height={36} pin={{ top: -26 }}>
      <Words name="imgTag" />
    </Layer>,
  ])
}

/**
 * The tabs have no width of their own: they grow to share what the padding of 6 at the sides
 * leaves. `MainTabBar` uses names such as `btnCopy` and `btnPartner` directly for tags and flying
 * items, so they have to change together.
 */
const tabBar = prefab('gui/main/MainTabBar', () =>
  placed(
    { name: 'MainTabBar', is: 'MainTabBar', height: TAB_BAR, pin: { left: 0, right: 0, bottom: 0 } },
    'bar',
    { Layout: { flow: 'row', padding: [0, 6, 0, 6], safe: 'bottom' }, Sprite: skin('footBar'), BlockInput: {} },
    [
      <Tab name="btnExplore" icon="tabAdventure" text="home.explore" />,
      <Tab name="btnFarm" icon="tabHome" text="home.farm" />,
      <Tab name="btnPartner" icon="tabBeast" text="home.partner" />,
      <Tab name="btnEquip" icon="robe" text="home.equip" />,
      <Tab name="btnCopy" icon="dungeon" text="home.copy" />,
      <Tab name="btnGuild" icon="tabGuild" text="home.guild" />,
    ],
  ),
)

/**
 * The button starts hidden, so the icon stays unseen until code shows `btnChat`.
 */
const chatIcon = prefab('gui/main/ChatIcon', () => (
  <Layer name="ChatIcon" is="ChatIcon" width={96} height={96}>
    <Entrance name="btnChat" icon="chat" size={84} hidden />
  </Layer>
))

export default [topBar, tabBar, chatIcon]
