import { prefab } from '../../engine/jsx/prefab'
import {
  Button,
  Buttons,
  BuyWindow,
  Column,
  CostButton,
  Holder,
  Image,
  Item,
  Label,
  Layer,
  Link,
  Row,
  Stepper,
  Window,
} from '../../ui/blocks'

const fact = (name: string) => <Label name={name} look="small" size={20} />

function torch(number: number) {
  return (
    <Row name={`torchNode${number}`} is="TorchCard" on="row" height={202} gap={14} padding={[10, 18, 14, 16]}>
      <Column width={110} gap={0} align="centre">
        <Layer width={96} height={96}>
          <Image image="skin#medal" size={96} />
          <Image name="imgIcon" size={70} />
          <Holder name="fire" width={2} height={2} pin={{}} />
          <Image name="imgUse" image="skin#tick" size={40} hidden pin={{ right: -4, bottom: -4 }} />
        </Layer>
        <Row name="imgCntBg" justify="centre" gap={4} width={110} height={44} with={{ BaseButton: {} }}>
          <Label name="labCount" look="strong" />
          <Image name="btnAdd" image="skin#plus" size={34} with={{ BaseButton: {} }} />
        </Row>
      </Column>
      <Column grow gap={0}>
        <Label name="lbTitle" look="strong" />
        {fact('labBurns')}
        {fact('labSpeed')}
        {fact('labStrikes')}
        {fact('labAttack')}
        <Label name="labLends" look="small" size={20} tone="good" hidden />
      </Column>
      <Column gap={6} align="centre" width={148}>
        <Button name="btnUse" text="common.use" means="forward" size="row" hidden />
        <Button name="btnBuy" text="explore.get" size="row" hidden />
        <Label name="labForever" text="explore.lasting" look="strong" tone="good" align="centre" hidden />
        <Button name="imgCompose" text="explore.compose" size="row" hidden />
        <Label name="labLock" look="small" size={20} tone="bad" align="centre" hidden />
        <Link name="imgForevent" text="explore.lastingHow" hidden />
      </Column>
    </Row>
  )
}

const torches = prefab('gui/explore/ExploreTorchWin', () => (
  <Window title="explore.torches" gap={12} width={656}>
    <Layer height={56}>
      <Row name="burning" justify="centre" gap={10} hidden pin={{ left: 0, right: 0 }}>
        <Image name="imgTorch" size={48} />
        <Label name="labTorch" look="strong" />
        <Label name="labTime" look="strong" tone="good" />
      </Row>
      <Label name="labNone" text="explore.torchHint" look="small" align="centre" pin={{ left: 0, right: 0 }} />
    </Layer>
    {[1, 2, 3].map(torch)}
    <Row justify="centre" gap={24}>
      <Column name="adNode" gap={2} align="centre" hidden>
        <Button name="btnAd" icon="advert" size="medium" />
        <Label name="labAdTips" look="small" size={20} align="centre" />
      </Column>
      <Button name="btnShare" text="common.share" means="neutral" hidden self="start" />
    </Row>
  </Window>
))

const use = prefab('gui/explore/TorchUseWin', () => (
  <Window title="explore.torches">
    <Column align="centre" gap={4}>
      <Item name="item" />
      <Label name="labCount" look="body" align="centre" />
    </Column>
    <Stepper least="btnMin" most="btnMax" />
    <Buttons>
      <Button name="btnUse" text="common.use" means="forward" />
    </Buttons>
  </Window>
))

const buy = prefab('gui/explore/TorchBuyWin', () => <BuyWindow title="explore.get" />)

const compose = prefab('gui/explore/ExpComTorchWin', () => (
  <Window title="explore.compose">
    <Label text="explore.dhzjzfs" look="small" align="centre" lines={2} />
    <Column align="centre">
      <Item name="item" />
    </Column>
    <Stepper least="btnMin" most="btnMax" />
    <Row justify="centre">
      <CostButton name="btnBuy" text="explore.compose" />
    </Row>
  </Window>
))

export default [torches, use, buy, compose]
