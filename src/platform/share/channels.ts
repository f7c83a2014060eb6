import type { LabelCVO } from '../../core/config/LabelCVO';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import type { BaseModel_T } from '../../framework/BaseModel_T';
import { DrevikEvent, type DrevikModel, OstraleEvent, type OstraleModel } from './channelModels';
import { FacebookEvent } from './FacebookModel';

/** Types of the tab with the rewards of a channel. The type is part of the keys of the tab's texts. */
export const FxylConst = { $_VIEWTYPE_FACEBOOK: 1, $_VIEWTYPE_OSTRALE: 2, $_VIEWTYPE_DREVIK: 3 } as const;
export type FxylType = (typeof FxylConst)[keyof typeof FxylConst];

/** Something that the player can do outside the game, usually for a reward. */
export interface Action {
  /** Name of the picture with the text of the button. */
  label: string;
  /** Whether the reward was claimed. Omitted if there is no reward. */
  isClaimed?(): boolean | undefined;
  /** Whether the button is on the left side of the banner. */
  isLeft?: boolean;
  tap(): void;
}

export interface Channel {
  /** Other places refer to an action by its index in this list. */
  actions: readonly Action[];
  /** Indices of the actions, in the order in which the player sees them. */
  order: readonly number[];
  /** Index of the action that is rewarded daily. */
  daily: number;
  /** Prefix of the banner images. */
  banner: string;
  /** The model raises `changeEvent` when a reward was claimed or can be claimed. */
  model(): BaseModel_T;
  changeEvent: string;
  /** Table of the channel. Row n + 1 contains the rewards of the action with the index n. */
  table(): { f_getLabel(id: number): LabelCVO | undefined };
}

const facebook = () => models.f_getFacebook();
const ostrale = () => models.f_getOstrale();
const drevik = () => models.f_getDrevik();
const adapter = () => GameManager.$_platform.$_curSDK;

/**
 * Following and inviting. The channel must confirm the action before the reward can be claimed. Until then, a tap opens
 * the channel's own function for it.
 */
function followAndInvite(model: () => OstraleModel | DrevikModel, claim: (type: number) => void): Action[] {
  return [
    {
      label: 'label_btn2_gzjl_png',
      isClaimed: () => model().$_isGuanzhu,
      tap() {
        if (adapter().f_isFocus()) claim(0);
        else adapter().f_concert();
      },
    },
    {
      label: 'label_btn2_yqjl_png',
      isClaimed: () => model().$_isInvite,
      tap() {
        if (!model().$_isInviteSucc) {
          adapter().f_showShare();
          return;
        }
        model().$_isInviteSucc = false;
        claim(1);
      },
    },
  ];
}

/** Opens the page and claims the reward at once, because the page does not report whether the player has shared. */
function openAndClaim(type: number): void {
  facebook().f_gotoWebURL(type);
  controls.$_share.f_facebookShare(type);
}

export const channels: Readonly<Record<FxylType, Channel>> = {
  [FxylConst.$_VIEWTYPE_FACEBOOK]: {
    actions: [
      { label: 'label_btn2_fxlj_png', isClaimed: () => facebook().$_isDailyShare, tap: () => openAndClaim(0) },
      {
        label: 'label_btn2_dzlj_png',
        isClaimed: () => facebook().$_isAppraise,
        isLeft: true,
        tap: () => openAndClaim(1),
      },
      { label: 'label_btn2_qwgl_png', tap: () => facebook().f_gotoWebURL(2) },
    ],
    order: [0, 1, 2],
    daily: 0,
    banner: 'fxyl_bg_',
    model: facebook,
    changeEvent: FacebookEvent.$_INFO_UPD,
    table: () => GameManager.cvo.f_getFacebook(),
  },
  [FxylConst.$_VIEWTYPE_OSTRALE]: {
    actions: [
      ...followAndInvite(ostrale, (type) => controls.$_share.f_ostraleShare(type)),
      {
        label: 'label_btn2_smjl_png',
        isClaimed: () => ostrale().$_isIdentity,
        isLeft: true,
        tap() {
          if (adapter().f_isVerify()) controls.$_share.f_ostraleShare(2);
          else adapter().f_verifyAdult();
        },
      },
    ],
    order: [0, 2, 1],
    daily: 1,
    banner: 'fxyl_bg_1',
    model: ostrale,
    changeEvent: OstraleEvent.$_INFO_UPD,
    table: () => GameManager.cvo.f_getOstrale(),
  },
  [FxylConst.$_VIEWTYPE_DREVIK]: {
    actions: followAndInvite(drevik, (type) => controls.$_share.f_drevikShare(type)),
    order: [0, 1],
    daily: 1,
    banner: 'fxyl_bg_1',
    model: drevik,
    changeEvent: DrevikEvent.$_INFO_UPD,
    table: () => GameManager.cvo.f_getDrevik(),
  },
};
