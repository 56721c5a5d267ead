import { assets, Component, JsonAsset, Node, register, Sprite, SpriteFrame, type Texture } from '../../../engine'
import { log } from '../../../framework/log'
import { GameResPath } from '../../loaders/GameResPath'

interface Frame {
  res: string
  x: number
  y: number
}
interface ClipLabel {
  name: string
  /** first and last frame, from 1 */
  frame: number
  end: number
}
interface Clip {
  frameRate?: number
  labels?: readonly ClipLabel[]
  frames: readonly Frame[]
  events?: readonly { frame: number; name: string }[]
}
interface ClipFile {
  res: { readonly [name: string]: { x: number; y: number; w: number; h: number } }
  mc: { readonly [name: string]: Clip }
}
// biome-ignore lint/suspicious/noExplicitAny: a callback knows what it is given
type Callback = (...args: any[]) => unknown

const USUAL_RATE = 24
const FOR_EVER = -1

/** Plays pictures one after the other, cut from one texture: clips, each with labelled stretches. */
export class MovieClipComponent extends Component {
  fileName = ''
  private file: ClipFile | null = null
  private texture: Texture | null = null
  private image: SpriteFrame | null = null
  private readonly cuts = new Map<string, SpriteFrame>()
  private sprite: Sprite | null = null
  private clipName = ''
  private action = ''
  private index = 0
  private passesLeft = FOR_EVER
  private isPlaying = false
  private rate = 0
  private onPass: Callback | null = null
  private onFinish: Callback | null = null
  private onFrame: Callback | null = null

  // ---------------------------------------------------------------- loading

  /** A name that is loaded already is ignored. */
  loadFile(fileName: string, complete?: Callback): void {
    if (fileName === this.fileName) {
      return
    }
    this.fileName = fileName
    this.file = null
    this.letImageGo()
    const base = GameResPath.getMcEffectPath(fileName)
    Promise.all([
      assets.loadRemote(`${base}_mc.json`, JsonAsset),
      assets.loadRemote(`${base}_tex.png`, SpriteFrame),
    ]).then(
      ([json, image]) => {
        if (this.isValid && this.fileName === fileName) {
          this.file = json.json as ClipFile
          this.keepImage(image)
          complete?.()
        }
      },
      (error) => log.view.error(`movie clip "${fileName}" cannot be loaded`, error),
    )
  }

  private keepImage(image: SpriteFrame): void {
    this.letImageGo()
    image.addRef()
    this.image = image
    this.texture = image.texture
  }

  private letImageGo(): void {
    for (const cut of this.cuts.values()) {
      cut.release()
    }
    this.image?.decRef()
    this.image = null
    this.texture = null
    this.cuts.clear()
  }

  loadAndPlay(
    fileName: string,
    clip: string,
    action: string,
    passes = FOR_EVER,
    done?: Callback,
    target?: unknown,
  ): void {
    this.loadFile(fileName, () => {
      this.playMovie(clip, action, passes)
      done?.call(target)
    })
  }

  // ---------------------------------------------------------------- clips and their labels

  private get clip(): Clip | undefined {
    const clips = this.file?.mc ?? {}
    return clips[this.clipName] ?? Object.values(clips)[0]
  }

  private get labels(): readonly ClipLabel[] {
    const { clip } = this
    return clip?.labels ?? [{ name: '', frame: 1, end: clip?.frames.length ?? 0 }]
  }

  private get label(): ClipLabel {
    const { labels } = this
    return labels.find(({ name }) => name === this.action) ?? (labels[0] as ClipLabel)
  }

  get mcName(): string {
    return this.clipName
  }

  set mcName(name: string) {
    this.clipName = name
  }

  get actName(): string {
    return this.label.name
  }

  /** a name that no label has changes nothing */
  set actName(name: string) {
    if (this.labels.some((label) => label.name === name)) {
      this.action = name
    }
  }

  /** @public */
  get actNames(): string[] {
    return this.labels.map(({ name }) => name)
  }

  get frameRate(): number {
    return this.rate || this.clip?.frameRate || USUAL_RATE
  }

  set frameRate(rate: number) {
    if (rate !== 0 && rate !== this.rate) {
      this.rate = rate
      this.play()
    }
  }

  /** gets (frame number from 1, name of the event) */
  setFrameEventCallBack(callback: Callback | null): void {
    this.onFrame = callback
  }

  // ---------------------------------------------------------------- playing

  playMovie(clip: string, action: string, passes = FOR_EVER): void {
    this.mcName = clip
    this.gotoAndPlay(action, 0, passes)
  }

  gotoAndPlay(
    action: string,
    start = 0,
    passes = FOR_EVER,
    onPass?: Callback | null,
    onFinish?: Callback | null,
  ): void {
    this.actName = action
    const { frame, end } = this.label
    this.passesLeft = passes
    this.onPass = onPass ?? null
    this.onFinish = onFinish ?? null
    this.index = start >= frame - 1 && start < end ? start : frame - 1
    this.play()
  }

  play(): void {
    if (!this.isPlaying) {
      this.unschedule(this.tick)
      this.isPlaying = true
      this.schedule(this.tick, 1 / this.frameRate)
    }
  }

  pause(): void {
    if (this.isPlaying) {
      this.isPlaying = false
      this.unschedule(this.tick)
    }
  }

  stop(): void {
    if (this.isPlaying) {
      this.pause()
      this.index = this.label.frame - 1
    }
  }

  replay(): void {
    this.index = this.label.frame - 1
    this.play()
  }

  private readonly tick = (): void => {
    const { clip, label } = this
    const frame = clip?.frames[this.index]
    if (!this.isPlaying || clip === undefined || frame === undefined) {
      return
    }
    this.show(frame)
    this.index++
    const event = clip.events?.find((one) => one.frame === this.index && one.name)
    if (event !== undefined) {
      this.onFrame?.(this.index, event.name)
    }
    if (this.index >= label.end) {
      this.endPass(label)
    }
  }

  private endPass(label: ClipLabel): void {
    if (this.passesLeft > 0) {
      this.passesLeft--
    }
    this.index = label.frame - 1
    this.onPass?.()
    if (this.passesLeft === 0) {
      this.pause()
      this.onFinish?.()
    }
  }

  private show({ res, x, y }: Frame): void {
    const cut = this.cutOut(res)
    if (cut === null) {
      return
    }
    this.sprite ??= this.newSprite()
    this.sprite.frame = cut
    // frames count downwards from the clip's origin
    this.sprite.node.setSize(cut.width, cut.height).setPosition(x, -y)
  }

  private cutOut(name: string): SpriteFrame | null {
    const rect = this.file?.res[name]
    let cut = this.cuts.get(name)
    if (cut === undefined && rect !== undefined && this.texture !== null) {
      cut = new SpriteFrame(this.texture, { rect: [rect.x, rect.y, rect.w, rect.h] })
      this.cuts.set(name, cut)
    }
    return cut ?? null
  }

  private newSprite(): Sprite {
    const sprite = this.node.addChild(new Node('mc')).setAnchor(0, 1).addComponent(Sprite)
    sprite.size = 'custom'
    return sprite
  }

  override onDestroy(): void {
    this.pause()
    this.onPass = null
    this.onFinish = null
    this.onFrame = null
    this.letImageGo()
  }
}

register('MovieClipComponent', MovieClipComponent)
