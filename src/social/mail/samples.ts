import { models } from '../../app/registry'
import { RankEnum } from '../../ranks/RankEnum'
import type { Samples } from '../../samples'
import { MailModel } from './MailModel'

const [WITH_GROUPS, WITH_PLACES] = [4, 5]

/** as after a night */
function places() {
  const { role_id, vo } = models.RoleModel
  const row = (index: number, name: string, id: number | string) =>
    ({
      type: RankEnum.Type.Combat,
      index,
      value: '400000',
      name,
      role_id: id,
      level: 30,
      head: vo.getMeta('head'),
    }) as never
  const rank_data = [row(1, '云鹤', 1), row(2, '青丘', 2), row(3, '不周', 3), row(7, vo.name, role_id)]
  const [mail] = MailModel.ins.getMails(1)
  return mail && { ...mail, id: 99, code: WITH_PLACES, content_placeholder: ['7'], rank_data }
}

/** a mail of operators who invite to groups of players */
function groups() {
  const [mail] = MailModel.ins.getMails(1)
  const content_placeholder = ['<QQ>云海仙友群#1#1</QQ><QQ>旧友群#2#0</QQ>']
  return mail && { ...mail, id: 98, code: WITH_GROUPS, content_placeholder, attachments: [] }
}

export const samples: Samples = {
  // one mail with attachments, one with a ranking, one with groups
  MailWin: () => {
    const mails = [1, 2].flatMap((type) => MailModel.ins.getMails(type))
    return [mails.find(({ attachments }) => attachments.length > 0), places(), groups()].filter(
      (one) => one !== undefined,
    )
  },
}
