/** The parts of the home screen that a scene or a view may hide, one bit each. */
export class HideConst {
  /** The head bar. */
  static readonly $_HEAD = 1;
  /** The bottom button bar. */
  static readonly $_BOTTOM = 2;
  /** Activity push bar, left-top and right-top groups, main-line task bar. */
  static readonly $_TOP = 4;
  /** The left-down group. */
  static readonly $_DOWN = 8;
  /** The battle bars; a scene with this bit shows no battle. */
  static readonly $_BATTLE = 16;
  static readonly $_SCENE = 32;
  /** The left-centre group. */
  static readonly $_CENTER = 64;
  static readonly $_SCENE_CLOSE = 128;
  static readonly $_RIGHT_DOWN = 256;
  static readonly $_MULTI_HOME2 =
    HideConst.$_BOTTOM | HideConst.$_TOP | HideConst.$_DOWN | HideConst.$_CENTER | HideConst.$_RIGHT_DOWN;
  static readonly $_MULTI_HOME = HideConst.$_HEAD | HideConst.$_MULTI_HOME2;
  /** Every bit but that of the scene. */
  static readonly $_ALL = HideConst.$_MULTI_HOME | HideConst.$_BATTLE | HideConst.$_SCENE_CLOSE;
}
