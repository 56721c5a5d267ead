// Tips of things: lacquer in the colour of their quality, over other windows.
import type { Child } from '../../engine/jsx/jsx-runtime'
import { Column, FILLED, Image, type Placed, placed, Row } from './basic'
import { Knob } from './taps'
import { Label } from './texts'
import { Item } from './things'

/** As high as its contents. The view changes the picture `imgBg` with the quality. */
export function Tip({ children, ...props }: Placed & { children?: Child }) {
  const Layout = { flow: 'column', gap: 16, padding: [32, 34, 36, 34] } as const
  return placed({ width: 608, ...props }, 'tip', { Layout, BlockInput: {} }, [
    <Image name="imgBg" image="common1_bg#tips3_g3" sliced pin={FILLED} />,
    children,
    <Knob name="btnClose" sign="close" size={62} pin={{ right: -16, top: -16 }} />,
  ])
}

/** The thing with its name, its kind, and how many the player has. */
export function TipHead({ children, item = 'BaseItem' }: { children?: Child; item?: string }) {
  return (
    <Row align="start" gap={20}>
      <Item name={item} with={{ BaseItem: { itemScale: 1, canClick: false } }} />
      <Column grow gap={4}>
        <Label name="labName" look="lightStrong" size={30} />
        <Label name="labType" look="lightSmall" tone="lightQuiet" />
        <Label name="labHold" look="light" />
        {children}
      </Column>
    </Row>
  )
}
