import { beforeEach, expect, test } from 'vitest'
import { advance, testGame } from '../engine/testing'
import '../features'
import { BaseModel } from '../app/BaseModel'
import { changed, looked, TODAY } from '../app/reads'
import { testFacade } from '../app/testing'
import { log } from '../framework/log'
import { RedModel } from './RedModel'

let heard: string[]

/** Badges that depend on one thing each. */
const shop = (things: string) =>
  class extends BaseModel {
    override get badgeChecks() {
      return [...things].map((thing) => () => {
        looked(thing)
        heard.push(thing)
      })
    }
  }

beforeEach(() => {
  testGame()
  testFacade()
  log.sink = () => {}
  heard = []
  for (const { ins } of [shop('ab'), shop('c')]) {
    expect(ins).toBeInstanceOf(BaseModel)
  }
  RedModel.ins.checkAllRed()
  expect(heard.splice(0)).toEqual(['a', 'b', 'c'])
  // models of features look at what the others have told at their start
  advance(5)
  heard = []
})

test('a burst of changes is looked at once, and only what depends on it', () => {
  changed('c')
  advance(0.5)
  changed('a')
  changed('c')
  changed('d')
  advance(0.49)
  expect(heard).toEqual([])
  advance(0.02, 0.005)
  expect(heard).toEqual(['c', 'a'])
  advance(2)
  expect(heard).toHaveLength(2)
})

test('what changes while badges are worked out is looked at again; so are all on a new day, and those that come late', () => {
  changed('a')
  advance(1.001)
  changed('a')
  advance(1.1)
  expect(heard.splice(0)).toEqual(['a', 'a'])
  changed(TODAY)
  advance(1.1)
  expect(heard.splice(0)).toEqual(['a', 'b', 'c'])
  // the model of an event that begins now
  expect(shop('d').ins).toBeInstanceOf(BaseModel)
  advance(4)
  expect(heard).toEqual(['d'])
})
