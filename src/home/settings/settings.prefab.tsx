/*
 * Lays out three screens as trees of blocks: the settings, the choice of a delay for power saving,
 * and the dark clock screen. They hold no behaviour; window classes and tests find the parts by
 * name, so a renamed part loses its content or its click handler. Texts given here are word keys,
 * while labels without a text get their value at run time.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Column,
  Holder,
  Image,
  Knob,
  Label,
  Layer,
  MainButton,
  placed,
  RichText,
  Row,
  Toggle,
  Window,
  type Word,
} from '../../ui/blocks'

/**
 * The label takes the free width and pushes the toggle to the end of the row; the help sign sits
 * between them if its name is given.
 */
function Setting({ name, toggle, text, help }: { name: string; toggle: string; text: Word; help?: string }) {
  return (
    <Row name={name} on="row" height={88} padding={[0, 20, 4, 24]}>
      <Label text={text} look="strong" grow />
      {help !== undefined && <Knob name={help} sign="help" size={48} />}
      <Toggle name={toggle} text="setting.on" />
    </Row>
  )
}

/**
 * The toggle names must match the keys of OPTIONS in SettingWin, which looks the controls up by
 * them; a row with another name would show a switch that changes nothing.
 */
const settings = prefab('gui/explore/SettingWin', () => (
  <Window title="setting.window" gap={10}>
    <Setting name="boxMusic" toggle="toggleMusic" text="setting.music" />
    <Setting name="boxSounds" toggle="toggleSounds" text="setting.sounds" />
    <Setting name="boxEff" toggle="toggleEff" text="setting.touch" />
    <Setting name="boxVip" toggle="toggleVip" text="setting.vip" help="btnVipHelp" />
    <Setting name="boxjingj" toggle="togglejingj" text="setting.plain" />
  </Window>
))

/**
 * The number in the name is the choice itself: tapping toggleNode3 stores 3, which stands for
 * never.
 */
const delays = [0, 1, 2, 3].map((at) => (
  <Row on="row" height={80} padding={[0, 24, 4, 24]}>
    <Toggle name={`toggleNode${at}`} />
  </Row>
))

const saving = prefab('gui/explore/PowerSavingSettingWin', () => (
  <Window title="setting.saving" gap={12}>
    <RichText name="richDesc" tone="inkQuiet" />
    {delays}
    <MainButton name="btnEnter" text="setting.restNow" />
  </Window>
))

/**
 * The green fill is 36 wide and starts 4 from the left, which leaves 4 free at the right of the 44
 * wide track.
 */
function battery() {
  return (
    <Row gap={8}>
      <Layer width={44} height={22}>
        <Image image="skin#track" sliced pin={{ left: 0, right: 0, top: 0, bottom: 0 }} />
        <Image name="maskPower" image="skin#fillGreen" sliced width={36} height={14} pin={{ left: 4 }} />
      </Layer>
      <Label name="labPower" look="lightSmall" tone="lightQuiet" />
    </Row>
  )
}

/**
 * The dark layer reaches 200 beyond the upper and the lower edge, while the other parts stay
 * inside the screen.
 */
const clock = prefab('gui/explore/PowerSavingWin', () =>
  placed(
    { pin: { left: 0, right: 0, top: 0, bottom: 0 } },
    'clock',
    { Layout: {}, BlockInput: {}, Calm: { pictures: 10 } },
    [
      <Layer fill="#050a0e" pin={{ left: 0, right: 0, top: -200, bottom: -200 }} />,
      <Holder name="effect" width={2} height={2} pin={{ centreY: 350 }} />,
      <Column gap={6} align="centre" pin={{ left: 0, right: 0, centreY: 170 }}>
        <Label name="labTime" look="lightStrong" size={120} align="centre" />
        <Label name="labDate" look="light" tone="lightQuiet" align="centre" />
      </Column>,
      <Column gap={10} align="centre" pin={{ left: 0, right: 0, centreY: -60 }}>
        <Label name="labelExplore" look="golden" align="centre" />
        <Row gap={0} justify="centre">
          <Label name="labState" look="light" />
          <Label name="labPassOmit" look="light" width={60} />
        </Row>
      </Column>,
      <Row gap={30} justify="centre" pin={{ left: 0, right: 0, bottom: 210 }}>
        {battery()}
        <Row gap={8}>
          <Image name="imgNet" size={30} />
          <Label name="labNet" look="lightSmall" tone="lightQuiet" />
        </Row>
      </Row>,
      <Label
        text="setting.swipe"
        look="lightSmall"
        tone="lightQuiet"
        align="centre"
        pin={{ left: 0, right: 0, bottom: 130 }}
      />,
    ],
  ),
)

export default [settings, saving, clock]
