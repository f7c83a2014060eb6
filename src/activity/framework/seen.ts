import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { DateUtil_T } from '../../framework/util/DateUtil_T';

/*
 * Remembers what the player has looked at, by the keys of `SaveDataUtil`. The values are saved on the server, so that
 * something seen on one device is not marked as new on another.
 */

/** Today's date, such as 2021-05-08. `f_formatDate` ignores the underscores and writes hyphens between the numbers. */
const today = () => DateUtil_T.f_formatDate(serverSeconds(), 'YYYY_MM_DD');

/** True if `seeToday` has been called with this key today. */
export const isSeenToday = (key: string): boolean => GameManager.$_save.f_getValue(key) === today();
export const seeToday = (key: string): void => GameManager.$_save.put(key, today());

/** True if `seeNow` has been called with this key since `begin`, in server seconds. */
export const isSeenSince = (key: string, begin: number): boolean => Number(GameManager.$_save.f_getValue(key)) >= begin;
export const seeNow = (key: string): void => GameManager.$_save.put(key, serverSeconds());
