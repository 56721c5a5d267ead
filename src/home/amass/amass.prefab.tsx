/*
 * Lays out the gathering window whose nodes GatherWin looks up by name. The names tie the two
 * together: many lookups there use optional chaining, so a renamed node can lose its behaviour
 * without an error.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  Column,
  CostButton,
  Holder,
  Image,
  Knob,
  Label,
  RichText,
  Row,
  Stage,
  Toggle,
  Window,
} from '../../ui/blocks'

/**
 * The number completes the names, so 1 gives imgIcon1 and labelNum1; it has to match the numbers
 * in GatherWin's HOLDINGS. The plus knob exists only if a name for it is passed.
 */
function Holding({ number, more }: { number: 1 | 2; more?: string }) {
  return (
    <Row on="pill" height={52} gap={8} padding={[0, 12, 0, 8]}>
      <Image name={`imgIcon${number}`} size={40} />
      <Label name={`labelNum${number}`} look="light" width={110} />
      {more !== undefined && <Knob name={more} sign="plus" size={40} />}
    </Row>
  )
}

/**
 * The holder boxEff1 lies beside the portion column, not inside it, so the gathering animation
 * stays visible while GatherWin hides the portion. The rows named paid and free are shown one at a
 * time.
 */
export default prefab('gui/explore/JulingWin', () => (
  <Window title="juling.title" gap={16}>
    <Row justify="centre">
      <Stage name="boxEff" size={360} height={300}>
        <Holder name="boxEff1" width={2} height={2} pin={{ bottom: 150 }} />
        <Column name="portion" gap={4} align="centre" pin={{ bottom: 76 }}>
          <Label name="labOnce" look="heading" align="centre" />
          <Image name="imgIcon" size={132} />
        </Column>
      </Stage>
    </Row>
    {/* they come in the place of free ones, and lie where no finger has tapped for those, here or on a result */}
    <Buttons name="paid">
      <CostButton name="btnOnce" means="agree" />
      <CostButton name="btnTen" />
    </Buttons>
    <RichText name="labTips" align="centre" />
    <Row justify="centre" gap={24}>
      <Holding number={1} more="btnCost1" />
      <Holding number={2} />
    </Row>
    <Row name="free" justify="centre">
      <Button name="btnFree" means="forward" size="large" taps="repeat">
        <Holder name="boxMore" width={2} height={2} pin={{}} />
      </Button>
    </Row>
    <Row justify="between">
      <Toggle name="btnJump" text="juling.skip" />
      <Column name="adNode" gap={2} align="centre" hidden>
        <Button name="btnAd" icon="advert" />
        <Label name="labAdTips" look="small" size={20} align="centre" />
      </Column>
    </Row>
  </Window>
))
