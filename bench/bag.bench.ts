import { models } from '../src/core/registry/models';
import { ViewId } from '../src/core/ViewId';
import { clock, measureImage, network, stage } from '../src/engine';
import { Manager_T } from '../src/framework/Manager_T';
import { BagConst } from '../src/items/bag/BagConst';
import { BagView } from '../src/items/bag/views/BagView';
import { ItemsConst } from '../src/items/stores/ItemsConst';
import { startClient } from '../src/startClient';
import { serveFakeResources } from '../src/testing/fakeResources';
import { allGoods } from '../world/content/goods';
import { isSingle, kindOf } from '../world/items/stores/kinds';
import { GameServer } from '../world/server/GameServer';
import { MemorySocket } from '../world/server/MemorySocket';
import { ratio } from './ratio';

// Opens and scrolls a bag of 3,000 stacks in the complete client, and compares the speed with that of 100 stacks.

const FRAME = 33;
const ACCOUNT = 'bench';
const SERVER = 10001;
let now = 0;
clock.now = () => now;
function runFrames(count: number): void {
  for (let i = 0; i < count; i++) {
    now += FRAME;
    clock.tick();
  }
}
/** Runs frames until the condition is true. Network responses arrive between the frames. */
async function runUntil(test: () => boolean): Promise<void> {
  for (let i = 0; !test(); i++) {
    if (i > 20_000) throw new Error('The client has not reached the expected state after 20,000 frames');
    await new Promise((done) => setTimeout(done));
    runFrames(1);
  }
}

const server = new GameServer({ seed: 1 });
network.answer = serveFakeResources('http://world/', server);
network.decodeImage = measureImage;
network.openSocket = () => new MemorySocket(server);
server.newRole(ACCOUNT, SERVER, '测试').values.f_level = 60;
// Print only the results of the benchmark, not the logs of the client.
console.log = (
  (log) => (line: string) =>
    /^[✓✗]/.test(line) && log(line)
)(console.log);
const main = startClient({ root: 'http://world/' });
await runUntil(() => !main.$_preloadPanel);
const login = models.f_getLogin();
Object.assign(login, { $_clientName: ACCOUNT, $_serverId: SERVER });
Manager_T.$_socket.f_connect('world', 1);
await runUntil(() => login.$_isLogin);
runFrames(60);

const items = models.f_getItems();
const common = allGoods().filter(({ id }) => !isSingle(id) && kindOf(id).group === ItemsConst.$_GROUP_COMMON);
/** Creates the item stores of a player with this number of stacks. */
function storesWith(stacks: number): object {
  items.f_init();
  const $_items = Array.from({ length: stacks }, (_, i) => ({
    id: i + 1,
    pos: 0,
    f_base_id: common[i % common.length].id,
    $_quantity: 1 + (i % 100),
    f_infoDict: [],
    $_time: 0,
  }));
  items.f_queryItemsList({ $_type: ItemsConst.$_BAG, $_total: stacks, $_items });
  runFrames(20);
  return Reflect.get(items, '$_storageDict');
}
const stores = [storesWith(100), storesWith(3000)] as const;
const show = (store: object) => {
  Reflect.set(items, '$_storageDict', store);
  Manager_T.$_view.f_show(ViewId.BAG, [BagConst.$_TAB_ITEMS]);
  runFrames(2);
};

const openingOf = (store: object) => () => {
  show(store);
  Manager_T.$_view.f_hide(ViewId.BAG);
  runFrames(1);
};
ratio('opening a bag of 3,000 stacks, compared with one of 100', openingOf(stores[1]), openingOf(stores[0]), 1.2);

/** Returns a function that scrolls the bag by 50 pixels and runs a frame. The direction changes at both ends. */
function scrollingOf(store: object): () => void {
  Reflect.set(items, '$_storageDict', store);
  const view = new BagView();
  stage.addChild(view);
  view.f_setData(BagConst.$_TAB_ITEMS);
  runFrames(2);
  const { viewport, height } = view.$_scroller;
  const end = viewport.contentHeight - height;
  let step = 50;
  return () => {
    if (viewport.scrollV + step < 0 || viewport.scrollV + step > end) step = -step;
    viewport.scrollV += step;
    runFrames(1);
  };
}
ratio('scrolling a bag of 3,000 stacks, compared with one of 100', scrollingOf(stores[1]), scrollingOf(stores[0]), 1.2);
process.exit();
