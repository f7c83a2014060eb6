import type { MessageFlag } from '../../core/config/ConditionConst';
import { ConditionVO } from '../../core/config/ConditionVO';
import { CVOUtil } from '../../core/config/CVOUtil';
import { column, texts } from '../../core/config/columns';
import type { OpenCVO } from '../../core/config/OpenCVO';
import type { ViewLinkCVO } from '../../core/config/ViewLinkCVO';
import { GameManager } from '../../core/GameManager';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, list, row, rows } from '../../framework/layout';
import { type ViewOpenType, ViewOpenType_T } from '../../framework/ui/ViewConst';
import { SceneConst } from '../scenes/SceneConst';

/** Whole numbers: 30+40. `toString` is the text again, as a table writes it. */
class Numbers {
  readonly all: readonly number[];
  constructor(private readonly text: string) {
    this.all = CVOUtil.f_toIntArr(text, '+');
  }
  get x(): number {
    return this.all[0] ?? 0;
  }
  get y(): number {
    return this.all[1] ?? 0;
  }
  toString(): string {
    return this.text;
  }
}
const numbers = column(
  (text) => new Numbers(text),
  (text) => (/^[-\d+]*$/.test(text) ? undefined : 'holds more than numbers joined by "+"'),
);

/** The level of a function that never opens. */
const NEVER = 999;
/** From the first tip badge to the left. */
const TIP2_SHIFT = 104;

/** A building on the map of a walkable scene, which leads to a function of the game. */
export class MapBuildCVO extends row({
  /** Of `SceneConst`; unique only within its map. */
  id: i8,
  $_isShow: i8,
  /** The layer of the map that carries it, from the far to the near. */
  $_layerIdx: i8,
  /** The higher stands before the lower. */
  $_sortIdx: i8,
  /** Of its picture and its label; 0 for none. */
  $_resId: i32,
  $_size: numbers,
  /** Of its tip badge; 0 for none. */
  $_tipsResId: i32,
  /** Where it leads; 0 for a mere ornament. */
  $_viewLinkId: i16,
  /** Of the red dot, then of the tip badge. */
  $_marksPos: numbers,
  $_picPos: numbers,
  $_labelBgPos: numbers,
  $_labelPos: numbers,
  /** Animations on it: name,x,y. */
  $_effs: texts,
}) {
  /** The kind of scene that it stands in. */
  $_buildType = 0;

  get $_width(): number {
    return this.$_size.x;
  }
  /** A single number gives both. */
  get $_height(): number {
    return this.$_size.all.length > 1 ? this.$_size.y : this.$_size.x;
  }
  get $_redPosX(): number {
    return this.$_marksPos.x;
  }
  get $_redPosY(): number {
    return this.$_marksPos.y;
  }
  get $_tipPosX(): number {
    return this.$_marksPos.all[2] || this.$_redPosX;
  }
  get $_tipPosY(): number {
    return this.$_marksPos.all[3] || this.$_redPosY;
  }
  get $_tip2PosX(): number {
    return this.$_tipPosX - TIP2_SHIFT;
  }
  get $_tip2PosY(): number {
    return this.$_tipPosY;
  }
  get $_picPosX(): number {
    return this.$_picPos.x;
  }
  get $_picPosY(): number {
    return this.$_picPos.y;
  }
  get $_labelBgPosX(): number {
    return this.$_labelBgPos.x;
  }
  get $_labelBgPosY(): number {
    return this.$_labelBgPos.y;
  }
  get $_labelPosX(): number {
    return this.$_labelPos.x;
  }
  get $_labelPosY(): number {
    return this.$_labelPos.y;
  }

  private get link(): ViewLinkCVO | undefined {
    return GameManager.cvo.f_getViewLink().f_getCvo(this.$_viewLinkId);
  }
  /** When its function opens; none without one. */
  private get rule(): OpenCVO | undefined {
    const { link } = this;
    return link?.$_openId ? GameManager.cvo.f_getOpen().f_getCVO(link.$_openId) : undefined;
  }

  /** A locked one tells the player why. */
  f_openLinkView(type: ViewOpenType = ViewOpenType_T.$_GOTO): void {
    this.link?.f_openView(null, type);
  }
  get f_isOpen(): boolean {
    return this.link?.f_isOpen() ?? true;
  }
  /** The day of the server from which on it may open; 0 for any. */
  get f_getOpenServerDay(): number {
    return this.rule?.$_serverDay ?? 0;
  }
  /** It does not exist for players yet. */
  get f_isLvBigger999(): boolean {
    return (this.rule?.f_getOpenLimit(ConditionVO.$_LEVEL) ?? 0) >= NEVER;
  }
  f_getOpenDesc(flag: MessageFlag): string {
    return this.link?.f_getOpenDesc(flag) ?? '';
  }
}

const buildings = list(rows(MapBuildCVO));

export class MapDicCVO extends row({ $_main: buildings, $_yewai: buildings, $_guild: buildings }) {
  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    this.$_main = shown(this.$_main, SceneConst.$_SCENE_TYPE_MAIN);
    this.$_yewai = shown(this.$_yewai, SceneConst.$_SCENE_TYPE_YEWAI);
    this.$_guild = shown(this.$_guild, SceneConst.$_SCENE_TYPE_GUILD);
  }
  /** None for a scene that has no buildings. */
  f_getCvos(scene: number): MapBuildCVO[] | null {
    switch (scene) {
      case SceneConst.$_SCENE_TYPE_MAIN:
        return this.$_main;
      case SceneConst.$_SCENE_TYPE_YEWAI:
        return this.$_yewai;
      case SceneConst.$_SCENE_TYPE_GUILD:
        return this.$_guild;
      default:
        return null;
    }
  }
}

function shown(all: readonly MapBuildCVO[], scene: number): MapBuildCVO[] {
  const found = all.filter((building) => building.$_isShow === 1);
  for (const building of found) building.$_buildType = scene;
  return found;
}
