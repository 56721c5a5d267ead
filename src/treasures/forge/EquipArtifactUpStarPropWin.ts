/*
 * Lets the player choose which pieces go into one slot of the forge. On opening it copies the
 * slot's present choice and lists the pieces from the bag that fit and are not used in another
 * slot. Taps and the one-key button change just this copy; btnSure sends it back as
 * ArtifactCostSure. A worn piece has to leave its wearer first, so its uid waits in leaving until
 * the server has answered.
 */
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import type { CardVO } from '../../partners/CardVO'
import { BaseItem, BaseWinComp, type ClickRecord, XList, XListItem } from '../../ui'
import { takesAny } from '../rules'
import type { TreasuredVO } from '../TreasuredVO'
import type { StarSlot } from '../tables'
import type { Chosen } from './EquipArtifactRefine'
import { goForArtifacts } from './EquipArtifactSelectedItem'
import { awaitedCopies, fits } from './plan'

/**
 * Either request may be the one that frees a worn piece, so both answers are heard.
 */
const TAKEN_OFF = [Ask.takeOffArtifact, Ask.takeOffHeroArtifact] as const
const WORDS = '7e5845'
const NUMBERS = '412c29'
const QUESTION = '4B3734'

/**
 * selectList holds the choices of the other slots too; they are needed to keep one piece from
 * being used twice.
 */
export interface MaterialSlot {
  readonly index: number
  readonly selectList: Chosen
  /** the artifact that is raised */
  readonly vo: TreasuredVO
}
interface Candidate {
  readonly artifact: TreasuredVO
  readonly isSelect: boolean
}

const isLocked = (artifact: TreasuredVO): boolean => artifact.getMeta('is_lock') === 1

/** Which pieces a slot of the forge takes. */
export class EquipArtifactUpStarPropWin extends BaseWinComp<MaterialSlot> {
  private chosen = new Set<number>()
  private candidates: readonly TreasuredVO[] = []
  /** leaves its wearer before it is chosen */
  private leaving = 0

  override initEvents(): void {
    this.get('listPieces', XList)?.setClickListener(({ itemData }: ClickRecord<Candidate | null>) =>
      itemData ? this.tap(itemData.artifact) : this.goForMore(),
    )
    this.setOnClickButton('btnOne', this.onOneKey)
    this.setOnClickButton('btnSure', () => {
      zq.gms.dispatchEvent('ArtifactCostSure', [this._vdata.index, [...this.chosen]])
      this.close()
    })
    for (const request of TAKEN_OFF) {
      this.onResActionSuc(request, this.chooseLeaver)
      // Forgets the piece, so that a later, unrelated removal does not choose it.
      this.onResActionFail(request, () => {
        this.leaving = 0
      })
    }
  }

  override initView(): void {
    const { index, selectList } = this._vdata
    // A copy, so closing without btnSure leaves the forge's choice as it was. A slot with no
    // choice yet starts as an empty set.
    this.chosen = new Set(selectList.get(index))
    this.findCandidates()
    this.drawPieces()
  }

  /**
   * Without a config row the count is 0, which leaves no room and lets nothing be chosen by
   * tapping.
   */
  private get slot(): StarSlot {
    const { vo, index } = this._vdata
    return vo.getStarCfg(1)?.star_cost?.[index] ?? [0, 0, 0, 0]
  }

  private get room(): number {
    return this.slot[3] - this.chosen.size
  }

  private findCandidates(): void {
    const { vo, index, selectList } = this._vdata
    // Ids taken by the other slots. With slot 0 open and [70, 81] chosen for slot 1, pieces 70 and
    // 81 are left out here, while slot 0's own pieces stay listed and can be taken back.
    const elsewhere = new Set([...selectList].flatMap(([slot, uids]) => (slot === index ? [] : uids)))
    this.candidates = models.BagModel.getAllTreasure(true).filter(
      (piece) => piece.uid !== vo.uid && !elsewhere.has(piece.uid) && fits(vo, this.slot, piece),
    )
  }

  private drawPieces(): void {
    const { candidates, chosen } = this
    const entries = candidates.map((artifact): Candidate => ({ artifact, isSelect: chosen.has(artifact.uid) }))
    // The single null draws an entry with a plus sign; a tap on it leads to more artifacts.
    this.updateXList('listPieces', entries.length > 0 ? entries : [null])
    this.updateRichText('richCount', [
      { text: this.localized('equip.yixuanze'), textColor: WORDS },
      { text: `${chosen.size}/${this.slot[3]}`, textColor: NUMBERS },
    ])
  }

  private goForMore(): void {
    zq.gms.dispatchEvent('ArtifactClose')
    this.close()
    goForArtifacts()
  }

  // ---------------------------------------------------------------- choosing

  private tap(piece: TreasuredVO): void {
    // The order of the tests matters. A lock refuses before anything else. Taking a piece back
    // comes before the test for room, or a full slot could not be changed. The wearer is asked
    // about last, when the piece could really be used.
    const { uid } = piece
    if (isLocked(piece)) {
      zq.module.toast('equip.shenqisuodingtishi', true)
    } else if (this.chosen.has(uid)) {
      this.chosen.delete(uid)
      this.drawPieces()
    } else if (this.room <= 0) {
      zq.module.toast('equip.cailiaoshuliangzugou', true)
    } else if (piece.owner) {
      this.askWearer(piece)
    } else {
      this.chosen.add(uid)
      this.drawPieces()
    }
  }

  private askWearer(piece: TreasuredVO): void {
    const wearer = piece.owner as unknown as CardVO
    const text = this.localized('cards.yishouyishangzhen', [piece.name, wearer.name])
    const func = () => {
      // Remembered before the request goes out, because chooseLeaver needs it when the answer
      // comes.
      this.leaving = piece.uid
      GameUtils.reqTreasuredTrick(wearer)
    }
    GameUtils.openAlertWin({ content: [{ text, textColor: QUESTION }], sureObj: { func } })
  }

  private chooseLeaver(): void {
    // A leaving of 0 means that the removal was not asked for here. Otherwise the piece is read
    // from the bag again, without its old wearer, and the candidates are rebuilt. It then goes
    // through tap like any other, so locks and room are checked once more.
    const piece = this.leaving ? models.BagModel.getTreasure(this.leaving) : null
    this.leaving = 0
    if (piece) {
      this.findCandidates()
      this.tap(piece)
    }
  }

  /** Chooses as many loose ones as there is room for. A slot for any pieces leaves out copies that another artifact waits for. */
  private onOneKey(): void {
    const { candidates, slot, _vdata } = this
    if (candidates.length > 0) {
      const all = models.BagModel.getAllTreasure(true)
      // Slots that want copies of the artifact itself skip this test, since copies are just what
      // they need.
      const isAwaited = takesAny(slot) ? awaitedCopies(all, _vdata.vo) : () => false
      const loose = candidates.filter((piece) => !piece.owner && !isLocked(piece) && !isAwaited(piece))
      // Replaces what was chosen by hand. With a count of 3 and five loose pieces, the first three
      // are taken.
      this.chosen = new Set(loose.slice(0, slot[3]).map(({ uid }) => uid))
      this.drawPieces()
      if (loose.length === 0) {
        zq.module.toast('equip.noneToSpare', true)
      }
    }
  }
}

/** A piece that the forge could use up. */
export class EquipArtifactUpStarPropItem extends XListItem<Candidate | null> {
  override dataChanged(): void {
    const { artifact = null, isSelect = false } = this.data ?? {}
    // The lock sign also marks worn pieces. Those can still be chosen after the question about
    // their wearer, whereas locked ones are refused.
    const isLock = artifact !== null && (artifact.owner !== null || isLocked(artifact))
    this.get('BaseItem', BaseItem, { data: artifact?.clone().carry({ canClick: false, isLock }) ?? null })
    this.setShown('imgSelect', isSelect)
    this.setShown('imgAdd', artifact === null)
  }
}

register('EquipArtifactUpStarPropItem', EquipArtifactUpStarPropItem)
