/*
 * Lays out the three windows of the egg event: the egg's page, the quest list and the pack. The
 * layouts hold no state; the window classes find the nodes by name and fill them, so a renamed
 * node has to be renamed there too. Empty holders mark the points at which the code adds its
 * animations.
 */
import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  ClaimButton,
  Column,
  Entrance,
  FILLED,
  Holder,
  Icon,
  Image,
  Label,
  Layer,
  List,
  Page,
  PictureTabs,
  Progress,
  Rewards,
  RichText,
  Row,
  Window,
} from '../../ui/blocks'

/**
 * Place for an item's picture. The sprite's size is custom, so that the picture takes the 56 by 56
 * of the layer.
 */
const thing = (name: string) => <Layer name={name} width={56} height={56} with={{ Sprite: { size: 'custom' } }} />

/**
 * boxEff takes the egg, boxUpLv and barEff the effects of a new grade, and boxGuide the guide
 * effect. The last has to move with btnGift, whose middle is at 20 + 92 / 2 = 66 and 160 + 92 / 2
 * = 206, close to the holder's 72 and 206. The bar's text ends 12 before the right edge of its
 * layer, at 470 - 12 = 458, and is thus centred on the bar and not on the layer.
 */
const page = prefab('gui/jindan/JinDanWin', () => (
  <Page place="desert" bare back="btnClose" foot={<PictureTabs name="iconList" is="JinDanTab" />}>
    <Layer grow>
      <Image image="jindan1#title" fitted width={420} height={110} pin={{ centreX: 0, top: 16 }} />
      <Row on="pill" height={46} gap={8} padding={[0, 24, 0, 8]} pin={{ centreX: 0, top: 136 }}>
        <Icon icon="limited" size={38} />
        <Label name="lbTimeLeft" look="light" size={22} />
        <Label name="lbTime" look="light" size={22} tone="lightGood" />
      </Row>
      <Layer pin={{ left: 0, right: 0, top: 200, bottom: 330 }}>
        <Image image="skin#rays" size={620} opacity={150} pin={{ centreX: 0, centreY: 20 }} />
        <Image image="skin#stage" width={420} height={150} pin={{ centreX: 0, centreY: -190 }} />
        <Holder name="boxEff" width={2} height={2} pin={{ centreX: 0, centreY: -170 }} />
        <Holder name="boxUpLv" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
        <Column on="glass" gap={0} align="centre" padding={[6, 20, 8, 20]} pin={{ right: 20, top: 20 }}>
          <Label name="lbRate" look="golden" size={30} />
          <Label name="lbJie" look="light" size={22} />
        </Column>
        <Entrance name="btnTask" icon="quest" text="jindan.quests" size={92} pin={{ left: 20, top: 20 }} />
        <Entrance name="btnGift" icon="hammer" text="jindan.pack" size={92} pin={{ left: 20, top: 160 }} />
        <Holder name="boxGuide" width={2} height={2} pin={{ left: 72, top: 206 }} />
      </Layer>
      <Column on="glass" gap={14} align="centre" padding={[20, 30, 24, 30]} pin={{ left: 24, right: 24, bottom: 24 }}>
        <Row gap={10} height={60}>
          {thing('imgExp')}
          <Layer width={470} height={40}>
            <Progress name="barx" value="" height={30} width={458} pin={{ left: 0 }} />
            <Label name="lbBarTxt" look="count" size={22} align="centre" pin={{ left: 0, right: 12 }} />
            <Holder name="barEff" width={2} height={2} pin={{ centreX: 0, centreY: 0 }} />
          </Layer>
        </Row>
        <Row gap={10} height={60}>
          <Label text="jindan.saved" look="light" size={24} />
          {thing('imgIcon')}
          <Label name="lbMoneyCnt" look="golden" size={30} />
        </Row>
        <Button name="btn" text="jindan.zd" means="forward" size="large" />
      </Column>
    </Layer>
  </Page>
))

/**
 * The count has a fixed width, so the bar beside it keeps its length whatever the numbers are.
 */
const quest = (
  <Row name="quest" is="JinDanTaskItem" on="row" height={134} gap={12} padding={[8, 16, 10, 20]}>
    <Column grow gap={10}>
      <Label name="labelDec" look="strong" size={24} />
      <Row gap={6}>
        <Progress name="bar" value="" height={14} grow />
        <Label name="lbBar" look="small" width={104} align="right" />
      </Row>
    </Column>
    <Rewards name="listAward" width={176} step={7} centre={false} />
    <ClaimButton size="small" />
  </Row>
)

/**
 * The text for an empty list is needed on days for which the config has no quests.
 */
const quests = prefab('gui/jindan/JinDanTaskWin', () => (
  <Window title="jindan.quests" width={680} blank>
    <List name="listView" cell={quest} height={640} empty="jindan.none" />
  </Window>
))

/**
 * btnCharge has no text here, because its price comes from the config of the charge when the
 * window opens.
 */
const gift = prefab('gui/jindan/JinDanGiftWin', () => (
  <Window title="jindan.pack" blank>
    <Layer height={200}>
      <Image image="jindan1#pack" pin={FILLED} />
    </Layer>
    <Label text="jindan.packTip" look="body" align="centre" lines={2} />
    <Rewards name="listAward" step={3} />
    <Row justify="centre">
      <Button name="btnCharge" means="forward" size="large" />
    </Row>
    <RichText name="labTime" look="small" align="centre" />
  </Window>
))

export default [page, quests, gift]
