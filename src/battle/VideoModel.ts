import { BaseModel } from '../app/BaseModel'

export class VideoModel extends BaseModel {
  declare static readonly ins: VideoModel
}
