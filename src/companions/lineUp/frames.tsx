// Layout of the windows in which companions join a line-up.
import type { Child } from '../../engine/jsx/jsx-runtime'
import { ChosenRing, Column, Image, Item, Label, Layer, List, Window, type Word } from '../../ui/blocks'

const SLOT = { width: 150, height: 190 } as const

export interface SlotPlace {
  readonly left: number
  readonly top: number
  /** further marks of the companion */
  readonly marks?: Child
}

/** Ground of a slot. The figures lie above the grounds of all slots. */
const ground = ({ left, top }: SlotPlace, slot: number) => (
  <Layer name={`pos${slot}`} {...SLOT} pin={{ left, top }}>
    <Image name={`floor${slot}`} image="skin#stage" width={142} height={58} pin={{ bottom: 8 }} />
    <Image name={`base${slot}`} width={142} height={58} pin={{ bottom: 8 }} hidden />
    <Image name={`lock${slot}`} image="skin#lock" size={50} pin={{ top: 56 }} hidden />
    <Image name={`add${slot}`} image="skin#plus" size={56} pin={{ top: 60 }} hidden />
    <Label
      name={`labDec${slot}`}
      look="small"
      size={20}
      align="centre"
      lines={2}
      pin={{ left: 2, right: 2, top: 112 }}
    />
  </Layer>
)

const standing = ({ left, top }: SlotPlace, slot: number) => <Layer name={`ske${slot}`} {...SLOT} pin={{ left, top }} />

const marks = ({ left, top, marks: own }: SlotPlace, slot: number) => (
  <Layer name={`top${slot}`} width={SLOT.width} height={40} pin={{ left, top: top - 4 }} hidden>
    {own}
  </Layer>
)

/** around the slot that the next one takes */
const next = ({ left, top }: SlotPlace, slot: number) => (
  <ChosenRing name={`next${slot}`} {...SLOT} pin={{ left, top }} />
)

interface LineUpFrameProps {
  title: Word
  help?: Child
  slots: readonly SlotPlace[]
  marksNext?: boolean
  /** height of the area with the slots */
  height: number
  /** between the slots and the list */
  children?: Child
  /** component of the list's cells */
  cell: string
  /** further parts below the companion's name in a cell */
  about?: Child
}

const candidate = (is: string, about?: Child) => (
  <Column name="candidate" is={is} width={124} gap={2} align="centre">
    <Layer width={114} height={114}>
      <Item name="bi" with={{ BaseItem: { itemScale: 1, canClick: false } }} />
      <Image name="imgLock" image="common1#lock" size={40} pin={{ right: 2, top: 2 }} hidden />
      <Image
        name="imgUse"
        image="common1_zh#img_shangzhen"
        width={66}
        height={30}
        pin={{ right: -4, top: -4 }}
        hidden
      />
      <Image name="imgTag" width={60} height={32} pin={{ left: -4, top: -4 }} hidden />
    </Layer>
    <Label name="labName" look="small" align="centre" width={124} />
    {about}
  </Column>
)

export function LineUpFrame({ title, help, slots, marksNext, height, children, cell, about }: LineUpFrameProps) {
  return (
    <Window title={title} width={680} gap={12}>
      {help}
      <Layer name="boxItem" height={height}>
        {marksNext === true && slots.map((place, at) => next(place, at + 1))}
        {slots.map((place, at) => ground(place, at + 1))}
        {slots.map((place, at) => standing(place, at + 1))}
        {slots.map((place, at) => marks(place, at + 1))}
      </Layer>
      {children}
      <Label text="beauty.lineUpHint" look="small" align="centre" />
      <List
        name="listBeauty"
        columns={4}
        gap={[18, 10]}
        cell={candidate(cell, about)}
        height={384}
        empty="common.empty"
      />
    </Window>
  )
}
