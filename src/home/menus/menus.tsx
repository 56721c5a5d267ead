// The menu at the left edge of the home page, and the drawer with all systems.
import { Column, FILLED, Icon, Image, ImageButton, Label, Layer, List, type Placed } from '../../ui/blocks'
import { CELL, EDGE, rowAt, SHELF, TAB } from '../entries/grid'
import { HomeIcon, MenuKnob, OfferIcon, SMALL_BADGE } from '../entries/HomeIcon'

/** with the stage or floor at which the feature opens */
function MenuIcon(place: Placed) {
  return (
    <HomeIcon is="MainMenuItem" height={CELL.height} {...place}>
      <Label name="labLock" look="lightSmall" size={20} tone="lightQuiet" align="centre" hidden />
    </HomeIcon>
  )
}

const grid = { columns: 2, gap: 0, virtual: false, padding: [0, 0, 0, 0] } as const

/** The folded menu is one arrow; the unfolded menu lies over the icons below it. */
export function LeftMenu() {
  return (
    <Layer name="leftNode" is="ExploreActLeftView" width={212} height={CELL.height} pin={{ left: EDGE, top: rowAt(0) }}>
      <MenuKnob name="btnExpand" image="skin#fold" text="home.menu" hidden pin={{ left: 0, top: 0 }} />
      <List
        name="listSpAct"
        virtual={false}
        cell={<OfferIcon name="card" is="ExploreAct2Btn" />}
        width={CELL.width}
        height={0}
        gap={0}
        padding={[0, 0, 0, 0]}
        pin={{ left: 0, top: CELL.height }}
      />
      <Column
        name="hd_di"
        image="skin#tabOff"
        hidden
        gap={6}
        padding={[12, 6, 12, 6]}
        pin={{ left: 0, right: 0, top: CELL.height - EDGE }}
      >
        <List name="listSys" cell={<MenuIcon name="system" />} height={CELL.height} {...grid} />
        <Image name="line" image="skin#track" sliced height={6} />
        <List name="LeftDownBtnList" cell={<MenuIcon name="lower" />} height={0} {...grid} />
      </Column>
    </Layer>
  )
}

/** the arrows for scrolling stand half beyond the list's ends, over both bars of the page */
const BEYOND = { top: 28, bottom: 32 }

export function Drawer() {
  return (
    <Layer name="MainMenu" is="MainMenu" pin={FILLED}>
      <Layer name="dim" fill="#000000" hidden pin={FILLED} with={{ BaseButton: {} }} />
      <ImageButton
        name="btnExtend"
        image="skin#sideTabOff"
        flip
        width={TAB}
        height={80}
        hidden
        pin={{ left: 0, bottom: SHELF }}
        with={SMALL_BADGE}
      >
        <Icon icon="compass" size={38} pin={{ left: 3 }} />
      </ImageButton>
      <Layer name="panel" image="skin#tabOff" width={133} hidden pin={{ top: 0, bottom: 0, loose: true }}>
        <List name="list" cell={<MenuIcon name="system" />} virtual={false} pin={{ ...FILLED, ...BEYOND }} />
      </Layer>
    </Layer>
  )
}
