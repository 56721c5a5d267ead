import { zq } from '../../app/zq'
import { type Node, register } from '../../engine'
import { ImageFlutter } from './ImageFlutter'

/** The name of a skill over its user's head. A faster battle leaves it longer: it is to be read. */
export class SkillFlutter extends ImageFlutter {
  protected override play(box: Node): void {
    const keys = zq.cfg.get('Fight').get('FightDisplayConfig')?.Skill_Word?.effect ?? []
    this.follow(box, keys, this.timeScale)
      .call(() => this.finish())
      .start()
  }
}

register('SkillFlutter', SkillFlutter)
