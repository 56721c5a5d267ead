// The round icons of the home page, and the arrows that fold them away.
import type { IconName } from '../../../art/kit/icon-table'
import type { Child } from '../../engine/jsx/jsx-runtime'
import { FILLED, Holder, Icon, Image, ImageButton, Label, Layer, type Placed, placed, type Word } from '../../ui/blocks'
import { CELL } from './grid'

interface HomeIconProps extends Placed {
  /** known beforehand; others come with their row of the tables */
  icon?: IconName
  text?: Word
  children?: Child
}

/** Picture and name of a feature. */
export function HomeIcon({ icon, text, children, ...place }: HomeIconProps) {
  return placed(
    { width: 92, ...place },
    'icon',
    { Layout: { flow: 'column', align: 'center', gap: -6 }, BaseButton: {} },
    [
      <Layer name="icon" width={76} height={76}>
        <Image image="skin#medal" pin={FILLED} />
        <Icon name="imgIcon" icon={icon} size={54} />
      </Layer>,
      <Label name="xtxt" text={text} look="lightSmall" align="center" />,
      <Holder name="boxSke" width={2} height={2} pin={{ top: 38 }} />,
      children,
    ],
  )
}

/** An offer: also the time that is left of it, and a word that pops up now and then. */
export function OfferIcon(place: Placed) {
  return (
    <HomeIcon height={CELL.height} {...place}>
      {[
        <Label name="labTime" look="lightSmall" size={20} tone="lightGood" align="center" />,
        <Holder name="boxSke1" width={2} height={2} pin={{ top: 38 }} />,
        <Image name="imgNew" image="common1_zh#img_new" width={40} height={28} hidden pin={{ right: 0, top: 0 }} />,
        // over the medal's lower half: the name stays free
        <Image name="imgTip" width={84} height={36} hidden pin={{ top: 30 }} />,
      ]}
    </HomeIcon>
  )
}

/** An arrow as large as the icons beside it, with a name as they have one. */
export function MenuKnob({ name, image, text, ...place }: Placed & { image: string; text: Word }) {
  return placed({ name, ...CELL, ...place }, 'knob', { Layout: {}, XButton: {} }, [
    <Image image="skin#medal" size={76} pin={{ top: 0, centerX: 0 }} />,
    <Image name="xbg" image={image} size={48} pin={{ top: 14, centerX: 0 }} />,
    <Label text={text} look="lightSmall" align="center" pin={{ left: 0, right: 0, top: 70 }} />,
  ])
}

interface FoldArrowProps extends Placed {
  points: 'up' | 'down' | 'right'
  /** a dot that lights up for what is folded away */
  red?: string
  size?: number
}

/** points to where a list goes when it is folded */
export function FoldArrow({ points, red, size = 48, ...place }: FoldArrowProps) {
  const image = { up: 'skin#fold', down: 'skin#unfold', right: 'skin#back' }[points]
  return (
    <ImageButton image={image} flip={points === 'right'} size={size} self="center" hidden {...place}>
      {red !== undefined && <Image name={red} image="common1#red_01" size={26} hidden pin={{ right: -4, top: -4 }} />}
    </ImageButton>
  )
}
