/*
 * Lays out the map of divine powers with the list of fetters under it, and the window with the
 * attributes of all fetters. The map holds a single `line1` and a single `item1`, which the
 * window's code uses as templates for its copies. The same `point` serves on the map and, twice,
 * in each row of the list.
 */
import { prefab } from '../../../engine/jsx/prefab'
import {
  Button,
  ChosenRing,
  Column,
  Entrance,
  Image,
  Label,
  Layer,
  List,
  Page,
  paper,
  Row,
  Stars,
} from '../../../ui/blocks'
import { AttributesFrame } from '../../tips/frames'

const SIZE = 166

/**
 * A point with its ring, icon, name and stars. The component finds these parts by name, and
 * `imgDi` starts hidden.
 */
const point = (name: string, pin: object) => (
  <Layer name={name} is="BeautyFetterPointItem" width={SIZE} height={SIZE} pin={pin}>
    <ChosenRing pin={{ left: 14, right: 14, top: 14, bottom: 14 }} />
    <Image name="imgIcon" size={150} />
    <Image name="imgDi" image="beauty3#img_di" width={104} height={28} pin={{ loose: true }} hidden />
    <Stars name="ComStars" size={36} pin={{ loose: true }} />
    <Label name="lbName" look="lightSmall" align="centre" width={SIZE} height={26} pin={{ loose: true }} />
  </Layer>
)

const small = (name: string) => (
  <Layer width={78} height={84}>
    {point(name, { centreX: 0, centreY: 0 })}
  </Layer>
)

/**
 * One fetter: its two divine powers joined by a knot, then the star and the attributes now and
 * after the next step. `btnBreak` starts hidden, so `btnActive` is the button that shows at first.
 */
const fetter = (
  <Row name="fetter" is="BeautyFetterItem" on="row" height={108} gap={10} padding={[4, 18, 6, 14]}>
    {small('item1')}
    <Image image="icon#knot" size={30} />
    {small('item2')}
    <Column grow gap={0}>
      <Row gap={8} height={30}>
        <Label name="lbStar" look="strong" size={23} />
        <Label name="lbNoAc" text="beauty.lacking" look="small" />
        <Label name="lbAc" text="beauty.ready" look="small" tone="good" />
      </Row>
      <Label name="lbAddNow" look="small" />
      <Row name="nextNode" gap={6}>
        <Image image="skin#arrowNext" width={30} height={20} />
        <Label name="lbAddNext" look="small" tone="good" />
        <Label name="lbAdd" look="small" tone="good" />
      </Row>
    </Column>
    <Button name="btnActive" text="beauty.bind" size="small" means="forward" />
    <Button name="btnBreak" text="beauty.raise" size="small" means="forward" hidden />
  </Row>
)

/** the tables place the points on a whole screen, of which a bar and the sheet cover a part */
const MAP = { width: 720, height: 1280, pin: { centreX: 0, centreY: -112 } } as const

/**
 * Lines and points have separate layers with the same `MAP`, so that equal coordinates meet on
 * both and each new line copy stays below the points.
 */
const map = prefab('gui/godton/BeautyFetterWin', () => (
  <Page place="lotus" title="beauty.fetter" bare>
    <Layer grow>
      {/* the points lie above all lines */}
      <Layer {...MAP}>
        <Image name="line1" width={10} height={14} pin={{ loose: true }} />
      </Layer>
      <Layer {...MAP}>{point('item1', { loose: true })}</Layer>
      <Entrance name="imgAttr" icon="scroll" text="beauty.allFetters" size={76} pin={{ right: 16, top: 14 }} />
    </Layer>
    <Column height={336} gap={6} padding={[20, 26, 10, 26]}>
      {paper}
      <List name="attrList" gap={8} cell={fetter} height={300} empty="beauty.noPartner" />
    </Column>
  </Page>
))

export default [
  map,
  prefab('gui/godton/BeautyAllAttrWin', () => <AttributesFrame title="beauty.allFetters" none="beauty.noFetter" />),
]
