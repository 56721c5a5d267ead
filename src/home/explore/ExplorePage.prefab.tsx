import { skillBanners } from '../../battle_view/scene/banners'
import { powers } from '../../battle_view/scene/companionBars'
import type { Child } from '../../engine/jsx/jsx-runtime'
import { prefab } from '../../engine/jsx/prefab'
import { ChatLine, Count } from '../../social/chat/blocks'
import {
  Column,
  Entrance,
  FILLED,
  Head,
  Holder,
  Icon,
  Image,
  ImageButton,
  Label,
  Layer,
  PanelHolder,
  placed,
  Row,
} from '../../ui/blocks'
import { TAB_BAR } from '../../ui/rules'
import { HeavenStrip } from '../calendar/calendar'
import { CELL, EDGE, MIDDLE, rowAt, SHELF, STAGE, TAB } from '../entries/grid'
import { HomeIcon, SMALL_BADGE } from '../entries/HomeIcon'
import { HomeOffers } from '../entries/offers'
import { QuestStrip } from '../frame/quest/QuestStrip'
import { Drawer, LeftMenu } from '../menus/menus'
import { EggPlace } from './EggPlace'

/** room for the game's bars */
const TOP_BAR = 112
/** the layers of the road whose pictures the view changes with the land: the ground, the scenery behind it, the mountains */
const ROAD = { 3: 940, 2: 400, 1: 940 } as const
const ROAD_WIDTH = 768
/** the own side's divine powers, below the events */
const POWERS = EDGE + STAGE + EDGE + CELL.height
/** distance by which the feet of the front units reach below the field's events */
const FRONT_FEET = 12
/** the area of both sides, where the tutorial lets taps through */
const FIELD = { ...MIDDLE, top: 250, bottom: SHELF - FRONT_FEET } as const

function roadLayer(layer: keyof typeof ROAD) {
  const size = { width: ROAD_WIDTH, height: ROAD[layer], pin: { loose: true } }
  return [<Image name={`bg1_${layer}`} flip {...size} />, <Image name={`bg_${layer}`} {...size} />]
}

/** A bar that the view fills from its left end. */
function Bar({ name, image }: { name: string; image: string }) {
  const bar = <Image name={name} image={image} pin={FILLED} />
  return {
    ...bar,
    components: { ...bar.components, Sprite: { ...bar.components.Sprite, mode: 'filled', fillFrom: 'left' } },
  }
}

function battle() {
  return placed({ name: 'PlayView', pin: FILLED, with: { SafeArea: {} } }, 'field', { Layout: {} }, [
    <Layer name="GShake" pin={FILLED}>
      {[
        ...roadLayer(3),
        ...roadLayer(2),
        ...roadLayer(1),
        <Layer name="UnitLayer" width={0} height={0}>
          <Holder name="UnBottomLayer" width={0} height={0} />
          <Layer name="BView" fill="#04080c" width={900} height={2000} hidden />
        </Layer>,
        <Holder name="UnTopLayer" width={0} height={0} />,
        <Holder name="WordLayer" width={0} height={0} />,
      ]}
    </Layer>,
    // between the icons of the events and the heads of the fighters
    <Layer name="the upper edge" height={0} pin={{ left: MIDDLE.left - 12, right: 0, top: TOP_BAR + POWERS + 26 }}>
      {powers('leftShenTong', 0)}
    </Layer>,
    ...skillBanners({ ...MIDDLE, up: 140 }),
  ])
}

/** The state of the battle: the enemy's face, the stage and its wave, and the enemies' HP. */
function stagePanel() {
  return (
    <Layer name="exploreLevelPanel" height={STAGE} pin={{ left: 0, right: 0, top: EDGE }}>
      <Row on="glass" gap={10} padding={[4, 16, 4, 6]} pin={{ ...MIDDLE, top: 0, bottom: 0 }}>
        <Layer width={60} height={60}>
          <Holder name="bossEffect" width={2} height={2} hidden />
          <Head name="iconEnemy" size={60} />
          <Image name="imgSpeed" width={64} height={30} hidden pin={{ left: -8, top: -8 }} />
        </Layer>
        <Column gap={0} grow>
          <Row justify="between">
            <Label name="labGk" look="golden" />
            <Label name="labWave" look="lightSmall" />
          </Row>
          <Layer height={26}>
            <Image image="skin#track" sliced pin={FILLED} />
            <Layer pin={{ left: 4, right: 4, top: 4, bottom: 4 }}>
              <Bar name="imgHp0" image="gui/fight/img/battle#prog_shadow" />
              <Bar name="imgHp1" image="gui/fight/img/battle#prog_boss" />
            </Layer>
            <Label name="labHp" look="count" size={20} align="centre" pin={{ left: 0, right: 0 }} />
          </Layer>
        </Column>
        <Label name="labRound" look="lightSmall" width={64} align="centre" hidden />
      </Row>
      <Row name="the host's entries" gap={6} pin={{ right: MIDDLE.right, top: POWERS }}>
        <HomeIcon name="btnDyLeftBar" text="home.sideBar" hidden />
        <HomeIcon name="btnTbLeftBar" text="home.sideBar" hidden />
        <HomeIcon name="btnAddShortCut" text="home.shortcut" hidden />
      </Row>
      <HomeIcon
        name="btnTkAward"
        icon="eggSky"
        words="labNextTk"
        glow="tongGuan"
        height={CELL.height}
        hidden
        pin={{ left: EDGE, top: rowAt(2) - EDGE }}
      />
    </Layer>
  )
}

/** Below the battle: quests on the left, icons of features on the right. */
function shelf() {
  const icons = (name: string) => (
    <Row name={name} gap={4} align="start" hidden>
      <HomeIcon name="icon" />
    </Row>
  )
  return (
    <Row name="shelf" gap={4} align="end">
      <Layer name="questNode" grow height={88}>
        <QuestStrip />
      </Layer>
      {icons('listSystems')}
      {icons('listOffers')}
      <HomeIcon name="btnForetell" hidden />
    </Row>
  )
}

/** size of the things below the quests: a picture with a line under it */
const THING = { width: 88, height: 106, picture: 80 } as const

/** A thing on the ground that can be tapped. */
function Thing({ name, hidden, children }: { name: string; hidden?: boolean; children: Child }) {
  const parts = { Layout: { flow: 'column', align: 'centre' }, BaseButton: {}, ...SMALL_BADGE } as const
  return placed({ name, width: THING.width, height: THING.height, hidden }, 'thing', parts, children)
}

/** from the lower edge of the things on the ground */
const ABOVE_QUESTS = THING.height + 6 + 88 + 8

function lowerRow() {
  return (
    <Column gap={6} pin={{ left: 16, right: 16, bottom: 26 }}>
      {shelf()}
      <Row height={THING.height} gap={8} align="start">
        <Thing name="btnAward" hidden>
          {[
            <Layer width={THING.picture} height={THING.picture}>
              <Image name="baoImg" size={THING.picture} />
              <Holder name="boxFull" width={2} height={2} hidden />
            </Layer>,
            <Label name="labAwardTime" look="lightSmall" align="centre" />,
          ]}
        </Thing>
        <Layer name="hatchPanel" is="HatchPanel" grow height={THING.height}>
          <Holder name="effect8" width={2} height={2} />
          <EggPlace />
        </Layer>
        <Thing name="btnTorch" hidden>
          {[
            <Icon name="imgTorch" icon="flameRed" size={THING.picture} />,
            <Label name="labTorch" text="explore.torches" look="lightSmall" align="centre" />,
            <Label name="labTorchTime" look="lightSmall" align="centre" />,
          ]}
        </Thing>
        <Thing name="btnBag" hidden>
          {[<Icon icon="bag" size={THING.picture} />, <Label text="home.bag" look="lightSmall" align="centre" />]}
        </Thing>
        {/* above the quests and the egg, so that no tap for the next egg hits this panel */}
        <PanelHolder
          name="awakenTip"
          is="AwakenTip"
          prefab="gui/explore/AwakenTip"
          grow={false}
          height={116}
          pin={{ left: 0, right: 0, bottom: ABOVE_QUESTS }}
        />
      </Row>
      {/* news run along its lower line */}
      <Row
        name="boxChat"
        on="pill"
        height={68}
        gap={8}
        align="start"
        hidden
        padding={[2, 16, 2, 16]}
        with={{ BaseButton: {} }}
      >
        <Column gap={0} grow>
          <ChatLine name="ChatAllItem1" />
          <ChatLine name="ChatAllItem2" />
        </Column>
        <Count name="imgChatRed" />
      </Row>
    </Column>
  )
}

export default prefab('gui/explore/ExplorePage', () =>
  placed({ name: 'ExplorePage', pin: FILLED }, 'page', { Layout: {}, BlockInput: {} }, [
    battle(),
    placed({ name: 'viewNode', pin: FILLED }, 'view', { Layout: { flow: 'column' }, Calm: { pictures: 30 } }, [
      placed({ height: TOP_BAR }, 'top bar', { Layout: { safe: 'top' } }),
      <Layer grow>
        <Holder name="nodeGuide" pin={FIELD} />
        {stagePanel()}
        <Entrance name="btnGM" icon="hammer" size={56} hidden pin={{ right: MIDDLE.right, top: POWERS }} />
        {placed({ name: 'LeftMenuCloseBtn', pin: FILLED, hidden: true }, 'under the menus', {
          Layout: {},
          BaseButton: {},
        })}
        <HomeOffers />
        <Layer name="tipsNode" is="ExpTipsNodeComp" pin={{ left: EDGE + TAB, bottom: SHELF }}>
          <Row name="tipsIconList" gap={8} hidden>
            <ImageButton name="hint" size={72} />
          </Row>
        </Layer>
        <HeavenStrip />
        {lowerRow()}
        <LeftMenu />
        <Drawer />
      </Layer>,
      placed({ height: TAB_BAR }, 'tab bar', { Layout: { safe: 'bottom' } }),
    ]),
    <Holder name="spellEffNode" pin={FILLED} />,
    <Holder name="SpellTopLayer" pin={FILLED} />,
    <Holder name="GuaJiLoseWin" hidden pin={FILLED} />,
  ]),
)
