/*
 * Lays out six buttons in a row, the first for all races and the rest for one race each.
 * `PartnerRaceSelector` knows them by their position in `nodeRaces`, so reordering them changes
 * what an index means.
 */
import { Image, Label, Layer, type Placed, Row } from '../../ui/blocks'

const RACES = [0, 1, 2, 3, 4, 5] as const
const AROUND = { left: -5, right: -5, top: -5, bottom: -5 }

/** Buttons for all races and for each one; its component is `PartnerRaceSelector`. */
export function RaceSelector({ name = 'PartnerRaceSelector', ...props }: Placed) {
  // Only button 0 contains `imgSelect`, because there is one mark and the component moves it to
  // the chosen button. Button 0 has no `imgLock`, so locking it has no effect.
  return (
    <Row name={name} is="PartnerRaceSelector" justify="centre" height={68} {...props}>
      <Row name="nodeRaces" gap={16}>
        {RACES.map((race) => (
          <Layer name={`race${race}`} width={56} height={56}>
            {race === 0 && <Image name="imgSelect" image="skin#select" sliced pin={AROUND} hidden />}
            <Image image={race === 0 ? 'skin#medal' : `common1#zhongzu${race}`} size={56} />
            {race > 0 && <Image name="imgLock" image="common1#lock" size={30} pin={{ right: -6, bottom: -6 }} hidden />}
            {race === 0 && <Label text="cards.allRaces" look="golden" size={26} pin={{ centreX: 0, centreY: 1 }} />}
          </Layer>
        ))}
      </Row>
    </Row>
  )
}
