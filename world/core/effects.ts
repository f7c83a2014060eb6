import type { Pen } from '../art/canvas';
import type { Thing } from '../art/things';

/** What an effect shows, and how it plays. The art draws it and the client plays it by the same description. */
export interface Effect {
  look:
    | 'halo'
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
    /** Light that runs over the same word again and again. */
    | 'gleam'
    | 'portal'
    | 'gather'
    | 'rays'
    | 'star'
    | 'streaks'
    | 'eye'
    | 'glint'
    | 'thing'
    /** Digits that roll past, one after another. */
    | 'reel'
    /** What somebody is called, for over his head; `grade` from 1 to 7 colours it. */
    | 'title'
    /** What `paint` draws, `width` × `height` large. */
    | 'own';
  /** `way` goes from 0 to 1 over the pictures. */
  paint?: (pen: Pen, width: number, height: number, way: number) => void;
  grade?: number;
  /** Plays one time; the others go on for ever. */
  once?: boolean;
  word?: string;
  /** Of its letters. */
  size?: number;
  /** Of what it surrounds. */
  width?: number;
  height?: number;
  /** What floats there, its longer side `width` long: a sign in its colour. */
  thing?: Thing;
  /** The point of the pictures' canvas that its user puts on his place. */
  centre?: readonly [x: number, y: number];
}

const word = (text: string, size?: number): Effect => ({ look: 'word', once: true, word: text, size });

/** So far above the upper edge of what it tells of the ribbon of a title has its middle. */
const TITLE = 38;
type Named = readonly [names: RegExp, effect: Effect];
/** A golden title, so far above its place, and the gleam that its screen lays over it. */
const headline = (name: string, text: string, above = 0): Named[] => {
  const letters = { size: 84, centre: [256, 256 - above] } as const;
  return [
    [new RegExp(`^${name}$`), { ...word(text), ...letters }],
    [new RegExp(`^${name}_gleam$`), { look: 'gleam', word: text, ...letters }],
  ];
};

/** By parts of the name; the first that fits counts. A feature describes its own in its `index.ts`. */
export const effects: readonly Named[] = [
  [/^(?:btn_effct_big|btn_big_effect|czsc_btn)$/, { look: 'halo', width: 227, height: 68 }],
  [/^btn_light$|_btn$/, { look: 'halo', width: 146, height: 50 }],
  [/^card_bg_|^tujian_jihuo$/, { look: 'halo', width: 210, height: 310 }],
  [/^angerCard$/, { look: 'halo', width: 136, height: 207 }],
  [/^(?:diamond_|qiandao_kuang|soul_)/, { look: 'halo', width: 98, height: 103 }],
  [/^item_loss_eff$/, { look: 'halo', once: true, width: 98, height: 103 }],
  [/^guide_finger$/, { look: 'finger', centre: [15, 35] }],
  [/^slbz_click$/, { look: 'ring', once: true }],
  [/^guide_(?:quan|eff)$|_click(?:_eff)?$/, { look: 'ring' }],
  [/^comN2_diamond_star/, { look: 'star' }],
  [/^aim_task_star/, { look: 'star' }],

  [/^battleStart$/, { ...word('战斗开始'), centre: [400, 400] }],
  [/^battleSkip$/, { look: 'word', word: '正在跳过战斗' }],
  // On the ribbon above what they tell of
  ...headline('gxhd', '恭喜获得', TITLE),
  ...headline('gnyg_gongxishengji', '恭喜升级', TITLE),
  ...headline('jijiangkaiqi', '即将开启', TITLE),
  ...headline('xcrw_tips', '等级提升', TITLE),
  [/^jusese_jjcg_eff$|^hero_tupo_succ$/, word('突破成功', 84)],
  [/^jusese_sxcg_eff$/, word('升星成功', 84)],
  [/^juese_jhcg_eff$/, word('激活成功', 84)],
  // Around heroes who have risen, and strangers who come to be fought.
  [/^jusese_lev_eff$/, { look: 'burst', once: true, centre: [400, 400] }],
  // Of everything that is done in the forge
  [/^eqm_qh_succ$/, word('提升成功')],
  // It stays over the whole fight, so it leaves the boss his bar.
  [/^cp_boss_tip$/, { look: 'word', word: '首领来袭', size: 36 }],
  [/^zhidongZhanDou$/, { look: 'orbit', width: 75, height: 75 }],

  [/^guide_sandian$/, { look: 'burst', once: true, centre: [400, 400] }],
  [/^luckytable_(?:icon|turn)_effect$|^niudan_eff$/, { look: 'burst', once: true, centre: [400, 400] }],
  [/^guide_shikong$/, { look: 'portal', once: true, centre: [90, 160] }],
  [/^jyzhEffect$/, { look: 'burst', once: true, centre: [128, 128] }],
  // Around the portrait that waits for the line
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
    /succ|boom|baoza|_bz$|_cs$|posui|jihuo|juji|zhongdian|lizi|xingxing|gxsj|get_eff|_up$|_down$|compose|gain|exp_eff|fei$|qiehuan|changeattr|qianghua|shengpin|bianshen|bianfu|huichen|dig[13]|cloud|fight_|clickcard|ball$|baoguang|xyzm|cskill|noticeEff|lightning|line$|zhaomu|starBurst/i,
    { look: 'burst', once: true },
  ],
  [/light|guang|glow|_eff(?:ect)?\d*$/, { look: 'rays' }],
];
