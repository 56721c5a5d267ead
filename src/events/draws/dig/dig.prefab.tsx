import { prefab } from '../../../engine/jsx/prefab'
import { Column, Holder, Image, Item, Label, Layer, List, RichText } from '../../../ui/blocks'
import { DrawFoot, DrawView } from '../blocks'
import { tiersWindow } from '../tiers/blocks'

const SOLD_OUT = 'shop1_zh#img_shouqing'

const cell = (name: string, step: number, size: number) => (
  <Layer name={name} is="XueYuTBItem" width={size} height={size + 32}>
    <Column name="btnNode" width={size} gap={0} align="centre" pin={{ top: 0 }} with={{ BaseButton: {} }}>
      <Layer width={size} height={size}>
        <Holder name="nodeGlow" width={2} height={2} />
        <Item name="BaseItem" step={step} />
        <Image name="imgAdd" image="skin#plus" size={46} hidden />
        <Image name="imgSoldOut" image={SOLD_OUT} width={104} height={66} hidden />
        <Image name="imgChange" image="findbaby1#btn_change" size={42} pin={{ right: -4, bottom: -2 }} hidden />
        <Holder name="nodeFlash" width={2} height={2} />
        <Holder name="nodeGuide" width={2} height={2} />
      </Layer>
      <Label name="labChoose" look="strong" size={21} align="centre" />
    </Column>
    <RichText name="labLeft" size={20} align="centre" pin={{ left: 0, right: 0, bottom: 4 }} />
  </Layer>
)

const view = prefab('gui/yunying/Yunying4_1', () => (
  <DrawView
    stage={
      <Column on="sheet" width={688} gap={8} align="centre" padding={[14, 18, 10, 18]}>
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
    <DrawFoot one="btnOne" many="btnTen" />
  </DrawView>
))

const layers = tiersWindow('gui/yunying/XueYuTBChooseWin', {
  title: 'draws.digFor',
  tier: 'XueYuTBChooseItem',
  award: 'XueYuTBCItem',
  gone: SOLD_OUT,
})

export default [view, layers]
