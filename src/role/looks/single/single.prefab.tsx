/*
 * Builds the layouts of RoleSkinPanel and RoleRiderPanel from one function: a stage with an empty
 * holder above, a sheet with a horizontal list of looks, a line of attributes and the buttons
 * below. The panel's name picks the class of the list's cells. Red dots, the time pill and the
 * selection frame start hidden, so they stay out of sight until code shows them by name.
 */
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  Column,
  CostButton,
  Entrance,
  FILLED,
  Holder,
  Image,
  Label,
  Layer,
  List,
  Panel,
  paper,
  RichText,
  Row,
} from '../../../ui/blocks'
import { timeLeft, totalBox } from '../page/parts'

/**
 * Goes to both axes of skeNode, so whatever is hung there grows evenly. The factor is spread onto
 * the finished holder element as an extra property.
 */
const SCALE = 1.6
/**
 * A negative pin hangs the dot outside its parent: left -16 puts redLeft beside the list rather
 * than over its first card.
 */
const dot = (name: string, pin: object) => <Image name={name} image="common1#red_01" size={26} pin={pin} hidden />

/**
 * The picture ends 30 above the card's lower edge, and labName uses that strip for riders. The
 * time pill sits at 34, so it covers the picture and not the name. The selection frame reaches 7
 * beyond the card on all sides, 142 by 186 in a cell of 132 by 176, and so spills into the list's
 * gap.
 */
const cell = (is: 'RoleSkinItem' | 'RoleRiderItem') => (
  <Layer name="look" is={is} width={132} height={176}>
    <Layer name="cardNode" width={128} height={172}>
      <Image name="imgCardBg" image="common1#card_3" pin={FILLED} />
      <Image name="imgCard" pin={{ left: 10, right: 10, top: 12, bottom: 30 }} />
      {is === 'RoleRiderItem' && (
        <Label name="labName" look="count" size={20} align="centre" pin={{ left: 6, right: 6, bottom: 8 }} />
      )}
      <Row
        name="timeNode"
        on="pill"
        height={28}
        pin={{ left: 12, right: 12, bottom: 34 }}
        padding={[0, 2, 0, 2]}
        hidden
      >
        <Label name="labTime" look="lightSmall" size={20} align="centre" grow />
      </Row>
      <Image name="imgCD" image="common1_zh#img_yichuandai" width={64} height={30} pin={{ left: -2, top: -2 }} hidden />
      {dot('redSprite', { right: -4, top: -6 })}
      <Image name="imgSelect" image="skin#select" sliced pin={{ left: -7, right: -7, top: -7, bottom: -7 }} hidden />
    </Layer>
  </Layer>
)

/**
 * Of the two panels only RoleRiderPanel has lbName, so code that serves both cannot count on it.
 */
const panel = (name: 'RoleSkinPanel' | 'RoleRiderPanel') =>
  prefab(`gui/role/${name}`, () => (
    <Panel gap={0}>
      <Layer grow minHeight={360}>
        <Image image="skin#stage" width={440} height={170} pin={{ centreX: 0, bottom: 20 }} />
        {{
          ...(<Holder name="skeNode" width={2} height={2} pin={{ centreX: 0, bottom: 104 }} />),
          scale: [SCALE, SCALE] as const,
        }}
        {timeLeft}
        <Entrance name="btnInfo" icon="scroll" text="role.totalAttributes" size={76} pin={{ right: 16, top: 12 }} />
      </Layer>
      <Column height={430} gap={10} padding={[30, 28, 8, 28]}>
        {paper}
        {name === 'RoleRiderPanel' && <Label name="lbName" look="heading" align="centre" />}
        <Layer height={196}>
          <List
            name="listLook"
            horizontal
            gap={4}
            padding={[8, 10, 8, 10]}
            cell={cell(name === 'RoleSkinPanel' ? 'RoleSkinItem' : 'RoleRiderItem')}
            pin={FILLED}
          />
          {dot('redLeft', { left: -16, centreY: 0 })}
          {dot('redRight', { right: -16, centreY: 0 })}
        </Layer>
        <RichText name="labAllInfo" size={22} align="centre" height={30} />
        <Row justify="centre" height={90}>
          <Row name="btnNode">
            <Button name="btnCD" text="role.cd" means="forward" />
          </Row>
          <CostButton name="btnOpt" text="bag.huoqutujing" means="agree" />
        </Row>
      </Column>
      {totalBox}
    </Panel>
  ))

export default [panel('RoleSkinPanel'), panel('RoleRiderPanel')]
