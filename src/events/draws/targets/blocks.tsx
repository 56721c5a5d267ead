import {
  ClaimButton,
  Column,
  Image,
  Item,
  Knob,
  Label,
  Layer,
  List,
  type Placed,
  Rewards,
  Row,
  Window,
} from '../../../ui/blocks'
import { ItemGlow } from '../blocks'

/** An award for a number of draws; `is` names the component of the cell, a `TargetItem`. */
export function TargetEntry({ is = 'TargetItem' }: { is?: string }) {
  return (
    <Row name="target" is={is} on="row" height={152} padding={[8, 16, 10, 20]}>
      <Column grow gap={2}>
        <Label name="labDec" look="strong" size={23} />
        <Rewards name="listAward" step={5} centre={false} />
      </Column>
      <ClaimButton />
    </Row>
  )
}

const featured = (
  <Column name="featured" is="FeaturedPrizeItem" width={118} gap={2} align="centre">
    <Layer width={103} height={103}>
      <Item name="baseItem" step={3} />
      <Image name="imgGot" image="common1_zh#img_yilingqu" width={90} height={60} hidden />
    </Layer>
    <Label name="labCount" look="small" size={20} align="centre" width={118} />
  </Column>
)

/**
 * A list of targets below a strip of their best prizes. `further`: as a further view of an event, which has a close button of
 * its own.
 */
export function TargetsWindow({ further = false }: { further?: boolean }) {
  return (
    <Window title="draws.targets" width={680} open={further}>
      {further && <Knob name="btnCloseExt" sign="close" size={68} pin={{ right: -14, top: -16 }} />}
      <List name="listBigAward" horizontal cell={featured} gap={10} height={150} />
      <List name="listView" cell={<TargetEntry />} height={584} />
    </Window>
  )
}

/** The next large award for a number of draws, filled by `showNextTarget`. A tap opens all targets. */
export function NextTarget(props: Placed) {
  return (
    <Row
      name="btnTarget"
      on="pill"
      height={64}
      gap={4}
      padding={[0, 32, 2, 4]}
      pin={{ right: 20, bottom: 2 }}
      with={{ BaseButton: {} }}
      {...props}
    >
      <Layer width={58} height={58}>
        <Item name="baseItem" step={9} />
        <ItemGlow name="getEff" step={9} />
        <Image name="imgGot" image="common1_zh#img_yilingqu" width={60} height={40} hidden />
      </Layer>
      <Label name="labTarget" look="light" size={22} />
    </Row>
  )
}
