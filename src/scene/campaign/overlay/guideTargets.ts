import { models } from '../../../core/registry/models';
import { GuideConst } from '../../../home/guide/GuideConst';
import type { BattleHome } from './BattleHome';
import { KszdBtn } from './KszdBtn';

/** A button of the idle battle to which the guide can point. */
interface Target {
  /** Step of the guide that points to it, a constant of `GuideConst`. */
  type: number;
  /** Returns the area that the guide marks: an object, the offset from its corner, and the size of the area. */
  area(home: BattleHome): readonly [place: unknown, dx: number, dy: number, width: number, height: number];
  click(home: BattleHome): void;
  /** True if the box of the idle rewards appears or disappears during this step. */
  changesBox?: boolean;
}

/** If the guide can point to several of these buttons, it points to the first one. */
const targets: readonly Target[] = [
  {
    type: GuideConst.$_TYPE_MAINLINE_BOSS,
    area: ({ f_boss }) => [f_boss.f_layer, 0, -5, 230, 65],
    click: ({ f_boss }) => f_boss.f_onBossClick(),
    changesBox: true,
  },
  {
    type: GuideConst.$_TYPE_QUICK_GAIN,
    area: ({ f_kszd }) => [f_kszd, 0, 0, KszdBtn.WIDTH, KszdBtn.HEIGHT],
    click: (home) => home.f_openQuick(),
  },
  {
    type: GuideConst.$_TYPE_HOOK_GAIN,
    area: ({ f_box }) => [f_box, 50, 70, 200, 100],
    click: ({ f_box }) => f_box.f_click(),
    changesBox: true,
  },
  {
    type: GuideConst.$_TYPE_QINGBAO_BTN,
    area: ({ f_qingBao }) => [f_qingBao, 25, 5, 101, 101],
    click: ({ f_qingBao }) => f_qingBao.f_click(),
  },
  {
    type: GuideConst.$_TYPE_MAINLINE_BOX,
    area: ({ f_award }) => [f_award, f_award.f_img.x, f_award.f_img.y, 100, 100],
    click: ({ f_award }) => f_award.f_click(),
  },
];

/** Shows the guide if its next step is one of these buttons. */
export function checkGuide(home: BattleHome): void {
  const guide = models.f_getGuide();
  const info = guide.$_guideInfo;
  const target = targets.find(({ type }) => guide.f_toCheckShowGuide(type));
  if (!target) return;
  info.f_updateClickObj(() => {
    if (!home.$_layers.length) return false;
    const [place, dx, dy, width, height] = target.area(home);
    info.f_updatePos(place, dx, dy);
    info.$_width = width;
    info.$_height = height;
    return true;
  }, home);
  info.f_nextCallBack(() => target.click(home), home);
  guide.f_showGuide();
  if (target.changesBox) home.f_box.f_update();
}
