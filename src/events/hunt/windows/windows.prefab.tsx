import { PackRow } from '../../../commerce/blocks'
import { prefab } from '../../../engine/jsx/prefab'
import { TaskLine } from '../../../pvp/blocks'
import {
  Button,
  Buttons,
  Column,
  FILLED,
  Image,
  Item,
  Label,
  Layer,
  List,
  RichText,
  Stepper,
  TabList,
  Window,
} from '../../../ui/blocks'
import { wishWindow } from '../../draws/wishes/wishes.prefab'

const tasks = prefab('gui/findbaby/CanbaoTaskWin', () => (
  <Window title="common.tasjs" gap={14}>
    <Label name="labTime" look="small" align="centre" />
    <List name="listTask" cell={<TaskLine is="CanbaoTaskItem" />} height={610} empty="hunt.noTasks" />
    <Buttons>
      <Button name="btnOneKey" text="hunt.claimAll" means="forward" taps="give" />
    </Buttons>
  </Window>
))

const count = prefab('gui/findbaby/Xunbao2AlertWin', () => (
  <Window title="hunt.count" blank>
    <Column align="centre" gap={10}>
      <Item name="BaseItem" />
      <RichText name="labCount" size={24} align="centre" width={480} />
    </Column>
    <Stepper least="btnMin" most="btnMax" />
    <Buttons>
      <Button name="btnUse" text="common.sure" means="forward" />
    </Buttons>
  </Window>
))

// ---------------------------------------------------------------- pools

const chance = (
  <Column name="chance" is="XunBaoBaseItem" height={158} gap={0} align="centre">
    <Item name="BaseItem" step={5} />
    <Label name="labelName" look="lightSmall" size={20} align="centre" width={126} />
    <Label name="labGv" look="lightSmall" size={20} align="centre" width={126} />
  </Column>
)

/** items of one quality */
const section = (
  <Column name="section" is="Xunbao2AwardItem" gap={6} padding={[10, 8, 12, 8]}>
    <RichText name="labDec" size={25} align="centre" width={540} />
    <List name="listAward" columns={4} cell={chance} gap={[6, 8]} virtual={false} />
    <Image name="nodeLine" image="findbaby1#line" height={8} />
  </Column>
)

const pool = prefab('gui/findbaby/Xunbao2AwardWin', () => (
  <Window title="hunt.pool" width={664} gap={10}>
    <TabList name="listTab" tabWidth={180} width={372} self="centre" />
    <Layer on="lacquer" height={840} padding={[8, 8, 8, 8]}>
      <List name="listView1" cell={section} uneven pin={FILLED} />
      <List name="listView2" cell={section} uneven pin={FILLED} hidden />
    </Layer>
  </Window>
))

// ---------------------------------------------------------------- packs

const packs = prefab('gui/findbaby/XunBaoShopWin', () => (
  <Window title="hunt.packs" width={680} gap={10}>
    <Layer height={200}>
      <Image name="imgBg" pin={FILLED} />
    </Layer>
    <TabList name="listTab" tabWidth={184} />
    <List name="listPack" cell={<PackRow name="pack" is="XunBaoShopItem" />} height={600} empty="hunt.noPacks" />
  </Window>
))

export default [tasks, count, pool, packs, wishWindow('gui/findbaby/CanbaoWishWin')]
