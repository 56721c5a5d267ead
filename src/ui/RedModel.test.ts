import { beforeEach, expect, test } from 'vitest'
import { advance, testGame } from '../engine/testing'
import '../features'
import { useTables } from '../app/cfg/testing'
import { testFacade } from '../app/testing'
import { log } from '../framework/log'
import { BAG_CHECKS } from './bagChecks'
import { RedModel } from './RedModel'

beforeEach(() => {
  testGame()
  testFacade()
  log.sink = () => {}
  useTables({
    Prop: {
      Prop: [
        { id: 20001002, mark: 1 },
        { id: 20001003, mark: 2 },
      ],
    },
  })
})

test('a burst of bag changes is looked at once, kind by kind, a little apart', () => {
  const heard: string[] = []
  const note = (name: string) => (item: { code: number }) => heard.push(`${name} ${item.code % 10}`)
  Object.assign(BAG_CHECKS, { 1: [note('a'), note('b')], 2: [note('c')] })
  const change = (code: number) => RedModel.ins.setRedHandler({ code, count: 1 })
  change(20001002)
  advance(0.5)
  change(20001003)
  change(20001002)
  advance(0.49)
  expect(heard).toEqual([])
  advance(0.035, 0.005)
  expect(heard).toEqual(['a 2'])
  advance(0.02, 0.005)
  expect(heard).toEqual(['a 2', 'b 2'])
  advance(0.6)
  expect(heard).toEqual(['a 2', 'b 2', 'c 3'])
})
