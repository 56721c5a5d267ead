/*
 * Lays out the hero's main page: a scene with two figures, a sheet for the level and equipment
 * panels, an office panel over the whole area, and the tab bar at the foot. All three panel boxes
 * start hidden, and `RoleMainWin` shows the one that belongs to the chosen tab. Names and nesting
 * are therefore part of how the tabs work.
 */
import { prefab } from '../../../engine/jsx/prefab'
import {
  Column,
  Entrance,
  FILLED,
  Holder,
  Icon,
  Image,
  Label,
  Layer,
  List,
  NameRibbon,
  Page,
  PanelHolder,
  paper,
  Row,
} from '../../../ui/blocks'

/**
 * Figures are drawn for fights; both hang from a point above their feet. The large one is visible down to the belt: mist and
 * the sheet hide the rest.
 */
const LARGE = { size: 6, hangs: 400, feet: -230 } as const
/**
 * `hangs` is measured before scaling, `feet` is the height at which the feet end up.
 */
const SMALL = { size: 1.3, hangs: 60, feet: 80 } as const

/**
 * The holder is raised by the scaled distance to the feet. For the small figure that is 80 + 1.3 ×
 * 60 = 158, for the large one -230 + 6 × 400 = 2170. The scale is added to the finished element,
 * beside what `Holder` returns.
 */
const figure = (name: string, { size, hangs, feet }: typeof LARGE | typeof SMALL, place: object) => ({
  ...(<Holder name={name} width={2} height={2} pin={{ ...place, bottom: feet + size * hangs }} />),
  scale: [size, size] as const,
})

/**
 * `RoleMainTabItem` shows the lock while the tab's opening condition is unmet.
 */
const tab = (
  <Layer name="tab" is="RoleMainTabItem" with={{ XButton: {} }} width={150} height={72}>
    <Image name="imgItemBg" image="common1#btn_label1_g3" sliced pin={FILLED} />
    <Label name="labelTxt" tone="tab" size={26} align="centre" pin={{ left: 10, right: 10 }} />
    <Image name="imgLock" image="common1#lock" size={32} pin={{ right: 2, top: -2 }} hidden />
  </Layer>
)

/**
 * The order is the order of drawing: light, large figure, mist over its lower part, then the stage
 * and the small figure in front.
 */
const scene = (
  <Layer grow minHeight={420}>
    <Image image="role3#img_light" size={520} pin={{ centreX: 50, bottom: 40 }} />
    {figure('skeNodeB', LARGE, { centreX: 50 })}
    <Image image="partner2#img_moxin" width={760} height={210} pin={{ centreX: 0, bottom: -66 }} />
    <Image image="skin#stage" width={140} height={56} pin={{ left: 46, bottom: 54 }} />
    {figure('skeNodeS', SMALL, { left: 116 })}
    <Column gap={6} align="start" pin={{ left: 18, top: 16 }}>
      <Label name="labLevel" look="lightStrong" />
      <Row gap={4}>
        <Icon icon="attack" size={38} />
        <Label text="role.djsh" look="light" />
        <Label name="labCombat" look="golden" />
      </Row>
    </Column>
    <Entrance name="btnRank" icon="ranking" text="common.ranking" size={72} pin={{ right: 14, top: 14 }} />
  </Layer>
)

/**
 * The level and equipment boxes lie inside `nodeCommon` and vanish with it. The office box lies
 * beside it, so it can be shown while `nodeCommon` is hidden. The tab list has `virtual` switched
 * off.
 */
const page = prefab('gui/role/RoleMainWin', () => (
  <Page
    place="pines"
    grounded
    bare
    back="btnClose2"
    foot={
      <Row gap={14}>
        <List
          name="tabBar"
          kind="TabBar"
          horizontal
          centre
          virtual={false}
          gap={10}
          padding={[2, 2, 2, 2]}
          cell={tab}
          grow
          height={80}
        />
      </Row>
    }
  >
    <Layer grow>
      <Column name="nodeCommon" gap={0} pin={FILLED}>
        {scene}
        <Layer height={384} padding={[44, 28, 14, 28]}>
          {paper}
          <NameRibbon />
          <Layer name="boxRoleInfoPanel" pin={{ left: 28, right: 28, top: 60, bottom: 14 }} hidden>
            <PanelHolder name="RoleInfoPanel" is="RoleInfoPanel" prefab="gui/role/RoleInfoPanel" pin={FILLED} />
          </Layer>
          <Layer name="boxRoleEquipPanel" pin={{ left: 28, right: 28, top: 40, bottom: 14 }} hidden>
            <PanelHolder name="RoleEquipPanel" is="RoleEquipPanel" prefab="gui/role/RoleEquipPanel" pin={FILLED} />
          </Layer>
        </Layer>
      </Column>
      <Layer name="boxRoleJobPanel" pin={FILLED} hidden>
        <PanelHolder name="RoleJobPanel" is="RoleJobPanel" prefab="gui/role/RoleJobPanel" pin={FILLED} />
      </Layer>
    </Layer>
  </Page>
))

export default page
