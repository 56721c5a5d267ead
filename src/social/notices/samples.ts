/*
 * Supplies data to show the windows without a server: keeping it in the models first makes their
 * getters answer at once.
 */
import type { Samples } from '../../samples'
import { MwlModel } from './MwlModel'
import { QQModel } from './QQModel'

/**
 * pages('spring') gives three addresses, spring_1 to spring_3, joined by ";".
 */
const pages = (name: string) => [1, 2, 3].map((page) => `picture@feed/${name}_${page}`).join(';')
const feed = ['spring', 'beasts', 'market'].map((name) => ({ banner: `picture@feed/${name}`, detail: pages(name) }))

export const samples: Samples = {
  // the feed comes from a web service
  MwlPage: () => {
    MwlModel.ins.keep(feed)
    return [undefined]
  },
  QQQunWin: () => {
    QQModel.ins.keep({ contact: '628 719 305', content: '与四海道友谈天说地，集思广益。' })
    return [undefined]
  },
  MwlDetailWin: () => feed,
}
