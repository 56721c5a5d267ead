/*
 * Builds the artifact and relic picker windows from one layout: the worn piece on top, then the
 * tabs and the list of choices. Both kinds of row come from `choice`, whose node names are those
 * that `PartnerFbSelectedItem` fills; the `is` argument sets which component runs the row.
 */
import { prefab } from '../../engine/jsx/prefab'
import { WaysHint } from '../../equipment/souls/blocks'
import { attribute } from '../../equipment/souls/SoulRow'
import {
  Button,
  Column,
  FILLED,
  Image,
  ImageButton,
  Item,
  Label,
  Layer,
  Link,
  List,
  Row,
  TabList,
  Window,
  type Word,
} from '../../ui/blocks'
import { SkillBoxes } from './SkillBoxes'

/** A treasure with its attributes; without one `none` says so. */
const choice = (name: string, is: string, none: 'link' | 'words') => (
  <Row name={name} is={is} on="row" height={156} gap={14} padding={[8, 16, 12, 16]}>
    <Layer width={97} height={97}>
      <Item step={4} />
      <ImageButton name="btnIcon" pin={FILLED} hidden>
        <Image name="imgAdd" image="common1#btn_add1" size={44} pin={{ centreX: 0, centreY: 0 }} />
      </ImageButton>
    </Layer>
    <Column grow gap={0}>
      <Label name="labelItemName" look="strong" />
      <List name="listAttr" columns={2} gap={[4, 0]} padding={[0, 0, 0, 0]} cell={attribute} height={60} />
      <SkillBoxes />
    </Column>
    {none === 'link' ? (
      <Link name="lbMore" text="equip.getMore" />
    ) : (
      <Label name="lbMore" text="equip.noneWorn" look="small" width={148} align="centre" />
    )}
    <Button name="btnWear" size="row" />
  </Row>
)

/**
 * The two windows differ in path and title alone, since the relic window's class inherits its
 * drawing and looks up the same node names. `lbMore` is a link in the list but plain words on top,
 * where it reports an empty slot.
 */
const picker = (path: string, title: Word) =>
  prefab(path, () => (
    <Window title={title} width={680}>
      <Label name="labNow" text="equip.wornNow" look="strong" align="centre" />
      {choice('topItem', 'PartnerFbTopItem', 'words')}
      <TabList name="listTabs" tabWidth={180} />
      <Layer height={560}>
        <List name="listChoices" cell={choice('choice', 'PartnerFbSelectedItem', 'link')} pin={FILLED} />
        <WaysHint />
      </Layer>
    </Window>
  ))

export default [
  picker('gui/equip/PartnerFbSelectedWin', 'equip.chooseArtifact'),
  picker('gui/equip/EquipRelicSelectedWin', 'equip.chooseRelic'),
]
