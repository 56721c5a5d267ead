import { boot } from './engine/web/boot'

boot(document.querySelector('#game') as HTMLCanvasElement)
