/*
 * Builds the page with three reels on a machine and the list of packs below it. The reels differ
 * only in their number, which sets their place and is part of their node names. The view's script
 * writes the digits and starts the effects through these names.
 */
import { PackRow } from '../../../commerce/blocks'
import { prefab } from '../../../engine/jsx/prefab'
import { Column, Holder, Icon, Image, Label, Layer, List } from '../../../ui/blocks'
import { DrawView } from '../../draws/blocks'

/**
 * A pitch of 160 with reels 132 wide leaves 28 between neighbours.
 */
const [WIDTH, HEIGHT, REEL, PITCH] = [640, 330, 132, 160] as const

/**
 * Places a reel around the middle one: numbers 1, 2 and 3 give offsets of -160, 0 and 160. The
 * tiny holder marks the centre for the effect.
 */
const reel = (number: number) => (
  <Layer width={REEL} height={170} pin={{ centreX: (number - 2) * PITCH, centreY: -8 }}>
    <Label name={`labReel${number}`} digits="reels" size={110} align="centre" pin={{ left: 0, right: 0, centreY: 0 }} />
    <Layer width={2} height={2} pin={{ centreX: 0, centreY: 0 }}>
      <Holder name={`nodeReel${number}`} width={2} height={2} />
    </Layer>
  </Layer>
)

const rank = (
  <Column name="btnRank" width={96} gap={0} align="centre" pin={{ right: 92, bottom: 10 }} with={{ BaseButton: {} }}>
    <Layer width={76} height={76}>
      <Image image="skin#medal" size={76} />
      <Icon icon="ranking" size={50} />
    </Layer>
    <Label text="luck.rank" look="lightStrong" size={22} align="centre" />
  </Column>
)

const pack = (
  <PackRow
    name="pack"
    is="Yunying45Item"
    rewards={100}
    more={
      <Layer width={250} height={80}>
        <Image name="imgIcon" size={80} pin={{ left: 0 }} />
        <Label name="labRate" look="strong" tone="power" size={23} pin={{ left: 88, right: 0, centreY: 0 }} />
      </Layer>
    }
  />
)

/**
 * The numbers 1 to 3 must agree with `REELS` in the view.
 */
export default prefab('gui/yunying/Yunying45_1', () => (
  <DrawView
    head={rank}
    stage={
      <Layer width={WIDTH} height={HEIGHT}>
        <Image image="yunying45_1#img_machine" width={WIDTH} height={HEIGHT} />
        {[1, 2, 3].map(reel)}
      </Layer>
    }
  >
    <Column on="panel" height={532} padding={[6, 12, 6, 12]}>
      <List name="listView" cell={pack} grow />
    </Column>
  </DrawView>
))
