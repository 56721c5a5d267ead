// Fills a saved prefab with sample texts and pictures, by the names of its controls, for pictures without the game.
import type { SavedNode } from '../../src/engine/jsx/jsx-runtime'
import type { SavedList } from '../../src/ui/blocks/components'
import { imageRef } from '../../src/ui/blocks/refs'

const NAMES = ['青璃', '九尾天狐', '顾长风', '沧溟龙', '苏晚晴', '踏云麒麟', '玄真子', '赤羽凤', '紫鸢'] as const
const SENTENCE = '采太虚晨露，以三昧真火炼七日而成。服用后增加修为三千六百点，突破金丹境时必须备下一枚。'

const ATTRIBUTES = [1001, 1002, 1003, 1004] as const
const THINGS = [20110001, 20001002, 20110004, 20110002, 20001003, 20110006] as const

/** pattern of a label's name -> its text; the first match counts */
const TEXTS: readonly (readonly [RegExp, (i: number) => string])[] = [
  // parts of cells that are rarely used
  [/^(labelJob|lbServer)$/, () => ''],
  [/name|thing/i, (i) => NAMES[i % NAMES.length] ?? ''],
  [/^(labelLv|labLevel|labLv)$/, (i) => `${88 - i}级`],
  [/rank$/i, (i) => String(4 + i)],
  [/time/i, () => '05:23:41'],
  [/power|combat|value|score/i, (i) => `${(268.5 - i * 13).toFixed(1)}万`],
  [/next/i, (i) => `${13240 + i * 37}`],
  [/limit/i, (i) => `今日 ${i % 4}/5`],
  [/tab|labelTxt|labText/i, (i) => ['全部', '装备', '丹药', '法宝', '材料'][i % 5] ?? ''],
  [/desc$|dec$|content|about/i, () => SENTENCE],
  [/num|count|cost|txt/i, (i) => `${36 + i * 7}`],
]

const PICTURES: readonly (readonly [RegExp, (i: number) => string])[] = [
  [/^imgItemBg$/, (i) => `common1#btn_label${i === 0 ? 2 : 1}_g3`],
  [/^imgQuality$/, (i) => `common1#itembox_zz${1 + (i % 6)}`],
  [/head$/i, (i) => `picture@head/120${String(i + 1).padStart(3, '0')}01`],
  [/attr/i, (i) => `common1_attr#attr_${ATTRIBUTES[i % ATTRIBUTES.length]}`],
  [/star\d/, (i) => `common1#star_ys${i < 5 ? 1 : 2}`],
  [/money|icon/i, (i) => `picture@itemicon/${THINGS[i % THINGS.length]}`],
]

function found<T>(lines: readonly (readonly [RegExp, (i: number) => T])[], name: string, i: number): T | undefined {
  return lines.find(([pattern]) => pattern.test(name))?.[1](i)
}

function words(node: SavedNode, i: number): SavedNode {
  const { Label, RichText } = node.components as Record<
    string,
    { word?: string; text?: string; font?: unknown } | undefined
  >
  const own = Label ?? RichText
  if (own === undefined || own.word !== undefined || own.text !== undefined || node.name.includes(' ')) {
    return node
  }
  const filled = {
    ...own,
    text: typeof own.font === 'object' ? '268d5w' : (found(TEXTS, node.name, i) ?? '文字'),
    ...(/^(labelTxt|labText)$/.test(node.name) && i === 0 && { colour: '#441b0a' }),
  }
  return { ...node, components: { ...node.components, [Label === undefined ? 'RichText' : 'Label']: filled } }
}

function picture(node: SavedNode, i: number): SavedNode {
  const Sprite = node.components.Sprite as { frame?: object } | undefined
  const name = found(PICTURES, node.name, i)
  if (
    Sprite === undefined ||
    name === undefined ||
    (Sprite.frame !== undefined && !/imgQuality|ItemBg/.test(node.name))
  ) {
    return node
  }
  return { ...node, components: { ...node.components, Sprite: { ...Sprite, frame: imageRef(name) } } }
}

const HIGHEST_LIST = 1300

/** fills the list's visible area with cells, in a plain grid */
function cells(list: SavedNode): SavedNode[] {
  const { XList, UiScrollList, TabBar } = list.components as Record<string, SavedList | undefined>
  const own = XList ?? UiScrollList ?? TabBar
  const view = list.children?.find((child) => child.name === 'view')
  const content = view?.children?.[0]
  const cell = content?.children?.[0]
  if (own === undefined || view === undefined || content === undefined || cell === undefined) {
    return list.children ?? []
  }
  const { columns = 1, gap = [8, 8], padding, horizontal, centre } = own
  const lines = horizontal
    ? Math.max(1, Math.floor(list.size[0] / (cell.size[0] + gap[0])))
    : Math.ceil(Math.min(HIGHEST_LIST, list.size[1]) / (cell.size[1] + gap[1]))
  const count = horizontal ? Math.min(5, lines) : lines * columns
  const copies = Array.from({ length: count }, (_, i) => filled({ ...cell, name: `${cell.name} ${i}` }, i))
  const flow = horizontal
    ? { flow: 'row', gap: gap[0] }
    : { flow: 'grid', columns, gap: gap[0], rowGap: gap[1], align: 'stretch' }
  const pin = horizontal ? { top: 0, ...(centre ? {} : { left: 0 }) } : { left: 0, right: 0, top: 0 }
  const rules = { Layout: { ...flow, padding, pin } }
  return [{ ...view, children: [{ ...content, components: rules, children: copies }] }]
}

const FIGURE = /^(role|nodeRole|figure)\d*$/

/** adds a still figure where the game would show a moving one */
function figure(node: SavedNode, i: number): SavedNode {
  if (!FIGURE.test(node.name) || node.children !== undefined) {
    return node
  }
  const image = imageRef(`picture@fullbodyicon/610${String(i + 3).padStart(3, '0')}01`)
  const height = node.name.match(/\d$/) ? 200 : 400
  const child: SavedNode = {
    name: 'the figure',
    size: [0, 0],
    position: [0, 0],
    components: {
      Layout: { width: height * 0.85, height, pin: { bottom: 0 } },
      Sprite: { frame: image, size: 'custom' },
    },
  }
  return { ...node, children: [child] }
}

export function filled(node: SavedNode, i = 0): SavedNode {
  const own = figure(picture(words(node, i), i), Number(/\d$/.exec(node.name)?.[0] ?? i))
  const isList = ['XList', 'UiScrollList', 'TabBar'].some((name) => own.components[name] !== undefined)
  // an item's cell shows a description only if it has no picture
  const inner = own.name === 'contentNode' ? own.children?.filter(({ name }) => name !== 'labDesc') : own.children
  const children = isList ? cells(own) : inner?.map((child, k) => filled(child, /star\d/.test(child.name) ? k : i))
  return { ...own, ...(children && { children }) }
}
