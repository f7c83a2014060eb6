import { byKey, ints, texts } from '../../core/config/columns';
import { HideConst } from '../../core/config/HideConst';
import { GameManager } from '../../core/GameManager';
import { i8, i16, i32, row, text } from '../../framework/layout';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';

/** A picture of a scene. Each layer shows one picture. */
export class SceneResCVO extends row({
  id: i32,
  $_source: text,
  /** Width in pixels. Pictures that are repeated follow each other at this distance. */
  $_width: i16,
  $_height: i16,
  /**
   * Meaning of `$_yOffset`. 0: how far the top of the picture is below the upper edge of the screen. 1: how far the
   * top is above the lower edge of the screen. 2: how far the bottom is below the lower edge of the screen.
   */
  $_yRelative: i8,
  $_yOffset: i16,
  /**
   * Scroll speed relative to the map, per 10,000. Distant layers move less. If a layer does not drift, 0 means the same
   * as 10,000.
   */
  $_moveRatio: i16,
  /** Drift in pixels per second; positive to the left, negative to the right. */
  $_loopSpeed: i16,
  /** Effects on the picture. Each entry has the form "name,x,y" or "name,x,y,scaleX,scaleY". */
  $_effes: texts,
}) {
  /** Returns the y of the top of the picture on a screen with this height. */
  f_getPosY(stageHeight: number): number {
    if (this.$_yRelative === 1) return stageHeight - this.$_yOffset;
    if (this.$_yRelative === 2) return stageHeight - this.$_height + this.$_yOffset;
    return this.$_yOffset;
  }
}

export class SceneCVO extends row({
  id: i16,
  /** Only used in the log. */
  $_name: text,
  /** A `$_SCENE_TYPE_` constant of `SceneConst`. */
  $_type: i8,
  /** Ids of the pictures of the map, the farthest first. */
  $_farResArr: ints,
  /** Pictures behind the units of a battle. */
  $_midResArr: ints,
  /** Pictures in front of the units of a battle. */
  $_forntResArr: ints,
  $_musicArr: texts,
  /** Parts of the home screen that are hidden in this scene: bits of `HideConst`. */
  $_viewHides: ints,
  /** Initial scroll position. */
  $_startOffsetX: i32,
}) {
  /** False if a feature shows the scene as a background that the player cannot scroll. */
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
  /** True for scenes without battles, which the player can scroll. */
  get f_isWalkable(): boolean {
    return (this.$_viewHideValue & HideConst.$_BATTLE) !== 0;
  }
  /** Returns a random music track. */
  get f_music(): string {
    return this.$_musicArr[Math.round(Math.random() * (this.$_musicArr.length - 1))];
  }
  f_getPreloadPath(): PathInfo_T[] {
    const table = GameManager.cvo.f_getScene();
    return [...this.$_farResArr, ...this.$_midResArr, ...this.$_forntResArr].flatMap((id) => {
      const picture = table.f_getRes(id);
      return picture ? [GameManager.$_path.f_getSceneRes(picture.$_source)] : [];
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
  /** Returns the id of the first scene of a type, or 0 if there is none. */
  f_getSceneId(type: number): number {
    return this.$_scenes.f_values.find((scene) => scene.$_type === type)?.id ?? 0;
  }
}
