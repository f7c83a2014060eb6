import type { PathInfo_T } from '../res/PathInfo_T';
import { Dictionary_T } from '../util/Dictionary_T';
import { PreloadPanelItem } from './PreloadPanelItem';
import {
  type ModalType,
  ModalType_T,
  type ViewExtArgKey,
  ViewExtArgKey_T,
  type ViewLevel,
  ViewLevel_T,
  type ViewSizeType,
  ViewSizeType_T,
} from './ViewConst';
import type { ViewClass } from './ViewManager_T';

const LEVEL_NAMES = ['NONE', 'SCENE', 'VIEW1', 'VIEW2', 'VIEW3', 'VIEW4', 'OTHER_VIEW'];

/** Stores the registration data of all views by number: class, level, parent and modal type. */
export class ViewRegistry {
  // Each of these maps has the number of a view as its key.
  readonly $_modalViews = new Map<number, ModalType>();
  readonly $_viewSizeTyps = new Map<number, ViewSizeType>();
  readonly $_viewClsName = new Map<number, string>();
  readonly $_viewCls = new Map<number, ViewClass>();
  readonly $_viewLevel = new Map<number, ViewLevel>();
  readonly $_parentViews = new Map<number, number>();
  /**
   * Views that are skipped when the player goes back, such as the result of a battle. Each value is the key under which
   * `f_saveFromArgs` has stored the views that reopen instead.
   */
  readonly $_viewExtArgKeys = new Map<number, ViewExtArgKey>();
  readonly $_preloadPath = new Dictionary_T<number, PreloadPanelItem>();
  /** Modal views for which the feature has not set a level. They have the default level `$_VIEW4`. */
  readonly $_dialogs = new Set<number>();
  /**
   * Dialogs that describe an object that the player has tapped. Each opens above the window that contains the object.
   */
  readonly $_tips = new Set<number>();

  /** Registers a view, or adds to its registration: `null` and `$_NONE` leave the earlier values unchanged. */
  f_registerView(
    view: number,
    cls: ViewClass | null,
    level: ViewLevel,
    modal: ModalType = ModalType_T.$_NONE,
    parent = 0,
    preloadPaths: PathInfo_T[] | null = null,
    sizeType: ViewSizeType = ViewSizeType_T.$_NONE,
    extArgKey: ViewExtArgKey = ViewExtArgKey_T.$_NONE,
  ): void {
    if (cls) {
      this.$_viewCls.set(view, cls);
      this.$_viewClsName.set(view, cls.name);
    }
    if (level !== ViewLevel_T.$_NONE) this.$_viewLevel.set(view, level);
    if (modal !== ModalType_T.$_NONE) this.$_modalViews.set(view, modal);
    if (parent) {
      if (this.f_isShowView(level) && level <= this.f_getViewLevel(parent)) throw new Error('父界面层级不对');
      this.$_parentViews.set(view, parent);
    }
    if (preloadPaths?.length) this.$_preloadPath.f_add(view, new PreloadPanelItem(preloadPaths));
    if (level === ViewLevel_T.$_VIEW1 && sizeType === ViewSizeType_T.$_NONE) {
      throw new Error(`viewID:${view}, name:${this.f_getViewClsName(view)} 没有设置 ViewSizeType`);
    }
    if (sizeType !== ViewSizeType_T.$_NONE) this.$_viewSizeTyps.set(view, sizeType);
    if (extArgKey !== ViewExtArgKey_T.$_NONE) this.$_viewExtArgKeys.set(view, extArgKey);
  }

  f_getViewLevel(view: number): ViewLevel {
    return this.$_viewLevel.get(view) ?? ViewLevel_T.$_NONE;
  }
  f_getViewSizeType(view: number): ViewSizeType {
    return this.$_viewSizeTyps.get(view) ?? ViewSizeType_T.$_NONE;
  }
  f_getViewClsName(view: number): string {
    return this.$_viewClsName.get(view) ?? '';
  }
  f_getViewModal(view: number): ModalType {
    return this.$_modalViews.get(view) ?? ModalType_T.$_NONE;
  }
  f_getViewExtArgKey(view: number): ViewExtArgKey {
    return this.$_viewExtArgKeys.get(view) ?? ViewExtArgKey_T.$_NONE;
  }
  f_getViewLevelName(view: number): string {
    return LEVEL_NAMES[this.f_getViewLevel(view)] ?? '无';
  }
  /**
   * Returns the nearest view of level `$_VIEW1`: the view itself, its parent, or a parent further up. Undefined if
   * there is none.
   */
  f_getParent1ViewID(view: number): number | undefined {
    for (let v: number | undefined = view; v; v = this.$_parentViews.get(v)) {
      if (this.f_getViewLevel(v) === ViewLevel_T.$_VIEW1) return v;
    }
    return undefined;
  }
  /** Returns true for the levels `$_VIEW1` to `$_VIEW4`. */
  f_isShowView(level: ViewLevel): boolean {
    return level >= ViewLevel_T.$_VIEW1 && level <= ViewLevel_T.$_VIEW4;
  }
  f_isLevelView(level: ViewLevel): boolean {
    return this.f_isShowView(level);
  }
}
