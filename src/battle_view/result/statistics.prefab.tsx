/*
 * Lays out the statistics window from top to bottom: tabs, a panel with a player's portrait and
 * name, and a list with a row for a unit. It holds no numbers itself; the components named by `is`
 * and the node names are what code can fill it through. `labName` occurs both in the panel and in
 * the row, so a lookup has to start inside the right one.
 */
import { prefab } from '../../engine/jsx/prefab'
import { Column, FILLED, Head, Image, Item, Label, Layer, List, Progress, Row, Window } from '../../ui/blocks'
import type { Word } from '../../ui/blocks/texts'

/**
 * `name` becomes part of two node names: `Damage` gives `pbDamage` for the bar and `labDamage` for
 * its number. The number follows the bar so that it is drawn over it.
 */
function Deed({ name, text, colour }: { name: string; text: Word; colour: 'gold' | 'green' | 'blue' }) {
  return (
    <Row gap={10} height={32}>
      <Label text={text} look="small" width={52} />
      <Layer grow height={24}>
        <Progress name={`pb${name}`} colour={colour} height={24} pin={{ left: 0, right: 0 }} />
        <Label name={`lab${name}`} look="count" size={20} align="centre" pin={{ left: 0, right: 0 }} />
      </Layer>
    </Row>
  )
}

export default prefab('gui/fight/HurtViewWin', () => (
  <Window title="fight.statistics">
    <List
      name="tabPages"
      kind="TabBar"
      horizontal
      centre
      virtual={false}
      height={84}
      cell={
        <Layer name="tab" is="HurtViewTabBarItem" with={{ XButton: {} }} width={220} height={76}>
          <Image name="xbg" pin={FILLED} />
        </Layer>
      }
    />
    <Row on="panel" gap={16} height={112}>
      <Head name="iconRole" size={88} />
      <Label name="labName" look="heading" grow />
      <Image name="imgNameBg" width={120} height={72} />
    </Row>
    <List
      name="listView"
      height={640}
      cell={
        <Row name="row" is="HurtViewItem" on="row" gap={16}>
          <Item step={5} />
          <Column grow gap={2}>
            <Label name="labName" look="strong" />
            <Deed name="Damage" text="fight.damage" colour="gold" />
            <Deed name="Heal" text="fight.heal" colour="green" />
            <Deed name="Injure" text="fight.injure" colour="blue" />
          </Column>
        </Row>
      }
    />
  </Window>
))
