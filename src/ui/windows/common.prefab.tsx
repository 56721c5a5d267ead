// The windows that every feature shares, and the dark mask behind windows.
import { prefab } from '../../engine/jsx/prefab'
import {
  BlankHint,
  Button,
  Buttons,
  Column,
  Holder,
  Icon,
  Image,
  ImageButton,
  Label,
  Layer,
  List,
  PageDots,
  Rewards,
  RichText,
  Row,
  Scroll,
  Toggle,
  Window,
} from '../blocks'
import { FILLED, placed } from '../blocks/basic'
import { plain } from '../blocks/refs'
import { COLOUR } from '../theme'

const darkView = prefab('gui/common/DarkView', () =>
  placed({ name: 'DarkView', is: 'DarkView', pin: {} }, 'shade', {
    Layout: { sized: true },
    Sprite: plain(COLOUR.shade),
  }),
)

const alert = prefab('gui/common/AlertWin', () => (
  <Window title="common.hint">
    <Column gap={14} align="stretch" padding={[8, 0, 8, 0]}>
      <RichText name="labContent" look="strong" align="centre" />
      <RichText name="labContent2" look="small" align="centre" />
    </Column>
    <Rewards name="listView" step={3} />
    <Toggle name="toggle" text="common.notToday" />
    <Buttons name="btns">
      <Button name="btnCancel" text="common.cancel" means="neutral" />
      <Button name="btnSure" text="common.sure" means="forward" />
    </Buttons>
  </Window>
))

/** a title between two strokes; the view copies it for every section */
function Subtitle() {
  return (
    <Row name="subtitle" hidden justify="centre" gap={14} height={52}>
      <Image image="skin#fillGold" sliced width={64} height={10} />
      <Label name="labSubtitle" look="heading" align="centre" />
      <Image image="skin#fillGold" sliced width={64} height={10} />
    </Row>
  )
}

const help = prefab('gui/common/HelpWin', () => (
  <Window title="common.rules" blank>
    <Scroll name="contentNode" height={620} gap={10}>
      <Subtitle />
      <RichText name="labContent" hidden />
    </Scroll>
  </Window>
))

const helpDark = prefab('gui/common/HelpDarkWin', () => (
  <Column name="HelpDarkWin" on="glass" width={600} padding={[28, 32, 28, 32]}>
    <Scroll name="ScrollView" height={480}>
      <RichText name="labContent" look="light" />
    </Scroll>
    <BlankHint />
  </Column>
))

const page = (
  <Column name="page" is="XListItem" width={528} height={760} gap={16} align="centre" justify="centre">
    <Image name="img1" width={500} height={360} />
    <Image name="img2" width={500} height={360} />
  </Column>
)

/** explains something in pictures */
export const pictureWindow = () => (
  <Window title="common.rules" blank>
    <Layer height={760}>
      <List name="listView" cell={page} horizontal paged virtual={false} gap={0} padding={[0, 0, 0, 0]} pin={FILLED} />
      <ImageButton name="btnLeft" image="skin#back" size={72} pin={{ left: -70 }} />
      <ImageButton name="btnRight" image="skin#back" flip size={72} pin={{ right: -70 }} />
    </Layer>
    <PageDots />
  </Window>
)

const pictures = prefab('gui/common/CustomHelpWin', pictureWindow)

const cloud = (name: string) => (
  <Layer name={name} pin={FILLED}>
    <Holder name="CloudEffect" width={2} height={2} pin={{}} />
    <Label name="labPlace" look="banner" size={88} align="centre" pin={{ left: 40, right: 40, centreY: 40 }} />
  </Layer>
)

const cloudWin = prefab('gui/common/CloudWin', () => cloud('CloudWin'))
const loadingCloud = prefab('gui/common/LoadingCloud', () => cloud('LoadingCloud'))

/** a view is late; it stands below the place where toasts appear */
const late = prefab('gui/common/LateSign', () => (
  <Layer width={112} height={112} pin={{ centreX: 0, centreY: -140 }}>
    <Image image="skin#medal" pin={FILLED} />
    <Icon name="wheel" icon="tabGuild" size={76} pin={{ centreX: 0, centreY: 0 }} />
  </Layer>
))

export default [darkView, alert, help, helpDark, pictures, cloudWin, loadingCloud, late]
