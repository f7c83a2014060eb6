/*
 * Checks how tabbed panels and a view container open, switch tabs, follow the stage size and
 * close. The panels add their tabs in `f_start`, which has already run when the constructor
 * returns. The bag panel and its pages write to a shared log, so that a test can compare the order
 * of their steps. The guide is one shared object of mocks, through which the tests see what a
 * panel asks of it. `beforeEach` sets up the screen and empties the log and the recorded calls.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import type { Container } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { ModalType_T, ViewLevel_T, ViewOpenType_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { frames, setUpScreen, tap } from '../../framework/ui/widgets/fixture';
import { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import { ViewContainer } from '../../framework/ui/widgets/screens/ViewContainer';
import { GuideConst } from '../../home/guide/GuideConst';
import { models } from '../registry/models';
import { EUIPanel } from './EUIPanel';
import { Panel4 } from './Panel4';

const [BAG, HERO, TALENT] = [1, 2, 3];
const log: string[] = [];
/**
 * Empties the log while reading it, so an expectation sees only the steps since the previous call.
 */
const takeLog = () => log.splice(0).join(', ');
const guide = {
  f_afterResize: vi.fn(),
  f_isGuiding: vi.fn(() => false),
  f_continueGuide: vi.fn(),
  f_toCheckShowGuide: () => true,
  f_showGuide: vi.fn(),
  $_guideInfo: { f_updatePos: vi.fn(), f_updateClickObj: vi.fn(), f_nextCallBack: vi.fn(), $_width: 0, $_height: 0 },
};
// The factory returns the same object each time, so a test reads the very mocks that a panel has
// called. `as never` lets this partial guide stand in for the full model.
models.register('f_getGuide', () => guide as never);

beforeEach(() => {
  setUpScreen();
  // Comes after `setUpScreen`, so that nothing called or logged during the setup counts in a test.
  vi.clearAllMocks();
  takeLog();
});

class Page extends EUIView_T {
  override f_dispose(): void {
    super.f_dispose();
    log.push('disposed');
  }
}

class BagPanel extends EUIPanel {
  constructor() {
    super(BAG, 5);
  }
  override f_start(): void {
    super.f_start();
    log.push(`start ${this.$__viewID} ${this.$__panelId}`);
    this.f_start2();
    this.f_add(10, 'label_tab_all_png', 'label_tab_all2_png');
    // The fourth argument is truthy here, as it is for tab 1 of `TalentPanel`. In both panels the
    // tests expect the tab marked this way to be selected first.
    this.f_add(20, 'label_tab_hero_png', 'label_tab_hero2_png', 20);
    this.f_add(30, 'label_tab_eqm_png', 'label_tab_eqm2_png', false, true, false);
  }
  override f_check(tabType: number): boolean {
    return tabType !== 30;
  }
  override f_createSubView(tabType: number): void {
    log.push(`tab ${tabType}`);
    // The panel disposes the page held in `$__currentView` when the tab changes, which is why
    // `disposed` comes before the next `tab` in the log.
    this.$__currentView = this.$__commonLayer.addChild(new Page());
  }
}

const register = (id: number, view: new () => { f_show(): void; f_hide(): boolean }) =>
  Manager_T.$_view.f_registerView(id, view, ViewLevel_T.$_VIEW1, ModalType_T.$_NONE, 0, null, ViewSizeType_T.$_FULL);

describe('a full-screen panel', () => {
  test('selects its default tab when it opens and when the requested tab does not exist', () => {
    const panel = new BagPanel();
    expect(takeLog()).toBe('start 1 5, tab 20');
    panel.f_setTabByType(10);
    expect([takeLog(), panel.f_tabIndex]).toEqual(['disposed, tab 10', 0]);
    // No tab has the type 99, so the panel falls back to type 20. That tab was added second, hence
    // the index 1.
    panel.f_setTabByType(99);
    expect([takeLog(), panel.f_tabIndex]).toEqual(['disposed, tab 20', 1]);
  });

  test('does not open a locked tab', () => {
    const panel = new BagPanel();
    panel.f_show();
    frames(2);
    takeLog();
    const tabs = [0, 1, 2].map((i) => panel.$__tab?.f_getAt(i)?.f_layers[0] as Container);
    // The locked tab is tapped first. If it opened, the log would also hold `tab 30` and a second
    // `disposed`.
    tap(tabs[2]);
    tap(tabs[0]);
    expect(takeLog()).toBe('disposed, tab 10');
  });

  test('keeps its bar at the bottom and its content in the centre', () => {
    const panel = new BagPanel();
    const places = () => [
      [panel.x, panel.y],
      [panel.$__back1?.y, panel.$__closeBtn?.y],
      [panel.$__tab?.x, panel.$__tab?.y],
    ];
    expect(places()).toEqual([
      [0, 0],
      [1152, 1157],
      [337, 1157],
    ]);
    Object.assign(Manager_T.$_stage, { $_contentHeight: 1100, $_uiScale: 0.9 });
    // Resizing three times must give the same places as resizing once, so offsets may not add up.
    // The stage is 1280 - 1100 = 180 lower, which moves the bar from 1152 to 972 and the buttons
    // from 1157 to 977. At scale 0.9, a width of 720 leaves 72 free, 36 on each side, and a height
    // of 1280 becomes 1152, which is 52 too many, so y is -26.
    for (let i = 0; i < 3; i++) Manager_T.$_stage.f_resize();
    expect([places(), panel.scaleX]).toEqual([
      [
        [36, -26],
        [972, 977],
        [337, 977],
      ],
      0.9,
    ]);
  });

  test('removes all its layers when the back button closes it', () => {
    register(BAG, BagPanel);
    register(HERO, BagPanel);
    Manager_T.$_view.f_show(HERO);
    const panel = Manager_T.$_view.f_show<BagPanel>(BAG, null, ViewOpenType_T.$_GOTO) as BagPanel;
    frames(2);
    const uiLayer = Manager_T.$_layer.$_uiLayers;
    tap(panel.$__closeBtn?.f_layers[0] as Container);
    expect([Manager_T.$_view.f_isOpenning(BAG), Manager_T.$_view.f_isOpenning(HERO)]).toEqual([false, true]);
    Manager_T.$_view.f_hideAll();
    // Only layers that still have children survive the filter, so an empty list means that neither
    // panel left anything behind.
    expect(uiLayer.map((l) => l.numChildren).filter(Boolean)).toEqual([]);
  });

  test('shows all its parts again after it was hidden, except a bar that is switched off', () => {
    const panel = new BagPanel();
    panel.f_setRemoteBack('bg.jpg');
    const back = panel.$__remoteBack;
    panel.f_setRemoteBack('bg2.jpg');
    // This switch has to outlast hiding and showing: `f_setVisible(true)` brings back the tabs but
    // not this bar.
    panel.f_hideBback1 = true;
    panel.f_setVisible(false);
    panel.f_setVisible(true);
    expect(panel.$__tab?.visible).toBe(true);
    expect(panel.f_back1?.visible).toBe(false);
    expect(panel.$__remoteBack).toEqual(back);
  });
});

describe('a framed panel', () => {
  class TalentPanel extends Panel4 {
    constructor() {
      super(TALENT);
    }
    override f_start(): void {
      super.f_start();
      this.f_start2();
      this.f_setTitle('label_hero_png', 148, 40);
      this.f_add(1, 'a', 'a', true);
      this.f_add(2, 'b', 'b');
    }
  }

  test('is centred, with its tabs on the right', () => {
    const panel = new TalentPanel();
    frames(2);
    expect(panel.x).toBe(0);
    // The shift halves and rounds down: 379 >> 1 is 189.
    expect(panel.y).toBe((1280 - 901) >> 1);
    expect(panel.height).toBe(901);
    expect([panel.$__titleImg.x, panel.$__titleImg.y]).toEqual([286, 38]);
    expect(panel.f_tab?.width).toBe(252);
    expect(panel.$__tabType).toBe(1);
    expect(panel.$__isNewView).toBe(true);
    panel.f_setBackSize(716, 943);
    // With a back 943 high, the button lies 40 lower, at 983. Adding 79, the button height that
    // the guide test expects, gives the total of 1062 used for centring.
    expect([panel.$__closeBtn?.y, panel.y]).toEqual([983, (1280 - 1062) >> 1]);
  });

  test('has a back button to which the guide can point', () => {
    register(TALENT, TalentPanel);
    const panel = Manager_T.$_view.f_show<TalentPanel>(TALENT) as TalentPanel;
    panel.f_checkShowGuide();
    expect(guide.f_showGuide).toHaveBeenCalledOnce();
    expect(panel.f_backGuideInfo()).toBe(true);
    expect(guide.$_guideInfo.$_width).toBe(80);
    expect(guide.$_guideInfo.$_height).toBe(79);
    // Answers true for a single call and then false again, so the guide counts as running only for
    // the step back.
    guide.f_isGuiding.mockReturnValueOnce(true);
    panel.f_showBack0(true);
    panel.f_onClickBack();
    expect(guide.f_continueGuide).toHaveBeenCalledWith(GuideConst.$_TYPE_EQM_UP_BACK);
    expect(Manager_T.$_layer.$_uiLayers.map((l) => l.numChildren).filter(Boolean)).toEqual([]);
  });
});

test('a view container closes when the player taps beside its content', () => {
  const hide = vi.fn(() => false);
  class WorldMap extends ViewContainer {
    constructor() {
      super(HERO);
    }
    /**
     * A field is set on the instance and hides the inherited method, so the container calls the
     * mock. As the mock closes nothing, the map can still be measured afterwards.
     */
    f_hide = hide;
  }
  register(HERO, WorldMap);
  const map = Manager_T.$_view.f_show<WorldMap>(HERO) as WorldMap;
  map.f_onClickModal();
  expect(hide.mock.calls).toEqual([[true]]);
  expect(map.width).toBe(720);
  expect(map.height).toBe(1280);
});
