import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { word } from '../../framework/LangManager_T';
import { ResPriorityType_T } from '../../framework/res/ResPriorityType_T';
import { AttrVO } from '../../hero/attributes/AttrVO';
import { RedId } from '../../home/red/RedId';
import { TitleListItem } from './records';
import { TitleConst } from './TitleConst';
import { TitleEvent } from './TitleEvent';
import { TEMPORARY_GROUP, TimeType } from './tables';

/** Position and scale of a title's picture. If the title has an effect, the effect replaces the picture. */
export interface TitlePlace {
  x: number;
  y: number;
  scaleX: number;
  scaleY: number;
  visible?: boolean;
}
/** Size of a title's picture at scale 1, in pixels. */
const PICTURE_SIZE = { width: 242, height: 130 };
/** Number of titles with which the title screen fills its carousel if the player has only a few. */
const MAX_FILLERS = 3;
/** X and y of the centre in each frame of a title's effect, in pixels. */
const EFFECT_CENTRE = 256;

/** The player's titles. */
export class TitleModel extends BaseModel_T {
  /** The displayed title, 0 for none. */
  declare $_nowTitleId: number;
  /** Owned titles in descending order of ids. */
  declare $_activeTitleList: TitleListItem[];
  /** Positions in `$_activeTitleList`, starting with 1, by title id. */
  declare $_activeTitleMap: Map<number, number>;
  /** Titles with which the title screen fills its carousel if the player has only a few. Null until they are needed. */
  declare $_oldTitleList: TitleListItem[] | null;
  /** The title selected on the title screen. */
  declare $_selectId: number;
  /** The title that was selected when the title screen was last closed. */
  declare $_selectFromId: number;
  /** Attributes of all owned titles together. */
  declare $_titlesAttrVO: AttrVO;
  /** A new title that is being announced, 0 for none. */
  declare $_newGetTitleId: number;

  override f_init(): void {
    this.$_nowTitleId = this.$_selectId = this.$_selectFromId = this.$_newGetTitleId = 0;
    this.$_activeTitleList = [];
    this.$_activeTitleMap = new Map();
    this.$_oldTitleList = null;
    this.$_titlesAttrVO = new AttrVO();
  }
  override f_newLevel(): void {
    this.f_checkBagRed();
  }
  override get reds(): Reds {
    return { [RedId.TITLES]: () => OpenCVO.f_isOpenOne(OpenCVO.$_CHENGHAO) && bag().f_getTitleItemMap().size > 0 };
  }
  f_checkBagRed(): void {
    this.updateReds();
    this.raise(TitleEvent.$_SELECT_TITLE);
  }

  f_update(displayed: number, received: readonly TitleListItem[]): void {
    const table = GameManager.cvo.f_getTitles();
    // The server may have titles that the client's tables do not contain.
    const titles = received.filter(({ id }) => table.f_getCvo(id));
    const nowPermanent = titles.find(
      ({ id, $_seconds }) =>
        !$_seconds && this.f_isTitleActive(id) && table.f_getCvo(id)?.$_timeType === TimeType.PERMANENT,
    );
    if (nowPermanent) FloatMsg.f_show(word('titleIV6', table.f_getCvo(nowPermanent.id)?.$_name));

    this.$_nowTitleId = table.f_getCvo(displayed) ? displayed : 0;
    this.$_activeTitleList = titles.sort((a, b) => b.id - a.id);
    this.$_activeTitleMap = new Map(this.$_activeTitleList.map(({ id }, i) => [id, i + 1]));
    this.f_flushTitlesAttrVO();
    this.f_checkBagRed();
    this.raise(TitleEvent.$_TITLE_UPDATE);
    this.raise(TitleEvent.$_TITLE_LIST_UPDATE);
  }
  f_flushTitlesAttrVO(): void {
    this.$_titlesAttrVO = new AttrVO();
    for (const { id } of this.$_activeTitleList) {
      this.$_titlesAttrVO.f_addAttrVO(GameManager.cvo.f_getTitles().f_getCvo(id)?.f_getAttrVO);
    }
  }

  /** Returns the title, or undefined if the player does not own it. */
  owned(id: number): TitleListItem | undefined {
    return this.$_activeTitleList[(this.$_activeTitleMap.get(id) ?? 0) - 1];
  }
  /** Returns true if the player owns the title for a limited time. */
  f_isTitleActive(id: number): boolean {
    return !!this.owned(id)?.$_seconds;
  }
  f_getTitleBtnState(id: number): number {
    if (this.owned(id)) return id === this.$_nowTitleId ? TitleConst.$_BTN_DRESS : TitleConst.$_BTN_DROP;
    return bag().f_getTitleIdMap().has(id) ? TitleConst.$_BTN_USE : TitleConst.$_BTN_NONE;
  }
  f_getOldTitleList(): TitleListItem[] {
    this.$_oldTitleList ??= [...GameManager.cvo.f_getTitles().f_cvos]
      .sort((a, b) => a.id - b.id)
      .filter(({ $_group }) => $_group !== TEMPORARY_GROUP)
      .slice(0, MAX_FILLERS)
      .map(({ id }) => new TitleListItem({ id, $_startTime: 0, $_seconds: 0 }));
    return this.$_oldTitleList;
  }

  /**
   * Shows the effect of a title in the place of its picture, and hides the picture. If `movesParent` is true, the
   * parent of the effect is moved instead of the effect. If `takesScale` is true, the effect gets the scale of the
   * picture.
   */
  f_setAnim(
    effect: Animation_T | null | undefined,
    _owner: unknown,
    title: number,
    place: TitlePlace,
    movesParent = false,
    takesScale = false,
  ): void {
    const name = GameManager.cvo.f_getTitles().f_getCvo(title)?.$_effect;
    if (!name) {
      // The effect may still show the previous title.
      if (effect) effect.visible = false;
      return;
    }
    place.visible = false;
    if (!effect) return;
    const row = GameManager.cvo.f_getAnimation().f_getCVO(name);
    row.$_offsetX = row.$_offsetY = EFFECT_CENTRE;
    const x = place.x + (PICTURE_SIZE.width * place.scaleX) / 2;
    const y = place.y + (PICTURE_SIZE.height * place.scaleY) / 2;
    const moved = movesParent ? effect.f_layers[0].parent : effect;
    if (moved) Object.assign(moved, { x, y });
    const kind = GameManager.$_animation.f_getAnimationGCType(row.$_stayMemory);
    effect.f_update(GameManager.$_path.f_getEffectPath(name), row, ResPriorityType_T.$_LOWER, kind, true, false);
    // `f_update` sets the scale of the effect's row.
    if (takesScale) Object.assign(effect, { scaleX: place.scaleX, scaleY: place.scaleY });
    effect.visible = true;
  }
}

const bag = () => models.f_getItems().f_getBagStore();
