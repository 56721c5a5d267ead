import { expect, test } from 'vitest'
import { namesakes } from './namesakes'

test('files with the name of a module that tests replace are tested as themselves', () => {
  expect(namesakes).toEqual(['answer of the namesakes', 'config of the namesakes', 'sets of the namesakes'])
})
