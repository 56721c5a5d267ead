import { AttributesVO } from '../../../app/attributes/AttributesVO'
import type { AttrLine } from '../../../app/attributes/attrLine'
import { replaceText } from '../../../app/items/texts'
import { zq } from '../../../app/zq'
import type { BaseViewComp } from '../../../ui'
import { coloured } from '../../../ui'
import { RoleEnum } from '../../RoleEnum'
import type { RoleVO } from '../../RoleVO'
import type { JobRow } from '../../tables'

const GOOD = '188d1c'
const PAPER = '6f5948'

export const jobAttributes = (job: JobRow | null): AttrLine[] => AttributesVO.create(job?.attribute).toDescriptions()

/** The privileges of an office, one line each, with the value in green. */
export function privilegeTexts(hero: RoleVO, offset = 0, colour = PAPER, good: string = GOOD): string[] {
  return hero.getPrivileges(offset).map(([{ desc }, value]) => {
    const words = replaceText(desc, [coloured(value, good)])
    return `<color=#${colour}>${words}</color>`
  })
}

/** two offices share a quality; the higher one has a badge of its own */
const isHigher = ({ id, quality }: JobRow): boolean =>
  jobsOf().some((other) => other.quality === quality && other.id < id)

/** Name and picture of an office; its rank colours the line around the letters. */
export function drawJob(view: BaseViewComp, job: JobRow | null, picture: 'l' | 'c' | 'y'): void {
  const quality = job?.quality ?? 0
  const label = view.updateLabel('labName', job?.name ?? '')
  if (label) {
    label.outline = `#${RoleEnum.JobQualityOutLine[quality]}`
  }
  const look = job && isHigher(job) ? `${picture}2` : picture
  view.updateImg('imgJob', `picture@role/job/job_${quality}_${look}`, false)
}

/** Offices without rights and powers say so. */
export function drawEmpty(view: BaseViewComp, isEmpty: boolean): void {
  for (const place of ['labNoAttr', 'labNoPrivilege']) {
    view.setShown(place, isEmpty)
  }
}

export const jobsOf = (): readonly JobRow[] => zq.cfg.get('Role').get('Job').values
