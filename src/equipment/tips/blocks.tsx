import type { Child } from '../../engine/jsx/jsx-runtime'
import {
  Button,
  Column,
  Image,
  Item,
  Label,
  Layer,
  type Placed,
  RichText,
  Row,
  SkillIcon,
  type Word,
} from '../../ui/blocks'

/** Shows icon, name, kind and quality, with further parts below. */
export function GearHead({ children, aside }: { children?: Child; aside?: Child }) {
  return (
    <Row align="start" gap={20}>
      <Item with={{ BaseItem: { itemScale: 1, canClick: false } }} />
      <Column grow gap={2}>
        <Label name="labName" look="lightStrong" size={30} />
        <Label name="labType" look="lightSmall" tone="lightQuiet" />
        <Label name="labQuality" look="lightSmall" tone="lightQuiet" />
        {children}
      </Column>
      {aside}
    </Row>
  )
}

interface TipBlockProps extends Placed {
  title?: Word
  /** name and text of a button that opens more details */
  more?: readonly [name: string, text: Word]
  children?: Child
}

/** A block on a dark background. A title can have a button that opens more details. */
export function TipBlock({ title, more, children, ...props }: TipBlockProps) {
  return (
    <Column on="glass" gap={6} padding={[12, 18, 14, 18]} {...props}>
      {title !== undefined && (
        <Row height={40}>
          <Label text={title} look="golden" size={24} grow />
          {more !== undefined && <Button name={more[0]} text={more[1]} means="neutral" size="small" height={44} />}
        </Row>
      )}
      {children}
    </Column>
  )
}

export function AttributeLines() {
  return (
    <TipBlock name="attrNode">
      <Column name="listAttr" gap={2}>
        <Label name="line" look="light" />
      </Column>
    </TipBlock>
  )
}

/** A skill with its description; `at` is the suffix of its node names. */
export function TipSkill({ at = '', size = 72, ...props }: Placed & { at?: string | number; size?: number }) {
  return (
    <Row name={`skillNode${at}`} gap={14} align="start" {...props}>
      <Layer width={size} height={size}>
        <SkillIcon name={`SkillIcon${at}`} size={size} />
        <Image
          name={`imgNoSkill${at}`}
          image="common1#btn_add1"
          size={Math.round(size * 0.42)}
          pin={{ centreX: 0, centreY: 0 }}
          hidden
        />
      </Layer>
      <Column grow gap={0}>
        <Label name={`labSkill${at}`} look="lightStrong" size={24} />
        <RichText name={`richSkill${at}`} look="light" size={21} />
      </Column>
    </Row>
  )
}
