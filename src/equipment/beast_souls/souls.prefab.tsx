import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  ChosenRing,
  Column,
  FILLED,
  Image,
  ImageButton,
  Item,
  Knob,
  Label,
  Layer,
  List,
  Progress,
  RichText,
  Row,
  Tip,
  Window,
} from '../../ui/blocks'
import { PieceBag } from '../pieces/blocks'
import { GearIcon } from '../souls/blocks'
import { GearHead, TipBlock } from '../tips/blocks'

const bag = prefab('gui/equip/BeastSoulBagWin', () => (
  <PieceBag
    title="beastSoul.bag"
    height={490}
    lines={3}
    more={
      <Column on="panel" padding={[10, 16, 12, 16]}>
        <RichText name="richSuit" size={21} />
      </Column>
    }
  />
))

const son = (
  <Row name="son" is="BeastSoulSonItem" height={38} gap={4}>
    <Label name="labSon" size={23} grow />
    {[1, 2, 3, 4].map((place) => (
      <Image name={`imgMark${place}`} size={22} />
    ))}
  </Row>
)

const lock = (
  <ImageButton name="btnLock" size={60}>
    <Image name="imgLock" size={44} pin={{ centreX: 0, centreY: 0 }} />
  </ImageButton>
)

const tips = prefab('gui/equip/BeastSoulTipsWin', () => (
  <Tip>
    <GearHead aside={lock}>
      <Label name="labScore" look="lightSmall" tone="lightQuiet" />
    </GearHead>
    <TipBlock>
      <Label name="labMain" look="lightStrong" size={24} />
      <Column name="sonsNode" gap={2}>
        <List name="listSons" gap={0} padding={[0, 0, 0, 0]} cell={son} height={38} />
        <Label name="labRandom" look="lightSmall" tone="lightGood" hidden />
      </Column>
    </TipBlock>
    <TipBlock name="suitNode" title="beastSoul.suit" more={['btnSuit', 'beastSoul.help']}>
      <Label name="labSuit" look="golden" size={23} />
      <RichText name="richSuit" look="light" size={21} />
    </TipBlock>
    <RichText name="richDesc" look="light" size={21} />
    <Buttons name="btnNode" gap={12}>
      <Button name="btnEquip" means="neutral" width={160} />
      <Button name="btnReplace" text="beastSoul.replace" means="agree" width={160} />
      <Button name="btnUp" text="beastSoul.qh" means="forward" width={160} />
    </Buttons>
  </Tip>
))

const food = (
  <Column name="food" is="BeastFoodItem" width={124} gap={0} align="centre" padding={[8, 4, 6, 4]}>
    <Layer width={97} height={97}>
      <Layer name="btnAdd" pin={FILLED} with={{ XButton: {} }}>
        <Item step={4} with={{ BaseItem: { itemScale: 4, canClick: false } }} />
      </Layer>
      <ChosenRing />
      <Knob name="btnSub" sign="minus" size={46} pin={{ right: -12, top: -12 }} />
    </Layer>
    <Label name="labCount" look="small" align="centre" width={118} />
  </Column>
)

const up = prefab('gui/equip/BeastSoulUpWin', () => (
  <Window title="beastSoul.up" width={660} gap={14}>
    <Row gap={18} align="start" height={116}>
      <GearIcon step={1} />
      <Column grow gap={4}>
        <RichText name="richName" look="strong" />
        <Label name="labMain" />
      </Column>
      {lock}
    </Row>
    <List name="listSons" columns={1} gap={0} cell={son} height={164} />
    <Column gap={6}>
      <RichText name="richExp" size={22} />
      <Layer height={26}>
        <Progress name="barGain" colour="green" value="" height={26} pin={FILLED} />
        <Progress name="barExp" value="" isAbove height={26} pin={FILLED} />
      </Layer>
      <Label name="labNote" look="small" tone="good" height={30} />
    </Column>
    <List name="listFood" columns={4} gap={6} cell={food} height={350} empty="beastSoul.noFood" />
    <Buttons>
      <Button name="btnOneKey" text="beastSoul.onekey" means="neutral" />
      <Button name="btnUp" text="beastSoul.qh" means="forward" />
    </Buttons>
    <Knob name="btnLeft" sign="back" size={64} pin={{ left: -28, top: 120 }} />
    <Knob name="btnRight" sign="next" size={64} pin={{ right: -28, top: 120 }} />
  </Window>
))

export default [bag, tips, up]
