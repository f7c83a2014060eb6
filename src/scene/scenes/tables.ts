import { byKey, ints, texts } from '../../core/config/columns';
import { HideConst } from '../../core/config/HideConst';
import { GameManager } from '../../core/GameManager';
import { i8, i16, i32, row, text } from '../../framework/layout';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';

/** A picture of which scenes are built. */
export class SceneResCVO extends row({
  id: i32,
  $_source: text,
  /** After so much it repeats itself. */
  $_width: i16,
  $_height: i16,
  /** What the offset counts from: 0 the upper edge, 1 the lower edge to the picture's top, 2 to its bottom. */
  $_yRelative: i8,
  $_yOffset: i16,
  /** How far it follows the map, per 10000: distant things less than near ones. */
  $_moveRatio: i16,
  /** Units a second that it moves to the left by itself, as clouds do; to the right below 0. */
  $_loopSpeed: i16,
  /** Effects on it: name,x,y and perhaps two scales. */
  $_effes: texts,
}) {
  f_getPosY(stageHeight: number): number {
    if (this.$_yRelative === 1) return stageHeight - this.$_yOffset;
    if (this.$_yRelative === 2) return stageHeight - this.$_height + this.$_yOffset;
    return this.$_yOffset;
  }
}

export class SceneCVO extends row({
  id: i16,
  /** For the log. */
  $_name: text,
  /** Of `SceneConst`. */
  $_type: i8,
  /** The pictures of the map, the lowest first; then those of the ground and of the front of battles. */
  $_farResArr: ints,
  $_midResArr: ints,
  $_forntResArr: ints,
  $_musicArr: texts,
  /** What it hides of the home screen, bits of `HideConst`. */
  $_viewHides: ints,
  /** How far the map is scrolled when it opens. */
  $_startOffsetX: i32,
}) {
  /** Cleared by whoever shows the scene as a mere backdrop. */
  $_isCanMove = true;

  get $_viewHideValue(): number {
    return this.$_viewHides.reduce((all, bit) => all | bit, 0);
  }
  get f_isShowMap(): boolean {
    return this.$_farResArr.length > 0;
  }
  get f_isShowBattle(): boolean {
    return this.$_midResArr.length > 0 || this.$_forntResArr.length > 0;
  }
  /** The player walks about in it, and no battle takes place there. */
  get f_isWalkable(): boolean {
    return (this.$_viewHideValue & HideConst.$_BATTLE) !== 0;
  }
  /** One of its tracks. */
  get f_music(): string {
    return this.$_musicArr[Math.round(Math.random() * (this.$_musicArr.length - 1))];
  }
  f_getPreloadPath(): PathInfo_T[] {
    const table = GameManager.cvo.f_getScene();
    return [...this.$_farResArr, ...this.$_midResArr, ...this.$_forntResArr].flatMap((id) => {
      const art = table.f_getRes(id);
      return art ? [GameManager.$_path.f_getSceneRes(art.$_source)] : [];
    });
  }
}

export class SceneDicCVO extends row({
  $_res: byKey(SceneResCVO, (r) => r.id),
  $_scenes: byKey(SceneCVO, (r) => r.id),
}) {
  f_getRes(id: number): SceneResCVO | undefined {
    return this.$_res.f_get(id);
  }
  f_getCVO(id: number): SceneCVO | undefined {
    return this.$_scenes.f_get(id);
  }
  /** The first scene of a kind, 0 when there is none. */
  f_getSceneId(type: number): number {
    return this.$_scenes.f_values.find((scene) => scene.$_type === type)?.id ?? 0;
  }
}
