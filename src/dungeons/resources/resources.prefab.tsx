/*
 * Lays out the dungeon's page and the window with both teams and the awards of a fight. Small
 * pieces for a tab, an award and a barrier are built first and passed as cells to the lists that
 * repeat them. The names of the blocks and the classes given with `is` are the link to the code
 * that fills them, so a name can't be changed here alone.
 */
import { prefab } from '../../engine/jsx/prefab'
import { FacingTeams } from '../../formations/panels/blocks'
import {
  Button,
  Buttons,
  Column,
  CostButton,
  FILLED,
  Head,
  Holder,
  Image,
  Item,
  Label,
  Layer,
  List,
  Page,
  Row,
  Tabs,
  Toggle,
  Window,
} from '../../ui/blocks'

/**
 * The button is on the whole layer, not on the icon. The icon has no image here, as it differs
 * from tab to tab.
 */
const tab = (
  <Layer name="tab" is="DemonTabBarItem" width={90} height={98} with={{ XButton: {} }}>
    <Image name="imgIcon" width={90} height={96} />
  </Layer>
)

/**
 * The marks share one corner and start hidden, so the cell's class has to show the one that
 * applies. A mark's name is also the name of its image: `img_pt` becomes `treasury1#img_pt`.
 */
const thing = (name: string, is: string, marks: readonly string[]) => (
  <Layer name={name} is={is} width={74} height={76}>
    <Item name="BaseItem" step={6} />
    {marks.map((mark) => (
      <Image name={mark} image={`treasury1#${mark}`} width={52} height={28} pin={{ left: -6, top: -6 }} hidden />
    ))}
  </Layer>
)

/**
 * Three awards of 74 with gaps of 12 and 4 of padding at both ends take 254 of listAward's 330; a
 * fourth would need 340. On the right, the button, the lock and the passed stamp lie on top of
 * each other and none is hidden here, so the item's class must pick what fits the barrier's state.
 */
const barrier = (
  <Row name="barrier" is="DemonItem" on="row" height={162} gap={10} padding={[8, 14, 10, 18]}>
    <Column grow gap={4}>
      <Row gap={8} height={48}>
        <Label name="labName" digits="treasury" size={38} width={110} />
        <Head name="iconFoe" size={54} />
        <Label name="labPower" look="small" tone="power" grow />
      </Row>
      <Row gap={8}>
        <Image name="imgMark" width={34} height={78} />
        <List
          name="listAward"
          horizontal
          gap={12}
          width={330}
          height={84}
          padding={[4, 4, 4, 4]}
          cell={thing('award', 'DemonAwardItem', ['img_pt', 'img_jb'])}
        />
      </Row>
    </Column>
    <Layer width={190} height={144}>
      <Column name="sweepNode" gap={0} align="centre" pin={{ left: 0, right: 0, top: 0 }}>
        <Label name="labCount" look="small" size={20} align="centre" />
        <Row gap={4} height={32} justify="centre">
          <Image name="imgCost" size={30} />
          <Label name="labCost" look="small" />
        </Row>
      </Column>
      <CostButton name="btnFight" size="row" stored={false} pin={{ bottom: 2 }} />
      <Image name="imgLock" image="common1#head_lock" size={64} pin={{ centreY: 0 }} />
      <Image name="imgPassed" image="copy1#img_passed" width={116} height={50} pin={{ centreY: 0 }} />
      <Holder name="effect" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
    </Layer>
  </Row>
)

/**
 * The blocker comes last, so it lies above the other blocks and can catch touches for the whole
 * page while it is shown. checkBox1 is a plain button with a fixed tick, whereas checkBox2 is a
 * toggle with a state of its own.
 */
const page = prefab('gui/resources/DemonPage', () => (
  <Page
    place="cave"
    imageName="imgScene"
    bare
    back="btnClose"
    foot={
      <Row gap={8}>
        <Tabs name="tabBar" cell={tab} height={100} grow />
      </Row>
    }
  >
    <Layer height={274} grow>
      <Image image="treasury1#img_hall" width={260} height={100} pin={{ left: 22, top: 50 }} />
      <Image name="imgDemon" fitted pin={{ left: 286, right: 4, top: 6, bottom: 0 }} />
    </Layer>
    <List name="listView" cell={barrier} padding={[6, 22, 14, 22]} height={630} grow />
    <Row name="sweepBar" on="glass" height={116} gap={10} padding={[6, 20, 8, 20]}>
      <Column grow gap={4}>
        <Layer name="checkBox1" height={44} with={{ XButton: {} }}>
          <Row gap={12} pin={FILLED}>
            <Image image="skin#checkOn" size={44} />
            <Label text="copy.mfsd" look="light" grow />
          </Row>
        </Layer>
        <Toggle name="checkBox2" text="copy.paySweeps" light self="start" />
      </Column>
      <CostButton name="btnSweep" text="copy.yjsd" stored={false} light />
    </Row>
    <Layer name="blocker" pin={FILLED} with={{ BlockInput: {} }} hidden />
  </Page>
))

/**
 * Uses the same award piece as the page, but with another class and a single mark.
 */
const fight = prefab('gui/resources/DemonFightWin', () => (
  <Window title="arena.versus" width={690}>
    <FacingTeams is="TeamInfoPanel5" name="formatPanel" />
    <Column on="panel" gap={6}>
      <Label text="copy.shoutongjiangli" look="small" align="centre" />
      <List
        name="listAward"
        horizontal
        centre
        gap={10}
        height={92}
        cell={thing('award', 'DemonFightAward', ['img_pt'])}
      />
    </Column>
    <Buttons>
      <Button name="btnFormat" text="arena.lineUp" means="neutral" />
      <Button name="btnFight" text="copy.tz" means="danger" />
    </Buttons>
  </Window>
))

export default [page, fight]
