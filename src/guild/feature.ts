import { feature } from '../app/registry'
import { GuildFreepk2Model } from './GuildFreepk2Model'
import { GuildFreepk3Model } from './GuildFreepk3Model'
import { GuildFreepkModel } from './GuildFreepkModel'
import { GuildModel } from './GuildModel'
import { GuildProxy } from './GuildProxy'
import { GuildSkillModel } from './GuildSkillModel'
import { GuildTaskDayActiveModel } from './GuildTaskDayActiveModel'
import { GuildTaskModel } from './GuildTaskModel'
import { GuildTransModel } from './GuildTransModel'
import { GuildTransNewModel } from './GuildTransNewModel'
import { GuildWarModel } from './GuildWarModel'
import { QuestionModel } from './QuestionModel'
import { QuestionProxy } from './QuestionProxy'

export default feature({
  name: 'guild',
  models: {
    4: () => GuildModel,
    18: () => GuildSkillModel,
    20: () => QuestionModel,
    23: () => GuildTransModel,
    133: () => GuildTransNewModel,
    225: () => GuildFreepk3Model,
    226: () => GuildFreepkModel,
    227: () => GuildFreepk2Model,
    252: () => GuildTaskModel,
    409: () => GuildTaskDayActiveModel,
    1518: () => GuildWarModel,
  },
  proxies: {
    guild: () => GuildProxy,
    question: () => QuestionProxy,
  },
})

declare module '../app/registry' {
  interface Models {
    GuildFreepkModel: GuildFreepkModel
    GuildModel: GuildModel
    GuildSkillModel: GuildSkillModel
    GuildTransNewModel: GuildTransNewModel
  }
  interface Proxies {
    guild: GuildProxy
    question: QuestionProxy
  }
  interface Views {
    GuildMainPage: unknown
    GuildEnterPage: unknown
  }
}
