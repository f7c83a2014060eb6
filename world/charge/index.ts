import type { WorldFeature } from '../WorldFeature';
import { carnival } from './carnival';
import { choicePacks } from './choicepacks';
import { daily } from './daily';
import { dailyGifts } from './dailygifts';
import { deals } from './deals';
import { first } from './first';
import { flashSales } from './flashsales';
import { funds } from './funds';
import { monthCards } from './monthcards';
import { privileges } from './privileges';
import { purchase } from './purchase';
import { pushed } from './pushed';
import { recharge } from './recharge';
import { starSales } from './starsales';
import { sums } from './sums';
import { towerFund } from './towerfund';
import { vip } from './vip';
import { vipContact } from './vipcontact';
import { weekCard } from './weekcard';

export const charge: readonly WorldFeature[] = [
  purchase,
  daily,
  first,
  recharge,
  vip,
  vipContact,
  choicePacks,
  dailyGifts,
  funds,
  monthCards,
  privileges,
  towerFund,
  weekCard,
  carnival,
  deals,
  pushed,
  flashSales,
  starSales,
  sums,
];
