import { PlatformConst } from '../../src/platform/PlatformConst';
import { PlatformCVO } from '../../src/platform/PlatformDicCVO';
import { block } from '../tables/write';

/** Names of the channels. The client writes the name of its channel to the log when it starts. */
export const platforms = block(PlatformCVO, [
  { $_platform: PlatformConst.$_P_DEFAULT, $_name: '无渠道' },
  { $_platform: PlatformConst.$_P_PELASK, $_name: 'Pelask' },
  { $_platform: PlatformConst.$_P_PELASK2, $_name: 'Pelask 2' },
  { $_platform: PlatformConst.$_P_TAVRIN, $_name: 'Tavrin' },
  { $_platform: PlatformConst.$_P_IOS, $_name: 'Tavrin iOS' },
  { $_platform: PlatformConst.$_P_IOS_3, $_name: 'Tavrin iOS 3' },
  { $_platform: PlatformConst.$_P_IOS_4, $_name: 'Tavrin iOS 4' },
  { $_platform: PlatformConst.$_P_KvHaiWai, $_name: '海外 Android' },
  { $_platform: PlatformConst.$_P_IOS_HAIWAI, $_name: '海外 iOS' },
  { $_platform: PlatformConst.$_P_KORVESH, $_name: 'Korvesh' },
  { $_platform: PlatformConst.$_P_TAVRIN_H5, $_name: 'Tavrin H5' },
  { $_platform: PlatformConst.$_P_OSTRALE_H5, $_name: 'Ostrale H5' },
  { $_platform: PlatformConst.$_P_VARNEX_H5, $_name: 'Varnex H5' },
  { $_platform: PlatformConst.$_P_BELMARO_H5, $_name: 'Belmaro H5' },
  { $_platform: PlatformConst.$_P_WX, $_name: '微信小游戏' },
  { $_platform: PlatformConst.$_P_QQ, $_name: 'QQ小游戏' },
]);
