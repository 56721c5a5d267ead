/*
 * Lays out the star window and its success window from shared parts: the attribute row, the pair
 * of star rows and the item's settings.
 */
import { prefab } from '../../../engine/jsx/prefab'
import { Success } from '../../../partners/growth/blocks'
import { Column, CostButton, Image, Item, Label, List, Row, Stars, Window } from '../../../ui/blocks'

/**
 * The dark form has light texts and no ground of its own, for the success window. EquipStarUpItem
 * fills both forms, so the names of the nodes must stay the same in each.
 */
const row = (dark: boolean) => {
  const [body, strong] = dark ? (['light', 'light'] as const) : (['body', 'strong'] as const)
  return (
    <Row
      name="attribute"
      is="EquipStarUpItem"
      on={dark ? undefined : 'panelLight'}
      height={46}
      gap={8}
      padding={[0, 14, 2, 14]}
    >
      <Label name="labScope" look={dark ? 'lightSmall' : 'small'} width={52} />
      <Label name="labName" look={body} grow />
      <Label name="labValue" look={strong} align="right" width={120} />
      <Row name="nextRow" gap={8}>
        <Image image="skin#arrowNext" width={36} height={24} />
        <Label name="labNext" look={strong} tone={dark ? 'lightGood' : 'good'} align="right" width={120} />
      </Row>
    </Row>
  )
}

const still = { BaseItem: { itemScale: 1, canClick: false } }

/**
 * EquipStarUpWin hides icon_jt3 and nextStar at the top star, which leaves curStar alone in the
 * row.
 */
const stars = (size: number) => (
  <Row justify="centre" height={48} gap={14}>
    <Stars name="curStar" size={size} />
    <Image name="icon_jt3" image="skin#arrowNext" width={44} height={28} />
    <Stars name="nextStar" size={size} />
  </Row>
)

/**
 * In the first window btnUpStar and imgMax share a row, and the window's code shows one or the
 * other. The two windows differ in the item's name too: BaseItem is what the first one looks up,
 * itemNode the second.
 */
export default [
  prefab('gui/role/EquipStarUpWin', () => (
    <Window>
      <Column align="centre" gap={6}>
        <Item with={still} />
        <Label name="labelName" look="heading" align="centre" />
      </Column>
      {stars(36)}
      <List name="listAttr" gap={6} cell={row(false)} height={220} />
      <Row justify="centre" height={126}>
        <CostButton name="btnUpStar" text="cards.sx" size="large" />
        <Image name="imgMax" image="common1_zh#img_yimanxing" width={168} height={80} hidden />
      </Row>
    </Window>
  )),
  prefab('gui/role/EquipStarUpSuccWin', () => (
    <Success>
      <Row justify="centre">
        <Item name="itemNode" with={still} />
      </Row>
      {stars(34)}
      <List name="listAttr" gap={4} cell={row(true)} height={160} />
    </Success>
  )),
]
