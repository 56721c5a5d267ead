/*
 * Checks tellTimeLeft: which text a label or rich text shows for a given look, and how the box and
 * the ended callback follow the time. viewWith builds a small view under the game's root. The
 * tests pass a function that reads the variable left, change that variable, and call second to
 * send the event on which the view reads it again.
 */
import { beforeEach, expect, test } from 'vitest'
import '../../features'
import { zq } from '../../app/zq'
import { game, Label, Node, RichText } from '../../engine'
import { advance } from '../../engine/testing'
import { testScreens } from '../testing'
import { BaseViewComp } from '../views/BaseViewComp'
import type { TimeLook } from './TimeLeft'

beforeEach(() => testScreens())

const second = () => zq.gms.dispatchEvent('GlobalPerSecond')

function viewWith(type: typeof Label | typeof RichText) {
  const node = game.root.addChild(new Node('view'))
  const text = node.addChild(new Node('labTime')).addComponent<Label | RichText>(type)
  const box = node.addChild(new Node('box'))
  const view = node.addComponent(BaseViewComp)
  advance(0.1)
  return { view, text, box }
}

test.each<[string, TimeLook, typeof Label | typeof RichText, string, string]>([
  ['alone', {}, Label, '1天00:00:01', '00:00:00'],
  ['behind words', { words: 'copy.daojishi' }, Label, '倒计时：1天00:00:01', '倒计时：00:00:00'],
  ['in their gap', { words: () => '再过{0}', spell: String }, Label, '再过86401', '再过0'],
  ['until it is over', { over: 'copy.isend' }, Label, '1天00:00:01', '已结束'],
  [
    'in colours',
    { words: () => '剩', spell: String, over: '', colours: ['#111111', '222222'] },
    RichText,
    '<color=#111111>剩<color=#222222>86401</color></color>',
    '',
  ],
  [
    'with a line around its letters',
    { words: () => '剩', spell: String, over: '', colours: ['111111', '222222'], outline: '333333' },
    RichText,
    '<outline color=#333333 width=2><color=#111111>剩<color=#222222>86401</color></color></outline>',
    '',
  ],
])('a text tells the time that is left %s', (_, look, type, running, over) => {
  const { view, text } = viewWith(type)
  // One day is 86400 seconds, so this is a day and one second, written 1天00:00:01.
  let left = 86401
  view.tellTimeLeft('labTime', () => left, look)
  expect(text.text).toBe(running)
  // A time already past counts as 0: spell is given 0 and not -5, hence 再过0.
  left = -5
  second()
  expect(text.text).toBe(over)
})

test('the box of a time is hidden and shown with the time; the last call for a label counts, and none after the end of its view', () => {
  const { view, box } = viewWith(Label)
  const ended: string[] = []
  let left = 1
  // No time is left here, so ended runs at once. The next call takes over the label, and former is
  // not added again.
  view.tellTimeLeft('labTime', () => 0, { ended: () => ended.push('former') })
  view.tellTimeLeft('labTime', () => left, { box: 'box', ended: () => ended.push('latter') })
  expect([box.active, ended]).toEqual([true, ['former']])
  left = 0
  second()
  expect([box.active, ended]).toEqual([false, ['former', 'latter']])
  // Reaching 0 doesn't end the watch: once time is left again, the box returns.
  left = 9
  second()
  expect(box.active).toBe(true)
  left = 0
  view.node.destroy()
  advance(0.1)
  second()
  // The time went from 9 back to 0, so a view still counting would have added a third entry.
  expect(ended).toHaveLength(2)
})
