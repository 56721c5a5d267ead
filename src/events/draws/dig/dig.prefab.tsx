/*
 * Lays out the digging board and the window of layers. The big prize and the ordinary cells are
 * different layouts for one script, `XueYuTBItem`, so the parts it uses for both must have the
 * same names in both. Parts such as `imgAdd` and `nodeGuide` belong to the big one alone.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { Column, FILLED, Holder, Image, Item, Label, Layer, List, RichText } from '../../../ui/blocks'
import { DrawFoot, DrawView } from '../blocks'
import { tiersWindow } from '../tiers/blocks'

const SOLD_OUT = 'shop1_zh#img_shouqing'

const ICE = { width: 300, height: 262 } as const
const centred = (bottom: number) => ({ centreX: 2, bottom })
/**
 * An element is a plain object here, so spreading it lets `scale` be added beside its own fields.
 * The tiny holder marks the point where an effect is attached.
 */
const spot = (name: string, size = 1) => ({
  ...(<Holder name={name} width={2} height={2} pin={centred(122)} />),
  scale: [size, size] as const,
})

/**
 * Later children cover earlier ones: the prize lies between the ice and the frost, and the flash
 * and guide effects come on top.
 */
const big = (
  <Layer name="bigItem" is="XueYuTBItem" {...ICE} pin={{ centreX: 0, centreY: 0 }}>
    <Layer name="btnNode" {...ICE} pin={{ top: 0 }} with={{ BaseButton: {} }}>
      <Image image="dig#ice" {...ICE} pin={{ top: 0 }} />
      {spot('nodeGlow', 1.4)}
      <Image name="imgPrize" size={176} pin={centred(36)} />
      <Image image="dig#frost" {...ICE} pin={{ top: 0 }} />
      <Image name="imgAdd" image="skin#plus" size={84} pin={centred(84)} hidden />
      <Image name="imgSoldOut" image={SOLD_OUT} width={156} height={99} pin={centred(74)} hidden />
      <Image name="imgChange" image="findbaby1#btn_change" size={56} pin={{ right: 30, bottom: 44 }} hidden />
      {spot('nodeFlash', 1.6)}
      {spot('nodeGuide')}
    </Layer>
    <Layer on="pill" height={42} minWidth={150} padding={[0, 22, 0, 22]} pin={{ centreX: 0, bottom: -10 }}>
      <Label name="labChoose" look="light" align="centre" />
    </Layer>
  </Layer>
)

/**
 * Five columns take 5 * 126 + 4 * 6 + 8 of padding = 662 of the list's 670. Three rows take 3 *
 * 128 + 2 * 6 + 8 = 404, exactly its height.
 */
const HOLLOW = { width: 126, height: 112 } as const
const usual = (
  <Layer name="cell" is="XueYuTBItem" width={HOLLOW.width} height={128}>
    <Layer name="btnNode" {...HOLLOW} pin={{ top: 0 }} with={{ BaseButton: {} }}>
      <Image image="dig#hollow" {...HOLLOW} />
      <Item name="BaseItem" step={6} pin={{ centreX: 0, top: 13 }} />
      <Image name="imgSoldOut" image="dig#emptied" {...HOLLOW} hidden />
      {{ ...(<Holder name="nodeFlash" width={2} height={2} pin={{ centreX: 0, top: 53 }} />), scale: [0.72, 0.72] }}
    </Layer>
    <Layer on="pill" width={92} height={32} pin={{ centreX: 0, bottom: 2 }}>
      <RichText name="labLeft" look="lightSmall" size={20} align="centre" pin={{ left: 0, right: 0, centreY: 1 }} />
    </Layer>
  </Layer>
)

/**
 * `grow` gives the ice the spare height, which the view measures to scale it: 393 of room gives
 * 393 / 262 - 0.1 = 1.4. `virtual` is off because the view looks for its cells among the nodes.
 */
const view = prefab('gui/yunying/Yunying4_1', () => (
  <DrawView
    stage={
      <Column gap={6} pin={FILLED}>
        <Layer grow minHeight={ICE.height}>
          {big}
        </Layer>
        <List
          name="listBoard"
          columns={5}
          gap={[6, 6]}
          cell={usual}
          width={670}
          height={404}
          padding={[4, 4, 4, 4]}
          self="centre"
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
