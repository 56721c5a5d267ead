import { expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { visit } from '../../../world/testing'
import { ModuleId } from '../../app/registry'
import { EditBox } from '../../engine'
import { named, tap, textOf } from '../../engine/testing'
import { inFront, open, pass, play, press, sent } from '../../playing'
import { XButton } from '../../ui'
import { InviteVal } from './InviteModel'

const { Keys } = InviteVal
const TAKE = Ask.useInviteCode

test('a code can be used once; a wrong code stays in the window to be corrected', async () => {
  const { visitor } = await play()
  const friend = visit({ world: visitor.world, uid: 'friend' }).player
  await open('InvitePage')
  await press('btnTJ')
  const send = async (code: string) => {
    const box = inFront('ebInput')?.getComponent(EditBox)
    if (box) {
      box.text = code
    }
    tap(inFront('btnSure') ?? '')
    await pass(1)
    return [sent(TAKE).length, inFront('ebInput') !== null]
  }
  expect(await send(' ')).toEqual([0, true])
  expect(await send('YH0')).toEqual([1, true])
  expect(await send(friend.text(ModuleId.InviteModel, Keys.My_Code))).toEqual([2, false])
  expect(named('btnTJ')?.getComponent(XButton)?.interactable).toBe(false)
  expect(textOf('labNum')).toBe('1/10')
})
