import { prefab } from '../../../engine/jsx/prefab'
import { GainWindow } from '../../../items/gain/blocks'
import { Entrance, FILLED, Image, Layer, Progress, Row } from '../../../ui/blocks'
import { DrawFoot, DrawView } from '../../draws/blocks'

const ART = 'yunying20_1'
const SIZE = 600
const tree = { width: SIZE, height: SIZE, pin: { bottom: 52 } } as const

const view = prefab('gui/yunying/Yunying20_1', () => (
  <DrawView
    stage={
      <Layer pin={FILLED}>
        <Image image={`${ART}#img_moon`} width={700} height={690} pin={{ bottom: 0 }} />
        <Image name="imgStill" image={`${ART}#img_tree`} {...tree} />
        <Layer name="imgTree" {...tree} hidden>
          <Image image={`${ART}#img_tree`} width={SIZE} height={SIZE} />
          <Image name="imgFt" image="timelimit#img_ft" size={190} pin={{ right: 100, bottom: 60 }} />
        </Layer>
        <Entrance name="btnShop" icon="shop" text="fairyTree.shop" pin={{ right: 14, top: 6 }} hidden />
      </Layer>
    }
  >
    <Row on="glass" height={104} gap={16} padding={[6, 24, 6, 16]}>
      <Entrance name="btnAwards" icon="gift" text="fairyTree.targets" size={64} hidden />
      <Progress name="imgPro" value="labelPro" grow />
    </Row>
    <DrawFoot one="btnChou1" many="btnChou2" />
    <Layer name="blockNode" pin={{ left: 0, right: 0, top: -1400, bottom: -200 }} with={{ BlockInput: {} }} hidden />
  </DrawView>
))

export default [view, prefab('gui/yunying/FairyTreeGainWin', () => <GainWindow height={580} back="common.sure" />)]
