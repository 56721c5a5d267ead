// Banners that cross the screen for great skills.
import type { Child } from '../../engine/jsx/jsx-runtime'
import { FILLED, Image, Layer } from '../../ui/blocks'

/** Where the banners are to be seen: how far from the edges of the screen, and how far over its middle those of fairies are. */
interface Field {
  left: number
  right: number
  up: number
}

/** they cross the screen over the heads of the units */
const WHOLE_SCREEN: Field = { left: 0, right: 0, up: 236 }
const SCREEN = 720
/** so large are names at least, as a share of their full size */
const LEAST = 0.85

interface BannerProps {
  name: string
  side: 0 | 1
  width: number
  /** names of the pictures of the unit, and of the words */
  icon: string
  words: string
}

function Banner({ name, side, width, icon, words }: BannerProps) {
  const size = Math.max(width / SCREEN, LEAST)
  const at = (distance: number) => ({ [side === 0 ? 'left' : 'right']: distance * size })
  return (
    <Layer name={name} width={width} height={126 * size} hidden pin={{ loose: true }}>
      <Image image="gui/fight/img/battle#banner" flip={side === 1} pin={FILLED} />
      <Image name={icon} size={116 * size} pin={at(23)} />
      <Image name={words} width={404 * size} height={100 * size} pin={at(155)} />
    </Layer>
  )
}

/** a place whose children the scene moves itself */
function Free({ name, field, up = 0, children }: { name: string; field: Field; up?: number; children?: Child }) {
  return (
    <Layer name={name} hidden pin={{ left: field.left, right: field.right, top: -up, bottom: up }}>
      {children}
    </Layer>
  )
}

const veil = (name: string, { left, right }: Field) => (
  <Layer name={name} fill="#04080c" pin={{ left: -left, right: -right, top: -100, bottom: -100 }} />
)

/** The names of great skills, under which a scene looks for them. */
export function skillBanners(field = WHOLE_SCREEN) {
  const width = SCREEN - field.left - field.right
  const power = { width, icon: 'skillsticon', words: 'skillstname' }
  const fairy = { width, icon: 'm_icon', words: 't_icon' }
  return [
    <Free name="stongSkillgroup" field={field}>
      {[
        veil('mask', field),
        <Banner name="letSTSkill" side={0} {...power} />,
        <Banner name="rightSTSkill" side={1} {...power} />,
      ]}
    </Free>,
    <Free name="xianLvSkillGroup" field={field} up={field.up}>
      {[
        veil('XianLvmask', field),
        <Banner name="zhuSkill0" side={0} {...fairy} />,
        <Banner name="subSkill0" side={1} {...fairy} />,
        <Banner name="zhuSkill1" side={1} {...fairy} />,
        <Banner name="subSkill1" side={0} {...fairy} />,
      ]}
    </Free>,
  ]
}
