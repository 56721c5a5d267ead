// Blocks for the screens of ladders.
import { Result } from '../../battle_view/result/result.prefab'
import type { Child, SavedNode } from '../../engine/jsx/jsx-runtime'
import {
  Button,
  Column,
  CostButton,
  FILLED,
  Holder,
  Image,
  Label,
  Layer,
  List,
  Page,
  PictureTabs,
  Rewards,
  RichText,
  Row,
  Toggle,
} from '../../ui/blocks'
import type { SiteName } from '../../ui/blocks/frames'
import type { Word } from '../../ui/blocks/texts'

/** `LadderItem` */
function FloorRow({ is, children }: { is: string; children?: Child }) {
  // `LadderItem` finds these nodes by name and decides which are shown, so a name must change in
  // both places. The two backgrounds fill the same area because only one is visible at a time.
  // With a progress of 7, floor 6 shows the passed picture, floor 7 the button for a sweep, floor
  // 8 the button for a fight, and floor 9 the lock on `imgLock2`.
  return (
    <Layer name="floor" is={is} height={154}>
      <Image name="imgBg" image="skin#row" sliced pin={FILLED} />
      <Image name="imgLock2" image="skin#row" sliced colour="#d5cfc0" pin={FILLED} />
      <Row gap={10} padding={[8, 14, 10, 16]} pin={FILLED}>
        <Label name="labIndex" look="heading" size={27} align="centre" width={92} />
        <Column grow gap={4}>
          <Label name="labAward" look="small" tone="link" />
          <Rewards name="rlist" width={344} step={6} gap={6} centre={false} self="start" />
        </Column>
        <Layer width={158} height={136}>
          <CostButton name="btnGo" size="row" stored={false} pin={{ top: -8 }} />
          <RichText name="freeTimesTxt" look="small" size={20} align="centre" pin={{ left: 0, right: 0, bottom: -4 }} />
          <Image name="icon_received12" image="copy1#img_passed" width={116} height={76} pin={{ centreY: 0 }} />
          <Image name="imgLock" image="common1#head_lock" size={64} pin={{ centreY: 0 }} />
          <Holder name="effect" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
          {children}
        </Layer>
      </Row>
    </Layer>
  )
}

interface PageProps {
  /** class of the floors' cells */
  floor: string
  place: SiteName
  /**
   * Goes into the page's scene, apart from the list of floors.
   */
  head: Child
  /**
   * Text of the toggle whose state `LadderPage` stores under its `payKey`.
   */
  pay: Word
  /** beside the button of a floor */
  beside?: Child
}

/** `LadderPage` */
export function LadderScreen({ floor, place, head, pay, beside }: PageProps) {
  // `LadderPage` fills `tabPages` and `listView` and listens to `toggle` and `btnSweep`. The list
  // makes its cells from the one `FloorRow` given here, so `beside` appears in every floor.
  return (
    <Page
      place={place}
      imageName="imgScene"
      scene={head}
      back="btnClose"
      foot={<PictureTabs name="tabPages" is="LadderTab" />}
    >
      <List name="listView" cell={<FloorRow is={floor}>{beside}</FloorRow>} grow empty="copy.noLadder" />
      <Row height={92} gap={12}>
        <Toggle name="toggle" text={pay} grow />
        <CostButton name="btnSweep" text="copy.yjsd" stored={false} />
      </Row>
    </Page>
  )
}

/** `NextFightWin`: the common result, with the button for the next fight */
export function NextFight({ children }: { children?: Child }): SavedNode {
  // Called as a function, not used as a tag, because the node it returns is needed for adding
  // children.
  const result = Result({ isWon: true })
  // `tgAuto` has no text here: `NextFightWin` writes the remaining seconds into its label, and
  // hides `btnNext` when no fight follows.
  const ways = (
    <Column gap={14} align="centre" pin={{ left: 0, right: 0, bottom: -176 }}>
      {children}
      <Toggle name="tgAuto" light />
      <Row gap={40} justify="centre">
        <Button name="btnReturn" text="common.back" means="neutral" />
        <Button name="btnNext" text="copy.xiayiguan" means="forward" />
      </Row>
    </Column>
  )
  // Builds a new node and leaves the common result unchanged; the added column comes last, after
  // the result's own children if it has some.
  return { ...result, children: [...(result.children ?? []), ways] }
}
