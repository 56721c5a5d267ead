import {
  ChosenRing,
  Column,
  Image,
  ImageButton,
  Item,
  itemSize,
  Label,
  Layer,
  type Placed,
  RichText,
  Row,
} from '../../ui/blocks'

interface GearIconProps extends Placed {
  step?: number
  item?: string
  /** name of the plus in an empty place */
  invites?: string
}

/** An icon of a piece of gear that takes no taps. */
export function GearIcon({ step = 5, item = 'BaseItem', invites = 'imgAdd', ...props }: GearIconProps) {
  const size = itemSize(step)
  return (
    <Layer width={size} height={size} {...props}>
      <Item name={item} step={step} with={{ BaseItem: { itemScale: step, canClick: false } }} />
      <Image
        name={invites}
        image="common1#btn_add1"
        size={Math.round(size * 0.42)}
        pin={{ centreX: 0, centreY: 0 }}
        hidden
      />
    </Layer>
  )
}

/** Cell of a soul that can be chosen; its component is `SoulChoiceItem`. */
export function SoulChoice({ step = 4, ...props }: Placed & { step?: number }) {
  const size = itemSize(step)
  return (
    <Layer name="soul" is="SoulChoiceItem" width={size} height={size} {...props}>
      <GearIcon step={step} />
      <ChosenRing />
    </Layer>
  )
}

/** Cell of a skill with its description; its component is `SoulSkillItem`. */
export function SoulSkillCell({ lines = 2, ...props }: Placed & { lines?: number }) {
  return (
    <Row name="skill" is="SoulSkillItem" on="panelLight" height={98} gap={10} padding={[6, 10, 8, 10]} {...props}>
      <ImageButton name="btnSkill" size={66}>
        <Image name="imgSkill" size={66} />
        <Image name="imgAdd" image="common1#btn_add1" size={30} pin={{ centreX: 0, centreY: 0 }} hidden />
      </ImageButton>
      <Column grow gap={0}>
        <Label name="labName" look="strong" size={23} />
        <Label name="labDesc" look="small" size={20} lines={lines} />
      </Column>
    </Row>
  )
}

/** Shown in place of an empty list, with the ways to get more. The view sets the text. */
export function WaysHint({ name = 'emptyNode', words = 'richWay', ...props }: Placed & { words?: string }) {
  return (
    <Column name={name} gap={16} align="centre" padding={[24, 40, 24, 40]} hidden {...props}>
      <Image image="skin#sleeper" size={180} />
      <RichText name={words} tone="inkQuiet" align="centre" with={{ RichEventComp: {} }} />
    </Column>
  )
}
