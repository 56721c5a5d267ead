import { prefab } from '../../engine/jsx/prefab'
import { Column, Holder, Image, Label, Layer, placed } from '../../ui/blocks'

const drop = prefab('gui/explore/ExploreDrop', () =>
  placed({ name: 'ExploreDrop', is: 'ExploreDrop', width: 96, height: 96 }, 'drop', { Layout: {} }, [
    <Image name="imgIcon" size={96} />,
  ]),
)

/** Lies over the battle and takes no touches. */
const tip = prefab('gui/explore/ExploreAwardTips', () =>
  placed({ name: 'ExploreAwardTips', is: 'ExploreAwardTips', width: 600, height: 300 }, 'tip', { Layout: {} }, [
    <Column gap={16} align="centre" pin={{ centreY: 282 }}>
      <Holder name="effNode" width={600} height={150} />
      <Column name="awardNode" on="glass" width={440} gap={4} align="centre" hidden>
        <Label name="labTitle" look="golden" align="centre" />
        <Layer height={30} width={400}>
          <Label name="labOld" look="lightSmall" align="centre" pin={{ left: 0, right: 0 }} />
        </Layer>
        <Label name="labNew" look="lightStrong" tone="lightGood" align="centre" />
      </Column>
    </Column>,
  ]),
)

export default [drop, tip]
