import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  ChosenRing,
  Column,
  Grid,
  Holder,
  Image,
  Item,
  Label,
  Layer,
  List,
  RichText,
  Window,
} from '../../../ui/blocks'
import { DrawFoot, DrawView } from '../blocks'

const soldOut = <Image name="imgSoldOut" image="shop1_zh#img_shouqing" width={104} height={66} hidden />

const cell = (name: string, step: number, size: number) => (
  <Layer name={name} is="XueYuTBItem" width={size} height={size + 32}>
    <Column name="btnNode" width={size} gap={0} align="center" pin={{ top: 0 }} with={{ BaseButton: {} }}>
      <Layer width={size} height={size}>
        <Holder name="nodeGlow" width={2} height={2} />
        <Item name="BaseItem" step={step} />
        <Image name="imgAdd" image="skin#plus" size={46} hidden />
        {soldOut}
        <Image name="imgChange" image="findbaby1#btn_change" size={42} pin={{ right: -4, bottom: -2 }} hidden />
        <Holder name="nodeFlash" width={2} height={2} />
        <Holder name="nodeGuide" width={2} height={2} />
      </Layer>
      <Label name="labChoose" look="strong" size={21} align="center" />
    </Column>
    <RichText name="labLeft" size={20} align="center" pin={{ left: 0, right: 0, bottom: 4 }} />
  </Layer>
)

const view = prefab('gui/yunying/Yunying4_1', () => (
  <DrawView
    stage={
      <Column on="sheet" width={688} gap={8} align="center" padding={[14, 18, 10, 18]}>
        {cell('bigItem', 1, 128)}
        <List
          name="listBoard"
          columns={5}
          gap={[14, 4]}
          cell={cell('cell', 3, 112)}
          width={640}
          height={446}
          virtual={false}
        />
      </Column>
    }
  >
    <DrawFoot one="btnOne" many="btnTen" paper />
  </DrawView>
))

const choice = (
  <Layer name="choice" is="XueYuTBCItem" width={104} height={138}>
    <Layer name="btnNode" width={104} height={104} pin={{ top: 0 }} with={{ BaseButton: {} }}>
      <Item name="BaseItem" step={3} />
      {soldOut}
      <ChosenRing />
      <Holder name="nodeEff" width={2} height={2} />
    </Layer>
    <RichText name="labLeft" size={20} align="center" pin={{ left: 0, right: 0, bottom: 0 }} />
  </Layer>
)

const layer = (
  <Column name="layer" is="XueYuTBChooseItem" on="panelLight" gap={8} padding={[12, 14, 14, 14]}>
    <Label name="labTitle" look="strong" size={23} lines={2} />
    <Grid name="boxPrizes" columns={5} gap={4}>
      {choice}
    </Grid>
  </Column>
)

const layers = prefab('gui/yunying/XueYuTBChooseWin', () => (
  <Window title="draws.digFor" width={660}>
    <List name="listView" cell={layer} uneven height={640} />
    <Buttons>
      <Button name="btnCancel" text="common.cancel" means="neutral" />
      <Button name="btnSure" text="common.sure" means="forward" />
    </Buttons>
  </Window>
))

export default [view, layers]
