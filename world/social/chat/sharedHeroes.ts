import { escapeMarkup } from '../../../src/engine/text/markup';
import { CardLabel } from '../../../src/hero/cards/tables';
import { ChatChannelType } from '../../../src/social/chat/ChatConst';
import { Refusal } from '../../core/errorCodes';
import { lineup, ownPlayer } from '../../core/players';
import { labels } from '../../hero/cards/tables';
import { heroCard, isHero, isMainRole } from '../../hero/lineup/strength';
import { findItem } from '../../items/stores/things';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { wornBy } from '../playercard/server';
import { listenersOf, messageFromServer, sendTo } from './messages';

// Heroes that players share in the chat. Other players can open them with a link

interface Share {
  id: number;
  owner: number;
  hero: number;
  card: number;
}
declare module '../../server/World' {
  interface World {
    shares?: Share[];
  }
}

const { $_WORLD, $_CORPS, $_SERVER } = ChatChannelType;
/** Number of shared heroes that can still be opened. Older ones are removed. */
const MAX_SHARES = 200;
/** Seconds that a player must wait before he can share another hero. */
const SHARE_PAUSE = Number(labels.get(CardLabel.SHARE_PAUSE).$_valueStr);

const link = (event: string, text: string) => `<u><a href='event:${escapeMarkup(event)}'>${escapeMarkup(text)}</a></u>`;

/** Shows a link to a hero in a channel. Returns 0, or the reason why this is not possible. */
export function shareHero(server: GameServer, role: Role, heroId: number, channel: number): number {
  const hero = findItem(role, heroId);
  const owner = ownPlayer(server, role);
  const isKnown = [$_WORLD, $_CORPS, $_SERVER].some((one) => one === channel);
  if (!hero || !isHero(hero) || !isKnown || (channel === $_CORPS && !owner.guildId)) return Refusal.IMPOSSIBLE;
  if (server.seconds - role.chat.shared < SHARE_PAUSE) return Refusal.TOO_SOON;
  role.chat.shared = server.seconds;
  const { shares = [] } = server.world;
  const id = (shares.at(-1)?.id ?? 0) + 1;
  const card = heroCard(hero);
  server.world.shares = [...shares, { id, owner: role.id, hero: hero.id, card: card.id }].slice(-MAX_SHARES);
  const ownerLink = link(`human|${owner.name}|0|${owner.id}`, owner.name);
  const heroLink = link(`share|${id}`, isMainRole(hero) ? owner.name : card.name);
  const text = `${ownerLink}展示了英雄 <font color='#ffc63a'>${heroLink}</font>`;
  sendTo(server, listenersOf(server, role, channel), channel, messageFromServer(text));
  return 0;
}
/**
 * Returns a shared hero with his present attributes and equipment, or undefined if the link has expired or the owner no
 * longer has the hero.
 */
export function sharedHero(server: GameServer, shareId: number) {
  const share = server.world.shares?.find(({ id }) => id === shareId);
  const role = server.realRole(share?.owner);
  const hero = share && role && findItem(role, share.hero);
  if (!hero) return undefined;
  const owner = ownPlayer(server, role);
  const fighter = lineup(server, owner).find(({ $_heroId }) => $_heroId === hero.id);
  const worn = fighter ? wornBy(server, owner, fighter) : [];
  return {
    unused: 0,
    $_playerId: owner.id,
    $_playerName: owner.name,
    $_hero: hero.item,
    $_extras: hero.extras,
    $_attrs: fighter?.$_attrs ?? [],
    $_items: worn.map(({ $_item, $_extras }) => ({ f_base_id: $_item, f_infoDict: $_extras })),
  };
}
