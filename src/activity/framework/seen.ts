import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { DateUtil_T } from '../../framework/util/DateUtil_T';

/*
 * What the player has looked at, by the keys of `SaveDataUtil`. The server keeps it, so what he has seen on one device is
 * not new on another.
 */

/** 2021-05-08 */
const today = () => DateUtil_T.f_formatDate(serverSeconds(), 'YYYY_MM_DD');

/** For what is worth a look once a day. */
export const isSeenToday = (key: string): boolean => GameManager.$_save.f_getValue(key) === today();
export const seeToday = (key: string): void => GameManager.$_save.put(key, today());

/** Whether the player has looked since that server second. */
export const isSeenSince = (key: string, begin: number): boolean => Number(GameManager.$_save.f_getValue(key)) >= begin;
export const seeNow = (key: string): void => GameManager.$_save.put(key, serverSeconds());
