import type { Child } from '../../engine/jsx/jsx-runtime'
import { Column, FILLED, Holder, Image, Label, Layer, placed, Row } from '../../ui/blocks'

// ---------------------------------------------------------------- skills of companions

const ICON = 46

function SkillPlace({ at, cost }: { at: number; cost: boolean }) {
  return (
    <Layer width={ICON} height={ICON}>
      <Image image="skin#medal" pin={FILLED} />
      <Image name={`ist${at}`} size={42} />
      <Image name={`mask${at}`} image="common1#skill_andi" size={ICON} hidden />
      <Label name={`maskLabe${at}`} look="count" align="center" pin={{ left: 0, right: 0 }} hidden />
      {cost && <Image name={`nl${at}`} image="gui/fight/img/battle#energy" size={22} pin={{ right: -6, bottom: -6 }} />}
      {cost && (
        <Label
          name={`inlLabel${at}`}
          look="count"
          size={20}
          width={22}
          align="center"
          pin={{ right: -6, bottom: -9 }}
        />
      )}
    </Layer>
  )
}

/** the bar moves it to the skill that is cast */
const RING = <Holder name="img_sel" width={2} height={2} hidden pin={{ loose: true }} />

export function powers(name: string, side: 0 | 1) {
  const pin = side === 0 ? { left: 12, loose: true } : { right: 12, loose: true }
  return placed({ name, is: 'BattleShenTongComp', height: 56, pin, hidden: true }, 'powers', { Layout: {} }, [
    <Row gap={8} on="pill" height={56} padding={[0, 12, 0, 8]}>
      <Layer width={40} height={40}>
        <Image image="gui/fight/img/battle#energy" pin={FILLED} />
        <Label name="nlLabel" look="count" align="center" pin={{ left: 0, right: 0 }} />
      </Layer>
      {[0, 1, 2, 3, 4].map((at) => (
        <SkillPlace at={at} cost={at < 3} />
      ))}
    </Row>,
    <Layer pin={FILLED}>{RING}</Layer>,
  ])
}

const SKILLS = [0, 1, 2, 3].map((at) => <SkillPlace at={at} cost={false} />)

/** A fairy's face; without `framed` it is small and stands beside the skills. */
function Face({ at, size, framed }: { at: number; size: number; framed?: boolean }) {
  const inset = framed ? Math.round(size * 0.08) : 0
  return (
    <Layer width={size} height={size}>
      <Image name={`head${at}`} pin={{ left: inset, right: inset, top: inset, bottom: inset }} />
      {framed && <Image image="common1#player1_kuang" pin={FILLED} />}
      <Image name={`hLock${at}`} image="common1#head_lock" size={Math.round(size * 0.6)} hidden />
    </Layer>
  )
}

/** The own fairies stand among the lower controls, where the player looks for his own. */
export function ownFairies(name: string) {
  const size = { width: 320, height: 148 }
  return placed(
    { name, is: 'BattleXianLvComp', ...size, pin: { loose: true }, hidden: true },
    'fairies',
    { Layout: {} },
    [
      <Column gap={6} align="center" pin={FILLED}>
        <Row gap={14}>
          {[0, 1, 2].map((at) => (
            <Face at={at} size={92} framed />
          ))}
        </Row>
        <Row gap={18}>{SKILLS}</Row>
      </Column>,
      <Layer pin={FILLED}>{RING}</Layer>,
    ],
  )
}

export function rivalFairies(name: string) {
  const pin = { right: 12, top: 262 }
  return placed({ name, is: 'BattleXianLvComp', height: 56, pin, hidden: true }, 'fairies', { Layout: {} }, [
    <Row gap={5} on="pill" height={56} padding={[0, 10, 0, 8]}>
      {[...SKILLS, ...[0, 1, 2].map((at) => <Face at={at} size={38} />)]}
    </Row>,
    <Layer pin={FILLED}>{RING}</Layer>,
  ])
}

// ---------------------------------------------------------------- banners of great skills

/** Where the banners are to be seen: how far from the edges of the screen, and how far over its middle those of fairies are. */
interface Field {
  left: number
  right: number
  up: number
}

/** they cross the screen over the heads of those who fight */
const WHOLE_SCREEN: Field = { left: 0, right: 0, up: 236 }
const SCREEN = 720
/** so large are names at least, as a share of their full size */
const LEAST = 0.85

interface BannerProps {
  name: string
  side: 0 | 1
  width: number
  /** names of the pictures of who acts, and of the words */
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

/** a place whose children keep to what the scene says */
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
