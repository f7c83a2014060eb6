/*
 * Shows a panel with a single tab, whose content lists the announced functions and whether the
 * role's level has opened them. `f_start` sets up the frame and the tab, `f_show` selects the tab,
 * and `f_createSubView` supplies the list view. The view sorts the functions once, when it is
 * configured, while a row tests its function again when it is drawn. Both use `isOpen`, so order
 * and label follow the same rule.
 */
import { models } from '../../../core/registry/models';
import { Panel4 } from '../../../core/ui/Panel4';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { RewardTaskConst } from '../../../pve/bounty/RewardTaskConst';
import { announcedFunctions, pictureOf } from '../openings';
import { GongnengYugaoItemSkin, GongnengYugaoSkin } from '../skins';

/**
 * Text colour for the required level of a function that is not open yet.
 */
const LOCKED_COLOR = 0xe06f23;
/** Type of the panel's only tab. */
const TAB = RewardTaskConst.$_REWARD_TASK_PERSON;

/** Lists all functions that a level-up can open. */
export class GongnengYugaoPanel extends Panel4 {
  declare $__currentView: GongnengYugaoView | null;

  constructor() {
    super(ViewId.GONGNENG_YUGAO, true);
  }
  override f_start(): void {
    super.f_start();
    this.f_start2();
    this.f_setTitle('label_gnyg_gnyg_png', 148, 40);
    this.f_setBackSize(716, 943);
    const label = 'label_gnyg_yugao1_png';
    this.f_add(TAB, label, label);
  }
  override f_show(): void {
    super.f_show();
    this.f_setTabByType(TAB);
  }
  /**
   * `tab` needs no check here, since the panel has just one tab and so one kind of content.
   */
  override f_createSubView(tab: number | undefined): void {
    super.f_createSubView(tab);
    this.$__currentView = new GongnengYugaoView();
    this.$__commonLayer.addChild(this.$__currentView);
  }
  f_getBackData(): null {
    return null;
  }
}

/**
 * Derived from `announcedFunctions`, so that the rows follow any change to its result.
 */
type AnnouncedFunction = ReturnType<typeof announcedFunctions>[number];

/** The list in the panel. Functions that are not open yet come first. */
export class GongnengYugaoView extends skinned(EUIView_T, GongnengYugaoSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const all = announcedFunctions();
    const list = rowsIn(this.$_scroller, GongnengYugaoItem);
    // `filter` keeps the order within both groups. At role level 20, functions for the levels 10,
    // 20, 30 and 40 are listed as 30, 40, 10, 20.
    list.show([...all.filter((func) => !isOpen(func)), ...all.filter(isOpen)]);
  }
}
/**
 * The required level itself counts as open. Without a role, the level is taken as 0.
 */
function isOpen({ level }: AnnouncedFunction): boolean {
  return level <= (models.$_role?.f_level ?? 0);
}

export class GongnengYugaoItem extends skinned(ScrollerItem2<AnnouncedFunction>, GongnengYugaoItemSkin) {
  override f_drawData(func: AnnouncedFunction): void {
    const { rule, level } = func;
    this.$_icon.source = pictureOf(rule.$_sysIcon);
    this.$_name.text = rule.$_sysName;
    this.$_desc.text = rule.$_sysDesc;
    this.$_state.text = isOpen(func) ? word('commonIV68') : word('commonIV37', level);
    this.$_state.textColor = isOpen(func) ? GameColor.$_GREEN : LOCKED_COLOR;
  }
}
