import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { type Container, Tween } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { SceneConst } from '../../scenes/SceneConst';
import { CheckPointPlayerView } from './CheckPointPlayerView';
import { CheckPointView } from './CheckPointView';

/** Milliseconds that the marker needs from one checkpoint to the next. */
const WALK_TIME = 1000;

/**
 * The checkpoint map behind the idle battle. It shows the page that contains the role's current checkpoint, and marks
 * this checkpoint.
 */
export class CheckPointPage {
  /** Checkpoints of the page by their ids. Null in other scenes. */
  $_pointViewList: Map<number, CheckPointView> | null = null;
  /** Marks the current checkpoint. */
  $_selfPoint: CheckPointPlayerView | null = null;
  /** Id of the checkpoint where the marker is, or to which it is moving. */
  private markerGoal = 0;
  private page: Container | null = null;
  private paths: Container | null = null;

  constructor(private readonly parent: Container) {}

  /** Creates the page in the scene of the idle battle, and removes it in other scenes. */
  f_updatePoint(): void {
    if (!controls.map.f_isSceneType(SceneConst.$_SCENE_TYPE_HOOK)) {
      this.f_clearPoint();
      return;
    }
    const table = GameManager.cvo.f_getCheckPoint();
    const page = table.f_getCVO(currentId())?.$_page;
    // Check the current checkpoint, because the next page can have the same scene.
    if (page === undefined || this.$_pointViewList?.has(currentId())) return;
    this.f_clearPoint();
    const points = table.f_getPointList(page) ?? [];
    this.$_pointViewList = new Map();
    const container = this.parent.addChild(Manager_T.$_pool.f_createDisplayObjectContainer());
    container.touchChildren = true;
    this.page = container;
    this.paths = container.addChild(Manager_T.$_pool.f_createDisplayObjectContainer());
    for (const [i, point] of points.entries()) {
      const view = new CheckPointView(container, this.paths);
      view.f_move(point.pos[0], point.pos[1]);
      view.f_setCvo(point, points[i + 1]);
      this.$_pointViewList.set(point.id, view);
    }
    controls.$_battle.f_battleCheckPointPlayertipReq(page);
    this.f_doSelfPointMove();
  }

  f_clearPoint(): void {
    for (const view of this.$_pointViewList?.values() ?? []) view.f_dispose();
    this.$_pointViewList = null;
    if (this.$_selfPoint) {
      Tween.removeTweens(this.$_selfPoint);
      this.$_selfPoint.f_dispose();
      this.$_selfPoint = null;
    }
    for (const layer of [this.paths, this.page]) if (layer) Manager_T.$_pool.f_pushDisplayObjectContainer(layer);
    this.paths = this.page = null;
  }

  /**
   * Moves the marker to the current checkpoint. If the role has just passed a checkpoint of this page, two things
   * happen when the result screen has closed: the reward of that checkpoint flies to the bar at the bottom, and the
   * screen to which the current checkpoint links (`$_actLinkId`) opens.
   */
  f_doSelfPointMove(): void {
    const row = GameManager.cvo.f_getCheckPoint().f_getCurrent(currentId());
    const view = row && this.$_pointViewList?.get(row.id);
    if (!view || !this.page) return;
    if (!this.$_selfPoint) {
      this.$_selfPoint = new CheckPointPlayerView(this.page, true);
      this.$_selfPoint.f_move(view.x, view.y);
      this.markerGoal = row.id;
      return;
    }
    const passed = this.$_pointViewList?.get(row.id - 1);
    if (passed && this.markerGoal !== row.id) {
      passed.f_moveToPos(passed.$_curCp.$_movePos);
      passed.f_checkShowTips(1);
    }
    this.markerGoal = row.id;
    Tween.removeTweens(this.$_selfPoint);
    Tween.get(this.$_selfPoint).to({ x: view.x, y: view.y }, WALK_TIME);
  }
}

/** Returns the id of the role's current checkpoint. */
function currentId(): number {
  return models.$_role?.$_curBattleCheckPoint ?? 0;
}
