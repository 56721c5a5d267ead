/*
 * Lays out the two bonus windows from one shared block, a badge beside a text that takes the
 * remaining width. The texts are left empty here; `PartnerHaloWin` and `PartnerAureoleWin` find
 * the nodes by name and fill them.
 */
import type { SavedNode } from '../../engine/jsx/jsx-runtime'
import { prefab } from '../../engine/jsx/prefab'
import { Label, RichText, Row, Window } from '../../ui/blocks'
import { AureoleButton, HaloBadge } from './badges'

/** a badge with its explanation, on a dark background for the light text */
const block = (name: string, badge: SavedNode) => (
  <Row name={name} on="lacquer" gap={20} padding={[16, 22, 18, 20]}>
    {badge}
    <RichText name="labDesc" size={22} look="light" grow />
  </Row>
)

/**
 * These numbers become the names `boxRace1` to `boxRace5`, which `PartnerHaloWin` builds from the
 * race, so both must agree.
 */
const RACES = [1, 2, 3, 4, 5] as const

const halo = prefab('gui/partner/PartnerHaloWin', () => (
  <Window title="cards.halo" gap={10}>
    {RACES.map((race) => block(`boxRace${race}`, <HaloBadge size={64} />))}
    <Label text="cards.haloSum" look="strong" align="centre" />
    <Row on="lacquer" padding={[14, 22, 16, 22]}>
      <RichText name="labDesc" size={22} look="light" grow />
    </Row>
  </Window>
))

const aureole = prefab('gui/partner/PartnerAureoleWin', () => (
  <Window title="cards.aureole" gap={14}>
    {block('boxSum', <AureoleButton size={88} />)}
    {block('boxNow', <AureoleButton size={88} />)}
    {block('boxNext', <AureoleButton size={88} />)}
  </Window>
))

export default [halo, aureole]
