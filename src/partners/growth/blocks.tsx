// Blocks of the windows that show the results of growth.
import type { Child } from '../../engine/jsx/jsx-runtime'
import {
  BlankHint,
  Column,
  FILLED,
  Holder,
  Image,
  Label,
  Layer,
  List,
  type ListProps,
  type Placed,
  Rays,
  Row,
} from '../../ui/blocks'

interface SuccessProps extends Placed {
  /** place of the headline */
  effect?: string
  /** in its place, where no effect brings it */
  headline?: Child
  children?: Child
}

/** The frame of good news: a headline over rays, and the changes on glass. */
export function Success({ effect = 'effNode', headline, children, ...props }: SuccessProps) {
  return (
    <Column width={640} gap={14} {...props}>
      <Rays size={720} pin={{ centreX: 0, top: -240 }} />
      {headline === undefined ? <Holder name={effect} height={190} /> : <Layer height={190}>{headline}</Layer>}
      <Column on="glass" gap={16} padding={[26, 36, 28, 36]}>
        {/* one pane alone lets bright pages through */}
        <Image image="skin#glass" sliced pin={FILLED} />
        {children}
      </Column>
      <Row justify="centre">
        <BlankHint pin={undefined} />
      </Row>
    </Column>
  )
}

/** The attributes that grow. All rows are seen: only more than seven of them scroll. */
export function Changes(props: Pick<ListProps, 'cell' | 'name'>) {
  return <List name="listAttr" gap={4} height={332} hug {...props} />
}

interface ChangeRowProps extends Placed {
  icon?: string
  title?: string
  /** the value before and after; without the first the title tells both */
  before?: string
  after: string
  /** it lies on glass */
  dark?: boolean
}

/** An attribute that grows. */
export function ChangeRow({ icon, title = 'lbAttrName', before, after, dark, ...props }: ChangeRowProps) {
  const words = dark ? 'light' : 'body'
  return (
    <Row gap={8} height={40} {...props}>
      {icon !== undefined && <Image name={icon} size={34} />}
      <Label name={title} look={words} grow />
      {before !== undefined && <Label name={before} look={words} align="right" width={126} />}
      <Image image="skin#arrowNext" width={36} height={24} />
      <Label name={after} look={words} tone={dark ? 'lightGood' : 'good'} align="right" width={136} />
    </Row>
  )
}
