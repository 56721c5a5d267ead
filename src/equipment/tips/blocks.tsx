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

/** Icon, name, kind and quality; what more there is to say stands below them. */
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
  /** name and words of a way to more about it */
  more?: readonly [name: string, text: Word]
  children?: Child
}

/** What belongs together, on dark glass; with a title there may be a way to more. */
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

/** A skill with its words; `at` tells it from the others. */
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
