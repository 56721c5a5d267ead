// Widgets that code places by themselves; in screens they are blocks.
import { prefab } from '../../engine/jsx/prefab'
import {
  Column,
  CostButton,
  Image,
  Item,
  Label,
  Layer,
  List,
  RichText,
  Row,
  SkillIcon,
  Stars,
  TabCell,
} from '../blocks'

const item = prefab('gui/common/BaseItem', () => <Item name="BaseItem" />)
const namedItem = prefab('gui/common/BaseItemShowName', () => <Item name="BaseItemShowName" named />)
const tab = prefab('gui/common/CommonTabItem2', () => <TabCell is="CommonTabItem2" words="labText" />)
const stars = prefab('gui/common/ComStars', () => <Stars name="ComStars" />)
const buyButton = prefab('gui/common/ComBuyButton', () => <CostButton name="ComBuyButton" stored={false} />)
const tabBar = prefab('gui/common/TabBar', () => (
  <List name="TabBar" kind="TabBar" horizontal virtual={false} cell={<TabCell />} width={680} height={76} />
))

/** one skill in an item's tip */
const skill = prefab('gui/bag/TipSkillItemNode', () => (
  <Row name="TipSkillItemNode" is="TipSkillItemNode" align="start" width={488}>
    <SkillIcon />
    <Column grow gap={4}>
      <Label name="skillName" look="lightStrong" size={24} />
      <RichText name="richDesc" look="light" size={21} />
    </Column>
  </Row>
))

const rocker = prefab('gui/common/ComRocker', () => (
  <Layer name="ComRocker" is="ComRocker" width={720} height={560}>
    <Layer name="rocker" width={180} height={180} hidden>
      <Image image="skin#glass" sliced size={180} opacity={150} />
      <Layer name="dir" width={180} height={180}>
        <Image image="skin#arrowUp" width={40} height={28} pin={{ top: 6 }} />
      </Layer>
      <Image name="btn" image="skin#medal" size={84} />
    </Layer>
  </Layer>
))

export default [item, namedItem, tab, stars, buyButton, tabBar, skill, rocker]
