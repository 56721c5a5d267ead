import { beforeEach, describe, expect, test } from 'vitest'
import { type Node, Prefab, RichText } from '../../engine'
import { advance, census, leaks, settled, tap } from '../../engine/testing'
import '../../features'
import { useTables } from '../../app/cfg/testing'
import { type AlertData, alertRemembers, openAlertWin } from '../../app/items/alerts'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { log } from '../../framework/log'
import { resources } from '../../framework/resources'
import { testScreens } from '../testing'
import { helpSections } from './HelpWin'

let errors: Set<string>

beforeEach(async () => {
  await testScreens()
  useTables({
    Basics: { Basics: { rule_size: [400, 900] } },
    Systemopen: { Color: { title: [30, '#7a4a1c'], content: [24, '#4a3023'] } },
    Prop: { Prop: [{ id: 20001002, name: '灵玉' }] },
    Resources: { ResourcesAudio: [{ id: 'ui', type: 1 }] },
  })
  errors = new Set()
  log.sink = (level, _, parts) => void (level === 'info' || errors.add(parts.join(' ')))
  await resources.load('gui/common/DarkView', Prefab)
})

async function open(uiid: number, data: unknown): Promise<Node> {
  const node = await zq.module.openAsync(uiid, data)
  await settled()
  advance(0.5)
  return node as Node
}

const COMMON: readonly (readonly [keyof typeof UIID, unknown])[] = [
  ['AlertWin', { content: '确定吗？', awards: [[20001002, 5]], sureObj: {} }],
  ['HelpWin', { id: 7, name: '规则', dec: '<title>一</title>\\n甲' }],
  ['HelpDarkWin', { id: 7, dec: '甲' }],
  ['CustomHelpWin', [{ url: 'picture@explainImage/carry1_1', subUrl: 'picture@explainImage/carry1_2' }]],
]

test.each(COMMON)('%s opens without an error, and 200 times leave nothing behind', async (name, data) => {
  const uiid = UIID[name]
  const turn = async () => {
    const node = (await zq.module.openAsync(uiid, data)) as Node
    advance(0.4, 0.1)
    zq.module.removeByNode(node, true)
    advance(0.2, 0.1)
  }
  await turn()
  await settled()
  const before = census()
  for (let i = 0; i < 200; i++) {
    await turn()
  }
  await settled()
  expect(leaks(before)).toEqual([])
  expect([...errors]).toEqual([])
})

describe('the confirm window', () => {
  const heard: string[] = []
  const says = (word: string) => ({ func: () => void heard.push(word) })
  const ask = (data: Partial<AlertData>) =>
    open(UIID.AlertWin, { content: '确定吗？', closeObj: says('closed'), cancelObj: says('cancelled'), ...data })

  beforeEach(() => {
    heard.length = 0
  })

  test('closes before the chosen function runs, and never remembers a refusal', async () => {
    const node = await ask({ sureObj: says('sure'), rememberKey: 'sell' })
    tap('toggle')
    tap('btnCancel')
    advance(0.1)
    expect([heard, alertRemembers.sell, node.isValid]).toEqual([['closed', 'cancelled'], undefined, false])
  })

  test('a player who switched off the question for a price is still asked about other prices', async () => {
    const buy = (price: number) =>
      openAlertWin({ content: `${price}?`, rememberKey: 'buy', price, sureObj: says(`paid ${price}`) })
    await ask({ sureObj: says('paid 30'), rememberKey: 'buy', price: 30, closeObj: {} })
    tap('toggle')
    tap('btnSure')
    advance(0.5)
    const isAsked = [30, 50].map((price) => {
      buy(price)
      return zq.module.has(UIID.AlertWin)
    })
    expect([heard, isAsked]).toEqual([
      ['paid 30', 'paid 30'],
      [false, true],
    ])
  })

  test('sets a long message on the left, also when the first picture of the window is late', async () => {
    const alignOf = async (content: string) => {
      const node = (await zq.module.openAsync(UIID.AlertWin, { content })) as Node
      advance(1, 0.25)
      const align = find(node, 'labContent')?.getComponent(RichText)?.align
      zq.module.removeByNode(node)
      return align
    }
    expect([await alignOf('确定吗？'), await alignOf('甲\n乙\n丙\n丁')]).toEqual(['centre', 'left'])
  })

  test('has one button when there is nothing to agree to, and no toggle beside a list of items', async () => {
    const node = await ask({ awards: [[20001002, 5]], rememberKey: 'sell' })
    const shown = (name: string) => find(node, name)?.activeInHierarchy
    expect(['btnSure', 'btnCancel', 'toggle', 'listView'].map(shown)).toEqual([true, false, false, true])
  })
})

function find(node: Node, name: string): Node | null {
  for (const child of node.children) {
    const found = child.name === name ? child : find(child, name)
    if (found) {
      return found
    }
  }
  return null
}

test('a help text is divided into titles and their paragraphs', () => {
  expect(helpSections('<title>一</title>\n甲\n乙\n<title>二</title>\n<title>两 词</title>')).toEqual([
    { isTitle: true, text: '一' },
    { isTitle: false, text: '甲\n乙' },
    { isTitle: true, text: '二' },
    { isTitle: false, text: '<title>两 词</title>' },
  ])
})
