/*
 * Lays out four small windows: two for side bar awards, one to rate the game, and one to enter a
 * gift code. The side bar windows share one builder and differ only in their path. The window
 * classes fill in awards and some labels at run time, and find the nodes by the names used here.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Column,
  Holder,
  Icon,
  Image,
  ImageButton,
  Input,
  Label,
  Layer,
  Rewards,
  Row,
  Window,
} from '../../ui/blocks'

/**
 * `at` starts at 0, so the three steps are numbered 1 to 3. `nodeEff` and the awards share one
 * centre, so an effect in the holder plays around them.
 */
const leftBar = (name: string) =>
  prefab(`gui/welfare/${name}`, () => (
    <Window title="welfare.sideBar" blank>
      <Column gap={10}>
        {(['welfare.sideBar1', 'welfare.sideBar2', 'welfare.sideBar3'] as const).map((text, at) => (
          <Row on="row" height={80} gap={14} padding={[0, 20, 4, 16]}>
            <Layer width={50} height={50}>
              <Image image="skin#medal" size={50} />
              <Label sign={String(at + 1)} look="golden" size={24} align="centre" />
            </Layer>
            <Label text={text} grow />
          </Row>
        ))}
      </Column>
      <Layer height={116}>
        <Holder name="nodeEff" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
        <Rewards name="listAward" width={500} step={2} pin={{ centreX: 0, centreY: 0 }} />
      </Layer>
      <Row justify="centre">
        <Button name="btnGet" text="common.claim" means="forward" size="large" taps="give" />
      </Row>
    </Window>
  ))

/**
 * The stars' numbers have to match `STARS` in `EvaluateScoreWin`. The submit button has no text
 * here because that class sets it.
 */
const rating = prefab('gui/welfare/EvaluateScoreWin', () => (
  <Window title="welfare.rate" blank>
    <Label text="welfare.rateHint" align="centre" lines={2} />
    <Row gap={8} justify="centre">
      {[0, 1, 2, 3, 4].map((star) => (
        <ImageButton name={`btnStar${star}`} image="common1#star_ys1" size={84} />
      ))}
    </Row>
    <Rewards name="listAward" width={500} step={3} />
    <Row justify="centre">
      <Button name="btnSubmit" means="forward" size="large" />
    </Row>
  </Window>
))

/**
 * `GiftCodeWin` reads `edbCode` when `btnExchange` is tapped.
 */
const code = prefab('gui/welfare/GiftCodeWin', () => (
  <Window title="welfare.giftCode">
    <Row gap={16}>
      <Icon icon="gift" size={84} />
      <Label text="welfare.giftCodeHint" lines={2} grow />
    </Row>
    <Input name="edbCode" text="welfare.typeCode" length={30} align="centre" height={72} />
    <Row justify="centre">
      <Button name="btnExchange" text="common.dh" means="forward" size="large" />
    </Row>
  </Window>
))

export default [leftBar('DyLeftBarWin'), leftBar('TbLeftBarWin'), rating, code]
