/*
 * Builds the layouts of the tower's page and of its two floor windows from blocks shared with the
 * other climbs. Views find nodes by the names given here, so renaming a node cuts it off from the
 * code that fills it or listens to it. The page frame takes the storey as its cell and the ways as
 * a layer of links, while both windows end in the same row of buttons.
 */
import { prefab } from '../../engine/jsx/prefab'
import { StandingTeam } from '../../formations/panels/blocks'
import { Button, Buttons, Column, Entrance, FILLED, Holder, Item, Label, Layer, Row, Window } from '../../ui/blocks'
import { awardList, ClimbPageFrame, climbWindows, FloorCell } from '../climb/blocks'

const storey = (
  <FloorCell is="TrialTowerItem" foot="tower1#foot" standing={46}>
    <Holder name="foeNode" width={2} height={2} pin={{ centreX: 194, bottom: 44 }} />
  </FloorCell>
)

/**
 * The label under btnFund has no text here, because its words depend on the player's level;
 * floorAwardHint works them out.
 */
const ways = (
  <Layer pin={FILLED}>
    <Holder name="effectNode1" width={2} height={2} pin={{ centreX: -110, centreY: 60 }} />
    <Holder name="effectNode2" width={2} height={2} pin={{ centreX: 90, centreY: -20 }} />
    <Column width={200} gap={0} align="centre" pin={{ left: 0, top: 0 }}>
      <Entrance name="btnFund" icon="gift" text="climb.floorAwards" size={84} />
      <Label name="labFund" look="lightSmall" align="centre" width={200} />
    </Column>
  </Layer>
)

const page = prefab('gui/tower/TrialTowerPage', () => (
  <ClimbPageFrame title="climb.tower" place="tower" cell={storey} ways={ways} />
))

const buttons = (
  <Buttons gap={14}>
    <Button name="btnTGJL" text="climb.record" means="neutral" width={160} />
    <Button name="btnFormat" text="climb.lineUp" means="neutral" width={140} />
    <Button name="btnFight" text="copy.tz" means="danger" width={200} />
  </Buttons>
)

/**
 * The index gives the slots the names item0, item1 and item2, so code that fills them has to count
 * from 0 to 2.
 */
const known = prefab('gui/tower/TrialTowerLevelInfoWin1', () => (
  <Window title="climb.awards" width={690}>
    <Row justify="centre" gap={10}>
      <Label name="labCombat" look="strong" tone="power" />
      <Label text="climb.stamina" />
      <Label name="labPower" look="strong" />
    </Row>
    <StandingTeam name="formNode" width={600} land="tower" />
    <Layer on="panel" height={132}>
      {[0, 1, 2].map((at) => (
        <Item name={`item${at}`} step={3} pin={{ centreY: 0, loose: true }} />
      ))}
    </Layer>
    {buttons}
  </Window>
))

/**
 * Takes the shared awardList where the other window has three fixed slots; labCombat and formNode
 * keep the same names in both.
 */
const next = prefab('gui/tower/TrialTowerLevelInfoWin2', () => (
  <Window title="climb.awards" width={690}>
    <Row justify="centre" gap={10}>
      <Label text="climb.power" />
      <Label name="labCombat" look="strong" tone="power" />
    </Row>
    <StandingTeam name="formNode" width={600} land="tower" />
    {awardList}
    {buttons}
  </Window>
))

export default [page, known, next, ...climbWindows('tower', 'TrialTower', true)]
