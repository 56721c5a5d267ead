import { models } from '../../app/registry'
import { RankEnum } from '../../pvp/ranks/RankEnum'
import type { Samples } from '../../samples'
import { MailModel } from './MailModel'

const WITH_PLACES = 5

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

export const samples: Samples = {
  // one with things, one with a ranking, one with groups
  MailWin: () => {
    const mails = [1, 2].flatMap((type) => MailModel.ins.getMails(type))
    const contacts = mails.find(({ content_placeholder: [first = ''] }) => first.includes('<QQ>'))
    return [mails.find(({ attachments }) => attachments.length > 0), places(), contacts].filter(
      (one) => one !== undefined,
    )
  },
}
