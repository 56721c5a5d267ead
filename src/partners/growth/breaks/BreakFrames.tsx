/*
 * Lays out the two frames of a break: the question with its price and gains, and the news of what
 * was gained. Neither frame holds data or handlers; the window classes reach the nodes by name, so
 * a renamed node has to be renamed in its window as well. The `is` of a row names the class that
 * is registered to fill it.
 */
import type { Child } from '../../../engine/jsx/jsx-runtime'
import {
  Column,
  CostButton,
  Holder,
  Image,
  Item,
  Label,
  Layer,
  List,
  Row,
  SkillIcon,
  Toggle,
  Window,
} from '../../../ui/blocks'
import { ChangeRow, Changes, Success } from '../blocks'

/** the figure of the unit, as large as the stage */
const figure = { ...(<Holder name="boxSke" width={2} height={2} pin={{ bottom: 66 }} />), scale: [1.55, 1.55] as const }

/** Asks whether a unit shall break through; `marks` stand beside it. */
export function BreakQuestion({ marks }: { marks?: Child }) {
  // `boxRect` starts hidden and spans 720 by 1280. `figure` is made once for the module and shared
  // by each call, so it must not be altered here. `boxSke` inside it is an empty holder that
  // receives the skeleton at run time.
  return (
    <Window title="cards.break">
      <Layer name="boxRect" fill="#00000064" width={720} height={1280} pin={{ centreX: 0, centreY: 0 }} hidden />
      <Layer height={280}>
        <Image image="skin#stage" width={330} height={132} pin={{ bottom: 0 }} />
        {figure}
        {marks}
      </Layer>
      <Changes
        cell={<ChangeRow name="attribute" is="PartnerBreakLvItem" icon="imgAttr" before="lbNowVal" after="lbNextVal" />}
      />
      <Column name="skillBox" on="panel" gap={8}>
        <Label text="cards.unlocks" look="strong" align="centre" />
        <List
          name="listSkill"
          horizontal
          centre
          gap={28}
          height={140}
          cell={<SkillIcon name="skill" size={96} paper />}
        />
      </Column>
      <Toggle name="tgAuto" text="common.notAgain" hidden />
      <Row justify="centre">
        <CostButton name="btnBreak" text="cards.break" size="large" stored />
      </Row>
    </Window>
  )
}

/** Shows the results of a break. */
export function BreakNews() {
  // The row has no node for the earlier value: `PartnerBreakLvScuItem` writes it into the name's
  // label.
  return (
    <Success>
      <Column align="centre" gap={4}>
        <Item with={{ BaseItem: { itemScale: 1, canClick: false } }} />
        <Label name="labDesc" look="light" align="centre" />
      </Column>
      <Changes
        name="listAward"
        cell={<ChangeRow name="attribute" is="PartnerBreakLvScuItem" icon="imgAttr" after="lbNextVal" dark />}
      />
      <Column name="skillNode" gap={6} align="centre">
        <Label text="cards.unlocks" look="golden" align="centre" />
        <SkillIcon size={92} />
        <Label name="lbSkillName" look="light" align="centre" />
      </Column>
    </Success>
  )
}
