// The round icons of the home page, and the arrows that fold them away.
import type { IconName } from '../../../art/kit/icon-table'
import type { Child } from '../../engine/jsx/jsx-runtime'
import { FILLED, Holder, Icon, Image, ImageButton, Label, Layer, type Placed, placed, type Word } from '../../ui/blocks'
import { CELL, DISC, GLOW, PICTURE } from './grid'

interface HomeIconProps extends Placed {
  /** for icons that are always the same; others get theirs from a row of the tables */
  icon?: IconName
  text?: Word
  /** name of the label with the icon's name, and of the node for its shine */
  words?: string
  glow?: string
  children?: Child
}

/** The node for an effect around a disc. */
export function Shine({ name }: { name: string }) {
  return { ...(<Holder name={name} width={2} height={2} pin={{ top: DISC / 2 }} />), scale: [GLOW, GLOW] as const }
}

/** The disc under a picture, which is golden while the icon has a badge. */
export function Disc() {
  return [<Image image="skin#disc" pin={FILLED} />, <Image name="gold" image="skin#medal" hidden pin={FILLED} />]
}

/** small, because the home page has many badges */
export const SMALL_BADGE = { RdComp: { isSmall: true } }
/** `RdPosition.Top_Central`: on the rim of the disc, independent of the width of the name below */
const RIM_BADGE = { RdComp: { isSmall: true, position: 5, offsetX: 26 } }
const MEDAL = { ...RIM_BADGE, HomeMedal: {} }

/** Picture and name of a feature. */
export function HomeIcon({ icon, text, words = 'xtxt', glow = 'boxSke', children, ...place }: HomeIconProps) {
  return placed(
    { width: CELL.width, ...place },
    'icon',
    { Layout: { flow: 'column', align: 'centre', gap: -5 }, BaseButton: {}, ...MEDAL },
    [
      <Layer name="icon" width={DISC} height={DISC}>
        {Disc()}
        <Icon name="imgIcon" icon={icon} size={PICTURE} />
      </Layer>,
      <Label name={words} text={text} look="lightSmall" size={20} align="centre" />,
      <Shine name={glow} />,
      children,
    ],
  )
}

/** The icon of an offer, with the time left and a word that pops up now and then. */
export function OfferIcon(place: Placed) {
  return (
    <HomeIcon height={CELL.height} {...place}>
      {[
        <Label name="labTime" look="lightSmall" size={20} tone="lightGood" align="centre" />,
        <Shine name="boxSke1" />,
        <Image name="imgNew" image="common1_zh#img_new" width={40} height={28} hidden pin={{ right: 0, top: 0 }} />,
        // in the place where other icons show their time: the picture and the name stay free
        <Image name="imgTip" width={49} height={22} hidden pin={{ top: 86 }} />,
      ]}
    </HomeIcon>
  )
}

/** An arrow of the size of the icons beside it, with a name like theirs. */
export function MenuKnob({ name, image, text, ...place }: Placed & { image: string; text: Word }) {
  return placed({ name, ...CELL, ...place }, 'knob', { Layout: {}, XButton: {}, ...RIM_BADGE }, [
    <Image image="skin#disc" size={DISC} pin={{ top: 0, centreX: 0 }} />,
    <Image name="xbg" image={image} size={42} pin={{ top: 11, centreX: 0 }} />,
    <Label text={text} look="lightSmall" size={20} align="centre" pin={{ left: 0, right: 0, top: DISC - 4 }} />,
  ])
}

interface FoldArrowProps extends Placed {
  /** the badge that lights up for icons in the folded list */
  red?: string
  size?: number
}

/** an arrow that folds a list; arrows that point to a side scroll it */
export function FoldArrow({ red, size = 44, ...place }: FoldArrowProps) {
  return (
    <ImageButton image="skin#fold" size={size} self="centre" hidden {...place}>
      {red !== undefined && <Image name={red} image="common1#red_01" size={26} hidden pin={{ right: -4, top: -4 }} />}
    </ImageButton>
  )
}
