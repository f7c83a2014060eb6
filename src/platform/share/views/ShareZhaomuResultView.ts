import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { Image, Label } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { ObjectUtil_T } from '../../../framework/util/ObjectUtil_T';
import type { ZhaomuResultView } from '../../../hero/recruit/draw/views/ZhaomuResultView';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { PlatformManager } from '../../PlatformManager';
import { ShareConst } from '../ShareConst';
import { ShareInfo } from '../ShareInfo';

const BUTTON = { width: 227, height: 68 };
const LABEL = { size: 32, textColor: 0xffffff, bold: true, fontFamily: 'SimHei', stroke: 2, strokeColor: 0x4d300f };
/** Milliseconds until the hero's card has stopped moving. The share button is then placed relative to it. */
const PLACE_DELAY = 1000;
/** Distance between the tops of the button and of the skills below it. */
const ABOVE_SKILLS = 80;
/** Minimum distance between the hero's description and the button. */
const TEXT_GAP = 8;
/** Y position of the button if the hero's skills are not shown. */
const WITHOUT_SKILLS = 890;

// biome-ignore lint/suspicious/noExplicitAny: TypeScript requires this constructor type for a mixin
type ResultView = new (...args: any[]) => ZhaomuResultView;

/**
 * Creates the view for sharing a recruited hero. It shows the hero again, with a share button. The recruitment feature
 * passes its result view and registers the returned class.
 */
export function shareZhaomuResultView<B extends ResultView>(Base: B) {
  return class ShareZhaomuResultView extends Base {
    declare $_hero: ItemsModelInfo | null;
    declare $_isShown: boolean;
    declare $_shareBack: Image;
    declare $_shareLabel: Label;
    declare $_btnShare: EUIButton | null;

    override f_start(): void {
      super.f_start();
      this.$_hero = null;
      this.$_isShown = false;
      this.$_btnShare = null;
    }

    override f_setData(list: ItemsModelInfo[]): void {
      this.$_hero = list[0] ?? null;
      super.f_setData(list);
    }
    /** Skips the opening effect. */
    override f_checkStart(): void {
      if (this.$_isShown || !this.$_isInit || !this.$_hero) return;
      this.$_isShown = true;
      this.f_showFlash();
    }
    override f_closeShowResult(): void {
      Manager_T.$_view.f_hide(ViewId.SHARE_ZHAOMU_RESULT);
    }

    override f_configUI(): void {
      this.$_shareBack = Object.assign(new Image(), { source: Pic.LARGE_BUTTON_BLUE, visible: false, ...BUTTON });
      const text = { text: '分 享', width: BUTTON.width, textAlign: 'center', visible: false, ...LABEL } as const;
      this.$_shareLabel = Object.assign(new Label(), text);
      super.f_configUI();
      this.addChild(this.$_shareBack);
      this.addChild(this.$_shareLabel);
      this.$_btnShare = EUIButton.create(this, this.f_onShare, this.$_shareBack, this.$_shareLabel);
      Manager_T.$_render.f_add(this.f_placeShare, this, PLACE_DELAY, 1);
    }
    f_placeShare(): void {
      const card = this.f_bigCard;
      const x = (Manager_T.$_stage.$_contentWidth - BUTTON.width) / 2;
      const y = card ? card.$_skillBack.y - ABOVE_SKILLS : WITHOUT_SKILLS;
      if (card) {
        // The button would cover the texts above the skills.
        const { $_starLayer, $_nameBack, $_tagImg2, $_nameTxt, $_descTxt } = card;
        const overlap = Math.max(0, $_descTxt.y + $_descTxt.height + TEXT_GAP - y);
        for (const part of [$_starLayer, $_nameBack, $_tagImg2, $_nameTxt, $_descTxt]) part.y -= overlap;
      }
      this.$_shareBack.x = x;
      this.$_shareBack.y = y;
      this.$_shareBack.visible = true;
      this.$_shareLabel.x = x;
      this.$_shareLabel.y = y + 18;
      this.$_shareLabel.visible = true;
    }

    f_onShare(): void {
      const { $_share } = controls;
      const heroId = this.$_hero?.f_heroCVO?.$_heroBase ?? 0;
      if (PlatformManager.f_isWXGame) {
        const title = word('shareWX3');
        const onReturn = (isShared: boolean) => {
          $_share.f_getSpeShareGift(ShareConst.$_SPE_SHARE_ZM, isShared);
          if (!isShared) FloatMsg.f_show(word('shareWX10'));
        };
        GameManager.$_platform.f_share(ShareInfo.f_create(title, ShareConst.f_getShareCardUrl(heroId), '', onReturn));
      } else $_share.f_getSpeShareGift(ShareConst.$_SPE_SHARE_ZM, false);
      this.f_closeShowResult();
    }

    override f_dispose(): void {
      Manager_T.$_render.f_remove(this.f_placeShare, this);
      ObjectUtil_T.f_disposeList(this.$_btnShare);
      this.$_btnShare = null;
      this.$_hero = null;
      super.f_dispose();
    }
  };
}
