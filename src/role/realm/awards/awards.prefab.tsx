/*
 * Lays out two windows: the awards of the realms, and the two ladders side by side. `award` and
 * `rung` are the cells that the lists repeat, tied by `is` to the classes RolePrevItem and
 * JingJieShowItem. The classes find their nodes by the names given here, so a name has to be
 * changed in both places.
 */
import { prefab } from '../../../engine/jsx/prefab'
import {
  Column,
  Holder,
  Image,
  ImageButton,
  Item,
  Label,
  Layer,
  List,
  NameRibbon,
  Page,
  Progress,
  Row,
  Window,
} from '../../../ui/blocks'

/**
 * The road begins at the middle of its cell, 75 of 150, and is 150 long, so it ends at the middle
 * of the next cell; this needs the list's gap of 0. The point comes after the road to lie on top
 * of it, and both are centred 170 from the top. The item takes no clicks itself, which leaves the
 * tap to btnGet.
 */
const award = (
  <Layer name="award" is="RolePrevItem" width={150} height={264}>
    <Image name="imgSelect" image="skin#select" sliced pin={{ left: 4, right: 4, top: 4, bottom: 4 }} hidden />
    <ImageButton name="btnGet" width={114} height={114} pin={{ centreX: 0, top: 18 }}>
      <Item with={{ BaseItem: { itemScale: 1, canClick: false } }} />
      <Image name="imgState" image="common1#received" width={96} height={58} pin={{ centreX: 0, centreY: 0 }} hidden />
      <Image name="imgLock" image="common1#head_lock" size={38} pin={{ left: 2, top: 2 }} hidden />
    </ImageButton>
    <Progress name="barRoad" value="" width={150} height={14} pin={{ left: 75, top: 163 }} />
    <Image name="imgPoint" size={46} pin={{ centreX: 0, top: 147 }} />
    <Label name="labName" look="light" size={26} align="centre" pin={{ left: 6, right: 6, bottom: 20 }} />
  </Layer>
)

/**
 * The three pictures have no image here because drawRealmArt() sets them by realm. The Holder is
 * spread into a new object to give the figure in it a scale of 2.4.
 */
const awards = prefab('gui/role/RoleRealmAwardWin', () => (
  <Page place="isles" title="role.realmAwards" bare>
    <Layer grow>
      <Layer width={720} height={640} pin={{ centreX: 0, centreY: -20 }}>
        <Image name="imgRealm" size={620} pin={{ centreX: 0, top: 0 }} />
        <Image name="imgLeft" width={260} height={138} pin={{ left: -20, bottom: 30 }} />
        <Image name="imgRight" width={260} height={138} pin={{ right: -20, bottom: 70 }} />
        {{
          ...(<Holder name="nodeModel" width={2} height={2} pin={{ centreX: 0, bottom: 190 }} />),
          scale: [2.4, 2.4] as const,
        }}
      </Layer>
      <NameRibbon name="labRealm" pin={{ centreX: 0, top: 34 }} />
    </Layer>
    <Layer on="glass" height={288} padding={[10, 10, 10, 10]}>
      <List name="listAward" horizontal gap={0} cell={award} pin={{ left: 10, right: 10, top: 10, bottom: 10 }} />
    </Layer>
  </Page>
))

const rung = (
  <Layer name="rung" is="JingJieShowItem" height={54}>
    <Image name="imgSelect" image="skin#rowOwn" sliced pin={{ left: 4, right: 4, top: 1, bottom: 1 }} hidden />
    <Label name="labName" look="strong" align="centre" pin={{ left: 16, right: 16 }} />
  </Layer>
)

/**
 * `name` becomes the name of the list, by which JingJieShowWin.fill() finds it.
 */
const ladder = (title: 'role.breakLadder' | 'role.realmLadder', name: string) => (
  <Column grow gap={8}>
    <Label text={title} look="heading" tone="power" align="centre" />
    <Layer on="panelLight" height={620} padding={[6, 6, 6, 6]}>
      <List name={name} gap={2} cell={rung} pin={{ left: 8, right: 8, top: 8, bottom: 8 }} />
    </Layer>
  </Column>
)

const both = prefab('gui/role/JingJieShowWin', () => (
  <Window title="role.realmPage" width={640}>
    <Row gap={16}>
      {ladder('role.breakLadder', 'listBreak')}
      {ladder('role.realmLadder', 'listRealm')}
    </Row>
  </Window>
))

export default [awards, both]
