/*
 * Lays out the list of levels, each row with its lock text, its addition to the income and its
 * single award.
 */
import { prefab } from '../../engine/jsx/prefab'
import { Column, FILLED, Image, Item, Label, Layer, List, Row, Window } from '../../ui/blocks'

/**
 * Width of both headings, so that they stand above the two things of each row; the gap of 20 is
 * the same in both.
 */
const THING = 102

/** `mark`: the award is claimed, or the item is part of the income */
function Thing({ name, mark }: { name: string; mark: string }) {
  return (
    <Layer>
      <Item name={name} step={3} />
      <Image name={mark} image="skin#checkOn" width={44} height={44} hidden pin={{ right: -4, bottom: -4 }} />
    </Layer>
  )
}

/**
 * `item2`, the income, comes before `item1`, the gift, in the order of the headings. The mask
 * comes last and fills the row, so it dims everything in a locked level.
 */
export default prefab('gui/explore/ExploreLevelAwardWin', () => (
  <Window title="explore.levelAwards">
    <Row height={34} gap={20} padding={[0, 20, 0, 20]}>
      <Layer grow />
      <Label text="explore.levelYields" look="small" align="centre" width={THING} />
      <Label text="explore.levelGift" look="small" align="centre" width={THING} />
    </Row>
    <List
      name="listView"
      height={640}
      cell={
        <Row name="level" is="ExploreLevelItem" on="row" height={139} gap={20}>
          <Column grow gap={6}>
            <Label name="labLevel" look="heading" />
            <Label name="labLock" look="small" />
          </Column>
          <Thing name="item2" mark="imgDone2" />
          <Thing name="item1" mark="imgDone1" />
          <Image name="imgMask" image="skin#row" sliced colour="#1b2b33" opacity={90} pin={FILLED} />
        </Row>
      }
    />
  </Window>
))
