import { prefab } from '../../engine/jsx/prefab'
import { Column, Holder, Image, Label, Layer, Rewards, Row, Window } from '../../ui/blocks'

const TILE = 768
const GROUND = 'picture@map/explore_map/60810001/1'
const SCENE = { width: 528, height: 280 }

function tile(at: number) {
  const place = { width: TILE, height: 880, pin: { loose: true } } as const
  // only its upper edge is to be seen
  return { ...(<Image image={GROUND} flip={at % 2 === 1} {...place} />), position: [at * TILE, -400] as const }
}

export default prefab('gui/explore/ExploreHookWin', () => (
  <Window title="explore.away" open blank>
    <Layer name="body" {...SCENE} fill="#a9c2c4" with={{ Mask: {} }}>
      <Layer name="ground" width={0} height={0} pin={{ loose: true }}>
        {[0, 1, 2, 3].map(tile)}
      </Layer>
      {{ ...(<Holder name="hero" width={2} height={2} pin={{ loose: true }} />), position: [-120, -90] as const }}
      {{ ...(<Holder name="effNode" width={2} height={2} pin={{ loose: true }} />), position: [-120, -90] as const }}
      {{ ...(<Holder name="boss" width={2} height={2} pin={{ loose: true }} />), position: [600, -90] as const }}
    </Layer>
    <Row justify="between">
      <Label name="labStage" look="heading" />
      <Label name="labRank" look="body" />
    </Row>
    <Column name="awardNode" on="panel" gap={10} align="center">
      <Label text="explore.gained" look="strong" align="center" />
      <Rewards name="listAward" step={4} width={480} />
    </Column>
  </Window>
))
