/*
 * Builds the window that RoleVipUpSuccWin fills: two levels with an arrow between them, a list of
 * privileges, a gift label and a row of awards. The node names are the contract between the two,
 * and the class sets texts and images through them.
 */
import { QualityType } from '../../../app/items/GameEnum'
import { prefab } from '../../../engine/jsx/prefab'
import { Success } from '../../../partners/growth/blocks'
import { Button, FILLED, Holder, Image, Item, Label, Layer, List, Row } from '../../../ui/blocks'

/**
 * The place becomes part of each name: "Prev" gives "imgPrev" and "labelPrev", which drawLevel
 * builds in the same way.
 */
const level = (place: string) => (
  <Row name={`level${place}`} gap={8}>
    <Image name={`img${place}`} width={116} height={47} />
    <Label name={`label${place}`} look="golden" />
  </Row>
)

/**
 * The name in "is" must equal the one under which RoleVipDescItem is registered. The tiny holder
 * is only the point where the glow is hung.
 */
const gain = (
  <Layer name="gain" is="RoleVipDescItem" height={50}>
    <Image name="btnRow" image="skin#pill" sliced pin={FILLED} />
    <Holder name="nodeLight" width={2} height={2} pin={{ left: 26, centreY: 0 }} />
    <Label name="labDesc" look="light" align="centre" pin={{ left: 40, right: 40 }} />
    <Image name="imgUp" image="skin#arrowUp" size={30} pin={{ right: 16, centreY: 0 }} hidden />
  </Layer>
)

const award = <Item name="award" named with={{ BaseItemShowName: { itemScale: 1, color_type: QualityType.Drak } }} />

/**
 * The height of 346 shows six privileges whole: 6 × 50 plus 5 gaps of 6 make 330.
 */
export default prefab('gui/role/RoleVipUpSuccWin', () => (
  <Success>
    <Row justify="centre" gap={18}>
      {level('Prev')}
      <Image image="skin#arrowNext" width={44} height={28} />
      {level('Next')}
    </Row>
    <Label name="labelTips" look="golden" align="centre" />
    <List name="listDesc" gap={6} height={346} cell={gain} />
    <Label name="labelGift" look="light" align="centre" />
    <List name="listAwards" horizontal centre gap={22} height={154} cell={award} />
    <Row justify="centre">
      <Button name="btnBuy" text="common.buy" means="forward" hidden />
    </Row>
  </Success>
))
