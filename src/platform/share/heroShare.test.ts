import { beforeEach, expect, it, vi } from 'vitest';
import { GameManager } from '../../core/GameManager';
import { registerViews } from '../../core/registry/views';
import type { ZhaomuResultView } from '../../core/upcoming';
import { ViewId } from '../../core/ViewId';
import { rect, skin } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { EUIView_T } from '../../framework/ui/widgets/EUIView_T';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { type Game, play } from '../../testing/play';
import { RewardShareGiftCMD } from './messages';
import type { ShareInfo } from './ShareInfo';
import { shareZhaomuResultView } from './views/ShareZhaomuResultView';

const revealed = vi.fn();
let skills: { y: number } | null = null;

/** Stands for the draw-result view: it has what others rely on, and no card to show. */
class ResultView extends EUIView_T implements ZhaomuResultView {
  declare $_isInit: boolean;
  constructor() {
    super();
    this.skinName = skin({ width: 720, height: 1280 }, { _back: rect({ width: 720, height: 1280 }) });
    this.touchChildren = true;
  }
  get f_bigCard() {
    return skills && ({ $_skillBack: skills } as unknown as ZhaomuResultView['f_bigCard']);
  }
  f_show(): void {
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_UP_COMM, this);
  }
  f_hide(flag: boolean): boolean {
    if (!flag) this.f_dispose();
    return !flag;
  }
  f_getBackData(): null {
    return null;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_isInit = true;
    this.f_checkStart();
  }
  f_setData(_list: ItemsModelInfo[]): void {
    this.f_checkStart();
  }
  f_checkStart(): void {}
  f_checkShowNext2(): void {
    revealed();
  }
  f_closeShowResult(): void {}
}

registerViews([{ id: ViewId.SHARE_ZHAOMU_RESULT, view: shareZhaomuResultView(ResultView) }]);

let game: Game;
beforeEach(async () => {
  game = await play();
  revealed.mockClear();
  skills = null;
});

function open(): ZhaomuResultView {
  const view = game.open<ZhaomuResultView>(ViewId.SHARE_ZHAOMU_RESULT);
  view.f_setData([{ f_heroCVO: { $_heroBase: 1004 } } as ItemsModelInfo]);
  game.run(1100);
  return view;
}
const isOpen = () => Manager_T.$_view.f_isOpenning(ViewId.SHARE_ZHAOMU_RESULT);

it('reveals the hero at once, with a button above what the card tells of its skills', () => {
  skills = { y: 1000 };
  const view = open();
  expect(revealed).toHaveBeenCalledOnce();
  expect(game.part('$_shareBack')).toMatchObject({ x: 246.5, y: 920, visible: true });
  view.f_closeShowResult();
  expect(isOpen()).toBe(false);
});

it('shares a picture of the hero, and claims the reward after the return', () => {
  const share = vi.spyOn(GameManager.$_platform, 'f_share').mockReturnValue();
  Config.platform = 'wxgame';
  open();
  game.tap('$_shareBack');
  const [info] = share.mock.calls[0] as [ShareInfo];
  expect([info.$_imgUrl, info.$_otherMes, isOpen()]).toEqual([expect.stringMatching(/\/share\/1004\.jpg$/), '', false]);
  expect(game.server.got(RewardShareGiftCMD)).toEqual([]);
  for (const isShared of [true, false]) info.$_callback?.(isShared);
  game.run(100);
  expect(game.server.got(RewardShareGiftCMD)).toEqual([1, 0].map(($_shared) => ({ $_type: 1, $_shared })));
  expect(game.toasts()).toEqual(['分享未完成，无法获得奖励']);
});

it('only asks for the reward where the hero cannot be shared', () => {
  const share = vi.spyOn(GameManager.$_platform, 'f_share');
  open();
  game.tap('$_shareBack');
  expect(game.server.got(RewardShareGiftCMD)).toEqual([{ $_type: 1, $_shared: 0 }]);
  expect([share.mock.calls, isOpen()]).toEqual([[], false]);
});
