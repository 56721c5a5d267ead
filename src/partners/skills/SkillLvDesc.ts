/*
 * Two components that keep the words given to them and draw them once they are shown. The setters
 * may run before or after showing: they store the data, and if the component isn't shown yet, the
 * drawing waits for `initShow`. The names registered at the end are those that layouts give in
 * `is`.
 */
import { register } from '../../engine'
import { BaseViewComp, ComStars, type RichSegment } from '../../ui'

type Words = readonly RichSegment[]

/** The description of one level of a skill, as high as its words. */
export class SkillLvDesc extends BaseViewComp {
  private level: Words = []
  private about: Words = []

  override initShow(): void {
    this.write()
  }

  setLv(level: Words): this {
    this.level = level
    return this.write()
  }

  setDesc(about: Words): this {
    this.about = about
    return this.write()
  }

  private write(): this {
    if (this.isShow) {
      // An empty list hides `richLv` too, since `some` finds nothing in it.
      this.setShown(
        'richLv',
        this.level.some(({ text }) => text !== ''),
      )
      this.updateRichText('richLv', this.level)
      this.updateRichText('richDesc', this.about)
    }
    return this
  }
}

interface Star {
  readonly star: number
  readonly desc: Words
}

/** The description of a skill at one star. */
export class SkillStarItem extends BaseViewComp {
  private step: Star | null = null

  override initShow(): void {
    this.write()
  }

  setData(step: Star): void {
    this.step = step
    if (this.isShow) {
      this.write()
    }
  }

  private write(): void {
    if (this.step) {
      this.get('ComStars', ComStars)?.setStars(this.step.star)
      this.updateRichText('richdesc', this.step.desc)
    }
  }
}

register('SkillLvDesc', SkillLvDesc)
register('SkillStarItem', SkillStarItem)
