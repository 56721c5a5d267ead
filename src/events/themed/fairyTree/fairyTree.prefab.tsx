/*
 * Lays out the tree panel and the window for its prizes. The names of the nodes are what
 * FairyTreeView looks up, so both must change together. The entrances, the moving tree and the
 * touch blocker start hidden, and the view decides when they appear. The blocker comes last and
 * reaches far beyond the panel, so it lies above the buttons too.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { GainWindow } from '../../../items/gain/blocks'
import { Entrance, Image, Layer, Progress, Row } from '../../../ui/blocks'
import { DrawFoot, DrawView } from '../../draws/blocks'

const ART = 'yunying20_1'
const SIZE = 500
/**
 * Shared by the still and the moving tree, so that the picture does not jump when they are
 * swapped.
 */
const tree = { width: SIZE, height: SIZE, pin: { bottom: 44 } } as const

const view = prefab('gui/yunying/Yunying20_1', () => (
  <DrawView
    stage={
      <Layer width={712} height={560}>
        <Image image={`${ART}#img_clearing`} width={580} height={572} pin={{ bottom: 0 }} />
        <Image name="imgStill" image={`${ART}#img_tree`} {...tree} />
        <Layer name="imgTree" {...tree} hidden>
          <Image image={`${ART}#img_tree`} width={SIZE} height={SIZE} />
          <Image name="imgFt" image="timelimit#img_ft" size={160} flip pin={{ right: 76, bottom: 44 }} />
        </Layer>
        <Entrance name="btnShop" icon="shop" text="fairyTree.shop" pin={{ right: 4, top: 6 }} hidden />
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

/**
 * The height of 580 equals the limit that FairyTreeGainWin sets for its list.
 */
export default [view, prefab('gui/yunying/FairyTreeGainWin', () => <GainWindow height={580} back="common.sure" />)]
