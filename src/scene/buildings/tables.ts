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

/** Integers separated by "+", such as 30+40. `toString` returns the original text, which is written into tables. */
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
const numberList = column(
  (text) => new Numbers(text),
  (text) => (/^[-\d+]*$/.test(text) ? undefined : 'must consist of integers separated by "+"'),
);

/** An unlock rule with this level or a higher one belongs to a function that is not available yet. */
const NEVER = 999;
/** Distance of the second badge to the left of the first one. */
const TIP2_SHIFT = 104;

/** A building on the map of a scene. It leads to a function of the game. */
export class MapBuildCVO extends row({
  /** Id of the building on its map: see the `$_BUILD_` constants of `SceneConst`. */
  id: i8,
  $_isShow: i8,
  /** Index of the map layer that contains it; 0 is the farthest layer. */
  $_layerIdx: i8,
  /** Drawing order on the layer. Higher numbers are in front. */
  $_sortIdx: i8,
  /** Number in the names of its images, such as `map_pic_3_png`; 0 if it has none. */
  $_resId: i32,
  $_size: numberList,
  /** Number of its badge, see `tipBadges.ts`; 0 for none. */
  $_tipsResId: i32,
  /** Link that a tap opens; 0 for a decoration. */
  $_viewLinkId: i16,
  /** x and y of the red dot, and then of the badge. If the second pair is missing, both have the same position. */
  $_marksPos: numberList,
  $_picPos: numberList,
  $_labelBgPos: numberList,
  $_labelPos: numberList,
  /** Animations. Each entry has the form "name,x,y". */
  $_effs: texts,
}) {
  /** Type of the scene that contains it. */
  $_buildType = 0;

  get $_width(): number {
    return this.$_size.x;
  }
  /** If the size is a single number, it is the width and the height. */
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
  /** Unlock rule of its function; undefined if the function is always open. */
  private get rule(): OpenCVO | undefined {
    const { link } = this;
    return link?.$_openId ? GameManager.cvo.f_getOpen().f_getCVO(link.$_openId) : undefined;
  }

  /** Opens the link. If the function is locked, the player is told why. */
  f_openLinkView(type: ViewOpenType = ViewOpenType_T.$_GOTO): void {
    this.link?.f_openView(null, type);
  }
  get f_isOpen(): boolean {
    return this.link?.f_isOpen() ?? true;
  }
  /** First server day on which the building may open; 0 for any day. */
  get f_getOpenServerDay(): number {
    return this.rule?.$_serverDay ?? 0;
  }
  /** True if the function has not been released: its rule requires a level that no role can reach. */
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
    this.$_main = visibleBuildings(this.$_main, SceneConst.$_SCENE_TYPE_MAIN);
    this.$_yewai = visibleBuildings(this.$_yewai, SceneConst.$_SCENE_TYPE_YEWAI);
    this.$_guild = visibleBuildings(this.$_guild, SceneConst.$_SCENE_TYPE_GUILD);
  }
  /** Returns the buildings of a scene type, or null if scenes of this type have none. */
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

/** Returns the buildings that are not hidden, and sets their scene type. */
function visibleBuildings(all: readonly MapBuildCVO[], scene: number): MapBuildCVO[] {
  const visible = all.filter((building) => building.$_isShow === 1);
  for (const building of visible) building.$_buildType = scene;
  return visible;
}
