import { CVOUtil } from '../../core/config/CVOUtil';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { Manager_T } from '../../framework/Manager_T';
import { SceneConst } from '../../scene/scenes/SceneConst';
import type { ActIcons } from '../icons/ActIcons';
import { ShowPos } from '../icons/IconConst';
import type { DailyActivityCVO } from '../icons/tables';
import { ruleOf } from './openings';

type Point = [x: number, y: number];
const UNKNOWN_POSITION: Point = [0, 0];

/**
 * Position of the centre of the task button, relative to `LeftDownHome`. The top edge of the button is at -78, and its
 * centre is 37 pixels lower.
 */
const BUTTON_OFFSET = { x: 36, y: -78 + 37 };

/**
 * Position of the icon, building or button of a function on the home screen. The function is given by its unlock rule.
 */
export class OpenIconPos {
  // Kinds of positions. `$_showPos` of the rule contains one of them and the id of the icon, building or button.
  static readonly $_ACTIVITY_TYPE = 1;
  static readonly $_MAP_ICON_TYPE = 2;
  static readonly $_BOTTOM_MAIN_ICON_TYPE = 3;
  static readonly $_TASK = 4;
  static readonly $_CHAT = 5;

  readonly x: number;
  readonly y: number;

  constructor(rule: number) {
    const [kind, id] = CVOUtil.f_toIntArr(ruleOf(rule)?.$_showPos ?? '', ',');
    [this.x, this.y] = positionOf(kind, id);
  }

  /**
   * Returns the position of an icon. If it is not visible, returns a position near the corner of its part of the
   * screen.
   */
  static f_getDailyactivityIconPos(icon: number): Point {
    const row = GameManager.cvo.f_getDailyActivity().f_getCvo(icon);
    const { $_home: home } = models.f_getGame();
    if (!row || !home) return UNKNOWN_POSITION;
    const { f_leftTop, f_leftDown, f_rightTop } = home;
    switch (row.$_showPos) {
      case ShowPos.TOP:
        return f_leftTop ? (iconIn(f_leftTop, row, 39, 43) ?? [f_leftTop.x + 31, f_leftTop.y + 31]) : UNKNOWN_POSITION;
      case ShowPos.PANEL:
        return iconIn(f_leftDown, row, 38, 38) ?? [f_leftDown.x + 36, f_leftDown.y + 37];
      case ShowPos.RIGHT:
        return (f_rightTop && iconIn(f_rightTop, row, 39, 43)) ?? [664, 250];
      default:
        return UNKNOWN_POSITION;
    }
  }
}

interface IconPart {
  x: number;
  y: number;
  f_actIcon: ActIcons;
  /** True if unfolded. Undefined for parts that cannot fold. */
  f_showFlag?: boolean;
}
/** Returns the centre of an icon, which is `dx`, `dy` from its corner, or undefined if it is not visible. */
function iconIn(part: IconPart, row: DailyActivityCVO, dx: number, dy: number): Point | undefined {
  const { f_actIcon: icons, f_showFlag = true } = part;
  const icon = f_showFlag ? icons.f_getIcon(row) : undefined;
  return icon?.visible ? [part.x + icons.x + icon.x + dx, part.y + icons.y + icon.y + dy] : undefined;
}

function positionOf(kind: number | undefined, id: number): Point {
  const { $_home: home } = models.f_getGame();
  if (kind === OpenIconPos.$_MAP_ICON_TYPE) return buildingPosition(id);
  if (kind === OpenIconPos.$_ACTIVITY_TYPE) return OpenIconPos.f_getDailyactivityIconPos(id);
  if (!home) return UNKNOWN_POSITION;
  if (kind === OpenIconPos.$_BOTTOM_MAIN_ICON_TYPE) {
    const { f_bottom: bar } = home;
    const button = bar.f_getBtnByIndex(id);
    return button ? [bar.x + button.x + button.width / 2, bar.y + button.y + button.height / 2] : UNKNOWN_POSITION;
  }
  if (kind !== OpenIconPos.$_TASK && kind !== OpenIconPos.$_CHAT) return UNKNOWN_POSITION;
  // `$_TASK` and `$_CHAT` both have the position of the task button.
  return [home.f_leftDown.x + BUTTON_OFFSET.x, home.f_leftDown.y + BUTTON_OFFSET.y];
}

/** Returns the position of a building. Takes into account that the player may have scrolled the city. */
function buildingPosition(id: number): Point {
  const row = GameManager.cvo
    .f_getMap()
    .f_getCvos(SceneConst.$_SCENE_TYPE_MAIN)
    ?.find((building) => building.id === id);
  if (!row) return UNKNOWN_POSITION;
  const { $_labelPosX, $_labelPosY } = row;
  if (!models.f_getScene().f_isShowMain) return [$_labelPosX, $_labelPosY];
  const { f_mapScene } = controls.map.f_mapScene;
  const layer = f_mapScene.$_images.f_mapImages[row.$_layerIdx]?.$_buildLayer;
  if (!layer?.stage) return [$_labelPosX, $_labelPosY];
  const onStage = layer.localToGlobal($_labelPosX, $_labelPosY);
  const { x, y } = Manager_T.$_layer.f_root.globalToLocal(onStage.x, onStage.y);
  return [x, y];
}
