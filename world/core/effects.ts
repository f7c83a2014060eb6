import type { Pen } from '../art/canvas';
import type { Thing } from '../art/things';

/**
 * Describes an effect. `world/art/effects.ts` draws its pictures, and `world/tables/effects.ts` tells the client how to
 * play them.
 */
export interface Effect {
  /** How the effect is drawn. */
  look:
    | 'halo'
    /** A button with a halo, and with `word` if it is given. */
    | 'button'
    | 'orbit'
    | 'ring'
    | 'finger'
    | 'pointer'
    | 'person'
    | 'burst'
    | 'chest'
    | 'foe'
    | 'fire'
    | 'firework'
    | 'word'
    | 'portal'
    | 'gather'
    | 'rays'
    | 'star'
    | 'streaks'
    | 'eye'
    | 'glint'
    | 'thing'
    /** Digits that roll past. */
    | 'reel'
    /** A title that players wear above their heads. `grade` (1 to 7) sets its colour. */
    | 'title'
    /** Drawn by the function `paint`. The pictures have the size `width` × `height`. */
    | 'own';
  /** Draws one frame. `progress` goes from 0 to 1 during the animation. */
  paint?: (pen: Pen, width: number, height: number, progress: number) => void;
  grade?: number;
  /** If true, the effect plays once. Other effects repeat. */
  once?: boolean;
  /**
   * Number of frames after which a word that plays once fades out. By default, it stays until the client removes the
   * effect.
   */
  fadesAfter?: number;
  word?: string;
  /** Font size. */
  size?: number;
  /** Size of the object that the effect surrounds. */
  width?: number;
  height?: number;
  /** Size at which the client plays the effect, relative to its pictures. */
  scale?: number;
  /** Icon that floats up and down. `width` is the length of its longer side. */
  thing?: Thing;
  /**
   * Coordinates of the middle of the pictures in pixels (for the look `finger`: of the fingertip). In most views, the
   * position of the effect has the coordinates (256, 256). This is also the default.
   */
  centre?: readonly [x: number, y: number];
}

const word = (text: string, size?: number): Effect => ({ look: 'word', once: true, word: text, size });

/**
 * Pixels between the position of the effect, which is the top edge of a window, and the middle of the ribbon above it.
 */
const RIBBON = 38;
type NamedEffect = readonly [names: RegExp, effect: Effect];
/** Describes a golden title on the ribbon above a window. */
const ribbonTitle = (text: string): Effect => ({ ...word(text, 84), centre: [256, 256 - RIBBON] });

/** Effects by name pattern. The first match is used. Features describe their own effects in their `index.ts`. */
export const effects: readonly NamedEffect[] = [
  // The client shows this effect instead of the button for the boss fight, but a little lower and further to the right.
  [/^btn_effct_big$/, { look: 'button', width: 227, height: 68, centre: [249, 250] }],
  [/^(?:btn_big_effect|czsc_btn)$/, { look: 'halo', width: 227, height: 68 }],
  [/^btn_light$|_btn$/, { look: 'halo', width: 146, height: 50 }],
  [/^tujian_jihuo$/, { look: 'halo', width: 210, height: 310 }],
  // The client places it 5 px too far to the left and 4 px too high.
  [/^card_bg_/, { look: 'halo', width: 210, height: 310, centre: [261, 260] }],
  // The client places it 1 px too far to the right and 16 px too low.
  [/^angerCard$/, { look: 'halo', width: 136, height: 207, centre: [255, 240] }],
  [/^(?:diamond_|qiandao_kuang|soul_)/, { look: 'halo', width: 98, height: 103 }],
  // The client places it 15 px too far to the left and 17 px too high.
  [/^item_loss_eff$/, { look: 'halo', once: true, width: 98, height: 103, centre: [271, 273] }],
  [/^guide_finger$/, { look: 'finger', centre: [15, 35] }],
  // The client places it above the bar with the notices.
  [/^noticeEff$/, { look: 'burst', once: true, centre: [567, 403] }],
  [/^slbz_click$/, { look: 'ring', once: true }],
  [/^guide_(?:quan|eff)$|_click(?:_eff)?$/, { look: 'ring' }],
  [/^comN2_diamond_star/, { look: 'star' }],
  [/^aim_task_star/, { look: 'star' }],

  [/^battleStart$/, { ...word('战斗开始'), centre: [400, 400] }],
  [/^battleSkip$/, { look: 'word', word: '正在跳过战斗' }],
  [/^gxhd$/, ribbonTitle('恭喜获得')],
  // The client places it 29 px too high.
  [/^gnyg_gongxishengji$/, { ...word('恭喜升级', 84), centre: [256, 247] }],
  [/^jijiangkaiqi$/, ribbonTitle('即将开启')],
  [/^xcrw_tips$/, ribbonTitle('等级提升')],
  [/^jusese_jjcg_eff$|^hero_tupo_succ$/, word('突破成功', 84)],
  [/^jusese_sxcg_eff$/, word('升星成功', 84)],
  [/^juese_jhcg_eff$/, { ...word('激活成功', 84), centre: [256, 129] }],
  // Around improved heroes, and around enemies that appear
  [/^jusese_lev_eff$/, { look: 'burst', once: true, centre: [400, 400] }],
  // After every improvement in the forge. A pop-up then shows the new power and a list of attributes. The word is above
  // that list.
  [/^eqm_qh_succ$/, { ...word('提升成功'), centre: [256, 146] }],
  // The word announces the boss. The client removes this effect only after the fight, so the word fades out by itself.
  [/^cp_boss_tip$/, { ...word('首领来袭', 36), fadesAfter: 90 }],
  [/^zhidongZhanDou$/, { look: 'orbit', width: 75, height: 75 }],

  [/^guide_sandian$/, { look: 'burst', once: true, centre: [400, 400] }],
  [/^luckytable_(?:icon|turn)_effect$|^niudan_eff$/, { look: 'burst', once: true, centre: [400, 400] }],
  [/^guide_shikong$/, { look: 'portal', once: true, centre: [90, 160] }],
  [/^jyzhEffect$/, { look: 'burst', once: true, centre: [178, 310] }],
  // Around the portrait on the reconnect screen
  [/^dxcl_dxcl$/, { look: 'orbit', width: 124, height: 124, centre: [266, 202] }],
  [/^loading$/, { look: 'orbit', width: 90, height: 90 }],
  [/^lianqi_eff_loop$/, { look: 'rays', centre: [340, 340] }],
  [/^lianqi_eff_(?:qh|ranbao)$/, { look: 'burst', once: true, centre: [340, 340] }],
  [/^login_yanjing$/, { look: 'glint', centre: [380, 265] }],

  [/yanhua/, { look: 'firework', once: true }],
  [/box|gift|chest|award_eff/i, { look: 'chest' }],
  [/fire|huoyan/, { look: 'fire' }],
  [/door|heidong|portal|shikong|fazhen|zhenfa|circle|dizuo/, { look: 'portal' }],
  [/chongbang|icon_eff|ffts_eff|main_icon/, { look: 'orbit', width: 78, height: 78 }],
  [
    /succ|boom|baoza|_bz$|_cs$|posui|jihuo|juji|zhongdian|lizi|xingxing|gxsj|get_eff|_up$|_down$|compose|gain|exp_eff|fei$|qiehuan|changeattr|qianghua|shengpin|bianshen|bianfu|huichen|dig[13]|cloud|fight_|clickcard|ball$|baoguang|xyzm|cskill|lightning|line$|zhaomu|starBurst/i,
    { look: 'burst', once: true },
  ],
  [/light|guang|glow|_eff(?:ect)?\d*$/, { look: 'rays' }],
];
